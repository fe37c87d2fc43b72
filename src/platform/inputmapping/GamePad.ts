import type { GameInput } from "../page/GameLink.ts";
import { AxisInput } from "./AxisInput.ts";
import { GameKey } from "./GameKey.ts";
import { InputToGameMapper } from "./InputToGameMapper.ts";
import { TX4Action } from "./TX4Action.ts";
import { XboxMapping } from "./XboxMapping.ts";

/**
 * A pad as browsers report it: buttons in the order of the standard pad, and the left stick first, with right and down
 * positive.
 */
export interface PadState {
  readonly buttons: readonly { readonly pressed: boolean }[];
  readonly axes: readonly number[];
}

const STICK_HELD = 0.5;
/** The sine of half of an eighth of a circle, so that all eight directions are equally wide. */
const SLANT = Math.sin(Math.PI / 8);
/** Old sticks don't return quite to the middle, nor do they reach the edge. */
const LEAN = { from: 0.15, to: 0.95 } as const;
/** An exponent above 1, which makes small corrections finer than large ones. */
const FINENESS = 1.4;

const CENTRED: readonly number[] = [0, 0];

const BUTTONS = Object.values(XboxMapping.buttons);

/** Sticks and triggers. The D-pad does the same as the left stick, except that in a flight it chooses boosters. */
const STICKS = [
  { code: AxisInput.codeForText("LS-Left"), place: 14, across: -1, down: 0 },
  { code: AxisInput.codeForText("LS-Right"), place: 15, across: 1, down: 0 },
  { code: AxisInput.codeForText("LS-Up"), place: 12, across: 0, down: -1 },
  { code: AxisInput.codeForText("LS-Down"), place: 13, across: 0, down: 1 },
  { code: AxisInput.codeForText("LT"), place: 6, across: 0, down: 0 },
  { code: AxisInput.codeForText("RT"), place: 7, across: 0, down: 0 },
] as const;

/** What a held button does until it is released, even if a menu has opened since. */
type Role = TX4Action | "choose" | "next" | "previous" | "goBack" | "giveUp" | "nothing";

/** What buttons do in play if no action is bound to them. */
const FREE_BUTTONS = new Map<number, Role>([
  [XboxMapping.buttons.LS, "next"],
  [XboxMapping.buttons.View, "choose"],
]);

/** What buttons do in menus. While the player is asked for a new key, any of them cancels that. */
const MENU_BUTTONS = new Map<number, Role>([
  [XboxMapping.buttons.A, "choose"],
  [XboxMapping.buttons.B, "goBack"],
  [XboxMapping.buttons.Start, "goBack"],
]);

const CROSS = new Map<number, Role>([
  [12, "previous"],
  [13, "next"],
  [14, "previous"],
  [15, "next"],
]);
const ALL_BUTTONS = [...BUTTONS, ...CROSS.keys()];

/** The keys of the game that some roles send. */
const ROLE_KEYS = new Map<Role, number>([
  ["choose", GameKey.ENTER],
  ["next", GameKey.TAB],
  ["previous", GameKey.PAGE_UP],
]);

/** Lets a pad do all that keys can do: move and press in menus, and trigger the bound actions in play. */
export class GamePad {
  private readonly sticksHeld = STICKS.map(() => false);
  private readonly sticksPressed = STICKS.map(() => false);
  private readonly roles: (Role | null)[] = ALL_BUTTONS.map(() => null);

  constructor(
    private readonly mapper: InputToGameMapper,
    private readonly game: GameInput,
    /** Called before the pad presses anything. */
    private readonly onUse: () => void,
  ) {}

  /** Reads the pad. Runs once per update step; `pad` is null while none is connected. */
  update(pad: PadState | null, player: number): void {
    this.mapper.stickX = 0;
    this.mapper.stickY = 0;
    readLean(pad, this.isInFlight);
    for (let index = 0; index < STICKS.length; index++) this.updateStick(index, pad, player);
    for (let index = 0; index < ALL_BUTTONS.length; index++) this.updateButton(index, pad, player);
  }

  private get isInFlight(): boolean {
    return InputToGameMapper.isFlying && this.game.isSteered();
  }

  private updateStick(index: number, pad: PadState | null, player: number): void {
    const stick = STICKS[index];
    if (!stick) return;
    const { isInFlight } = this;
    const isOnCross = CROSS.has(stick.place) && isInFlight;
    const isHeld =
      pad !== null &&
      ((!isOnCross && isPressed(pad, stick.place)) || isStickHeld(pad, stick.across, stick.down, isInFlight));
    if (isHeld) {
      this.mapper.stickX += stick.across;
      this.mapper.stickY -= stick.down;
      if (!this.sticksHeld[index]) this.onUse();
    }
    this.sticksHeld[index] = isHeld;
    // In menus, the mapper turns the stick into moves of the focus.
    const acts = isHeld && this.game.isSteered();
    if (acts === this.sticksPressed[index]) return;
    this.sticksPressed[index] = acts;
    const action = this.mapper.padMapping.bindings.get(stick.code);
    if (!action) return;
    if (acts) this.mapper.actionPressed(action, player);
    else this.mapper.actionReleased(action, player);
  }

  private updateButton(index: number, pad: PadState | null, player: number): void {
    const button = ALL_BUTTONS[index] ?? -1;
    const isHeld = pad !== null && isPressed(pad, button);
    const role = this.roles[index] ?? null;
    if (!isHeld) {
      this.roles[index] = null;
      if (role) this.release(role, player);
      return;
    }
    // A button that does nothing in the menu counts as pressed if it is still held when play begins.
    if (role === "nothing" ? !this.game.isSteered() : role !== null) return;
    if (role === null) this.onUse();
    const newRole = this.findRole(button);
    this.roles[index] = newRole;
    this.press(newRole, player);
  }

  private findRole(button: number): Role {
    const onCross = CROSS.get(button);
    if (onCross) return this.isInFlight ? onCross : "nothing";
    if (this.game.isSteered())
      return this.mapper.padMapping.bindings.get(button) ?? FREE_BUTTONS.get(button) ?? "nothing";
    const role = MENU_BUTTONS.get(button) ?? "nothing";
    return role !== "nothing" && this.mapper.isRemapping() ? "giveUp" : role;
  }

  private press(role: Role, player: number): void {
    const key = ROLE_KEYS.get(role);
    if (key !== undefined) this.game.keyPressed(key, player);
    else if (role === "giveUp") this.mapper.cancelRemap();
    else if (isAction(role)) this.mapper.actionPressed(role, player);
  }

  private release(role: Role, player: number): void {
    const key = ROLE_KEYS.get(role);
    if (key !== undefined) this.game.keyReleased(key, player);
    else if (role === "goBack") this.game.onBackKey();
    else if (isAction(role)) this.mapper.actionReleased(role, player);
  }
}

const isAction = (role: Role): role is TX4Action => TX4Action.values.some((action) => action === role);

function readLean(pad: PadState | null, isInFlight: boolean): void {
  const { lean } = InputToGameMapper;
  const [x = 0, y = 0] = pad?.axes ?? CENTRED;
  const length = Math.hypot(x, y);
  const part = isInFlight ? Math.min(1, (length - LEAN.from) / (LEAN.to - LEAN.from)) : 0;
  const factor = part > 0 ? part ** FINENESS / length : 0;
  lean.x = x * factor;
  lean.y = y * factor;
}

function isPressed(pad: PadState, place: number): boolean {
  return pad.buttons[place]?.pressed ?? false;
}

function isStickHeld(pad: PadState, across: number, down: number, isInFlight: boolean): boolean {
  const [x = 0, y = 0] = pad.axes;
  if (isInFlight) {
    const length = Math.hypot(x, y);
    return length > STICK_HELD && x * across + y * down > SLANT * length;
  }
  if (down !== 0) return y * down > STICK_HELD && Math.abs(y) > Math.abs(x);
  return x * across > STICK_HELD;
}
