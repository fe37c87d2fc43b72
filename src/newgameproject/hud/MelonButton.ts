/*
 * Passes touches on to the plane as its throw action, and shows how soon the next throw is
 * possible. `update` reads the readiness of the plane's guns, and `paint` turns it into opacity,
 * so `update` has to run first in each step. All methods ask for the plane anew, because it can
 * give way to a ride while the button exists.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { signsOf } from "../tutorial/HintText.ts";
import { melonHint } from "../tutorial/lessonHints.ts";
import { Glass } from "./Glass.ts";
import type { TaughtKey } from "./KeyLessons.ts";
import { makeWay } from "./makeWay.ts";
import { fromFreeHand, isUnderThumb, THUMB } from "./thumb.ts";

const PICTURE = "Images/GUI/GamePlayView/HUD/melon.png";
/** The button is in the corner of the thumb that doesn't steer. */
const getX = () => fromFreeHand(150);
const Y = 662;
const WORDS_RISE = 76;
const KEY = { x: -33, y: -33, size: 0.8 } as const;
/** The opacity right after a throw. */
const PALE = 70;

/** Returns the plane, or null in a ride, because rides can't throw melons. */
function getPlane() {
  const player = PlayerQuery.current?.getMainPlayer();
  return player?.isFlying() ? player : null;
}

/** Throws a melon as soon as it is touched. It is pale after a throw, until the next melon is ready. */
export class MelonButton implements TaughtKey {
  readonly lesson = "melon";
  readonly words = melonHint;
  readonly wordsX = getX();
  readonly wordsY = Y - WORDS_RISE;
  wasUsed = false;
  private readonly icon: GUIObject;
  /**
   * The glass covers the square of 2 * `THUMB` around the button's centre.
   */
  private readonly glass = new Glass(getX() - THUMB, Y - THUMB, 2 * THUMB, 2 * THUMB);
  private readonly signs = signsOf(TX4Action.THROW);
  private readiness = 1;

  constructor() {
    this.icon = GUIObject.createFromBitmap(0, 0, 0, SharedAssets.getImage(PICTURE) ?? new Bitmap());
    this.icon.setPosition(getX(), Y);
  }

  get isHandy(): boolean {
    return getPlane() !== null;
  }

  update(): void {
    this.glass.update();
    this.readiness = getPlane()?.guns.grenadeReadiness ?? 0;
    // In a ride the readiness is 0 as well, so without `isHandy` the lesson would count as learnt
    // before any throw.
    if (this.readiness < 1 && this.isHandy) this.wasUsed = true;
  }

  press(x: number, y: number): boolean {
    // False tells the caller that the touch was not for this button.
    if (!this.isHandy || !isUnderThumb(this.icon, x, y)) return false;
    getPlane()?.actionPressed(TX4Action.THROW);
    return true;
  }

  onRelease(): void {
    // The place of the finger doesn't matter here, so a throw also ends when the finger has slid
    // off.
    getPlane()?.actionReleased(TX4Action.THROW);
  }

  paint(batch: Batch, mostAlpha: number): void {
    if (!this.isHandy) return;
    const { icon, glass, readiness } = this;
    const { centerX, centerY } = icon;
    const solid = Math.min(mostAlpha, glass.alpha, makeWay(centerX, centerY, THUMB, THUMB));
    // At a readiness of 0.5 the opacity is at most 70 + 50 = 120. It climbs to almost 170 and then
    // jumps to `solid`, which makes the moment of readiness visible.
    icon.paint(batch, Math.trunc(readiness < 1 ? Math.min(solid, PALE + 100 * readiness) : solid));
    // The sign is looked up at each paint, so it follows a change of the input device. It takes
    // `mostAlpha` and thus stays readable on a pale button.
    const sign = this.signs[GameApp.device];
    GameGlobals.defaultFont?.drawStringCentered(
      batch,
      sign,
      centerX + KEY.x,
      centerY + KEY.y,
      KEY.size,
      mostAlpha,
    );
  }
}
