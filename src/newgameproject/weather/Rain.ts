/*
 * Keeps a fixed number of drops, each of which runs through its life and then begins again
 * elsewhere. A drop holds only the spot where it lands, its age and whether it is snow; painting
 * works out height and slant from these and from the wind's latest pace, which update stores. Rain
 * falls and then splashes, while a flake only falls. The land where a drop begins decides which of
 * the two it is for that whole life.
 */
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Land } from "./lands.ts";
import type { Wind } from "./Wind.ts";
import { FAINT, getWeatherPicture } from "./weatherPictures.ts";

const MOST = 150;
/** Steps from where a drop is first seen down to the land, and units in each of them. */
const FALL = { steps: 13, pace: 26 } as const;
const SNOWFALL = { steps: 170, pace: 2.2 } as const;
const LONG_WAY = 700;
const SPLASH = 16;
/** By the wind's pace. */
const SLANT = 0.11;
const DEGREES = 180 / Math.PI;

interface Drop {
  /** Where it meets the land. */
  x: number;
  y: number;
  age: number;
  isSnow: boolean;
}

/**
 * Rain lives for 13 + 16 = 29 steps, its splash included, and a flake for 170.
 */
const lifeOf = ({ isSnow }: Drop) => (isSnow ? SNOWFALL.steps : FALL.steps + SPLASH);

/** Drops that fall on the land and splash there. Where it is cold, they are flakes. */
export class Rain {
  private readonly drops: readonly Drop[];
  private readonly place = new ImagePlace();
  private readonly drop = getWeatherPicture("drop");
  private readonly flake = getWeatherPicture("flake");
  private readonly splash = getWeatherPicture("splash");
  private slant = 0;

  constructor(
    strength: number,
    view: Rect,
    private readonly landAt: (y: number) => Land,
  ) {
    this.drops = Array.from({ length: Math.round(MOST * strength) }, () => {
      const drop = { x: 0, y: 0, age: 0, isSnow: false };
      // This has to come first, as it settles isSnow and with it the life to draw an age from.
      // Random ages keep the drops from landing all at once.
      this.begin(drop, view);
      drop.age = PlatformService.getRandom(lifeOf(drop));
      return drop;
    });
  }

  private begin(drop: Drop, view: Rect): void {
    drop.x = view.left + PlatformService.getRandom(view.width);
    drop.y = view.top + PlatformService.getRandom(view.height);
    drop.age = 0;
    // Asked before the height is shifted: the shift can reach 350 units either way, into another
    // land.
    drop.isSnow = this.landAt(drop.y) === "snow";
    // By the time it is down, the land has carried it along.
    if (drop.isSnow) drop.y += PlatformService.getRandom(LONG_WAY) - LONG_WAY / 2;
  }

  update(view: Rect, { pace }: Wind): void {
    this.slant = SLANT * pace;
    const { drops } = this;
    for (let index = 0; index < drops.length; index++) {
      const drop = drops[index]!;
      // An age equal to the life is still painted, fully faded, so a splash's share never exceeds
      // 1.
      if (++drop.age > lifeOf(drop)) this.begin(drop, view);
    }
  }

  paint(batch: Batch, camera: Point): void {
    const { drops } = this;
    for (let index = 0; index < drops.length; index++) {
      const drop = drops[index]!;
      if (drop.isSnow) this.paintFlake(batch, camera, drop, 0.6 + (index % 4) * 0.18);
      else if (drop.age < FALL.steps) this.paintDrop(batch, camera, drop);
      else this.paintSplash(batch, camera, drop);
    }
  }

  private paintDrop(batch: Batch, camera: Point, { x, y, age }: Drop): void {
    const { place, slant } = this;
    // Reckoned backwards from the landing spot, so a change of wind bends the path but not where
    // it ends. At age 3 the height is 10 * 26 = 260; a pace of 7 makes the slant 0.77, which puts
    // the drop about 200 units to the left.
    const height = (FALL.steps - age) * FALL.pace;
    place.scaleX = place.scaleY = 1;
    place.rotation = Math.atan(slant) * DEGREES;
    place.alpha = FAINT;
    this.put(batch, this.drop, x - camera.x - slant * height, y - camera.y - height);
  }

  private paintSplash(batch: Batch, camera: Point, { x, y, age }: Drop): void {
    const { place } = this;
    const share = (age - FALL.steps) / SPLASH;
    // Halfway, at age 21, the scale is 0.675 and the alpha 75.
    place.scaleX = place.scaleY = 0.3 + 0.75 * share;
    place.rotation = 0;
    place.alpha = (FAINT * (1 - share)) | 0;
    this.put(batch, this.splash, x - camera.x, y - camera.y);
  }

  private paintFlake(batch: Batch, camera: Point, { x, y, age }: Drop, size: number): void {
    const { place, slant } = this;
    const left = SNOWFALL.steps - age;
    const height = left * SNOWFALL.pace;
    place.scaleX = place.scaleY = size;
    place.rotation = age;
    // It comes out of the air, and is lost in the snow.
    place.alpha = Math.min(FAINT, 12 * Math.min(age, left)) | 0;
    // The wind carries flakes 2.4 times as far as rain from the same height. Adding x to the phase
    // keeps them from swaying together.
    const way = 2.4 * slant * height - 14 * Math.sin(0.05 * age + x);
    this.put(batch, this.flake, x - camera.x - way, y - camera.y - height);
  }

  /**
   * The place is shared, so callers must set scale, rotation and alpha first.
   */
  private put(batch: Batch, picture: Bitmap, x: number, y: number): void {
    const { place } = this;
    place.pivotX = picture.width / 2;
    place.pivotY = picture.height / 2;
    place.x = x;
    place.y = y;
    Bitmap.drawBitmapAt(batch, picture, place);
  }
}
