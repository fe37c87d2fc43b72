import type { Stand } from "../../motion.ts";
import type { Bone } from "../../workshop.ts";
import { ARM_JOINTS, ARM_LENGTH, SHOULDER } from "./arm.ts";
import { HIP, NECK } from "./follow.ts";
import { bendHose, EVENLY, endOf, type Hose, hoseBones, waveHose } from "./hose.ts";
import type { Portrait, Prop } from "./Portrait.ts";
import type { Pose, PropPose } from "./Pose.ts";
import { UNIT } from "./piece.ts";

export const HANDS = ["left", "right"] as const;
export type Side = (typeof HANDS)[number];
const wayOf = (side: Side) => (side === "left" ? -1 : 1);

/**
 * On the result board, the racer stands behind a counter whose edge is this much above the place that the game gives
 * him.
 */
const COUNTER = 15;
/** In the choice of racers he is nearer, so more of him is hidden behind the sill. */
const SUNK = 75;

/** The pose of a prop that is not visible. */
export const HIDDEN: PropPose = { x: 0, y: 0, turn: 0, size: 0, bend: 0, alpha: 1, look: "" };

export const armOf = ({ shoulders }: Portrait, side: Side): Hose => ({
  name: side,
  on: "body",
  x: wayOf(side) * shoulders,
  y: SHOULDER - HIP,
  length: ARM_LENGTH,
  joints: ARM_JOINTS,
});

export const earsOf = ({ face }: Portrait) =>
  face.ears({}).map((ear, i) => ({ ...ear, name: `ear${i + 1}` }));

/** Returns the hose of a long ear. A short ear turns as a whole and has none. */
export const earHose = ({ ears }: Portrait, { name, x, y }: { name: string; x: number; y: number }) =>
  ears?.long
    ? ({ name, on: "head", x, y: y - NECK, length: -ears.long, joints: EVENLY } satisfies Hose)
    : null;

export const ribbonsOf = ({ ribbons = {} }: Portrait) =>
  Object.entries(ribbons).map(([name, ribbon]) => {
    const [x, y] = ribbon.root;
    const hose: Hose = { name, on: "body", x, y: y - HIP, length: ribbon.length, joints: EVENLY };
    return { name, ribbon, hose };
  });

export const propHose = (name: string, { bends }: Prop) =>
  bends ? ({ name, on: name, x: 0, y: 0, length: bends, joints: EVENLY } satisfies Hose) : null;

/** The point round which a hat turns when it flies off. */
export const HAT = -80;

/** How far below the middle of the head a bone has its origin. */
const ORIGINS: Partial<Record<Prop["on"], number>> = { figure: HIP, body: HIP, head: NECK, hat: HAT };

export function bonesOf(portrait: Portrait): Record<string, Bone> {
  const onHead = { on: "head", y: -NECK * UNIT };
  const bones: Record<string, Bone> = {
    sill: {},
    figure: {},
    body: { on: "figure" },
    head: { on: "body", y: (NECK - HIP) * UNIT },
    eyes: onHead,
    mouth: onHead,
    hat: { on: "head", y: (HAT - NECK) * UNIT },
  };
  for (const ear of earsOf(portrait)) {
    const hose = earHose(portrait, ear);
    if (hose) Object.assign(bones, hoseBones(hose));
    else bones[ear.name] = { on: "head", x: ear.x * UNIT, y: (ear.y - NECK) * UNIT };
  }
  for (const hose of [
    ...HANDS.map((side) => armOf(portrait, side)),
    ...ribbonsOf(portrait).map((r) => r.hose),
  ])
    Object.assign(bones, hoseBones(hose));
  for (const [name, prop] of Object.entries(portrait.props ?? {})) {
    const { on, x = 0, y = 0, turn = 0 } = prop;
    bones[name] = { on, x: x * UNIT, y: (y - (ORIGINS[on] ?? 0)) * UNIT, rotate: turn };
    const hose = propHose(name, prop);
    if (hose) Object.assign(bones, hoseBones(hose));
  }
  return bones;
}

/** Returns the direction that is outwards for an ear: -1 on the left, 1 on the right, 0 for a crest in the middle. */
const outwards = (x: number): number => (Math.abs(x) < 10 ? 0 : Math.sign(x));

/** How far each thing that swings lags behind, by its name, and the phase of the ribbons' wave. */
export type Lag = Readonly<Record<string, number>>;

/**
 * Returns where all bones are in a pose. The racer stands behind the counter of the result board or, if `near` is true,
 * at the sill of a window.
 */
export function standOf(portrait: Portrait, pose: Pose, lag: Lag, near: boolean): Record<string, Stand> {
  const { x, up, lean, height, tilt, neck, turn, nod, wind } = pose;
  /** Moves a part of the face when the head turns. The nearer a part is to the viewer, the further it moves. */
  const face = (far: number): Stand => ({ x: far * turn * UNIT, y: -far * 0.8 * nod * UNIT });
  const sill = near ? 0 : -COUNTER;
  const stands: Record<string, Stand> = {
    sill: { y: sill },
    figure: {
      x: x * UNIT,
      y: sill + (near ? SUNK : 0) - up * UNIT,
      scaleX: 1 / Math.sqrt(height),
      scaleY: height,
    },
    body: { rotate: lean },
    // When he is pressed down, a skull gives way less than a belly.
    head: { y: -neck * UNIT, rotate: tilt, scaleX: height ** 0.25, scaleY: height ** -0.5 },
    eyes: face(7),
    mouth: face(11),
    hat: { x: 5 * turn * UNIT, y: (-pose.hat - 4 * nod) * UNIT, rotate: pose.hatTurn },
  };
  for (const ear of earsOf(portrait)) {
    const side = outwards(ear.x);
    const own = side < 0 ? -pose.earLeft : side * pose.earRight;
    const late = lag[ear.name] ?? 0;
    const hose = earHose(portrait, ear);
    if (hose) Object.assign(stands, bendHose(hose, own + late, 1.4 * late, 1));
    else stands[ear.name] = { x: -3 * turn * UNIT, y: 3 * nod * UNIT, rotate: own + late };
  }
  for (const side of HANDS) {
    const { lift, bend, long, wrist } = pose[side];
    const hose = armOf(portrait, side);
    const way = -wayOf(side);
    Object.assign(stands, bendHose(hose, way * lift, -way * bend, long));
    stands[endOf(hose)] = { ...stands[endOf(hose)], rotate: way * wrist };
  }
  for (const { name, ribbon, hose } of ribbonsOf(portrait)) {
    const phase = (lag.wave ?? 0) + (ribbon.shift ?? 0);
    Object.assign(
      stands,
      waveHose(hose, ribbon.turn * wind + (lag[name] ?? 0), 2 + (ribbon.waves ?? 9) * wind, phase),
    );
  }
  for (const [name, built] of Object.entries(portrait.props ?? {})) {
    const prop = pose.props[name] ?? HIDDEN;
    const size = Math.max(0.01, prop.size);
    stands[name] = {
      x: prop.x * UNIT,
      y: prop.y * UNIT,
      rotate: prop.turn + (lag[name] ?? 0),
      scaleX: size,
      scaleY: size,
    };
    const hose = propHose(name, built);
    if (hose) Object.assign(stands, bendHose(hose, 0, prop.bend, 1));
  }
  return stands;
}
