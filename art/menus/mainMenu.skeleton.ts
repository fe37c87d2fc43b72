/*
 * Joins the players of the main menu into one skeleton and gives it an entrance, a loop and a
 * press animation. The ensemble supplies bones, slots and the moment function, from which
 * enterAndLoop makes the two films. Bends are tracks over the whole loop instead of values for a
 * moment, so withBends cuts and adds them afterwards. The entrance uses the last ENTRANCE seconds
 * of the loop, so its bends run straight on into the idle animation.
 */
import { ENTRANCE, enterAndLoop } from "../gui/enterAndLoop.ts";
import { CLICK, pressed } from "../gui/pressable.ts";
import { SHARP } from "../gui/screen.ts";
import { sprite } from "../paint/picture.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../paint/scenery.ts";
import { type Animation, type SlotTracks, skeleton } from "../workshop.ts";
import { CoastRoad } from "./CoastRoad.ts";
import { coast } from "./coast.ts";
import { ensemble } from "./ensemble.ts";
import { balloonRide } from "./main/balloonRide.ts";
import { hero } from "./main/hero.ts";
import { near } from "./main/near.ts";
import { pack } from "./main/pack.ts";
import { passingRoad } from "./main/passingRoad.ts";
import { LIP, playKey } from "./main/playKey.ts";
import { sign } from "./main/sign.ts";
import { LENGTH, type Player } from "./Player.ts";

const DRAWN_AT = 0.7;

const stage: Player = {
  bones: {},
  slots: [
    {
      name: "stage",
      bone: "picture",
      picture: sprite(
        {
          width: SCREEN_WIDTH,
          height: SCREEN_HEIGHT,
          anchor: [0, 0],
          finish: null,
          untrimmed: true,
          density: SHARP,
          palette: "stage",
        },
        (brush) => coast(brush, new CoastRoad()),
      ),
    },
  ],
};

/** The players from back to front. */
const players = [stage, balloonRide, passingRoad, pack, hero, near, sign(905, 166, 0.67, SHARP), playKey];

const { bones, slots, moment } = ensemble(players, DRAWN_AT);

/** Adds the bends of the players to an animation that begins `from` seconds into their loop. */
function withBends(film: Animation, from: number): Animation {
  // A copy, so the film passed in keeps its own slots.
  const tracks: Record<string, SlotTracks> = { ...film.slots };
  for (const [name, keys] of players.flatMap(({ bends = {} }) => Object.entries(bends))) {
    // A key stays if the stretch after it reaches beyond `from`, so the one before the cut
    // survives and moves to 0. With keys at 5, 7 and 9 and a cut at 8, the first is dropped and
    // the others land at 0 and 1.
    const bend = keys
      .filter((_, i) => (keys[i + 1]?.[0] ?? LENGTH) > from + 0.001)
      .map(([time, ...rest]) => [Math.max(0, time - from), ...rest] as const);
    // The slot's other tracks, such as alpha, have to be kept beside the bend.
    tracks[name] = { ...tracks[name], bend };
  }
  return { ...film, slots: tracks };
}

const { enter, idle } = enterAndLoop(LENGTH, moment);

/** The main menu is one living picture, with the button that starts the game. */
export const mainMenu = skeleton("Images/menu", {
  bones,
  slots,
  animations: {
    enter: withBends(enter, LENGTH - ENTRANCE),
    menu_idle: withBends(idle, 0),
    playButton_pressed: {
      overlay: true,
      length: 0.4,
      bones: {
        ...pressed("play", LIP),
        // The hero races past the viewer.
        heroRoad: {
          scale: [
            [0, 1, 1],
            [0.08, 0.97, 0.97, "out"],
            [0.4, 2.1, 2.1, "in"],
          ],
        },
      },
      events: [[0, CLICK]],
    },
  },
  needs: { animations: ["enter", "menu_idle", "playButton_pressed"], boxes: ["playBox"] },
});
