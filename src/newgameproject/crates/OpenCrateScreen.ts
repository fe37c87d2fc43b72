import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure, needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { GUIGameView } from "../menu/GUIGameView.ts";
import { CrateScreen } from "./CrateScreen.ts";
import type { CrateRarity } from "./lootTables.ts";

const SCREEN = 2024;
const HINT_Y = 605;

/** For each crate, the animations in which it waits, rattles and opens. */
const animations: Readonly<Record<CrateRarity, readonly [string, string, string]>> = {
  Common: ["idleCom", "aboutToOpenCom", "openCommon"],
  Rare: ["idleRare", "aboutToOpenRare", "openRare"],
  Legendary: ["idleLegendary", "aboutToOpenLegendary", "openlegendary"],
};

/** Shows the closed crate, which opens at a tap. */
export class OpenCrateScreen extends CrateScreen {
  /** A double tap on the button that leads here doesn't open the crate as well. */
  override readonly isHammered = false;
  private readonly crate = makeFigure(
    this,
    new SkeletonResources("Images/GUI/lootCrates", 0.5),
    SCREEN_CENTER_X,
    SCREEN_CENTER_Y + 50,
  );
  private readonly idle: number;
  private readonly rattle: number;
  private readonly open: number;

  constructor(
    view: GUIGameView,
    rarity: CrateRarity,
    /** Called with the point where the lid flies off. */
    private readonly burst: (x: number, y: number) => void,
  ) {
    super(SCREEN, view, HINT_Y);
    const [idle, rattle, open] = animations[rarity].map(PlatformService.getAnimID);
    this.idle = idle ?? 0;
    this.rattle = rattle ?? 0;
    this.open = open ?? 0;
    this.crate.begin(this.idle, -1);
  }

  override onEnter(): void {
    super.onEnter();
    this.registerBoxes(this.crate.skeleton, "boundingbox");
  }

  override update(): void {
    super.update();
    this.crate.update();
  }

  protected override paintContent(batch: Batch): void {
    paintFigure(batch, this.crate);
  }

  protected override getHint(): string | null {
    return this.crate.currentAnimation === this.idle ? "Press To Open" : null;
  }

  protected override onTap(): void {
    if (this.crate.currentAnimation !== this.idle) return;
    this.crate.setAnimation(this.rattle, 1);
    // Without this, the frame of the focus would stay in the air after the lid is gone.
    ButtonSelector.clear();
  }

  override animationEvent(): void {
    const { worldX, worldY } = needBone(this.crate, "effect");
    this.burst(worldX, worldY);
  }

  override animationStateComplete(id: number): void {
    if (id === this.rattle) this.crate.setAnimation(this.open, 1);
  }
}
