import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";

type Tip = readonly [first: string, second: string];

const SIZE = 0.68;
const LINE_HEIGHT = 28;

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

/** Nobody hears the same twice in a row. */
let last: Tip | null = null;

/** A piece of advice in two lines, drawn from many. */
export class TipMessage {
  private readonly tip: Tip;

  private constructor(
    private readonly x: number,
    private readonly y: number,
    tips: readonly Tip[],
  ) {
    const others = tips.filter((tip) => tip !== last);
    this.tip = others[PlatformService.getRandom(others.length)] ?? STRONGER_TOYS;
    last = this.tip;
  }

  /** How the shop helps who has lost. */
  static createShopTips(x: number, y: number): TipMessage {
    return new TipMessage(x, y, SHOP_TIPS);
  }

  paint(batch: Batch): void {
    const [first, second] = this.tip;
    const font = GameGlobals.defaultFont;
    font?.drawStringCentered(batch, first, this.x, this.y - LINE_HEIGHT / 2, SIZE);
    font?.drawStringCentered(batch, second, this.x, this.y + LINE_HEIGHT / 2, SIZE);
  }
}
