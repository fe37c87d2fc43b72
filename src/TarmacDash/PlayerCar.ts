import type { GameObject } from "../gamemanager/GameObject.ts";
import type { ControllerListener } from "../gamemanager/KeyboardController.ts";
import { PlayerProfile } from "../newgameproject/PlayerProfile.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import type { TX4Action } from "../platform/inputmapping/TX4Action.ts";
import type { AICar } from "./AICar.ts";
import { Kart } from "./Kart.ts";

/** The kart that the player drives. The loader makes it and puts it into `ViewTarmacDashNew.playerCar`. */
export class PlayerCar extends Kart implements ControllerListener {
  /** Top speed; the loader sets both. */
  static playerSpeed = 100;
  static basePlayerSpeed = 100;

  /** Steps since the start. */
  steps = 0;
  jumpCount = 0;
  takedowns = 0;
  /** Draws coins near. */
  magnet = false;
  /** The rival that projectiles are aimed at. */
  shootTarget: AICar | null = null;

  constructor() {
    super(1, PlayerProfile.selectedCharacter?.gameplayFolder ?? "Images/Player/gamePlay/1", "playerLayer");
    this.name = "You";
  }

  override update(): void {}
  /** The kart, its item, and the marks of rivals close behind. */
  paintOnRoad(_batch: Batch): void {}

  usePowerUp(): void {}
  get isBoosting(): boolean {
    return false;
  }
  startBoost(): void {}
  /** Half a second more. */
  extendBoost(): void {}
  /** From 1 to 0. */
  boostRemaining(): number {
    return 0;
  }
  rewardTakedown(): void {}
  revive(): void {}

  override onCollision(_other: GameObject): boolean {
    return false;
  }
  actionPressed(_action: TX4Action): void {}
  actionReleased(_action: TX4Action): void {}
  releaseAllActions(): void {}

  override paint(): void {}
  override initialize(): void {}
  override resetGameObject(): void {}
  override delayedUpdate(): void {}
  override animationEvent(): void {}
  override animationStateComplete(): void {}
}
