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

/** The settings of an object: those that all objects have, and those of its own class. */
export type ObjectSettings<Own> = Own &
  Looks &
  Omit<SettingsOf<typeof entitySettings>, "tintColor"> & { readonly box?: Box };

const BODY: Box = [-60, -60, 60, 60];

/**
 * Makes a word for a kind of object that the game recognises by its name. Its settings are those that its class reads:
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

/** A place to which players come back after they have reached it. */
export const safePoint = objectKind<SafePointSettings>("spawnPointPlayer");

/** A medal with another gun for the plane. */
export const powerUp = objectKind<SettingsOf<typeof powerUpSettings>>("PowerUpVariant1");

/** Shows the hit points of the object that it is attached to. */
export const healthBar = objectKind<SettingsOf<typeof smallHealthBarSettings>>("smallHealthBar");

/** A player who has passed this place begins here when he tries the flight again. */
export const checkpoint = objectKind<SettingsOf<typeof checkpointSettings>>("checkpoint");

/** Stops the flight once to explain something, when the player comes into its box. */
export const tutorialPanel = objectKind<SettingsOf<typeof tutorialPanelSettings>>("tutorialPanel");

/** Words over the flight. "activate" shows them with 1 and hides them with 0. */
export const tutorialMessage = objectKind<SettingsOf<typeof tutorialMessageSettings>>("tutorialMessage");

/** A place to defend. "activate" 1 plants a bomb there, 0 defuses it. */
export const bombSite = objectKind<SettingsOf<typeof bombSiteSettings>>("bombSite");

/** An effect in this place. It can hurt those who touch it. */
export const customVfx = objectKind<SettingsOf<typeof customVfxSettings>>("customVFX");

/** Bubbles that rise from here, in a level under water. */
export const bubbles = objectKind<SettingsOf<typeof bubbleSettings>>("bubbleGenerator");

/**
 * Effects are painted at this depth. A map without any layer gets one right below the player and one right above him.
 */
export const effectLayer = objectKind<Settings>("additiveObjectManager");

/** A flock of glowing balls. "activate" 1 or its wave starts it. */
export const formation = objectKind<
  SettingsOf<typeof formationSettings> & Omit<SettingsOf<typeof customVfxSettings>, "animationName">
>("formationAttack");

/** Sends the same things again and again. Name them in `objects`. */
export const objectSpawner = objectKind<SettingsOf<typeof objectSpawnerSettings>>("objectSpawner");
