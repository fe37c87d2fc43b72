import { SoundRegistry } from "./SoundRegistry.ts";

type Files = Readonly<Record<string, readonly [id: number, path: string]>>;

/**
 * Gives names to the sounds of one part of the game. `ids` has their numbers. Call `register` before they are played.
 */
export function nameSounds<const T extends Files>(files: T) {
  const ids = Object.fromEntries(Object.entries(files).map(([name, [id]]) => [name, id]));
  return {
    ids: ids as { readonly [K in keyof T]: number },
    register: (): void => {
      for (const [id, path] of Object.values(files)) SoundRegistry.registerSound(id, path);
    },
  };
}
