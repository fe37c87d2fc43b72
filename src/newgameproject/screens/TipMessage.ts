import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { TextBox } from "../../gamemanager/text/TextBox.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";

type Tip = readonly [first: string, second: string];

const SIZE = 0.8;
const LINE_SPACING = 4;
const WIDTH = 290;

const STRONGER_TOYS: Tip = [
  "Enemies become stronger when you advance in the game buy",
  "new guns or upgrade the ones you have if things get hard.",
];
/** Who loses again and again is told the same most often. */
const SHOP_TIPS: readonly Tip[] = [
  ["Spend your earned cash in Armory to buy additional", "lives and stronger weapons."],
  STRONGER_TOYS,
  ["Armory has many useful power ups and guns which can", "ease your journey."],
  STRONGER_TOYS,
  ["If you cannot afford a new gun, consider upgrading the", "one you have."],
  ["Use AirStrike gadget to summon several missiles to kill", "all enemies in the screen."],
  STRONGER_TOYS,
];

/** A piece of advice, drawn from many, in a narrow column beside a board. */
export class TipMessage {
  private readonly words: TextBox | null;

  private constructor(
    private readonly x: number,
    private readonly y: number,
    tips: readonly Tip[],
  ) {
    const tip = tips[PlatformService.getRandom(tips.length)] ?? STRONGER_TOYS;
    const font = GameGlobals.defaultFont;
    this.words = font && new TextBox(font, WIDTH, tip.join(" "), SIZE, LINE_SPACING);
  }

  /** How the shop helps who has lost. */
  static createShopTips(x: number, y: number): TipMessage {
    return new TipMessage(x, y, SHOP_TIPS);
  }

  paint(batch: Batch): void {
    this.words?.paint(batch, this.x, this.y, 1, 255, 255, 255);
  }
}
