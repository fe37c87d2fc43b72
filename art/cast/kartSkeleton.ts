/*
 * Builds the whole skeleton of a racer's kart, for the player or for a rival. The painted views
 * become slots, and the names of their parts become the choices that an animation can show. A film
 * gives a pose for each moment, which is turned into bone positions, visible parts and wisps such
 * as smoke and stars, and then into keys. Names of slots, parts and bones therefore have to agree
 * between the views, the poses and the bones.
 */
import { hillCrest } from "../hillCrest.ts";
import { keysOf, type Moment, withoutRest } from "../motion.ts";
import { item } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { oval } from "../paint/shapes.ts";
import { type Animation, type Picture, type SkeletonThing, type Slot, skeleton } from "../workshop.ts";
import { kartBones, standOf } from "./bones.ts";
import type { Film } from "./Film.ts";
import { kartAnimations, NEEDED } from "./kartAnimations.ts";
import type { KartPose } from "./pose.ts";
import type { Racer } from "./Racer.ts";
import { ribbonMesh } from "./ribbon.ts";
import { paintSail } from "./sail.ts";
import { flames, momentOf, smoke, sparks, stars, wispBones, wispSlot } from "./trail.ts";
import { paintViews, shownIn, UNIT, type Views } from "./views.ts";

/** Half the width, and the height, of the box by which the race measures a kart. All karts have the same one. */
const [HALF, HEIGHT] = [220, 640];

/** Karts are drawn at a quarter of their size, so their keys may be less exact. */
const NEAR = 3;

/**
 * The poses set no visibility for these slots. The names must match those in `slotsOf`.
 */
const ALWAYS_SHOWN = ["shadow", "boundingbox"];

function shadow(): Picture {
  // Sizes are multiplied by UNIT and the density is divided by it, so the factor cancels out: 270
  // kart units take 270 stored pixels, for every kart alike.
  const frame = { width: 270 * UNIT, height: 76 * UNIT, density: 1 / UNIT, unit: UNIT, finish: null };
  return sprite(frame, (brush) => {
    brush.soft(oval(12, -4, 104, 19), "#3d2478", 0.42, 5);
    brush.soft(oval(2, -1, 90, 10), "#2b1458", 0.6, 3);
  });
}

/**
 * The slots are listed from back to front, so moving an entry changes what covers what.
 */
function slotsOf(racer: Racer, views: Views, density: number): Slot[] {
  const small = { density: density / UNIT, unit: UNIT };
  // Returns an empty list if there are no pictures under this name, so that spreading it adds no
  // slot. A hidden slot starts with no part shown, until an animation picks one.
  const slot = (name: string, bone = name, hidden = false): Slot[] => {
    const parts = Object.entries(views[name] ?? {}).map(([part, picture]) => [part, { picture }] as const);
    if (parts.length === 0) return [];
    return [{ name, bone, parts: Object.fromEntries(parts), ...(hidden && { show: null }) }];
  };
  // Called at two places in the list, but `on` can match only one of them. A ribbon on the neck
  // lies under the ears and head, and one on the tail lies over them.
  const ribbon = (on: string): Slot[] =>
    racer.ribbon?.on === on
      ? [{ name: "ribbon", bone: "stream", mesh: ribbonMesh(racer.ribbon, density) }]
      : [];
  const ears = racer.ears.map(({ paint, turn = 0 }, i): Slot => {
    const frame = {
      width: 130 * UNIT,
      height: 110 * UNIT,
      anchor: [65 * UNIT, 90 * UNIT] as const,
      ...small,
    };
    // Ears are numbered from 1, and `shownIn` has to use the same names.
    return { name: `ear${i + 1}`, picture: sprite(frame, paint), rotate: turn };
  });
  return [
    { name: "shadow", picture: shadow() },
    ...slot("sail", "sail", true),
    ...slot("noseLeft", "nose"),
    ...slot("noseRight", "nose"),
    ...slot("wheelFront", "nose", true),
    ...slot("body"),
    ...slot("rear"),
    ...slot("wheelLeft", "rear", true),
    ...slot("wheelRight", "rear", true),
    ...slot("tail"),
    ...slot("neck"),
    ...ribbon("neck"),
    ...ears,
    ...slot("head"),
    ...ribbon("tail"),
    { name: "boundingbox", bone: "root", box: [-HALF, -HEIGHT, HALF, 0] },
  ];
}

/**
 * The kart of a racer that the player can choose. Its pictures are nearly sharp enough for a screen of twice the size.
 */
export const playerKart = (number: number, racer: Racer) =>
  kart(`Images/Player/gamePlay/${number}`, racer, { rival: false, density: 1.8 });

/**
 * The kart of a rival. It disappears behind the crests of hills and has no engine sound. It is mostly far away, so its
 * pictures are smaller.
 */
export const rivalKart = (number: number, racer: Racer) =>
  kart(`Images/GameObjects/enemies/ai/ai_${number}`, racer, { rival: true, density: 1.3 });

interface KartLook {
  readonly rival: boolean;
  /** How many stored pixels a kart unit takes. */
  readonly density: number;
}

function kart(path: string, racer: Racer, { rival, density }: KartLook): SkeletonThing {
  // The sail is stored at three quarters of the kart's density, which makes 1.35 pixels per unit
  // for the player's 1.8.
  const sailFrame = {
    width: 250 * UNIT,
    height: 216 * UNIT,
    anchor: [125 * UNIT, 70 * UNIT] as const,
    density: (density * 0.75) / UNIT,
    unit: UNIT,
  };
  const views = {
    ...paintViews(racer, density),
    sail: { sail: sprite(sailFrame, (brush) => paintSail(brush, racer.colours)) },
  };
  const slots = slotsOf(racer, views, density);
  const showing = slots
    .filter(({ name }) => !ALWAYS_SHOWN.includes(name))
    .map((slot) => {
      // A slot without a list of parts, such as an ear or the ribbon, counts as having one part
      // with the slot's own name.
      const parts = "parts" in slot ? Object.keys(slot.parts) : [slot.name];
      return { slot: slot.name, parts };
    });
  // The same list provides the bones, the slots and the moments of the wisps. The hill crest of a
  // rival is given the name of the last wisp, which is also the last slot, so anything added
  // behind the wisps would break that match.
  const wisps = [...(racer.pipe ? flames(racer.pipe) : []), ...smoke, sparks, ...stars];
  const momentAt = (pose: KartPose, seconds: number): Moment => {
    const wanted = shownIn(pose, seconds);
    // A part is shown only if the pose asks for it by name and the slot has it. Otherwise null
    // hides the slot: `ear1` is visible only while `wanted.ear1` is "ear1".
    const shown = showing.map(({ slot, parts }) => [
      slot,
      parts.find((part) => part === wanted[slot]) ?? null,
    ]);
    const thrown = momentOf(wisps, pose, seconds);
    // The wisps are spread last, so they would win over the kart's own bones or slots of the same
    // name.
    return {
      bones: { ...standOf(racer, pose), ...thrown.bones },
      show: { ...Object.fromEntries(shown), ...thrown.show },
      alpha: thrown.alpha,
    };
  };
  const animation = ({ length, loop = false, events = [], at }: Film): Animation => {
    // The time is passed on beside the pose, because the choice of parts and the wisps depend on
    // both.
    const { bones, ...keys } = keysOf(length, (seconds) => momentAt(at(seconds), seconds), NEAR);
    return { ...keys, bones: withoutRest(bones), loop, events };
  };
  const films = Object.entries(kartAnimations(racer, rival));
  return skeleton(path, {
    bones: { ...kartBones(racer, rival), ...wispBones(wisps) },
    slots: [...(rival ? [hillCrest(item(wisps, -1).name)] : []), ...slots, ...wisps.map(wispSlot)],
    animations: Object.fromEntries(films.map(([name, film]) => [name, animation(film)])),
    needs: {
      animations: NEEDED,
      boxes: ["boundingbox"],
      slots: rival ? ["mask"] : [],
      bones: [
        "playerPowerup",
        "ground",
        "springs",
        "shadow",
        ...(rival ? ["clip"] : ["vfx", "collisionVfx_front", "collisionVfx_back", "flameLeft", "flameRight"]),
      ],
      events: rival ? [] : [15],
    },
  });
}
