import { InputDeviceMappingAbstract } from "./InputDeviceMappingAbstract.ts";
import type { InputToGameMapper } from "./InputToGameMapper.ts";
import { PlatformKey } from "./PlatformKey.ts";
import { TX4Action } from "./TX4Action.ts";

/** An action that has lost its key to another one is saved under this code, so that it stays in the list. */
const DISPLACED = -999;

/** The button on the screen that asked for a new key. */
export interface RemapElement {
  toggle(): void;
}

/** The actions of the keyboard's keys. The player can change them. */
export class KeyboardMapping extends InputDeviceMappingAbstract {
  /** Called when the choice of a new key ends, so that the screen can show the new bindings. */
  static onRemapEnd: () => void = () => {};

  remapping = false;
  remapAction: TX4Action | null = null;
  remapElement: RemapElement | null = null;
  /** The key that the player has pressed for this action, or null until he does. */
  remapKey: number | null = null;
  private readonly heldActions = new Map<number, TX4Action | null>();

  constructor(private readonly owner: InputToGameMapper) {
    super("keyboardMap_", [
      [PlatformKey.UP, TX4Action.UP],
      [PlatformKey.DOWN, TX4Action.DOWN],
      [PlatformKey.LEFT, TX4Action.LEFT],
      [PlatformKey.RIGHT, TX4Action.RIGHT],
      [PlatformKey.W, TX4Action.UP],
      [PlatformKey.A, TX4Action.LEFT],
      [PlatformKey.S, TX4Action.DOWN],
      [PlatformKey.D, TX4Action.RIGHT],
      [PlatformKey.SPACE, TX4Action.JUMP],
      [PlatformKey.Q, TX4Action.SHOOT],
      [PlatformKey.L_SHIFT, TX4Action.STOP_PLAYER],
      // Ctrl isn't used, because together with W, which is often held, it would close the page.
      [PlatformKey.E, TX4Action.CHARGE_GUN],
      [PlatformKey.F, TX4Action.THROW],
      [PlatformKey.Z, TX4Action.CYCLE_GUNS],
      [PlatformKey.G, TX4Action.USE_GADGET],
    ]);
    this.loadSaved();
  }

  getKeysText(action: TX4Action): string {
    const names = this.codesOf(action).map(PlatformKey.nameOf);
    return names.filter((name) => name !== "").join(",");
  }

  mappedPress(key: number, player: number, action = this.bindings.get(key)): void {
    if (action) this.owner.actionPressed(action, player, key);
    this.heldActions.set(key, action);
  }

  /**
   * Ends the action that this key's press began, even if the key is now bound to another one. Returns false if there
   * was none.
   */
  mappedRelease(key: number, player: number): boolean {
    const action = this.heldActions.get(key);
    if (!action) return false;
    this.heldActions.set(key, null);
    this.owner.actionReleased(action, player, key);
    return true;
  }

  assign(key: number, action: TX4Action): void {
    const displaced = this.bindings.get(key);
    if (displaced && displaced !== action) this.bindings.put(DISPLACED, displaced);
    this.bindings.put(key, action);
  }

  /**
   * Binds the next key that is pressed and released to the action. An earlier action that still waits for a key stops
   * waiting.
   */
  startRemap(action: TX4Action, element: RemapElement): void {
    if (this.remapping) this.endRemap();
    this.remapping = true;
    this.remapAction = action;
    this.remapElement = element;
    this.remapKey = null;
  }

  takeRemapKey(): void {
    if (this.remapAction && this.remapKey !== null) this.assign(this.remapKey, this.remapAction);
    this.endRemap();
  }

  endRemap(): void {
    this.remapping = false;
    this.remapAction = null;
    KeyboardMapping.onRemapEnd();
    this.remapElement?.toggle();
  }
}
