/*
 * Turns each kart's progress into a horizontal position between two bones of the HUD's frame. The
 * start bone's position is read at every painting, but the distance to the end bone is measured
 * once, in the constructor. The player's mark is painted last, so that rivals' marks never cover
 * it.
 */
import { needBone } from "../../gamemanager/gui/figures.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { race } from "../race.ts";
import type { Racer } from "../racers.ts";

const ICON_SCALE = 0.5;

/** Draws the whole race as a line, with a mark for each kart. */
export class ProgressTrack {
  private readonly opponentIcon = new Bitmap("Images/GUI/hud/opponent.png");
  private readonly playerIcon = new Bitmap("Images/GUI/hud/player.png");
  private readonly place = new ImagePlace(ICON_SCALE);
  private readonly start: Bone;
  private readonly length: number;

  constructor(frame: GameSkeleton) {
    this.start = needBone(frame, "start");
    this.length = needBone(frame, "end").worldX - this.start.worldX;
  }

  paintProgressTrack(batch: Batch): void {
    const { ranking, playerCar } = race;
    for (let index = 0; index < ranking.length; index++) {
      const kart = ranking[index]!;
      if (kart !== playerCar) this.paintMark(batch, this.opponentIcon, kart);
    }
    if (playerCar) this.paintMark(batch, this.playerIcon, playerCar);
  }

  private paintMark(batch: Batch, icon: Bitmap, { progress }: Racer) {
    const { length, opponentIcon, place } = this;
    const { worldX, worldY } = this.start;
    // On a track 400 long, with an icon 40 wide, a progress of 0.5 gives 200 - 10 = 190 from the
    // start.
    const x = worldX + length * progress - (opponentIcon.width * ICON_SCALE) / 2;
    // Progress above 1 must not carry a mark past the end.
    place.x = Math.min(x, worldX + length);
    place.y = worldY - icon.height / 2;
    Bitmap.drawBitmapAt(batch, icon, place);
  }
}
