import type { autoScrollSettings } from "../../../src/gamemanager/camera/CameraAutoScroll.ts";
import type { cameraObjectSettings } from "../../../src/gamemanager/camera/CameraObject.ts";
import type { camNodeSettings } from "../../../src/gamemanager/camera/NodeConfiguration.ts";
import type { teleportNodeSettings } from "../../../src/gamemanager/camera/TeleportNode.ts";
import {
  type Box,
  type Finished,
  type Place,
  type Point,
  type SettingsOf,
  type Thing,
  thing,
} from "./Thing.ts";

type NodeSettings = Omit<SettingsOf<typeof camNodeSettings>, "scrollFunction" | "activateBy"> & {
  readonly name?: string;
  readonly scrollFunction?: "scrollOnGround" | "scrollAlways";
  readonly activateBy?: "cameraCollision" | "playerCollision";
  /** The middle of what the screen shows at first, seen from the node. */
  readonly view?: Point;
};

const SCREEN: Box = [-640, -360, 640, 360];
const DEFAULTS = {
  scale: 1,
  lerp: 0.1,
  offsetX: 0.5,
  offsetY: 0.7,
  scrollFunction: "scrollAlways",
  lockScrollX: false,
  lockScrollY: false,
};

/**
 * Sets rules for the camera, from the moment when its target comes into the box. The first node of a map shows where
 * the game begins.
 */
export function cameraNode(place: Place, box: Box, { view, ...settings }: NodeSettings = {}): Thing {
  const rect = thing(
    { type: "CAMRECT", kind: "camRect", place: view ?? [0, 0], box: SCREEN },
    { belongsTo: ({ owner }) => owner },
  );
  return thing(
    { type: "CAMNODE", kind: "camNode", place, box, settings: DEFAULTS, ...(view && { companions: [rect] }) },
    settings,
  );
}

/** A camera node that shows a place. The whole view glides there at an even pace. */
export const showPlace = (
  place: Place,
  box: Box,
  settings: NodeSettings & { readonly view: Point },
): Thing => ({ ...cameraNode(place, box, settings), kind: "levelSelectNode" });

/** Takes control of the camera when a script or switch tells it to. A cinematic can then move it. */
export const cameraObject = (
  place: Place,
  settings: SettingsOf<typeof cameraObjectSettings> & { readonly name?: string } = {},
): Thing => thing({ type: "GAMEOBJECT", kind: "cameraObject", place, box: SCREEN }, settings);

type TeleportSettings = NodeSettings &
  Omit<SettingsOf<typeof teleportNodeSettings>, "spawnX" | "spawnY" | "belongsTo"> & {
    /** The node that this one leads out of. It comes before this one on the map. */
    readonly belongsTo?: Thing;
  };

/**
 * Leads to another part of the map. `spawn`, where the player comes out, and `view`, what he sees there, are seen from
 * the node.
 */
export function teleportNode(
  place: Place,
  box: Box,
  { spawn, view, ...settings }: TeleportSettings & { readonly spawn: Point; readonly view: Point },
): Thing {
  const spot = {
    spawnX: ({ place: [x] }: Finished) => String(x + spawn[0]),
    spawnY: ({ place: [, y] }: Finished) => String(-(y + spawn[1])),
  };
  const node = cameraNode(place, box, { view, ...settings });
  return { ...node, kind: "teleportNode", settings: { ...node.settings, ...spot } };
}

type ScrollSettings = SettingsOf<typeof autoScrollSettings> & { readonly name?: string };

/** Moves the camera along, at its velocity or on a `path`. */
export const autoScroll = (place: Place, settings: ScrollSettings = {}): Thing =>
  thing({ type: "GAMEOBJECT", kind: "cameraAutoScroll", place, box: [-50, -50, 50, 50] }, settings);
