import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { race } from "../race.ts";

/** How a kart uses an item: it fires it ahead, drops it behind or puts it round itself. */
export const ItemKind = { shootable: 0, dropable: 1, shield: 2 } as const;
export type ItemKind = (typeof ItemKind)[keyof typeof ItemKind];

const PLAYER_SHIELD_TENTHS = 2;

interface ItemSettings {
  /** On the road, or round the kart. */
  animation: string;
  /** On the item button while the item is drawn, and with "_idle" behind it once it can be used. */
  shuffle: string;
  /** On the kart that could use the item. */
  attach: string;
  impact?: string;
  angles?: readonly number[];
  speed?: number;
  removeOnHit?: boolean;
  skid?: boolean;
}

/** One of the items that power-up boxes hand out. Karts share these entries and never change them. */
export class PowerUpData {
  readonly key: string;
  readonly kind: ItemKind;
  /** Animations and effects by number. */
  readonly animation: number;
  readonly shuffleAnimation: number;
  readonly shuffleIdleAnimation: number;
  readonly attachAnimation: number;
  /** Plays on the kart that is hit. */
  readonly impactEffect: number | null;
  /** One projectile for each; 90 flies straight ahead. */
  readonly angles: readonly number[];
  /** Road units for each step. */
  readonly speed: number;
  readonly removeOnHit: boolean;
  /** Whoever touches the item skids, instead of being hit. */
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

  /** Keys of the items that boxes of this race may hand out. One that stands twice comes twice as often. */
  static fillPools(keys: readonly string[]): void {
    const pools = [race.shootablePool, race.dropablePool, race.shieldPool];
    for (const key of keys) {
      const kind = findKind(key);
      if (kind !== null) pools[kind]?.push(key);
    }
  }

  /** Leaders mostly get things to drop, the last one always gets something to fire. */
  static chooseItemKind(place: number, karts: number, isPlayer: boolean): ItemKind {
    const mayShield = isPlayer && race.shieldPool.length > 0;
    if (mayShield && PlatformService.getRandom(10) < PLAYER_SHIELD_TENTHS) return ItemKind.shield;
    return PlatformService.getRandomFloat(0, 1) < place / karts ? ItemKind.shootable : ItemKind.dropable;
  }
}

/** Null for a key that names none of the three. */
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
