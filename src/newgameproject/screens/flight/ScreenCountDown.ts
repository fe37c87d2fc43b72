import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { paintFigure } from "../../../gamemanager/gui/figures.ts";
import type { GameView } from "../../../gamemanager/views/GameView.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_WIDTH } from "../../../platform/graphics/screen.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import type { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { describeGuests, describeLoan, describeStars, getFlightGoal } from "../../flight/flightGoal.ts";
import { tellNews } from "../../flight/flightNews.ts";
import { updateGameplay } from "../../flight/updateGameplay.ts";
import { PlayerQuery } from "../../player/PlayerQuery.ts";
import { playLevelMusic } from "../../sound/levelMusic.ts";
import { MusicManager } from "../../sound/MusicManager.ts";
import { paintBand } from "../../tutorial/paintBand.ts";
import { showFigure } from "../screenParts.ts";
import { FlightOverlay } from "./FlightOverlay.ts";

const COUNT_DOWN = PlatformService.getAnimID("countdown");
/** How many steps the level gets to settle. After them only the plane moves, and comes in from below. */
const FIRST_STEPS = 4;
/** The band with the goal. It is above the numbers, because the plane comes in below them. */
const GOAL = { y: 56, height: 66, size: 1 } as const;
/** The line below the goal that says how to earn the stars. */
const NOTE = { y: 115, height: 52, size: 0.8 } as const;

/** Counts from three to one, so that the player can look round and read his goal before anyone shoots. */
export class ScreenCountDown extends FlightOverlay {
  private readonly figure: GameSkeleton | null;
  private steps = 0;
  private goal = "";
  private note = "";

  constructor(view: GameView) {
    super(7423, view, "screenCountDown");
    const resources = SharedAssets.getSkeleton("Images/GUITarmacDash/Countdown/", 1);
    const { screenWidth, screenHeight } = GameManager;
    this.figure = resources && showFigure(resources, this, "countdown", screenWidth / 2, screenHeight / 2);
  }

  /** There are no buttons to choose, so a pad controls the flight already. */
  override get isSteered(): boolean {
    return true;
  }

  override onEnter(): void {
    this.steps = 0;
    this.goal = getFlightGoal();
    this.note = describeStars();
    this.figure?.begin(COUNT_DOWN, 1);
  }

  override updateScreen(): void {
    if (this.steps++ < FIRST_STEPS) updateGameplay();
    else PlayerQuery.current?.updateAnimationOfAll();
    if (this.figure) this.figure.update();
    else this.start();
  }

  override paintScreenGUI(batch: Batch): void {
    if (this.figure) paintFigure(batch, this.figure);
    if (this.goal) paintLine(batch, this.goal, GOAL);
    if (this.note) paintLine(batch, this.note, NOTE);
  }

  override animationStateComplete(animation: number): void {
    if (animation === COUNT_DOWN) this.start();
  }

  private start(): void {
    this.gameView?.requestScreenChange(null);
    for (const news of [describeGuests(), describeLoan()]) if (news) tellNews(news);
    // Many levels start music of their own.
    if (!MusicManager.currentTrack) playLevelMusic();
  }
}

function paintLine(batch: Batch, text: string, { y, height, size }: typeof GOAL | typeof NOTE) {
  paintBand(batch, 0, y, SCREEN_WIDTH, height);
  GameGlobals.defaultFont?.drawStringCentered(batch, text, SCREEN_CENTER_X, y, size);
}
