/*
 * Plays a story as one or more animated parts and then moves on to the flight, or to the credits
 * after the last story. The constructor builds the figure and both buttons and starts the first
 * part. From then on the animation sets the pace: its events enable the buttons, and a tap on an
 * enabled one either shows the next part or finishes the story. The current part's index and the
 * enabled state of the buttons carry the progress between these steps.
 */
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { ButtonSelector } from "../../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure, paintFigure } from "../../../gamemanager/gui/figures.ts";
import type { GUIObject } from "../../../gamemanager/gui/GUIObject.ts";
import { HELD_SCALE } from "../../../gamemanager/gui/HeldKey.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import type { AnimationEvent, AnimationEventListener } from "../../../skeletal/AnimationEventListener.ts";
import type { GameSkeleton } from "../../../skeletal/GameSkeleton.ts";
import { loadSkeleton } from "../../assets/looseLoading.ts";
import { ViewId } from "../../ids/ViewId.ts";
import { type Story, stories } from "../../levels/stories.ts";
import { hangarHome } from "../../menu/hangarHome.ts";
import { makeButton } from "../../screens/screenParts.ts";
import { guiSound, registerGuiSounds } from "../../sound/guiSounds.ts";
import { MusicManager } from "../../sound/MusicManager.ts";
import { SoundRegistry } from "../../sound/SoundRegistry.ts";
import { MenuView } from "../MenuView.ts";

/** The pictures are larger than they are shown, by this factor. */
const SCALE = 0.666;
/** Events of the story's animation. They say when the player can skip it, and when he can go on. */
const SKIP_EVENT = 2;
const NEXT_EVENT = 19;

/**
 * Animation names for each story, in playing order. The length of a list decides how often the
 * next button leads to another part before it ends the story.
 */
const PARTS: Readonly<Record<Story, readonly string[]>> = {
  start: ["seen_ABC", "seen_DE"],
  mid: ["seen_ABC"],
  end: ["seen_ABC"],
};
const MUSIC: Readonly<Record<Story, string>> = { start: "sea", mid: "snow", end: "music1" };

/** A story in pictures, before a flight or after the last one. */
export class ViewStory extends MenuView implements AnimationEventListener {
  /**
   * If no story belongs to the current level, the opening one is shown. The parts below are looked
   * up by this field, so it has to be initialised first.
   */
  private readonly story: Story = stories.findForCurrentLevel() ?? "start";
  private readonly parts = PARTS[this.story];
  private storyIndex = 0;
  private readonly figure: GameSkeleton | null;
  private readonly skipButton: GUIObject;
  private readonly nextButton: GUIObject;

  constructor() {
    super("ViewStory");
    this.id = ViewId.LEVEL;
    // The credits after the last story lead to the hangar, even if the player closed the page on his results and hasn't
    // seen the hangar since.
    hangarHome.isHome = true;
    // It stays quiet from here until the first skip event starts the story's own track.
    MusicManager.stopAndDispose();
    registerGuiSounds();
    const { screenWidth, screenHeight } = GameManager;
    const resources = loadSkeleton(`Images/GUI/story/${this.story}/`, SCALE);
    this.figure = resources && makeFigure(this, resources, screenWidth / 2, screenHeight / 2);
    this.skipButton = makeButton(0, "Images/GUI/story/skip.png", 0.1 * screenWidth, 0.9 * screenHeight);
    this.nextButton = makeButton(1, "Images/GUI/story/next.png", 0.9 * screenWidth, 0.9 * screenHeight);
    ButtonSelector.addSelectable(this.skipButton);
    ButtonSelector.addSelectable(this.nextButton);
    this.skipButton.enabled = false;
    // Has to run before the fallback below, because it disables the next button.
    this.showPart(0);
    // Without its pictures, no event would ever enable a button.
    if (!this.figure) this.offer(this.nextButton);
  }

  private showPart(index: number): void {
    this.storyIndex = index;
    // Each part has to reach its own next event before the player can go on.
    this.nextButton.enabled = false;
    this.figure?.setAnimationByName(this.parts[index] ?? "", 1);
    this.figure?.update();
  }

  /**
   * The button offered last takes the focus, so it moves from skip to next when the part has
   * played through.
   */
  private offer(button: GUIObject): void {
    button.enabled = true;
    ButtonSelector.setFocus(button);
  }

  onAnimationEvent({ int }: Readonly<AnimationEvent>): void {
    if (int === NEXT_EVENT) this.offer(this.nextButton);
    // Nothing disables the skip button again, so it also records that the music has started. A
    // skip event in a second part therefore doesn't restart the track.
    if (int !== SKIP_EVENT || this.skipButton.enabled) return;
    this.offer(this.skipButton);
    MusicManager.playWithFadeIn(1, `audio/music/levels/${MUSIC[this.story]}`, -1);
  }

  override update(): void {
    this.figure?.update();
  }

  override paintGUI(batch: Batch): void {
    if (this.figure) paintFigure(batch, this.figure);
    this.nextButton.paint(batch);
    this.skipButton.paint(batch);
  }

  /** Players who know the story tap through it. */
  override isHammeredAt(): boolean {
    return true;
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    for (const button of [this.nextButton, this.skipButton])
      if (button.contains(x, y)) button.setScale(HELD_SCALE);
  }

  override pointerReleased(_pointer: number, x: number, y: number): void {
    // Both return to full size wherever the pointer is let go, so a press that slides off a button
    // does nothing.
    for (const button of [this.nextButton, this.skipButton]) button.setScale(1);
    if (this.nextButton.contains(x, y)) {
      SoundRegistry.playSound(guiSound.click);
      // With two parts, the first tap finds 0 + 1 < 2 and shows part 1. The second finds 1 + 1 = 2
      // and finishes.
      if (this.storyIndex + 1 < this.parts.length) this.showPart(this.storyIndex + 1);
      else this.onStoryFinished();
    } else if (this.skipButton.contains(x, y)) {
      SoundRegistry.playSound(guiSound.click);
      this.onStoryFinished();
    }
  }

  private onStoryFinished(): void {
    // Further taps while the view is already leaving must not request the change again.
    if (this.isLeaving()) return;
    stories.markSeen(this.story);
    GameGlobals.requestViewChange(this.story === "end" ? ViewId.CREDITS : ViewId.PLAY);
  }

  override deallocate(): void {
    // The sounds are stopped while the figure still exists, before it is disposed of.
    this.figure?.stopAllSounds();
    this.figure?.dispose();
    super.deallocate();
  }
}
