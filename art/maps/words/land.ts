import type { directionPointerSettings } from "../../../src/newgameproject/mapobjects/DirectionPointer.ts";
import type { emptyObjectSettings } from "../../../src/newgameproject/mapobjects/EmptyObject.ts";
import type { damagingObjectSettings } from "../../../src/newgameproject/mapobjects/EnemyDamagingObject.ts";
import type { rewardBasketSettings } from "../../../src/newgameproject/mapobjects/RewardBasket.ts";
import type { simpleObjectSettings } from "../../../src/newgameproject/mapobjects/SimpleObject.ts";
import { objectKind } from "./beings.ts";
import type { Settings, SettingsOf } from "./Thing.ts";

/** An invisible thing that turns, or follows a `path`. It carries everything that has it as its `parent`. */
export const carrier = objectKind<SettingsOf<typeof emptyObjectSettings>>("emptyObject");

/** Hurts whatever comes into its box. */
export const hazard = objectKind<SettingsOf<typeof damagingObjectSettings>>("damagingObject");

/** When all things that have it as their `parent` are gone, it starts the trigger that `belongsTo` it. */
export const basket = objectKind<SettingsOf<typeof rewardBasketSettings>>("rewardBasket");

/** An arrow that points along its `turn`. It appears when a trigger tells it to `activate`. */
export const directionPointer = objectKind<SettingsOf<typeof directionPointerSettings>>("directionPointer");

/** Sets how fast the land moves past. Triggers change its `speedX` and `speedY`. A map needs only one. */
export const landSpeed = objectKind<SettingsOf<typeof simpleObjectSettings>>("simpleObject");

/** The army's lorry. It stands on a `collider`, and toys can land on its decks. */
export const lorry = objectKind<Settings>("decorationTruck");
