/*
 * Teaches the map's factory to turn five types of record into decorations. For an image, text or
 * skeleton animation, the create function first asks a table of special kinds for a maker, and
 * falls back to an ordinary class if it gets none. Polygons and lights go straight to their moving
 * or plain class. The tables start with tests alone; makers are added through register, and must
 * be there before the records are created. An unwanted image yields null instead of an entity.
 */
import { given } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { Entity } from "../entity/Entity.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { isMoving } from "../map/describeRecord.ts";
import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import type { PolygonMap } from "../map/PolygonMap.ts";
import { depthSettings } from "./Decoration.ts";
import { animationSettings, DecorationAnimation } from "./DecorationAnimation.ts";
import { DecorationAnimationMoving, movingAnimationSettings } from "./DecorationAnimationMoving.ts";
import { DecorationImage, imageSettings } from "./DecorationImage.ts";
import { DecorationPolygon, polygonSettings } from "./DecorationPolygon.ts";
import { DecorationPolygonMoving, movingPolygonSettings } from "./DecorationPolygonMoving.ts";
import { DecorationText, textSettings } from "./DecorationText.ts";
import { DecorationTimelineFX, DecorationTimelineFXMoving } from "./DecorationTimelineFX.ts";
import { polygonSoundSettings } from "./PolygonSound.ts";
import { turnSettings } from "./PolygonTurn.ts";
import { StaticLight, StaticLightMoving } from "./StaticLight.ts";

// Importing this file registers all decorations with the map's factory.

const dataOf = ({ attributes }: EntityMapInfo) => attributes.getOrDefault("data", "");
/**
 * Passes when the whole data value equals one of the words, with the same case.
 */
const isData =
  (...words: readonly string[]) =>
  (record: EntityMapInfo) =>
    words.includes(dataOf(record));
/**
 * Passes when a word stands anywhere in the data, so "adDownload" accepts both "adDownloading" and
 * "adDownloaded". Case counts: "veryLow" contains "Low", which doesn't satisfy the test for "low".
 */
const hasData =
  (...words: readonly string[]) =>
  (record: EntityMapInfo) =>
    words.some((word) => dataOf(record).includes(word));

/**
 * The order of the keys matters, because find tries them in that order.
 */
type Tests<Name extends string> = Readonly<Record<Name, (record: EntityMapInfo) => boolean>>;
/**
 * The record comes last. Whatever else a kind needs, such as the skeleton resources of an
 * animation, goes before it.
 */
type Maker<Source extends readonly unknown[]> = (...source: [...Source, record: EntityMapInfo]) => Entity;

/**
 * Special decorations of the menus. Their record tells them apart from plain ones; the first test that passes decides.
 */
class SpecialKinds<Name extends string, Source extends readonly unknown[] = []> {
  /**
   * Empty until register is called. The keys are plain strings, because the loop in find yields
   * strings.
   */
  private readonly makers = new Map<string, Maker<Source>>();

  constructor(private readonly tests: Tests<Name>) {}

  /**
   * Registering a name again replaces its earlier maker.
   */
  register(name: Name, make: Maker<Source>): void {
    this.makers.set(name, make);
  }

  /**
   * A test that passes ends the search even if its name has no maker. The result is then null,
   * later tests are not tried, and the caller makes the ordinary decoration.
   */
  find(record: EntityMapInfo): Maker<Source> | null {
    for (const name in this.tests) if (this.tests[name](record)) return this.makers.get(name) ?? null;
    return null;
  }
}

/**
 * The two tests by name come first, so they win over whatever the data says.
 */
export const specialImages = new SpecialKinds({
  TextShowingPlayerSideMission: ({ name }) => name.includes("TextBoxForSideMissions"),
  GoldRewardsForSurvival: ({ name }) => name.includes("GoldRewardsForSurvival"),
  DecorationImagePlayerInfo: hasData("playerInfo", "itemInfo"),
  DecorationImageADDOWNLOAD: hasData("adDownload"),
  DecorationImageSelectionPanel: hasData("selectionPanel"),
  // Needs both signs: a name with "panel" in lower case, and a levelName attribute.
  LevelSelectAreaImage: (record) => record.name.includes("panel") && record.has("levelName"),
  // "recommeded" is how maps spell it.
  DecorationImageRecommendedGun: hasData("recommeded"),
  VeryLowIndicator: hasData("veryLow"),
  LowGadgetIndicator: hasData("low"),
});

/**
 * The exact tests stand before the looser ones. Data that contains both "playerInfo" and
 * "itemInfo" becomes a DecorationTextPlayerInfo, because that test is tried earlier.
 */
export const specialTexts = new SpecialKinds({
  DecorationTextStaminaStatus: isData("staminaStatusText"),
  DecorationTextPlayerStaminaNum: isData("noOfStaminaText"),
  DecorationTextWeaponParts: isData("weaponPartOfSelectedItem"),
  DecorationTextStaminaCompletionTime: isData("staminaBarCompletionTime"),
  DecorationTextLootCrateRemainingTime: isData("lootCrateRemainingTime"),
  DecorationTextCrateCost: isData("crateCost"),
  DecorationTextCrateNumber: isData("crateNumber"),
  // Ignores case, unlike its neighbours: "itemRC" and "ItemRc" both pass.
  DecorationTextRCOfSelectedItem: (record) => dataOf(record).toUpperCase() === "ITEMRC",
  DecorationTextPlayerInfo: hasData("playerInfo"),
  DecorationTextItemInfo: hasData("itemInfo"),
  DecorationTextMissionInfo: hasData("missionInfo"),
  DecorationTextUnlockInfo: hasData(
    "unlockRankInfo",
    "itemPriceAndUnlockRank",
    "itemPriceAndPurchaseInfo",
    "itemSpeedBuild",
  ),
  DecorationTextInGameRank: hasData("inGameRank", "levelName"),
});

/**
 * The makers here also take the skeleton resources. Writing out the type arguments makes the names
 * plain strings, so the compiler can't catch a misspelt name passed to register.
 */
export const specialAnimations = new SpecialKinds<string, [SkeletonResources]>({
  DecoAnimCharacterSkin: isData("playerSkin"),
  DecoAnimPlayerClip: isData("victoryClipPose"),
});

/** The settings that decide which kind of decoration is made, and whether it is made at all. */
const kindSettings = new Settings({
  subType: optional(text, null),
  data: optional(text, null),
  refdata: optional(text, null),
  levelName: optional(text, null),
  /** Set for a text that shows how strong the weapon beside it is. */
  power: given,
  showWhen: optional(text, null),
  hideWhen: optional(text, null),
  lowEndDevice: given,
  isTimelineFX: given,
  attached_skeleton_animation_path: optional(text, null),
});

/** False if the image is not to be shown. Some images depend on the player's saved values. */
function isWanted({ attributes }: EntityMapInfo): boolean {
  const needed = attributes.get("showWhen");
  const unwanted = attributes.get("hideWhen");
  // The key alone decides, whatever its value.
  if (attributes.containsKey("lowEndDevice")) return false;
  // Both conditions must hold, and a missing attribute sets none. What counts is whether a value
  // is saved, not what it is: once "seen" is saved, showWhen=seen lets an image in and
  // hideWhen=seen keeps it out.
  return (
    (needed === null || Storage.get(needed) !== null) && (unwanted === null || Storage.get(unwanted) === null)
  );
}

/**
 * The check comes before the special kinds, so it applies to them as well.
 */
function createDecorationImage(_map: PolygonMap, record: EntityMapInfo): Entity | null {
  if (!isWanted(record)) return null;
  return specialImages.find(record)?.(record) ?? new DecorationImage(record);
}

const createDecorationText = (_map: PolygonMap, record: EntityMapInfo) =>
  specialTexts.find(record)?.(record) ?? new DecorationText(record);

const createDecorationPolygon = (_map: PolygonMap, record: EntityMapInfo) =>
  isMoving(record) ? new DecorationPolygonMoving(record) : new DecorationPolygon(record);

const createStaticLight = (_map: PolygonMap, record: EntityMapInfo) =>
  isMoving(record) ? new StaticLightMoving(record) : new StaticLight(record);

const createTimelineFXDecoration = (record: EntityMapInfo) =>
  isMoving(record) ? new DecorationTimelineFXMoving(record) : new DecorationTimelineFX(record);

function createDecorationAnimation(map: PolygonMap, record: EntityMapInfo): Entity {
  // Must come before the skeleton is looked up: an effect is made without one, and would otherwise
  // end in the error below.
  if (record.has("isTimelineFX")) return createTimelineFXDecoration(record);
  const resources = map.resources.getSkeletonResources(record.animationPath, record.mapPath);
  if (!resources) throw new Error(`The figure "${record.animationPath}" is missing.`);
  // A special kind takes precedence over the choice between moving and still.
  const special = specialAnimations.find(record);
  if (special) return special(resources, record);
  return isMoving(record)
    ? new DecorationAnimationMoving(resources, record)
    : new DecorationAnimation(resources, record);
}

/**
 * Shared by polygons and lights. It covers the moving classes too, because the class is chosen
 * later, for each record.
 */
const surfaceSettings = [
  kindSettings,
  movingPolygonSettings,
  polygonSettings,
  turnSettings,
  polygonSoundSettings,
  depthSettings,
];

MapEntityFactory.register({
  type: "DECORATIONIMAGE",
  settings: [kindSettings, imageSettings, depthSettings],
  orders: DecorationImage.orders,
  create: createDecorationImage,
});
MapEntityFactory.register({
  type: "DECORATIONTEXT",
  settings: [kindSettings, textSettings],
  orders: DecorationText.orders,
  create: createDecorationText,
});
MapEntityFactory.register({
  type: "DECORATIONPOLYGON",
  settings: surfaceSettings,
  orders: DecorationPolygonMoving.orders,
  form: "mesh",
  create: createDecorationPolygon,
});
MapEntityFactory.register({
  type: "STATICLIGHT",
  settings: surfaceSettings,
  orders: DecorationPolygonMoving.orders,
  form: "mesh",
  create: createStaticLight,
});
MapEntityFactory.register({
  type: "DECORATIONANIMATION",
  settings: [kindSettings, animationSettings, movingAnimationSettings, depthSettings],
  orders: DecorationAnimation.orders,
  form: "animated",
  create: createDecorationAnimation,
});
