/*
 * Binds the buttons and axes of a pad to game actions and turns codes back into text. Button codes
 * and the axis codes from `AxisInput` share one table in the base class, so a lookup by code has
 * to cope with both kinds. The constructor hands over the default pairs first and loads the saved
 * ones afterwards.
 */
import { AxisInput } from "./AxisInput.ts";
import { InputDeviceMappingAbstract } from "./InputDeviceMappingAbstract.ts";
import type { InputToGameMapper } from "./InputToGameMapper.ts";
import { TX4Action } from "./TX4Action.ts";

/** What the buttons, sticks and triggers of a pad do. */
export class XboxMapping extends InputDeviceMappingAbstract {
  static readonly AxisInput = AxisInput;
  /** The code of each button is its place on a standard pad. */
  static readonly buttons = {
    A: 0,
    B: 1,
    X: 2,
    Y: 3,
    LB: 4,
    RB: 5,
    LS: 10,
    RS: 11,
    View: 8,
    Start: 9,
  } as const;

  remapWaiting = false;

  constructor(readonly owner: InputToGameMapper) {
    const axis = AxisInput.codeForText;
    const { buttons } = XboxMapping;
    // Two codes may lead to one action, as LB and LT do. `owner` and `remapWaiting` are set only
    // when this call returns.
    super("xboxMap_", [
      [axis("LS-Down"), TX4Action.DOWN],
      [axis("LS-Up"), TX4Action.UP],
      [axis("LS-Left"), TX4Action.LEFT],
      [axis("LS-Right"), TX4Action.RIGHT],
      [buttons.X, TX4Action.SHOOT],
      [buttons.A, TX4Action.JUMP],
      [buttons.B, TX4Action.CYCLE_GUNS],
      [buttons.Y, TX4Action.THROW],
      [buttons.RB, TX4Action.STOP_PLAYER],
      [buttons.LB, TX4Action.CHARGE_GUN],
      [axis("LT"), TX4Action.CHARGE_GUN],
      [axis("RT"), TX4Action.STOP_PLAYER],
      [buttons.Start, TX4Action.PAUSE],
      [buttons.RS, TX4Action.USE_GADGET],
    ]);
    this.loadSaved();
  }

  getButtonsText(action: TX4Action): string {
    // `nameForCode` gives "" for an axis, so `||` moves on to the axis text, where `??` would keep
    // the "".
    return this.codesOf(action)
      .map((code) => XboxMapping.nameForCode(code) || AxisInput.textForCode(code))
      .join(",");
  }

  /** Returns a button's code, or -1 if there is no button of this name. */
  static codeForName(name: string): number {
    // `??` keeps the 0 of button A, which `||` would turn into -1.
    return Object.entries(XboxMapping.buttons).find(([button]) => button === name)?.[1] ?? -1;
  }

  static nameForCode(code: number): string {
    return Object.entries(XboxMapping.buttons).find(([, buttonCode]) => buttonCode === code)?.[0] ?? "";
  }
}
