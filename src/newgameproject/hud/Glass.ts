import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { Rect } from "../../gamemanager/geometry/Rect.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { Enemy } from "../enemies/Enemy.ts";

const FULL = 255;
const CLEAR = 90;
/** Part of the way that is left after each step. */
const SETTLES = 0.9;

/** Keys that lie over a flight turn to glass while a toy is behind them. */
export class Glass {
  alpha = FULL;
  /** On the map. */
  private readonly area = new Rect();

  /** By its edges on the screen. */
  constructor(
    private readonly left: number,
    private readonly top: number,
    private readonly width: number,
    private readonly height: number,
  ) {}

  update(): void {
    const goal = this.isOverToy() ? CLEAR : FULL;
    this.alpha = goal + (this.alpha - goal) * SETTLES;
  }

  private isOverToy(): boolean {
    const { cameraRect } = CameraController;
    const awake = PolygonMap.currentMap?.entities.awake;
    if (!awake) return false;
    const zoom = cameraRect.getWidth() / SCREEN_WIDTH;
    const { area, left, top, width, height } = this;
    area.setBounds(cameraRect.left + left * zoom, cameraRect.top + top * zoom, width * zoom, height * zoom);
    for (let index = 0; index < awake.length; index++) {
      const entity = awake[index];
      if (entity instanceof Enemy && entity.hp > 0 && area.overlaps(entity.edges)) return true;
    }
    return false;
  }
}
