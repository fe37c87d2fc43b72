import type { Brush } from "../../paint/Brush.ts";
import { sprite } from "../../paint/picture.ts";
import { type Bone, type BoneTracks, type SkeletonThing, type Slot, skeleton } from "../../workshop.ts";
import { fallApart } from "../fallApart.ts";
import { flares, switched } from "../flares.ts";
import { Order } from "../orders.ts";
import { FAR_SHADOW, shadowOf } from "../shadow.ts";
import { canopy } from "./canopy.ts";
import { type Lean, movesOf } from "./moves.ts";
import { float, rocketPack } from "./outfits.ts";
import type { Plane, Propeller } from "./Plane.ts";
import { type Outfit, paintBody, paintPilot } from "./paintPlane.ts";
import { blades, spinner } from "./parts.ts";

const ROOM = 200;
const DENSITY = 2;
const BANKS: Readonly<Record<Lean, number>> = { level: 0, left: -1, right: 1 };

/** Paints one picture for each lean. */
const leans = (room: number, paint: (brush: Brush, bank: number) => void) =>
  Object.fromEntries(
    Object.entries(BANKS).map(([name, bank]) => [
      name,
      { picture: sprite({ width: room, height: room, density: DENSITY }, (brush) => paint(brush, bank)) },
    ]),
  );

/** Bones on which the game hangs shots, flames, texts and effects. */
const HOOKS: Readonly<Record<string, readonly [x: number, y: number]>> = {
  bullet: [0, -72],
  bullet3: [0, -72],
  hammerGunShoot: [0, -72],
  up: [0, -70],
  down: [0, 62],
  right: [58, -20],
  "45Up": [40, -50],
  "45Down": [40, 40],
  fireBone: [0, 30],
  bubbles: [0, 60],
  // The end of the tail, on which the plane stands on maps with ground.
  surfboard: [0, 66],
  bone8: [0, 0],
  torso1: [0, 0],
  // On the tail, so that it is on the screen wherever the plane flies.
  hpBarBone: [0, 30],
};

const { names: FLARES, ...flare } = flares("body", 66, 60);

/** A disc that turns on a flattened bone, and the cap in its middle. */
export function propeller(
  { at: [x, y], radius, hub, flat }: Propeller,
  name: string,
  density: number = DENSITY,
) {
  const bones: Record<string, Bone> = {
    [`${name}Hub`]: { on: "body", x, y },
    [`${name}Tilt`]: { on: `${name}Hub`, scaleY: flat ? 0.8 : 0.36 },
    [name]: { on: `${name}Tilt` },
  };
  const room = radius * 2 + 12;
  const disc = sprite({ width: room, height: room, density, finish: null }, (brush) =>
    blades(brush, radius, flat ? 4 : 3),
  );
  const cap = sprite({ width: 34, height: 34, density }, (brush) => spinner(brush, hub, flat ? 1.5 : 1));
  const slots: Slot[] = [
    { name, picture: disc },
    { name: `${name}Hub`, picture: cap },
  ];
  const turns: BoneTracks["rotate"] = [
    [0, 20],
    [1.2, 20 + 360 * (flat ? 2 : 4), "linear"],
  ];
  return { bones, slots, spin: { [name]: { rotate: turns } } };
}

/** Makes the figure of a plane for one kind of level. `outfit` hangs below its wings. */
function planeSkeleton(plane: Plane, path: string, outfit?: Outfit): SkeletonThing {
  const [x, y] = plane.seat;
  const paint = (brush: Brush, bank: number) => paintBody(brush, plane, bank, outfit);
  const propellers = plane.propellers.map((one, i) => propeller(one, `propeller${i}`));
  const turning = propellers.flatMap(({ slots }) => slots);
  const ending = fallApart([], 70);
  const spin = Object.assign({}, ...propellers.map((one) => one.spin));
  const animations = movesOf(spin, ["body", ...turning.map(({ name }) => name)], ending);
  return skeleton(path, {
    bones: {
      body: {},
      shadow: FAR_SHADOW,
      pilot: { on: "body", x, y },
      canopy: { x, y },
      ...Object.fromEntries(
        Object.entries(HOOKS).map(([name, [hx, hy]]) => [name, { on: "body", x: hx, y: hy }]),
      ),
      ...flare.bones,
      ...Object.assign({}, ...propellers.map(({ bones }) => bones)),
      ...ending.bones,
    },
    slots: [
      { name: "shadow", picture: shadowOf(ROOM, ROOM, (brush) => paint(brush, 0)), colour: "#ffffff59" },
      ...ending.smoke,
      { name: "body", parts: leans(ROOM, paint) },
      { name: "pilot", parts: leans(150, (brush, bank) => paintPilot(brush, plane, bank)) },
      ...turning,
      switched("heavyWeapons3", "body"),
      ...flare.slots,
      ...ending.sparks,
      {
        name: "canopy",
        picture: sprite({ width: 130, height: 170, density: DENSITY }, (brush) => canopy(brush, plane)),
        hidden: true,
      },
      // This box is smaller than the plane looks, so that a player whom a shot just misses feels clever.
      { name: "boundingbox", bone: "body", box: [-24, -34, 24, 34] },
    ],
    animations,
    needs: {
      animations: Object.keys(animations),
      boxes: ["boundingbox"],
      bones: [...Object.keys(HOOKS), "body"],
      slots: ["heavyWeapons3", "shadow", ...FLARES],
      events: [Order.CRY],
    },
  });
}

/** Makes the three figures of a plane: for land, for high in the air, and for water. */
export function planeSkeletons(plane: Plane): SkeletonThing[] {
  const folder = `Images/GameObjects/Player/Skin/P${plane.number}`;
  return [
    planeSkeleton(plane, folder),
    planeSkeleton(plane, `${folder}/skel/max_air`, rocketPack),
    planeSkeleton(plane, `${folder}/skel/max_water`, float),
  ];
}
