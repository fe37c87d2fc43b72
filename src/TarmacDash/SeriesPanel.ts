/*
 * Builds, moves and paints one page of the level selection. The board is an animated figure whose
 * bones carry the title and the level cards, so moving the board is meant to move everything on
 * it. The owner passes a new horizontal position to `update` and then calls `paint`; focus and
 * pointer events are handed on to the cards.
 */
import { ButtonSelector } from "../gamemanager/ButtonSelector.ts";
import { needBone } from "../gamemanager/figures.ts";
import type { GameFont } from "../gamemanager/GameFont.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import type { HeldKey } from "../gamemanager/HeldKey.ts";
import { showFigure } from "../newgameproject/views/menuParts.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import type { Bone } from "../skeletal/Bone.ts";
import { GameSkeleton } from "../skeletal/GameSkeleton.ts";
import type { SkeletonResources } from "../skeletal/SkeletonResources.ts";
import { LevelPanel } from "./LevelPanel.ts";
import { LevelSelectConstants } from "./LevelSelectConstants.ts";

/** One series on the strip: a board with its title and the cards of its races. */
export class SeriesPanel {
  private readonly board: GameSkeleton;
  private readonly title: string;
  private readonly titleBone: Bone;
  private readonly levels: readonly LevelPanel[];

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
      // The bones are counted from 1, the places from 0.
      const anchor = needBone(this.board, `level${place + 1}`);
      // Level numbers run on across the series: with 5 races in each, place 3 of series index 2 is
      // level 13.
      return new LevelPanel(index * levelsPerSeries + place, anchor, cards);
    });
  }

  registerFocus(): void {
    for (const level of this.levels) level.registerFocus();
  }

  focusFirst(): void {
    ButtonSelector.setFocus(this.levels[0] ?? null);
  }

  /**
   * The board goes first, because the cards are anchored to its bones and would otherwise meet the
   * positions of the step before.
   */
  update(x: number): void {
    this.board.skeleton.setX(x);
    this.board.update();
    for (const level of this.levels) level.update();
  }

  paint(batch: Batch): void {
    const { screenWidth } = GameManager;
    // Skips a board whose title is more than a screen width from the middle. On a screen 1280
    // wide, it is painted while the title lies from -640 to 1920.
    if (Math.abs(this.titleBone.worldX - screenWidth / 2) > screenWidth) return;
    GameSkeleton.drawSkeleton(batch, this.board.skeleton);
    const { worldX, worldY } = this.titleBone;
    this.font?.drawStringCentered(batch, this.title, worldX, worldY, this.titleBone.getWorldScaleX());
    for (const level of this.levels) level.paint(batch);
  }

  pointerPressed(x: number, y: number, held: HeldKey): void {
    for (const level of this.levels) level.pointerPressed(x, y, held);
  }

  /**
   * Each card gets the release, wherever the press began.
   */
  pointerReleased(x: number, y: number): void {
    for (const level of this.levels) level.pointerReleased(x, y);
  }
}
