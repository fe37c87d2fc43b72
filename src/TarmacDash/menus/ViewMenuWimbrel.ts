/*
 * Runs the main menu as one large animated figure, with a separate image button for the credits.
 * Hit boxes on the figure tell which part was pressed. A release on the play box starts the
 * button's animation, and the races open when that animation reports its end; the credits open
 * straight on release. The figure is created with this view as its listener, without which the
 * play button would lead nowhere.
 */
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { HELD_SCALE, HeldKey } from "../../gamemanager/gui/HeldKey.ts";
import { ViewId } from "../../newgameproject/ids/ViewId.ts";
import { makeButton, showFigure } from "../../newgameproject/screens/screenParts.ts";
import { guiSound } from "../../newgameproject/sound/guiSounds.ts";
import { MusicManager } from "../../newgameproject/sound/MusicManager.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import { MenuView } from "../../newgameproject/views/MenuView.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";

const CREDITS_BUTTON = -888;
/**
 * Serves both to start the animation and to recognise it, while it runs and when it ends.
 */
const PLAY = PlatformService.getAnimID("playButton_pressed");

/** The main menu. The play button leads to the races, a small one to the credits. */
export class ViewMenuWimbrel extends MenuView implements AnimationEventListener {
  /** The figure that fills the whole menu, including the play button. */
  private readonly menu: GameSkeleton;
  private readonly boxes: CollisionSkeleton;
  private readonly creditsButton: GUIObject;
  private readonly held = new HeldKey();

  constructor() {
    super("ViewLevelSelect");
    this.id = ViewId.MAIN_MENU;
    const { screenWidth, screenHeight } = GameManager;
    const resources = new SkeletonResources("Images/menu/", 0.7);
    // The view is handed over as the listener, so the ends of the figure's animations arrive in
    // onAnimationComplete.
    this.menu = showFigure(resources, this, "menu_idle", screenWidth / 2, screenHeight / 2);
    this.boxes = new CollisionSkeleton(this.menu.skeleton);
    this.creditsButton = makeButton(
      CREDITS_BUTTON,
      "Images/creditButton.png",
      0.915 * screenWidth,
      0.75 * screenHeight,
    );
    this.registerFocus();
    this.startSound();
  }

  /** Puts the focus on the play button, so that Enter starts the game. */
  private registerFocus() {
    ButtonSelector.reset();
    ButtonSelector.addSelectable(this.creditsButton);
    ButtonSelector.addSelectables(this.menu.skeleton, true);
    ButtonSelector.setFocus(ButtonSelector.findByName("playBox"));
  }

  override resumeFromScreen(): void {
    this.registerFocus();
  }

  override update(): void {
    this.menu.update();
    // The boxes follow the figure, so they are updated after it and match what is painted next.
    this.boxes.update();
  }

  override paintGUI(batch: Batch): void {
    GameSkeleton.drawSkeleton(batch, this.menu.skeleton);
    this.creditsButton.paint(batch);
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    this.held.hold(this.menu, this.boxes.getBoundingBoxNameAt(x, y));
    // The credits button isn't part of the figure, so it needs its own check and its own held
    // scale.
    if (this.creditsButton.contains(x, y)) this.creditsButton.setScale(HELD_SCALE);
  }

  override pointerReleased(_pointer: number, x: number, y: number): void {
    const box = this.held.lift(this.boxes.getBoundingBoxNameAt(x, y));
    // Reset wherever the finger lifts, so that the button doesn't stay in its held size after the
    // finger has slid off.
    this.creditsButton.setScale(1);
    // Ignore further taps, because each one would start the animation again and delay the game.
    const isPlaying = this.menu.currentAnimation === PLAY;
    if (!isPlaying && box === "playBox") this.menu.setAnimation(PLAY, 1);
    // Tested apart from the play box, because the button has its own area outside the figure's
    // boxes.
    if (!this.creditsButton.contains(x, y)) return;
    SoundRegistry.playSound(guiSound.click);
    GameGlobals.requestViewChange(ViewId.CREDITS);
    MusicManager.stopAndDispose();
  }

  /** Opens the races after the animation of the play button. */
  onAnimationComplete(id: number): void {
    // Other animations of the figure, such as the idle one, may end here too and must not change
    // the view.
    if (id === PLAY) GameGlobals.requestViewChange(ViewId.LEVEL_SELECT);
  }
}
