import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { paintFigure } from "../../gamemanager/gui/figures.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import { GameApp, type InputDevice } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEvent, AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { ItemKind } from "../gameobjects/PowerUpData.ts";
import { race } from "../race.ts";
import { raceSound } from "../raceSounds.ts";

/** The animation that shuffles the items sends this event when the player can use his item. */
const EVENT_READY = 7;
const PRESS = PlatformService.getAnimID("powerUpPress");
const BLANK = PlatformService.getAnimID("blank");
/**
 * The name of the key or button that uses the item, for each device. It is empty for pointers, which press the card
 * itself.
 */
const KEYS: Readonly<Record<InputDevice, string>> = { keyboard: "SPACE", pad: "A", pointer: "" };
const KEY = { y: 85, size: 0.42 } as const;

/**
 * The button for the player's item. When he gets one, it shuffles all items and stops at his. Pressing it uses the
 * item.
 */
export class ItemButton implements AnimationEventListener {
  readonly skeleton = new GameSkeleton(this, new SkeletonResources("Images/GameObjects/powerUp/", 0.5));
  private readonly boxes = new CollisionSkeleton(this.skeleton.skeleton);
  private isHeld = false;

  constructor(
    private readonly place: Bone,
    private readonly onReady: () => void,
  ) {
    this.skeleton.setAnimation(BLANK, 1);
    this.step();
  }

  update(): void {
    const isHeld = (race.playerCar?.heldItem ?? null) !== null;
    // The card disappears however the item was used: by finger, by key or by itself.
    if (this.isHeld && !isHeld) this.skeleton.setAnimation(PRESS, 1);
    this.isHeld = isHeld;
    if (this.isShown()) this.step();
  }

  private step() {
    const { skeleton } = this.skeleton;
    const { worldX, worldY, scaleX, scaleY } = this.place;
    skeleton.setPosition(worldX, worldY);
    skeleton.getRootBone()?.setScale(scaleX, scaleY);
    this.skeleton.update();
    this.boxes.update();
  }

  private isShown(): boolean {
    return this.isHeld || this.skeleton.currentAnimation === PRESS;
  }

  contains(x: number, y: number): boolean {
    return this.boxes.getBoundingBoxNameAt(x, y) === "boundingbox";
  }

  paint(batch: Batch, font: GameFont | null): void {
    if (this.isShown()) paintFigure(batch, this.skeleton);
    const { worldX, worldY } = this.place;
    const { heldItem = null, itemReady = false } = race.playerCar ?? {};
    // Shields need no press, so no key is shown for them.
    if (itemReady && heldItem?.kind !== ItemKind.shield)
      font?.drawStringCentered(batch, KEYS[GameApp.device], worldX, worldY + KEY.y, KEY.size);
  }

  onAnimationEvent({ int }: Readonly<AnimationEvent>): void {
    const kart = race.playerCar;
    if (int !== EVENT_READY || !kart) return;
    SoundRegistry.playSound(raceSound.itemReady, false);
    kart.itemReady = true;
    this.onReady();
  }

  onAnimationComplete(id: number): void {
    const item = race.playerCar?.heldItem;
    if (id === PRESS) this.skeleton.setAnimation(BLANK, 1);
    else if (id === item?.shuffleAnimation) this.skeleton.setAnimation(item.shuffleIdleAnimation, -1);
  }
}
