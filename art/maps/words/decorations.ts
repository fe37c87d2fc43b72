import { type Box, type Figure, type Looks, type Place, type Texture, type Thing, thing } from "./Thing.ts";
import { tuples } from "./writeMap.ts";

/** Red, green, blue and alpha, from 0 to 1. */
export type Tint = readonly [red: number, green: number, blue: number, alpha: number];

type Parallax = {
  /** Takes the place of the depth. */
  readonly moveWithPlayer?: number;
  /** Stands still on this axis against the land, however deep. */
  readonly lockX?: boolean;
  readonly lockY?: boolean;
};

type ImageSettings = Parallax & {
  readonly tintColor?: Tint;
  readonly parent?: Thing;
};

/** A picture, drawn round its middle. */
export const image = (picture: Texture, place: Place, settings: Looks & ImageSettings = {}): Thing =>
  thing({ type: "DECORATIONIMAGE", kind: "image", place, textures: [picture] }, settings);

type AnimationSettings = ImageSettings & {
  /** Default "default", which every figure must have. */
  readonly animToSet?: string;
};

/** An animated figure. */
export const animation = (figure: Figure, place: Place, settings: Looks & AnimationSettings = {}): Thing =>
  thing({ type: "DECORATIONANIMATION", kind: "animation", place, figure }, settings);

type PolygonSettings = Parallax & {
  readonly tintColor?: Tint;
  /** Units for each step. Only a tile may move. */
  readonly uvScrollSpeedX?: number;
  readonly uvScrollSpeedY?: number;
};

/** A rectangle filled with a picture; a tile is repeated. */
export function panel(
  picture: Texture,
  place: Place,
  box: Box,
  settings: Looks & PolygonSettings = {},
): Thing {
  const [left, top, right, bottom] = box;
  const [across, down] = picture.repeats
    ? [(right - left) / picture.picture.width, (bottom - top) / picture.picture.height]
    : [1, 1];
  const corners = [
    [left, top, 0],
    [right, top, 0],
    [right, bottom, 0],
    [left, bottom, 0],
  ];
  const uvs = [
    [0, 0],
    [across, 0],
    [across, down],
    [0, down],
  ];
  const lines = { vertices: tuples(corners), triangles: "0,1,2,0,2,3", uvs: tuples(uvs) };
  return thing(
    { type: "DECORATIONPOLYGON", kind: "polygon", place, box, lines, textures: [picture] },
    settings,
  );
}
