import type { entitySettings } from "../../../src/gamemanager/entity/record.ts";
import type { safePointSettings } from "../../../src/gamemanager/spawnpoints/SafePoint.ts";
import type { bubbleSettings } from "../../../src/newgameproject/effects/BubbleGenerator.ts";
import type { customVfxSettings } from "../../../src/newgameproject/effects/CustomVFX.ts";
import type { customAnimSettings } from "../../../src/newgameproject/enemies/customAnimSettings.ts";
import type { enemySettings } from "../../../src/newgameproject/enemies/enemySettings.ts";
import type { formationSettings } from "../../../src/newgameproject/formations/FormationAttack.ts";
import type { smallHealthBarSettings } from "../../../src/newgameproject/hud/SmallHealthBar.ts";
import type { bombSiteSettings } from "../../../src/newgameproject/mapobjects/BombSite.ts";
import type { checkpointSettings } from "../../../src/newgameproject/mapobjects/Checkpoint.ts";
import type { powerUpSettings } from "../../../src/newgameproject/pickups/PowerUps.ts";
import type { playerSettings } from "../../../src/newgameproject/player/playerConfig.ts";
import type { objectSpawnerSettings } from "../../../src/newgameproject/spawners/ObjectSpawner.ts";
import type { tutorialMessageSettings } from "../../../src/newgameproject/tutorial/TutorialMessage.ts";
import type { tutorialPanelSettings } from "../../../src/newgameproject/tutorial/TutorialPanel.ts";
import type { Figure } from "./assets.ts";
import {
  type Box,
  type Looks,
  type Place,
  type Settings,
  type SettingsOf,
  type Thing,
  thing,
} from "./Thing.ts";

/** What an object can be told: what all of them know, and what its own class reads. */
export type ObjectSettings<Own> = Own &
  Looks &
  Omit<SettingsOf<typeof entitySettings>, "tintColor"> & { readonly box?: Box };

const BODY: Box = [-60, -60, 60, 60];

/**
 * A word for a kind of object that the game tells by its name. Its settings are those that its class reads:
 *
 *     export const checkpoint = objectKind<SettingsOf<typeof checkpointSettings>>("checkpoint");
 */
export const objectKind =
  <Own extends Settings>(kind: string, defaults: Settings = {}, body = BODY) =>
  (place: Place, settings: ObjectSettings<Own> = {} as Own): Thing => {
    const { box = body, ...others } = settings as Settings & { readonly box?: Box };
    return thing({ type: "GAMEOBJECT", kind, place, box, settings: defaults }, others);
  };

type PlayerSettings = Omit<SettingsOf<typeof playerSettings>, "playerType"> & {
  readonly playerType?: "air" | "land" | "swim";
};

/** Where the player begins. */
export const player = objectKind<PlayerSettings>("player", { playerType: "air" });

export type EnemySettings = ObjectSettings<
  SettingsOf<typeof enemySettings> & SettingsOf<typeof customAnimSettings>
>;
const customEnemy = objectKind<EnemySettings>("enemyCustomAnim");

/** An enemy whose figure, settings and events say what it does. */
export const enemy = (look: Figure, place: Place, settings: EnemySettings = {}): Thing => ({
  ...customEnemy(place, settings),
  figure: look,
});

type SafePointSettings = Omit<SettingsOf<typeof safePointSettings>, "activation" | "respawnArea"> & {
  readonly activation?: "touch" | "enterScreen";
  readonly respawnArea?: true;
};

/** Players who have reached it come back here. */
export const safePoint = objectKind<SafePointSettings>("spawnPointPlayer");

/** A medal with another gun for the plane. */
export const powerUp = objectKind<SettingsOf<typeof powerUpSettings>>("PowerUpVariant1");

/** Shows the points of the object that it hangs from. */
export const healthBar = objectKind<SettingsOf<typeof smallHealthBarSettings>>("smallHealthBar");

/** Who has come past it begins here when he tries the flight again. */
export const checkpoint = objectKind<SettingsOf<typeof checkpointSettings>>("checkpoint");

/** Stops the flight once to show how something is done, when the player comes into its box. */
export const tutorialPanel = objectKind<SettingsOf<typeof tutorialPanelSettings>>("tutorialPanel");

/** Words over the flight, from "activate" 1 to "activate" 0. */
export const tutorialMessage = objectKind<SettingsOf<typeof tutorialMessageSettings>>("tutorialMessage");

/** A place to defend: "activate" 1 plants a bomb there, 0 defuses it. */
export const bombSite = objectKind<SettingsOf<typeof bombSiteSettings>>("bombSite");

/** An effect of light that stands here, and may burn whoever touches it. */
export const customVfx = objectKind<SettingsOf<typeof customVfxSettings>>("customVFX");

/** Bubbles that rise from here, in a level under water. */
export const bubbles = objectKind<SettingsOf<typeof bubbleSettings>>("bubbleGenerator");

/** Effects are painted at this depth. A map without any has one right below the player and one right above him. */
export const effectLayer = objectKind<Settings>("additiveObjectManager");

/** A flock of glowing balls, set off by "activate" 1 or by its wave. */
export const formation = objectKind<
  SettingsOf<typeof formationSettings> & Omit<SettingsOf<typeof customVfxSettings>, "animationName">
>("formationAttack");

/** Sends the same things again and again; name them in `objects`. */
export const objectSpawner = objectKind<SettingsOf<typeof objectSpawnerSettings>>("objectSpawner");
