/*
 * Turns the animations of a skeleton's description into the timelines of its file. Each animation
 * is first drafted on a sheet of its own: poses are keyed, tracks replace the keys of the same
 * channel, then starts and loop ends are filled in. Drafting also collects the channels and shown
 * slots of the whole skeleton, so compile drafts all animations before it writes the first. An
 * animation that is no overlay then gets a key even for what it leaves alone. Until they are
 * written, values stay in screen directions and an ease belongs to the key it leads to.
 */
import type { Animation, BonePose, Ease, Pose, SkeletonDescription, SlotPose } from "../../art/workshop.ts";
import { packColour, parseColour } from "./colour.ts";
import type { BonePlan, SlotPlan } from "./compileSkeleton.ts";
import { curveOf, progress } from "./ease.ts";
import { listNames, mistake } from "./mistake.ts";
import type {
  FileAnimation,
  FileBoneTimelines,
  FileDeform,
  FileEvent,
  FileSlotTimelines,
  Key,
} from "./SkeletonFile.ts";

type Plans<Plan> = ReadonlyMap<string, Plan>;

/** A key in screen directions. The ease tells how it is reached. */
interface ScreenKey {
  readonly time: number;
  readonly values: readonly number[];
  readonly ease: Ease;
}

/** One thing that changes over time. The same channels exist in all animations of a skeleton. */
interface Channel {
  /**
   * For "bend", the name is the slot's and the property is the attachment's, so a slot with two
   * bending meshes has two channels.
   */
  readonly target: "bone" | "slot" | "bend";
  readonly name: string;
  readonly property: string;
  /** What the setup pose stands for. */
  readonly neutral: readonly number[];
}

interface ShowKey {
  readonly time: number;
  /**
   * Null shows nothing in the slot. There is no ease, because a part is switched and not blended.
   */
  readonly part: string | null;
}

/** One animation while it is worked out, by channel; `show` by slot. */
class Sheet {
  readonly keys = new Map<string, ScreenKey[]>();
  readonly show = new Map<string, ShowKey[]>();
}

const BONE_PROPERTIES = {
  rotate: { neutral: [0], of: (pose: BonePose) => [pose.rotate ?? 0] },
  move: { neutral: [0, 0], of: (pose: BonePose) => [pose.x ?? 0, pose.y ?? 0] },
  scale: {
    neutral: [1, 1],
    // The value for one axis wins over the common one: { scale: 2, scaleY: 3 } gives [2, 3].
    of: (pose: BonePose) => [pose.scaleX ?? pose.scale ?? 1, pose.scaleY ?? pose.scale ?? 1],
  },
  shear: { neutral: [0, 0], of: (pose: BonePose) => [pose.shearX ?? 0, pose.shearY ?? 0] },
} as const;
type BoneProperty = keyof typeof BONE_PROPERTIES;
/**
 * addPoses and addTracks walk this list. A new entry in the table also needs its own branch where
 * compile writes bones, since whatever is not rotate, move or scale ends up there as shear.
 */
const boneProperties = Object.keys(BONE_PROPERTIES) as BoneProperty[];

/**
 * Numbers missing in b count as 0. The tolerance absorbs rounding, as in 0.1 + 0.2 against 0.3.
 */
const same = (a: readonly number[], b: readonly number[]) =>
  a.every((value, index) => Math.abs(value - (b[index] ?? 0)) < 1e-4);

class Animations {
  /**
   * Grows with each draft. Its order of insertion is the order in which compile writes the
   * timelines.
   */
  private readonly channels = new Map<string, Channel>();
  private readonly shown = new Set<string>();

  constructor(
    private readonly description: SkeletonDescription,
    private readonly bones: Plans<BonePlan>,
    private readonly slots: Plans<SlotPlan>,
  ) {}

  private channel(
    target: Channel["target"],
    name: string,
    property: string,
    neutral: readonly number[],
  ): string {
    const id = `${target} ${name} ${property}`;
    // The first call settles the neutral values. Later ones for the same id derive theirs from the
    // same table or setup pose, so nothing is lost.
    if (!this.channels.has(id)) this.channels.set(id, { target, name, property, neutral });
    return id;
  }

  private needBone(name: string): void {
    if (!this.bones.has(name)) mistake(`it moves bone "${name}", which isn't there`);
  }

  private needSlot(name: string): SlotPlan {
    const plan = this.slots.get(name) ?? mistake(`it changes slot "${name}", which isn't there`);
    if (plan.slot.setByCode) mistake(`it changes slot "${name}", which only the game's code may set`);
    return plan;
  }

  private needPart(plan: SlotPlan, part: string | null): void {
    // Null passes whatever the parts are, as it hides the slot.
    if (part !== null && !plan.parts.has(part))
      mistake(
        `it shows "${part}" in slot "${plan.slot.name}", which has only ${listNames(plan.parts.keys())}`,
      );
  }

  private setupColour(plan: SlotPlan): readonly number[] {
    return parseColour(plan.slot.colour ?? "#ffffff");
  }

  private colourOf(plan: SlotPlan, { colour, alpha }: SlotPose): readonly number[] {
    // A colour brings its own alpha; without a colour the setup one stays. A given alpha then
    // replaces the fourth number on a scale up to 255, so 0.5 becomes 127.5.
    const [r = 0, g = 0, b = 0, a = 0] = colour ? parseColour(colour) : this.setupColour(plan);
    return [r, g, b, alpha === undefined ? a : alpha * 255];
  }

  /** A pose says how everything stands, so all that any pose of the animation moves is keyed in each. */
  private addPoses(sheet: Sheet, animation: Animation, ease: Ease): void {
    const poses = (animation.poses ?? []).map(([time, named, reached]) => {
      const pose: Pose =
        typeof named !== "string"
          ? named
          : (this.description.poses?.[named] ?? mistake(`there is no pose "${named}"`));
      return { time, pose, ease: reached ?? ease };
    });
    // The names are gathered over all poses first. A pose that leaves out a bone which another one
    // moves thereby gets a key with the neutral values instead of a gap.
    const boneNames = new Set(poses.flatMap(({ pose }) => Object.keys(pose.bones ?? {})));
    for (const name of boneNames) {
      this.needBone(name);
      for (const property of boneProperties) {
        const { neutral, of } = BONE_PROPERTIES[property];
        const keys = poses.map((key) => ({ ...key, values: of(key.pose.bones?.[name] ?? {}) }));
        // A property that stays neutral in all poses opens no channel, which would otherwise cost
        // a timeline in the other animations too. If another animation does move it, compile adds
        // the neutral key unless this one is an overlay.
        if (keys.every(({ values }) => same(values, neutral))) continue;
        sheet.keys.set(this.channel("bone", name, property, neutral), keys);
      }
    }
    const slotNames = new Set(poses.flatMap(({ pose }) => Object.keys(pose.slots ?? {})));
    for (const name of slotNames) {
      const plan = this.needSlot(name);
      const stands = poses.map((key) => ({ ...key, stand: key.pose.slots?.[name] ?? {} }));
      // One pose with a colour or alpha is enough to key all of them; the others get the setup
      // colour.
      if (stands.some(({ stand }) => stand.colour !== undefined || stand.alpha !== undefined)) {
        const keys = stands.map((key) => ({ ...key, values: this.colourOf(plan, key.stand) }));
        sheet.keys.set(this.channel("slot", name, "colour", this.setupColour(plan)), keys);
      }
      // Undefined and null differ here: a pose that doesn't mention the part goes back to the
      // setup one, while null hides the slot.
      if (stands.some(({ stand }) => stand.show !== undefined)) {
        const setup = this.setupPart(name);
        const keys = stands.map(({ time, stand }) => ({
          time,
          part: stand.show === undefined ? setup : stand.show,
        }));
        for (const { part } of keys) this.needPart(plan, part);
        sheet.show.set(name, keys);
      }
    }
  }

  private setupPart(name: string): string | null {
    const slot = this.slots.get(name)?.slot;
    if (!slot) return null;
    if (!("parts" in slot)) return slot.hidden ? null : slot.name;
    // The comparison with undefined keeps a null, so a slot with parts can start out empty.
    // Without "show" the first key of "parts" counts, and names like "2" come before others there.
    return slot.show === undefined ? (Object.keys(slot.parts)[0] ?? null) : slot.show;
  }

  private addTracks(sheet: Sheet, animation: Animation, ease: Ease): void {
    for (const [name, tracks] of Object.entries(animation.bones ?? {})) {
      this.needBone(name);
      for (const property of boneProperties) {
        const track = tracks[property];
        if (!track) continue;
        // A key is the time, the numbers and perhaps an ease. [0.5, 10, 20, "linear"] gives time
        // 0.5, values [10, 20] and that ease; without a last entry that is no number, the ease of
        // the animation holds.
        const keys = track.map((key) => {
          const numbers = key.filter((value) => typeof value === "number");
          const last = key.at(-1);
          const reached = typeof last === "number" || last === undefined ? ease : last;
          return { time: key[0], values: numbers.slice(1), ease: reached };
        });
        // This replaces the whole list that the poses gave the channel, so their keys aren't mixed
        // with those of the track.
        sheet.keys.set(this.channel("bone", name, property, BONE_PROPERTIES[property].neutral), keys);
      }
    }
    for (const [name, tracks] of Object.entries(animation.slots ?? {})) {
      const plan = this.needSlot(name);
      const { show, colour, alpha, bend } = tracks;
      if (show) {
        for (const [, part] of show) this.needPart(plan, part);
        sheet.show.set(
          name,
          show.map(([time, part]) => ({ time, part })),
        );
      }
      // Both would fill the one colour channel. After this check at most one of the two lists
      // below has entries, so joining them can't upset the order of times.
      if (colour && alpha)
        mistake(`slot "${name}" has tracks for colour and alpha: write the alpha as "#rrggbbaa"`);
      const colours = [
        ...(colour ?? []).map(([time, value, reached]) => ({ time, pose: { colour: value }, reached })),
        ...(alpha ?? []).map(([time, value, reached]) => ({ time, pose: { alpha: value }, reached })),
      ];
      if (colours.length > 0) {
        const keys = colours.map(({ time, pose, reached }) => ({
          time,
          values: this.colourOf(plan, pose),
          ease: reached ?? ease,
        }));
        sheet.keys.set(this.channel("slot", name, "colour", this.setupColour(plan)), keys);
      }
      if (!bend) continue;
      if (plan.bendables.length === 0) mistake(`slot "${name}" has no mesh, box or clip that bends`);
      for (const { attachment, points, offsets } of plan.bendables) {
        // The function of a key is called with the place of each point, and its two results go
        // through "offsets". The numbers of all points follow one another in a single list, and
        // "neutral" is built in the same order with moves of 0.
        const keys = bend.map(([time, move, reached]) => ({
          time,
          values: points.flatMap(([x, y], point) => offsets(point, ...move(x, y))),
          ease: reached ?? ease,
        }));
        const neutral = points.flatMap((_, point) => offsets(point, 0, 0));
        sheet.keys.set(this.channel("bend", name, attachment, neutral), keys);
      }
    }
  }

  /** Begins every channel at 0 and closes loops. */
  private complete(sheet: Sheet, animation: Animation, length: number, ease: Ease): void {
    const check = (times: readonly number[], what: string) => {
      // The first time is compared with 0, so a negative one is refused. Equal times pass, which
      // allows a sudden change.
      if (times.some((time, index) => time < (times[index - 1] ?? 0)))
        mistake(`the times of ${what} don't rise from 0`);
      if ((times.at(-1) ?? 0) > length + 1e-6) mistake(`${what} has a key after the end at ${length} s`);
    };
    for (const [id, keys] of sheet.keys) {
      const channel = this.channels.get(id);
      const first = keys[0];
      if (!channel || !first) continue;
      const what = `${channel.target} "${channel.name}" (${channel.property})`;
      check(
        keys.map((key) => key.time),
        what,
      );
      // The added key holds the setup values, and the first written key is reached from there by
      // its own ease. A bone whose first rotate key is 30 at 0.5 s thus turns from 0 to 30 in that
      // half second.
      const whole = first.time > 0 ? [{ time: 0, values: channel.neutral, ease }, ...keys] : [...keys];
      const [start, end] = [whole[0], whole.at(-1)];
      if (animation.loop && whole.length > 1 && start && end) {
        // With a length of 2 and keys at 0 and 1.5, a key at 2 repeats the values of the first. A
        // channel with a single key holds still and needs no closing.
        if (end.time < length - 1e-6) whole.push({ time: length, values: start.values, ease });
        else if (!this.meets(channel, start.values, end.values))
          mistake(
            `it is a loop, but ${what} ends at ${end.values.join(", ")} and begins at ${start.values.join(", ")}`,
          );
      }
      sheet.keys.set(id, whole);
    }
    for (const [name, keys] of sheet.show) {
      this.shown.add(name);
      check(
        keys.map((key) => key.time),
        `slot "${name}" (show)`,
      );
      // Until its first key the slot shows its setup part. Parts of a loop are not closed, as a
      // switch leaves no movement to join.
      if ((keys[0]?.time ?? 0) > 0) sheet.show.set(name, [{ time: 0, part: this.setupPart(name) }, ...keys]);
    }
  }

  private meets(channel: Channel, start: readonly number[], end: readonly number[]): boolean {
    if (channel.property !== "rotate" || channel.target !== "bone") return same(start, end);
    // Whole turns look alike: from 0 to 360 is 1 turn and meets, from 90 to 360 is 0.75 and
    // doesn't.
    const turns = ((end[0] ?? 0) - (start[0] ?? 0)) / 360;
    return Math.abs(turns - Math.round(turns)) < 1e-4;
  }

  private draft(name: string, animation: Animation): { animation: Animation; sheet: Sheet; length: number } {
    const ease = animation.ease ?? "inOut";
    const sheet = new Sheet();
    try {
      this.addPoses(sheet, animation, ease);
      this.addTracks(sheet, animation, ease);
      const times = [...[...sheet.keys.values()].flat(), ...[...sheet.show.values()].flat()].map(
        (key) => key.time,
      );
      const marks = [...(animation.events ?? []), ...(animation.order ?? [])].map(([time]) => time);
      // Without a given length the latest key, event or reordering ends the animation. This must
      // be known before complete runs, which closes loops at that time.
      const length = animation.length ?? Math.max(0, ...times, ...marks);
      if (animation.loop && length <= 0) mistake("it is a loop without a length");
      this.complete(sheet, animation, length, ease);
      return { animation, sheet, length };
    } catch (error) {
      // The message is changed in place, so the error keeps its class and stack. The full stop is
      // taken off first to avoid two.
      if (error instanceof Error) error.message = `Animation "${name}": ${error.message.replace(/\.$/, "")}.`;
      throw error;
    }
  }

  compile(): { animations: FileAnimation[]; events: FileEvent[] } {
    const drafts = Object.entries(this.description.animations ?? {}).map(([name, animation]) => ({
      name,
      ...this.draft(name, animation),
    }));
    const events = new Map<string, FileEvent>();
    for (const { animation } of drafts) {
      // The first use of an event supplies the values listed for its name. Later uses keep their
      // own numbers and text in the animation's event list.
      for (const [, { name, int, float, text = "" }] of animation.events ?? [])
        if (!events.has(name)) events.set(name, { name, int, float, text });
    }
    const eventNames = [...events.keys()];
    const reorders = drafts.some(({ animation }) => animation.order);

    const animations = drafts.map(({ name, animation, sheet, length }): FileAnimation => {
      const bones = new Map<string, FileBoneTimelines>();
      const slots = new Map<string, FileSlotTimelines>();
      // Colour and shown part of a slot share one entry, whichever is written first.
      const slotTimelines = (slot: string) => {
        const timelines = slots.get(slot) ?? { slot: this.slots.get(slot)?.index ?? 0 };
        slots.set(slot, timelines);
        return timelines;
      };
      const deforms: FileDeform[] = [];
      let end = 0;
      for (const [id, channel] of this.channels) {
        // The game leaves everything as the last animation left it, so each one says where all things stand.
        if (animation.overlay && !sheet.keys.has(id)) continue;
        // If one animation moves an arm and this one doesn't, this one gets a single neutral key
        // at 0 for it.
        const keys = sheet.keys.get(id) ?? [{ time: 0, values: channel.neutral, ease: "linear" as const }];
        end = Math.max(end, keys.at(-1)?.time ?? 0);
        if (channel.target === "bone") {
          const timelines = bones.get(channel.name) ?? { bone: this.bones.get(channel.name)?.index ?? 0 };
          bones.set(channel.name, timelines);
          // A move of [10, 20] becomes [10, -20] and a turn of 30 becomes -30; a scale has no
          // direction and stays.
          const flip = (values: readonly number[]) => {
            const [x = 0, y = 0] = values;
            if (channel.property === "rotate") return [-x];
            if (channel.property === "move") return [x, -y];
            return channel.property === "scale" ? [x, y] : [-x, -y];
          };
          if (channel.property === "rotate") timelines.rotate = toFile(splitTurns(keys), flip);
          else if (channel.property === "move") timelines.translate = toFile(keys, flip);
          else if (channel.property === "scale") timelines.scale = toFile(keys, flip);
          else timelines.shear = toFile(keys, flip);
        } else if (channel.target === "slot") {
          slotTimelines(channel.name).colour = toFile(keys, (values) => [packColour(values)]);
        } else {
          const slot = this.slots.get(channel.name)?.index ?? 0;
          deforms.push({
            skin: 0,
            slot,
            attachment: channel.property,
            keys: toFile(keys, (values) => values),
          });
        }
      }
      for (const slot of this.shown) {
        if (animation.overlay && !sheet.show.has(slot)) continue;
        const keys = sheet.show.get(slot) ?? [{ time: 0, part: this.setupPart(slot) }];
        end = Math.max(end, keys.at(-1)?.time ?? 0);
        slotTimelines(slot).attachment = keys.map(({ time, part }) => ({ time, name: part }));
      }

      const drawOrder: { time: number; slots: readonly number[] | null }[] = (animation.order ?? []).map(
        ([time, names]) => ({ time, slots: this.reorder(name, names) }),
      );
      // As soon as one animation reorders slots, the others must start with an order too, or they
      // would inherit the last one. The comparison also holds when the list is empty.
      if (reorders && !animation.overlay && drawOrder[0]?.time !== 0)
        drawOrder.unshift({ time: 0, slots: null });
      // The copy keeps the description unsorted. Events at the same time stay in their written
      // order.
      const marks = [...(animation.events ?? [])].sort(([a], [b]) => a - b);
      end = Math.max(end, drawOrder.at(-1)?.time ?? 0, marks.at(-1)?.[0] ?? 0);
      // The last key of a file decides how long an animation lasts.
      if (end < length) drawOrder.push({ time: length, slots: drawOrder.at(-1)?.slots ?? null });
      return {
        name,
        slots: [...slots.values()],
        bones: [...bones.values()],
        ik: [],
        transforms: [],
        paths: [],
        deforms,
        drawOrder,
        events: marks.map(([time, event]) => ({
          time,
          event: eventNames.indexOf(event.name),
          int: event.int,
          float: event.float,
          text: event.text ?? "",
        })),
      };
    });
    return { animations, events: [...events.values()] };
  }

  /** The named slots share out the places that they have in the setup pose. */
  private reorder(animation: string, names: readonly string[]): number[] {
    const moved = names.map(
      (name) =>
        this.slots.get(name)?.index ??
        mistake(`Animation "${animation}": it orders slot "${name}", which isn't there.`),
    );
    // With slots a, b, c, d at 0 to 3 and the names [c, a], "moved" is [2, 0] and "places" is [0,
    // 2]. Place 0 gets 2 and place 2 gets 0, so the result is [2, 1, 0, 3], with b and d
    // untouched.
    const places = [...moved].sort((a, b) => a - b);
    const order = [...this.slots.values()].map((plan) => plan.index);
    places.forEach((place, index) => {
      order[place] = moved[index] ?? place;
    });
    return order;
  }
}

function toFile(
  keys: readonly ScreenKey[],
  convert: (values: readonly number[]) => readonly number[],
): Key[] {
  return keys.map((key, index) => {
    // The file keeps a curve at the key where it starts, so each key takes the ease of the one
    // after it. The last key has none.
    const next = keys[index + 1];
    return { time: key.time, values: convert(key.values), ...(next && { curve: curveOf(next.ease) }) };
  });
}

/** The game turns the shorter way between two keys, so a wide turn needs keys on its way. */
function splitTurns(keys: readonly ScreenKey[]): ScreenKey[] {
  return keys.flatMap((key, index) => {
    const before = keys[index - 1];
    const from = before?.values[0] ?? 0;
    const way = (key.values[0] ?? 0) - from;
    const curve = curveOf(key.ease);
    // The limit lies just below the half turn, where the shorter way becomes ambiguous. A step
    // jumps and has no way to divide.
    if (!before || Math.abs(way) < 179 || curve === "step") return [key];
    // A linear turn of 360 gets 3 steps, an eased one 12: the short straight pieces have to
    // imitate the curve.
    const steps = Math.ceil(Math.abs(way) / (curve === "linear" ? 120 : 30));
    // The ease is already worked into the values, so the pieces are linear. From 0 s to 3 s, three
    // steps put keys at 1, 2 and 3; the last takes the place of the original key.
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

/**
 * The plans must belong to this description. A new instance for each call keeps the channels of
 * different skeletons apart.
 */
export const compileAnimations = (
  description: SkeletonDescription,
  bones: Plans<BonePlan>,
  slots: Plans<SlotPlan>,
): { animations: FileAnimation[]; events: FileEvent[] } =>
  new Animations(description, bones, slots).compile();
