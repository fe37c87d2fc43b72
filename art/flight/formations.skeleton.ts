import { along, type Point, TURN } from "../paint/maths.ts";
import { type Animation, type Bone, signal, skeleton } from "../workshop.ts";

// These skeletons have no pictures. Shots and explosions follow their bones.

const ring = (count: number, radius: number): Point[] =>
  along(count, (t): Point => [Math.sin(t * TURN) * radius, -Math.cos(t * TURN) * radius], true);

const star = along(
  10,
  (t, i): Point => {
    const radius = i % 2 ? 90 : 200;
    return [Math.sin(t * TURN) * radius, -Math.cos(t * TURN) * radius];
  },
  true,
);

const vee = along(9, (t): Point => [(t * 2 - 1) * 260, Math.abs(t * 2 - 1) * -150 + 75]);

const box = { name: "boundingbox", bone: "root", box: [-200, -200, 200, 200] } as const;

/** A group of shots that fly together. `turn` is how far it turns in four seconds, in degrees. */
const flock = (name: string, places: readonly Point[], turn: number) =>
  skeleton(`Images/GameObjects/FormationAttack/${name}`, {
    bones: {
      flock: {},
      ...Object.fromEntries(
        places.map(([x, y], i): [string, Bone] => [`energyBall${i + 1}`, { on: "flock", x, y }]),
      ),
    },
    slots: [box],
    animations: {
      animation: {
        loop: true,
        length: 4,
        bones: {
          flock: {
            rotate: [
              [0, 0],
              [4, turn, "linear"],
            ],
          },
        },
      },
    },
    needs: { animations: ["animation"], bones: ["energyBall1"], boxes: ["boundingbox"] },
  });

export const flocks = [flock("star", star, 360), flock("ring", ring(12, 190), -360), flock("vee", vee, 0)];

/** Makes the bones of a group, such as A1, A2 and so on. */
const group = (letter: string, places: readonly Point[]) =>
  places.map(([x, y], i): [string, Bone] => [`${letter}${i + 1}`, { x, y }]);

/** The name of an effect, the seconds between two bones (0 for all at once), and the name of the group. */
type Blasts = readonly [effect: string, between: number, group: string];

const volley = (length: number, ...blasts: readonly Blasts[]): Animation => ({
  length,
  events: blasts.map((each, i) => [i * 0.3, signal(0, `additive|${each.join("|")}`)]),
});

/** The places around a boss where it sets off explosions. */
export const blasts = skeleton("Images/GameObjects/FormationBlasts", {
  bones: Object.fromEntries([
    ...group("A", ring(8, 190)),
    ...group("B", ring(12, 330)),
    ...group(
      "C",
      along(7, (t): Point => [(t * 2 - 1) * 420, 260]),
    ),
    ...group(
      "D",
      along(6, (t): Point => [-140, 160 + t * 420]),
    ),
    ...group(
      "E",
      along(6, (t): Point => [140, 160 + t * 420]),
    ),
    ...group("F", [[0, 0]]),
  ]),
  slots: [box],
  animations: {
    rings: volley(1, ["blast_small", 0.05, "A"], ["blast_small", 0.05, "B"]),
    row: volley(1, ["groundRay1", 0, "C"], ["blast_medium", 0.08, "C"]),
    lanes: volley(1, ["groundRay1", 0, "D"], ["groundRay1", 0, "E"]),
    burst: volley(0.5, ["wave_big", 0, "F"]),
  },
  needs: { animations: ["rings", "row", "lanes", "burst"], bones: ["A1", "F1"], boxes: ["boundingbox"] },
});

/** The jolt of a toy after a hit. */
const jolt = (reach: number): Animation => ({
  length: 0.15,
  poses: [
    [0, {}],
    [0.03, { bones: { shake: { x: reach, y: -reach * 0.6 } } }, "out"],
    [0.08, { bones: { shake: { x: -reach * 0.8, y: reach * 0.4 } } }],
    [0.12, { bones: { shake: { x: reach * 0.4 } } }],
    [0.15, {}],
  ],
});

export const shake = skeleton("Images/GameObjects/enemies/shakeSkeleton", {
  bones: { shake: {} },
  slots: [{ name: "boundingbox", bone: "root", box: [-5, -5, 5, 5] }],
  animations: { test: jolt(4), test2: jolt(10) },
  needs: { animations: ["test", "test2"], bones: ["shake"], boxes: ["boundingbox"] },
});
