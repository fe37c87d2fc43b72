import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Entity } from "../entity/Entity.ts";
import type { EdgeOffsets, EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { level } from "../entity/EntityWorld.ts";
import type { Point } from "../geometry/Point.ts";
import type { GameFont } from "../text/GameFont.ts";
import { Decoration } from "./Decoration.ts";
import { GUI_IMAGE_TYPE } from "./DecorationImage.ts";
import { hideConditions } from "./hideConditions.ts";

/** Maps write a line break as these two characters. */
const LINE_END = "\\n";
const LINE_DISTANCE = 1.5;

/** A bar in a menu, which writes its value into the text that belongs to it. */
interface DataBar extends Entity {
  linkedText: DecorationText | null;
  readonly currentValue: number;
}

const isDataBar = (entity: Entity): entity is DataBar => "linkedText" in entity && "currentValue" in entity;

export const textSettings = new Settings({
  text: optional(text, "No Text From Map"),
  belongsTo: optional(text, null),
  hideCondition: hideConditions,
});

/** A text on the map. It has no depth, so it stays in place on the land. */
export class DecorationText extends Decoration {
  readonly font: GameFont;
  text = "";
  lines: readonly string[] = [""];
  /** The colour, from 0 to 255. */
  red = 255;
  green = 255;
  blue = 255;
  alpha = 255;
  /** Where the position lies in the bounds: 0 is the left or upper edge, 1 the opposite one. */
  private readonly anchorX: number;
  private readonly anchorY: number;
  private readonly relativeBounds: EdgeOffsets;
  /** The image or bar that the text belongs to. An image is hidden along with its text. */
  private belongsTo: Entity | null = null;

  constructor(record: EntityMapInfo) {
    super(record);
    if (!record.font) throw new Error("The font is missing.");
    if (!record.bounds) throw new Error("The bounds are missing.");
    const settings = record.read(textSettings);
    const [left, top, right, bottom] = record.bounds;
    this.font = record.font;
    this.relativeBounds = record.bounds;
    this.anchorX = right > left ? -left / (right - left) : 0;
    this.anchorY = bottom > top ? -top / (bottom - top) : 0;
    this.hideConditions = settings.hideCondition;
    this.setText(settings.text);
    this.updateObjectBounds();
  }

  get multiLine(): boolean {
    return this.lines.length > 1;
  }

  protected override measureBox(): void {
    this.box.setEdges(this.relativeBounds);
  }

  /** The bounds come from the level and don't change when the text is turned. */
  override updateObjectBounds(): void {
    this.measureBox();
    this.box.spread(this.edges);
  }

  override initializeEntity(): void {
    super.initializeEntity();
    const owner = this.mapInfo?.read(textSettings).belongsTo;
    this.belongsTo = owner ? (level.current?.entityByName(owner) ?? null) : null;
    if (!this.belongsTo || !isDataBar(this.belongsTo)) return;
    this.belongsTo.linkedText = this;
    this.setText(String(this.belongsTo.currentValue));
  }

  setText(text: string | null): void {
    const written = text ?? "";
    if (written === this.text) return;
    this.text = written;
    this.lines = written.split(LINE_END);
  }

  setHidden(isHidden: boolean): void {
    this.hidden = isHidden;
    if (this.belongsTo?.typeId === GUI_IMAGE_TYPE) this.belongsTo.hidden = isHidden;
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.hidden || !this.visible) return;
    const { font, scaleX, scaleY, red, green, blue, alpha } = this;
    const lineHeight = font.lineHeight * scaleY;
    let y = this.position.y - this.anchorY * lineHeight - camera.y;
    for (const line of this.lines) {
      const x = this.position.x - font.getStringWidth(line) * scaleX * this.anchorX - camera.x;
      font.drawString(line, batch, x, y, red, green, blue, alpha, scaleX, scaleY);
      y += LINE_DISTANCE * lineHeight;
    }
  }
}
