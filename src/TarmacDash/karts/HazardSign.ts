import { Utility } from "../../gamemanager/Utility.ts";
import { loadImage } from "../../newgameproject/assets/looseLoading.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import type { OilSpill } from "../gameobjects/OilSpill.ts";
import { race } from "../race.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import type { AICar } from "./AICar.ts";
import type { Kart } from "./Kart.ts";

/** So long before he would meet it, the player learns of a danger. Getting round one takes up to 27 steps. */
const WARNING_STEPS = 90;
/** In road units: further to the side, even the wide spikes are passed, and so is a kart. */
const [HAZARD_REACH, KART_REACH] = [1300, 900];
/** The pixels that kart and racer cover, from the middle of their foot. */
const [COVERED_ASIDE, COVERED_ABOVE] = [80, 215];
const HASTE = 0.35;

const place = new ImagePlace();

/**
 * The player's racer reaches up to the horizon and hides his own lane. A sign over his head tells of a hazard there, and
 * of a slower kart that he would run into.
 */
export class HazardSign {
  private readonly image = loadImage("Images/GUI/hud/hazardSign.png");
  private size = 0;
  private x = 0;
  private soonest = 0;

  constructor(private readonly kart: Kart) {}

  update(): void {
    const { kart } = this;
    // Behind the result the kart drives on, but touches nothing.
    const sight = race.screens.currentScreen ? 0 : WARNING_STEPS;
    this.soonest = sight;
    for (let index = 0; index < race.hazards.length; index++)
      this.consider(race.hazards[index]!, kart.speed | 0, HAZARD_REACH);
    for (let index = 0; index < race.aiRacers.length; index++) {
      const rival = race.aiRacers[index]!;
      if (!rival.isHit) this.consider(rival, (kart.speed - rival.speed) | 0, KART_REACH);
    }
    // It grows as the danger comes nearer.
    const wanted = this.soonest < sight ? Utility.lerp(1, 0.7, this.soonest / sight) : 0;
    this.size = Utility.lerp(this.size, wanted, HASTE);
  }

  /** Whole numbers: fractions that are handed on or kept leave garbage, here for each kart in each step. */
  private consider(thing: OilSpill | AICar, closingSpeed: number, reach: number) {
    const { kart, soonest } = this;
    if (closingSpeed <= 0) return;
    const distance = RoadSegment.wrapAdd(thing.position.z, -kart.position.z, TarmacDashMap.trackLength);
    const steps = (distance / closingSpeed) | 0;
    if (steps >= soonest || !this.isHiddenInTheWay(thing, reach)) return;
    this.soonest = steps;
    this.x = thing.figure.screen.x;
  }

  private isHiddenInTheWay({ position, figure: { screen } }: OilSpill | AICar, reach: number): boolean {
    const { kart } = this;
    return (
      kart.height === 0 &&
      Math.abs(position.x - kart.position.x) < reach &&
      Math.abs(screen.x - kart.screenPoint.x) < COVERED_ASIDE &&
      screen.y > kart.screenPoint.y - COVERED_ABOVE
    );
  }

  paint(batch: Batch): void {
    const { image, size } = this;
    if (size < 0.05) return;
    place.pivotX = image.width / 2;
    place.pivotY = image.height;
    place.x = this.x;
    place.y = this.kart.screenPoint.y - COVERED_ABOVE;
    place.scaleX = place.scaleY = size;
    Bitmap.drawBitmapAt(batch, image, place);
  }
}
