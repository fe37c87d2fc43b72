import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GuiLook } from "../../gamemanager/gui/GuiLook.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { GameApp, type InputDevice } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X } from "../../platform/graphics/screen.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { flight } from "../views/flight.ts";

const MESSAGE_TYPE = 8999;
const Y = 150;
const SIZE = 0.9;
const KEY = { height: 62, room: 44, most: 0.8 } as const;

export const tutorialMessageSettings = new Settings({
  /** Words, in which "[SHOOT]" stands for the key that does it. */
  message: optional(text, ""),
  /** For who plays with a pad; the same words where it is missing. */
  controllerMessage: optional(text, null),
  /** For a finger or a mouse, which have no keys to name. Without it they get no hint. */
  pointerMessage: optional(text, ""),
});

export interface MessagePart {
  readonly text: string;
  readonly isKey: boolean;
}

/** "Press [SHOOT] now" has three parts. What stands behind a bracket that never closes is left out. */
export function parseMessage(
  message: string,
  nameKey: (action: TX4Action) => string,
): readonly MessagePart[] {
  const parts: MessagePart[] = [];
  const [first = "", ...rest] = message.split("[");
  parts.push({ text: first, isKey: false });
  for (const piece of rest) {
    const end = piece.indexOf("]");
    if (end === -1) break;
    const action = TX4Action.fromString(piece.slice(0, end));
    if (action) parts.push({ text: nameKey(action), isKey: true });
    parts.push({ text: piece.slice(end + 1), isKey: false });
  }
  return parts;
}

const firstOf = (names: string) => names.split(",")[0] ?? "";

/** A hint over the flight, from when its switch goes on until it goes off. */
export class TutorialMessage extends BoxObject {
  private readonly settings: ReturnType<typeof tutorialMessageSettings.read>;
  private parts: readonly MessagePart[] = [];
  private width = 0;
  /** Whose keys the words name. */
  private device: InputDevice | null = null;

  constructor(record: EntityMapInfo) {
    super(MESSAGE_TYPE, record);
    this.settings = record.read(tutorialMessageSettings);
  }

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    if (attribute !== "activate") return;
    if (value === 1) flight.message = this;
    else if (flight.message === this) flight.message = null;
  }

  private writeFor(device: InputDevice): void {
    const { message, controllerMessage, pointerMessage } = this.settings;
    const words = { keyboard: message, pad: controllerMessage ?? message, pointer: pointerMessage }[device];
    const mapper = GameApp.inputMapper;
    this.parts = parseMessage(words, (action) =>
      firstOf(
        (device === "pad" ? mapper?.getGamepadButtonsText(action) : mapper?.getKeyboardKeysText(action)) ??
          "",
      ),
    );
    this.width = this.parts.reduce((sum, part) => sum + measure(part), 0);
    this.device = device;
  }

  override paint(): void {}

  /** Over the flight, not at its place on the map. */
  paintWords(batch: Batch): void {
    // Who puts the mouse away and takes the keys reads on at once.
    if (this.device !== GameApp.device) this.writeFor(GameApp.device);
    let x = SCREEN_CENTER_X - this.width / 2;
    for (const part of this.parts) {
      const width = measure(part);
      if (part.isKey) {
        GuiLook.button?.setColor(255, 255, 255, 255);
        GuiLook.button?.draw(batch, x, Y - KEY.height / 2, width, KEY.height);
      }
      const size = part.isKey ? KEY.most : SIZE;
      GameGlobals.defaultFont?.drawStringCentered(batch, part.text, x + width / 2, Y, size);
      x += width;
    }
  }
}

function measure({ text, isKey }: MessagePart): number {
  const width = GameGlobals.defaultFont?.getStringWidth(text) ?? 0;
  return isKey ? width * KEY.most + KEY.room : width * SIZE;
}

MapEntityFactory.register({
  name: "TUTORIALMESSAGE",
  settings: [tutorialMessageSettings],
  create: (_map, description) => new TutorialMessage(description),
});
