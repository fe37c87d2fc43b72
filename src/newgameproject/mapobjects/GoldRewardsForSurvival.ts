import { DecorationImage } from "../../gamemanager/decorations/DecorationImage.ts";
import { specialImages } from "../../gamemanager/decorations/decorationKinds.ts";
import { GameMode } from "../levels/GameMode.ts";

/** Shows its children, the rewards in gold, only in modes that pay gold. It is invisible itself. */
export class GoldRewardsForSurvival extends DecorationImage {
  override update(): void {
    const mode = GameMode.current;
    this.hidden = !mode || mode.sideMission || mode.id === GameMode.STORY || mode.id === GameMode.BOSS_RUSH;
    for (const child of this.children) child.hidden = this.hidden;
  }

  override changesByItself(): boolean {
    return true;
  }

  override paint(): void {}

  override areObjectBoundsInsideRect(): boolean {
    return true;
  }
}

specialImages.register("GoldRewardsForSurvival", (record) => new GoldRewardsForSurvival(record));
