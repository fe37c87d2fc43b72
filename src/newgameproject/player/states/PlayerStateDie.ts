/*
 * Takes a player through death: entering the state counts the death, empties his hit points,
 * shakes the camera, starts a fitting animation and sets the timer going. From then on
 * `updateState` only runs that timer, in place of the movement in the base class, and calls
 * `health.comeBack()` when it ends. It never names a next state, so the change of state has to
 * come from elsewhere. `killer`, `damageKind` and `freezesCamera` must be set before `enterState`,
 * which reads them.
 */
import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../../skeletal/AnimationEventListener.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import type { AnimationRole } from "../animationFamilies.ts";
import { DamageKind } from "../DamageKind.ts";
import type { PlayerBody } from "../PlayerBody.ts";
import { PlayerConstants } from "../PlayerConstants.ts";
import type { PlayerHealth } from "../PlayerHealth.ts";
import { reportDeath } from "../reportDeath.ts";
import { StateId } from "./PlayerState.ts";
import { PlayerStateMoveAbstract } from "./PlayerStateMoveAbstract.ts";

const SECONDS_DEAD = 1.2;
const EVENT_CRY = 169;
const JOLT = PlatformService.getAnimID("shakeMedium");

/** The player falls, vanishes for a moment and comes back. */
export class PlayerStateDie extends PlayerStateMoveAbstract {
  readonly id = StateId.DIE;
  killer: Entity | null = null;
  damageKind: number = DamageKind.BLOW;
  freezesCamera = false;
  private hasCried = false;
  private facingBefore = 1;
  private readonly respawnTimer = new Timer(SECONDS_DEAD);

  constructor(
    player: PlayerBody,
    private readonly health: PlayerHealth,
  ) {
    super(player);
  }

  enterState(): void {
    const { player } = this;
    this.hasCried = false;
    ScoreManager.deaths++;
    player.hp = 0;
    GameManager.camera.skeletonShake.start(JOLT, 1);
    // Has to be saved before `fallBack` may turn the player round. `exitState` restores it.
    this.facingBefore = player.facing;
    const death = this.chooseDeath();
    if (death === "die1" && PolygonMap.currentMap?.isOnLand) this.fallBack();
    this.play(death);
    if (this.freezesCamera) this.health.freezeCamera();
    this.respawnTimer.activate();
    reportDeath(player, String(PlayerProfile.lives));
  }

  /**
   * A crush gives `die1` with or without a killer. Otherwise a killer leaves the choice between
   * two animations to chance, as does a shock without one, while any other death without a killer
   * gives `die2`. The choice matters beyond the looks, because only `die1` can throw the player
   * back.
   */
  private chooseDeath(): AnimationRole {
    const { killer, damageKind } = this;
    const isShock = damageKind === DamageKind.SHOCK;
    const isSecond = PlatformService.getRandomInt(0, 2) === 1;
    if (damageKind === DamageKind.CRUSH) return "die1";
    if (killer) {
      if (isShock) return isSecond ? "dieShock2" : "dieShock1";
      return isSecond ? "die2" : "die1";
    }
    if (isShock) return isSecond ? "dieShock1" : "dieShock2";
    return "die2";
  }

  /**
   * Throws the player back from the blow, with his face towards it. Only on land, because seen from above a plane would
   * just be mirrored.
   */
  private fallBack(): void {
    const { player, killer } = this;
    const { bullet = null, gameObject = null } = killer ?? {};
    // The bullet's flight decides first, then the direction in which the killer moves, and last
    // the side behind the player. A bullet with a horizontal velocity of -12 pushes him to the
    // left, so he ends up facing right.
    const push = bullet ? bullet.velocity.x : (gameObject?.moveDirection ?? -player.facing);
    player.moveDirection = Utility.signNonZero(push);
    player.facing = -player.moveDirection;
    player.velocity.x = player.config.dieSpeed;
  }

  private play(role: AnimationRole): void {
    const { player } = this;
    const { animation, constants } = player;
    // Without an animation the death still runs its course, because the timer doesn't depend on
    // it.
    if (!animation) return;
    // Must be asked before `setAnimation` replaces the animation that the answer depends on. After
    // a jump the position is moved by the feet offset, so the pose and the collision shape are
    // then brought up to date at once.
    const wasJumping = PlayerConstants.isJumping(animation.currentAnimation);
    if (wasJumping) player.position.y += player.feetOffset;
    animation.setAnimation(constants.getAnimation(role), true, 1);
    if (!wasJumping) return;
    animation.updateFrame();
    player.collision?.update();
  }

  /**
   * Clears only the killer. `damageKind` and `freezesCamera` keep their values until someone sets
   * them again.
   */
  override exitState(): void {
    this.player.facing = this.facingBefore;
    this.killer = null;
    this.respawnTimer.deactivate();
  }

  override stateAnimationEvent({ int }: Readonly<AnimationEvent>): void {
    // The flag limits the player to one cry for each death, however often the event comes.
    if (int !== EVENT_CRY || this.hasCried) return;
    this.hasCried = true;
    const isFirst = PlatformService.getRandomInt(0, 2) === 0;
    SoundRegistry.playSound(isFirst ? flightSounds.deathCry1 : flightSounds.deathCry2);
  }

  override updateState(): number | null {
    // A player pays with a life in the middle of the animation, which runs in his own time. With any other timer, slow
    // motion would bring him back before that.
    if (this.respawnTimer.update(this.player.timeScale)) this.health.comeBack();
    return null;
  }
}
