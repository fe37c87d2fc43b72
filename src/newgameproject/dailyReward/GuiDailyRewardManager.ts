/*
 * Runs the daily reward panel as a chain of animations, where the end of one starts the next. The
 * panel enters and waits, a press opens the gift, the claim button appears, and a press on it
 * gives the shown rewards. While rewards are left, the chain returns to the waiting button;
 * otherwise the day's tile is marked, the panel leaves and the close callback runs. DayRewards
 * decides what is given, and this code keeps its own copy of what is on the screen.
 */
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { makeFigure, needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { paintVeil } from "../screens/paintVeil.ts";
import { getStoreItemImage } from "../shop/hangar/goodPictures.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { DayRewards, LAST_DAY } from "./DayRewards.ts";
import { SinglePalete } from "./SinglePalete.ts";

const id = PlatformService.getAnimID;
const ENTER = id("entry");
const WAIT = id("waiting");
const OPEN = id("pannal_in");
const KEY_COMES = id("claim_in");
const KEY_WAITS = id("claim_idle");
const KEY_PRESSED = id("claim_press");
const LEAVE = id("pannal_out");

/**
 * Added to the size at each update, so rewards need 17 updates to come out fully: 16 reach 0.96,
 * and the next is capped at 1.
 */
const GROWTH = 0.06;
const PICTURE = 0.72;
const GOLD = [255, 207, 62] as const;

interface ShownReward {
  readonly image: Bitmap;
  readonly amount: string;
}

/** The panel with seven days and today's gift. The player collects the gift, and then claims its rewards two by two. */
export class GuiDailyRewardManager implements AnimationEventListener {
  readonly panel = makeFigure(
    this,
    new SkeletonResources("Images/GUI/dailyReward/panel", 1),
    SCREEN_CENTER_X,
    SCREEN_CENTER_Y,
  );
  private readonly boxes = new CollisionSkeleton(this.panel.skeleton);
  /**
   * The order matters, because paint picks a bone by index: 0 and 1 for a pair of rewards, 2 for a
   * single one.
   */
  private readonly places = ["fill", "vfx", "claim"].map((name) => needBone(this.panel, name));
  private readonly tiles = Array.from({ length: LAST_DAY }, (_, index) => new SinglePalete(index + 1));
  private readonly today = new DayRewards();
  private shown: readonly ShownReward[] = [];
  /** How far the shown rewards have come out of the gift, from 0 to 1. */
  private size = 0;

  constructor(
    private readonly font: GameFont | null,
    private readonly close: () => void,
  ) {
    this.panel.begin(ENTER, 1);
  }

  update(): void {
    this.panel.update();
    this.boxes.update();
    for (const tile of this.tiles) tile.update();
    this.size = Math.min(1, this.size + GROWTH);
  }

  paint(batch: Batch): void {
    paintVeil(batch, 200);
    paintFigure(batch, this.panel);
    for (const tile of this.tiles) tile.paint(batch, this.font);
    this.shown.forEach((reward, index) => {
      // A gift of three rewards is shown as a pair in places 0 and 1, and then the third alone in
      // place 2.
      this.paintReward(batch, reward, this.shown.length === 1 ? 2 : index);
    });
  }

  private paintReward(batch: Batch, { image, amount }: ShownReward, place: number): void {
    const bone = this.places[place];
    if (!bone) return;
    const { worldX: x, worldY: y } = bone;
    const boardScale = bone.getWorldScaleX();
    // The sine makes the picture overshoot and settle. At size 0.8 it peaks at 1.08 times PICTURE,
    // and at size 1 it ends at sin(112.5°) * 1.08, which is about 0.998 times PICTURE.
    const scale = PICTURE * Math.sin((this.size * Math.PI) / 1.6) * 1.08 * boardScale;
    Bitmap.drawBitmapCentered(batch, image, x, y, scale);
    // An amount of 1 gets no caption, and neither does a text that is not a number, since NaN > 1
    // is false.
    if (Number(amount) > 1) this.paintAmount(batch, `X ${amount}`, x, y + 88 * boardScale, 0.56 * boardScale);
  }

  private paintAmount(batch: Batch, text: string, x: number, y: number, scale: number): void {
    const { font } = this;
    if (!font) return;
    // The font draws from the left and top, so half of the scaled width and height is taken off to
    // centre the text on the point.
    const left = x - (font.getDrawnWidth(text) * scale) / 2;
    const top = y - (font.lineHeight * scale) / 2;
    font.drawStringTinted(text, batch, left, top, ...GOLD, 255, scale);
  }

  /**
   * A press counts only in the matching waiting animation. This keeps a second tap from opening
   * the gift again or claiming twice while the button's press is still playing.
   */
  pointerPressed(x: number, y: number): void {
    const box = this.boxes.getBoundingBoxNameAt(x, y);
    const { currentAnimation } = this.panel;
    if ((box === "collect_box" || box === "gift_box") && currentAnimation === WAIT) {
      SoundRegistry.playSound(guiSound.gift);
      this.panel.setAnimation(OPEN, 1);
    }
    if (box === "claim_box" && currentAnimation === KEY_WAITS) this.panel.setAnimation(KEY_PRESSED, 1);
  }

  /**
   * Copies the rewards, because `today.shown` moves on as soon as they are claimed, while these
   * pictures must stay until the next pair replaces them. Resetting the size makes the new ones
   * grow from nothing.
   */
  private showRewards(): void {
    this.shown = this.today.shown.map(([name, amount]) => ({ image: getStoreItemImage(name), amount }));
    this.size = 0;
  }

  onAnimationComplete(animation: number): void {
    if (animation === ENTER) this.panel.setAnimation(WAIT, -1);
    else if (animation === OPEN) {
      this.showRewards();
      this.panel.setAnimation(KEY_COMES, 1);
    } else if (animation === KEY_COMES) {
      this.panel.setAnimation(KEY_WAITS, -1);
      // Focus moves once, when the button first waits. Later pairs return to that animation
      // straight from claim and don't pass here.
      ButtonSelector.setFocus(ButtonSelector.findByName("claim_box"));
    } else if (animation === KEY_PRESSED) this.claim();
    else if (animation === LEAVE) this.close();
  }

  /**
   * The rewards are given first, and what is left then decides the next step. `today.day` was
   * fixed when the panel was made, so it still names the right tile although the last claim has
   * already moved the record to the next day.
   */
  private claim(): void {
    this.today.claimStep();
    if (this.today.shown.length > 0) {
      this.showRewards();
      this.panel.setAnimation(KEY_WAITS, -1);
    } else {
      // The last rewards disappear together with the panel.
      this.tiles[this.today.day - 1]?.finish();
      this.panel.setAnimation(LEAVE, 1);
    }
  }
}
