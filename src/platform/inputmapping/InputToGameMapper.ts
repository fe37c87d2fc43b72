import type { GameInput } from "../page/GameLink.ts";
import { GameKey } from "./GameKey.ts";
import { KeyboardMapping } from "./KeyboardMapping.ts";
import { PlatformKey } from "./PlatformKey.ts";
import type { TX4Action } from "./TX4Action.ts";
import { XboxMapping } from "./XboxMapping.ts";

const NONE = -999;

/** How far a stick must be pushed to count as held. */
const STICK_HELD = 0.5;
/** Steps between two moves of the focus while a stick or an arrow key is held. */
export const REPEAT_STEPS = 31;

/** The game's codes for keys without a binding. */
const KEY_CODES = new Map<number, number>([
  [PlatformKey.UP, GameKey.UP],
  [PlatformKey.DOWN, GameKey.DOWN],
  [PlatformKey.LEFT, GameKey.LEFT],
  [PlatformKey.RIGHT, GameKey.RIGHT],
  [PlatformKey.ENTER, GameKey.ENTER],
  [PlatformKey.BACKSPACE, GameKey.BACKSPACE],
  [PlatformKey.PAGE_UP, GameKey.PAGE_UP],
  [PlatformKey.PAGE_DOWN, GameKey.PAGE_DOWN],
  [PlatformKey.L_CTRL, GameKey.CHARGE_GUN],
  [PlatformKey.SPACE, GameKey.JUMP],
  [PlatformKey.TAB, GameKey.TAB],
  [PlatformKey.L_SHIFT, GameKey.STOP_PLAYER],
]);
const ZERO_KEY = 7;
KEY_CODES.set(ZERO_KEY, GameKey.DIGIT_0);
for (let digit = 1; digit <= 9; digit++) KEY_CODES.set(ZERO_KEY + digit, GameKey.DIGIT_1 + digit - 1);
const UNUSED_LETTERS: readonly number[] = [PlatformKey.O, PlatformKey.V];
for (let letter = 0; letter < 26; letter++) {
  const key = PlatformKey.A + letter;
  if (!UNUSED_LETTERS.includes(key)) KEY_CODES.set(key, GameKey.A + letter);
}

/**
 * The player binds these keys for flights only. In menus they always move the focus, and in a race they always drive
 * the kart.
 */
const FLIGHT_ONLY_BINDINGS: readonly number[] = [
  PlatformKey.UP,
  PlatformKey.DOWN,
  PlatformKey.LEFT,
  PlatformKey.RIGHT,
  PlatformKey.SPACE,
];

/** The game never receives the release of these keys. */
const PRESS_ONLY: readonly number[] = [PlatformKey.C, PlatformKey.X];

/** Turns the keys and sticks of one player into the game's own codes. */
export class InputToGameMapper {
  /**
   * True while the player flies a plane. Keys then trigger their bound actions, and a stick can point in two directions
   * at once. In a race or a menu, a stick pushed sideways must not also count as up.
   */
  static isFlying = false;
  /**
   * How far the stick is pushed to the right and down in a flight. The length is at most 1, and 0 while the stick only
   * trembles.
   */
  static readonly lean = { x: 0, y: 0 };

  /** The digits choose guns directly, so an action that chooses a gun needs no code. */
  private static readonly actionCodes: Partial<Record<TX4Action, number>> = {
    DOWN: GameKey.DOWN,
    UP: GameKey.UP,
    LEFT: GameKey.LEFT,
    RIGHT: GameKey.RIGHT,
    SHOOT: GameKey.SHOOT,
    JUMP: GameKey.JUMP,
    THROW: GameKey.THROW,
    STOP_PLAYER: GameKey.STOP_PLAYER,
    CHARGE_GUN: GameKey.CHARGE_GUN,
    CYCLE_GUNS: GameKey.CYCLE_GUNS,
    USE_GADGET: GameKey.USE_GADGET,
  };

  readonly keyboardMapping = new KeyboardMapping(this);
  readonly padMapping = new XboxMapping(this);
  /** How far the stick is pushed to the right and up, from -1 to 1. */
  stickX = 0;
  stickY = 0;

  private lastVerticalCode = 0;
  private lastHorizontalCode = 0;
  private repeatCounter = REPEAT_STEPS - 1;
  /** The number of keys and buttons that hold each action. The action ends when the last of them is released. */
  private readonly holders = new Map<TX4Action, number>();
  /** The key that cancelled the choice of a new key. Its release is ignored, or it would close the menu, too. */
  private spentKey = NONE;

  constructor(private readonly game: GameInput) {}

  /** True if a stick moves the focus of a menu. Otherwise its directions count as held keys. */
  get stickNavigation(): boolean {
    return !this.game.isSteered() && !this.isRemapping();
  }

  keyDown(key: number, player: number): void {
    if (this.abandonsRemap(key)) {
      this.spentKey = key;
      return;
    }
    if (this.padMapping.remapWaiting) return;
    if (this.keyboardMapping.remapping) {
      this.keyboardMapping.remapKey = key;
      return;
    }
    const isInFlight = InputToGameMapper.isFlying && this.game.isSteered();
    const { keyboardMapping } = this;
    const isFixed = !isInFlight && FLIGHT_ONLY_BINDINGS.includes(key);
    const bindings = isFixed ? keyboardMapping.defaultBindings : keyboardMapping.bindings;
    if (bindings.containsKey(key)) {
      keyboardMapping.mappedPress(key, player, bindings.get(key));
      return;
    }
    const code = KEY_CODES.get(key);
    if (code !== undefined) this.game.keyPressed(code, player);
  }

  keyUp(key: number, player: number): void {
    const isSpent = key === this.spentKey;
    if (isSpent) this.spentKey = NONE;
    if (isSpent || this.abandonsRemap(key)) return;
    if (this.padMapping.remapWaiting) {
      this.padMapping.remapWaiting = false;
    } else if (this.keyboardMapping.remapping && this.keyboardMapping.remapKey === key) {
      this.keyboardMapping.takeRemapKey();
    } else if (key === PlatformKey.ESCAPE) {
      this.game.onBackKey();
    } else if (!this.keyboardMapping.mappedRelease(key, player)) {
      const code = KEY_CODES.get(key);
      if (code !== undefined && !PRESS_ONLY.includes(key)) this.game.keyReleased(code, player);
    }
  }

  /** Begins an action. `key` is the key that triggers it, if it was one. */
  actionPressed(action: TX4Action, player: number, key = NONE): void {
    this.holders.set(action, (this.holders.get(action) ?? 0) + 1);
    const code = InputToGameMapper.actionCodes[action];
    if (code !== undefined) this.game.keyPressed(code, player, KEY_CODES.get(key));
  }

  actionReleased(action: TX4Action, player: number, key = NONE): void {
    const holders = (this.holders.get(action) ?? 1) - 1;
    this.holders.set(action, holders);
    if (holders > 0) return;
    const code = InputToGameMapper.actionCodes[action];
    if (action === "PAUSE") this.game.onBackKey();
    else if (code !== undefined) this.game.keyReleased(code, player, KEY_CODES.get(key));
  }

  isRemapping(): boolean {
    return this.keyboardMapping.remapping || this.padMapping.remapWaiting;
  }

  cancelRemap(): void {
    this.padMapping.remapWaiting = false;
    this.keyboardMapping.endRemap();
  }

  /** Moves the focus while a stick is held, at once and then again and again. Runs once per update step. */
  update(player: number): void {
    if (!this.stickNavigation) return;
    this.repeatCounter++;
    const verticalCode = directionCode(this.stickY, GameKey.UP, GameKey.DOWN);
    const horizontalCode = directionCode(this.stickX, GameKey.RIGHT, GameKey.LEFT);
    const isNew =
      (verticalCode !== NONE && verticalCode !== this.lastVerticalCode) ||
      (horizontalCode !== NONE && horizontalCode !== this.lastHorizontalCode);
    if (isNew) this.repeatCounter = REPEAT_STEPS;
    this.lastVerticalCode = verticalCode;
    this.lastHorizontalCode = horizontalCode;
    if (this.repeatCounter < REPEAT_STEPS) return;
    this.repeatCounter = 0;
    const code = verticalCode !== NONE ? verticalCode : horizontalCode;
    if (code === NONE) return;
    this.game.keyPressed(code, player);
    this.game.keyReleased(code, player);
  }

  private abandonsRemap(key: number): boolean {
    const abandons =
      this.keyboardMapping.remapping && (key === PlatformKey.ESCAPE || key === PlatformKey.ENTER);
    if (abandons) this.keyboardMapping.endRemap();
    return abandons;
  }
}

function directionCode(deflection: number, positive: number, negative: number): number {
  if (deflection > STICK_HELD) return positive;
  return deflection < -STICK_HELD ? negative : NONE;
}
