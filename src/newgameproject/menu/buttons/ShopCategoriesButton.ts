import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import type { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { type ButtonAnimations, GUIButtonAnimated } from "./GUIButtonAnimated.ts";

const TYPE = 1006;
const ANIMATIONS: ButtonAnimations = {
  entry: "entry",
  idle: "main_idle",
  clicked: "main_clicked",
  exit: "main_exit",
};

/** A stall at the front of the shop. Its data is the number of the view with its shelf. */
export class ShopCategoriesButton extends GUIButtonAnimated {
  private readonly main: Bone | null;
  private onGone: (() => void) | null = null;

  constructor(resources: SkeletonResources, record: EntityMapInfo) {
    super(resources, record, TYPE, ANIMATIONS);
    this.main = this.animation.gameSkeleton.skeleton.findBone("main");
  }

  /** Closes all stalls, then runs `go` to leave the shop. Returns false on a map without stalls. */
  static playExit(go: () => void): boolean {
    const buttons = PolygonMap.currentMap?.guiButtons.toArray() ?? [];
    const categoryButtons = buttons.filter((button) => button instanceof ShopCategoriesButton);
    for (const button of categoryButtons) button.playAnimation("exit");
    const [first] = categoryButtons;
    if (first) first.onGone = go;
    return first !== undefined;
  }

  /** Scales everything that is attached to the stall along with it. */
  protected override updateButtonState(): void {
    super.updateButtonState();
    const scale = this.main?.scaleX ?? 1;
    for (let index = 0; index < this.children.size; index++)
      this.children.get(index).setScaleXY(scale, scale);
  }

  override animationStateComplete(id: number): void {
    if (!this.isPlaying("exit")) {
      super.animationStateComplete(id);
      return;
    }
    this.hidden = true;
    for (const child of this.children) child.hidden = true;
    this.onGone?.();
    this.onGone = null;
  }

  protected override onClicked(): void {
    super.onClicked();
    GameGlobals.requestViewChange(Number(this.dataText));
  }
}
