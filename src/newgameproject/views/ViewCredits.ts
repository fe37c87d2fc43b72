/*
 * Scrolls a tree of credit parts up the screen and starts it again from below. `scrollY` is the
 * top of the whole tree: each update changes it by the speed and the finger's movement, then lays
 * out all parts anew, and painting uses that layout. Keys change the speed, fingers the drag, and
 * leaving by the back button or back key only sets a flag that the next update acts on.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { HELD_SCALE } from "../../gamemanager/gui/HeldKey.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { StaticDeallocator } from "../../gamemanager/views/StaticDeallocator.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { NinePatch } from "../../platform/graphics/NinePatch.ts";
import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { loadImage } from "../assets/looseLoading.ts";
import { ViewId } from "../ids/ViewId.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { CreditCategory, CreditContent, CreditPicture } from "./CreditComponent.ts";
import { creditSections } from "./creditTexts.ts";
import { MenuView } from "./MenuView.ts";

const KEY_EXIT = 101;
const BACK_BUTTON = 12;
const BACK_SIZE = 100;
const BOARD_CUT = 56;

const SPEED = 1;
const MOST_SPEED = 5;
const SPEED_STEP = 2;
/** A finger that comes this close to an edge of the screen releases the texts. This is a part of the screen's size. */
const EDGE = 0.05;

/** The credits move up the screen and repeat. Fingers and arrow keys make them faster or move them back. */
export class ViewCredits extends MenuView {
  private readonly credits = makeCredits();
  private readonly background: Bitmap;
  private readonly backButton: GUIObject;
  private scrollY = 0.7 * GameManager.screenHeight;
  private speed = SPEED;
  private dragPointer: number | null = null;
  private dragY = 0;
  private dragDelta = 0;
  private exitRequested = false;

  constructor() {
    super("ViewCredits");
    this.id = ViewId.CREDITS;
    this.actsOnPress = true;
    // Without this, all parts would lie at height 0 if they were painted before the first update.
    this.credits.setPositionY(this.scrollY);
    this.background = loadImage("Images/GUI/LevelSelectWB/bg.png");
    this.backButton = GUIObject.createFromBitmapSized(
      BACK_BUTTON,
      0.1 * GameManager.screenWidth,
      0.9 * GameManager.screenHeight,
      loadImage("Images/GUI/LevelSelectWB/left.png"),
      BACK_SIZE,
      BACK_SIZE,
    );
    this.backButton.setBaseScale(0.75);
    ButtonSelector.addAllAndFocusFirst([this.backButton]);
    this.startSound();
  }

  override update(): void {
    if (this.exitRequested) {
      GameGlobals.requestViewChange(ViewId.MAIN_MENU);
      return;
    }
    // A positive drag moves the texts down, a positive speed up. A finger moving 20 down at speed
    // 1 thus shifts them by 19.
    this.scrollY += this.dragDelta - this.speed;
    this.credits.setPositionY(this.scrollY);
    const { screenHeight } = GameManager;
    // The texts restart at the lower edge whether they left at the top or were pulled out below.
    // The new height reaches the parts with the next update.
    if (this.credits.bottom < 0 || this.credits.top > screenHeight) this.scrollY = screenHeight;
  }

  override paintGUI(batch: Batch): void {
    this.paintCentred(batch, this.background);
    this.credits.paint(batch);
    this.backButton.paint(batch);
  }

  override keyPressed(key: number): void {
    if (key === GameKey.UP) this.changeSpeed(MOST_SPEED);
    if (key === GameKey.DOWN) this.changeSpeed(-MOST_SPEED);
    if (key === KEY_EXIT) GameGlobals.requestViewChange(ViewId.MAIN_MENU);
  }

  private changeSpeed(limit: number) {
    // Each key event goes one step towards the limit. From 1, UP leads to 3 and 5, and DOWN to -1,
    // -3 and -5, where it stays.
    this.speed = Utility.moveTowards(this.speed, limit, SPEED_STEP);
  }

  override keyReleased(key: number): void {
    if (key === GameKey.UP || key === GameKey.DOWN) this.speed = SPEED;
  }

  override isHammeredAt(): boolean {
    return true;
  }

  override pointerPressed(pointer: number, x: number, y: number): void {
    // The latest finger takes over the texts. The old movement is cleared, or they would run on
    // under a finger at rest.
    this.dragPointer = pointer;
    this.dragY = y;
    this.dragDelta = 0;
    if (!this.backButton.contains(x, y)) return;
    this.backButton.setScale(HELD_SCALE);
    SoundRegistry.playSound(guiSound.click);
    this.exitRequested = true;
  }

  /** The texts keep the speed of the finger's last movement until it is lifted. */
  override pointerDragged(pointer: number, x: number, y: number): void {
    if (pointer !== this.dragPointer) return;
    // The distance since the last event, not since the press, because `update` adds it in every
    // step.
    this.dragDelta = y - this.dragY;
    this.dragY = y;
    // This comes after the new movement is stored, so that `endDrag` clears it as well. On a
    // screen 720 high, a finger above 36 or below 684 lets go.
    if (isAtEdge(x / GameManager.screenWidth) || isAtEdge(y / GameManager.screenHeight)) this.endDrag();
  }

  override pointerReleased(): void {
    this.endDrag();
  }

  private endDrag() {
    this.dragPointer = null;
    this.dragDelta = 0;
  }

  override onBackKey(): void {
    this.exitRequested = true;
  }

  override deallocate(): void {
    super.deallocate();
    StaticDeallocator.deallocateAllStatics();
  }
}

function isAtEdge(share: number): boolean {
  return share < EDGE || share > 1 - EDGE;
}

/**
 * Nests the credits: an outer category without a title holds the sections, and each section holds
 * its lines. After each section comes a picture or, if it has none, an empty category as a gap.
 * Without a title or children that paints nothing, but still takes up a line's height and two
 * title gaps.
 */
function makeCredits(): CreditCategory {
  const font = GameGlobals.whiteFont;
  const { sprite } = loadImage("Images/GUI/credits/board.png");
  // If the picture has no sprite, there is no board and the lines are drawn without one.
  const board = sprite && new NinePatch(sprite, BOARD_CUT, BOARD_CUT, BOARD_CUT, BOARD_CUT);
  const credits = new CreditCategory("", font);
  for (const { title, lines, picture } of creditSections) {
    const section = new CreditCategory(title, font, board);
    for (const line of lines) section.addChild(new CreditContent(line, font));
    credits.addChild(section);
    credits.addChild(
      picture
        ? new CreditPicture(loadImage(`Images/GUI/credits/${picture}.png`))
        : new CreditCategory("", font),
    );
  }
  return credits;
}
