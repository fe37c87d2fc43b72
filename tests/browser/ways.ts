import type * as Selector from "../../src/gamemanager/gui/ButtonSelector.ts";
import type { GamePage } from "./GamePage.ts";

export type Place = readonly [x: number, y: number];

/** A button by its name: that of a map's button, of a figure's box, or the words on a dialog's button. */
export type Button = string | Place;

export async function placeOf(game: GamePage, button: Button): Promise<Place> {
  if (typeof button !== "string") return button;
  const place = await game.run(async (load, name): Promise<Place | null> => {
    const { ButtonSelector } = await load<typeof Selector>("src/gamemanager/gui/ButtonSelector.ts");
    const found = ButtonSelector.findByName(name);
    return found && [found.getCenterX(), found.getCenterY()];
  }, button);
  if (!place) throw new Error(`There is no button "${button}".`);
  return place;
}

/** Clicks buttons one after the other, and gives the menu time for each. */
export async function click(game: GamePage, ...buttons: readonly Button[]): Promise<void> {
  for (const button of buttons) {
    await game.tap(...(await placeOf(game, button)));
    await game.step(60);
  }
}

/** Presses keys one after the other. */
export async function pressKeys(game: GamePage, ...keys: string[]): Promise<void> {
  for (const key of keys) {
    await game.press(key);
    await game.step(12);
  }
}

/** Moves the focus to a place, always along the direction in which it is further away. */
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

/** Ways to press a button, by input. */
export const ways: Readonly<Record<string, (game: GamePage, button: Button) => Promise<void>>> = {
  touch: async (game, button) => game.touchAt(...(await placeOf(game, button))),
  async keys(game, button) {
    await walk(await placeOf(game, button), game, (way) => game.press(`Arrow${way}`));
    await game.press("Enter");
  },
  async pad(game, button) {
    await walk(await placeOf(game, button), game, (way) => game.pressPad(PAD[way]));
    await game.pressPad(PAD.A);
  },
};
