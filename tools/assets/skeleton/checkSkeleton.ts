/*
 * Compares a compiled skeleton with the needs listed in its description and with rules of the
 * game, and reports what doesn't fit through mistake. checkSkeleton is the way in and runs the
 * separate checks one after another; they only read the file and share no state. The checks on
 * slots use the same index for the description and the file, so both lists must be in the same
 * order. idOf and checkIds stand apart from the skeleton and work on plain names.
 */
import type { SkeletonDescription } from "../../../art/workshop.ts";
import { listNames, mistake } from "../mistake.ts";
import type { FileAttachment, SkeletonFile } from "./SkeletonFile.ts";

/** Numbers that mark commands in events. From 2000 on, the game itself gives numbers to commands while it loads. */
const COMMAND_NUMBERS = [555, 556, 620, 6000, 6001];
const FIRST_COMMAND = 2000;

/** Returns the number by which the game knows a name. The sign of the sum is dropped. */
export function idOf(name: string): number {
  // The multiplier 31 with wrapping to 32 bits gives the same sum as Java's String.hashCode. For
  // "ab" it is 97 * 31 + 98 = 3105.
  let sum = 0;
  for (let index = 0; index < name.length; index++) sum = (Math.imul(sum, 31) + name.charCodeAt(index)) | 0;
  return Math.abs(sum);
}

export function checkIds(names: Iterable<string>): void {
  const owners = new Map<number, string>();
  for (const name of names) {
    const owner = owners.get(idOf(name));
    // The same name may come twice without harm; only two different names with one number are a
    // mistake.
    if (owner !== undefined && owner !== name)
      mistake(
        `The names "${owner}" and "${name}" give the same number, so the game takes one for the other: change one.`,
      );
    owners.set(idOf(name), name);
  }
}

/**
 * The kinds that put pixels on the screen. Boxes, paths, points and clips don't count when the
 * last drawn slot is sought.
 */
const draws = ({ kind }: FileAttachment) => kind === "region" || kind === "mesh" || kind === "linkedMesh";

function checkNeeds({ needs = {} }: SkeletonDescription, file: SkeletonFile): void {
  const boxes = file.entries.filter(({ attachment }) => attachment.kind === "box").map(({ name }) => name);
  const have = {
    animations: file.animations.map(({ name }) => name),
    bones: file.bones.map(({ name }) => name),
    slots: file.slots.map(({ name }) => name),
    boxes,
  };
  for (const kind of ["animations", "bones", "slots", "boxes"] as const) {
    const missing = (needs[kind] ?? []).filter((name) => !have[kind].includes(name));
    if (missing.length > 0)
      mistake(`The game needs these ${kind}, which are missing: ${listNames(missing)}.`);
  }
  // A signal is the whole number on an event key, not the event's name, and a single key in one
  // animation is enough.
  const signals = new Set(file.animations.flatMap(({ events }) => events.map(({ int }) => int)));
  const silent = (needs.events ?? []).filter((number) => !signals.has(number));
  if (silent.length > 0) mistake(`The game waits for signals that no animation sends: ${silent.join(", ")}.`);
}

/** Checks the box that gives the thing its size. The game reads it as if its bone were at the origin. */
function checkSizeBox(file: SkeletonFile): void {
  const slotIndex = file.slots.findIndex(({ name }) => name === "boundingbox");
  const entry = file.entries.find(({ slot, name }) => slot === slotIndex && name === "boundingbox");
  // Without a slot of that name the index is -1, so no bone is found and the check ends quietly. A
  // skeleton may therefore do without this box.
  const bone = file.bones[file.slots[slotIndex]?.bone ?? -1];
  if (!bone || entry?.attachment.kind !== "box") return;
  const { x, y, rotation, scaleX, scaleY } = bone;
  if (x !== 0 || y !== 0 || rotation !== 0 || scaleX !== 1 || scaleY !== 1)
    mistake(
      `Box "boundingbox" must sit on a bone that is neither moved, turned nor scaled, not on "${bone.name}".`,
    );
}

/** Finds boxes that are never shown, because the game ignores a box while its slot doesn't show it. */
function checkBoxesShown(description: SkeletonDescription, file: SkeletonFile): void {
  // A box passes at once if the setup pose shows it or if the game's code sets its slot. Otherwise
  // some animation must have a key that shows it.
  for (const { slot, name, attachment } of file.entries) {
    if (
      attachment.kind !== "box" ||
      file.slots[slot]?.attachment === name ||
      description.slots[slot]?.setByCode
    )
      continue;
    const timelines = file.animations.flatMap((animation) =>
      animation.slots.filter((keyed) => keyed.slot === slot),
    );
    if (!timelines.some((keyed) => keyed.attachment?.some((key) => key.name === name)))
      mistake(
        `Box "${name}" is hidden in the setup pose and in every animation, so the game never feels it.`,
      );
  }
}

function checkSignals(file: SkeletonFile): void {
  const keys = file.animations.flatMap(({ name, events }) =>
    events.map((event) => ({ animation: name, ...event })),
  );
  // Counts keys, not different events: an event that is used three times adds three. With three
  // such keys in the whole file, the signals 2000, 2001 and 2002 are taken.
  const commands = keys.filter(
    ({ int, float }) => COMMAND_NUMBERS.includes(int) || COMMAND_NUMBERS.includes(float),
  );
  for (const { animation, int } of keys) {
    if (int >= FIRST_COMMAND && int < FIRST_COMMAND + commands.length)
      mistake(`Animation "${animation}": signal ${int} is a number that the game gives to its own commands.`);
  }
}

export function checkSkeleton(description: SkeletonDescription, file: SkeletonFile): void {
  checkNeeds(description, file);
  checkSizeBox(file);
  checkBoxesShown(description, file);
  checkSignals(file);
  checkIds(file.animations.map(({ name }) => name));
  // Hidden parts count too, because an animation may show them later.
  const drawn = new Set(file.entries.filter(({ attachment }) => draws(attachment)).map(({ slot }) => slot));
  // Slots are drawn in list order, so the highest index with something to draw comes last. If
  // nothing is drawn, the index is -1 and the missing blend counts as 0, which is normal.
  const last = file.slots.findLastIndex((_, index) => drawn.has(index));
  if ((file.slots[last]?.blend ?? 0) !== 0)
    mistake(
      `Slot "${file.slots[last]?.name}" is drawn last, so it must have normal blend: the game draws on with what it leaves.`,
    );
}
