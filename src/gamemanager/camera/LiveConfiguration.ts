import type { CameraSettings } from "../entity/EntityWorld.ts";
import { Point } from "../geometry/Point.ts";
import { players } from "../map/LevelPlayers.ts";
import type { CameraLimits, NodeConfiguration } from "./NodeConfiguration.ts";

const NO_LIMITS: CameraLimits = { left: null, top: null, right: null, bottom: null };

/**
 * The settings that apply to the camera now. They begin with those of the first node, and each node reached later
 * changes some.
 */
export class LiveConfiguration implements CameraSettings {
  readonly camPosition = new Point();
  zoom = 1;
  minZoom: number | null = null;
  lockScrollX: 1 | -1 = -1;
  lockScrollY: 1 | -1 = -1;
  scrollFunction: "scrollOnGround" | "scrollAlways" = "scrollAlways";
  lerp = 0.1;
  offsetX = 0.5;
  offsetY = 0.7;
  hardLimits = NO_LIMITS;
  maxActivation: number | null = null;
  lockDelay = 0;
  killPlayerWhenOutOfScreen: number | null = null;
  private trapsX = false;
  private trapsY = false;

  /** Adopts the settings of a node. If the node asks for it, the map's edges become the limits. */
  merge(node: NodeConfiguration, mapEdges: CameraLimits): void {
    if (node.camPosition) this.camPosition.setPoint(node.camPosition);
    this.zoom = node.zoom ?? this.zoom;
    this.minZoom = node.minZoom ?? this.zoom;
    this.lockScrollX = node.lockScrollX ?? this.lockScrollX;
    this.lockScrollY = node.lockScrollY ?? this.lockScrollY;
    this.scrollFunction = node.scrollFunction ?? this.scrollFunction;
    this.lerp = node.lerp ?? this.lerp;
    this.offsetX = node.offsetX ?? this.offsetX;
    this.offsetY = node.offsetY ?? this.offsetY;
    this.hardLimits = node.ignoreLimits ? mapEdges : node.hardLimits;
    this.maxActivation = node.maxActivation;
    this.lockDelay = node.lockDelay;
    this.killPlayerWhenOutOfScreen = node.killPlayerWhenOutOfScreen;
    this.isTrapPlayerX = node.isTrapPlayerX;
    this.isTrapPlayerY = node.isTrapPlayerY;
  }

  get scaleMax(): number | null {
    return this.minZoom === null ? null : 1 / this.minZoom;
  }

  set scaleMax(scale: number) {
    this.minZoom = 1 / scale;
  }

  /** True if the players can't leave the screen on the left and right. */
  get isTrapPlayerX(): boolean {
    return this.trapsX;
  }

  set isTrapPlayerX(isTrap: boolean) {
    this.trapsX = isTrap;
    players.current?.setClampToCameraX(isTrap);
  }

  get isTrapPlayerY(): boolean {
    return this.trapsY;
  }

  set isTrapPlayerY(isTrap: boolean) {
    this.trapsY = isTrap;
    players.current?.setClampToCameraY(isTrap);
  }
}
