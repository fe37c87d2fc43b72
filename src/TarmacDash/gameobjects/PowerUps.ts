import { VFX } from "../../gamemanager/animation/VFX.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { KartAssetCache } from "../level/KartAssetCache.ts";
import { race } from "../race.ts";
import type { Racer } from "../racers.ts";
import type { RoadSegment } from "../road/RoadSegment.ts";
import { ItemKind, PowerUpData } from "./PowerUpData.ts";
import { RACE_EVENT_ITEM_RECEIVED } from "./RaceEvents.ts";
import { isKart, isPlayer, RaceObjectType } from "./RaceObjectTypes.ts";
import { getLaneX, RoadObject, type RoadObjectSettings } from "./RoadObject.ts";

export interface PowerUpBoxSettings {
  /** "shootable", "dropable", "shield", or "---" for any kind. */
  readonly type: string;
  /** The key of the item to give, or "---" for any item of the level. */
  readonly shootable: string;
  readonly dropable: string;
  /** From 1 on the left to 3 on the right. */
  readonly lane: number;
  /** Height above the road. */
  readonly offsetY: number;
}

const LAYER = "layerPowerUp";
const ANY = "---";
const SHIELD = "shield_1";
const SECONDS_AWAY = 0.25;
const BURST_HEIGHT = 2000;
const BURST = PlatformService.getAnimID("randomVFX");

const SETTINGS: RoadObjectSettings = {
  typeId: RaceObjectType.collectible,
  key: "powerUps",
  layer: LAYER,
  tilt: { x: 60, y: 60, nearSegments: 15, mirrors: true },
};

/** A turning card that gives an item to a kart that drives through it. It is back before the next kart arrives. */
export class PowerUps extends RoadObject {
  private readonly settings: PowerUpBoxSettings;
  private readonly awayTimer = new Timer(SECONDS_AWAY);

  constructor(segment: RoadSegment, settings: PowerUpBoxSettings) {
    if (!KartAssetCache.boxSkeleton) throw new Error("PowerUps: the boxes' skeleton isn't loaded");
    super(SETTINGS, KartAssetCache.boxSkeleton);
    this.settings = settings;
    this.lane = settings.lane;
    this.layOn(segment, getLaneX(settings.lane), settings.offsetY);
    this.play("cardSpin");
  }

  override update(): void {
    super.update();
    if (!this.awayTimer.update(1)) return;
    this.awayTimer.deactivate();
    this.collision?.setCollisionLayer(LAYER);
  }

  /**
   * Hides the card from a player who has already used it, because it would come back right in front of his kart. He
   * sees it again on the next lap.
   */
  override paint(batch: Batch): void {
    const player = race.playerCar;
    if (!this.awayTimer.active && !(player && this.hasServed(player))) super.paint(batch);
  }

  protected override onContact(other: GameObject): void {
    if (!isKart(other) || !this.isFirstContact(other)) return;
    const item = PowerUpData.items.get(this.chooseItem(other) ?? "");
    if (item) other.heldItem = item;
    const { x, y } = this.position;
    VFX.createVFX(BURST, { x, y: y + BURST_HEIGHT }, { caller: this });
    this.collision?.setCollisionLayer("ignoreCollisions");
    this.awayTimer.activate();
    other.onExternalEvent(RACE_EVENT_ITEM_RECEIVED, this);
  }

  /** Returns the key of an item, or null if there is nothing to give. */
  private chooseItem(kart: Racer): string | null {
    switch (this.settings.type) {
      case "shootable":
        return this.pickShootable();
      case "dropable":
        return this.pickDropable();
      case "shield":
        return isPlayer(kart) ? SHIELD : this.chooseAny(kart);
      case ANY:
        return this.chooseAny(kart);
      default:
        return null;
    }
  }

  /** Chooses any item. If the level has no items of the chosen kind, the other kind is used. */
  private chooseAny(kart: Racer): string | null {
    const kind = PowerUpData.chooseItemKind(kart.place, race.ranking.length, isPlayer(kart));
    if (kind === ItemKind.shield) return SHIELD;
    const { shootablePool, dropablePool } = race;
    if (kind === ItemKind.shootable) {
      return shootablePool.length > 0 ? this.pickShootable() : this.pickDropable();
    }
    return dropablePool.length > 0 ? this.pickDropable() : this.pickShootable();
  }

  private pickShootable(): string | null {
    return pick(this.settings.shootable, race.shootablePool);
  }

  private pickDropable(): string | null {
    return pick(this.settings.dropable, race.dropablePool);
  }
}

function pick(fixedItem: string, pool: readonly string[]): string | null {
  return fixedItem === ANY ? (pool[PlatformService.getRandom(pool.length)] ?? null) : fixedItem;
}

export function addPowerUpBox(segment: RoadSegment, settings: PowerUpBoxSettings): void {
  segment.objects.push(new PowerUps(segment, settings));
}
