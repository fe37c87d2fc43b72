import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import type { PlayerBody } from "./PlayerBody.ts";
import type { PlayerHealth } from "./PlayerHealth.ts";

const ICON = "Images/GUI/GamePlayView/HUD/health.png";
const ICON_SCALE = 0.2;
const LOW = 2;
/** The lowest place for the text's upper edge. The buttons below it have letters and numbers of their own. */
const LOWEST = 580;
/** The part of the way to the player that the text moves in each step. */
const EASE = 0.2;

/** The percentage that is shown beside the player after a hit, or if he won't survive the next one. */
export class HealthText {
  private readonly hpTextPosition = new Point();
  private isPlaced = false;
  private text = "";
  private shownPercent = -1;

  constructor(
    private readonly player: PlayerBody,
    private readonly health: PlayerHealth,
  ) {}

  paint(batch: Batch, camera: Point): void {
    const { player, hpTextPosition } = this;
    const { cameraRect } = CameraController;
    const bone = player.gameSkeleton?.skeleton.findBone("hpBarBone");
    const font = GameGlobals.defaultFont;
    if (!bone || !font) return;
    this.follow(bone);
    if (!this.health.isBlinking && player.hp > LOW) return;
    this.updateText();
    const width = font.getStringWidth(this.text) * bone.scaleX;
    const height = font.lineHeight * bone.scaleY;
    const icon = SharedAssets.getImage(ICON);
    const iconWidth = (icon?.width ?? 0) * ICON_SCALE;
    const x = Math.min(hpTextPosition.x - width / 2 - camera.x, cameraRect.getWidth() - width - iconWidth);
    const y = Math.min(hpTextPosition.y - height / 2 - camera.y, LOWEST);
    font.drawStringScaledXY(batch, this.text, x, y, bone.scaleX, bone.scaleY);
    if (icon) Bitmap.drawBitmapScaled(batch, icon, x + width, y, ICON_SCALE);
  }

  /** Puts the text beside the player at once, instead of letting it drift there. */
  forgetPlace(): void {
    this.isPlaced = false;
  }

  private follow({ worldX, worldY }: Bone): void {
    const { hpTextPosition: place } = this;
    const ease = this.isPlaced ? EASE : 1;
    this.isPlaced = true;
    place.setXY(place.x + (worldX - place.x) * ease, place.y + (worldY - place.y) * ease);
  }

  private updateText(): void {
    const { hp, maxHp } = this.player;
    const percent = Utility.clamp(Math.trunc((hp / maxHp) * 100) + this.health.hpJitter, 0, 100);
    if (percent === this.shownPercent) return;
    this.shownPercent = percent;
    this.text = `${percent}%`;
  }
}
