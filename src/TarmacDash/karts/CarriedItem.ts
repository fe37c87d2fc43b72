import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { PowerUpData } from "../gameobjects/PowerUpData.ts";

const SCALE = 0.1;
const BLANK = PlatformService.getAnimID("blank");

/** The item that the player could use now, as it is seen on his kart. */
export class CarriedItem {
  private readonly figure = makeFigure(
    null,
    new SkeletonResources("Images/GameObjects/bullets", SCALE),
    0,
    0,
  );

  constructor(private readonly place: Bone) {
    this.figure.setAnimation(BLANK, -1);
  }

  private get isShown(): boolean {
    return this.figure.currentAnimation !== BLANK;
  }

  update(item: PowerUpData | null): void {
    const { figure, place } = this;
    figure.setAnimationIfChanged(item?.attachAnimation ?? BLANK);
    if (!this.isShown) return;
    figure.skeleton.setPosition(place.worldX, place.worldY);
    const root = figure.skeleton.getRootBone();
    root?.setUniformScale(place.scaleX);
    // On the screen y runs down, so the same rotation has the opposite sign there.
    root?.setRotation(-place.getWorldRotationX());
    figure.update();
  }

  paint(batch: Batch): void {
    if (this.isShown) paintFigure(batch, this.figure);
  }
}
