import type { GameInput } from "../page/GameLink.ts";
import { KeyboardMapping } from "./KeyboardMapping.ts";
import { PlatformKey } from "./PlatformKey.ts";
import type { TX4Action } from "./TX4Action.ts";
import { XboxMapping } from "./XboxMapping.ts";

const UP = 114;
const DOWN = 115;
const LEFT = 116;
const RIGHT = 117;
const NONE = -999;

/** Deflection from which a stick counts as held. */
const STICK_HELD = 0.5;
/** Update steps between two moves of the focus while the stick is held. */
const REPEAT_STEPS = 30;

const ACTION_CODES: Partial<Record<TX4Action, number>> = {
  DOWN,
  UP,
  LEFT,
  RIGHT,
  SHOOT: 150,
  JUMP: 176,
  THROW: 155,
  STOP_PLAYER: 179,
  CHARGE_GUN: 125,
  CYCLE_GUNS: 175,
  PAUSE: 111,
};

/** Game codes of keys that no binding names. */
const KEY_CODES = new Map<number, number>([
  [PlatformKey.UP, UP],
  [PlatformKey.DOWN, DOWN],
  [PlatformKey.LEFT, LEFT],
  [PlatformKey.RIGHT, RIGHT],
  [PlatformKey.ENTER, 118],
  [PlatformKey.BACKSPACE, 122],
  [PlatformKey.PAGE_UP, 123],
  [PlatformKey.PAGE_DOWN, 124],
  [PlatformKey.L_CTRL, 125],
  [PlatformKey.SPACE, 176],
  [PlatformKey.TAB, 178],
  [PlatformKey.L_SHIFT, 179],
]);
const ZERO_KEY = 7;
KEY_CODES.set(ZERO_KEY, 113);
for (let digit = 1; digit <= 9; digit++) KEY_CODES.set(ZERO_KEY + digit, 103 + digit);
const UNUSED_LETTERS: readonly number[] = [PlatformKey.O, PlatformKey.V];
for (let letter = 0; letter < 26; letter++) {
  const key = PlatformKey.A + letter;
  if (!UNUSED_LETTERS.includes(key)) KEY_CODES.set(key, 150 + letter);
}

/** Keys whose release the game never hears of. */
const PRESS_ONLY: readonly number[] = [PlatformKey.C, PlatformKey.X];

/** Turns the keys and sticks of one player into the game's own codes. */
export class InputToGameMapper {
  /** While on, a stick moves the focus of menus; while off, its directions are held like keys. */
  static stickNavigation = false;

  readonly keyboardMapping = new KeyboardMapping(this);
  readonly padMapping = new XboxMapping(this);
  /** Deflection to the right and upwards, -1 to 1. */
  stickX = 0;
  stickY = 0;

  private lastVerticalCode = 0;
  private lastHorizontalCode = 0;
  private repeatCounter = REPEAT_STEPS;

  constructor(private readonly game: GameInput) {}

  keyDown(key: number, player: number): void {
    if (this.abandonsRemap(key)) return;
    if (this.padMapping.remapWaiting) return;
    if (this.keyboardMapping.bindings.containsKey(key)) {
      this.keyboardMapping.mappedPress(key, player);
      return;
    }
    const code = KEY_CODES.get(key);
    if (code !== undefined) this.game.keyPressed(code, player);
  }

  keyUp(key: number, player: number): void {
    if (this.abandonsRemap(key)) return;
    if (this.padMapping.remapWaiting) {
      this.padMapping.remapWaiting = false;
    } else if (key === PlatformKey.ESCAPE) {
      this.game.onBackKey();
    } else if (this.keyboardMapping.bindings.containsKey(key)) {
      this.keyboardMapping.mappedRelease(key, player);
    } else {
      const code = KEY_CODES.get(key);
      if (code !== undefined && !PRESS_ONLY.includes(key)) this.game.keyReleased(code, player);
    }
  }

  actionPressed(action: TX4Action, player: number): void {
    const code = ACTION_CODES[action];
    if (code !== undefined) this.game.keyPressed(code, player);
  }

  actionReleased(action: TX4Action, player: number): void {
    const code = ACTION_CODES[action];
    if (code !== undefined) this.game.keyReleased(code, player);
  }

  isRemapping(): boolean {
    return this.keyboardMapping.remapping || this.padMapping.remapWaiting;
  }

  cancelRemap(): void {
    this.padMapping.remapWaiting = false;
    this.keyboardMapping.endRemap();
  }

  resumeStickNavigation(): void {
    InputToGameMapper.stickNavigation = true;
  }

  /** Runs once per update step: a held stick moves the focus at once, then again and again. */
  update(player: number): void {
    if (!InputToGameMapper.stickNavigation) return;
    this.repeatCounter++;
    const vertical = directionCode(this.stickY, UP, DOWN);
    const horizontal = directionCode(this.stickX, RIGHT, LEFT);
    const isNew =
      (vertical !== NONE && vertical !== this.lastVerticalCode) ||
      (horizontal !== NONE && horizontal !== this.lastHorizontalCode);
    if (isNew) this.repeatCounter = REPEAT_STEPS + 1;
    this.lastVerticalCode = vertical;
    this.lastHorizontalCode = horizontal;
    if (this.repeatCounter <= REPEAT_STEPS) return;
    this.repeatCounter = 0;
    const code = vertical !== NONE ? vertical : horizontal;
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
