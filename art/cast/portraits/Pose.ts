import { lerp } from "../../paint/maths.ts";

/** How an arm is held. Angles in degrees. */
export interface ArmPose {
  /** 0 hangs, 90 points outwards, 180 up; below 0 it lies across the body. */
  readonly lift: number;
  /** Bent with the elbow outwards; below 0 with the elbow down, as of a raised arm. */
  readonly bend: number;
  /** How long it looks: less than 1 when it comes towards us. */
  readonly long: number;
  /** How far the hand is turned against the arm: outwards where it hangs, inwards where it is raised. */
  readonly wrist: number;
  /** "" shows none. */
  readonly hand: string;
}

/** Something that comes and goes: a cup, a tear. Seen from where it belongs. */
export interface PropPose {
  readonly x: number;
  readonly y: number;
  readonly turn: number;
  readonly size: number;
  /** Of one that is soft: degrees, from end to end. */
  readonly bend: number;
  readonly alpha: number;
  /** Which of its pictures shows. */
  readonly look: string;
}

/** How a racer stands at one moment. Lengths in units of the face, angles in degrees, clockwise. */
export interface Pose {
  readonly x: number;
  /** How far up he is. */
  readonly up: number;
  readonly lean: number;
  /** 1 at rest, less when pressed down, more when stretched. */
  readonly height: number;
  readonly tilt: number;
  /** How far the head is lifted off the shoulders. */
  readonly neck: number;
  /** -1 to 1: where the face points, to the right and up. */
  readonly turn: number;
  readonly nod: number;
  /** How far the ears are turned outwards, left and right. */
  readonly earLeft: number;
  readonly earRight: number;
  /** How high the hat is above its place, and how far it is turned. */
  readonly hat: number;
  readonly hatTurn: number;
  /** 0 to 1: how strongly the wind takes scarf and tail. */
  readonly wind: number;
  readonly left: ArmPose;
  readonly right: ArmPose;
  readonly eyes: string;
  readonly mouth: string;
  readonly props: Readonly<Record<string, PropPose>>;
}

/** What a key changes; all else stays. */
export type Change<Thing> = {
  readonly [Name in keyof Thing]?: Thing[Name] extends object ? Change<Thing[Name]> : Thing[Name];
};

const isGroup = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null;

/** The thing with some of its members changed, however deep they lie. */
export function changed<Thing extends object>(thing: Thing, change: Change<Thing>): Thing {
  const members = Object.entries(change).map(([name, value]) => {
    const old = thing[name as keyof Thing];
    return [name, isGroup(value) && isGroup(old) ? changed(old, value as Change<typeof old>) : value];
  });
  return { ...thing, ...Object.fromEntries(members) };
}

/** Numbers go over smoothly; names change as soon as the way begins. */
export function blended<Thing extends object>(from: Thing, to: Thing, t: number): Thing {
  const members = Object.entries(from).map(([name, start]) => {
    const end = to[name as keyof Thing];
    if (typeof start === "number" && typeof end === "number") return [name, lerp(start, end, t)];
    return [name, isGroup(start) && isGroup(end) ? blended(start, end, t) : t > 0 ? end : start];
  });
  return Object.fromEntries(members) as Thing;
}
