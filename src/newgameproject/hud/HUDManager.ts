import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { fadedWhite } from "../../platform/graphics/PackedColor.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { getFlight } from "../levels/flights.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { makeButton } from "../screens/screenParts.ts";
import { gunTry } from "../shop/gunTry.ts";
import { ClockText } from "./ClockText.ts";
import { GadgetButtons } from "./GadgetButtons.ts";
import { GUIButtonPowerUp, getButtonWidth, type PowerUpName } from "./GUIButtonPowerUp.ts";
import { GunButton } from "./GunButton.ts";
import { HUDChargeBar } from "./HUDChargeBar.ts";
import type { HudChoice } from "./HudChoice.ts";
import { KeyLessons, type TaughtKey } from "./KeyLessons.ts";
import { MelonButton } from "./MelonButton.ts";
import { makeWay } from "./makeWay.ts";
import { NewsText } from "./NewsText.ts";
import { paintPlate } from "./paintPlate.ts";
import { SparePlanes } from "./SparePlanes.ts";
import { WaveText } from "./WaveText.ts";

const FOLDER = "Images/GUI/GamePlayView/HUD/";
const COIN = `${FOLDER}coin.png`;
const COINS_SIZE = 1.25;
/** The plate begins at the edge of the screen, like the health bar. */
const COINS_PLATE = { x: 88, scale: 1.2 } as const;
/** How wide the number of coins may get. The spare planes are beside it. */
const COINS_ROOM = 118;
const PAUSE_SCALE = 1.5;
const NAMES: readonly PowerUpName[] = ["airstrike", "magnet", "drone", "laser", "shield", "health"];
const ROW = 0.94;
/** The distance between two boosters, in widths of a button. */
const STEP = 1.2;
/** A plane whose lower edge is below this part of the screen covers the buttons. */
const LOW = 0.98;
const FEET = 100;
const DIMMED = 50;
/** The opacity of a button while another one is explained. */
const ASIDE = 110;
const FULL = 255;
/** The chosen button is always drawn in full, so that the player can read a price even if it is too high. */
const CHOSEN = 255;

const coinPlace = new ImagePlace();

/** The first number key that starts a booster. */
const FIRST_DIGIT = 4;

type PressedKey = GunButton | MelonButton | GadgetButtons | GUIButtonPowerUp | "pause";

/** All texts and buttons that lie over a flight. */
export class HUDManager {
  private readonly pauseButton: GUIObject;
  /** The button that each finger has pressed. Fingers are kept apart, because the one that steers may lift first. */
  private readonly pressed = new Map<number, PressedKey | null>();
  private readonly chargeBar = new HUDChargeBar();
  private readonly clock = new ClockText();
  private readonly wave = new WaveText();
  private readonly planes = new SparePlanes();
  private readonly news = new NewsText();
  private readonly gun = new GunButton();
  private readonly melon = new MelonButton();
  private readonly buttons: readonly GUIButtonPowerUp[];
  private readonly gadgets: GadgetButtons | null;
  private readonly lessons: KeyLessons;
  private readonly coinsPlace = { worldX: 0, worldY: 0, scaleX: COINS_SIZE };
  /** Everything that keys and pads can choose: the boosters first, then the gadgets. */
  private readonly choices: readonly HudChoice[];
  /** The index of the chosen one. It is kept for the next flight, where the player mostly wants the same. */
  private static chosen = -1;
  private coins = -1;
  private coinsText = "";

  /** Without `hasHelpers`, there are no boosters and gadgets: in the first flight, and while the player tries a gun. */
  constructor(hasHelpers = !isStoryFlight()) {
    this.pauseButton = makeButton(1, `${FOLDER}pause.png`, 0, 0, PAUSE_SCALE);
    const half = (this.pauseButton.width * PAUSE_SCALE) / 2;
    this.pauseButton.setPosition(SCREEN_WIDTH - half, half);
    this.buttons = hasHelpers && GameGlobals.boostersEnabled ? makeButtons() : [];
    this.gadgets = hasHelpers ? new GadgetButtons() : null;
    this.choices = [...this.buttons, ...(this.gadgets?.keys ?? [])];
    // Explain the heart before all other boosters, because a hurt player needs it most.
    const keys: TaughtKey[] = [this.planes, this.gun, ...[...this.buttons].reverse()];
    if (this.gadgets) keys.push(this.gadgets);
    keys.push(this.melon);
    this.lessons = new KeyLessons(keys);
  }

  private get isPlaneLow(): boolean {
    const player = PlayerQuery.current?.getMainPlayer();
    const { top, bottom } = CameraController.cameraRect;
    return player ? (player.position.y + FEET - top) / (bottom - top) > LOW : false;
  }

  update(): void {
    this.chargeBar.update();
    this.clock.update();
    this.wave.update();
    this.planes.update();
    this.news.update();
    this.gun.update();
    this.melon.update();
    this.gadgets?.update();
    for (let index = 0; index < this.buttons.length; index++) this.buttons[index]!.update();
    this.lessons.update();
  }

  /** True if the press hit a button of the HUD. */
  pointerPressed(pointer: number, x: number, y: number): boolean {
    const key = this.press(x, y);
    this.pressed.set(pointer, key);
    return key !== null;
  }

  private press(x: number, y: number): PressedKey | null {
    if (this.gun.press(x, y)) return this.gun;
    if (this.melon.press(x, y)) return this.melon;
    if (this.gadgets?.press(x, y)) return this.gadgets;
    const booster = this.isPlaneLow ? null : this.buttons.find((button) => button.press(x, y));
    return booster ?? (this.pauseButton.contains(x, y) ? "pause" : null);
  }

  /** Returns true if the pause button was clicked. A steering finger that only lifts there doesn't count. */
  pointerReleased(pointer: number, x: number, y: number): boolean {
    const key = this.pressed.get(pointer);
    this.pressed.delete(pointer);
    if (key === "pause") return this.pauseButton.contains(x, y);
    key?.onRelease(x, y);
    return false;
  }

  /** The keys 4 to 9 start the boosters from left to right. The others move the choice and start what is chosen. */
  keyPressed(key: number): void {
    if (key === GameKey.USE_GADGET) this.gadgets?.useNext();
    else if (key === GameKey.TAB) this.choose(1);
    else if (key === GameKey.PAGE_UP) this.choose(-1);
    else if (key === GameKey.ENTER) this.choices[HUDManager.chosen]?.click();
    else this.buttons[key - GameKey.DIGIT_4]?.click();
  }

  private choose(way: 1 | -1): void {
    const { length } = this.choices;
    let place = way === 1 ? HUDManager.chosen : Math.max(0, HUDManager.chosen);
    for (let steps = 0; steps < length; steps++) {
      place = (place + way + length) % length;
      if (!this.choices[place]?.isEmpty) break;
    }
    HUDManager.chosen = place;
  }

  paint(batch: Batch): void {
    const { centerX, centerY, width } = this.pauseButton;
    this.pauseButton.paint(batch, makeWay(centerX, centerY, width / 2, width / 2));
    this.chargeBar.paint(batch);
    this.gun.paint(batch);
    this.melon.paint(batch, this.getMostAlpha(this.melon));
    this.gadgets?.paint(batch, this.getMostAlpha(this.gadgets));
    this.clock.paint(batch);
    this.wave.paint(batch);
    this.news.paint(batch);
    this.paintCoins(batch);
    this.planes.paint(batch);
    const { buttons, isPlaneLow, lessons } = this;
    const chosen = this.findChosen();
    for (let index = 0; index < buttons.length; index++) {
      const button = buttons[index]!;
      const usual = button === chosen ? CHOSEN : lessons.isAside(button) ? ASIDE : null;
      const alpha = isPlaneLow ? DIMMED : usual;
      button.paint(batch, alpha, lessons.getPulse(button));
    }
    chosen?.paintFrame(batch);
    this.gadgets?.paintSign(batch, this.getMostAlpha(this.gadgets));
    if (GameApp.device === "pad") (chosen ?? buttons[0])?.paintPadKey(batch, chosen ? "View" : "D-pad");
    lessons.paint(batch);
  }

  /** Returns how opaque a button may be. While one is explained, the others stay in the background. */
  private getMostAlpha(key: TaughtKey): number {
    return this.lessons.isAside(key) ? ASIDE : FULL;
  }

  private findChosen(): HudChoice | null {
    const choice = GameApp.device === "pointer" ? null : this.choices[HUDManager.chosen];
    return choice && !choice.isEmpty ? choice : null;
  }

  private paintCoins(batch: Batch): void {
    const coin = SharedAssets.getImage(COIN);
    const font = GameGlobals.defaultFont;
    // A player who only tries a gun can't keep his coins, so don't show them.
    if (!coin || !font || gunTry.triedGunName) return;
    const { coinsPlace } = this;
    if (ScoreManager.coins !== this.coins) {
      this.coins = ScoreManager.coins;
      this.coinsText = String(this.coins);
      const width = font.getDrawnWidth(this.coinsText);
      coinsPlace.scaleX = Math.min(COINS_SIZE, COINS_ROOM / width);
      coinsPlace.worldX = coin.width * 1.1 + (width * coinsPlace.scaleX) / 2;
      coinsPlace.worldY = coin.height * 2;
    }
    const alpha = makeWay(0, coinsPlace.worldY, 2 * coinsPlace.worldX, coin.height / 2);
    paintPlate(batch, COINS_PLATE.x, coinsPlace.worldY, alpha, COINS_PLATE.scale);
    coinPlace.alpha = alpha;
    coinPlace.x = 0;
    coinPlace.y = coin.height * 1.5;
    Bitmap.drawBitmapAt(batch, coin, coinPlace);
    font.drawStringOn(batch, this.coinsText, coinsPlace, fadedWhite(alpha));
  }
}

const isStoryFlight = () => LevelInfo.currentLevel?.index === getFlight(null).index;

function makeButtons(): GUIButtonPowerUp[] {
  const step = getButtonWidth() * STEP;
  const first = SCREEN_WIDTH / 2 - ((NAMES.length - 1) / 2) * step;
  const y = Math.round(SCREEN_HEIGHT * ROW);
  return NAMES.map(
    (name, index) =>
      new GUIButtonPowerUp(name, Math.round(first + index * step), y, String(FIRST_DIGIT + index)),
  );
}
