/*
 * Shows the hit points of the object that carries the bar, and makes the bar available to maps
 * under a name. In each step `update` lets the shown points glide towards the real ones and works
 * out the fading. The place comes from one of two sources: from the bone in `update` if the bar
 * hangs on one, otherwise from `updateFromParent`. `paint` then draws the parts one over the
 * other, and an icon for bosses.
 */
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { followParent } from "../../gamemanager/entity/family.ts";
import { flag, type Orders } from "../../gamemanager/entity/orders.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { bool } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { getBarPicture } from "./barPictures.ts";

const SMALL_BAR_TYPE = 357;
const REACH = 100;
const FADE = 0.1;
const SHOWN = 255;

const kind = new ConfigrationAttributes("Configs/GameObjects/SmallHealthBar.csv");

export const smallHealthBarSettings = new Settings({
  dontRotateWithParentBone: optional(bool, true),
  dontRotateWithParent: optional(bool, true),
  ignoreParentBoneScale: optional(bool, false),
  visible: optional(bool, true),
  fadeOutBar: optional(bool, true),
  /** Draws the icon of a boss beside the bar. */
  bossBar: optional(bool, false),
});

const FILL = "smallFill";
/**
 * The order of drawing: the outline comes last, so it covers the edges of the fill.
 */
const PARTS = ["smallBar", FILL, "smallBar_outline"];

const BOSS_ICON = "bossIcon";
/** The height of the icon, in heights of the bar. */
const ICON_HEIGHT = 3;

/**
 * All bars share this one, so `paint` must set each value that it relies on. `paintIcon` goes on
 * using the opacity and rotation that `paint` has set.
 */
const place = new ImagePlace();

/** A small health bar for the object that carries it. The bar appears when the hit points change. */
export class SmallHealthBar extends BoxObject {
  private readonly settings: ReturnType<typeof smallHealthBarSettings.read>;
  private readonly fadeTimer = new Timer(1);
  private alpha = SHOWN;
  private targetAlpha = 0;
  /**
   * Both counts start at 0. The bar therefore fills up from empty at first, and the first
   * `updateFade` takes a living parent's hit points for a change and shows the bar.
   */
  private displayedHp = 0;
  private lastParentHp = 0;

  constructor(record: EntityMapInfo) {
    super(SMALL_BAR_TYPE, record);
    this.settings = record.read(smallHealthBarSettings, kind.texts);
    this.hidden = !this.settings.visible;
    SharedAssets.loadHealthBarImages();
  }

  override update(): void {
    const { parent, parentBone, settings, timeScale } = this;
    // Closes a twentieth of the gap in each step, or a tenth once the parent is dead. At normal
    // speed, a fall from 100 to 60 shows 98, then 96.1. The real value is approached but not quite
    // reached.
    this.displayedHp += (parent.hp <= 0 ? 0.1 : 0.05) * timeScale * (parent.hp - this.displayedHp);
    if (settings.fadeOutBar) this.updateFade();
    if (!parentBone) return;
    this.position.setXY(parentBone.worldX, parentBone.worldY);
    if (!settings.dontRotateWithParentBone) this.rotation = parentBone.rotation;
    if (!settings.ignoreParentBoneScale) this.setScaleXY(parentBone.scaleX, parentBone.scaleY);
  }

  private updateFade(): void {
    if (this.parent.hp !== this.lastParentHp) {
      this.fadeTimer.activate();
      this.alpha = SHOWN;
      // Hide an empty bar, or it would stay in the air longer than its toy.
      this.targetAlpha = this.parent.hp > 0 ? SHOWN : 0;
    }
    // With a target of 0 the opacity goes from 255 to 229.5, then 206.55, and falls below 1 after
    // 53 steps.
    this.alpha += FADE * (this.targetAlpha - this.alpha);
    if (this.fadeTimer.update(this.timeScale)) this.targetAlpha = 0;
    // Must come after the comparison above, or no change would ever be noticed.
    this.lastParentHp = this.parent.hp;
  }

  override paint(batch: Batch, camera: Point): void {
    const { parent, position } = this;
    // The shown points only approach 0, so a small rest counts as empty.
    const isGone = this.displayedHp <= 0.1 && parent.hp <= 0;
    if (!this.hasParent() || parent.hidden || this.hidden || isGone || this.alpha < 1) return;
    place.alpha = Math.trunc(this.alpha);
    place.rotation = this.rotation;
    place.scaleX = this.scaleX;
    place.scaleY = this.scaleY;
    for (let index = 0; index < PARTS.length; index++) {
      const part = PARTS[index]!;
      const picture = getBarPicture(part);
      place.pivotX = picture.width / 2;
      place.pivotY = picture.height / 2;
      place.x = position.x - camera.x;
      place.y = position.y - camera.y;
      const isFill = part === FILL;
      // The bar shrinks towards its left end.
      if (isFill) place.scaleX = (this.scaleX * this.displayedHp) / parent.maxHp;
      // The picture is placed by its centre, so a narrower fill has to move left by half of what
      // it lost. With a width of 100 and half the points, the scale is 0.5 and the shift 25, and
      // the left end stays at -50.
      if (isFill) place.x -= ((this.scaleX - place.scaleX) * picture.width) / 2;
      Bitmap.drawBitmapAt(batch, picture, place);
      // The outline follows the fill and needs the full width again.
      place.scaleX = this.scaleX;
    }
    if (this.settings.bossBar) this.paintIcon(batch, camera);
  }

  private paintIcon(batch: Batch, camera: Point): void {
    const icon = getBarPicture(BOSS_ICON);
    const bar = getBarPicture("smallBar");
    // A bar 10 high and an icon 60 high give a scale of 3 * 10 / 60 = 0.5, at a bar scale of 1.
    place.scaleX = place.scaleY = (this.scaleY * bar.height * ICON_HEIGHT) / icon.height;
    // The pivot is on the icon's right edge, so the icon ends where the bar begins.
    place.pivotX = icon.width;
    place.pivotY = icon.height / 2;
    place.x = this.position.x - camera.x - (this.scaleX * bar.width) / 2;
    place.y = this.position.y - camera.y;
    Bitmap.drawBitmapAt(batch, icon, place);
  }

  /** Moves with a toy that turns, but stays above it unless the settings say that the bar turns, too. */
  override updateFromParent(dx: number, dy: number, angle: number, sine: number, cosine: number): void {
    // With a bone, `update` sets the place outright, so the parent's movement must not be added.
    if (this.parentBone) return;
    // A sine of 0 and a cosine of 1 mean no turn: the bar keeps its distance and direction from
    // the toy.
    if (this.settings.dontRotateWithParent) followParent(this, dx, dy, 0, 1);
    else followParent(this, dx, dy, sine, cosine, angle);
  }

  override updateObjectBounds(): void {
    const { x, y } = this.position;
    this.left = x - REACH;
    this.right = x + REACH;
    this.top = y - REACH;
    this.bottom = y + REACH;
  }

  /**
   * The parent decides here and below, so the bar is treated as on or off the screen together with
   * its toy.
   */
  override areObjectBoundsInsideRect(rect: Rect): boolean {
    return this.parent.areObjectBoundsInsideRect(rect);
  }

  override shouldUpdateObject(rect: Rect): boolean {
    return this.parent.shouldUpdateObject(rect);
  }

  static override readonly orders = {
    visible: flag((bar, isOn) => {
      bar.hidden = !isOn;
    }),
  } satisfies Orders<SmallHealthBar>;
}

// Runs when the module is loaded, so maps can name the bar only after some module has imported
// this one.
MapEntityFactory.register({
  name: "SMALLHEALTHBAR",
  settings: [smallHealthBarSettings],
  orders: SmallHealthBar.orders,
  create: (_map, description) => new SmallHealthBar(description),
});
