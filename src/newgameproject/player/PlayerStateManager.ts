/*
 * Keeps exactly one state current and passes each step and each animation signal on to it. A state
 * can end itself by returning another state's id from its update, while outside code goes through
 * the request methods, which check the current id first. Both ways end in one switch that exits
 * the old state and enters the new one. Death and hurt take extra data, which is written into
 * their state objects before the switch, so that it is there on entry.
 */
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import type { Player } from "./Player.ts";
import { reportDeath } from "./reportDeath.ts";
import { type PlayerState, StateId } from "./states/PlayerState.ts";
import { PlayerStateDie } from "./states/PlayerStateDie.ts";
import { PlayerStateEmpty } from "./states/PlayerStateEmpty.ts";
import { PlayerStateHurt } from "./states/PlayerStateHurt.ts";
import { PlayerStatePlaneFly } from "./states/PlayerStatePlaneFly.ts";
import { PlayerStateVictory } from "./states/PlayerStateVictory.ts";

/**
 * Looked up once when the module loads, and used again for every death.
 */
const DIE = PlatformService.getAnimID("die");

/** Runs the player's current state, and decides what may interrupt it. */
export class PlayerStateManager {
  /**
   * Kept apart from the map because a death request writes its details into this object before
   * switching to it.
   */
  private readonly dying: PlayerStateDie;
  private readonly hurt: PlayerStateHurt;
  /**
   * Keyed by each state's own id, so two states with the same id would replace each other here.
   * The empty starting state isn't in it.
   */
  private readonly states: ReadonlyMap<number, PlayerState>;
  private current: PlayerState;

  /**
   * Reads the player's health and movement at once, so both must exist before the manager is made.
   */
  constructor(private readonly player: Player) {
    const { health, movement } = player;
    this.dying = new PlayerStateDie(player, health);
    this.hurt = new PlayerStateHurt(player, movement);
    const flying = new PlayerStatePlaneFly(player, movement);
    const states = [this.dying, this.hurt, flying, new PlayerStateVictory(player, movement)];
    this.states = new Map(states.map((state) => [state.id, state]));
    // Gives the first switch something to exit. Nothing in this class returns to it.
    this.current = new PlayerStateEmpty(player);
    // Flying is entered here, before the caller has received the finished manager.
    this.reset();
  }

  get currentId(): number {
    return this.current.id;
  }

  /** Makes the player fly again, whatever he was doing. */
  reset(): void {
    // Even a player who is flying already exits and enters the state again.
    this.switchTo(StateId.PLANE_FLY);
  }

  switchTo(id: number): void {
    const next = this.states.get(id);
    // An id without a state changes nothing, and the current state goes on.
    if (!next) return;
    const previous = this.current;
    // Set before both calls, so `currentId` already gives the new state while the old one exits.
    this.current = next;
    previous.exitState();
    next.enterState();
  }

  update(): void {
    // Null means that the state goes on. After a switch, the new state gets its first update in
    // the next call, not in this one.
    const next = this.current.updateState();
    if (next !== null) this.switchTo(next);
  }

  animationComplete(animation: number): void {
    // Goes to whichever state is current now, even if the animation was started under an earlier
    // one.
    this.current.stateAnimationComplete(animation);
  }

  animationEvent(event: Readonly<AnimationEvent>): void {
    this.current.stateAnimationEvent(event);
  }

  /** Starts the player's death, unless he is dying already or has won. */
  requestDeath(killer: Entity | null, kind: number, freezesCamera: boolean): void {
    // Being hurt doesn't protect from death, because only these two states are checked. A second
    // request while he is dying can't overwrite the first killer or report the death again.
    if (this.currentId === StateId.VICTORY || this.currentId === StateId.DIE) return;
    // These three must be set before the switch at the end, because the same state object serves
    // every death and would otherwise enter with the old values.
    this.dying.killer = killer;
    this.dying.damageKind = kind;
    this.dying.freezesCamera = freezesCamera;
    this.player.animation?.setAnimation(DIE, true, 1);
    reportDeath(this.player, "NA");
    this.player.stopPlayerSpawners();
    // Comes last, so the animation, the report and the spawners are handled while the old state is
    // still current.
    this.switchTo(StateId.DIE);
  }

  requestHurt(isShock: boolean): void {
    // A hit counts here only in flight. A second one while he is still hurt neither restarts that
    // state nor changes `isShock`.
    if (this.currentId !== StateId.PLANE_FLY) return;
    this.hurt.isShock = isShock;
    this.switchTo(StateId.HURT);
  }

  requestVictory(): void {
    // A repeated request doesn't enter the victory state a second time.
    if (this.currentId !== StateId.VICTORY) this.switchTo(StateId.VICTORY);
  }
}
