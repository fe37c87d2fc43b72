import type { levelAreaSettings } from "../../../src/newgameproject/menu/missions/LevelSelectArea.ts";
import type { sideMissionSpotSettings } from "../../../src/newgameproject/menu/missions/SideMissionSpots.ts";
import { objectKind } from "./beings.ts";
import { type Looks, type Place, type SettingsOf, type Thing, thing } from "./Thing.ts";

type Layered = { readonly blackLayer?: boolean; readonly parent?: Thing; readonly leadsTo?: Thing };

/** A side mission of the area that the hangar shows. */
export const sideMissionSpot = objectKind<SettingsOf<typeof sideMissionSpotSettings> & Layered>(
  "sideMissionSpot",
);

/** The marker of a level. A press starts the level. */
export const levelArea = (
  place: Place,
  settings: SettingsOf<typeof levelAreaSettings> & Layered & Looks,
): Thing => thing({ type: "LEVELSELECTAREA", kind: "levelArea", place }, settings);

/** The daily packs that the player has bought. */
export const dailyPacks = objectKind<{ readonly hideCondition?: string }>("dailyPackDisplay");
