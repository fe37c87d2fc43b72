import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { GuiLook } from "../../gamemanager/gui/GuiLook.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { joined } from "../../platform/files/looseShapes.ts";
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
  /** Insists on one of these: the hint stays until the player has done it, and doesn't come again. */
  actionToForce: optional(joined(",", text), []),
  /** Keys that stand at its place on the map all the time: "UP", or several with commas. */
  showActionsInWorld: optional(joined(",", text), []),
});

interface MessagePart {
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

/** The key or button that does it; a pointer has none. */
export function nameKey(action: TX4Action, device: InputDevice): string {
  const mapper = GameApp.inputMapper;
  const names =
    device === "pad" ? mapper?.getGamepadButtonsText(action) : mapper?.getKeyboardKeysText(action);
  return firstOf(names ?? "");
}

/** A hint over the flight, from when its switch goes on until it goes off. */
export class TutorialMessage extends BoxObject {
  private readonly settings: ReturnType<typeof tutorialMessageSettings.read>;
  private readonly forced: readonly (TX4Action | null)[];
  private isObeyed = false;
  private words: readonly MessagePart[] = [];
  private keysInWorld: readonly MessagePart[] = [];
  /** Whose keys they name. */
  private device: InputDevice | null = null;

  constructor(record: EntityMapInfo) {
    super(MESSAGE_TYPE, record);
    this.settings = record.read(tutorialMessageSettings);
    this.forced = this.settings.actionToForce.map(TX4Action.fromString);
  }

  override onSwitchEvent(_source: Entity | null, attribute: string, value: number | string): void {
    if (attribute !== "activate" || this.isObeyed) return;
    if (value === 1) flight.message = this;
    else if (this.forced.length === 0) this.hide();
  }

  private hide(): void {
    if (flight.message === this) flight.message = null;
  }

  onAction(action: TX4Action): void {
    if (!this.forced.includes(action)) return;
    this.isObeyed = true;
    this.hide();
  }

  /** Who puts the mouse away and takes the keys reads on at once. */
  private writeForDevice(): void {
    const { device } = GameApp;
    if (device === this.device) return;
    this.device = device;
    const { message, controllerMessage, pointerMessage, showActionsInWorld } = this.settings;
    const words = { keyboard: message, pad: controllerMessage ?? message, pointer: pointerMessage }[device];
    const name = (action: TX4Action) => nameKey(action, device);
    this.words = parseMessage(words, name);
    const keys = device === "pointer" ? [] : showActionsInWorld.map((action) => `[${action}]`);
    this.keysInWorld = parseMessage(keys.join(" "), name);
  }

  override update(): void {
    if (this.parentBone) this.position.setXY(this.parentBone.worldX, this.parentBone.worldY);
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.settings.showActionsInWorld.length === 0) return;
    this.writeForDevice();
    paintParts(batch, this.keysInWorld, this.position.x - camera.x, this.position.y - camera.y);
  }

  /** Over the flight, not at its place on the map. */
  paintWords(batch: Batch): void {
    this.writeForDevice();
    paintParts(batch, this.words, SCREEN_CENTER_X, Y);
  }
}

function paintParts(batch: Batch, parts: readonly MessagePart[], centre: number, y: number): void {
  let x = centre;
  for (let index = 0; index < parts.length; index++) x -= measure(parts[index]!) / 2;
  for (let index = 0; index < parts.length; index++) {
    const { text: words, isKey } = parts[index]!;
    const width = measure(parts[index]!);
    if (isKey) {
      GuiLook.button?.setColor(255, 255, 255, 255);
      GuiLook.button?.draw(batch, x, y - KEY.height / 2, width, KEY.height);
    }
    GameGlobals.defaultFont?.drawStringCentered(batch, words, x + width / 2, y, isKey ? KEY.most : SIZE);
    x += width;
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
