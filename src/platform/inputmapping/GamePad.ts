import type { GameInput } from "../page/GameLink.ts";
import { AxisInput } from "./AxisInput.ts";
import { GameKey } from "./GameKey.ts";
import { InputToGameMapper } from "./InputToGameMapper.ts";

/** A pad as browsers tell it: buttons in the order of the standard pad, the left stick first, right and down positive. */
export interface PadState {
  readonly buttons: readonly { readonly pressed: boolean }[];
  readonly axes: readonly number[];
}

const STICK_HELD = 0.5;
const BACK = -1;
const NOTHING = 0;

/** Buttons by their place on the pad, with the game key they are in menus and while the player drives. */
const BUTTONS = [
  { place: 0, menuKey: GameKey.ENTER, drivingKey: GameKey.UP },
  { place: 1, menuKey: BACK, drivingKey: NOTHING },
  { place: 2, menuKey: NOTHING, drivingKey: GameKey.UP },
  { place: 9, menuKey: BACK, drivingKey: BACK },
] as const;

/** Sticks and triggers, whose meaning the bindings tell. The D-pad does what the left stick does. */
const INPUTS = [
  { code: AxisInput.codeForText("LS-Left"), place: 14, across: -1, down: 0 },
  { code: AxisInput.codeForText("LS-Right"), place: 15, across: 1, down: 0 },
  { code: AxisInput.codeForText("LS-Up"), place: 12, across: 0, down: -1 },
  { code: AxisInput.codeForText("LS-Down"), place: 13, across: 0, down: 1 },
  { code: AxisInput.codeForText("LT"), place: 6, across: 0, down: 0 },
  { code: AxisInput.codeForText("RT"), place: 7, across: 0, down: 0 },
] as const;

/** Lets a pad do all that the keys can: walk and press in menus, steer and use items in a race. */
export class GamePad {
  private readonly held = INPUTS.map(() => false);
  private readonly pressed = INPUTS.map(() => false);
  /** The game key that each held button pressed; its release follows even when a menu has opened meanwhile. */
  private readonly buttonKeys: number[] = BUTTONS.map(() => NOTHING);
  private readonly buttonsHeld = BUTTONS.map(() => false);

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
    for (let index = 0; index < INPUTS.length; index++) this.updateInput(index, pad, player);
    for (let index = 0; index < BUTTONS.length; index++) this.updateButton(index, pad, player);
  }

  private updateInput(index: number, pad: PadState | null, player: number): void {
    const input = INPUTS[index];
    if (!input) return;
    const isHeld =
      pad !== null && (isPressed(pad, input.place) || isStickHeld(pad, input.across, input.down));
    if (isHeld) {
      this.mapper.stickX += input.across;
      this.mapper.stickY -= input.down;
      if (!this.held[index]) this.onUse();
    }
    this.held[index] = isHeld;
    // In menus the mapper turns the stick into moves of the focus.
    const drives = isHeld && !InputToGameMapper.stickNavigation;
    if (drives === this.pressed[index]) return;
    this.pressed[index] = drives;
    const action = this.mapper.padMapping.bindings.get(input.code);
    if (!action) return;
    if (drives) this.mapper.actionPressed(action, player);
    else this.mapper.actionReleased(action, player);
  }

  private updateButton(index: number, pad: PadState | null, player: number): void {
    const button = BUTTONS[index];
    if (!button) return;
    const isHeld = pad !== null && isPressed(pad, button.place);
    if (isHeld === this.buttonsHeld[index]) return;
    this.buttonsHeld[index] = isHeld;
    if (isHeld) {
      const key = InputToGameMapper.stickNavigation ? button.menuKey : button.drivingKey;
      this.buttonKeys[index] = key;
      this.onUse();
      if (key > 0) this.game.keyPressed(key, player);
    } else {
      const key = this.buttonKeys[index] ?? NOTHING;
      if (key === BACK) this.game.onBackKey();
      else if (key > 0) this.game.keyReleased(key, player);
    }
  }
}

function isPressed(pad: PadState, place: number): boolean {
  return pad.buttons[place]?.pressed ?? false;
}

/** Up and down only count while the stick leans more that way: a hard turn must not use up the item. */
function isStickHeld(pad: PadState, across: number, down: number): boolean {
  const [x = 0, y = 0] = pad.axes;
  if (down !== 0) return y * down > STICK_HELD && Math.abs(y) > Math.abs(x);
  return x * across > STICK_HELD;
}
