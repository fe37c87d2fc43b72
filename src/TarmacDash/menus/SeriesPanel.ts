/*
 * Builds a board with its title and cards, and moves, fades and paints them as one. The caller
 * passes the board's horizontal place to update, which derives the visibility from it; paint and
 * pointerReleased then rely on that value. Presses and taps are handed on to each card, which
 * checks for itself whether it was hit.
 */
import { GameManager } from "../../gamemanager/GameManager.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { needBone } from "../../gamemanager/gui/figures.ts";
import type { HeldKey } from "../../gamemanager/gui/HeldKey.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { showFigure } from "../../newgameproject/screens/screenParts.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { LevelPanel } from "./LevelPanel.ts";
import { LevelSelectConstants } from "./LevelSelectConstants.ts";

/**
 * How far from the middle of the screen a series begins to fade, and where it is gone, in widths of the screen. It
 * fades so that no series stays visible under the buttons.
 */
const SOLID_UP_TO = 0.4;
const UNSEEN_FROM = 0.75;

/** A series of races: a board with a title and a card for each race. */
export class SeriesPanel {
  private readonly board: GameSkeleton;
  private readonly title: string;
  private readonly titleBone: Bone;
  private readonly levels: readonly LevelPanel[];
  /**
   * From 0 for gone to 1 for solid, set anew by each update.
   */
  private visibility = 1;

  constructor(
    readonly index: number,
    boards: SkeletonResources,
    cards: SkeletonResources,
    private readonly font: GameFont | null,
  ) {
    const { levelsPerSeries } = LevelSelectConstants;
    const { screenWidth, screenHeight } = GameManager;
    this.title = `Series ${index + 1}`;
    this.board = showFigure(boards, null, "idle", screenWidth / 2, screenHeight / 2);
    this.titleBone = needBone(this.board, "seriesName");
    this.levels = Array.from({ length: levelsPerSeries }, (_, place) => {
      const anchor = needBone(this.board, `level${place + 1}`);
      // Races count from 0 through all series, but the board shows them from 1: place 2 of series
      // 1 is level 1 * 4 + 2 = 6 and shows "7".
      const level = index * levelsPerSeries + place;
      this.board.showPart(`number${place + 1}`, String(level + 1));
      return new LevelPanel(level, anchor, cards);
    });
  }

  registerFocus(): void {
    for (const level of this.levels) level.registerFocus();
  }

  focusFirst(): void {
    ButtonSelector.setFocus(this.levels[0] ?? null);
  }

  update(x: number): void {
    const fromMiddle = Math.abs(x / GameManager.screenWidth - 0.5);
    // In the middle of the screen the quotient is 0.75 / 0.35, cut to 1. At 0.575 widths from the
    // middle it is 0.175 / 0.35 = 0.5, and from 0.75 on it is 0.
    this.visibility = Utility.clamp((UNSEEN_FROM - fromMiddle) / (UNSEEN_FROM - SOLID_UP_TO), 0, 1);
    // The board moves before the cards do, because they read the world positions of its bones.
    this.board.skeleton.setX(x);
    this.board.update();
    for (const level of this.levels) level.update();
  }

  paint(batch: Batch): void {
    const { visibility, board, titleBone, title } = this;
    if (visibility === 0) return;
    board.skeleton.color.a = visibility;
    GameSkeleton.drawSkeleton(batch, board.skeleton);
    const { worldX, worldY } = titleBone;
    // The font takes its alpha from 0 to 255, the skeletons from 0 to 1. Without a font the title
    // is left out.
    this.font?.drawStringCentered(batch, title, worldX, worldY, titleBone.getWorldScaleX(), visibility * 255);
    for (const level of this.levels) level.paint(batch, visibility);
  }

  pointerPressed(x: number, y: number, held: HeldKey): void {
    for (const level of this.levels) level.pointerPressed(x, y, held);
  }

  pointerReleased(x: number, y: number): void {
    // A series that has faded out must not open a race that the player can't see.
    if (this.visibility === 0) return;
    for (const level of this.levels) level.pointerReleased(x, y);
  }
}
