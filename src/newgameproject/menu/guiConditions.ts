import { guiConditions } from "../../gamemanager/decorations/hideConditions.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { GameApp } from "../../platform/GameApp.ts";
import { GameIds } from "../ids/GameIds.ts";
import { getFlight } from "../levels/flights.ts";
import { GameMode } from "../levels/GameMode.ts";
import { isSmallDevice } from "../levels/levelMaps.ts";
import { isModeClosed } from "../levels/openingRanks.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { layers } from "./layers.ts";
import { SideMission } from "./missions/SideMission.ts";

/**
 * `element` is the button that asks, or null for scenery and bars. `argument` is the text after the bar or the arrow.
 */
type Condition = (element: Entity | null, argument: string) => boolean;

const always = () => true;
const never = () => false;

const isClosed = (mode: number) => () => isModeClosed(mode, PlayerProfile.currentRank);
const needsRank = (rank: number) => () => PlayerProfile.currentRank < rank;
const hasCrates = (crates: { readonly value: number }) => () => crates.value > 0;
const hasNoCrates = (crates: { readonly value: number }) => () => crates.value <= 0;
const isSaved = (key: string) => () => Storage.get(key) !== null;
const hasFuel = () => PlayerProfile.energyDrinks > 0 || PlayerProfile.stamina > 0;
/** True until the player has won his first flight or reached rank 2. Until then, the menus lead him to that flight. */
const needsFirstFlight = () => PlayerProfile.currentRank === 1 && !getFlight(null).completed;
const isCurrent = (name: string) => GameManager.currentView?.id === GameIds.getViewIdByScreenName(name);

const { commonCrates, rareCrates, legendaryCrates } = PlayerProfile;

/** Conditions by their exact words. Some mean the opposite of their names, and maps rely on that. */
const exact = new Map<string, Condition>(
  Object.entries({
    soundStatus: () => PlayerProfile.soundVolume !== 0,
    musicStatus: () => PlayerProfile.musicVolume !== 0,
    vibrationStatus: () => PlayerProfile.vibration,
    cannotFillScreen: () => !GameApp.instance.launcher.canFillScreen,
    windowedMode: () => !GameApp.instance.launcher.isFullScreen,
    noCommonLootCrates: hasNoCrates(commonCrates),
    hasCommonLootCrates: hasCrates(commonCrates),
    noRareLootCrates: hasNoCrates(rareCrates),
    hasRareLootCrates: hasCrates(rareCrates),
    noLegendaryLootCrates: hasNoCrates(legendaryCrates),
    hasLegendaryLootCrates: hasCrates(legendaryCrates),
    isSurvivalUnlocked: isClosed(GameMode.SAVIOUR),
    isRareCrateLocked: needsRank(4),
    isTimeTrialLocked: isClosed(GameMode.TIME_TRIAL),
    isLegendaryCrateLocked: needsRank(6),
    hasStaminaOrEneryDrink: hasFuel,
    hasNoStaminaAndEnergyDrink: () => !hasFuel(),
    noSideMission: () => !GameMode.current?.sideMission,
    isSideMission: () => GameMode.current?.sideMission ?? false,
    hideOnLevel1: () => SideMission.shownArea === 1,
    hideOnLastLevel: () => SideMission.shownArea >= SideMission.lastArea,
    lessThan1GbRam: isSmallDevice,
    isFirstFlight: needsFirstFlight,
    hasFlown: () => !needsFirstFlight(),
    knowsMissions: () => SideMission.areKnown.value || needsFirstFlight(),
    isLayerOpen: () => layers.isOpen,
    isHighestRank: () => !PlayerProfile.hasNextRank,
    isStaminaFull: () => PlayerProfile.hasStamina(PlayerProfile.maxStamina),
    isStaminaRising: () => !PlayerProfile.hasStamina(PlayerProfile.maxStamina),
    isSteamBuild: always,
    isAndroidBuild: always,
    isAndroid: always,
    isAmazonBuild: never,
    isNotSteamBuild: never,
    gpgs: never,
  }),
);

/** Conditions that are found in upper and lower case. */
const loose = new Map<string, Condition>([
  ["youtubelikedone", isSaved("youtubeLike")],
  ["facebooklikedone", isSaved("facebookLike")],
  ["twitterlikedone", isSaved("twitterLike")],
  ["lowlife", () => PlayerProfile.lives > 2],
  ["ispaidbuild", never],
]);

/** Conditions for any text that contains their word. A word in small letters is found in upper and lower case. */
const partial = new Map<string, Condition>([
  ["isBossRushUnlocked", isClosed(GameMode.BOSS_RUSH)],
  [
    "isNoCrateAvailable",
    () => commonCrates.value <= 0 && rareCrates.value <= 0 && legendaryCrates.value <= 0,
  ],
  ["ag2action", never],
  ["isOtherMode", (_, name) => GameMode.current?.name !== name],
  ["isOtherArea", (_, number) => SideMission.shownArea !== Number(number)],
  ["isOtherRound", (_, mission) => !SideMission.isNext(mission)],
  ["isUnwon", (_, mission) => !SideMission.isWon(mission)],
  ["isGameMode", (_, name) => GameMode.current?.name === name],
  ["checkView", (_, name) => isCurrent(name)],
  ["showOnlyInView", (_, name) => !isCurrent(name)],
]);

/** Conditions by their text. Each text is parsed only once, because menus ask in every step. */
const known = new Map<string, (element: Entity | null) => boolean>();

function findCondition(text: string): Condition | null {
  const small = text.toLowerCase();
  const contained = [...partial].find(([word]) => text.includes(word) || small.includes(word))?.[1];
  return exact.get(text) ?? loose.get(small) ?? contained ?? null;
}

/** Lets the build report words that menus would ignore. */
export const isKnownCondition = (text: string): boolean => findCondition(text) !== null;

function read(text: string): (element: Entity | null) => boolean {
  const condition = findCondition(text) ?? always;
  const argument = text.split(/[|>]/)[1] ?? "";
  return (element) => condition(element, argument);
}

/** Returns true if there is no condition, or an unknown one. */
export function checkGuiCondition(element: Entity | null, text: string | null): boolean {
  if (text === null) return true;
  let condition = known.get(text);
  if (!condition) {
    condition = read(text);
    known.set(text, condition);
  }
  return condition(element);
}

export function registerConditions(conditions: Readonly<Record<string, Condition>>): void {
  for (const [word, condition] of Object.entries(conditions)) exact.set(word, condition);
}

export function registerPartialConditions(conditions: Readonly<Record<string, Condition>>): void {
  for (const [word, condition] of Object.entries(conditions)) partial.set(word, condition);
}

guiConditions.holds = (condition) => checkGuiCondition(null, condition);
