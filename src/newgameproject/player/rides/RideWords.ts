import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { HintText } from "../../tutorial/HintText.ts";
import { rideHints } from "../../tutorial/lessonHints.ts";
import { noteShowings, readShowings } from "../../tutorial/showings.ts";
import { flight } from "../../views/flight.ts";
import { Player } from "../Player.ts";
import { PlayerQuery } from "../PlayerQuery.ts";

const LESSON = "ride";
/** Who has got in so often knows it by heart. */
const ENOUGH = 3;
const SECONDS = 5;
const BESIDE = 45;
/** So far down the screen, keys may cover words. */
const KEYS_FROM = 0.85;

/** Tells at the ride itself how to get in, and then how to get out of it again. */
export class RideWords {
  /** In whichever ride it was: many wait on the map from the flight's beginning on. */
  private static timesIn = 0;

  // Each ride has its own: between two flights, the player may have chosen other keys.
  private readonly getIn = new HintText(rideHints.getIn);
  private readonly getOut = new HintText(rideHints.getOut);
  private readonly timer = new Timer(SECONDS);

  constructor(private readonly ride: Player) {
    RideWords.timesIn = readShowings("lifetime", LESSON);
  }

  noteBoarding(): void {
    noteShowings("lifetime", LESSON, ++RideWords.timesIn);
    if (RideWords.timesIn <= ENOUGH) this.timer.activate();
  }

  update(): void {
    if (this.timer.update(1)) this.timer.deactivate();
  }

  /** The driver looks ahead: his words stand behind him, unless keys lie there. */
  paint(batch: Batch, camera: Point): void {
    if (flight.levelExitStarted) return;
    const { position, edges } = this.ride;
    const x = position.x - camera.x;
    const { cameraRect } = CameraController;
    const width = cameraRect.getWidth();
    const above = edges.top - BESIDE - camera.y;
    const below = edges.bottom + BESIDE - camera.y;
    const player = PlayerQuery.current?.getMainPlayer();
    const isDriven = player === this.ride;
    // Who sits in another one can't change over.
    if (
      !player?.isShielded() &&
      !this.ride.isDying() &&
      RideWords.timesIn < ENOUGH &&
      this.isNearestTo(player)
    )
      this.getIn.paint(batch, x, above, width);
    else if (isDriven && (this.timer.active || this.ride.isDying()))
      this.getOut.paint(batch, x, below < cameraRect.getHeight() * KEYS_FROM ? below : above, width);
  }

  /** Of several that wait side by side, one speaks. */
  private isNearestTo(player: Player | null | undefined): boolean {
    const awake = PolygonMap.currentMap?.entities.awake;
    if (!player || !awake) return true;
    const distance = Utility.distanceBetweenPoints(this.ride.position, player.position);
    for (let index = 0; index < awake.length; index++) {
      const other = awake[index];
      if (!(other instanceof Player) || other === player || other.isShielded()) continue;
      if (Utility.distanceBetweenPoints(other.position, player.position) < distance) return false;
    }
    return true;
  }
}
