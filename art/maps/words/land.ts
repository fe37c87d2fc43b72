import type { directionPointerSettings } from "../../../src/newgameproject/mapobjects/DirectionPointer.ts";
import type { emptyObjectSettings } from "../../../src/newgameproject/mapobjects/EmptyObject.ts";
import type { damagingObjectSettings } from "../../../src/newgameproject/mapobjects/EnemyDamagingObject.ts";
import type { rewardBasketSettings } from "../../../src/newgameproject/mapobjects/RewardBasket.ts";
import type { simpleObjectSettings } from "../../../src/newgameproject/mapobjects/SimpleObject.ts";
import { objectKind } from "./beings.ts";
import type { Settings, SettingsOf } from "./Thing.ts";

/** Carries round, or along a `path`, whatever has it as its `parent`. Nobody sees it. */
export const carrier = objectKind<SettingsOf<typeof emptyObjectSettings>>("emptyObject");

/** Hurts whatever comes into its box. */
export const hazard = objectKind<SettingsOf<typeof damagingObjectSettings>>("damagingObject");

/** When those that have it as their `parent` are gone, it sets off the trigger that `belongsTo` it. */
export const basket = objectKind<SettingsOf<typeof rewardBasketSettings>>("rewardBasket");

/** An arrow along its `turn`, from when a trigger tells it to `activate`. */
export const directionPointer = objectKind<SettingsOf<typeof directionPointerSettings>>("directionPointer");

/** Says by its `speedX` and `speedY`, which triggers set, how fast the land runs past. One is enough. */
export const landSpeed = objectKind<SettingsOf<typeof simpleObjectSettings>>("simpleObject");

/** The army's lorry. It stands on a `collider`, and toys land on its decks. */
export const lorry = objectKind<Settings>("decorationTruck");
