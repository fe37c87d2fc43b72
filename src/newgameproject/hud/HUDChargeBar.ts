/*
 * Shows the main player's hit points as a tube with a filling cut to the share he has left. The
 * alpha is kept between steps: update() moves it and paint() only reads it, so the fade depends on
 * how often update() runs, not on drawing. Both methods fetch the player afresh and cope with
 * there being none.
 */
import { Timer } from "../../gamemanager/Timer.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { makeWay } from "./makeWay.ts";

const TUBE = "Images/GUI/GamePlayView/HUD/fillBar.png";
const FILLING = "Images/GUI/GamePlayView/HUD/frame.png";
const TOP = 14.5;
const INSET = 9;
const CALM = 210;
const LIT = 255;
const SECONDS_LIT = 2;
const EASE = 0.05;

const tubePlace = new ImagePlace();
const fillingPlace = new ImagePlace();

/** The player's health bar. It lights up at each hit. */
export class HUDChargeBar {
  private readonly litTimer = new Timer(SECONDS_LIT);
  private alpha = 0;
  private shownHp = 0;

  update(): void {
    const hp = PlayerQuery.current?.getMainPlayer()?.hp ?? 0;
    // Compare before shownHp is overwritten, or no loss would be noticed. The first rise from 0
    // doesn't count as a hit.
    if (hp < this.shownHp) this.litTimer.activate();
    this.shownHp = hp;
    if (this.litTimer.update(1)) this.litTimer.deactivate();
    // Each step covers 5% of the gap: from 210 towards 255, the first one adds 2.25.
    this.alpha += EASE * ((this.litTimer.active ? LIT : CALM) - this.alpha);
  }

  paint(batch: Batch): void {
    const player = PlayerQuery.current?.getMainPlayer();
    const tube = SharedAssets.getImage(TUBE);
    const filling = SharedAssets.getImage(FILLING);
    if (!player || !tube || !filling) return;
    const alpha = Math.min(Math.trunc(this.alpha), makeWay(0, TOP, tube.width, tube.height));
    tubePlace.y = TOP;
    tubePlace.alpha = alpha;
    Bitmap.drawBitmapAt(batch, tube, tubePlace);
    if (player.hp <= 0) return;
    fillingPlace.x = INSET;
    fillingPlace.y = TOP + (tube.height - filling.height) / 2;
    // With 30 of 120 hit points, a filling 200 wide shows 50 columns.
    fillingPlace.columns = (filling.width * player.hp) / player.maxHp;
    fillingPlace.alpha = alpha;
    Bitmap.drawBitmapAt(batch, filling, fillingPlace);
  }
}
