import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GuiLook } from "../../gamemanager/gui/GuiLook.ts";
import { GameApp, type InputDevice } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { paintBand } from "./paintBand.ts";

const SIZE = 0.9;
const MARGIN = 12;
/** Of the ground behind them; the keys are a little higher. */
const BAND = { height: 54, margin: 16 } as const;
const KEY = { height: 62, room: 44, most: 0.8 } as const;

/** What to do, for who plays with each of these. "[SHOOT]" stands for the key that does it. */
export type HintWords = Readonly<Record<InputDevice, string>>;

interface HintPart {
  readonly text: string;
  readonly isKey: boolean;
}

/** "Press [SHOOT] now" has three parts. What stands behind a bracket that never closes is left out. */
export function parseParts(words: string, nameOf: (action: TX4Action) => string): readonly HintPart[] {
  const parts: HintPart[] = [];
  const [first = "", ...rest] = words.split("[");
  parts.push({ text: first, isKey: false });
  for (const piece of rest) {
    const end = piece.indexOf("]");
    if (end === -1) break;
    const action = TX4Action.fromString(piece.slice(0, end));
    if (action) parts.push({ text: nameOf(action), isKey: true });
    parts.push({ text: piece.slice(end + 1), isKey: false });
  }
  return parts;
}

function listKeys(action: TX4Action, device: InputDevice): string | undefined {
  const mapper = GameApp.inputMapper;
  return device === "pad" ? mapper?.getGamepadButtonsText(action) : mapper?.getKeyboardKeysText(action);
}

/** Who has given the key of JUMP to something else gets out of a ride with the trigger. */
export const doesTriggerJump = (device: InputDevice): boolean => listKeys(TX4Action.JUMP, device) === "";

/** The key or button that does it; a pointer has none. */
function nameKey(action: TX4Action, device: InputDevice): string {
  const done = action === TX4Action.JUMP && doesTriggerJump(device) ? TX4Action.SHOOT : action;
  return listKeys(done, device)?.split(",")[0] ?? "";
}

/** What to write beside something that a key does, whatever the player has in his hands. */
export const signsOf = (action: TX4Action): Readonly<Record<InputDevice, string>> => ({
  keyboard: nameKey(action, "keyboard"),
  pad: nameKey(action, "pad"),
  pointer: "",
});

/** Names the keys of what the player has in his hands. Who puts the mouse away and takes the keys reads on at once. */
export class HintText {
  scale = 1;
  private parts: readonly HintPart[] = [];
  /** Whose keys they name. */
  private device: InputDevice | null = null;

  constructor(private readonly words: HintWords) {}

  /** How long they are, with the keys that they name now. */
  get length(): number {
    const { device } = GameApp;
    if (device !== this.device) {
      this.device = device;
      this.parts = parseParts(this.words[device], (action) => nameKey(action, device));
    }
    let length = 0;
    for (let index = 0; index < this.parts.length; index++)
      length += this.scale * measure(this.parts[index]!);
    return length;
  }

  /** At the sides of what is seen, all words still stand in the picture, which is so wide, and clear of its margins. */
  paint(batch: Batch, centre: number, y: number, pictureWidth = SCREEN_WIDTH, margin = MARGIN): void {
    const { length, parts, scale } = this;
    let x = Math.max(margin, Math.min(pictureWidth - margin - length, centre - length / 2));
    if (length > 0) paintBand(batch, x - BAND.margin, y, length + 2 * BAND.margin, scale * BAND.height);
    for (let index = 0; index < parts.length; index++) {
      const { text, isKey } = parts[index]!;
      const width = scale * measure(parts[index]!);
      if (isKey) {
        GuiLook.button?.setColor(255, 255, 255, 255);
        GuiLook.button?.draw(batch, x, y - (scale * KEY.height) / 2, width, scale * KEY.height);
      }
      const size = scale * (isKey ? KEY.most : SIZE);
      GameGlobals.defaultFont?.drawStringCentered(batch, text, x + width / 2, y, size);
      x += width;
    }
  }
}

function measure({ text, isKey }: HintPart): number {
  const width = GameGlobals.defaultFont?.getStringWidth(text) ?? 0;
  return isKey ? width * KEY.most + KEY.room : width * SIZE;
}
