import { InputDeviceMappingAbstract } from "./InputDeviceMappingAbstract.ts";
import type { InputToGameMapper } from "./InputToGameMapper.ts";
import { PlatformKey } from "./PlatformKey.ts";
import { TX4Action } from "./TX4Action.ts";

/** An action whose key was given to another one is kept under this code, so that it stays listed. */
const DISPLACED = -999;

/** The button that asked for a new key. */
export interface RemapElement {
  toggle(): void;
}

/** What the keys of the keyboard do, and the player's way to change it. */
export class KeyboardMapping extends InputDeviceMappingAbstract {
  /** Called when a remap ends, so that the screen that shows the bindings can refresh them. */
  static onRemapEnd: () => void = () => {};

  remapping = false;
  remapAction: TX4Action | null = null;
  remapElement: RemapElement | null = null;
  /** The key that went down since. */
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
      // Not Ctrl: with W, which is held all the time, it would close the page.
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

  /** Ends the action that the press began, whatever the key means by now. False when it began none. */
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

  /** The next key that is pressed and comes up is taken for the action; one that still waits for a key gives up. */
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
