import type { GameFont } from "../../gamemanager/GameFont.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";

const TITLE_SCALE = 1.1;
const TITLE_GAP = 30;
const LINE_GAP = 10;

/** A piece of the credits. It takes the room between its top and its bottom. */
export abstract class CreditComponent {
  top = 0;
  bottom = 0;

  /** Puts the piece, with all that is in it, below this height. */
  abstract setPositionY(y: number): void;
  abstract paint(batch: Batch): void;
}

/** A title with lines or further titles under it. */
export class CreditCategory extends CreditComponent {
  private readonly title: string;
  private readonly children: CreditComponent[] = [];

  constructor(
    title: string,
    private readonly font: GameFont | null,
  ) {
    super();
    this.title = title.toUpperCase();
  }

  addChild(child: CreditComponent): void {
    this.children.push(child);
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
    this.top = y - 2 * TITLE_GAP;
    this.bottom = this.top + this.image.height + TITLE_GAP;
  }

  override paint(batch: Batch): void {
    const left = Math.trunc((GameManager.screenWidth - this.image.width) / 2);
    Bitmap.drawBitmapScaled(batch, this.image, left, this.top, 1);
  }
}

function drawCentred(batch: Batch, font: GameFont | null, text: string, y: number, scale: number) {
  if (!font || text === "") return;
  const left = (GameManager.screenWidth - font.getDrawnWidth(text) * scale) / 2;
  font.drawStringScaled(batch, text, left, y, scale);
}
