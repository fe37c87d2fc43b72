import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { isTooPoorForGun } from "../../shop/recommendedGun.ts";

type Tip = readonly [first: string, second: string];

const SIZE = 0.74;
const LINE_HEIGHT = 34;
/** Splits a tip into lines of at most 19 letters, so that it fits beside the board. */
const LINE = /\S.{0,18}(?= |$)/g;

const STRONGER_TOYS: Tip = [
  "Enemies become stronger when you advance in the game buy",
  "new guns or upgrade the ones you have if things get hard.",
];
const UPGRADE: Tip = ["If you cannot afford a new gun, consider upgrading the", "one you have."];
/** The most useful tip is listed several times, so that players who lose often read it most. */
const SHOP_TIPS: readonly Tip[] = [
  ["Spend your earned cash in Armory to buy additional", "lives and stronger weapons."],
  STRONGER_TOYS,
  ["Armory has many useful power ups and guns which can", "ease your journey."],
  STRONGER_TOYS,
  UPGRADE,
  ["Use AirStrike gadget to summon several missiles to kill", "all enemies in the screen."],
  STRONGER_TOYS,
];

/** The last tip, which isn't shown twice in a row. */
let last: Tip | null = null;

/** A tip, chosen at random from a list and split into short lines. */
export class TipMessage {
  private readonly lines: readonly string[];

  private constructor(
    private readonly x: number,
    private readonly y: number,
    tips: readonly Tip[],
  ) {
    const others = tips.filter((tip) => tip !== last && (tip !== UPGRADE || isTooPoorForGun()));
    last = others[PlatformService.getRandom(others.length)] ?? STRONGER_TOYS;
    this.lines = last.join(" ").match(LINE) ?? [];
  }

  /** Creates a tip about how the shop helps a player who has lost. */
  static createShopTips(x: number, y: number): TipMessage {
    return new TipMessage(x, y, SHOP_TIPS);
  }

  paint(batch: Batch): void {
    const { lines, x, y } = this;
    const top = y - ((lines.length - 1) * LINE_HEIGHT) / 2;
    for (let index = 0; index < lines.length; index++)
      GameGlobals.defaultFont?.drawStringCentered(batch, lines[index]!, x, top + index * LINE_HEIGHT, SIZE);
  }
}
