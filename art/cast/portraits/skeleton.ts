/*
 * Turns the description of a portrait into a skeleton with bones, slots and nine animations: one
 * for waiting, and an entrance and an idle for each of four results. An act is played into poses
 * at 60 a second, the lag of swinging things is worked out from them, and both are then sampled
 * into keys for bones, pictures and transparency. An idle starts from the last pose of its
 * entrance, and the end of the entrance is afterwards bent towards the idle's first pose, so the
 * two have to be made in this order.
 */
import { keysOf } from "../../motion.ts";
import { along, clamp, item, smooth } from "../../paint/maths.ts";
import { type Animation, type BoneTracks, type SkeletonThing, skeleton } from "../../workshop.ts";
import { type Act, play } from "./acting.ts";
import { lagsOf, leadOver } from "./lags.ts";
import type { Portrait } from "./Portrait.ts";
import { type ArmPose, blended, type Pose, type PropPose } from "./Pose.ts";
import { bonesOf, HANDS, HIDDEN, type Lag, standOf } from "./rig.ts";
import { slotsOf } from "./slots.ts";
import { RAY_TURN, WINDOW_SLOTS, windowBones } from "./window.ts";

const HANGING: ArmPose = { lift: 10, bend: 24, long: 1, wrist: 0, hand: "" };

/**
 * Fills in a complete pose, so that acts need to name only what they change. The first hand in
 * `hands` is the one shown at rest, and `rest` of the portrait comes last and overrides these
 * values.
 */
function restOf({ rest, props = {}, hands }: Portrait): Pose {
  const arm = { ...HANGING, hand: Object.keys(hands)[0] ?? "" };
  // Unused props have size 0 but still carry their first look, so an act that only gives a size
  // shows a picture that exists.
  const unseen = Object.entries(props).map(([name, { looks }]) => [
    name,
    { ...HIDDEN, look: Object.keys(looks)[0] },
  ]);
  return {
    x: 0,
    up: 0,
    lean: 0,
    height: 1,
    tilt: 0,
    neck: 0,
    turn: 0,
    nod: 0,
    earLeft: 0,
    earRight: 0,
    hat: 0,
    hatTurn: 0,
    wind: 1,
    left: arm,
    right: arm,
    eyes: "open",
    mouth: "small",
    props: Object.fromEntries(unseen),
    ...rest,
  };
}

/** Poses and the swinging that goes with them, 60 for each second. */
interface Film {
  /**
   * Poses and lags are read with the same index, so the two lists must stay equally long.
   */
  readonly poses: readonly Pose[];
  readonly lags: readonly Lag[];
  readonly loop: boolean;
}

function posesOf(act: Act, start: Pose, loop: boolean): Pose[] {
  const { length, at } = play(start, act, loop);
  // Both ends are included: an act of 5 seconds gives 301 poses. `animationOf` relies on this when
  // it gets the length back as 300 / 60.
  return along(Math.round(length * 60) + 1, (_, i) => at(i / 60));
}

const filmOf = (portrait: Portrait, poses: readonly Pose[], loop: boolean): Film => ({
  poses,
  lags: lagsOf(portrait, poses, loop),
  loop,
});

/** How many frames at the end of an entrance lead over to the first pose of the next animation. */
const OVER = 8;

/**
 * The weight is 0 until eight frames before the end, one half at four frames before it and 1 at
 * the last frame, which thus equals `next`.
 */
const leadTo = (poses: readonly Pose[], next: Pose) =>
  poses.map((pose, i) => blended(pose, next, smooth(clamp(1 - (poses.length - 1 - i) / OVER))));

/** Turns the rays by one step, after which they look the same, so that nobody sees where the loop begins. */
const turning = (length: number): BoneTracks => ({
  rotate: [
    [0, 0],
    [length, RAY_TURN, "linear"],
    [length, 0, "step"],
  ],
});

/** Each hand has one slot over its arm and one under it. */
const handsShown = ({ hands }: Portrait, pose: Pose) =>
  Object.fromEntries(
    HANDS.flatMap((side) => {
      // An empty name leaves both slots empty, as for a paw tucked away under crossed arms.
      const { hand } = pose[side];
      const isUnder = hands[hand]?.under ?? false;
      return [
        [`${side}Under`, isUnder ? hand : null],
        [`${side}Hand`, isUnder || !hand ? null : hand],
      ];
    }),
  );

/**
 * `standOf` never scales a prop below 0.01, so a prop of size 0 still has a tiny bone. The limit
 * of 0.02 keeps its picture out.
 */
const isSeen = ({ size, alpha }: PropPose) => size > 0.02 && alpha > 0.01;

function animationOf(portrait: Portrait, { poses, lags, loop }: Film, near = false): Animation {
  const length = (poses.length - 1) / 60;
  const { bones, ...rest } = keysOf(
    length,
    (seconds) => {
      // Times are multiples of a sixtieth only up to rounding errors, so the index is rounded, not
      // cut off.
      const place = Math.round(seconds * 60);
      const pose = item(poses, place);
      const props = Object.entries(pose.props);
      return {
        bones: standOf(portrait, pose, item(lags, place), near),
        show: {
          eyes: pose.eyes,
          mouth: pose.mouth,
          ...handsShown(portrait, pose),
          ...Object.fromEntries(props.map(([name, prop]) => [name, isSeen(prop) ? prop.look : null])),
          ...(near && Object.fromEntries(WINDOW_SLOTS.map((name) => [name, name]))),
        },
        alpha: Object.fromEntries(props.map(([name, { alpha }]) => [name, alpha])),
      };
    },
    3,
  );
  // The rays turn at an even speed through the whole loop, independent of the poses, so their
  // track is added here and not sampled.
  return { ...rest, bones: { ...bones, ...(near && { rays: turning(length) }) }, loop };
}

/** The portrait for the choice of racers and the result board. */
export function portraitSkeleton(number: number, portrait: Portrait): SkeletonThing {
  const rest = restOf(portrait);
  const scenes = {
    "1st": portrait.first,
    "2nd": portrait.second,
    "3rd": portrait.third,
    failed: portrait.failed,
  };
  const animations = Object.entries(scenes).flatMap(([place, { enter, idle }]) => {
    const entrance = posesOf(enter, rest, false);
    const staying = filmOf(portrait, posesOf(idle, item(entrance, -1), true), true);
    const coming = filmOf(portrait, leadTo(entrance, item(staying.poses, 0)), false);
    // `filmOf` has worked out the lags for the entrance alone. They too must end where the idle
    // begins, or ears and ribbons would jump at the change.
    const joined = { ...coming, lags: leadOver(coming.lags, item(staying.lags, 0)) };
    return [
      [`${place}_enter`, animationOf(portrait, joined)],
      [`${place}_idle`, animationOf(portrait, staying)],
    ] as const;
  });
  const waiting = filmOf(portrait, posesOf(portrait.waiting, rest, true), true);
  return skeleton(`Images/Player/gui/${number}`, {
    bones: { ...windowBones, ...bonesOf(portrait) },
    slots: slotsOf(portrait),
    animations: { gui_idle: animationOf(portrait, waiting, true), ...Object.fromEntries(animations) },
    needs: {
      animations: [
        "gui_idle",
        ...["1st", "2nd", "3rd", "failed"].flatMap((place) => [`${place}_enter`, `${place}_idle`]),
      ],
    },
  });
}
