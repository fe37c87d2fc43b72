/*
 * Holds the lights of the rank panel and leaves their timing and places to its owner. One light
 * runs along the bar until showNumber puts it out and flashes at the badge, and each reward place
 * has its own flash and stars. The owner moves the lights, then calls update(), and paints in two
 * layers: stars behind a picture, everything else on top.
 */
import { paintFigure } from "../../gamemanager/gui/figures.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { FLIGHT } from "../flightBundles.ts";
import { FOR_EVER, MenuLight } from "../menu/MenuLight.ts";
import { loadStars, makeStars, updateStars } from "../shop/hangar/twinklingStars.ts";

const RISING = PlatformService.getAnimID("rankUP_effect");
const BREAK = PlatformService.getAnimID("_powerUpBrk");
const STARS_SCALE = 0.7;

/** The light effects for a new rank: at the tip of the bar, at the number when it changes, and on each reward. */
export class RankUpLights {
  private readonly tip = new MenuLight(1);
  private readonly number = new MenuLight(3);
  private readonly prizes;

  constructor(rewards: number) {
    HTMLAssetsFilter.prefetch(FLIGHT);
    const resources = loadStars();
    // All places share the loaded star resources, but each has a figure of its own. The length
    // sets which places exist; the methods below ignore any other place.
    this.prizes = Array.from({ length: rewards }, () => ({
      flash: new MenuLight(2.4),
      stars: makeStars(resources),
    }));
  }

  beginBar(): void {
    this.tip.shine(RISING, FOR_EVER);
  }

  followBar(x: number, y: number): void {
    this.tip.moveTo(x, y);
  }

  showNumber(x: number, y: number): void {
    this.tip.putOut();
    this.number.moveTo(x, y);
    this.number.shine(BREAK);
  }

  showReward(place: number): void {
    this.prizes[place]?.flash.shine(BREAK);
  }

  /**
   * Also advances the stars, which update() leaves out, so it has to be called on each frame for
   * each reward in view.
   */
  followReward(place: number, x: number, y: number): void {
    const prize = this.prizes[place];
    prize?.flash.moveTo(x, y);
    if (prize) updateStars(prize.stars, x, y, STARS_SCALE);
  }

  update(): void {
    this.tip.update();
    this.number.update();
    for (const { flash } of this.prizes) flash.update();
  }

  /**
   * Call this before the reward's picture is drawn, or the stars cover it.
   */
  paintBehind(batch: Batch, place: number): void {
    const prize = this.prizes[place];
    if (prize) paintFigure(batch, prize.stars);
  }

  paint(batch: Batch): void {
    this.tip.paint(batch);
    this.number.paint(batch);
    for (const { flash } of this.prizes) flash.paint(batch);
  }
}
