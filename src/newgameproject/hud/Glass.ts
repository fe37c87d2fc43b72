import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { Rect } from "../../gamemanager/geometry/Rect.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { CustomBulletManager } from "../bullets/CustomBulletManager.ts";
import { Enemy } from "../enemies/Enemy.ts";
import { BombSite } from "../mapobjects/BombSite.ts";

const FULL = 255;
const CLEAR = 90;
/** The part of the change that is left after each step. */
const SETTLES = 0.9;
/** How many steps the button stays clear afterwards, so that a row of shots doesn't make it flicker. */
const LINGERS = 30;

/** Makes a part of the HUD transparent while an enemy, a shot or a ticking nest is behind it. */
export class Glass {
  alpha = FULL;
  /** The covered area on the map. */
  private readonly area = new Rect();
  private clearSteps = 0;

  /** Takes the edges on the screen. `left` can change, because some parts of the HUD move sideways. */
  constructor(
    public left: number,
    private readonly top: number,
    private readonly width: number,
    private readonly height: number,
  ) {}

  update(): void {
    if (this.hidesSomething()) this.clearSteps = LINGERS;
    else if (this.clearSteps > 0) this.clearSteps--;
    const goal = this.clearSteps > 0 ? CLEAR : FULL;
    this.alpha = goal + (this.alpha - goal) * SETTLES;
  }

  private hidesSomething(): boolean {
    const { cameraRect } = CameraController;
    const awake = PolygonMap.currentMap?.entities.awake;
    if (!awake) return false;
    const zoom = cameraRect.getWidth() / SCREEN_WIDTH;
    const { area, left, top, width, height } = this;
    area.setBounds(cameraRect.left + left * zoom, cameraRect.top + top * zoom, width * zoom, height * zoom);
    for (let index = 0; index < awake.length; index++) {
      const entity = awake[index];
      const matters =
        entity instanceof Enemy ? entity.hp > 0 : entity instanceof BombSite && entity.isTicking;
      if (entity && matters && area.overlaps(entity.edges)) return true;
    }
    const shots = CustomBulletManager.customBullets;
    for (let index = 0; index < shots.length; index++) {
      if (area.overlaps(shots[index]!.edges)) return true;
    }
    return false;
  }
}
