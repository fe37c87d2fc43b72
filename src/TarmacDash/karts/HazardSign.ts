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

/** The player is warned this many steps before he would hit something. Driving round it takes up to 27 steps. */
const WARNING_STEPS = 90;
/**
 * How far to the side of the kart, in road units, a hazard or another kart is still in its way. The wide spikes decide
 * the first number.
 */
const [HAZARD_REACH, KART_REACH] = [1300, 900];
/** The area that the kart and its driver cover on the screen, in pixels from the middle of their lower edge. */
const [COVERED_ASIDE, COVERED_ABOVE] = [80, 215];
const HASTE = 0.35;

const place = new ImagePlace();

/**
 * A sign over the player's head. It warns of hazards, and of slower karts that he would run into, because his racer
 * hides the lane ahead.
 */
export class HazardSign {
  private readonly image = loadImage("Images/GUI/hud/hazardSign.png");
  private size = 0;
  private x = 0;
  private soonest = 0;

  constructor(private readonly kart: Kart) {}

  update(): void {
    const { kart } = this;
    // While the result board is open, the kart drives on but touches nothing.
    const sight = race.screens.currentScreen ? 0 : WARNING_STEPS;
    this.soonest = sight;
    for (let index = 0; index < race.hazards.length; index++)
      this.consider(race.hazards[index]!, kart.speed | 0, HAZARD_REACH);
    for (let index = 0; index < race.aiRacers.length; index++) {
      const rival = race.aiRacers[index]!;
      if (!rival.isHit) this.consider(rival, (kart.speed - rival.speed) | 0, KART_REACH);
    }
    // Let the sign grow as the danger comes nearer.
    const wanted = this.soonest < sight ? Utility.lerp(1, 0.7, this.soonest / sight) : 0;
    this.size = Utility.lerp(this.size, wanted, HASTE);
  }

  /**
   * Remembers a thing if it is the next danger. All numbers are whole, because fractions would allocate memory for each
   * kart in each step.
   */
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
