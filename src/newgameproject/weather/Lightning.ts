import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { getWeatherPicture } from "./weatherPictures.ts";
import { weatherSounds } from "./weatherSounds.ts";

/** Steps for which a flash is seen, and after which it is heard. */
const SHOWN = 34;
const HEARD = 40;
/** Far from where one flies: so near to the edges of the picture. */
const ASIDE = 130;

/** Strikes the land at the edges of the picture now and then. It harms nobody. */
export class Lightning {
  /** How bright the land is by it, from 0 to 1. It fades slowly: nobody should be dazzled. */
  light = 0;
  private age = HEARD;
  private readonly pause = new Timer(0);
  private readonly picture = getWeatherPicture("bolt");
  private readonly place = new ImagePlace();

  constructor(private readonly strength: number) {
    this.pause.activate();
    this.rest();
  }

  private rest(): void {
    this.pause.setTime(PlatformService.getRandomInt(4, 8) / this.strength);
  }

  update(view: Rect): void {
    if (this.pause.update(1)) {
      this.age = 0;
      const isLeft = PlatformService.getRandom(2) === 0;
      this.place.x = isLeft ? ASIDE : view.width - ASIDE;
      this.place.y = 130 + PlatformService.getRandom(260);
      this.rest();
    }
    if (this.age < HEARD && ++this.age === HEARD) SoundRegistry.playSound(weatherSounds.thunder);
    this.light = Math.max(0, 1 - this.age / SHOWN);
  }

  paint(batch: Batch): void {
    if (this.light === 0) return;
    const { place, picture } = this;
    place.pivotX = picture.width / 2;
    place.pivotY = picture.height / 2;
    place.alpha = (255 * this.light) | 0;
    Bitmap.drawBitmapAt(batch, picture, place);
  }
}
