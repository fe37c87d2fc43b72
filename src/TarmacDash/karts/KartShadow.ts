import { needBone } from "../../gamemanager/gui/figures.ts";
import { SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { Crest } from "../road/RoadFigure.ts";
import type { Kart } from "./Kart.ts";

/** At this height above the road, the shadow has half its size. In road units. */
const HALF_SIZE_HEIGHT = 6000;
const RADIANS = Math.PI / 180;

/**
 * Keeps a kart's shadow on the road while the kart is in the air, because only the shadow shows how high it is and
 * where it will land.
 */
export class KartShadow {
  private readonly ground: Bone;
  private readonly shadow: Bone;

  constructor(private readonly kart: Kart) {
    this.ground = needBone(kart.figure.gameSkeleton, "ground");
    this.shadow = needBone(kart.figure.gameSkeleton, "shadow");
  }

  /** Places the shadow. Call this right before drawing, because only then is it known what the hills hide. */
  lay(crest: Crest): void {
    const { ground, shadow } = this;
    const { height, rotation, segment, position, figure } = this.kart;
    const pixels = height > 0 && segment ? height * SCREEN_CENTER_Y * segment.lookAt(position).scale : 0;
    const down = pixels / figure.drawScale;
    const isBehindHill = height > 0 && figure.screen.y + pixels > crest.clipY;
    ground.x = -down * Math.sin(rotation * RADIANS);
    ground.y = -down * Math.cos(rotation * RADIANS);
    ground.rotation = -rotation;
    ground.scaleX = ground.scaleY = isBehindHill ? 0 : 1 / (1 + height / HALF_SIZE_HEIGHT);
    ground.update();
    shadow.update();
  }
}
