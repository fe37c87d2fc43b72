/*
 * Starts one sound when its visitor enters the area, then hands the current volume to that sound
 * in each update. Switches start and stop the same sound directly, without the visitor.
 */
import { ObjectSound } from "../../../gamemanager/entity/ObjectSound.ts";
import { looseFlag, type Orders, request } from "../../../gamemanager/entity/orders.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { SoundArea, soundAreaSettings } from "./SoundArea.ts";

/** An area of a level that makes a sound. */
export class SoundNode extends SoundArea {
  /**
   * Field initialisers run after the constructor of `SoundArea`, so the file, volume and loop
   * count are set by now.
   */
  private readonly sound = new ObjectSound(this.file, this.volume, this.loopCount);

  override update(): void {
    if (!this.started && this.isEntered()) {
      this.started = true;
      this.sound.start(this.volumeScale);
    }
    this.sound.update(this.volumeScale);
  }

  /** Called when the camera has left, or the scene is over. */
  override stopAnimation(): void {
    super.stopAnimation();
    this.sound.silence();
  }

  /**
   * Leaves `started` as it is, so a sound that was switched off stays off for a visitor who has
   * already entered.
   */
  private setSounding(isSounding: boolean): void {
    if (isSounding) this.sound.start(this.volumeScale);
    else this.sound.stop();
  }

  static override readonly orders = {
    playSound: looseFlag((node, isOn) => node.setSounding(isOn)),
    stopSound: request((node) => node.setSounding(false)),
  } satisfies Orders<SoundNode>;
}

MapEntityFactory.register({
  type: "SOUNDNODE",
  settings: [soundAreaSettings],
  orders: SoundNode.orders,
  create: (_map, description) => new SoundNode(description),
});
