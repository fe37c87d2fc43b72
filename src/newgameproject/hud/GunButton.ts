import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import type { Gun } from "../player/guns/Gun.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { signsOf } from "../tutorial/HintText.ts";
import { nextGunHint } from "../tutorial/lessonHints.ts";
import type { TaughtKey } from "./KeyLessons.ts";
import { makeWay } from "./makeWay.ts";
import { isUnderThumb, THUMB } from "./thumb.ts";

const FOLDER = "Images/GUI/GamePlayView/HUD/guns/";
/** The button is beside the pause button, because gadgets or a boss's health bar may be below that. */
const X = SCREEN_WIDTH - 142;
const Y = 48;
/** The key is in the corner, as on a gadget, because the number of the wave may be below. */
const KEY = { x: -27, y: -27, size: 0.8 } as const;
/** The hint is below the number of the wave. */
const WORDS_DROP = 128;

/** Returns the guns of a plane, or null in a ride, because rides have guns of their own. */
function getGuns() {
  const player = PlayerQuery.current?.getMainPlayer();
  return player?.isFlying() ? player.guns.inventory : null;
}

/** Shows the gun in use. A tap on it switches to the next one. */
export class GunButton implements TaughtKey {
  readonly lesson = "nextGun";
  readonly words = nextGunHint;
  readonly wordsX = X;
  readonly wordsY = Y + WORDS_DROP;
  wasUsed = false;
  private gun: Gun | null = null;
  private icon: GUIObject | null = null;
  private isPressed = false;
  private readonly signs = signsOf(TX4Action.CYCLE_GUNS);

  update(): void {
    const gun = getGuns()?.getEquippedGun() ?? null;
    if (gun === this.gun) return;
    if (this.gun && gun) this.wasUsed = true;
    this.gun = gun;
    const picture = gun?.item ? SharedAssets.getImage(`${FOLDER}${gun.item}.png`) : null;
    this.icon = picture && GUIObject.createFromBitmap(0, 0, 0, picture);
    this.icon?.setPosition(X, Y);
  }

  get isHandy(): boolean {
    return this.icon !== null && (getGuns()?.hasChoice ?? false);
  }

  press(x: number, y: number): boolean {
    this.isPressed = this.icon !== null && isUnderThumb(this.icon, x, y);
    return this.isPressed;
  }

  onRelease(x: number, y: number): void {
    if (this.isPressed && this.icon && isUnderThumb(this.icon, x, y)) getGuns()?.cycleWeapon();
    this.isPressed = false;
  }

  paint(batch: Batch): void {
    this.icon?.paint(batch, makeWay(X, Y, THUMB, THUMB));
    if (!this.icon || !getGuns()?.hasChoice) return;
    const sign = this.signs[GameApp.device];
    GameGlobals.defaultFont?.drawStringCentered(batch, sign, X + KEY.x, Y + KEY.y, KEY.size);
  }
}
