import { Utility } from "../../gamemanager/Utility.ts";
import { loadImage } from "../../newgameproject/assets/looseLoading.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { OilSpill } from "../gameobjects/OilSpill.ts";
import { race } from "../race.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import type { Kart } from "./Kart.ts";

/** So long before he would reach a hazard, the player learns of it. Getting round one takes up to 27 steps. */
const WARNING_STEPS = 90;
/** In road units: further to the side, even the wide spikes are passed. */
const IN_THE_WAY = 1300;
/** The pixels that kart and racer cover, from the middle of their foot. */
const [COVERED_ASIDE, COVERED_ABOVE] = [80, 215];
const HASTE = 0.35;

const place = new ImagePlace();

/** The player's racer reaches up to the horizon and hides his own lane. A sign over his head tells of a hazard there. */
export class HazardSign {
  private readonly image = loadImage("Images/GUI/hud/hazardSign.png");
  private size = 0;
  private x = 0;

  constructor(private readonly kart: Kart) {}

  update(): void {
    const { kart } = this;
    const { trackLength } = TarmacDashMap;
    // Behind the result the kart drives on, but touches nothing.
    const sight = race.screens.current ? 0 : WARNING_STEPS * kart.speed;
    let nearest = sight;
    for (let index = 0; index < OilSpill.all.length; index++) {
      const hazard = OilSpill.all[index]!;
      const distance = RoadSegment.wrapAdd(hazard.position.z, -kart.position.z, trackLength);
      if (distance >= nearest || !this.isHiddenInTheWay(hazard)) continue;
      nearest = distance;
      this.x = hazard.figure.screen.x;
    }
    // It grows as the hazard comes nearer.
    const wanted = nearest < sight ? Utility.lerp(1, 0.7, nearest / sight) : 0;
    this.size = Utility.lerp(this.size, wanted, HASTE);
  }

  private isHiddenInTheWay({ position, figure: { screen } }: OilSpill): boolean {
    const { kart } = this;
    return (
      kart.height === 0 &&
      Math.abs(position.x - kart.position.x) < IN_THE_WAY &&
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
