/*
 * Poses each compiled skeleton without an animation and at the end of those that should finish,
 * and measures whether anything still has a width.
 */
import { expect, test } from "vitest";
import { Puppet } from "../../tools/assets/sheets/Puppet.ts";
import { compileSkeleton } from "../../tools/assets/skeleton/compileSkeleton.ts";
import { powerUp } from "../items/powerUp.skeleton.ts";
import type { SkeletonThing } from "../workshop.ts";
import { effects } from "./VFX.skeleton.ts";

/**
 * The game keeps drawing these skeletons before their first animation and after their last, so they must be invisible
 * then.
 */
test.each([effects, powerUp])(
  "$path shows nothing before and after its animations",
  ({ description }: SkeletonThing) => {
    const puppet = new Puppet(compileSkeleton(description, true));
    const isSeen = (animation: string | null, time = 0) => {
      puppet.pose(animation, time);
      const { left, right } = puppet.measure();
      return right - left > 0.1;
    };
    // Each anchor belongs to one alternative: names that begin with `powerupShuffle` or end in
    // `_enter`, such as `boostLines_enter`, may still show something at their end.
    const goesOn = /^powerupShuffle|_enter$/;
    const played = Object.entries(description.animations ?? {}).filter(
      ([name, { loop }]) => !loop && !goesOn.test(name),
    );
    expect(isSeen(null)).toBe(false);
    // Comparing names with an empty list makes a failure tell which animations stay visible.
    expect(played.filter(([name]) => isSeen(name, puppet.durationOf(name))).map(([name]) => name)).toEqual(
      [],
    );
  },
);
