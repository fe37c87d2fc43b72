import { Timer } from "../../gamemanager/Timer.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import type { GUIGameView } from "../menu/GUIGameView.ts";
import { getStoreItemImage } from "../shop/hangar/goodPictures.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { CrateScreen } from "./CrateScreen.ts";

const SCREEN = 2026;
const HINT_Y = 648;
/** So that the tap on the last card doesn't take the weapon away at once. */
const SECONDS_TO_LOOK = 0.5;
const IMAGE_SCALE = 1.5;

interface GunUnlockCard {
  readonly name: string;
  readonly image: Bitmap;
}

/** Weapons that the crate has completed, one after the other. */
export class GunUnlockedByPartsScreen extends CrateScreen {
  private readonly cards: readonly GunUnlockCard[];
  private readonly timer = new Timer(SECONDS_TO_LOOK);
  private shown = 0;

  constructor(
    view: GUIGameView,
    weapons: readonly string[],
    private readonly leave: () => void,
  ) {
    super(SCREEN, view, HINT_Y);
    this.cards = weapons.map((id) => ({
      name: InformationUnit.getDisplayName(id),
      image: getStoreItemImage(id),
    }));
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
    if (this.timer.update(1)) this.timer.deactivate();
  }

  protected override paintContent(batch: Batch): void {
    const card = this.cards[this.shown];
    if (!card) return;
    const { image, name } = card;
    this.font?.drawStringCentered(batch, "You Received", SCREEN_CENTER_X, SCREEN_CENTER_Y - 216, 3);
    Bitmap.drawBitmapCentered(batch, image, SCREEN_CENTER_X, SCREEN_CENTER_Y, IMAGE_SCALE);
    this.font?.drawStringCentered(batch, name, SCREEN_CENTER_X, SCREEN_CENTER_Y + 216, 2);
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
    this.shown++;
    if (this.shown < this.cards.length) this.present();
    else this.leave();
  }
}
