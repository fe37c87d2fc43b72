/*
 * Makes an area of the map deal damage by sending events to whatever touches it, so each target
 * decides for itself what the event does. Bullets, players and other objects are treated
 * differently, and only a player who really lost health gets an effect. The object also keeps its
 * wave informed: it passes on the events that it receives and reports when it is destroyed.
 */
import { VFX } from "../../gamemanager/animation/VFX.ts";
import { CollisionBlender } from "../../gamemanager/collisions/CollisionBlender.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import { flag, type Orders } from "../../gamemanager/entity/orders.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { Side } from "../bullets/Side.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { OffScreenExit } from "../waves/OffScreenExit.ts";
import { tellWave } from "../waves/tellWave.ts";

const DAMAGING_OBJECT_TYPE = 351;

const kind = new ConfigrationAttributes("Configs/GameObjects/enemies/DamagingObject.csv");

export const damagingObjectSettings = new Settings({
  HP: optional(float, 9999),
  damage: optional(float, 1000),
  /** The effect that is shown on a player who is hurt. */
  animationName: optional(text, null),
});

/** A dangerous place on the map. It hurts everything that touches it. */
export class EnemyDamagingObject extends BoxObject {
  private readonly effect: number | null;
  private readonly exit = new OffScreenExit(this);

  constructor(record: EntityMapInfo) {
    super(DAMAGING_OBJECT_TYPE, record);
    const { HP, damage, animationName } = record.read(damagingObjectSettings, kind.texts);
    this.resetHP(HP);
    this.damage = damage;
    // The name is turned into an id once, here. Null means that a hurt player gets no effect.
    this.effect = animationName === null ? null : PlatformService.getAnimID(animationName);
    // Without bounds in the record the area is made of four zeros.
    this.collision = new CollisionBlender(this, record.bounds ?? [0, 0, 0, 0]);
    this.collision.setCollisionLayer("environmentalDamage");
  }

  override update(): void {
    this.exit.update();
    this.collision?.update();
  }

  override onCollision(other: GameObject): boolean {
    // Bullets of the enemy side are told to die. Other bullets aren't affected, so shots of the
    // player can cross the area.
    if (!other.bullet) this.damageOnContact(other);
    else if (other.side === Side.ENEMY) other.onExternalEvent(ExternalEvent.DIE, this);
    return false;
  }

  private damageOnContact(other: GameObject): void {
    // A player is asked whether he can be hit at the moment. Other objects only need health left,
    // so something at 0 gets no more damage events while it still lies in the area.
    if (other.typeId === ObjectType.PLAYER) {
      if (other.isHittable()) this.hitWithEffect(other);
    } else if (other.hp > 0) other.onExternalEvent(ExternalEvent.DAMAGE, this);
  }

  private hitWithEffect(player: GameObject): void {
    // The health is read before the event, because the comparison afterwards tells whether the
    // event did harm. A fall from 100 to 70 shows the effect, but if it is still 100, nothing is
    // shown.
    const { hp } = player;
    player.onExternalEvent(ExternalEvent.DAMAGE, this);
    if (player.hp >= hp || this.effect === null) return;
    // The effect plays once and takes over the rotation and the horizontal scale of this area,
    // although it appears at the player's position.
    const settings = { caller: this, loopCount: 1, rotation: this.rotation, scale: this.scaleX };
    const effect = VFX.createVFX(this.effect, player.position, settings);
    // One step above the player's draw order puts the effect in front of him.
    if (effect) effect.drawOrder = player.drawOrder + 1;
  }

  override onExternalEvent(code: number, source: Entity): void {
    super.onExternalEvent(code, source);
    // The wave is told after the object has handled the event itself, and it gets the code
    // whatever it is.
    tellWave(this, code);
  }

  override onDestroy(): void {
    super.onDestroy();
    // The wave hears of the end however the object was destroyed, not only after damage.
    tellWave(this, ExternalEvent.GONE);
  }

  static override readonly orders = {
    remove: flag((thing, isOn) => thing.setRemove(isOn)),
  } satisfies Orders<EnemyDamagingObject>;

  /** Does nothing, because scenes have no power over this object. */
  override onScriptAction(): void {}
}

MapEntityFactory.register({
  name: "DAMAGINGOBJECT",
  settings: [damagingObjectSettings],
  orders: EnemyDamagingObject.orders,
  create: (_map, description) => new EnemyDamagingObject(description),
});
