import { DictionaryKeyValue } from "../platform/DictionaryKeyValue.ts";
import type { TX4Action } from "../platform/inputmapping/TX4Action.ts";

/** The kart, or whatever else the keys drive. */
export interface ControllerListener {
  actionPressed(action: TX4Action): void;
  actionReleased(action: TX4Action): void;
  releaseAllActions(): void;
}

/** Turns the keys of one player into actions of the object that the player drives. */
export class KeyboardController {
  static controllers = new DictionaryKeyValue<number, KeyboardController>();
  static locked = false;

  listener: ControllerListener | null = null;

  static initControllers(): void {}
  static clearListeners(): void {}
  static resetControllers(): void {}
  static assignListener(_listener: ControllerListener, _player: number): void {}
  static releaseAll(): void {}
  static releaseKeys(_player: number): void {}
  static releaseAndLock(_player: number): void {}
  static updateControllers(): void {}
  static paint(): void {}
  static keyPressed(_controller: KeyboardController, _key: number): void {}
  static keyReleased(_controller: KeyboardController, _key: number): void {}
}
