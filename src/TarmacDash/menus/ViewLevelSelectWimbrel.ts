/*
 * Lays all series in a row and slides the row until the chosen one stands in the middle. Arrows
 * and swipes both end in changeSeries, which changes the current series and the target at once,
 * while update moves the strip there step by step and passes each series its place. Releases on
 * arrows and cards count only while the strip stands still. The back button acts on the press
 * itself and leads to the main menu, as the back key does.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { HELD_SCALE, HeldKey } from "../../gamemanager/gui/HeldKey.ts";
import { Tap } from "../../gamemanager/gui/Tap.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { loadFont, loadImage } from "../../newgameproject/assets/looseLoading.ts";
import { ViewId } from "../../newgameproject/ids/ViewId.ts";
import { LevelInfo } from "../../newgameproject/levels/LevelInfo.ts";
import { makeButton } from "../../newgameproject/screens/screenParts.ts";
import { guiSound } from "../../newgameproject/sound/guiSounds.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import { MenuView } from "../../newgameproject/views/MenuView.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { MyGesture } from "../../platform/inputmapping/MyGesture.ts";
import { Swipe } from "../../platform/inputmapping/Swipe.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { FIRST_RACE } from "../raceBundles.ts";
import { LevelSelectConstants } from "./LevelSelectConstants.ts";
import { SeriesPanel } from "./SeriesPanel.ts";

const FOLDER = "Images/GUI/LevelSelectWB/";

/**
 * Needs a level count that divides evenly by the races in a series, because the bounds for the
 * current series are computed from it.
 */
const SERIES_COUNT = LevelSelectConstants.levelCount / LevelSelectConstants.levelsPerSeries;
/** How far the series move in one step, in pixels. */
const STRIP_SPEED = 50;
/** The arrows move a little in their direction, by this many pixels, once in this many steps. */
const NUDGE = 8;
const NUDGE_STEPS = 70;

/** The menu with all races. The series lie side by side, and are moved by swipes and arrows. */
export class ViewLevelSelectWimbrel extends MenuView {
  private readonly series: readonly SeriesPanel[];
  /**
   * Neighbours stand 0.75 widths apart, which is just where SeriesPanel lets a series vanish, so
   * at rest the current one alone is visible.
   */
  private readonly spacing = 0.75 * GameManager.screenWidth;
  private readonly background: Bitmap;
  private readonly leftArrow: GUIObject;
  private readonly rightArrow: GUIObject;
  private readonly backButton: GUIObject;
  private readonly font: GameFont | null;
  private readonly held = new HeldKey();
  private readonly tap = new Tap();
  private steps = 0;
  /**
   * The index of the series being shown or moved to. It runs ahead of the strip during a slide.
   */
  private current: number;
  /** The place of the first series, and the place to which it moves. */
  private stripX: number;
  private targetX: number;

  constructor() {
    super("ViewLevelSelect");
    this.id = ViewId.LEVEL_SELECT;
    this.actsOnPress = true;
    HTMLAssetsFilter.preloadBackgroundBundles(FIRST_RACE);
    const { screenWidth, screenHeight } = GameManager;
    // Opens at the series of the newest race: with lastUnlocked at 6, trunc(6 / 4) gives series 1.
    // The upper bound holds the last series once lastUnlocked has passed the last race.
    this.current = Math.min(
      Math.trunc(LevelInfo.lastUnlocked / LevelSelectConstants.levelsPerSeries),
      SERIES_COUNT - 1,
    );
    // Shifts the row so that the current series lands in the middle. For series 1 the first one
    // stands at 0.5 - 0.75 = -0.25 widths, and series 1 itself at 0.5.
    this.targetX = screenWidth / 2 - this.spacing * this.current;
    this.stripX = this.targetX;
    this.font = loadFont("fonts/Wimbrel/seriesFont/fonts");
    const panels = new SkeletonResources(`${FOLDER}seriesPanel/`, 0.7);
    const cards = new SkeletonResources(`${FOLDER}levelPanel/`, 1);
    this.series = Array.from(
      { length: SERIES_COUNT },
      (_, index) => new SeriesPanel(index, panels, cards, this.font),
    );
    // Gives the boards and cards their places before the focus is registered and before the first
    // painting.
    this.updateSeries();
    this.background = loadImage(`${FOLDER}bg.png`);
    this.leftArrow = makeButton(1, `${FOLDER}left.png`, 0.12 * screenWidth, 0.5 * screenHeight);
    this.rightArrow = makeButton(1, `${FOLDER}right.png`, 0.88 * screenWidth, 0.5 * screenHeight);
    this.backButton = makeButton(1, `${FOLDER}left.png`, 0.08 * screenWidth, 0.13 * screenHeight, 0.75);
    this.startSound();
    GameApp.instance.gesture = new MyGesture();
    this.updateArrows();
    this.registerFocus();
  }

  /**
   * The exact comparison relies on the strip landing on the target itself, not just near it.
   */
  private get isMoving(): boolean {
    return this.stripX !== this.targetX;
  }

  private registerFocus(): void {
    for (const series of this.series) series.registerFocus();
    ButtonSelector.addSelectable(this.leftArrow);
    ButtonSelector.addSelectable(this.rightArrow);
  }

  override resumeFromScreen(): void {
    this.registerFocus();
  }

  override update(): void {
    // Noted before the step, so that the check of the focus runs once, in the step in which the
    // strip arrives and the series have their final places.
    const wasMoving = this.isMoving;
    this.stripX = Utility.moveTowards(this.stripX, this.targetX, STRIP_SPEED);
    this.updateSeries();
    if (wasMoving && !this.isMoving) this.bringBackFocus();
    this.nudgeArrows();
  }

  /** Moves the images of the arrows. The areas that react to presses stay in place. */
  private nudgeArrows() {
    const { leftArrow, rightArrow } = this;
    // The fourth power keeps the value from going below 0 and makes the arrow rest for most of a
    // cycle: step 10 rounds to 0, step 35 gives the full 8, and step 70 is back at 0.
    const nudge = Math.round(NUDGE * Math.sin((Math.PI * ++this.steps) / NUDGE_STEPS) ** 4);
    // Measured from the fixed edges and not from the last centre, or the nudges would add up and
    // the arrow would drift away.
    leftArrow.centerX = (leftArrow.left + leftArrow.right) / 2 - nudge;
    rightArrow.centerX = (rightArrow.left + rightArrow.right) / 2 + nudge;
  }

  private updateSeries() {
    for (const series of this.series) series.update(this.stripX + this.spacing * series.index);
  }

  /** Puts the focus on a visible race, if the focused one was swiped off the screen. */
  private bringBackFocus() {
    const focused = ButtonSelector.getFocused();
    if (!focused || !ButtonSelector.isSelectable(focused)) this.series[this.current]?.focusFirst();
  }

  override paintGUI(batch: Batch): void {
    this.paintCentred(batch, this.background);
    for (const series of this.series) series.paint(batch);
    this.leftArrow.paint(batch);
    this.rightArrow.paint(batch);
    this.backButton.paint(batch);
  }

  override pointerPressed(pointer: number, x: number, y: number): void {
    this.tap.press(x, y, pointer);
    for (const arrow of [this.leftArrow, this.rightArrow])
      if (arrow.contains(x, y)) arrow.setScale(HELD_SCALE);
    for (const series of this.series) series.pointerPressed(x, y, this.held);
    if (!this.backButton.contains(x, y)) return;
    this.backButton.setScale(HELD_SCALE);
    SoundRegistry.playSound(guiSound.click);
    this.goBack();
  }

  override isWayBackAt(x: number, y: number): boolean {
    return this.backButton.contains(x, y);
  }

  override pointerDragged(pointer: number, x: number, y: number): void {
    this.tap.drag(x, y, pointer);
  }

  override pointerReleased(pointer: number, x: number, y: number): void {
    const { tap } = this;
    const isTap = tap.release(x, y, pointer);
    this.held.release();
    this.leftArrow.setScale(1);
    this.rightArrow.setScale(1);
    // The held looks are reset before this return, so nothing stays pressed when a finger lifts
    // during a slide.
    if (this.isMoving) return;
    // Unlike a card, an arrow bears a finger that slides off it and comes back.
    const isClicked = (arrow: GUIObject) => arrow.contains(tap.x, tap.y) && arrow.contains(x, y);
    if (isClicked(this.leftArrow)) this.changeSeries(1, true);
    else if (isClicked(this.rightArrow)) this.changeSeries(-1, true);
    // The cards get the point kept by the tap, not the point of release.
    if (isTap) for (const series of this.series) series.pointerReleased(tap.x, tap.y);
  }

  override handleSwipe(direction: number): void {
    // The row follows the finger: a swipe to the left brings in the next series from the right.
    if (direction === Swipe.LEFT) this.changeSeries(-1, false);
    if (direction === Swipe.RIGHT) this.changeSeries(1, false);
  }

  /** Moves all series by one place: 1 moves them to the right and shows the previous one, -1 shows the next one. */
  changeSeries(direction: 1 | -1, withSound: boolean): void {
    // The row moves against the index. From series 2, direction 1 leads to series 1 and raises the
    // target by one spacing. Past either end nothing changes, and no click is heard.
    const next = this.current - direction;
    if (next < 0 || next >= SERIES_COUNT) return;
    if (withSound) SoundRegistry.playSound(guiSound.click);
    this.current = next;
    // Added to the target and not to the strip's present place, so that changes made during a
    // slide still end with a series in the middle.
    this.targetX += this.spacing * direction;
    this.updateArrows();
  }

  /** Disables the arrow at an end of the row. The other arrow then gets the focus. */
  private updateArrows(): void {
    this.leftArrow.enabled = this.current > 0;
    this.rightArrow.enabled = this.current < SERIES_COUNT - 1;
    if (!this.leftArrow.enabled) ButtonSelector.setFocus(this.rightArrow);
    if (!this.rightArrow.enabled) ButtonSelector.setFocus(this.leftArrow);
  }

  override onBackKey(): void {
    this.goBack();
  }

  private goBack(): void {
    SoundRegistry.playSound(guiSound.click);
    GameGlobals.requestViewChange(ViewId.MAIN_MENU);
  }
}
