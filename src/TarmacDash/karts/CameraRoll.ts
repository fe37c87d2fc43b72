import { GameManager } from "../../gamemanager/GameManager.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { RoadSegment } from "../road/RoadSegment.ts";
import { TarmacDashMap } from "../TarmacDashMap.ts";
import type { Kart } from "./Kart.ts";

/** How many degrees the camera rolls for each unit of a bend's curve. */
const DEGREES = 3 / 60;

/** Rolls the camera in bends. */
export class CameraRoll {
  private roll = 0;

  update({ curve, pieceCurve }: RoadSegment, { position, speed }: Kart): void {
    let roll = 0;
    let haste = 0.06;
    if (curve !== 0 && speed > 0) {
      const z = TarmacDashMap.position + position.z;
      roll = -DEGREES * curve;
      haste = (curve / pieceCurve) * RoadSegment.fractionInSegment(z, RoadSegment.segmentLength);
    }
    this.roll = Utility.lerp(this.roll, roll, 0.1 * haste);
    GameManager.camera.setRotation(this.roll);
  }
}
