/*
 * Draws a window with a notice over a darkened screen and waits until it is closed. Entering
 * resets the button and takes over the focus. From then on one pointer at a time is followed from
 * its press to its release, and a release on the pressed button takes the same way out as the back
 * key. That way only requests the change of screen; the view beneath resumes in onExit.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { GuiLook } from "../../gamemanager/gui/GuiLook.ts";
import type { GameView } from "../../gamemanager/views/GameView.ts";
import { Screen } from "../../gamemanager/views/Screen.ts";
import { loadImage } from "../../newgameproject/assets/looseLoading.ts";
import { guiSound } from "../../newgameproject/sound/guiSounds.ts";
import { SoundRegistry } from "../../newgameproject/sound/SoundRegistry.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { type Ink, packColor } from "../../platform/graphics/PackedColor.ts";

const CLOSE = 870;
const NO_POINTER = -999;
const DARKNESS = 150;
/** The close button lies at the corner of this window. */
const WINDOW = { x: 176, y: 104, width: 928, height: 512 } as const;
const TITLE = { worldX: 640, worldY: 155, scaleX: 1.5 } as const;
const GOLD: Ink = { color: packColor(255, 201, 14, 255) };
/** Karts and upgrades are bought with buttons of the garage, so the shop only says where they are. */
const NOTICE = ["To buy a kart, close this page.", "TUNE makes yours better!"];

/** The garage's shop. It has nothing to sell itself, but says where to buy karts and upgrades. */
export class DynamicShopScreen extends Screen {
  private readonly closeButton: GUIObject;
  private pointer = NO_POINTER;

  constructor(view: GameView) {
    super(7427, view);
    // The order matters: state 0 shows the first image and later states the pressed one, which is
    // why onEnter and pointerReleased set the index to 0.
    const images = ["close", "closePressed"].map((name) => loadImage(`dynamicShop/${name}.png`));
    const { screenWidth, screenHeight } = GameManager;
    this.closeButton = GUIObject.createWithStates(CLOSE, 0.85 * screenWidth, 0.16 * screenHeight, images);
  }

  override onEnter(): void {
    // A press whose release never arrived would otherwise still count as held, and pointerPressed
    // would ignore all later ones.
    this.pointer = NO_POINTER;
    this.closeButton.stateIndex = 0;
    ButtonSelector.clear();
    ButtonSelector.addSelectableIfAbsent(this.closeButton, true);
  }

  override onExit(): void {
    this.gameView?.resumeFromScreen();
  }

  override paintScreenGUI(batch: Batch): void {
    const { screenWidth, screenHeight } = GameManager;
    Bitmap.fillRect(batch, 0, 0, screenWidth, screenHeight, 0, 0, 0, DARKNESS);
    GuiLook.panel?.setColor(255, 255, 255, 255);
    GuiLook.panel?.draw(batch, WINDOW.x, WINDOW.y, WINDOW.width, WINDOW.height);
    GuiLook.font?.drawStringOn(batch, "Shop", TITLE, GOLD);
    NOTICE.forEach((line, index) => {
      // The two lines lie evenly around the middle: index 0 gives -30 and index 1 gives +30.
      const y = screenHeight / 2 + (index - 0.5) * 60;
      GameGlobals.whiteFont?.drawStringCentered(batch, line, screenWidth / 2, y, 1.15);
    });
    this.closeButton.paint(batch);
  }

  override pointerPressed(pointer: number, x: number, y: number): void {
    // The first pointer keeps the screen until it is lifted, so a second finger can neither press
    // the button nor release it.
    if (this.pointer !== NO_POINTER) return;
    this.pointer = pointer;
    if (this.closeButton.contains(x, y)) this.closeButton.toggle();
  }

  override pointerReleased(pointer: number, x: number, y: number): void {
    if (pointer !== this.pointer) return;
    this.pointer = NO_POINTER;
    const isPressed = this.closeButton.stateIndex > 0;
    // The button is reset before the test of the position, so it doesn't stay pressed when the
    // finger slides off and is lifted elsewhere. The old state was read above, since closing needs
    // both a press and a release on the button.
    this.closeButton.stateIndex = 0;
    if (isPressed && this.closeButton.contains(x, y)) this.onBackKey();
  }

  override onBackKey(): void {
    SoundRegistry.playSound(guiSound.back);
    this.gameView?.requestScreenChange(null);
  }
}
