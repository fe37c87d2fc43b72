/*
 * Draws one day of the week as a tile with a picture, a day number and a caption. The constructor
 * fixes the look from the day's place relative to the current day: earlier days are done, and
 * later ones still wait. Nothing is read from the record again afterwards, so the panel has to
 * call finish when today's gift has been taken.
 */
import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { loadImage } from "../assets/looseLoading.ts";
import { getStoreItemImage } from "../shop/hangar/goodPictures.ts";
import { DailyLoginRecord } from "./DailyLoginRecord.ts";
import { isBoxDay, LAST_DAY, loadRewards } from "./DayRewards.ts";

const Y = 579;
const STEP = 168;
const PICTURE = 0.38;
const TICK = { x: 62, y: -56 } as const;

/** The tile of one of the seven days, with its reward. */
export class SinglePalete {
  private readonly x: number;
  private readonly tile;
  private readonly tick;
  private readonly image: Bitmap;
  private readonly caption: string;
  private isDone: boolean;

  constructor(private readonly day: number) {
    const current = DailyLoginRecord.currentDay;
    // Day 4 stands in the middle at 640. Day 1 is at 640 - 3 * 168 = 136, and day 7 at 1144.
    this.x = 640 + (day - 4) * STEP;
    this.isDone = day < current;
    this.tile = makeFigure(null, new SkeletonResources("Images/GUI/dailyReward", 0.5), this.x, Y);
    // The current day's look wins over the special one of the last day, and a finished day ignores
    // both.
    const look = day === current ? "panelCurrent" : day === LAST_DAY ? "day7" : "panel";
    this.tile.begin(PlatformService.getAnimID(this.isDone ? "panelDone" : look), -1);
    const tick = new SkeletonResources("Images/GUI/dailyReward/tick", 1);
    this.tick = makeFigure(null, tick, this.x + TICK.x, Y + TICK.y);
    // A tile shows just the first reward of its day, even if the gift holds more. A day without
    // rewards gives an empty name and amount.
    const [name = "", amount = ""] = loadRewards(day)[0] ?? [];
    this.image = isBoxDay(day)
      ? loadImage("Images/GUI/storeItemAssets/images/legendaryCrate.png")
      : getStoreItemImage(name);
    // The last day has a word instead of an amount: "Mystery" if the player owns the launcher and
    // gets a random box, "Launcher" if not.
    this.caption = day < LAST_DAY ? amount : isBoxDay(day) ? "Mystery" : "Launcher";
  }

  /**
   * Changes the tile in place and starts the stamp, which plays for a gift taken while the panel
   * is open.
   */
  finish(): void {
    this.isDone = true;
    this.tile.setAnimation(PlatformService.getAnimID("panelDone"), -1);
    this.tick.begin(PlatformService.getAnimID("stamp"), 1);
  }

  update(): void {
    this.tile.update();
    if (this.isDone) this.tick.update();
  }

  paint(batch: Batch, font: GameFont | null): void {
    const { x, image } = this;
    paintFigure(batch, this.tile);
    Bitmap.drawBitmapCentered(batch, image, x, Y + 4, PICTURE);
    font?.drawStringCentered(batch, `Day ${this.day}`, x, Y - 48, 0.4);
    font?.drawStringCentered(batch, this.caption, x, Y + 48, 0.4);
    if (this.isDone) paintFigure(batch, this.tick);
  }
}
