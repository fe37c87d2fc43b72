/*
 * Plays an opening animation and then moves on to the level choice or straight into a flight. The
 * figure reports back through the listener methods: one of its events starts the music, and its
 * end may finish the view. The clock in update is the second way out, and both ways meet in goOn,
 * which the isOver flag keeps from running twice.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { makeFigure, paintFigure } from "../../gamemanager/gui/figures.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import type { AnimationEvent, AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { loadSkeleton } from "../assets/looseLoading.ts";
import { GameStartUp } from "../GameStartUp.ts";
import { ViewId } from "../ids/ViewId.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { MusicManager } from "../sound/MusicManager.ts";
import { MenuView } from "./MenuView.ts";

const FIGURE = "Images/GUI/Title/skeleton/";
const START_MUSIC = 10;
const SHOWN_FOR = 2000;

/** An opening with a figure that plays once. On the first launch, a race follows it, later the menu. */
export class ViewTitle extends MenuView implements AnimationEventListener {
  /**
   * Null when the skeleton file doesn't exist or can't be loaded. The view then shows no figure
   * and update ends it by time.
   */
  private readonly figure: GameSkeleton | null;
  private readonly startTime = Clock.steady();
  private isOver = false;

  constructor() {
    super();
    this.id = ViewId.TITLE;
    GameManager.camera.setScale(1);
    this.figure = this.makeFigure();
  }

  private makeFigure(): GameSkeleton | null {
    const resources = TextFileIO.exists(`${FIGURE}skeleton.skel`) ? loadSkeleton(FIGURE, 1) : null;
    if (!resources) return null;
    const figure = makeFigure(this, resources, GameManager.screenWidth / 2, GameManager.screenHeight / 2);
    figure.setAnimationByName("enter", 1);
    return figure;
  }

  override update(): void {
    this.figure?.update();
    // The time must have passed fully: at 2000 the view still stays, at 2001 it may go.
    if (this.isOver || Clock.steady() - this.startTime <= SHOWN_FOR) return;
    // From the second launch on, time alone ends the opening, even in the middle of the animation.
    // On the first launch a figure plays to its end, and onAnimationComplete goes on from there.
    if (GameManager.launchCount > 1 || !this.figure) this.goOn();
  }

  onAnimationEvent(event: Readonly<AnimationEvent>): void {
    if (event.int !== START_MUSIC) return;
    MusicManager.playMenuMusic();
    MusicManager.fadeInCurrent();
  }

  onAnimationComplete(): void {
    // The animation can also end after update has already moved on, as the figure is still updated
    // until the view is replaced.
    if (!this.isOver) this.goOn();
  }

  override paint(batch: Batch): void {
    if (this.figure) paintFigure(batch, this.figure);
  }

  private goOn() {
    // Set before anything else, so that neither the clock nor the animation can start the change
    // again.
    this.isOver = true;
    GameStartUp.secondInit();
    if (GameManager.launchCount > 1) {
      GameGlobals.requestViewChange(ViewId.LEVEL_SELECT);
      return;
    }
    // The level is chosen before the view change is requested, so that the flight finds it.
    LevelInfo.setCurrentLevel(0);
    GameGlobals.requestViewChange(ViewId.PLAY);
  }
}
