/*
 * Checks what a `GameSkeleton` reports to its owner, how it poses its bones and which sounds it
 * starts and stops, one game step at a time. `make` stores small animations, builds a skeleton on
 * them and returns an `update` that runs steps and hands back what the owner heard meanwhile.
 * Times are chosen against a step of 1/60 s, so the step counts decide which side of an event or
 * an end a check falls on. The stored files and the sound host are shared by the tests and reset
 * after each one.
 */
import { afterEach, describe, expect, it, vi } from "vitest";
import type { FileAnimation } from "../../tools/assets/skeleton/SkeletonFile.ts";
import { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import { Debug } from "../platform/Debug.ts";
import { AssetStore } from "../platform/files/AssetStore.ts";
import { PlatformService } from "../platform/page/PlatformService.ts";
import type { AnimationEvent } from "./AnimationEventListener.ts";
import { GameSkeleton } from "./GameSkeleton.ts";
import { type SkeletonSounds, skeletonHost } from "./SkeletonHost.ts";
import { SkeletonResources } from "./SkeletonResources.ts";
import { animation, store } from "./skeletonFileFixture.ts";

const id = (name: string) => PlatformService.getAnimID(name);
/**
 * A single key that turns nothing gives an animation its length without moving the figure.
 */
const wait = (seconds: number) => ({ bones: [{ bone: 0, rotate: [{ time: seconds, values: [0] }] }] });
const event = (time: number, int: number, float: number, text: string): FileAnimation["events"][number] => ({
  time,
  event: 0,
  int,
  float,
  text,
});

/** An owner that records what its animations report. */
class Owner {
  readonly heard: string[] = [];
  /**
   * Having this field at all makes `GameSkeleton` take the listener for an owner with a volume.
   */
  volumeScale = 0.5;
  react: (id: number) => void = () => {};

  onAnimationEvent({ int, float, text }: AnimationEvent): void {
    // The numbers are written out at once because the skeleton passes the same event object each
    // time and overwrites it.
    this.heard.push(`event ${int} ${float} ${text}`);
  }
  onAnimationSwitched(from: number, to: number): void {
    this.heard.push(`switch ${PlatformService.getAnimName(from)} > ${PlatformService.getAnimName(to)}`);
  }
  onAnimationComplete(done: number): void {
    this.heard.push(`complete ${PlatformService.getAnimName(done)}`);
    this.react(done);
  }
}

function make(...animations: FileAnimation[]) {
  store("figure", ...animations);
  const owner = new Owner();
  const skeleton = new GameSkeleton(owner, new SkeletonResources("figure", 1));
  const update = (steps: number) => {
    for (let step = 0; step < steps; step++) skeleton.update();
    // Empties the list as it returns it, so each check sees only what its own steps caused.
    return owner.heard.splice(0);
  };
  return { owner, skeleton, update };
}

afterEach(() => {
  AssetStore.clear();
  skeletonHost.sounds = null;
});

describe("the end of an animation", () => {
  // 0.1 s is 6 steps.
  it.each<[string, number, number, string[]]>([
    ["is reported once", 1, 30, ["complete press"]],
    ["waits for the last of several plays", 3, 17, []],
    ["comes after the last of several plays", 3, 30, ["complete press"]],
    ["never comes in a loop", -1, 30, []],
    ["is not reported when nobody counts", 0, 30, []],
  ])("%s", (_name, loops, steps, expected) => {
    // Three plays of 6 steps end at step 18, so 17 steps are just too few. With a count of 0, the
    // first end raises `playCount` to 1, which is neither below nor equal to 0, so nothing is
    // reported.
    const { owner, skeleton, update } = make(animation("press", wait(0.1)));
    skeleton.setAnimationByName("press", loops);
    // Drops the switch that `setAnimationByName` has just reported.
    owner.heard.length = 0;
    expect(update(steps)).toEqual(expected);
  });

  it("comes even for an animation that the skeleton lacks", () => {
    const { owner, skeleton, update } = make(animation("idle", wait(1)));
    skeleton.setAnimationByName("press", 1);
    expect(owner.heard.splice(0)).toEqual(["switch null > press"]);
    expect(update(3)).toEqual(["complete press"]);
    // The id is the same as before, so no switch is heard, and an endless loop leaves no end
    // pending.
    skeleton.setAnimationByName("press", -1);
    expect(update(3)).toEqual([]);
  });

  it("may start the next animation, which then plays to its own end", () => {
    const { owner, skeleton, update } = make(animation("press", wait(0.1)), animation("fade", wait(0.2)));
    // The skeleton clears its pending end before it calls the owner, so the state that
    // `setAnimationByName` sets up in here is not overwritten afterwards.
    owner.react = (done) => {
      if (done === id("press")) skeleton.setAnimationByName("fade", 1);
    };
    skeleton.setAnimationByName("press", 1);
    owner.heard.length = 0;
    expect(update(10)).toEqual(["complete press", "switch press > fade"]);
    expect(update(20)).toEqual(["complete fade"]);
  });

  it("is not reported for an earlier play that still fades out", () => {
    const { owner, skeleton, update } = make(animation("press", wait(0.1)));
    skeleton.setMixByName("press", "press", 0.1);
    skeleton.setAnimationByName("press", 1);
    // The first play is 2 steps short of its end here, so it would end within the next 5 steps
    // while it fades out. The second play needs 6 steps. Both have the same id, so only comparing
    // track entries tells them apart.
    update(4);
    skeleton.setAnimationByName("press", 1);
    owner.heard.length = 0;
    expect(update(5)).toEqual([]);
    expect(update(5)).toEqual(["complete press"]);
  });

  it("is not reported for an animation that an event has just started", () => {
    const { owner, skeleton, update } = make(
      animation("press", { ...wait(0.1), events: [event(0.1, 7, 7, "")] }),
      animation("fade", wait(1)),
    );
    // The event lies at the very end of "press". Starting "fade" replaces the current entry and
    // clears any pending end, so "press" no longer counts. "fade" lasts 60 steps and cannot end
    // within the 30 that follow.
    owner.onAnimationEvent = () => skeleton.setAnimationByName("fade", 1);
    skeleton.setAnimationByName("press", 1);
    owner.heard.length = 0;
    expect(update(30)).toEqual(["switch press > fade"]);
  });
});

it("fires the events of each round once", () => {
  const { owner, skeleton, update } = make(
    animation("walk", { ...wait(0.5), events: [event(0, 7, 1.5, "left"), event(0.4, 8, 2.5, "right")] }),
  );
  skeleton.setAnimationByName("walk", -1);
  owner.heard.length = 0;
  // A round takes 30 steps, so the events fall near steps 0, 24, 30, 54 and 60. The next would
  // come near step 84.
  expect(update(70)).toEqual([
    "event 7 1.5 left",
    "event 8 2.5 right",
    "event 7 1.5 left",
    "event 8 2.5 right",
    "event 7 1.5 left",
  ]);
});

describe("an animation never shows its pictures on the bones of the one before", () => {
  const lean = { bones: [{ bone: 0, translate: [{ time: 0, values: [30, 0] }] }] };
  // `worldX` changes only when the world transform is updated, not when an animation is applied,
  // so it shows whether the pose was worked out again after the switch.
  const rootX = (skeleton: GameSkeleton) => skeleton.skeleton.getRootBone()?.worldX;

  it("at the next step", () => {
    const { skeleton } = make(animation("lean", lean));
    skeleton.setAnimationByName("lean", -1);
    skeleton.update();
    expect(rootX(skeleton)).toBe(30);
  });

  it("at once when the figure comes into view with it", () => {
    const { skeleton } = make(animation("lean", lean));
    // No step follows, so `begin` itself has to apply the animation and update the bones.
    skeleton.begin(id("lean"), -1);
    expect(rootX(skeleton)).toBe(30);
  });
});

it("moves on only at every (n + 1)-th call when it skips frames", () => {
  const { skeleton } = make(animation("walk", wait(10)));
  skeleton.setAnimationByName("walk", -1);
  const times = Array.from({ length: 7 }, () => {
    skeleton.updateWithFrameSkip(2);
    return Math.round(skeleton.getAnimationTime() * 60);
  });
  // With n = 2, calls 1 and 2 only count up, call 3 moves on by a step, and call 6 does so again.
  // Rounding removes the float error of the summed time.
  expect(times).toEqual([0, 0, 1, 1, 1, 2, 2]);
});

describe("sounds in events", () => {
  /** Stands in for the game's sounds. Each start gets the next number. */
  function listen() {
    const playing = new Map<number, string>();
    const volumes: string[] = [];
    const baseVolumes = new DictionaryKeyValue<number, number>();
    const paths = new Map<number, string>();
    let last = 0;
    const sounds: SkeletonSounds = {
      registerSound: (sound, path) => paths.set(sound, path),
      playSoundIfAudible(sound, volume, loop) {
        // A sound stays in the map until it is stopped; none runs out by itself.
        playing.set(++last, `${paths.get(sound)} ${volume}${loop ? " loop" : ""}`);
        return last;
      },
      isPlaying: (_sound, instance) => playing.has(instance),
      stopSound: (_sound, instance) => playing.delete(instance),
      getSound: () => ({
        baseVolumes,
        // Multiplies by the base volume that the skeleton stored when it started the sound, so the
        // result is the loudness that would be heard.
        setVolume: (instance, volume) =>
          volumes.push(`${instance} ${volume * (baseVolumes.get(instance) ?? 1)}`),
      }),
    };
    skeletonHost.sounds = sounds;
    return { playing, volumes };
  }

  it("play as loud as their owner and stop as the animator wants", () => {
    const { playing, volumes } = listen();
    const { owner, skeleton, update } = make(
      animation("drive", {
        ...wait(0.2),
        events: [
          event(0, 555, 0, "car/big horn|1|none|0.6"),
          event(0, 555, 0, "car/engine|-1|stopOnAnimChange|0.8"),
          event(0, 555, 0, "car/wind|-1|continuePlaying"),
          event(0, 555, 0, "car/radio | -1 | none | 1"),
          event(0.1, 556, 0, "car/radio"),
        ],
      }),
      animation("stop", wait(1)),
    );
    const loops = () => [...playing.values()].filter((sound) => sound.endsWith("loop"));
    skeleton.setAnimationByName("drive", -1);
    owner.heard.length = 0;
    // Events that only play or stop a sound are not passed on to the owner.
    expect(update(1)).toEqual([]);
    // Each volume is the animator's times the owner's 0.5, as in 0.6 * 0.5 = 0.3 for the horn.
    // Without a volume in the text, 1 is used.
    expect([...playing.values()]).toEqual([
      "car/big_horn 0.3",
      "car/engine 0.4 loop",
      "car/wind 0.5 loop",
      "car/radio 0.5 loop",
    ]);
    update(8);
    // Step 6 has passed, and with it the event at 0.1 s that stops the radio.
    expect(loops()).toEqual(["car/engine 0.4 loop", "car/wind 0.5 loop"]);
    owner.volumeScale = 0.25;
    update(24);
    // Volumes are refreshed at step 31. By then the third round has started the horn as number 7,
    // while engine and wind have kept 2 and 3 because a loop that still plays is not started
    // again. The radio was stopped once more at step 30. The horn gets 0.25 * 0.6 = 0.15.
    expect(volumes).toEqual(["7 0.15", "2 0.2", "3 0.25"]);
    skeleton.setAnimationByName("stop", 1);
    expect(loops()).toEqual(["car/wind 0.5 loop"]);
    skeleton.stopAllSounds();
    expect(loops()).toEqual([]);
  });
});

describe("an entrance", () => {
  const figure = () => make(...["enter", "idle", "press"].map((name) => animation(name, wait(0.1))));

  it("plays once, then repeats its loop", () => {
    const { skeleton, update } = figure();
    skeleton.playThenLoop("enter", "idle");
    // Also throws away the switch to "enter", which was reported before this step.
    update(1);
    // The end of "enter" is not reported, because the skeleton uses it to start the waiting loop.
    expect(update(60)).toEqual(["switch enter > idle"]);
  });

  it("gives way to an animation that a press starts, whose end is reported", () => {
    const { skeleton, update } = figure();
    skeleton.playThenLoop("enter", "idle");
    update(1);
    // Setting any animation drops the waiting loop, so "idle" doesn't follow and the end of
    // "press" goes to the owner.
    skeleton.setAnimationByName("press", 1);
    expect(update(60)).toEqual(["switch enter > press", "complete press"]);
  });
});

it("an animation that a figure lacks is logged once, with the figure's path", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  const { skeleton } = make(animation("idle", wait(0.1)));
  skeleton.setAnimationByName("wave", 1);
  Debug.tellsMissing = true;
  for (let times = 0; times < 2; times++) skeleton.setAnimationByName("wave", 1);
  // `Debug` is shared, so the switch is put back for other tests.
  Debug.tellsMissing = false;
  expect(warn.mock.calls).toEqual([['Missing animation "wave" (figure/skeleton)']]);
  warn.mockRestore();
});
