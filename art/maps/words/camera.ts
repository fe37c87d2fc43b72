import { type Box, type Looks, type Place, type Point, type Thing, thing } from "./Thing.ts";

export type CameraSettings = {
  /** 2 shows twice as much of the land. */
  readonly scale?: number;
  readonly scaleMax?: number;
  readonly lockScrollX?: boolean;
  readonly lockScrollY?: boolean;
  readonly isTrapPlayerX?: boolean;
  readonly isTrapPlayerY?: boolean;
  readonly scrollFunction?: "scrollOnGround" | "scrollAlways";
  /** How much of the way to its target the camera goes in a step. */
  readonly lerp?: number;
  /** Where on the screen the target stands; 0.5 is the middle. */
  readonly offsetX?: number;
  readonly offsetY?: number;
  /** The edges of the map hold the camera, in place of those of the node. */
  readonly ignoreLimits?: boolean;
};

type NodeSettings = CameraSettings & {
  /** Middle of what the screen shows at first, seen from the node. Default: the middle of its box. */
  readonly view?: Point;
};

const VIEW: Box = [-640, -360, 640, 360];
const DEFAULTS: CameraSettings = {
  scale: 1,
  lerp: 0.1,
  offsetX: 0.5,
  offsetY: 0.7,
  scrollFunction: "scrollAlways",
  lockScrollX: false,
  lockScrollY: false,
};

/** Rules the camera while its target is in the box. The first one of a map shows where the game begins. */
export function cameraNode(place: Place, box: Box, { view, ...settings }: Looks & NodeSettings = {}): Thing {
  const [x, y] = view ?? [(box[0] + box[2]) / 2, (box[1] + box[3]) / 2];
  const rect = thing(
    { type: "CAMRECT", kind: "camRect", place: [x, y], box: VIEW },
    { belongsTo: ({ owner }) => owner },
  );
  return thing(
    { type: "CAMNODE", kind: "camNode", place, settings: DEFAULTS, companions: [rect] },
    { ...settings, box },
  );
}
