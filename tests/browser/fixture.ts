import type { GamePage } from "./GamePage.ts";

/**
 * Calls functions of a file in `fixtures/`. They run in the page:
 *
 *     const askMenu = fixture<typeof Menu>("menu");
 *     await askMenu(game, "openMenu");
 */
export const fixture =
  <Module extends Record<keyof Module, (...values: never[]) => unknown>>(file: string) =>
  <Name extends keyof Module>(game: GamePage, name: Name, ...values: Parameters<Module[Name]>) =>
    game.run(
      async (load, call) => {
        const functions = await load<Record<string, (...values: unknown[]) => unknown>>(call.path);
        return functions[call.name]?.(...call.values);
      },
      { path: `tests/browser/fixtures/${file}.ts`, name: String(name), values },
    ) as Promise<Awaited<ReturnType<Module[Name]>>>;
