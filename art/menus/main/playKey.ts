/*
 * Builds the start button from a fixed base and a cap that sinks, both painted in the same frame
 * so that they fit. Its scale joins a fading pop with a steady beat.
 */
import { go } from "../../gui/marks.ts";
import { pressable } from "../../gui/pressable.ts";
import { SHARP } from "../../gui/screen.ts";
import { word } from "../../paint/letters.ts";
import { keyBase, keyCap } from "../../paint/menus.ts";
import { sprite } from "../../paint/picture.ts";
import { type Player, swing } from "../Player.ts";

const [WIDTH, HEIGHT] = [380, 140];
/**
 * Part of the touch box, and also the depth that the main menu passes to its press animation.
 */
export const LIP = 16;
const FRAME = { width: WIDTH + 50, height: HEIGHT + 90, density: SHARP, finish: null } as const;

const { bones, slots } = pressable({
  name: "play",
  box: "playBox",
  size: [WIDTH, HEIGHT + LIP],
  bone: { x: 872, y: 545 },
  base: sprite(FRAME, (brush) => keyBase(brush, 0, 0, WIDTH, HEIGHT, { lip: LIP })),
  cap: sprite(FRAME, (brush) => {
    keyCap(brush, 0, 0, WIDTH, HEIGHT);
    brush.at(-128, 0, 0, 0.8, () => go(brush));
    word(brush, "PLAY", 32, 0, 96, { from: "middle", outline: "#135a2c" });
  }),
});

/** The button that starts the game. It pops up, and beats while it waits. */
export const playKey: Player = {
  bones,
  slots,
  at(seconds, since) {
    // Starts at 1, so the button begins at about 0.84 of its size, overshoots to about 1.04 after
    // 0.16 seconds and settles.
    const pop = Math.exp(-since * 8) * Math.cos(since * 17);
    const scale = 1 - 0.16 * pop + 0.012 * swing(seconds, 6);
    return { bones: { play: { scaleX: scale, scaleY: scale } } };
  },
};
