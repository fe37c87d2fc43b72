/*
 * Builds the moving picture on the card of a side mission. A boss, a clock and a shield hang on
 * one bone, and each of the three looping animations rocks, shakes or swells that bone. The poses
 * switch the clock and the shield on and off, but no animation touches the boss, whose picture the
 * game sets by code.
 */
import type { Duellist } from "../../../src/newgameproject/levels/duellists.ts";
import { captain } from "../../flight/boss/captainClaw.skeleton.ts";
import { clock as grandfather } from "../../flight/boss/grandfatherTick.skeleton.ts";
import { motherHen } from "../../flight/toyPictures.ts";
import { paintToy } from "../../flight/toys/Toy.ts";
import { clock } from "../../gui/marks.ts";
import type { Brush } from "../../paint/Brush.ts";
import { part } from "../../paint/parts.ts";
import { sprite } from "../../paint/picture.ts";
import { path, star } from "../../paint/shapes.ts";
import { type Animation, type PoseKey, skeleton } from "../../workshop.ts";

const icon = (draw: (brush: Brush) => void) =>
  sprite({ width: 260, height: 200, density: 2, finish: { contour: 2.4 } }, draw);

const shield = (brush: Brush) => {
  const shape = path("M0 -62Q34 -44 56 -46Q60 20 0 62Q-60 20 -56 -46Q-34 -44 0 -62Z");
  part(brush, shape, "#2b8cf5", 14);
  // The outline again but smaller, with its tip at 46 instead of 62, so a blue border stays
  // outside the cream line.
  brush.line(path("M0 -48Q28 -34 44 -34Q46 14 0 46Q-46 14 -44 -34Q-28 -34 0 -48Z"), "#fff3da", 5);
  part(brush, star(0, 0, 30, 14), "#ffd23f", 7);
};

/**
 * `satisfies` makes the compiler demand a picture for each Duellist, so a new boss can't be
 * forgotten here.
 */
const bosses = {
  captainClaw: { picture: icon((brush) => brush.at(0, 6, 0, 0.5, () => paintToy(brush, captain))) },
  grandfatherTick: { picture: icon((brush) => brush.at(0, 2, 0, 0.46, () => paintToy(brush, grandfather))) },
  motherHen: { picture: icon((brush) => brush.at(4, 72, 0, 0.56, () => motherHen(brush))) },
} satisfies Record<Duellist, unknown>;

/**
 * Callers must end on the pose they began with, or the loop jumps.
 */
const sway = (...keys: readonly PoseKey[]): Animation => ({ loop: true, poses: keys });
/**
 * With "clock" the clock shows and the shield gets null. "boss" matches neither name, so both are
 * hidden and only the game's own slot is left.
 */
const only = (shown: string) => ({
  slots: Object.fromEntries(
    ["clock", "shield"].map((name) => [name, { show: name === shown ? name : null }]),
  ),
});
/**
 * The scale is written even when it is 1, so the shield that swells to 1.07 has a size to come
 * back to.
 */
const turned = (shown: string, rotate: number, scale = 1) => ({
  ...only(shown),
  bones: { icon: { rotate, scale } },
});

/** The picture of a side mission: a boss, a clock or a shield. */
export const sideMission = skeleton("Images/GUI/SideMission", {
  bones: { icon: {} },
  slots: [
    // The game shows the boss of the chosen area.
    { name: "boss", bone: "icon", parts: bosses, show: null, setByCode: true },
    { name: "clock", bone: "icon", picture: icon((brush) => brush.at(0, 8, 0, 1.4, () => clock(brush))) },
    { name: "shield", bone: "icon", picture: icon(shield) },
    { name: "boundingbox", bone: "root", box: [-112, -94, 112, 94] },
  ],
  animations: {
    Skull: sway([0, turned("boss", -3)], [0.8, turned("boss", 3, 1.04)], [1.6, turned("boss", -3)]),
    clock: sway(
      [0, turned("clock", 0)],
      [0.9, turned("clock", 0)],
      [1, turned("clock", -9)],
      [1.1, turned("clock", 9)],
      [1.2, turned("clock", -6)],
      [1.35, turned("clock", 0)],
      [2, turned("clock", 0)],
    ),
    Shield: sway([0, turned("shield", 0)], [0.7, turned("shield", 0, 1.07)], [1.4, turned("shield", 0)]),
  },
  needs: { animations: ["Skull", "clock", "Shield"], boxes: ["boundingbox"] },
});
