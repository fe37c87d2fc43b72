import type { HealthBar as Bar } from "../../gamemanager/entity/BigHealthBars.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { levelParts } from "../../gamemanager/map/levelParts.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../../platform/graphics/ImageDrawing.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { getBarPicture } from "./barPictures.ts";
import { getBossIcon } from "./getBossIcon.ts";
import { type HealthFrame, MultiColourHealthBar } from "./MultiColourHealthBar.ts";
import { makeWay } from "./makeWay.ts";

const INSET = 2;
const EDGE = 0.04;
const HEIGHT = 0.55;
/**
 * The part of the difference by which the shown hit points change in each step. The bar of a beaten enemy empties
 * faster.
 */
const EASE = 0.05;
const EASE_OF_THE_DEAD = 0.1;
const GLOW_EASE = 0.01;
const FULL = 255;
const GLOW = FULL;
const COUNT_BELOW = 20;
/** How many steps the number takes to shrink back after it has grown, when a layer is gone. */
const BEAT = 24;
const BEAT_SIZE = 0.9;

const partPlace = new ImagePlace();
const barPlace = new ImagePlace();
const tallPlace = new ImagePlace();
const glowPlace = new ImagePlace();

const half = (size: number) => Math.trunc(Math.trunc(size) / 2);

/** Shows how many hit points its owner has left: a short bar above him, or a tall one at the edge of the screen. */
class HealthBar extends Part implements Bar {
  private readonly place: Point;
  private bone: Bone | null = null;
  private displayedHp = 0;
  private glow = GLOW;
  private colours: MultiColourHealthBar | null = null;
  private icon: Bitmap | null = null;
  private layers = 0;
  private count = "";
  /** How many steps the number still takes to shrink back. */
  private beat = 0;

  constructor(
    private readonly owner: Entity,
    readonly kind: string,
    place: Point,
  ) {
    super();
    this.place = new Point(place);
  }

  setupBar(): void {
    const { owner, kind } = this;
    SharedAssets.loadHealthBarImages();
    this.displayedHp = owner.hp;
    if (kind === "small") {
      const skeleton = owner.gameSkeleton?.skeleton;
      this.bone = skeleton?.findBone("hpBarBone") ?? skeleton?.getRootBone() ?? null;
      return;
    }
    // A boss's bar is on the side without buttons.
    const isRight = (kind === "big") !== PlayerProfile.hasKeysAtRight;
    this.place.setXY(SCREEN_WIDTH * (isRight ? 1 - EDGE : EDGE), SCREEN_HEIGHT * HEIGHT);
    this.glow = GLOW;
    this.colours = new MultiColourHealthBar(owner.maxHp);
    this.icon = getBarPicture(getBossIcon(owner));
  }

  update(): void {
    const { hp, maxHp, position } = this.owner;
    if (this.kind === "small")
      this.place.setXY(this.bone?.worldX ?? position.x, this.bone?.worldY ?? position.y);
    this.displayedHp += (hp <= 0 ? EASE_OF_THE_DEAD : EASE) * (hp - this.displayedHp);
    this.glow += GLOW_EASE * ((GLOW * hp) / maxHp - this.glow);
    if (this.beat > 0) this.beat--;
  }

  /** Draws the short bar, together with its owner. */
  paint(batch: Batch, camera: Point): void {
    if (this.kind !== "small") return;
    const frame = getBarPicture("smallBar");
    const fill = getBarPicture("smallFill");
    const outline = getBarPicture("smallBar_outline");
    const scale = (((frame.width - 2 * INSET) / fill.width) * this.displayedHp) / this.owner.maxHp;
    if (scale * fill.width < 1) return;
    const x = this.place.x - camera.x;
    const y = this.place.y - camera.y;
    drawCentred(batch, frame, x, y);
    barPlace.x = x - half(frame.width) + INSET;
    barPlace.y = y - half(fill.height);
    barPlace.scaleX = scale;
    Bitmap.drawBitmapAt(batch, fill, barPlace);
    drawCentred(batch, outline, x, y);
  }

  /** Draws the tall bar, above everything else. */
  paintBigBar(batch: Batch): void {
    const { place, colours, displayedHp, owner } = this;
    // Hide the bar of a beaten boss, because some flights go on without him.
    const isOver = owner.hp <= 0 && displayedHp < 1;
    if (!colours || isOver) return;
    const { x, y } = place;
    const frame = getBarPicture("hpbarframe");
    const fill = getBarPicture("fill");
    const back = getBarPicture("framebg");
    const full = Math.trunc(back.height / fill.height);
    const alpha = makeWay(x, y, half(frame.width), half(frame.height) + 2 * COUNT_BELOW);
    partPlace.alpha = tallPlace.alpha = alpha;
    tallPlace.x = x + 1 - half(fill.width);
    tallPlace.y = y + 20 + half(back.height);
    drawLayer(batch, fill, colours.getNextFrame(displayedHp), full);
    drawLayer(batch, fill, colours.getFrame(displayedHp), full * colours.getFrameFraction(displayedHp));
    drawCentred(batch, frame, x, y);
    this.paintCount(batch, colours.countLayers(displayedHp), x, y + half(frame.height) + COUNT_BELOW);
    this.paintHead(batch, x, y - half(frame.height));
    partPlace.alpha = FULL;
  }

  /** Draws the boss's picture above the bar. Its glow gets paler as he gets weaker. */
  private paintHead(batch: Batch, x: number, top: number): void {
    const { icon } = this;
    const glow = getBarPicture("redGlowOfEnemy");
    drawCentred(batch, getBarPicture("skullFrame"), x, top - 33);
    glowPlace.alpha = Math.min(Math.trunc(this.glow), partPlace.alpha);
    glowPlace.x = x + 3 - half(glow.width);
    glowPlace.y = top - glow.height;
    if (glowPlace.alpha > 0) Bitmap.drawBitmapAt(batch, glow, glowPlace);
    if (icon) drawCentred(batch, icon, x, top - icon.height + half(icon.height));
  }

  /**
   * Draws how many layers are left. Without the number, a full bar in a new colour would look as if the boss had
   * recovered.
   */
  private paintCount(batch: Batch, layers: number, x: number, y: number): void {
    if (layers !== this.layers) {
      if (layers < this.layers) this.beat = BEAT;
      this.layers = layers;
      this.count = layers > 0 ? `X${layers}` : "";
    }
    const size = 1 + (BEAT_SIZE * this.beat) / BEAT;
    SharedAssets.getBoosterFont()?.drawStringCentered(batch, this.count, x, y, size, partPlace.alpha);
  }
}

/** Draws a layer that grows upwards. */
function drawLayer(batch: Batch, fill: Bitmap, frame: HealthFrame | null, height: number): void {
  if (!frame) return;
  tallPlace.red = frame.colour[0];
  tallPlace.green = frame.colour[1];
  tallPlace.blue = frame.colour[2];
  tallPlace.scaleY = -height;
  Bitmap.drawBitmapAt(batch, fill, tallPlace);
}

function drawCentred(batch: Batch, picture: Bitmap, x: number, y: number): void {
  partPlace.x = x - half(picture.width);
  partPlace.y = y - half(picture.height);
  Bitmap.drawBitmapAt(batch, picture, partPlace);
}

levelParts.createHealthBar = (owner, kind, place) => new HealthBar(owner, kind, place);
