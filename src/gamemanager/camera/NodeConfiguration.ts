import { Debug, ReportKind } from "../../platform/Debug.ts";
import { bool, cutInteger, exactlyTrue, float, given } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import type { CameraSettings } from "../entity/EntityWorld.ts";
import type { Point } from "../geometry/Point.ts";

const SCROLL_FUNCTIONS = ["scrollOnGround", "scrollAlways"] as const;

const lock: Shape<1 | -1> = (value) => (value === "true" ? 1 : -1);

/** The settings that a level can give to a camera node. */
export const camNodeSettings = new Settings({
  scale: optional(float, null),
  scaleMax: optional(float, null),
  lockScrollX: optional(lock, null),
  lockScrollY: optional(lock, null),
  isTrapPlayerX: exactlyTrue,
  isTrapPlayerY: optional(bool, false),
  scrollFunction: optional(text, null),
  lerp: optional(float, null),
  offsetX: optional(float, null),
  offsetY: optional(float, null),
  ignoreLimits: optional(bool, false),
  hardLimit_left: optional(float, null),
  hardLimit_top: optional(float, null),
  hardLimit_right: optional(float, null),
  hardLimit_bottom: optional(float, null),
  maxActivation: optional(cutInteger, null),
  lockDelay: optional(float, 0),
  killPlayerWhenOutOfScreen: optional(cutInteger, null),
  // This setting has no effect, because a used-up node is never reached again.
  keepAlive: given,
  activateBy: optional(text, "playerCollision"),
});

/** The edges that the camera must not cross. Null means no limit. */
export interface CameraLimits {
  readonly left: number | null;
  readonly top: number | null;
  readonly right: number | null;
  readonly bottom: number | null;
}

/** The settings of one camera node. Null keeps the previous value. */
export class NodeConfiguration implements CameraSettings {
  /** The top left corner of the node's rectangle, to which the camera moves. */
  camPosition: Point | null = null;
  /** Pixels of the screen for each unit of the world. */
  zoom: number | null;
  /** How far the camera may zoom out to keep the player visible. */
  minZoom: number | null;
  lockScrollX: 1 | -1 | null;
  lockScrollY: 1 | -1 | null;
  isTrapPlayerX: boolean;
  isTrapPlayerY: boolean;
  scrollFunction: (typeof SCROLL_FUNCTIONS)[number] | null;
  /** The share of the remaining way that the camera moves in a step. */
  lerp: number | null;
  /** The player's place on the screen: 0 is the left or top edge, 1 the opposite one. */
  offsetX: number | null;
  offsetY: number | null;
  readonly hardLimits: CameraLimits;
  /** True if the map's edges are the limits. */
  readonly ignoreLimits: boolean;
  readonly maxActivation: number | null;
  /** For how many steps the camera still follows before it locks. */
  readonly lockDelay: number;
  /** Milliseconds that a player may stay beyond the screen's left edge. */
  readonly killPlayerWhenOutOfScreen: number | null;

  constructor(record: EntityMapInfo) {
    const settings = record.read(camNodeSettings);
    const { scale, scaleMax, lockScrollX, lockScrollY, scrollFunction } = settings;
    if (scaleMax !== null && scaleMax < 1) report(`Scale max cannot be less than 1 for ${record.name}`);
    this.zoom = scale && 1 / scale;
    this.minZoom = scaleMax && 1 / scaleMax;
    this.lockScrollX = lockScrollX;
    this.lockScrollY = lockScrollY;
    this.isTrapPlayerX = settings.isTrapPlayerX;
    this.isTrapPlayerY = settings.isTrapPlayerY;
    this.scrollFunction = findScrollFunction(scrollFunction, record.name);
    this.lerp = settings.lerp;
    this.offsetX = settings.offsetX;
    this.offsetY = settings.offsetY;
    const { x, y } = record.position;
    this.hardLimits = {
      left: limit(x, -1, settings.hardLimit_left),
      top: limit(y, -1, settings.hardLimit_top),
      right: limit(x, 1, settings.hardLimit_right),
      bottom: limit(y, 1, settings.hardLimit_bottom),
    };
    this.ignoreLimits = settings.ignoreLimits;
    this.maxActivation = settings.maxActivation;
    const locks = lockScrollX === 1 || lockScrollY === 1;
    this.lockDelay = locks ? Math.trunc(settings.lockDelay * STEPS_PER_SECOND) : 0;
    this.killPlayerWhenOutOfScreen = settings.killPlayerWhenOutOfScreen;
  }

  get scaleMax(): number | null {
    return this.minZoom && 1 / this.minZoom;
  }

  set scaleMax(scale: number) {
    this.minZoom = 1 / scale;
  }
}

function limit(origin: number, side: 1 | -1, distance: number | null): number | null {
  return distance === null ? null : origin + side * distance;
}

function findScrollFunction(name: string | null, node: string): NodeConfiguration["scrollFunction"] {
  if (name === null) return null;
  const found = SCROLL_FUNCTIONS.find((known) => known.toLowerCase() === name.toLowerCase());
  if (!found) report(`Unrecognized scrollFunction ${name} for ${node}`);
  return found ?? null;
}

function report(message: string): void {
  Debug.reportGameError(message, ReportKind.DIALOG);
}
