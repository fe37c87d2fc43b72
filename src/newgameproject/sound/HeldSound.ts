/*
 * Keeps one looping instance of a sound, and each `update` raises its volume by a tenth of what is
 * left: 0.1, 0.19, 0.271.
 */
import { Utility } from "../../gamemanager/Utility.ts";
import { SoundRegistry } from "./SoundRegistry.ts";

const FIRST_VOLUME = 0.1;
const SILENT = -1;

/** What is heard as long as something burns. It begins softly, and ends nobody else's. */
export class HeldSound {
  private id = 0;
  private instance = SILENT;
  private volume = 0;

  start(id: number): void {
    this.stop();
    this.id = id;
    this.volume = FIRST_VOLUME;
    this.instance = SoundRegistry.playSoundVolume(id, FIRST_VOLUME, true);
  }

  update(): void {
    if (this.instance === SILENT) return;
    this.volume = Utility.lerp(this.volume, 1, 0.1);
    SoundRegistry.getSound(this.id)?.setVolume(this.instance, this.volume);
  }

  stop(): void {
    // The registry takes -1 as all instances, so without this check other players of the sound
    // would fall silent.
    if (this.instance !== SILENT) SoundRegistry.stopSound(this.id, this.instance);
    this.instance = SILENT;
  }
}
