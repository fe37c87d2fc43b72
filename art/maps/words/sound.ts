import type { soundAreaSettings } from "../../../src/newgameproject/sound/flight/SoundArea.ts";
import { type Box, type Place, type SettingsOf, type Thing, thing } from "./Thing.ts";

type AreaSettings = Omit<SettingsOf<typeof soundAreaSettings>, "filePath"> & { readonly name?: string };

const soundArea =
  (type: string, kind: string) =>
  (place: Place, box: Box, files: readonly string[], settings: AreaSettings = {}): Thing =>
    thing({ type, kind, place, box, settings: { filePath: files.join(), activateBy: "player" } }, settings);

/**
 * Plays when the player comes into the box, unless `activateBy` says otherwise. If there are several files, one is
 * chosen at random.
 */
export const musicNode = soundArea("MUSICNODE", "music");
export const soundNode = soundArea("SOUNDNODE", "sound");
