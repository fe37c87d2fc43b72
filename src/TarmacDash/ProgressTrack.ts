import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import type { GameSkeleton } from "../skeletal/GameSkeleton.ts";
import { needBone } from "./figures.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";
import { ViewTarmacDashNew } from "./ViewTarmacDashNew.ts";

const ICON_SCALE = 0.5;

/** The whole race as a line, with a mark for each kart. */
export class ProgressTrack {
  private readonly opponentIcon = new Bitmap("Images/GUI/hud/opponent.png");
  private readonly playerIcon = new Bitmap("Images/GUI/hud/player.png");
  private readonly start: number;
  private readonly end: number;
  private readonly y: number;

  constructor(frame: GameSkeleton) {
    const { worldX, worldY } = needBone(frame, "start");
    this.start = worldX;
    this.end = needBone(frame, "end").worldX;
    this.y = worldY;
  }

  paint(batch: Batch): void {
    for (const kart of TarmacDashMap.aiRacers) this.paintMark(batch, this.opponentIcon, kart.progress);
    this.paintMark(batch, this.playerIcon, ViewTarmacDashNew.playerCar?.progress ?? 0);
  }

  private paintMark(batch: Batch, icon: Bitmap, progress: number) {
    const { start, end, opponentIcon } = this;
    const x = start + (end - start) * progress - (opponentIcon.width * ICON_SCALE) / 2;
    Bitmap.drawBitmapScaled(batch, icon, Math.min(x, end), this.y - icon.height / 2, ICON_SCALE);
  }

  dispose(): void {
    Bitmap.dispose(this.opponentIcon);
    Bitmap.dispose(this.playerIcon);
  }
}
