/*
 * Settles the score of a finished flight and shows it on a board with buttons. A subclass chooses
 * the figure and its buttons, and calls show, which pays out the last combo, gathers the texts and
 * starts the animations. From then on updateScreen moves the board, with the stars tied to it, and
 * paintScreenGUI draws the texts on top. A click reaches onClicked only after the button's
 * animation has ended.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { drawTextAtBone, makeFigure, needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import type { GameView } from "../../gamemanager/views/GameView.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import type { MissionReward } from "../ShellHooks.ts";
import { ComboTracker } from "../score/ComboTracker.ts";
import { describeDeed } from "../score/flightGoal.ts";
import { GameOverTexts } from "../score/GameOverTexts.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { ButtonPanel } from "./ButtonPanel.ts";
import { FlightOverlay } from "./FlightOverlay.ts";
import { RewardTag } from "./RewardTag.ts";

const DIMMED = 170;
/** Where two lines stand in the place of one. */
const HALF_LINE = 17;
const SMALLER = 0.8;
const NOTHING: MissionReward = { cash: 0, gold: 0 };

interface ResultLook {
  /**
   * Its figure is asked for these bones by name: currentLevel, score_text, score, enemiesKilled,
   * destroyed and victoryBone.
   */
  readonly folder: string;
  readonly idle: string;
  /** The animation of each button, by its box. */
  readonly clicks: Readonly<Record<string, string>>;
}

/** The end of a flight: a board with stars, coins and the toys that were stopped. */
export abstract class FlightResult extends FlightOverlay {
  protected readonly panel: ButtonPanel;
  protected readonly stars = makeFigure(this, new SkeletonResources("Images/GUI/victoryStar", 1), 0, 0);
  private readonly reward = new RewardTag();
  /** How the stars rest when they have come. */
  private starsIdle = 0;
  private readonly title;
  /**
   * Lines are only ever added, so a second call of show on the same object would draw its texts
   * over the first ones.
   */
  private readonly lines: (readonly [text: string, place: Bone])[] = [];

  constructor(id: number, name: string, view: GameView, { folder, idle, clicks }: ResultLook) {
    super(id, view, name);
    const panel = new ButtonPanel(this, folder, 1, idle, clicks);
    this.panel = panel;
    this.title = needBone(panel.figure, "currentLevel");
  }

  private heading = "";
  /** Stands above it. */
  protected reason = "";
  /** A button has played its animation. */
  protected abstract onClicked(animation: string): void;

  /**
   * Looks up the bone once and keeps it. Pass another figure to write on something other than the
   * board.
   */
  protected write(text: string, bone: string, figure = this.panel.figure): void {
    this.lines.push([text, needBone(figure, bone)]);
  }

  /** `kills` is what it says of the toys. */
  protected show(kills: string, stars: string, starsIdle: string, won: MissionReward = NOTHING): void {
    ScoreManager.keepLevelCoins();
    // Has to come before comboCoins is read below, because the last combo is added to it only
    // here.
    ComboTracker.finish();
    // The filter drops an empty part, so that no colon is left over when there is no deed to tell.
    this.heading = [LevelInfo.currentLevel?.displayName ?? "", describeDeed()].filter(Boolean).join(": ");
    // The gold for bosses is only displayed here. The wallet received it at each kill, so it must
    // not be added again.
    this.reward.show([
      ["cash", won.cash],
      ["gold", won.gold + ScoreManager.goldWon],
      ["toys", Math.trunc(ComboTracker.comboCoins)],
    ]);
    this.write(GameOverTexts.coinsCollected, "score_text");
    this.write(String(ScoreManager.flightCoins), "score");
    this.write(GameOverTexts.enemiesKilled, "enemiesKilled");
    this.write(kills, "destroyed");
    // The flight may end while the player is still shooting, so the buttons ignore presses at
    // first.
    this.panel.surprise();
    this.starsIdle = PlatformService.getAnimID(starsIdle);
    this.stars.begin(PlatformService.getAnimID(stars), 1);
  }

  override animationStateComplete(animation: number): void {
    const name = PlatformService.getAnimName(animation) ?? "";
    // The board and the stars both report here, and only the name tells them apart. The animations
    // in `clicks` must therefore end in "Click". Otherwise the button does nothing, and the stars
    // start their idle animation instead.
    if (name.endsWith("Click")) this.onClicked(name);
    else this.stars.begin(this.starsIdle, -1);
  }

  override updateScreen(): void {
    // The panel goes first, so that the stars are placed where its bone is in this step.
    this.panel.update();
    const { worldX, worldY } = needBone(this.panel.figure, "victoryBone");
    this.stars.skeleton.setPosition(worldX, worldY);
    this.stars.update();
    this.reward.update();
  }

  override paintScreenGUI(batch: Batch): void {
    const font = GameGlobals.defaultFont;
    // Has to be drawn first: it darkens the background and begins the movement that the stars,
    // texts and reward share.
    this.panel.paint(batch, DIMMED);
    paintFigure(batch, this.stars);
    if (this.reason === "") drawTextAtBone(batch, font, this.heading, this.title);
    else {
      // With the bone at y = 300, the reason stands at 283 and the heading at 317.
      const { worldX: x, worldY: y } = this.title;
      font?.drawStringCentered(batch, this.reason, x, y - HALF_LINE, SMALLER);
      font?.drawStringCentered(batch, this.heading, x, y + HALF_LINE, SMALLER);
    }
    for (const [text, place] of this.lines) drawTextAtBone(batch, font, text, place);
    this.reward.paint(batch);
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    this.panel.press(x, y);
  }

  override pointerReleased(_pointer: number, x: number, y: number): void {
    // The result isn't needed, as the work of the button waits for the end of its animation.
    this.panel.release(x, y);
  }

  override resumeFromScreen(): void {
    // Another screen may have registered its own buttons in the shared selector.
    this.panel.registerFocus();
  }
}
