import type * as Selector from "../../src/gamemanager/gui/ButtonSelector.ts";
import type { GamePage } from "./GamePage.ts";

export type Place = readonly [x: number, y: number];

/** Walks the focus to a place, each time along the longer way that is left. */
async function walk(
  [x, y]: Place,
  game: GamePage,
  push: (way: "Left" | "Right" | "Up" | "Down") => Promise<void>,
) {
  for (let steps = 0; steps < 25; steps++) {
    const [dx = 0, dy = 0] = await game.run(
      async (load, [toX, toY]) => {
        const { ButtonSelector } = await load<typeof Selector>("src/gamemanager/gui/ButtonSelector.ts");
        return [toX - ButtonSelector.focusPointer.x, toY - ButtonSelector.focusPointer.y];
      },
      [x, y] as const,
    );
    if (Math.hypot(dx, dy) < 20) return;
    if (Math.abs(dx) > Math.abs(dy)) await push(dx < 0 ? "Left" : "Right");
    else await push(dy < 0 ? "Up" : "Down");
  }
  throw new Error(`The focus never came to ${x}, ${y}.`);
}

/** Buttons of a standard pad. */
export const PAD = { Up: 12, Down: 13, Left: 14, Right: 15, A: 0 } as const;

/** Ways to choose what lies at a place. */
export const ways: Readonly<Record<string, (game: GamePage, place: Place) => Promise<void>>> = {
  touch: (game, place) => game.touchAt(...place),
  async keys(game, place) {
    await walk(place, game, (way) => game.press(`Arrow${way}`));
    await game.press("Enter");
  },
  async pad(game, place) {
    await walk(place, game, (way) => game.pressPad(PAD[way]));
    await game.pressPad(PAD.A);
  },
};
