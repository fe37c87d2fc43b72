import type { Mood } from "../../cast/faces/Mood.ts";
import { headOf } from "../../cast/frontKart.ts";
import type { Layer } from "../../cast/Scene.ts";
import { sprite } from "../../paint/picture.ts";
import type { Bone, BoneTracks, SkeletonDescription, Slot } from "../../workshop.ts";
import { blades, hub, rotor } from "./fittings.ts";
import { type ParkedPlane, STAND, sceneOf } from "./ParkedPlane.ts";

/** In the hangar, a plane is this much larger than it is painted. */
const SIZE = 1.24;
const DENSITY = 2 * SIZE;
/** How far the pilot's neck lies below the middle of his head. The head turns about it. */
const NECK = 46;
/** The height of a rotor's picture as a share of its width, because the rotor lies flat. */
const FLAT = 0.2;
/** The length of the animation in seconds. The wind turns the propeller once in that time. */
const LOOP = 4.8;

const ASLEEP: Mood = { left: { closed: "sleeping" }, right: { closed: "sleeping" } };

/** The propeller or rotor, on a bone of its own so that it can turn. */
function turning(plane: ParkedPlane): { bones: Record<string, Bone>; slots: Slot[] } {
  const place = plane.propeller ?? plane.rotor;
  if (!place) return { bones: {}, slots: [] };
  const [x, y, scale] = sceneOf(plane).rig.project(place);
  const isFlat = plane.rotor !== undefined;
  const size = isFlat ? 330 : 150;
  const frame = { width: size, height: size, density: DENSITY };
  return {
    bones: {
      axle: { on: "plane", x, y, scaleX: scale, scaleY: scale * (isFlat ? FLAT : 1) },
      blades: { on: "axle" },
    },
    slots: [
      { name: "blades", picture: sprite(frame, (brush) => (isFlat ? rotor(brush) : blades(brush))) },
      {
        name: "hub",
        bone: "axle",
        picture: sprite({ ...frame, width: 50, height: 50 }, (brush) => hub(brush)),
      },
    ],
  };
}

/** A parked plane, whose pilot looks about. (0, 0) is the floor between its front wheels. */
export function parkedFigure(plane: ParkedPlane): SkeletonDescription {
  const [x, middle] = headOf(STAND);
  const y = middle + NECK;
  const paint = (frame: Parameters<typeof sprite>[0], layers: readonly Layer[], mood?: Mood) =>
    sprite({ ...frame, density: DENSITY }, (brush) =>
      sceneOf(plane, mood).paint(new Map(layers.map((layer) => [layer, brush]))),
    );
  const face = { width: 210, height: 230, anchor: [105 - x, 180 - y] } as const;
  const head = (mood?: Mood) => ({ picture: paint(face, ["head"], mood), x: -x, y: -y });
  const { bones, slots } = turning(plane);
  const spin: Record<string, BoneTracks> = bones.blades
    ? {
        blades: {
          rotate: [
            [0, 28],
            [LOOP, 388, "linear"],
          ],
        },
      }
    : {};
  const at = (breath: number, turn: number, lift = 0) => ({
    bones: { plane: { scaleY: breath }, head: { rotate: turn, y: lift } },
  });
  return {
    bones: {
      plane: { scaleX: SIZE, scaleY: SIZE },
      head: { on: "plane", x, y },
      ...bones,
    },
    slots: [
      {
        name: "plane",
        picture: paint({ width: 600, height: 330, anchor: [300, 290] }, ["nose", "tail"]),
      },
      { name: "head", parts: { awake: head(), blinking: head(ASLEEP) } },
      ...slots,
    ],
    animations: {
      heavyGunStand: {
        loop: true,
        length: LOOP,
        bones: spin,
        slots: {
          head: {
            show: [
              [0, "awake"],
              [1.5, "blinking"],
              [1.62, "awake"],
              [3.9, "blinking"],
              [4.02, "awake"],
            ],
          },
        },
        poses: [
          [0, at(1, -2)],
          [0.8, at(0.985, -2, 1.5)],
          [1.6, at(1, 3, -1)],
          [2.4, at(0.985, 4, 1.5)],
          [3.2, at(1, 3)],
          [4, at(0.985, -3, 1.5)],
          [LOOP, at(1, -2)],
        ],
      },
    },
    needs: { animations: ["heavyGunStand"] },
  };
}
