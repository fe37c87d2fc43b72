import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { STEPS_PER_SECOND } from "../../../platform/loop/StepClock.ts";
import { HintText } from "../../tutorial/HintText.ts";
import { rideHints } from "../../tutorial/lessonHints.ts";
import { calm, mayTeach } from "../../tutorial/mayTeach.ts";
import { noteShowings, readShowings } from "../../tutorial/showings.ts";
import { Player } from "../Player.ts";
import { PlayerQuery } from "../PlayerQuery.ts";

/**
 * The names under which the game saves how many times the player has got in and out. Scenes with the same names are
 * then no longer shown.
 */
const GET_IN = "tankEntry";
const GET_OUT = "tankExit";
/** A player who has done something this often needs no hint for it. */
const ENOUGH = 2;
/** How long a ride shows each hint. Afterwards, the player can see again what comes towards him. */
const STEPS_TO_READ = 4 * STEPS_PER_SECOND;
const BESIDE = 45;
/**
 * The part of the screen that is free for hints. Gadgets are at its sides, health bars above it and hints for boosters
 * below.
 */
const FREE = { sides: 112, from: 0.2, to: 0.75 } as const;

/**
 * How many times the player has got in and out. All rides share these numbers, because they all exist from the
 * beginning of a flight.
 */
const timesDone = new Map<string, number>();

const isKnown = (deed: string) => (timesDone.get(deed) ?? 0) >= ENOUGH;

function noteDeed(deed: string): void {
  const times = (timesDone.get(deed) ?? 0) + 1;
  timesDone.set(deed, times);
  noteShowings("lifetime", deed, times);
}

/** Shows hints at a ride: how to get in, and then how to get out again. */
export class RideWords {
  // Each ride makes its own hints, because the player may have chosen other keys between two flights.
  private readonly getIn = { words: new HintText(rideHints.getIn), stepsLeft: STEPS_TO_READ };
  private readonly getOut = { words: new HintText(rideHints.getOut), stepsLeft: STEPS_TO_READ };
  private said: typeof this.getIn | null = null;

  constructor(private readonly ride: Player) {
    for (const deed of [GET_IN, GET_OUT]) timesDone.set(deed, readShowings("lifetime", deed));
  }

  noteBoarding(): void {
    noteDeed(GET_IN);
    this.getOut.stepsLeft = STEPS_TO_READ;
  }

  noteLeaving(): void {
    noteDeed(GET_OUT);
  }

  update(): void {
    const wanted = mayTeach() ? this.choose() : null;
    this.said = wanted && wanted.stepsLeft > 0 ? wanted : null;
    if (!this.said) return;
    this.said.stepsLeft--;
    calm.begin();
  }

  private choose() {
    const { ride } = this;
    const player = PlayerQuery.current?.getMainPlayer();
    if (player === ride) return isKnown(GET_OUT) ? null : this.getOut;
    // A player in another ride can't change directly to this one.
    if (isKnown(GET_IN) || !player || player.isShielded() || ride.isDying()) return null;
    const isInSight = Utility.entityOverlapsRect(ride, CameraController.cameraRect);
    return isInSight && this.isNearestTo(player) ? this.getIn : null;
  }

  /**
   * Draws the hint below the ride for its driver, who looks ahead, and above it for a player outside, who comes from
   * below.
   */
  paint(batch: Batch, camera: Point): void {
    if (!this.said) return;
    const { position, edges } = this.ride;
    const { cameraRect } = CameraController;
    const height = cameraRect.getHeight();
    const above = edges.top - BESIDE - camera.y;
    const below = edges.bottom + BESIDE - camera.y;
    const isBelow = this.said === this.getOut ? below < height * FREE.to : above < height * FREE.from;
    const { words } = this.said;
    words.paint(batch, position.x - camera.x, isBelow ? below : above, cameraRect.getWidth(), FREE.sides);
  }

  /** True if no other ride is nearer to the player, so that only one of them shows a hint. */
  private isNearestTo(player: Player): boolean {
    const awake = PolygonMap.currentMap?.entities.awake;
    if (!awake) return true;
    const distance = Utility.distanceBetweenPoints(this.ride.position, player.position);
    for (let index = 0; index < awake.length; index++) {
      const other = awake[index];
      if (!(other instanceof Player) || other === player || other.isShielded()) continue;
      if (Utility.distanceBetweenPoints(other.position, player.position) < distance) return false;
    }
    return true;
  }
}
