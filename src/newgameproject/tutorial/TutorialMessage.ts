import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { flag, type Orders } from "../../gamemanager/entity/orders.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X } from "../../platform/graphics/screen.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { flight } from "../flight/flight.ts";
import { HintText } from "./HintText.ts";
import { calm } from "./mayTeach.ts";

const MESSAGE_TYPE = 8999;
const Y = 150;

export const tutorialMessageSettings = new Settings({
  /** The text of the hint. "[SHOOT]" stands for the key of that action. */
  message: optional(text, ""),
  /** The text for players with a pad. Without it, they read `message`. */
  controllerMessage: optional(text, null),
  /** The text for players with a finger or a mouse, who have no keys. Without it, they get no hint. */
  pointerMessage: optional(text, ""),
  /** The hint stays until the player has done one of these actions, and then never comes again. */
  actionToForce: optional(joined(",", text), []),
  /** Keys that are always shown where the hint is on the map: "UP", or several with commas. */
  showActionsInWorld: optional(joined(",", text), []),
});

/** A hint over the flight. A switch shows and hides it. */
export class TutorialMessage extends BoxObject {
  private readonly words: HintText;
  private readonly keysInWorld: HintText | null;
  private readonly forced: readonly (TX4Action | null)[];
  private isObeyed = false;

  constructor(record: EntityMapInfo) {
    super(MESSAGE_TYPE, record);
    const settings = record.read(tutorialMessageSettings);
    const { message, controllerMessage, pointerMessage, showActionsInWorld } = settings;
    this.words = new HintText({
      keyboard: message,
      pad: controllerMessage ?? message,
      pointer: pointerMessage,
    });
    const keys = showActionsInWorld.map((action) => `[${action}]`).join(" ");
    this.keysInWorld = keys === "" ? null : new HintText({ keyboard: keys, pad: keys, pointer: "" });
    this.forced = settings.actionToForce.map(TX4Action.fromString);
  }

  static override readonly orders = {
    activate: flag((message, isOn) => {
      if (message.isObeyed) return;
      if (isOn) flight.message = message;
      else if (message.forced.length === 0) message.hide();
    }),
  } satisfies Orders<TutorialMessage>;

  private hide(): void {
    if (flight.message !== this) return;
    flight.message = null;
    calm.begin();
  }

  onAction(action: TX4Action): void {
    if (!this.forced.includes(action)) return;
    this.isObeyed = true;
    this.hide();
  }

  override update(): void {
    if (!this.parentBone) return;
    this.position.setXY(this.parentBone.worldX, this.parentBone.worldY);
    this.setScale(this.parentBone.scaleX);
  }

  override paint(batch: Batch, camera: Point): void {
    if (!this.keysInWorld) return;
    this.keysInWorld.scale = this.scaleX;
    this.keysInWorld.paint(batch, this.position.x - camera.x, this.position.y - camera.y);
  }

  /** Paints the words at their fixed place on the screen, wherever the hint is on the map. */
  paintWords(batch: Batch): void {
    this.words.paint(batch, SCREEN_CENTER_X, Y);
  }
}

MapEntityFactory.register({
  name: "TUTORIALMESSAGE",
  settings: [tutorialMessageSettings],
  orders: TutorialMessage.orders,
  create: (_map, description) => new TutorialMessage(description),
});
