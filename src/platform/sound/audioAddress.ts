import { AssetStore } from "../files/AssetStore.ts";

const FOLDER = "assets/";

/** Where the page finds a sound that the game names: browsers agree on MP3, whatever the name says. */
export function audioAddress(path: string): string {
  const withExtension = path.includes(".") ? path : `${path}.ogg`;
  return FOLDER + withExtension.replaceAll(".ogg", ".mp3");
}

/** The game knows more sounds than it has files for; one without a file stays silent. */
export function hasAudio(path: string): boolean {
  return AssetStore.exists(audioAddress(path).slice(FOLDER.length));
}
