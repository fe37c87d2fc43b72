/** Where the page finds a sound that the game names: browsers agree on MP3, whatever the name says. */
export function audioAddress(path: string): string {
  const withExtension = path.includes(".") ? path : `${path}.ogg`;
  return `assets/${withExtension.replaceAll(".ogg", ".mp3")}`;
}
