import { needBone } from "../gamemanager/figures.ts";
import type { Bone } from "../skeletal/Bone.ts";
import type { Crest, RoadFigure } from "./RoadFigure.ts";

/** So many road units up, a kart throws a shadow of half the size. */
const HALF_SIZE_HEIGHT = 6000;
const RADIANS = Math.PI / 180;

/** A kart's shadow stays on the road when the kart leaves it: only that tells how high it is, and where it will land. */
export class KartShadow {
  private readonly ground: Bone;
  private readonly shadow: Bone;

  constructor(private readonly figure: RoadFigure) {
    this.ground = needBone(figure.gameSkeleton, "ground");
    this.shadow = needBone(figure.gameSkeleton, "shadow");
  }

  /** The kart is `height` road units above the road, which is `pixels` on the screen. Call it right before drawing. */
  lay(height: number, pixels: number, crest: Crest): void {
    const { ground, shadow, figure } = this;
    const tilt = figure.rootBone?.rotation ?? 0;
    const down = pixels / figure.drawScale;
    const isBehindHill = height > 0 && figure.screen.y + pixels > crest.clipY;
    ground.x = -down * Math.sin(tilt * RADIANS);
    ground.y = -down * Math.cos(tilt * RADIANS);
    ground.rotation = -tilt;
    ground.setUniformScale(isBehindHill ? 0 : 1 / (1 + height / HALF_SIZE_HEIGHT));
    ground.update();
    shadow.update();
  }
}
