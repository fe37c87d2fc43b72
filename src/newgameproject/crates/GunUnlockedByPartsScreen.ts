/*
 * Presents weapons one at a time, with a heading, a figure or a picture, and the name. The
 * constructor prepares the cards in advance, and an index selects the one that is updated and
 * painted. Each card starts with a sound and a short wait in which taps are ignored. A later tap
 * moves the index on, and after the last card it calls the callback that leaves the screen.
 */
import { paintFigure } from "../../gamemanager/gui/figures.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { GUIGameView } from "../menu/GUIGameView.ts";
import { makeStoreItemFigure } from "../shop/hangar/goodFigures.ts";
import { getStoreItemImage } from "../shop/hangar/goodPictures.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { CrateScreen, LAST_HINT_Y } from "./CrateScreen.ts";

const SCREEN = 2026;
/** A tap only counts after this time, so that the tap on the last card doesn't close the weapon at once. */
const SECONDS_TO_LOOK = 0.5;
/**
 * Applied to the root bone of a figure and to a plain picture alike, so both kinds of card are
 * enlarged by the same factor.
 */
const IMAGE_SCALE = 1.5;

interface GunUnlockCard {
  readonly name: string;
  /** Shown in place of the picture if the weapon has a figure. */
  readonly figure: GameSkeleton | null;
  readonly image: Bitmap | null;
}

/** Shows the weapons that the crate has completed, one after the other. */
export class GunUnlockedByPartsScreen extends CrateScreen {
  private readonly cards: readonly GunUnlockCard[];
  private readonly timer = new Timer(SECONDS_TO_LOOK);
  private shown = 0;

  constructor(
    view: GUIGameView,
    weapons: readonly string[],
    private readonly leave: () => void,
  ) {
    super(SCREEN, view, LAST_HINT_Y);
    this.cards = weapons.map((id) => {
      const figure = makeStoreItemFigure(id, SCREEN_CENTER_X, SCREEN_CENTER_Y);
      figure?.skeleton.getRootBone()?.setUniformScale(IMAGE_SCALE);
      const image = figure ? null : getStoreItemImage(id);
      return { name: InformationUnit.getDisplayName(id), figure, image };
    });
  }

  override onEnter(): void {
    super.onEnter();
    this.present();
  }

  private present(): void {
    SoundRegistry.playSound(guiSound.bought);
    this.timer.activate();
  }

  override update(): void {
    super.update();
    this.cards[this.shown]?.figure?.update();
    // onTap() ignores taps while the timer is active, so it has to be switched off here once the
    // wait is over.
    if (this.timer.update(1)) this.timer.deactivate();
  }

  protected override paintContent(batch: Batch): void {
    const card = this.cards[this.shown];
    // There is no card once the last one has been claimed, when the index equals the number of
    // cards, or if the list was empty.
    if (!card) return;
    const { figure, image, name } = card;
    this.font?.drawStringCentered(batch, "You Received", SCREEN_CENTER_X, SCREEN_CENTER_Y - 216, 3);
    if (figure) paintFigure(batch, figure);
    if (image) Bitmap.drawBitmapCentered(batch, image, SCREEN_CENTER_X, SCREEN_CENTER_Y, IMAGE_SCALE);
    this.font?.drawStringCentered(batch, name, SCREEN_CENTER_X, SCREEN_CENTER_Y + 144, 2);
  }

  protected override getHint(): string {
    return "Press To Claim";
  }

  override onBackKey(): boolean {
    this.onTap();
    return true;
  }

  protected override onTap(): void {
    if (this.timer.active) return;
    // With two weapons, the first tap makes the index 1 and presents the second card; the next tap
    // makes it 2 and leaves.
    this.shown++;
    if (this.shown < this.cards.length) this.present();
    else this.leave();
  }
}
