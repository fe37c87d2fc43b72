import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { GuiLook } from "../../gamemanager/gui/GuiLook.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { fadedWhite, type Ink, packColor } from "../../platform/graphics/PackedColor.ts";
import { STEPS_PER_SECOND } from "../../platform/loop/StepClock.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { BoosterFactory, type BoosterName } from "../boosters/BoosterFactory.ts";
import type { BoosterParent } from "../boosters/BoosterParent.ts";
import { flight } from "../flight/flight.ts";
import { tellNews } from "../flight/flightNews.ts";
import { LevelInfo } from "../levels/LevelInfo.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { PlayerProgress } from "../profile/PlayerProgress.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { flightSounds } from "../sound/flight/flightSounds.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import type { HintWords } from "../tutorial/HintText.ts";
import { boosterHint } from "../tutorial/lessonHints.ts";
import { getLastWave, getWaveNumber } from "../waves/countWave.ts";
import { Glass } from "./Glass.ts";
import type { HudChoice } from "./HudChoice.ts";
import { ItemCountStore } from "./ItemCountStore.ts";
import type { TaughtKey } from "./KeyLessons.ts";
import { makeWay } from "./makeWay.ts";
import { isUnderThumb, THUMB } from "./thumb.ts";

export type PowerUpName = Exclude<BoosterName, "adrenaline" | "pelican"> | "health";

const SCALE = 0.85;
const ICON_LIFT = 15;
const USUAL_PRICE = 3000;
/** The last level, rank and wave for which boosters are free. */
const FIRST_STEPS = 3;
/** How long boosters stay free after the news of the last free wave, however quickly the player beats it. */
const GRACE = 12 * STEPS_PER_SECOND;
const CAPTION_DROP = 21;
const BUSY = 100;
const FULL = 255;
const FADE = 5;
/** A button that can be pressed never gets paler than this, so that the player finds it. */
const LEAST = 100;
const COIN = "`";
const TEXT_SIZE = SCALE;
/** The place of the booster's key, relative to the button's middle. */
const KEY = { x: -34, y: -38, size: 0.8 } as const;
/** The pad's button is written on the frame around the chosen booster. */
const PAD_KEY_Y = -54;

/** How far the hint lies above the button's middle, so that it doesn't cover the pad's button. */
const WORDS_LIFT = 100;
/** A player with less than this share of his hit points sees the hint for the heart. */
const HURT = 0.6;

/** How the button shakes if the booster can't start: its sideways moves, one for each step. */
const SHAKE = [5, 5, -5, -5, -5, -5, 5, 5, 3, 3, -3, -3, -3, -3, 3, 3] as const;
/** How far the frame of the chosen button reaches. It is shorter below, because the screen ends there. */
const REACH = 55;
const REACH_BELOW = 48;

const FOLDER = "Images/GUI/SkinSelect/";
const READY_FACE = `${FOLDER}Boosters/green.png`;
const BUSY_FACE = `${FOLDER}Boosters/orange.png`;
const TOO_DEAR_FACE = `${FOLDER}Boosters/grey.png`;
const FILL = `${FOLDER}fill.png`;
const TOO_DEAR: Ink = { color: packColor(255, 140, 140, 255) };
const TOO_DEAR_DIMMED: Ink = { color: packColor(255, 140, 140, 60) };

const facePlace = new ImagePlace();

export const getButtonWidth = () => (SharedAssets.getImage(READY_FACE)?.width ?? 0) * SCALE;

const isEarly = () => (getWaveNumber() ?? 0) <= FIRST_STEPS;

/**
 * Flights unlock no levels, so the rank tells if the player is a beginner. He gets boosters for free, to try them out
 * early.
 */
const isBeginning = () =>
  Math.max(LevelInfo.lastUnlocked, PlayerProfile.currentRank) <= FIRST_STEPS && isEarly();

/**
 * A button that starts a booster, for coins or from the player's stock. It also shows how long the booster still runs.
 */
export class GUIButtonPowerUp implements TaughtKey, HudChoice {
  readonly isEmpty = false;
  readonly lesson: string;
  readonly words: HintWords;
  readonly wordsX: number;
  readonly wordsY: number;
  readonly makesWay = true;
  wasUsed = false;
  private readonly icon: GUIObject;
  private isFree = isBeginning();
  private isForewarned = false;
  private graceSteps = 0;
  private readonly price: number;
  private freeUses: number;
  /** How many boosters the player can start without paying. */
  private count = 0;
  private running: BoosterParent | null = null;
  private isPressed = false;
  private alpha = FULL;
  /** How many steps the button still shakes. */
  private shakes = 0;
  private readonly glass: Glass;
  private caption = "";
  private hasPrice = false;
  private readonly captionPlace;
  private readonly coinPlace;
  private readonly keyPlace;
  private readonly padKeyPlace;

  constructor(
    readonly name: PowerUpName,
    private x: number,
    private readonly y: number,
    private readonly key = "",
  ) {
    const picture = SharedAssets.getBoosterIcon(name) ?? new Bitmap();
    this.icon = GUIObject.createFromBitmap(0, x, y - ICON_LIFT, picture);
    this.icon.setBaseScale(SCALE);
    this.icon.setPosition(x, y - ICON_LIFT);
    const costs = GameGlobals.boosterCostTable;
    const level = (LevelInfo.currentLevel?.index ?? 0) + 1;
    this.price = (costs?.get(level) ?? costs?.get(0))?.[name] ?? USUAL_PRICE;
    this.freeUses = countFreeUses(name);
    if (name !== "health") BoosterFactory.prepare(name);
    this.captionPlace = { worldX: x, worldY: y + CAPTION_DROP, scaleX: TEXT_SIZE };
    this.coinPlace = { ...this.captionPlace };
    this.keyPlace = { worldX: x + KEY.x, worldY: y + KEY.y, scaleX: KEY.size };
    this.padKeyPlace = { worldX: x, worldY: y + PAD_KEY_Y, scaleX: KEY.size };
    this.lesson = `booster_${name}`;
    this.words = boosterHint(name, key);
    this.wordsX = x;
    this.wordsY = y - WORDS_LIFT;
    this.glass = new Glass(x - THUMB, y - THUMB, 2 * THUMB, 2 * THUMB);
    this.writeCaption();
  }

  private shake(dx: number): void {
    this.x += dx;
    this.icon.setPosition(this.x, this.y - ICON_LIFT);
    this.captionPlace.worldX += dx;
    this.coinPlace.worldX += dx;
  }

  get isReady(): boolean {
    return this.running === null;
  }

  private writeCaption(): void {
    this.count = this.freeUses + ItemCountStore.getCount(this.name);
    const { count, isFree, captionPlace, price } = this;
    captionPlace.scaleX = isFree ? TEXT_SIZE * 0.8 : count > 0 ? TEXT_SIZE : TEXT_SIZE * 0.9;
    this.hasPrice = !isFree && count === 0;
    this.caption = isFree ? "FREE" : count > 0 ? `X${count}` : String(price);
    const font = SharedAssets.getBoosterFont();
    const measure = (text: string) => (font?.getStringWidth(text) ?? 0) * captionPlace.scaleX;
    const coin = this.hasPrice ? measure(COIN) : 0;
    captionPlace.worldX = this.x + coin / 2;
    this.coinPlace.worldX = this.x - measure(this.caption) / 2;
    this.coinPlace.scaleX = captionPlace.scaleX;
  }

  press(x: number, y: number): boolean {
    const isMeant = this.isReady && isUnderThumb(this.icon, x, y);
    if (isMeant) this.isPressed = true;
    return isMeant;
  }

  onRelease(x: number, y: number): void {
    const { isPressed } = this;
    this.isPressed = false;
    if (isPressed && isUnderThumb(this.icon, x, y)) this.click();
  }

  /** Starts the booster. The player pays only if it has started. */
  click(): void {
    if (!this.isReady) return;
    if (this.isAffordable && this.use()) {
      this.pay();
      SoundRegistry.playSound(flightSounds.boosterCalled);
      return;
    }
    SoundRegistry.playSound(guiSound.insufficient);
    if (this.shakes === 0) this.shakes = SHAKE.length;
  }

  get isHandy(): boolean {
    const player = PlayerQuery.current?.getMainPlayer();
    if (!player?.isInCommand() || !this.isReady || !this.isFree) return false;
    return this.name !== "health" || player.hp < player.maxHp * HURT;
  }

  private get isAffordable(): boolean {
    return this.isFree || this.count > 0 || ScoreManager.coins >= this.price;
  }

  private use(): boolean {
    const player = PlayerQuery.current?.getMainPlayer();
    if (!player?.isInCommand() || flight.levelExitStarted) return false;
    if (this.name !== "health") {
      this.running = BoosterFactory.createBooster(this.name);
      return this.running !== null;
    }
    const isHurt = player.hp < player.maxHp;
    if (isHurt) player.resetHP(player.maxHp);
    return isHurt;
  }

  private pay(): void {
    this.wasUsed = true;
    const { name, price } = this;
    const place = `QuickShop_${name}`;
    const level = String(LevelInfo.lastUnlocked + 1);
    if (this.isFree) ScoreManager.logFreeBoosterUsed(place, level);
    else if (this.count > 0) {
      if (this.freeUses > 0) this.freeUses--;
      else ItemCountStore.useItem(name);
      ScoreManager.logCurrencySinkPack(place, 0, level, false);
    } else {
      ScoreManager.setCoins(ScoreManager.coins - price);
      ScoreManager.logCurrencySink(place, price, level);
    }
    this.writeCaption();
  }

  update(): void {
    this.glass.update();
    if (this.shakes > 0) this.shake(SHAKE[--this.shakes]!);
    if (this.running?.shouldRemove()) this.running = null;
    if (!this.isFree || flight.levelExitStarted) return;
    // Only waves count here, because a player who rises in rank is still in the same flight.
    if (isEarly()) this.forewarn();
    if (this.graceSteps > 0) this.graceSteps--;
    else if (!isEarly()) this.endFreedom();
  }

  private endFreedom(): void {
    this.isFree = false;
    tellNews("Boosters cost ¤coins now!");
    this.writeCaption();
  }

  private forewarn(): void {
    if (this.isForewarned || getWaveNumber() !== FIRST_STEPS || getLastWave() === FIRST_STEPS) return;
    this.isForewarned = true;
    this.graceSteps = GRACE;
    tellNews("Last wave with free boosters!");
  }

  /** Draws the button. `forcedAlpha` replaces its usual opacity, and `growth` makes it larger. */
  paint(batch: Batch, forcedAlpha: number | null, growth: number): void {
    const { running, x, y } = this;
    const isTooDear = !running && !this.isAffordable;
    const wanted = forcedAlpha ?? (running || isTooDear ? BUSY : FULL);
    this.alpha += Math.max(-FADE, Math.min(FADE, wanted - this.alpha));
    const clear = Math.trunc(Math.max(LEAST, Math.min(this.glass.alpha, makeWay(x, y, THUMB, THUMB))));
    const alpha = Math.min(this.alpha, clear);
    if (running) this.paintTimeLeft(batch, running);
    const size = SCALE * (1 + growth);
    const face = running ? BUSY_FACE : isTooDear ? TOO_DEAR_FACE : READY_FACE;
    this.paintFace(batch, face, running ? clear : alpha, size);
    // The button fills up with the coins that the player has saved for it.
    if (isTooDear)
      this.paintFace(
        batch,
        READY_FACE,
        Math.min(clear, forcedAlpha ?? FULL),
        size,
        ScoreManager.coins / this.price,
      );
    this.icon.paint(batch, Math.trunc(alpha));
    this.paintWords(batch, forcedAlpha ?? FULL, isTooDear);
  }

  /** Draws the lowest `part` of the button's face. */
  private paintFace(batch: Batch, path: string, alpha: number, size: number, part = 1): void {
    const face = SharedAssets.getImage(path);
    if (!face) return;
    facePlace.x = this.x;
    facePlace.y = this.y;
    facePlace.pivotX = face.width / 2;
    facePlace.pivotY = face.height / 2;
    facePlace.alpha = alpha;
    facePlace.scaleX = size;
    // Rows are counted from the top, so turn the picture upside down to get the lowest ones.
    facePlace.scaleY = part < 1 ? -size : size;
    facePlace.rows = part * face.height;
    Bitmap.drawBitmapAt(batch, face, facePlace);
  }

  private paintTimeLeft(batch: Batch, { timeLeft }: BoosterParent): void {
    const fill = SharedAssets.getImage(FILL);
    if (!fill) return;
    const left = this.x - (fill.width * SCALE) / 2;
    const top = this.y - (fill.height * SCALE) / 2;
    Bitmap.drawSweep(batch, fill, left, top, 360 * Math.max(0, timeLeft), SCALE);
  }

  private paintWords(batch: Batch, alpha: number, isTooDear: boolean): void {
    const font = SharedAssets.getBoosterFont();
    // The words fade with their button.
    const white = fadedWhite(this.running ? alpha : this.alpha);
    const red = alpha === FULL ? TOO_DEAR : TOO_DEAR_DIMMED;
    font?.drawStringOn(batch, this.caption, this.captionPlace, isTooDear ? red : white);
    // The coin keeps its own colour even if the price is red, so that the player recognises it.
    if (this.hasPrice) font?.drawStringOn(batch, COIN, this.coinPlace, fadedWhite(alpha));
    if (GameApp.device === "keyboard")
      GameGlobals.defaultFont?.drawStringOn(batch, this.key, this.keyPlace, white);
  }

  /** Draws the pad's button in full, so that the player finds it at a glance. */
  paintPadKey(batch: Batch, sign: string): void {
    GameGlobals.defaultFont?.drawStringOn(batch, sign, this.padKeyPlace);
  }

  paintFrame(batch: Batch): void {
    GuiLook.focusFrame?.draw(batch, this.x - REACH, this.y - REACH, 2 * REACH, REACH + REACH_BELOW);
  }
}

/**
 * Returns how many boosters of this kind the player has brought along. Only the first one that is equipped counts, and
 * one of the second tier counts twice.
 */
function countFreeUses(name: PowerUpName): number {
  const slot = PlayerProgress.boostersEquipped.findIndex(({ value }) => value) + 1;
  if (slot === 0 || PlayerProgress.boosterNameForSlot(slot) !== name) return 0;
  return slot > PlayerProgress.boostersEquipped.length / 2 ? 2 : 1;
}
