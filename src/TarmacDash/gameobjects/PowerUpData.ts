import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { race } from "../race.ts";

/** How a kart uses an item: it fires it ahead, drops it behind, or is surrounded by it. */
export const ItemKind = { shootable: 0, dropable: 1, shield: 2 } as const;
export type ItemKind = (typeof ItemKind)[keyof typeof ItemKind];

const PLAYER_SHIELD_TENTHS = 2;

interface ItemSettings {
  /** The item's animation on the road or around the kart. */
  animation: string;
  /**
   * The animation in which the item button shuffles the items and stops at this one. With "_idle" added, the one for an
   * item that is ready.
   */
  shuffle: string;
  /** The animation on the kart that holds the item. */
  attach: string;
  impact?: string;
  angles?: readonly number[];
  speed?: number;
  removeOnHit?: boolean;
  skid?: boolean;
}

/** One of the items that power-up boxes give. All karts share these entries, so they never change. */
export class PowerUpData {
  readonly key: string;
  readonly kind: ItemKind;
  /** Numbers of the item's animations. */
  readonly animation: number;
  readonly shuffleAnimation: number;
  readonly shuffleIdleAnimation: number;
  readonly attachAnimation: number;
  /** The effect on a kart that is hit, or null. */
  readonly impactEffect: number | null;
  /** The item fires one shot for each angle. 90 degrees is straight ahead. */
  readonly angles: readonly number[];
  /** In road units for each step. */
  readonly speed: number;
  readonly removeOnHit: boolean;
  /** True if a kart that touches the item skids instead of being hit. */
  readonly skid: boolean;

  private constructor(key: string, settings: ItemSettings) {
    const id = PlatformService.getAnimID;
    this.key = key;
    this.kind = findKind(key) ?? ItemKind.shield;
    this.animation = id(settings.animation);
    this.shuffleAnimation = id(settings.shuffle);
    this.shuffleIdleAnimation = id(`${settings.shuffle}_idle`);
    this.attachAnimation = id(settings.attach);
    this.impactEffect = settings.impact ? id(settings.impact) : null;
    this.angles = settings.angles ?? [0];
    this.speed = settings.speed ?? 0;
    this.removeOnHit = settings.removeOnHit ?? false;
    this.skid = settings.skid ?? false;
  }

  static readonly items = new DictionaryKeyValue<string, PowerUpData>();

  static initStaticData(): void {
    for (const [key, settings] of Object.entries(ITEMS)) {
      PowerUpData.items.put(key, new PowerUpData(key, settings));
    }
  }

  /** Sets which items the boxes of this race may give. An item that is listed twice is given twice as often. */
  static fillPools(keys: readonly string[]): void {
    const pools = [race.shootablePool, race.dropablePool, race.shieldPool];
    for (const key of keys) {
      const kind = findKind(key);
      if (kind !== null) pools[kind]?.push(key);
    }
  }

  /**
   * Chooses a kind of item. Leading karts mostly get something to drop, and the last one always gets something to fire.
   */
  static chooseItemKind(place: number, karts: number, isPlayer: boolean): ItemKind {
    const mayShield = isPlayer && race.shieldPool.length > 0;
    if (mayShield && PlatformService.getRandom(10) < PLAYER_SHIELD_TENTHS) return ItemKind.shield;
    return PlatformService.getRandomFloat(0, 1) < place / karts ? ItemKind.shootable : ItemKind.dropable;
  }
}

/** Returns null if the key belongs to none of the three kinds. */
function findKind(key: string): ItemKind | null {
  if (key.includes("dropable")) return ItemKind.dropable;
  if (key.includes("shootable")) return ItemKind.shootable;
  return key.includes("shield") ? ItemKind.shield : null;
}

const ITEMS: Readonly<Record<string, ItemSettings>> = {
  shield_1: {
    animation: "shield",
    shuffle: "powerupShuffle_shield",
    attach: "blank",
    removeOnHit: true,
    skid: true,
  },
  dropable_0: {
    animation: "oilSplash",
    shuffle: "powerupShuffle_oilSpill",
    attach: "oilDrop",
    impact: "bulletImpact",
    removeOnHit: true,
    skid: true,
  },
  dropable_1: {
    animation: "bananaPeel",
    shuffle: "powerupShuffle_banana",
    attach: "bananaPeel",
    impact: "bulletImpact",
    removeOnHit: true,
    skid: true,
  },
  dropable_2: {
    animation: "shootBomb2",
    shuffle: "powerupShuffle_redSpikeBomb",
    attach: "shootBomb2",
    impact: "bulletImpact",
    removeOnHit: true,
  },
  dropable_3: { animation: "spikes", shuffle: "powerupShuffle_banana", attach: "blank" },
  shootable_1: {
    animation: "fireball",
    shuffle: "powerupShuffle_fireBall",
    attach: "fireball_attach",
    impact: "bulletImpact",
    angles: [90],
    speed: 200,
  },
  shootable_2: {
    animation: "dropBomb",
    shuffle: "powerupShuffle_dropBomb",
    attach: "dropBomb_attach",
    impact: "bulletImpact",
    angles: [90],
    speed: 200,
  },
  shootable_3: {
    animation: "shootBomb",
    shuffle: "powerupShuffle_purpleBomb",
    attach: "shootBomb_attach",
    impact: "bulletImpact",
    angles: [90],
    speed: 200,
  },
};

PowerUpData.initStaticData();
