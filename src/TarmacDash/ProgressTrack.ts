/*
 * Sets one icon for each kart between two bones of a frame skeleton, in proportion to the kart's
 * progress. The distance between the bones is measured once, at construction, while the start
 * bone's position is read again at each paint.
 */
import { needBone } from "../gamemanager/figures.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import type { Bone } from "../skeletal/Bone.ts";
import type { GameSkeleton } from "../skeletal/GameSkeleton.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";
import { ViewTarmacDashNew } from "./ViewTarmacDashNew.ts";

const ICON_SCALE = 0.5;

/** The whole race as a line, with a mark for each kart. */
export class ProgressTrack {
  private readonly opponentIcon = new Bitmap("Images/GUI/hud/opponent.png");
  private readonly playerIcon = new Bitmap("Images/GUI/hud/player.png");
  private readonly start: Bone;
  private readonly length: number;

  constructor(frame: GameSkeleton) {
    this.start = needBone(frame, "start");
    this.length = needBone(frame, "end").worldX - this.start.worldX;
  }

  paint(batch: Batch): void {
    for (const kart of TarmacDashMap.aiRacers) this.paintMark(batch, this.opponentIcon, kart.progress);
    // Painted last, so that the player's mark covers those of rivals level with him.
    this.paintMark(batch, this.playerIcon, ViewTarmacDashNew.playerCar?.progress ?? 0);
  }

  private paintMark(batch: Batch, icon: Bitmap, progress: number) {
    const { length, opponentIcon } = this;
    const { worldX, worldY } = this.start;
    const x = worldX + length * progress - (opponentIcon.width * ICON_SCALE) / 2;
    // A progress above 1 cannot push the icon's left edge past the end bone.
    Bitmap.drawBitmapScaled(batch, icon, Math.min(x, worldX + length), worldY - icon.height / 2, ICON_SCALE);
  }

  dispose(): void {
    Bitmap.dispose(this.opponentIcon);
    Bitmap.dispose(this.playerIcon);
  }
}
