import { AxisInput } from "./AxisInput.ts";
import { InputDeviceMappingAbstract } from "./InputDeviceMappingAbstract.ts";
import type { InputToGameMapper } from "./InputToGameMapper.ts";
import { TX4Action } from "./TX4Action.ts";

/** Pages know the buttons of a pad by their place only, so none can be bound; `GamePads` gives them fixed meanings. */
const UNKNOWN = -1;

/** What the sticks and triggers of a pad do. */
export class XboxMapping extends InputDeviceMappingAbstract {
  static readonly AxisInput = AxisInput;
  /** In the order in which a code is looked up. */
  static readonly buttons = {
    A: UNKNOWN,
    B: UNKNOWN,
    X: UNKNOWN,
    Y: UNKNOWN,
    LB: UNKNOWN,
    RB: UNKNOWN,
    LS: UNKNOWN,
    RS: UNKNOWN,
  };
  static readonly startButton = UNKNOWN;

  remapWaiting = false;

  constructor(readonly owner: InputToGameMapper) {
    const axis = AxisInput.codeForText;
    super("xboxMap_", [
      [axis("LS-Down"), TX4Action.DOWN],
      [axis("LS-Up"), TX4Action.UP],
      [axis("LS-Left"), TX4Action.LEFT],
      [axis("LS-Right"), TX4Action.RIGHT],
      [XboxMapping.buttons.X, TX4Action.SHOOT],
      [XboxMapping.buttons.A, TX4Action.JUMP],
      [XboxMapping.buttons.B, TX4Action.CYCLE_GUNS],
      [XboxMapping.buttons.Y, TX4Action.THROW],
      [XboxMapping.buttons.RB, TX4Action.STOP_PLAYER],
      [XboxMapping.buttons.LB, TX4Action.CHARGE_GUN],
      [axis("LT"), TX4Action.CHARGE_GUN],
      [axis("RT"), TX4Action.STOP_PLAYER],
      [XboxMapping.startButton, TX4Action.PAUSE],
    ]);
  }

  getButtonsText(action: TX4Action): string {
    return this.codesOf(action)
      .map((code) => XboxMapping.nameForCode(code) || AxisInput.textForCode(code))
      .join(",");
  }

  static codeForName(name: string): number {
    return Object.entries(XboxMapping.buttons).find(([button]) => button === name)?.[1] ?? UNKNOWN;
  }

  static nameForCode(code: number): string {
    return Object.entries(XboxMapping.buttons).find(([, buttonCode]) => buttonCode === code)?.[0] ?? "";
  }
}
