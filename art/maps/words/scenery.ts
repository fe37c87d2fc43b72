import type { depthSettings } from "../../../src/gamemanager/decorations/Decoration.ts";
import type { animationSettings } from "../../../src/gamemanager/decorations/DecorationAnimation.ts";
import type { movingAnimationSettings } from "../../../src/gamemanager/decorations/DecorationAnimationMoving.ts";
import type { imageSettings } from "../../../src/gamemanager/decorations/DecorationImage.ts";
import type { polygonSettings } from "../../../src/gamemanager/decorations/DecorationPolygon.ts";
import type { movingPolygonSettings } from "../../../src/gamemanager/decorations/DecorationPolygonMoving.ts";
import type { textSettings } from "../../../src/gamemanager/decorations/DecorationText.ts";
import type { polygonSoundSettings } from "../../../src/gamemanager/decorations/PolygonSound.ts";
import type { turnSettings } from "../../../src/gamemanager/decorations/PolygonTurn.ts";
import type { followerSettings } from "../../../src/gamemanager/map/PathWay.ts";
import { type Figure, type Font, pictureOf, type Texture } from "./assets.ts";
import { collider } from "./ground.ts";
import { shapeLines } from "./shapes.ts";
import { type Box, type Looks, type Place, type Point, type SettingsOf, type Thing, thing } from "./Thing.ts";

/** Red, green, blue and alpha, from 0 to 1. */
export type Tint = readonly [red: number, green: number, blue: number, alpha: number];

type Common = Looks &
  SettingsOf<typeof depthSettings> & {
    readonly tintColor?: Tint;
    readonly parent?: Thing;
    readonly parentBone?: string;
  };

type ImageSettings = Common &
  SettingsOf<typeof imageSettings> & {
    /** Names of saved values. The image appears only if the value exists, or only if it doesn't. */
    readonly showWhen?: string;
    readonly hideWhen?: string;
    /** Tells the menus what the image shows. */
    readonly data?: string;
  };

/** A picture. Its anchor lies on the place. */
export function image(picture: Texture, [x, y, depth = 0]: Place, settings: ImageSettings = {}): Thing {
  const { width, height, anchor: [anchorX, anchorY] = [width / 2, height / 2] } = pictureOf(picture);
  const { size = 1, turn = 0 } = settings;
  const [across, down] = typeof size === "number" ? [size, size] : size;
  // The game places pictures by their middle.
  const [dx, dy] = [(width / 2 - anchorX) * across, (height / 2 - anchorY) * down];
  const [sine, cosine] = [Math.sin((turn * Math.PI) / 180), Math.cos((turn * Math.PI) / 180)];
  const place: Place = [x + dx * cosine - dy * sine, y + dx * sine + dy * cosine, depth];
  return thing({ type: "DECORATIONIMAGE", kind: "image", place, textures: [picture] }, settings);
}

type AnimationSettings = Common & SettingsOf<typeof animationSettings> & { readonly data?: string };

/** An animated figure. */
export const animation = (figure: Figure, place: Place, settings: AnimationSettings = {}): Thing =>
  thing({ type: "DECORATIONANIMATION", kind: "animation", place, figure }, settings);

/** An invisible place for an effect. Other things can be attached to it, and a `cinematic` can move it. */
export const effectSpot = (
  place: Place,
  settings: Looks & { readonly parent?: Thing; readonly subType?: "moving" } = {},
): Thing =>
  thing(
    { type: "DECORATIONANIMATION", kind: "timelineFX", place, settings: { isTimelineFX: true } },
    settings,
  );

type Follower = SettingsOf<typeof followerSettings> & {
  readonly pathType?: "loop" | "pingPong" | "once";
  readonly snapToEdge?: true;
};

type WalkerSettings = AnimationSettings & Follower & SettingsOf<typeof movingAnimationSettings>;

/** An animated figure that follows a `path`. */
export const walker = (figure: Figure, place: Place, settings: WalkerSettings = {}): Thing =>
  thing(
    { type: "DECORATIONANIMATION", kind: "animation", place, figure, settings: { subType: "moving" } },
    settings,
  );

type TextSettings = Omit<Common, "tintColor"> &
  Omit<SettingsOf<typeof textSettings>, "text"> & {
    /** Tells the menus what to write, and `refdata` says about what. */
    readonly data?: string;
    readonly refdata?: string;
  };

/** The game aligns words by where their place lies in their box. */
const ALIGNED: Readonly<Record<"left" | "middle" | "right", Box>> = {
  left: [0, -20, 200, 20],
  middle: [-100, -20, 100, 20],
  right: [-200, -20, 0, 20],
};

/** Words. "\n" begins a new line. The place is in their middle, or at the edge that `align` names. */
export function text(
  words: string,
  font: Font,
  place: Place,
  { align = "middle", ...settings }: TextSettings & { readonly align?: keyof typeof ALIGNED } = {},
): Thing {
  const box = ALIGNED[align];
  return thing(
    {
      type: "DECORATIONTEXT",
      kind: "text",
      place,
      box,
      font,
      settings: { text: words.replaceAll("\n", "\\n") },
    },
    settings,
  );
}

type PolygonSettings = Omit<Common, "moveWithPlayer" | "turn" | "size"> &
  Omit<SettingsOf<typeof polygonSettings>, "moveWithPlayer">;

/** A shape filled with a picture. A `tile` repeats to cover it. Corners are seen from the place. */
export const surface = (
  picture: Texture,
  place: Place,
  corners: Box | readonly Point[],
  settings: PolygonSettings = {},
): Thing =>
  thing(
    {
      type: "DECORATIONPOLYGON",
      kind: "polygon",
      place,
      textures: [picture],
      ...shapeLines(corners, picture),
    },
    settings,
  );

/** Brightens everything under it. Paint the picture on black, which gives no light. */
export const light = (
  picture: Texture,
  place: Place,
  corners: Box | readonly Point[],
  settings: PolygonSettings = {},
): Thing => ({ ...surface(picture, place, corners, settings), type: "STATICLIGHT", kind: "light" });

type MoverSettings = PolygonSettings &
  Follower &
  SettingsOf<typeof movingPolygonSettings> &
  SettingsOf<typeof polygonSoundSettings> &
  Omit<SettingsOf<typeof turnSettings>, "rotationType"> & {
    readonly rotationType?: "once" | "pingPong" | "loop" | "path";
    /** True if others can stand on it and bump into it. */
    readonly isSolid?: boolean;
  };

/** A surface that moves, turns and carries others, such as a platform, a wheel or a door. */
export function mover(
  picture: Texture,
  place: Place,
  corners: Box | readonly Point[],
  { isSolid = false, ...settings }: MoverSettings = {},
): Thing {
  const companions = isSolid ? [collider([0, 0], corners, { belongsTo: ({ owner }) => owner })] : [];
  const polygon = surface(picture, place, corners, settings);
  return { ...polygon, settings: { subType: "moving", ...polygon.settings }, companions };
}
