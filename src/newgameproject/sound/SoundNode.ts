import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { Cinematic } from "../../gamemanager/entity/EntityWorld.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { SoundArea, soundAreaSettings } from "./SoundArea.ts";
import { SoundRegistry } from "./SoundRegistry.ts";

/** An area of a level that makes a sound, as loud as the node is at that time. */
export class SoundNode extends SoundArea {
  private readonly soundId: number;
  private instance = -1;
  /** The volume that the sound has now. */
  private loudness = 0;
  /** Once is enough for the area; switches and scripts can start it again. */
  private hasStarted = false;
  /** It would go on if it could be heard. */
  private isSilenced = false;

  constructor(record: EntityMapInfo) {
    super(record);
    this.soundId = PlatformService.getAnimID(this.file);
    SoundRegistry.registerSound(this.soundId, this.file);
  }

  override update(): void {
    if (!this.hasStarted && this.isEntered()) {
      this.hasStarted = true;
      this.playSound();
    }
    const loudness = this.volume * this.volumeScale;
    if (this.isSilenced && this.loopCount === -1 && loudness > 0) this.playSound();
    if (loudness === this.loudness || !this.isSounding()) return;
    this.loudness = loudness;
    if (loudness > 0) SoundRegistry.getSound(this.soundId)?.setVolume(this.instance, loudness);
    else this.silence();
  }

  private isSounding(): boolean {
    return SoundRegistry.isPlaying(this.soundId, this.instance);
  }

  private playSound(): void {
    if (this.isSounding()) return;
    this.loudness = this.volume * this.volumeScale;
    this.isSilenced = this.loudness <= 0;
    if (this.isSilenced) return;
    this.instance = SoundRegistry.playSoundVolume(this.soundId, this.loudness, this.loopCount === -1);
  }

  private silence(): void {
    if (!this.isSounding()) return;
    this.stopSound();
    this.isSilenced = true;
  }

  private stopSound(): void {
    if (this.instance !== -1) SoundRegistry.stopSound(this.soundId, this.instance);
    this.isSilenced = false;
  }

  /** The camera has left, or the scene is over. */
  override stopAnimation(): void {
    super.stopAnimation();
    this.silence();
  }

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    if (attribute.toLowerCase() !== "playsound") return;
    if (Number(value) === 0) this.stopSound();
    else this.playSound();
  }

  override onScriptAction(action: string, params: readonly string[], cinematic: Cinematic | null): void {
    super.onScriptAction(action, params, cinematic);
    if (action === "playSound") this.playSound();
    if (action === "stopSound") this.stopSound();
  }
}

MapEntityFactory.register({
  type: "SOUNDNODE",
  settings: [soundAreaSettings],
  create: (_map, description) => new SoundNode(description),
});
