import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure, needBone, paintFigure } from "../../../gamemanager/gui/figures.ts";
import type { GameView } from "../../../gamemanager/views/GameView.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { Bone } from "../../../skeletal/Bone.ts";
import { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { LevelInfo } from "../../levels/LevelInfo.ts";
import { FlightCoins } from "../../profile/FlightCoins.ts";
import type { MissionReward } from "../../ShellHooks.ts";
import { ComboTracker } from "../../score/ComboTracker.ts";
import { GameOverTexts } from "../../score/GameOverTexts.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import { ViewBackStack } from "../../ViewBackStack.ts";
import { ButtonPanel } from "../ButtonPanel.ts";
import { FlightOverlay } from "./FlightOverlay.ts";
import { RewardTag } from "./RewardTag.ts";

const DIMMED = 170;
/** The size of the text in other languages, which mostly need more room. */
const LONG_WORDS = 0.9;
const NOTHING: MissionReward = { cash: 0, gold: 0 };

interface ResultLook {
  readonly folder: string;
  readonly idle: string;
  /** The animation of each button, by its hit area. */
  readonly clicks: Readonly<Record<string, string>>;
}

interface Outcome {
  /** The text about the beaten toys. */
  readonly kills: string;
  /** The animations of the figure above the lines: first the one that brings it in, then the one that repeats. */
  readonly above: readonly [comes: string, rests: string];
  /** The texts on that figure, by the names of its bones. */
  readonly notes?: Readonly<Record<string, string>>;
  /** Anything else to say about the flight. */
  readonly deed: string;
  readonly won?: MissionReward | null;
}

/** The end of a flight: a board with stars, coins and the number of beaten toys. */
export abstract class FlightResult extends FlightOverlay {
  protected readonly panel: ButtonPanel;
  protected readonly stars = makeFigure(this, new SkeletonResources("Images/GUI/victoryStar", 1), 0, 0);
  private readonly reward = new RewardTag();
  /** The page from which the player came. It is kept, because each `pop` would lead one page further back. */
  private lastView: number | null = null;
  /** The animation that repeats once the stars have come in. */
  private starsIdle = 0;
  private lines: readonly (readonly [text: string, place: Bone])[] = [];

  constructor(id: number, name: string, view: GameView, { folder, idle, clicks }: ResultLook) {
    super(id, view, name);
    this.panel = new ButtonPanel(this, folder, 1, idle, clicks);
  }

  override get hasButtons(): boolean {
    return true;
  }

  /** Called when a button has played its animation. */
  protected abstract onClicked(animation: string): void;

  protected goBack(): void {
    this.lastView ??= ViewBackStack.pop();
    GameGlobals.requestViewChange(this.lastView);
  }

  protected show({ kills, above: [comes, rests], notes = {}, deed, won }: Outcome): void {
    FlightCoins.save();
    ComboTracker.finish();
    const { cash, gold } = won ?? NOTHING;
    this.reward.show([
      ["cash", cash],
      ["gold", gold + ScoreManager.goldWon],
      ["toys", Math.trunc(ComboTracker.comboCoins)],
    ]);
    const { figure } = this.panel;
    this.lines = [
      [LevelInfo.currentLevel?.displayName ?? "", needBone(figure, "currentLevel")],
      [deed, needBone(figure, "deed")],
      [GameOverTexts.coinsCollected, needBone(figure, "score_text")],
      [String(ScoreManager.flightCoins), needBone(figure, "score")],
      [GameOverTexts.enemiesKilled, needBone(figure, "enemiesKilled")],
      [kills, needBone(figure, "destroyed")],
      ...Object.entries(notes).map(([bone, text]) => [text, needBone(this.stars, bone)] as const),
    ];
    this.panel.surprise();
    this.starsIdle = PlatformService.getAnimID(rests);
    this.stars.begin(PlatformService.getAnimID(comes), 1);
  }

  override animationStateComplete(animation: number): void {
    const name = PlatformService.getAnimName(animation) ?? "";
    if (name.endsWith("Click")) this.onClicked(name);
    else this.stars.begin(this.starsIdle, -1);
  }

  override updateScreen(): void {
    this.panel.update();
    const { worldX, worldY } = needBone(this.panel.figure, "victoryBone");
    this.stars.skeleton.setPosition(worldX, worldY);
    this.stars.update();
    this.reward.update();
  }

  override paintScreenGUI(batch: Batch): void {
    this.panel.paint(batch, DIMMED);
    paintFigure(batch, this.stars);
    const size = GameGlobals.englishLocale ? 1 : LONG_WORDS;
    for (const [text, { worldX, worldY, scaleX }] of this.lines)
      GameGlobals.defaultFont?.drawStringCentered(batch, text, worldX, worldY, size * scaleX);
    this.reward.paint(batch);
  }

  override keyReleased(key: number): void {
    this.panel.noteKey(key);
  }

  override keyPressed(): void {
    this.panel.startle();
  }

  override mouseMoved(): void {
    ButtonSelector.onMouseMoved();
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    this.panel.press(x, y);
  }

  override pointerReleased(_pointer: number, x: number, y: number): void {
    this.panel.release(x, y);
  }

  override resumeFromScreen(): void {
    this.panel.registerFocus();
  }
}
