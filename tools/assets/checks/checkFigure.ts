import { GraphicsDevice } from "../../../src/platform/graphics/GraphicsDevice.ts";
import { TextureAtlas } from "../../../src/platform/graphics/TextureAtlas.ts";
import type { Animation } from "../../../src/skeletal/animation/Animation.ts";
import { BoundingBoxAttachment } from "../../../src/skeletal/attachments/BoundingBoxAttachment.ts";
import { SkeletonBinary } from "../../../src/skeletal/reading/SkeletonBinary.ts";
import { Skeleton } from "../../../src/skeletal/Skeleton.ts";
import { SkeletonBounds } from "../../../src/skeletal/SkeletonBounds.ts";
import { EventTimeline } from "../../../src/skeletal/timelines/SkeletonTimelines.ts";
import { AttachmentTimeline } from "../../../src/skeletal/timelines/SlotTimelines.ts";
import { TimelinePass } from "../../../src/skeletal/timelines/TimelinePass.ts";

// The rules for a finished skeleton, which is read and posed by the game's own code. They are not part of the code that
// makes skeletons, so a new rule doesn't make all pictures again.

/** One sentence for each broken rule. */
type Mistakes = Generator<string, void>;

/** Folders of figures that other objects can touch, and of figures whose effects only the game's code may start. */
const BODIES = /^Images\/(Player\/gamePlay|GameObjects)\//;
const KARTS_AND_MENUS = /^Images\/(Player|GameObjects\/enemies\/ai|GUI|menu|WimbrelHUD)\//;
/** Names of animations that the game waits for: it acts when they have ended. */
const AWAITED = /(click(ed)?|pressed|preassed|enter|exit)$/i;
const SIZE_BOX = "boundingbox";

const PLAY_SOUND = 555;
const STOP_SOUND = 556;
const SLOW_MOTION = 620;
const SPAWN_EFFECT = 6000;
const STOP_EFFECT = 6001;
const MARKS = [PLAY_SOUND, STOP_SOUND, SLOW_MOTION, SPAWN_EFFECT, STOP_EFFECT];

/** Gives every part the same blank picture, because the rules don't look at pictures. */
class BlankAtlas extends TextureAtlas {
  private readonly blank = this.addRegion(
    "blank",
    GraphicsDevice.createTexture("blank", { width: 1, height: 1, close() {} }),
    0,
    0,
    1,
    1,
  );

  override findRegion() {
    return this.blank;
  }
}

/** Finds the mistakes of a figure. `sounds` are the names by which the game finds sound files. */
export function checkFigure(path: string, bytes: Uint8Array, sounds: ReadonlySet<string>): string[] {
  const skeleton = new Skeleton(new SkeletonBinary(new BlankAtlas()).readBytes(bytes, path));
  const isBody = BODIES.test(path);
  return [
    ...checkSizeBox(skeleton, isBody),
    ...(isBody ? checkBody(skeleton) : checkButtons(skeleton)),
    ...checkLengths(skeleton),
    ...checkEvents(skeleton, sounds, !KARTS_AND_MENUS.test(path)),
  ];
}

/** Returns the boxes at the end of an animation, or in the setup pose without one. */
function boxesAfter(skeleton: Skeleton, animation: Animation | null): SkeletonBounds {
  const pass = new TimelinePass();
  pass.time = animation?.duration ?? 0;
  skeleton.setToSetupPose();
  for (const timeline of animation?.timelines ?? []) timeline.apply(skeleton, pass);
  skeleton.updateWorldTransform();
  const bounds = new SkeletonBounds();
  bounds.update(skeleton);
  return bounds;
}

/**
 * Checks the box that gives the figure its size. The game reads only the box's own corners, and expects the origin in
 * its middle or in the middle of its lower edge.
 */
function* checkSizeBox(skeleton: Skeleton, isBody: boolean): Mistakes {
  const { boundingBoxes, polygons } = boxesAfter(skeleton, null);
  const index = boundingBoxes.findIndex(({ name }) => name === SIZE_BOX);
  const [box, inWorld] = [boundingBoxes[index], polygons[index]];
  if (!box || !inWorld) {
    if (isBody) yield `It needs a box "${SIZE_BOX}" in its setup pose, or its size in the game is 0.`;
    return;
  }
  if (box.vertices.some((own, at) => Math.abs(own - (inWorld[at] ?? 0)) > 0.01))
    yield `Box "${SIZE_BOX}" is on a bone that is moved, turned or scaled, which the game ignores: put it on "root".`;
  const ends = (axis: number) => {
    const values = box.vertices.filter((_, at) => at % 2 === axis);
    return [Math.min(...values), Math.max(...values)] as const;
  };
  const [[left, right], [foot, head]] = [ends(0), ends(1)];
  const isNothing = (length: number) => Math.abs(length) < 1;
  if (!isNothing(left + right) || !(isNothing(foot + head) || isNothing(foot)))
    yield `Box "${SIZE_BOX}" must have its middle on the origin, or the middle of its lower edge.`;
}

function* checkBody(skeleton: Skeleton): Mistakes {
  const { slots, data } = skeleton;
  for (const slot of slots) {
    if (!(slot.getSetupAttachment() instanceof BoundingBoxAttachment)) continue;
    const hiding = data.animations.find(({ timelines }) =>
      timelines.some(
        (timeline) =>
          timeline instanceof AttachmentTimeline &&
          timeline.slotIndex === slot.data.index &&
          timeline.attachmentNames.some((name) => name !== slot.data.name),
      ),
    );
    // The object may show another box during this animation, as some shots do.
    if (hiding && boxesAfter(skeleton, hiding).boundingBoxes.length === 0)
      yield `Animation "${hiding}" hides box "${slot}", so nothing can touch the object then.`;
  }
}

/**
 * Finds buttons that can't be pressed. If boxes overlap, the game takes the first, so one inside an earlier one never
 * reacts.
 */
function* checkButtons(skeleton: Skeleton): Mistakes {
  const { animations } = skeleton.data;
  const reached = new Set<string>();
  const covers = new Map<string, string>();
  for (const animation of [null, ...animations]) {
    const bounds = boxesAfter(skeleton, animation);
    bounds.boundingBoxes.forEach((box, index) => {
      for (const [x, y] of spotsIn(bounds.polygons[index] ?? [])) {
        const hit = bounds.containsPoint(x, y);
        if (hit === box) reached.add(box.name);
        else if (hit) covers.set(box.name, hit.name);
      }
    });
  }
  for (const [box, cover] of covers) {
    if (!reached.has(box))
      yield `Box "${box}" lies inside box "${cover}" and can't be pressed: put its slot first.`;
  }
}

/** Returns a point just inside each corner. */
function spotsIn(polygon: ArrayLike<number>): [x: number, y: number][] {
  const inwards = (axis: number) => {
    const values = Array.from(polygon).filter((_, at) => at % 2 === axis);
    const middle = values.reduce((sum, value) => sum + value, 0) / values.length;
    return values.map((value) => value + (middle - value) * 0.05);
  };
  const ys = inwards(1);
  return inwards(0).map((x, corner) => [x, ys[corner] ?? 0]);
}

function* checkLengths({ data }: Skeleton): Mistakes {
  for (const { name, duration } of data.animations) {
    if (duration === 0 && AWAITED.test(name))
      yield `Animation "${name}" must last longer than 0 s: the game waits for its end.`;
  }
}

function* checkEvents(skeleton: Skeleton, sounds: ReadonlySet<string>, maySpawn: boolean): Mistakes {
  for (const animation of skeleton.data.animations) {
    const events = animation.timelines.flatMap((keyed) =>
      keyed instanceof EventTimeline ? keyed.events : [],
    );
    const says = `Animation "${animation}"`;
    for (const { intValue: int, floatValue: float, stringValue } of events) {
      const text = stringValue ?? "";
      if (int === float) {
        if (MARKS.includes(int))
          yield `${says}: signal ${int} has the number of a command: choose another one.`;
      } else if (int === PLAY_SOUND || int === STOP_SOUND) {
        const [sound = ""] = text.split("|");
        if (!sounds.has(sound)) yield `${says} names sound "${sound}", which no source makes.`;
      } else if (float === SPAWN_EFFECT) {
        const [, , bone = ""] = text.split(",");
        if (!maySpawn)
          yield `${says} starts an effect, but in karts and menus only the game's code may do that.`;
        else if (!skeleton.findBone(bone))
          yield `${says} starts an effect at bone "${bone}", which isn't there.`;
      } else if (float !== STOP_EFFECT && int !== SLOW_MOTION) {
        yield `${says} sends int ${int} and float ${float}: the game may read either, so both must be the same.`;
      }
    }
  }
}
