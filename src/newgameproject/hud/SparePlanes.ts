/*
 * Follows the number of lives in the profile and shows it as a small plane with a count. `update`
 * acts only when the number differs: it renews the caption, and after a loss it also sends news
 * and marks the lesson as used. `paint` shows nothing when no spare plane is left.
 */
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { tellNews } from "../flight/flightNews.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { sparePlanesHint } from "../tutorial/lessonHints.ts";
import type { TaughtKey } from "./KeyLessons.ts";
import { makeWay } from "./makeWay.ts";

const PICTURE = "Images/GUI/GamePlayView/HUD/plane.png";
/** The place beside the coins, below the health bar. */
const [X, Y] = [238, 100];
const COUNT = { x: 50, y: 4, size: 1.1 } as const;
const HALF = { width: 60, height: 26 } as const;
const WORDS_DROP = 60;

const place = new ImagePlace();

/**
 * Shows how many spare planes the player has. After a crash he flies on at once, and a message tells him how many are
 * left.
 */
export class SparePlanes implements TaughtKey {
  readonly lesson = "sparePlanes";
  readonly words = sparePlanesHint;
  readonly wordsX = X;
  readonly wordsY = Y + WORDS_DROP;
  wasUsed = false;
  /**
   * No real count is -1, so the first `update` builds the caption, and as the number rises, it
   * tells no news.
   */
  private lives = -1;
  private caption = "";

  get isHandy(): boolean {
    return this.lives > 0;
  }

  update(): void {
    const { lives } = PlayerProfile;
    if (lives === this.lives) return;
    if (lives < this.lives) {
      this.wasUsed = true;
      // A fall from 3 to 2 gives "A new plane! 2 left", one from 1 to 0 "Your last plane!".
      tellNews(lives > 0 ? `A new plane! ${lives} left` : "Your last plane!");
    }
    this.lives = lives;
    this.caption = `X${lives}`;
  }

  paint(batch: Batch): void {
    const picture = SharedAssets.getImage(PICTURE);
    if (!picture || !this.isHandy) return;
    // The area that makes way covers picture and count: its centre is 238 + 25 = 263, and it
    // reaches from 203 to 323.
    const alpha = makeWay(X + COUNT.x / 2, Y, HALF.width, HALF.height);
    place.x = X - picture.width / 2;
    place.y = Y - picture.height / 2;
    place.alpha = alpha;
    Bitmap.drawBitmapAt(batch, picture, place);
    const font = SharedAssets.getBoosterFont();
    font?.drawStringCentered(batch, this.caption, X + COUNT.x, Y + COUNT.y, COUNT.size, alpha);
  }
}
