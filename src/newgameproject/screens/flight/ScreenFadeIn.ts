import { GameManager } from "../../../gamemanager/GameManager.ts";
import { paintFigure } from "../../../gamemanager/gui/figures.ts";
import { GuiLook } from "../../../gamemanager/gui/GuiLook.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { Screen } from "../../../gamemanager/views/Screen.ts";
import { LocalizationManager } from "../../../localization/LocalizationManager.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { AudioLevels } from "../../../platform/sound/AudioLevels.ts";
import { loadFont } from "../../assets/looseLoading.ts";
import { prefetchFlight } from "../../flight/loadFlight.ts";
import { FLIGHT_LOADING } from "../../flightBundles.ts";
import { PlayerProfile } from "../../profile/PlayerProfile.ts";
import { MusicManager } from "../../sound/MusicManager.ts";
import type { ViewGameplay } from "../../views/flight/ViewGameplay.ts";
import { showScene } from "../screenParts.ts";
import { ScreenLoading } from "./ScreenLoading.ts";

const TEXTS = [
  "July 30 2701",
  "Earth is under attack & humanity is at the edge of extinction.",
  "A soldier named Max rises out of nowhere to be the last hope of saving the World.",
];
const SECONDS_TO_READ = 9;
const DARK = 255;
const LIGHTER = 2;
const CLEARER = 3;
const TOP = 0.4;
const LINE_GAP = 20;
/** The place of the button, which is the same as in the story before this screen. */
const KEY = { x: 1152, y: 648, width: 130, height: 66 } as const;

/**
 * The opening of the player's first flight: a few words on black and a funny newsreel, without sound. The flight loads
 * while he reads.
 */
export class ScreenFadeIn extends Screen {
  private readonly font = loadFont("fonts/prologueFont/font");
  private readonly newsreel = showScene(`${FLIGHT_LOADING}/newsreel`);
  private readonly timer = new Timer(SECONDS_TO_READ);
  /** The next screen, which already lies under the black. */
  private readonly next: ScreenLoading;
  private veil = DARK;
  private textAlpha = 0;

  constructor(view: ViewGameplay) {
    super(415, view);
    this.next = new ScreenLoading(view);
  }

  override onEnter(): void {
    this.timer.activate();
    MusicManager.stopAndDispose();
    AudioLevels.audioFactor = 0;
    prefetchFlight();
  }

  override onExit(): void {
    this.newsreel?.dispose();
    AudioLevels.audioFactor = 1;
  }

  /** Switches the sound back on, because the view may close before this screen has ended. */
  override _deallocateClass(): void {
    AudioLevels.audioFactor = 1;
    super._deallocateClass();
  }

  override updateScreen(): void {
    this.newsreel?.update();
    if (this.timer.update(1)) this.timer.deactivate();
    else if (this.timer.active) this.textAlpha = Math.min(DARK, this.textAlpha + CLEARER);
    else if (this.veil > 0) {
      this.veil = Math.max(0, this.veil - LIGHTER);
      this.textAlpha = this.veil;
    } else {
      PlayerProfile.setProloguePlayed();
      this.gameView?.requestScreenChange(this.next);
    }
  }

  /** Ends the screen early, once the player can read all words. */
  private hurry(): void {
    if (this.textAlpha === DARK) this.timer.deactivate();
  }

  override keyPressed(): void {
    this.hurry();
  }

  override pointerPressed(): void {
    this.hurry();
  }

  override paintScreenGUI(batch: Batch): void {
    const { screenWidth, screenHeight } = GameManager;
    if (this.veil < DARK) this.next.paintScreenGUI(batch);
    Bitmap.fillRect(batch, 0, 0, screenWidth, screenHeight, 0, 0, 0, this.veil);
    if (this.newsreel) {
      this.newsreel.skeleton.color.a = this.textAlpha / DARK;
      paintFigure(batch, this.newsreel);
    }
    let y = TOP * screenHeight;
    for (const text of TEXTS) {
      this.font?.drawStringCentered(batch, text, screenWidth / 2, y, 1, this.textAlpha);
      y += (this.font?.lineHeight ?? 0) + LINE_GAP;
    }
    if (this.textAlpha === DARK) this.paintKey(batch);
  }

  /** Draws a button to show that the player can go on. Any key or tap does that. */
  private paintKey(batch: Batch): void {
    const { x, y, width, height } = KEY;
    GuiLook.button?.setColor(255, 255, 255, 255);
    GuiLook.button?.draw(batch, x - width / 2, y - height / 2, width, height);
    GuiLook.font?.drawStringCentered(batch, LocalizationManager.translate("Ok"), x, y, 1.2);
  }
}
