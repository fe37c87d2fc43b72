/*
 * Merges the bones, slots and moments of several players into one picture. Names are shared by all
 * players: where two use the same one, the later player wins.
 */
import { onScreen } from "../gui/screen.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../paint/scenery.ts";
import type { Bone } from "../workshop.ts";
import { LENGTH, type Moment, type Player } from "./Player.ts";

/**
 * Makes one living picture of several players, from back to front. The game draws it around the middle of the screen.
 */
export function ensemble(players: readonly Player[], drawnAt = 1) {
  const bones: Record<string, Bone> = {
    screen: onScreen(drawnAt),
    picture: { on: "screen", x: -SCREEN_WIDTH / 2, y: -SCREEN_HEIGHT / 2 },
  };
  // The spread comes last, so a bone that names its own parent keeps it.
  for (const [name, bone] of players.flatMap((player) => Object.entries(player.bones)))
    bones[name] = { on: "picture", ...bone };

  function moment(time: number, since: number) {
    // The end of the loop shows second 0, so the last keyframe equals the first.
    const seconds = time < LENGTH ? time : 0;
    const moments = players.map(({ at }) => at?.(seconds, since) ?? {});
    const all = <Part extends keyof Moment>(part: Part): NonNullable<Moment[Part]> =>
      Object.assign({}, ...moments.map((one) => one[part]));
    return { bones: all("bones"), show: all("show"), alpha: all("alpha") };
  }

  return { bones, slots: players.flatMap(({ slots }) => slots), moment };
}
