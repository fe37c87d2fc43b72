/*
 * Turns touches, shots, buttons, timers and the state of other switches into orders for objects of
 * the level. Touches, buttons and the player's action go through react, which compares the reason
 * with the settings and calls switchOn or switchOff; these send the rules to their targets.
 * Touches are noted as they come, and a later update finds out that they have ended.
 * initializeEntity has to run before all this, because it finds partners, baskets and targets by
 * name and then sends the off values once.
 */
import { CollisionBlender } from "../../gamemanager/collisions/CollisionBlender.ts";
import { CollisionSkeletonAABB } from "../../gamemanager/collisions/CollisionSkeletonAABB.ts";
import { COLLIDER_HURT_NO_COLLISION } from "../../gamemanager/collisions/colliderRoles.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { type EntitySwitch, level } from "../../gamemanager/entity/EntityWorld.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { flag, inside, looseFlag, type Orders } from "../../gamemanager/entity/orders.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import { GameObjectPhysics } from "../../gamemanager/map/GameObjectPhysics.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { Side } from "../bullets/Side.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";
import { GameIds } from "../ids/GameIds.ts";
import { RewardBasket } from "./RewardBasket.ts";
import { SwitchLook } from "./SwitchLook.ts";
import { SwitchRules } from "./SwitchRule_v2.ts";
import { switchSettings } from "./switchSettings.ts";

const GRAVITY = 0.5;
const FASTEST_FALL = 8;
/** These settings only say who may touch the switch. It is still the touch that activates it. */
const TOUCHED = ["enemies", "lastWave"];
/** How far a switch sinks into the deck that carries it. */
const DECK_DEPTH = 3;

/** Sends orders to other objects of the level when it is switched on, and when it is switched off. */
export class Switch_v2 extends BoxObject implements EntitySwitch {
  isOn = false;
  private readonly settings: ReturnType<typeof switchSettings.read>;
  private readonly rules: SwitchRules;
  private readonly look: SwitchLook | null;
  private readonly physics = new GameObjectPhysics(this);
  private readonly offTimer: Timer;
  private readonly hasGravity: boolean;
  /** How many times the switch was switched on in this level. A reset doesn't change it. */
  private activationCount = 0;
  private disabled: boolean;
  /**
   * Set by a touch and cleared in each update, while contactHandled lasts until the touch has
   * ended.
   */
  private inContact = false;
  private contactHandled = false;
  private conditionHandled = false;
  /** True while the switch sends its orders. Otherwise, switches that activate each other would never stop. */
  private isTurningOn = false;
  private isTurningOff = false;
  /**
   * If set, the switch tests this object itself in each update and leaves the player's contact
   * event to the base class.
   */
  private checkTarget: Entity | null = null;
  private partners: Switch_v2[] = [];
  private servesBasket = false;

  constructor(record: EntityMapInfo) {
    super(FlightObjectType.SWITCH, record);
    const settings = record.read(switchSettings);
    this.settings = settings;
    this.rules = new SwitchRules(settings.actorAttributes, settings.isRandom);
    this.resetHP(settings.hp);
    this.offTimer = new Timer(settings.timerSec);
    // Such a switch ignores touches until the order ignoreCollisions sets disabled to false.
    this.disabled = settings.activationType === "lastWave";
    this.look = SwitchLook.create(this, settings.animationType);
    this.animation = this.look;
    this.hasGravity = this.look !== null && settings.applyGravity;
    this.physics.gravity = GRAVITY;
    this.maxDownwardVelocity = FASTEST_FALL;
    this.collision = this.look
      ? new CollisionSkeletonAABB(this.look.gameSkeleton.skeleton, this)
      : new CollisionBlender(this, record.bounds ?? [0, 0, 0, 0]);
    const byEnemies = settings.activationType === "enemies";
    const byShots = settings.hp > 0;
    this.collision.setCollisionLayer(
      byEnemies ? "switch_with_enemy" : byShots ? "switch_with_bullet" : "switch",
    );
  }

  /** The objects that get orders from this switch. */
  get targets(): readonly Entity[] {
    return this.rules.targets;
  }

  override initializeEntity(): void {
    super.initializeEntity();
    this.readBelongsTo();
    // The targets must be known before the switch goes off, because a rule without a target sends
    // nothing.
    this.rules.initTargets(this);
    this.switchOff(true);
  }

  private readBelongsTo(): void {
    const { belongsTo, logicCondition, checkCollisionWith } = this.settings;
    const find = (name: string) => {
      const found = level.current?.entityByName(name) ?? null;
      if (!found) Debug.log(`${this}: no object with the name "${name}"`, LogTag.WARNING);
      return found;
    };
    const owners = belongsTo.map(find);
    this.partners = logicCondition === "none" ? [] : owners.filter((owner) => owner instanceof Switch_v2);
    if (logicCondition === "none") {
      for (const owner of owners) {
        if (!(owner instanceof RewardBasket)) continue;
        owner.switchToActivate = this;
        this.servesBasket = true;
      }
    }
    this.checkTarget = checkCollisionWith === null ? null : find(checkCollisionWith);
  }

  switchOn(): void {
    const { maxActivation, deactivationType } = this.settings;
    if (this.isTurningOn) return;
    // -1 means no limit. With a maxActivation of 1, a second activation returns here and sends
    // nothing.
    if (maxActivation !== -1 && this.activationCount >= maxActivation) return;
    this.activationCount++;
    this.look?.show(true, false);
    if (deactivationType === "timer") this.offTimer.activate();
    // Set before the orders go out, so that objects that ask during them already see the switch as
    // on.
    this.isOn = true;
    this.isTurningOn = true;
    // An error in a target mustn't leave the flag set, or the switch would ignore every later
    // call.
    try {
      this.rules.applyOn(this);
    } finally {
      this.isTurningOn = false;
    }
  }

  switchOff(isInitial = false): void {
    if (this.isTurningOff) return;
    this.look?.show(false, isInitial);
    // Fills the HP up again, so that shots can switch it on a second time.
    this.resetHP(this.maxHp);
    this.isOn = false;
    this.isTurningOff = true;
    try {
      this.rules.applyOff(this, isInitial);
    } finally {
      this.isTurningOff = false;
    }
  }

  /** Switches on or off, if the settings name this reason for it. */
  private react(reason: string): void {
    // One call makes at most one change. If both settings name "button", the first press switches
    // on and the second one off.
    if (this.isOn && this.settings.deactivationType === reason) this.switchOff();
    else if (!this.isOn && this.activationType === reason) this.switchOn();
  }

  private get activationType(): string {
    const { activationType } = this.settings;
    // None of the reasons given to react has this name, so none of them can switch it on. The
    // basket calls switchOn directly.
    if (this.servesBasket) return "rewardBasket";
    return TOUCHED.includes(activationType) ? "collisionEnter" : activationType;
  }

  override update(): void {
    // Must come before inContact is cleared, because it judges the touches since the last update.
    // A touch after update 1 is still seen in update 2; if none follows, update 3 finds the exit.
    this.checkContactExit();
    // Sends the orders in each step of the touch, even if the switch is already on, until
    // maxActivation is reached.
    if (this.inContact && !this.disabled && this.activationType === "collisionStay") this.switchOn();
    this.inContact = false;
    if (this.hasGravity) {
      this.physics.applyGravity();
      this.physics.snapToGround(COLLIDER_HURT_NO_COLLISION);
    }
    this.animation?.updateFrame();
    this.collision?.update();
    this.checkTarget?.clearCollisionCache();
    if (this.collision && this.checkTarget?.isColliding(this.collision)) this.onContact();
    const isMet = this.isConditionMet();
    if (isMet && !this.conditionHandled) this.switchOn();
    this.conditionHandled = isMet;
    // The timer is held at 0 while the condition is met, so the full time runs only after it has
    // ended.
    if (isMet) this.offTimer.count = 0;
    else if (this.offTimer.update(this.timeScale)) {
      this.offTimer.deactivate();
      this.switchOff();
    }
  }

  private isConditionMet(): boolean {
    const { partners, settings } = this;
    // Needed because every() is true for an empty list: with "and", a switch without partners
    // would count as met.
    if (partners.length === 0) return false;
    const condition = settings.logicCondition.toLowerCase();
    // With one of two partners on, "and" is false and "or" is true. Other texts are never met.
    return condition === "and" ? partners.every(isOn) : condition === "or" && partners.some(isOn);
  }

  /** Called in every step in which something touches the switch. */
  private onContact(): void {
    // A touch that begins while the switch is disabled counts as handled, too. Enabling the switch
    // during that touch doesn't make up for the reaction.
    if (!this.contactHandled && !this.disabled) this.react("collisionEnter");
    this.inContact = true;
    this.contactHandled = true;
  }

  /** Notices that the switch isn't touched any more. */
  private checkContactExit(): void {
    if (!this.contactHandled || this.inContact) return;
    if (this.isOn && !this.disabled) this.react("collisionExit");
    this.contactHandled = false;
  }

  override onCollision(other: GameObject): boolean {
    if (GameIds.isTypeSet300(other.typeId) && this.look) this.landOn(other);
    else if (other.enemy) this.onContact();
    return false;
  }

  /** Some objects carry a switch that falls on them. */
  private landOn(carrier: GameObject): void {
    const half = (this.collision?.getHeight() ?? 0) / 2;
    const top = carrier.collision?.getTop() ?? 0;
    // Here y grows downwards. With a carrier top of 300 and a half of 20, nothing happens at y
    // 275, where the lower edge is 295. At y 285 it is 305, and the switch is set to 300 - 20 + 3
    // = 283.
    if (carrier.grounded || this.position.y + half <= top) return;
    this.velocity.y = 0;
    this.grounded = true;
    carrier.addChild(this);
    this.position.y = top - half + DECK_DEPTH;
  }

  override takeDamage(source: Entity, amount: number): void {
    // A switch whose HP are used up takes no more shots until switchOff has filled them again.
    if (this.disabled || source.side !== Side.PLAYER || this.hp <= 0) return;
    this.hp = Math.max(0, this.hp - amount);
    if (this.hp === 0) this.switchOn();
  }

  // Events and orders.

  override onExternalEvent(code: number, source: Entity): void {
    if (code === ExternalEvent.PLAYER_CONTACT && !this.checkTarget) this.onContact();
    else if (code === ExternalEvent.RELEASED_BY_WAVE) this.switchOn();
    else if (code === ExternalEvent.PLAYER_ACTION && !this.disabled) this.react("playerAction");
    else if (code === ExternalEvent.BUTTON) this.react("button");
    else super.onExternalEvent(code, source);
  }

  override onActivate(): void {
    if (!this.isOn) this.react("automatic");
  }

  override onDeactivate(): void {
    super.onDeactivate();
    if (this.isOn) this.react("automatic");
  }

  static override readonly orders = {
    ignoreCollisions: inside(
      flag((trigger, isOn) => {
        // Blocks touches, shots and the player's action, but not buttons, partners or the order
        // activate.
        trigger.disabled = isOn;
      }),
    ),
    deactivate: inside(looseFlag((trigger, isOn) => isOn && trigger.switchOff())),
    activate: inside(looseFlag((trigger, isOn) => (isOn ? trigger.switchOn() : trigger.switchOff()))),
  } satisfies Orders<Switch_v2>;

  override animationStateComplete(animationId: number): void {
    this.look?.onComplete(animationId);
  }

  // Being on the map.

  override resetGameObject(): void {
    // A switch that has a parent keeps its place instead of returning to where the map put it.
    if (!this.hasParent() && this.mapInfo) this.position.setPoint(this.mapInfo.position);
    this.velocity.setZero();
    this.grounded = this.inContact = this.contactHandled = this.conditionHandled = false;
    this.disabled = this.settings.activationType === "lastWave";
    this.offTimer.deactivate();
    this.switchOff(true);
  }

  override shouldUpdateObject(rect: Rect): boolean {
    // A running timer must also run out off the screen, or the switch would stay on.
    return this.offTimer.active || super.shouldUpdateObject(rect);
  }

  override removeWithParent(): boolean {
    // A switch that has landed on a carrier stays in the level when the carrier is removed.
    return false;
  }

  override updateObjectBounds(): void {
    const { collision } = this;
    if (!collision) return;
    this.left = collision.getLeft();
    this.right = collision.getRight();
    this.top = collision.getTop();
    this.bottom = collision.getBottom();
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.look) GameSkeleton.drawSkeleton(batch, this.look.gameSkeleton.skeleton, camera);
  }

  override paintDebug(batch: Batch, camera: Point): void {
    this.paintDebugText(batch, this.isOn ? "on " : "off ", -50, camera);
    if (this.maxHp > 0) this.paintDebugText(batch, `Switch HP: ${this.hp}`, 0, camera);
  }
}

const isOn = (partner: Switch_v2) => partner.isOn;

MapEntityFactory.register({
  name: "SWITCH",
  settings: [switchSettings],
  orders: Switch_v2.orders,
  create(map, description) {
    const made = new Switch_v2(description);
    if (!description.has("parentWave")) return made;
    // Add the switch to the map at once. Other members of a wave wait until their wave begins.
    map.waveMemberByName.put(made.name, made);
    // Added here and not through the return value, which is null because the switch is already on
    // the map.
    MapEntityFactory.addEntityToMap(map, made, made.name);
    return null;
  },
});
