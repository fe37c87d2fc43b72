/*
 * Lays the help scenes side by side in one long strip and slides it sideways under a fixed screen.
 * Arrows, swipes and keys all end in turnTo, which only picks the target page and resets the
 * progress. Each update then moves the strip nearer to that target, and painting draws just the
 * current page and its neighbours. Leaving works through a flag that update reads.
 */
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure, needBone, paintFigure } from "../../../gamemanager/gui/figures.ts";
import { Utility } from "../../../gamemanager/Utility.ts";
import { GameApp } from "../../../platform/GameApp.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { GameKey } from "../../../platform/inputmapping/GameKey.ts";
import { MyGesture } from "../../../platform/inputmapping/MyGesture.ts";
import { Swipe } from "../../../platform/inputmapping/Swipe.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";
import { loadImage } from "../../assets/looseLoading.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { makeButton } from "../../screens/screenParts.ts";
import { guiSound } from "../../sound/guiSounds.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { paintHeading } from "../../tutorial/paintHeading.ts";
import { getHeading } from "../../tutorial/sceneTitles.ts";
import { TutorialScene } from "../../tutorial/TutorialScene.ts";
import { MenuView } from "../MenuView.ts";

const { screenWidth: WIDTH, screenHeight: HEIGHT } = GameManager;
const SCENE_SCALE = 0.45;
const PANEL_SCALE = 0.81;
const LOOP = PlatformService.getAnimID("loop");
const EASING = 0.01;
const DOTS = { y: 694, step: 28 } as const;

/** Pages with small scenes that show how things are done in a flight. */
export class ViewHelp extends MenuView {
  private readonly background = loadImage("Images/GUI/background.png");
  private readonly dot = loadImage("Images/GUI/Help/page.png");
  private readonly dotNow = loadImage("Images/GUI/Help/pageNow.png");
  private readonly backButton = makeButton(0, "Images/GUI/Help/back.png", 0.06 * WIDTH, 0.9 * HEIGHT);
  private readonly leftArrow = makeButton(0, "Images/GUI/Help/left.png", 0.06 * WIDTH, HEIGHT / 2);
  private readonly rightArrow = makeButton(0, "Images/GUI/Help/right.png", 0.93 * WIDTH, HEIGHT / 2);
  /**
   * Has to stay above seenPages, whose initial value is cut from this array.
   */
  private readonly pages = loadPages();
  private currentPage = 0;
  /** The current page and its neighbours, which may appear while pages are turned. */
  private seenPages = this.pages.slice(0, 2);
  /**
   * The shift of the whole strip in pixels. It is 0 for the first page and -2 * WIDTH when the
   * third one is centred.
   */
  private offset = 0;
  /** How far a page has been turned, from 0 to 1. */
  private progress = 1;
  private exitRequested = false;

  constructor() {
    super("ViewHelp");
    this.id = ViewId.HELP;
    GameApp.instance.gesture = new MyGesture();
    // The panels are created at 0, 0, so put every page in its place before the first paint.
    this.setPageOffset(0);
    // Only the back button takes the focus. Keyboard players turn pages with the left and right
    // keys, so the arrows don't need it.
    ButtonSelector.addAllAndFocusFirst([this.backButton]);
    this.startSound();
  }

  private nextPage(): void {
    this.turnTo(this.currentPage + 1);
  }

  private previousPage(): void {
    this.turnTo(this.currentPage - 1);
  }

  /**
   * Accepts any index: before the first page or after the last one there is no entry, so nothing
   * changes and no click is heard. That is why the callers don't check the range.
   */
  private turnTo(page: number): void {
    const next = this.pages[page];
    if (!next) return;
    this.currentPage = page;
    // Page 3 gives pages 2, 3 and 4. For page 0 the start must be held at 0, because slice would
    // count -1 from the end of the array.
    this.seenPages = this.pages.slice(Math.max(0, page - 1), page + 2);
    this.progress = 0;
    SoundRegistry.playSound(guiSound.click);
    next.scene.begin();
  }

  override update(): void {
    if (this.exitRequested) {
      GameGlobals.requestViewChange(ViewId.MAIN_MENU);
      return;
    }
    this.progress = Math.min(1, this.progress + EASING);
    // The lerp starts from the present offset, not from where the turn began, so each step covers
    // a growing share of the way that is left. From 0 to -WIDTH, the first step reaches -0.01 *
    // WIDTH and the second about -0.03 * WIDTH. At a progress of 1 the strip is exactly on its
    // page. A new turn in the middle simply goes on from the current offset.
    this.setPageOffset(Utility.lerp(this.offset, -this.currentPage * WIDTH, this.progress));
    for (const { scene, panel } of this.seenPages) {
      scene.update();
      panel.update();
    }
  }

  /** Moves all pages, which lie side by side. */
  private setPageOffset(offset: number): void {
    this.offset = offset;
    // Move the pages out of sight as well, so that a page is already in position when it joins
    // seenPages.
    for (let page = 0; page < this.pages.length; page++) {
      const { scene, panel } = this.pages[page]!;
      // The centre of the page. With an offset of -WIDTH, page 1 is at WIDTH / 2, the middle of
      // the screen, and page 2 is one width further right.
      const x = WIDTH * page + offset + WIDTH / 2;
      scene.moveTo(x, HEIGHT / 2);
      panel.skeleton.setPosition(x, HEIGHT / 2);
      panel.skeleton.updateWorldTransform();
    }
  }

  override paintGUI(batch: Batch): void {
    Bitmap.drawBitmapScaled(batch, this.background, 0, 0, 1);
    for (const { scene, panel, heading, sign } of this.seenPages) {
      paintFigure(batch, panel);
      scene.paint(batch);
      paintHeading(batch, GameGlobals.defaultFont, heading, sign);
    }
    this.paintDots(batch);
    this.backButton.paint(batch);
    if (this.currentPage > 0) this.leftArrow.paint(batch);
    if (this.currentPage < this.pages.length - 1) this.rightArrow.paint(batch);
  }

  /** Draws a dot for each page below the pages, and marks the current one. */
  private paintDots(batch: Batch): void {
    const { pages, currentPage } = this;
    for (let page = 0; page < pages.length; page++) {
      const image = page === currentPage ? this.dotNow : this.dot;
      // Centres the row of dots for any number of pages. Four pages put them at -42, -14, 14 and
      // 42 pixels from the middle.
      const x = WIDTH / 2 + (page - (pages.length - 1) / 2) * DOTS.step;
      Bitmap.drawBitmapScaled(batch, image, x - image.width / 2, DOTS.y - image.height / 2, 1);
    }
  }

  override isHammeredAt(x: number, y: number): boolean {
    return this.leftArrow.contains(x, y) || this.rightArrow.contains(x, y);
  }

  override pointerReleased(_pointer: number, x: number, y: number): void {
    // An arrow can be hit even where it isn't painted, on the first or last page. turnTo ignores
    // that tap.
    if (this.leftArrow.contains(x, y)) this.previousPage();
    else if (this.rightArrow.contains(x, y)) this.nextPage();
    else if (this.backButton.contains(x, y)) this.onBackKey();
  }

  override handleSwipe(direction: number): void {
    if (direction === Swipe.LEFT) this.nextPage();
    if (direction === Swipe.RIGHT) this.previousPage();
  }

  override keyReleased(key: number): void {
    if (key === GameKey.RIGHT) this.nextPage();
    if (key === GameKey.LEFT) this.previousPage();
  }

  override onBackKey(): void {
    SoundRegistry.playSound(guiSound.back);
    this.exitRequested = true;
  }
}

/** Creates a page for each scene. */
function loadPages() {
  // All pages share these two sets of resources. Each animation in the scene skeleton becomes a
  // page, in the order of the data, and its name also selects the heading. Without skeleton data
  // there are no pages.
  const scenes = new SkeletonResources("Images/GUI/Tutorial/Scene", SCENE_SCALE);
  const panels = new SkeletonResources("Images/GUI/Tutorial/Panel", PANEL_SCALE);
  return (scenes.skeletonData?.animations ?? []).map(({ name }) => {
    const scene = new TutorialScene(name, -1, scenes);
    const panel = makeFigure(null, panels, 0, 0);
    scene.begin();
    panel.begin(LOOP, -1);
    return { scene, panel, heading: getHeading(name), sign: needBone(panel, "headingBone") };
  });
}
