import type { GameInput } from "../page/GameLink.ts";
import { GameKey } from "./GameKey.ts";
import { KeyboardMapping } from "./KeyboardMapping.ts";
import { PlatformKey } from "./PlatformKey.ts";
import type { TX4Action } from "./TX4Action.ts";
import { XboxMapping } from "./XboxMapping.ts";

const NONE = -999;

/** Deflection from which a stick counts as held. */
const STICK_HELD = 0.5;
/** From one move of the focus to the next while a stick or an arrow key is held. */
export const REPEAT_STEPS = 31;

/** Game codes of keys that no binding names. */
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

/** The player binds his keys for flights. These move the focus in menus and drive a kart, whatever they do there. */
const FLIGHT_ONLY_BINDINGS: readonly number[] = [
  PlatformKey.UP,
  PlatformKey.DOWN,
  PlatformKey.LEFT,
  PlatformKey.RIGHT,
  PlatformKey.SPACE,
];

/** Keys whose release the game never hears of. */
const PRESS_ONLY: readonly number[] = [PlatformKey.C, PlatformKey.X];

/** Turns the keys and sticks of one player into the game's own codes. */
export class InputToGameMapper {
  /**
   * A plane is flown: every key does what the player has bound it to, and a stick held slantwise goes both ways. Elsewhere
   * up is no way to go, and a hard turn mustn't do what up does.
   */
  static isFlying = false;
  /** There, how far it leans to the right and down: up to 1 in all, and nothing while it only trembles. */
  static readonly lean = { x: 0, y: 0 };

  /** The guns' own digits choose them; a key that is bound to one does nothing. */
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
  /** Deflection to the right and upwards, -1 to 1. */
  stickX = 0;
  stickY = 0;

  private lastVerticalCode = 0;
  private lastHorizontalCode = 0;
  private repeatCounter = REPEAT_STEPS - 1;
  /** How many keys and buttons hold each action: it lasts until the last of them comes up. */
  private readonly holders = new Map<TX4Action, number>();
  /** It gave the search for a new key up. That was all: when it comes up, it doesn't also leave the menu. */
  private spentKey = NONE;

  constructor(private readonly game: GameInput) {}

  /** While on, a stick moves the focus of menus; while off, its directions are held like keys. */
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

  /** `key` is the key of the keyboard that does it, if one does. */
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

  /** Runs once per update step: a held stick moves the focus at once, then again and again. */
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
