import type { soundAreaSettings } from "../../../src/newgameproject/sound/SoundArea.ts";
import { type Box, type Place, type SettingsOf, type Thing, thing } from "./Thing.ts";

type AreaSettings = Omit<SettingsOf<typeof soundAreaSettings>, "filePath"> & { readonly name?: string };

/** Begins when the player comes into the box, unless `activateBy` says otherwise. One of several files is drawn by lot. */
export const musicNode = (
  place: Place,
  box: Box,
  files: readonly string[],
  settings: AreaSettings = {},
): Thing =>
  thing(
    {
      type: "MUSICNODE",
      kind: "music",
      place,
      box,
      settings: { filePath: files.join(), activateBy: "player" },
    },
    settings,
  );

export const soundNode = (
  place: Place,
  box: Box,
  files: readonly string[],
  settings: AreaSettings = {},
): Thing =>
  thing(
    {
      type: "SOUNDNODE",
      kind: "sound",
      place,
      box,
      settings: { filePath: files.join(), activateBy: "player" },
    },
    settings,
  );
