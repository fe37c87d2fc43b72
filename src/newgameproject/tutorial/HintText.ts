import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GuiLook } from "../../gamemanager/gui/GuiLook.ts";
import { GameApp, type InputDevice } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { paintBand } from "./paintBand.ts";

const SIZE = 0.9;
const MARGIN = 12;
/** The size of the dark band behind the words. The buttons are a little higher than the band. */
const BAND = { height: 54, margin: 16 } as const;
const KEY = { height: 62, room: 44, most: 0.8 } as const;

/** What to do, for players who use each of these devices. "[SHOOT]" stands for the key or button of that action. */
export type HintWords = Readonly<Record<InputDevice, string>>;

interface HintPart {
  readonly text: string;
  readonly isKey: boolean;
}

/**
 * Splits the words at the names of actions: "Press [SHOOT] now" has three parts. If a bracket never closes, the text
 * from there on is left out.
 */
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

/** True if the trigger also does the jump, because the player has given the jump's key to another action. */
export const doesTriggerJump = (device: InputDevice): boolean => listKeys(TX4Action.JUMP, device) === "";

/** Returns the key or button for this action. A pointer has none. */
function nameKey(action: TX4Action, device: InputDevice): string {
  const done = action === TX4Action.JUMP && doesTriggerJump(device) ? TX4Action.SHOOT : action;
  return listKeys(done, device)?.split(",")[0] ?? "";
}

/** Names the key or button for this action, for each device. */
export const signsOf = (action: TX4Action): Readonly<Record<InputDevice, string>> => ({
  keyboard: nameKey(action, "keyboard"),
  pad: nameKey(action, "pad"),
  pointer: "",
});

/** A hint that names the keys of the device in use. It changes at once if the player takes another device. */
export class HintText {
  scale = 1;
  private parts: readonly HintPart[] = [];
  /** The device whose keys the parts name now. */
  private device: InputDevice | null = null;

  constructor(private readonly words: HintWords) {}

  /** The width of the hint, with the keys that it names now. */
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

  /** Paints the hint around `centre`, but moves it so that it stays on the screen, at least `margin` from its sides. */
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
