import type { GameInput } from "../page/GameLink.ts";
import { AxisInput } from "./AxisInput.ts";
import { GameKey } from "./GameKey.ts";
import { InputToGameMapper } from "./InputToGameMapper.ts";
import { TX4Action } from "./TX4Action.ts";
import { XboxMapping } from "./XboxMapping.ts";

/** A pad as browsers tell it: buttons in the order of the standard pad, the left stick first, right and down positive. */
export interface PadState {
  readonly buttons: readonly { readonly pressed: boolean }[];
  readonly axes: readonly number[];
}

const STICK_HELD = 0.5;
/** Eight ways, each as wide as the others. */
const SLANT = Math.sin(Math.PI / 8);
/** Old sticks don't come back to the middle, nor quite to the edge. */
const LEAN = { from: 0.15, to: 0.95 } as const;
/** Small corrections are finer than large ones. */
const FINENESS = 1.4;

const CENTRED: readonly number[] = [0, 0];

const BUTTONS = Object.values(XboxMapping.buttons);

/** Sticks and triggers. The D-pad does what the left stick does, but in a flight it chooses among the boosters. */
const STICKS = [
  { code: AxisInput.codeForText("LS-Left"), place: 14, across: -1, down: 0 },
  { code: AxisInput.codeForText("LS-Right"), place: 15, across: 1, down: 0 },
  { code: AxisInput.codeForText("LS-Up"), place: 12, across: 0, down: -1 },
  { code: AxisInput.codeForText("LS-Down"), place: 13, across: 0, down: 1 },
  { code: AxisInput.codeForText("LT"), place: 6, across: 0, down: 0 },
  { code: AxisInput.codeForText("RT"), place: 7, across: 0, down: 0 },
] as const;

/** What a held button does until it comes up, even when a menu has opened meanwhile. */
type Role = TX4Action | "choose" | "next" | "previous" | "goBack" | "giveUp" | "nothing";

/** What buttons do in play that no action is bound to. */
const FREE_BUTTONS = new Map<number, Role>([
  [XboxMapping.buttons.LS, "next"],
  [XboxMapping.buttons.View, "choose"],
]);

/** While a new key is awaited, each of them gives that up. */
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

/** Roles that send a key of the game. */
const ROLE_KEYS = new Map<Role, number>([
  ["choose", GameKey.ENTER],
  ["next", GameKey.TAB],
  ["previous", GameKey.PAGE_UP],
]);

/** Lets a pad do all that the keys can: walk and press in menus, and in play what its buttons are bound to. */
export class GamePad {
  private readonly sticksHeld = STICKS.map(() => false);
  private readonly sticksPressed = STICKS.map(() => false);
  private readonly roles: (Role | null)[] = ALL_BUTTONS.map(() => null);

  constructor(
    private readonly mapper: InputToGameMapper,
    private readonly game: GameInput,
    /** Told before anything is pressed. */
    private readonly onUse: () => void,
  ) {}

  /** Runs once per update step; null while no pad is there. */
  update(pad: PadState | null, player: number): void {
    this.mapper.stickX = 0;
    this.mapper.stickY = 0;
    readLean(pad, this.isInFlight);
    for (let index = 0; index < STICKS.length; index++) this.updateStick(index, pad, player);
    for (let index = 0; index < ALL_BUTTONS.length; index++) this.updateButton(index, pad, player);
  }

  private get isInFlight(): boolean {
    return InputToGameMapper.stickGoesSlantwise && this.game.isSteered();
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
    // In menus the mapper turns the stick into moves of the focus.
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
    // Who holds a button that does nothing in a menu means what comes after it.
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
