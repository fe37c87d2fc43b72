import type { BonePose, Ease } from "../../../art/workshop.ts";
import { packColour } from "./colour.ts";
import { curveOf, progress } from "./ease.ts";
import type { FileAnimation, FileBoneTimelines, FileDeform, FileSlotTimelines, Key } from "./SkeletonFile.ts";

/** A key in screen directions. The ease says how it is reached. */
interface ScreenKey {
  readonly time: number;
  readonly values: readonly number[];
  readonly ease: Ease;
}

/** One property of a bone or a slot that changes over time. All animations of a skeleton share their channels. */
export interface Channel {
  readonly target: "bone" | "slot" | "bend";
  readonly name: string;
  readonly property: string;
  /** Number of the bone or slot. */
  readonly index: number;
  /** The values of the setup pose. */
  readonly neutral: readonly number[];
}

interface ShowKey {
  readonly time: number;
  readonly part: string | null;
}

/** A slot, and what it shows in the setup pose. */
interface ShownSlot {
  readonly index: number;
  readonly shown: string | null;
}

/** The tracks of one animation while it is compiled. */
export class Sheet<Slot extends ShownSlot> {
  readonly keys = new Map<Channel, readonly ScreenKey[]>();
  readonly show = new Map<Slot, readonly ShowKey[]>();

  /** The time of the last key. */
  get end(): number {
    const keys = [...[...this.keys.values()].flat(), ...[...this.show.values()].flat()];
    return Math.max(0, ...keys.map(({ time }) => time));
  }
}

type Convert = (values: readonly number[]) => readonly number[];

/**
 * The properties of a bone: how to read each from a pose, and how to turn it for the file, where y goes up and angles
 * turn anticlockwise.
 */
export const BONE_PROPERTIES = {
  rotate: {
    neutral: [0],
    of: (pose: BonePose) => [pose.rotate ?? 0],
    timeline: "rotate",
    flip: ([angle = 0]) => [-angle],
  },
  move: {
    neutral: [0, 0],
    of: (pose: BonePose) => [pose.x ?? 0, pose.y ?? 0],
    timeline: "translate",
    flip: ([x = 0, y = 0]) => [x, -y],
  },
  scale: {
    neutral: [1, 1],
    of: (pose: BonePose) => [pose.scaleX ?? pose.scale ?? 1, pose.scaleY ?? pose.scale ?? 1],
    timeline: "scale",
    flip: ([x = 0, y = 0]) => [x, y],
  },
  shear: {
    neutral: [0, 0],
    of: (pose: BonePose) => [pose.shearX ?? 0, pose.shearY ?? 0],
    timeline: "shear",
    flip: ([x = 0, y = 0]) => [-x, -y],
  },
} as const satisfies Record<
  string,
  {
    readonly neutral: readonly number[];
    of(pose: BonePose): number[];
    readonly timeline: keyof FileBoneTimelines;
    readonly flip: Convert;
  }
>;
export type BoneProperty = keyof typeof BONE_PROPERTIES;

/**
 * Returns the timelines of an animation as they are in the file. In the game, everything stays as the last animation
 * has left it. So each animation sets everything that any of them changes, unless it is an overlay.
 */
export function writeTimelines<Slot extends ShownSlot>(
  { keys, show }: Sheet<Slot>,
  channels: Iterable<Channel>,
  shownSlots: Iterable<Slot>,
  isOverlay = false,
): Pick<FileAnimation, "bones" | "slots" | "deforms"> {
  const bones = new Map<number, FileBoneTimelines>();
  const slots = new Map<number, FileSlotTimelines>();
  const deforms: FileDeform[] = [];
  const timelinesOf = (slot: number) => {
    const timelines = slots.get(slot) ?? { slot };
    slots.set(slot, timelines);
    return timelines;
  };
  for (const channel of channels) {
    const { target, property, index, neutral } = channel;
    const own =
      keys.get(channel) ?? (isOverlay ? null : [{ time: 0, values: neutral, ease: "linear" as const }]);
    if (!own) continue;
    if (target === "bone") {
      const { timeline, flip } = BONE_PROPERTIES[property as BoneProperty];
      const timelines = bones.get(index) ?? { bone: index };
      bones.set(index, timelines);
      timelines[timeline] = toFile(property === "rotate" ? splitTurns(own) : own, flip);
    } else if (target === "slot") timelinesOf(index).colour = toFile(own, (values) => [packColour(values)]);
    else deforms.push({ skin: 0, slot: index, attachment: property, keys: toFile(own, (values) => values) });
  }
  for (const slot of shownSlots) {
    const own = show.get(slot) ?? (isOverlay ? null : [{ time: 0, part: slot.shown }]);
    if (own) timelinesOf(slot.index).attachment = own.map(({ time, part }) => ({ time, name: part }));
  }
  return { bones: [...bones.values()], slots: [...slots.values()], deforms };
}

const toFile = (keys: readonly ScreenKey[], convert: Convert): Key[] =>
  keys.map((key, index) => {
    const next = keys[index + 1];
    return { time: key.time, values: convert(key.values), ...(next && { curve: curveOf(next.ease) }) };
  });

/** Adds keys to wide turns, because the game always turns the shorter way between two keys. */
function splitTurns(keys: readonly ScreenKey[]): ScreenKey[] {
  return keys.flatMap((key, index) => {
    const before = keys[index - 1];
    const from = before?.values[0] ?? 0;
    const way = (key.values[0] ?? 0) - from;
    const curve = curveOf(key.ease);
    if (!before || Math.abs(way) < 179 || curve === "step") return [key];
    const steps = Math.ceil(Math.abs(way) / (curve === "linear" ? 120 : 30));
    return Array.from({ length: steps }, (_, step): ScreenKey => {
      const part = (step + 1) / steps;
      return {
        time: before.time + (key.time - before.time) * part,
        values: [from + way * progress(curve, part)],
        ease: "linear",
      };
    });
  });
}
