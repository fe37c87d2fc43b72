import { GameManager } from "../../gamemanager/GameManager.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { RoadSegment } from "../road/RoadSegment.ts";

/** For each unit of a road's curve. */
const DEGREES = 3 / 60;

/** Leans the picture into the bends. */
export class CameraRoll {
  private roll = 0;

  /** `z` is the kart's place on the road. */
  update({ curve, pieceCurve }: RoadSegment, z: number, isMoving: boolean): void {
    let roll = 0;
    let haste = 0.06;
    if (curve !== 0 && isMoving) {
      roll = -DEGREES * curve;
      haste = (curve / pieceCurve) * RoadSegment.fractionInSegment(z, RoadSegment.segmentLength);
    }
    this.roll = Utility.lerp(this.roll, roll, 0.1 * haste);
    GameManager.camera.setRotation(this.roll);
  }
}
