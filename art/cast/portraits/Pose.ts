import { lerp } from "../../paint/maths.ts";

/** How an arm is held. Angles are in degrees. */
export interface ArmPose {
  /** 0 hangs down, 90 points outwards, 180 up. Below 0 the arm lies across the body. */
  readonly lift: number;
  /** How far the arm is bent. Above 0 the elbow points outwards; below 0 it points down, as with a raised arm. */
  readonly bend: number;
  /** How long the arm looks. It is below 1 if the arm comes towards the viewer. */
  readonly long: number;
  /** How far the hand is turned against the arm: outwards if the arm hangs, inwards if it is raised. */
  readonly wrist: number;
  /** The name of the hand that shows. "" shows none. */
  readonly hand: string;
}

/** A thing that comes and goes, such as a cup or a tear. Its place is seen from where it usually is. */
export interface PropPose {
  readonly x: number;
  readonly y: number;
  readonly turn: number;
  readonly size: number;
  /** How far a soft prop is bent from end to end, in degrees. */
  readonly bend: number;
  readonly alpha: number;
  /** The name of the picture that shows. */
  readonly look: string;
}

/** How a racer stands at one moment. Lengths are in units of the face, angles in degrees, clockwise. */
export interface Pose {
  readonly x: number;
  /** How far he is above his usual place. */
  readonly up: number;
  readonly lean: number;
  /** 1 at rest, less if he is pressed down, more if he is stretched. */
  readonly height: number;
  readonly tilt: number;
  /** How far the head is lifted off the shoulders. */
  readonly neck: number;
  /** Where the face points, to the right and up, from -1 to 1. */
  readonly turn: number;
  readonly nod: number;
  /** How far the ears are turned outwards, left and right. */
  readonly earLeft: number;
  readonly earRight: number;
  /** How high the hat is above its place, and how far it is turned. */
  readonly hat: number;
  readonly hatTurn: number;
  /** How strongly the wind moves scarf and tail, from 0 to 1. */
  readonly wind: number;
  readonly left: ArmPose;
  readonly right: ArmPose;
  readonly eyes: string;
  readonly mouth: string;
  readonly props: Readonly<Record<string, PropPose>>;
}

/** The members of a thing that a key changes. All others stay. */
export type Change<Thing> = {
  readonly [Name in keyof Thing]?: Thing[Name] extends object ? Change<Thing[Name]> : Thing[Name];
};

const isGroup = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null;

/** Returns the thing with some of its members changed, at any depth. */
export function changed<Thing extends object>(thing: Thing, change: Change<Thing>): Thing {
  const members = Object.entries(change).map(([name, value]) => {
    const old = thing[name as keyof Thing];
    return [name, isGroup(value) && isGroup(old) ? changed(old, value as Change<typeof old>) : value];
  });
  return { ...thing, ...Object.fromEntries(members) };
}

/** Returns the thing between two others. Numbers change smoothly, names as soon as t is above 0. */
export function blended<Thing extends object>(from: Thing, to: Thing, t: number): Thing {
  const members = Object.entries(from).map(([name, start]) => {
    const end = to[name as keyof Thing];
    if (typeof start === "number" && typeof end === "number") return [name, lerp(start, end, t)];
    return [name, isGroup(start) && isGroup(end) ? blended(start, end, t) : t > 0 ? end : start];
  });
  return Object.fromEntries(members) as Thing;
}
