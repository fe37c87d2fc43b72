import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { ObjectSound } from "../../../gamemanager/entity/ObjectSound.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { SoundArea, soundAreaSettings } from "./SoundArea.ts";

/** An area of a level that makes a sound. */
export class SoundNode extends SoundArea {
  private readonly sound = new ObjectSound(this.file, this.volume, this.loopCount);

  override update(): void {
    if (!this.started && this.isEntered()) {
      this.started = true;
      this.sound.start(this.volumeScale);
    }
    this.sound.update(this.volumeScale);
  }

  /** The camera has left, or the scene is over. */
  override stopAnimation(): void {
    super.stopAnimation();
    this.sound.silence();
  }

  private setSounding(isSounding: boolean): void {
    if (isSounding) this.sound.start(this.volumeScale);
    else this.sound.stop();
  }

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    const order = attribute.toLowerCase();
    const isOn = Number(value) !== 0;
    if (order === "playsound") this.setSounding(isOn);
    if (order === "stopsound" && isOn) this.setSounding(false);
  }
}

MapEntityFactory.register({
  type: "SOUNDNODE",
  settings: [soundAreaSettings],
  create: (_map, description) => new SoundNode(description),
});
