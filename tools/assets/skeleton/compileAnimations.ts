/*
 * Turns the described animations into the timelines and events of the file. Each animation is
 * first drafted: its poses are spread into keys per channel, its own tracks are laid over them,
 * and the result is made to begin at 0 and, in a loop, to close. The drafts are finished only when
 * all of them exist, because they share the channels, the slots that switch parts, the event
 * numbers and the question whether any animation reorders slots. Finishing one earlier would miss
 * what later ones add.
 */
import type { Animation, Ease, Pose, SkeletonDescription, SlotPose } from "../../../art/workshop.ts";
import { listNames, mistake } from "../mistake.ts";
import { parseColour } from "./colour.ts";
import type { BonePlan, SlotPlan } from "./compileSkeleton.ts";
import type { FileAnimation, FileEvent } from "./SkeletonFile.ts";
import { BONE_PROPERTIES, type BoneProperty, type Channel, Sheet, writeTimelines } from "./timelines.ts";

type Plans<Plan> = ReadonlyMap<string, Plan>;

/**
 * What is known of an animation between drafting and finishing. The length may lie beyond the last
 * key, and finish then adds a key to hold it.
 */
interface Draft {
  readonly name: string;
  readonly animation: Animation;
  readonly sheet: Sheet<SlotPlan>;
  readonly length: number;
}

const boneProperties = Object.keys(BONE_PROPERTIES) as BoneProperty[];

/**
 * Numbers that b lacks count as 0. The small tolerance lets values that were computed differently
 * still pass as equal.
 */
const same = (a: readonly number[], b: readonly number[]) =>
  a.every((value, index) => Math.abs(value - (b[index] ?? 0)) < 1e-4);

class Animations {
  /**
   * One channel object for each target, name and property, shared by all animations, so that their
   * sheets use the same object as key.
   */
  private readonly channels = new Map<string, Channel>();
  /** Slots that show another part in some animation. */
  private readonly shown = new Set<SlotPlan>();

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
  ): Channel {
    const id = `${target} ${name} ${property}`;
    const plans = target === "bone" ? this.bones : this.slots;
    // The first request fixes the neutral values and later ones get the same object back. A "bend"
    // channel takes its index from the slots, like a "slot" channel.
    const channel = this.channels.get(id) ?? {
      target,
      name,
      property,
      neutral,
      index: plans.get(name)?.index ?? 0,
    };
    this.channels.set(id, channel);
    return channel;
  }

  private needBone(name: string): void {
    if (!this.bones.has(name)) mistake(`it moves bone "${name}", which isn't there`);
  }

  private needSlot(name: string): SlotPlan {
    const plan = this.slots.get(name) ?? mistake(`it changes slot "${name}", which isn't there`);
    if (plan.slot.setByCode) mistake(`it changes slot "${name}", which only the game's code may set`);
    return plan;
  }

  /**
   * Null passes, because it stands for showing nothing.
   */
  private needPart(plan: SlotPlan, part: string | null): void {
    if (part !== null && !plan.parts.has(part))
      mistake(
        `it shows "${part}" in slot "${plan.slot.name}", which has only ${listNames(plan.parts.keys())}`,
      );
  }

  private setupColour(plan: SlotPlan): readonly number[] {
    return parseColour(plan.slot.colour ?? "#ffffff");
  }

  /**
   * Alpha goes from 0 to 1 in a pose but from 0 to 255 here, and it wins over the alpha in the
   * colour. A pose with only alpha 0.5 on a slot without a colour gives 255, 255, 255, 127.5.
   */
  private colourOf(plan: SlotPlan, { colour, alpha }: SlotPose): readonly number[] {
    const [r = 0, g = 0, b = 0, a = 0] = colour ? parseColour(colour) : this.setupColour(plan);
    return [r, g, b, alpha === undefined ? a : alpha * 255];
  }

  /**
   * Adds the keys of the poses. A pose describes the whole skeleton, so everything that one pose changes gets a key in
   * all poses.
   */
  private addPoses(sheet: Sheet<SlotPlan>, animation: Animation, ease: Ease): void {
    // Named poses are looked up in the description, others are used as they stand. An ease on the
    // pose itself goes before that of the animation.
    const poses = (animation.poses ?? []).map(([time, named, reached]) => {
      const pose: Pose =
        typeof named !== "string"
          ? named
          : (this.description.poses?.[named] ?? mistake(`there is no pose "${named}"`));
      return { time, pose, ease: reached ?? ease };
    });
    const boneNames = new Set(poses.flatMap(({ pose }) => Object.keys(pose.bones ?? {})));
    for (const name of boneNames) {
      this.needBone(name);
      for (const property of boneProperties) {
        const { neutral, of } = BONE_PROPERTIES[property];
        // A pose that doesn't mention the bone still gets a key, made from an empty set of
        // properties.
        const keys = poses.map((key) => ({ ...key, values: of(key.pose.bones?.[name] ?? {}) }));
        // A property that stays neutral in all poses needs no channel, which keeps bones that only
        // turn from getting keys for the rest.
        if (keys.every(({ values }) => same(values, neutral))) continue;
        sheet.keys.set(this.channel("bone", name, property, neutral), keys);
      }
    }
    const slotNames = new Set(poses.flatMap(({ pose }) => Object.keys(pose.slots ?? {})));
    for (const name of slotNames) {
      const plan = this.needSlot(name);
      const stands = poses.map((key) => ({ ...key, stand: key.pose.slots?.[name] ?? {} }));
      // One pose with a colour or an alpha is enough to give all poses a colour key; those without
      // either go back to the setup colour.
      if (stands.some(({ stand }) => stand.colour !== undefined || stand.alpha !== undefined)) {
        const keys = stands.map((key) => ({ ...key, values: this.colourOf(plan, key.stand) }));
        sheet.keys.set(this.channel("slot", name, "colour", this.setupColour(plan)), keys);
      }
      if (stands.some(({ stand }) => stand.show !== undefined)) {
        // Undefined and null differ here: a pose that says nothing about the slot returns to its
        // setup part, while null hides it.
        const keys = stands.map(({ time, stand }) => ({
          time,
          part: stand.show === undefined ? plan.shown : stand.show,
        }));
        for (const { part } of keys) this.needPart(plan, part);
        sheet.show.set(plan, keys);
      }
    }
  }

  /**
   * Runs after addPoses, so a track replaces the keys that the poses gave to the same channel.
   * Channels without a track of their own keep the keys of the poses.
   */
  private addTracks(sheet: Sheet<SlotPlan>, animation: Animation, ease: Ease): void {
    for (const [name, tracks] of Object.entries(animation.bones ?? {})) {
      this.needBone(name);
      for (const property of boneProperties) {
        const track = tracks[property];
        if (!track) continue;
        const keys = track.map((key) => {
          // A key holds its time, its values and perhaps an ease. Keeping the numbers drops the
          // ease, and the slice below drops the time: [0.5, 10, 20, "inOut"] gives the values 10
          // and 20 at 0.5.
          const numbers = key.filter((value) => typeof value === "number");
          const last = key.at(-1);
          const reached = typeof last === "number" || last === undefined ? ease : last;
          return { time: key[0], values: numbers.slice(1), ease: reached };
        });
        sheet.keys.set(this.channel("bone", name, property, BONE_PROPERTIES[property].neutral), keys);
      }
    }
    for (const [name, tracks] of Object.entries(animation.slots ?? {})) {
      const plan = this.needSlot(name);
      const { show, colour, alpha, bend } = tracks;
      if (show) {
        for (const [, part] of show) this.needPart(plan, part);
        sheet.show.set(
          plan,
          show.map(([time, part]) => ({ time, part })),
        );
      }
      if (colour && alpha)
        mistake(`slot "${name}" has tracks for colour and alpha: write the alpha as "#rrggbbaa"`);
      // At most one of the two lists has keys after the check above. Both end in the same colour
      // channel, since the file keeps alpha within the colour.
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
      // One bend moves all parts of the slot that can bend. The move gets the setup position of a
      // point and returns a distance, which offsets turns into the file's numbers. A mesh point
      // pulled by several bones yields a pair for each of them, so a key can hold more pairs than
      // there are points.
      for (const { attachment, points, offsets } of plan.bendables) {
        const keys = bend.map(([time, move, reached]) => ({
          time,
          values: points.flatMap(([x, y], point) => offsets(point, ...move(x, y))),
          ease: reached ?? ease,
        }));
        // No movement at all, with as many numbers as the keys have.
        const neutral = points.flatMap((_, point) => offsets(point, 0, 0));
        sheet.keys.set(this.channel("bend", name, attachment, neutral), keys);
      }
    }
  }

  /** Makes every track begin at 0, and closes loops. */
  private complete(sheet: Sheet<SlotPlan>, animation: Animation, length: number, ease: Ease): void {
    // The first time is compared with 0, so a negative start is caught as well. Equal times pass:
    // 0, 0.5, 0.5 is fine, but 0, 0.5, 0.4 is not.
    const check = (times: readonly number[], what: string) => {
      if (times.some((time, index) => time < (times[index - 1] ?? 0)))
        mistake(`the times of ${what} don't rise from 0`);
      // The small allowance is for times that were computed and miss the end by a rounding error.
      if ((times.at(-1) ?? 0) > length + 1e-6) mistake(`${what} has a key after the end at ${length} s`);
    };
    for (const [channel, keys] of sheet.keys) {
      const first = keys[0];
      if (!first) continue;
      const what = `${channel.target} "${channel.name}" (${channel.property})`;
      check(
        keys.map((key) => key.time),
        what,
      );
      // A track that begins late starts from the neutral values at 0. The other case makes a copy,
      // so that the push below doesn't change the list that was passed in.
      const whole = first.time > 0 ? [{ time: 0, values: channel.neutral, ease }, ...keys] : [...keys];
      const [start, end] = [whole[0], whole.at(-1)];
      // A single key holds one value throughout, so it needs no closing.
      if (animation.loop && whole.length > 1 && start && end) {
        // In a loop of 2 s, a track that ends at 1.5 s gets its first values again at 2 s. A track
        // that reaches the end must come back to its start by itself, or the loop would jump.
        if (end.time < length - 1e-6) whole.push({ time: length, values: start.values, ease });
        else if (!this.meets(channel, start.values, end.values))
          mistake(
            `it is a loop, but ${what} ends at ${end.values.join(", ")} and begins at ${start.values.join(", ")}`,
          );
      }
      sheet.keys.set(channel, whole);
    }
    for (const [plan, keys] of sheet.show) {
      // Gathered over all animations, because finish hands the whole set to the timelines of each
      // one.
      this.shown.add(plan);
      check(
        keys.map((key) => key.time),
        `slot "${plan.slot.name}" (show)`,
      );
      // Until its first key, the slot shows the part of the setup pose.
      if ((keys[0]?.time ?? 0) > 0) sheet.show.set(plan, [{ time: 0, part: plan.shown }, ...keys]);
    }
  }

  /**
   * A bone may end whole turns away from where it began: from 0 to 360 is one turn and meets, from
   * 0 to 350 is not. Other channels must return to the same numbers.
   */
  private meets(channel: Channel, start: readonly number[], end: readonly number[]): boolean {
    if (channel.property !== "rotate" || channel.target !== "bone") return same(start, end);
    const turns = ((end[0] ?? 0) - (start[0] ?? 0)) / 360;
    return Math.abs(turns - Math.round(turns)) < 1e-4;
  }

  private draft(name: string, animation: Animation): Draft {
    const ease = animation.ease ?? "inOut";
    const sheet = new Sheet<SlotPlan>();
    try {
      this.addPoses(sheet, animation, ease);
      this.addTracks(sheet, animation, ease);
      const marks = [...(animation.events ?? []), ...(animation.order ?? [])].map(([time]) => time);
      // Must be known before complete runs, because loops are closed at this time. Without a
      // length in the description, the latest key, event or change of order decides.
      const length = animation.length ?? Math.max(sheet.end, ...marks);
      if (animation.loop && length <= 0) mistake("it is a loop without a length");
      this.complete(sheet, animation, length, ease);
      return { name, animation, sheet, length };
    } catch (error) {
      // Puts the animation's name in front and drops the old full stop, so that the message ends
      // with just one.
      if (error instanceof Error) error.message = `Animation "${name}": ${error.message.replace(/\.$/, "")}.`;
      throw error;
    }
  }

  compile(): { animations: FileAnimation[]; events: FileEvent[] } {
    const drafts = Object.entries(this.description.animations ?? {}).map(([name, animation]) =>
      this.draft(name, animation),
    );
    const events = new Map<string, FileEvent>();
    for (const { animation } of drafts) {
      // The first use of an event name sets the values in the event list. Later uses still keep
      // their own numbers and text, because finish copies these into the keys.
      for (const [, { name, int, float, text = "" }] of animation.events ?? [])
        if (!events.has(name)) events.set(name, { name, int, float, text });
    }
    const eventNames = [...events.keys()];
    const reorders = drafts.some(({ animation }) => animation.order);
    return {
      animations: drafts.map((draft) => this.finish(draft, eventNames, reorders)),
      events: [...events.values()],
    };
  }

  private finish(
    { name, animation, sheet, length }: Draft,
    eventNames: readonly string[],
    reorders: boolean,
  ): FileAnimation {
    // The description may list events in any order, but the code below takes the last one as the
    // latest. Sorting works on the new list from map and leaves the description alone.
    const events = (animation.events ?? [])
      .map(([time, event]) => ({
        time,
        event: eventNames.indexOf(event.name),
        int: event.int,
        float: event.float,
        text: event.text ?? "",
      }))
      .sort((a, b) => a.time - b.time);
    const drawOrder: { time: number; slots: readonly number[] | null }[] = (animation.order ?? []).map(
      ([time, names]) => ({ time, slots: this.reorder(name, names) }),
    );
    // Once one animation changes the order, all others except overlays state theirs at 0 too, with
    // null for the setup order.
    if (reorders && !animation.overlay && drawOrder[0]?.time !== 0)
      drawOrder.unshift({ time: 0, slots: null });
    // The last key in the file decides how long an animation lasts.
    const end = Math.max(sheet.end, drawOrder.at(-1)?.time ?? 0, events.at(-1)?.time ?? 0);
    // Repeats the order that already holds, so the key changes nothing but the length: with the
    // last key at 0.8 s and a length of 1 s, it lands at 1 s.
    if (end < length) drawOrder.push({ time: length, slots: drawOrder.at(-1)?.slots ?? null });
    return {
      name,
      ...writeTimelines(sheet, this.channels.values(), this.shown, animation.overlay),
      ik: [],
      transforms: [],
      paths: [],
      drawOrder,
      events,
    };
  }

  /** Returns the drawing order in which the named slots share the places that they have in the setup pose. */
  private reorder(animation: string, names: readonly string[]): number[] {
    // Slot numbers in the order asked for. Errors name the animation here because finish runs
    // outside the try in draft.
    const moved = names.map(
      (name) =>
        this.slots.get(name)?.index ??
        mistake(`Animation "${animation}": it orders slot "${name}", which isn't there.`),
    );
    // Sorts a copy, since the wanted order is still needed. For slots 0 to 4 and the names of
    // slots 3 and 1, the places are 1 and 3, and the result is 0, 3, 2, 1, 4.
    const places = [...moved].sort((a, b) => a - b);
    const order = [...this.slots.values()].map((plan) => plan.index);
    places.forEach((place, index) => {
      order[place] = moved[index] ?? place;
    });
    return order;
  }
}

/**
 * Makes a new Animations for each skeleton, so channels and shown slots never carry over to
 * another one.
 */
export const compileAnimations = (
  description: SkeletonDescription,
  bones: Plans<BonePlan>,
  slots: Plans<SlotPlan>,
): { animations: FileAnimation[]; events: FileEvent[] } =>
  new Animations(description, bones, slots).compile();
