import { DecorationText } from "../../../../gamemanager/decorations/DecorationText.ts";
import type { Bitmap } from "../../../../platform/graphics/Bitmap.ts";
import type { ButtonStateActions } from "../../../configuration.ts";
import { type ButtonAction, createAction, runActions } from "../../actions/ButtonAction.ts";
import { findEntity } from "../../findEntity.ts";
import type { GUIEntity } from "../../GUIEntity.ts";

/** The pictures of one look of a button, and the names of its texts. Both texts may be the same. */
interface StateLook {
  readonly pressedImage: Bitmap | null;
  readonly image: Bitmap | null;
  readonly pressedText: string;
  readonly text: string;
}

/** One of several looks of a button, and what a click does while it is shown. */
export class GUIButtonState {
  /** True while a finger is on it or, for a switch, while it is on. */
  protected isPressed = false;
  private actions: readonly ButtonAction[] = [];
  private texts: readonly (DecorationText | null)[] = [];

  constructor(
    readonly name: string,
    private readonly look: StateLook,
  ) {}

  get image(): Bitmap | null {
    return this.isPressed ? this.look.pressedImage : this.look.image;
  }

  initialize(owner: GUIEntity, actions: ButtonStateActions | null): void {
    this.texts = [this.look.text, this.look.pressedText].map((name) => findEntity(name, DecorationText));
    this.loadActions(actions, owner);
  }

  protected loadActions(actions: ButtonStateActions | null, owner: GUIEntity): void {
    this.actions = readActions(actions?.on ?? [], owner);
  }

  selectState(): void {
    this.isPressed = true;
  }

  clickState(owner: GUIEntity): void {
    runActions(this.actions, owner);
  }

  deselectState(): void {
    this.isPressed = false;
  }

  updateStateTexts(_owner: GUIEntity, isShown: boolean): void {
    const [text, pressedText] = this.texts;
    text?.setHidden(!isShown || this.isPressed);
    pressedText?.setHidden(!isShown || (text !== pressedText && !this.isPressed));
  }
}

/** Creates the actions of a state. "playSound|1" and "playSound|2" are two actions of one type. */
export const readActions = (entries: ButtonStateActions["on"], owner: GUIEntity): readonly ButtonAction[] =>
  entries.map(([name, parameter]) => createAction(name.split("|")[0] ?? name, parameter, owner));
