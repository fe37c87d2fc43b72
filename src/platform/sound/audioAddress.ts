import { AssetStore } from "../files/AssetStore.ts";

const FOLDER = "assets/";

/**
 * Returns the page's address of a sound. It is always an MP3 file, which all browsers play, whatever ending the game
 * uses.
 */
export function audioAddress(path: string): string {
  const withExtension = path.includes(".") ? path : `${path}.ogg`;
  return FOLDER + withExtension.replaceAll(".ogg", ".mp3");
}

/** True if the sound has a file. The game names more sounds than there are files; the others stay silent. */
export function hasAudio(path: string): boolean {
  return AssetStore.exists(audioAddress(path).slice(FOLDER.length));
}
