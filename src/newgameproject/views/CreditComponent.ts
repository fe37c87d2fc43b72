import { GameManager } from "../../gamemanager/GameManager.ts";
import { GuiLook } from "../../gamemanager/gui/GuiLook.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import type { NinePatch } from "../../platform/graphics/NinePatch.ts";

const TITLE_SCALE = 1.1;
const TITLE_GAP = 30;
const LINE_GAP = 10;
/** The sign behind a title: its margins beside and above the text, and its height. */
const SIGN = { side: 42, above: 15, height: 80 };
/** The board behind the lines, with its shadow: its margins beside and below the text. */
const BOARD = { side: 64, below: 50 };
/** Pictures sway from side to side: how many pixels, and how far they rise during one sway. */
const SWAY = 12;
const SWAY_LENGTH = 260;

/** A part of the credits. It takes up the room between `top` and `bottom`. */
export abstract class CreditComponent {
  top = 0;
  bottom = 0;
  /** The width of its own line of text. */
  width = 0;

  /** Moves the part, with everything in it, below this height. */
  abstract setPositionY(y: number): void;
  abstract paint(batch: Batch): void;
}

/** A title on a sign, with lines or further titles below it. */
export class CreditCategory extends CreditComponent {
  private readonly title: string;
  private readonly children: CreditComponent[] = [];
  private widestLine = 0;

  constructor(
    title: string,
    private readonly font: GameFont | null,
    private readonly board: NinePatch | null = null,
  ) {
    super();
    this.title = title.toUpperCase();
    this.width = Math.round((font?.getDrawnWidth(this.title) ?? 0) * TITLE_SCALE);
  }

  addChild(child: CreditComponent): void {
    this.children.push(child);
    this.widestLine = Math.max(this.widestLine, this.width, child.width);
  }

  override setPositionY(y: number): void {
    this.top = y;
    let below = y + (this.font?.lineHeight ?? 0) + TITLE_GAP;
    for (const child of this.children) {
      child.setPositionY(below);
      below = child.bottom;
    }
    this.bottom = below + TITLE_GAP;
  }

  override paint(batch: Batch): void {
    const { top, width, widestLine } = this;
    if (widestLine > 0) {
      const height = this.bottom - TITLE_GAP + BOARD.below - top;
      drawPatch(batch, this.board, top, widestLine + 2 * BOARD.side, height);
    }
    if (width > 0) drawPatch(batch, GuiLook.button, top - SIGN.above, width + 2 * SIGN.side, SIGN.height);
    drawCentred(batch, this.font, this.title, this.top, TITLE_SCALE);
    for (const child of this.children) child.paint(batch);
  }
}

export class CreditContent extends CreditComponent {
  private readonly text: string;

  constructor(
    text: string,
    private readonly font: GameFont | null,
  ) {
    super();
    this.text = text.toUpperCase();
    this.width = Math.round(font?.getDrawnWidth(this.text) ?? 0);
  }

  override setPositionY(y: number): void {
    this.top = y;
    this.bottom = y + (this.font?.lineHeight ?? 0) + LINE_GAP;
  }

  override paint(batch: Batch): void {
    drawCentred(batch, this.font, this.text, this.top, 1);
  }
}

export class CreditPicture extends CreditComponent {
  constructor(private readonly image: Bitmap) {
    super();
  }

  override setPositionY(y: number): void {
    this.top = y - TITLE_GAP;
    this.bottom = this.top + this.image.height + TITLE_GAP;
  }

  override paint(batch: Batch): void {
    const sway = SWAY * Math.sin((2 * Math.PI * this.top) / SWAY_LENGTH);
    const left = (GameManager.screenWidth - this.image.width) / 2 + sway;
    Bitmap.drawBitmapScaled(batch, this.image, left, this.top, 1);
  }
}

function drawPatch(batch: Batch, patch: NinePatch | null, top: number, width: number, height: number) {
  patch?.setColor(255, 255, 255, 255);
  patch?.draw(batch, (GameManager.screenWidth - width) >> 1, top, width, height);
}

function drawCentred(batch: Batch, font: GameFont | null, text: string, y: number, scale: number) {
  if (!font || text === "") return;
  const left = (GameManager.screenWidth - font.getDrawnWidth(text) * scale) / 2;
  font.drawStringScaled(batch, text, left, y, scale);
}
