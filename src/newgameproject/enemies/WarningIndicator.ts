import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";

const SIGN = PlatformService.getAnimID("missileIndicator");
/** The distances from the edges, as parts of the screen's size. At the sides and below there are buttons. */
const MARGIN = 0.1;
const KEYS = { beside: 0.13, below: 0.18 } as const;
/** The sign stays below health and coins at the upper left, and below the gun and the waves at the upper right. */
const HUD = { width: 0.32, height: 0.28 } as const;
/** Signs for toys that come from below stay below this part of the screen's height. */
const LOWERED = 0.7;

const isUnderHud = (across: number) => Math.min(across, 1 - across) < HUD.width;

/** A sign at the edge of the screen where something is about to appear. */
export class WarningIndicator extends Part {
  private readonly figure: GameSkeleton | null;

  constructor(
    private readonly loops: number,
    private readonly indicatorLowered: boolean,
  ) {
    super();
    const resources = SharedAssets.getSkeleton("Images/GUI/GamePlayView/warningScreen", 1);
    this.figure = resources && new GameSkeleton(null, resources);
    this.comeBack();
  }

  override comeBack(): void {
    this.figure?.beginAnew(SIGN, this.loops);
  }

  update({ x, y }: Point): void {
    const { cameraRect } = CameraController;
    const { left, right, top } = cameraRect;
    const height = cameraRect.getHeight();
    const marginX = cameraRect.getWidth() * KEYS.beside;
    const marginTop = isUnderHud((x - left) / cameraRect.getWidth()) ? HUD.height : MARGIN;
    this.figure?.skeleton.setPosition(
      Utility.clamp(x, left + marginX, right - marginX),
      Utility.clamp(
        y,
        top + height * (this.indicatorLowered ? LOWERED : marginTop),
        top + height * (1 - KEYS.below),
      ),
    );
    this.figure?.update();
  }

  paint(batch: Batch, camera: Point): void {
    if (this.figure) GameSkeleton.drawSkeleton(batch, this.figure.skeleton, camera);
  }

  deallocate(): void {
    this.figure?.dispose();
  }
}
