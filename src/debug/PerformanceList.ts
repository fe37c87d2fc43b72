import { VFX } from "../gamemanager/animation/VFX.ts";
import { CollisionManager } from "../gamemanager/collisions/CollisionManager.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { CustomBulletManager } from "../newgameproject/bullets/CustomBulletManager.ts";
import { AssetStore } from "../platform/files/AssetStore.ts";
import { StringFileReader } from "../platform/files/StringFileReader.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { DrawingState } from "../platform/graphics/DrawingState.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../platform/graphics/screen.ts";
import type { FrameTimes } from "./FrameTimes.ts";

/** Microseconds of a frame at 60 Hz. */
const FRAME_TIME = 16666;
const SCREEN_AREA = SCREEN_WIDTH * SCREEN_HEIGHT;
/** An optional file with one line that names the build. */
const BUILD_INFO = "buildInfo.txt";
/** Limits in percent of the screen's area, for the pixels drawn in a frame and the texture pixels read for them. */
const LIMITS: Readonly<Record<string, number>> = { pixel_fill: 100, texture_fill: 50 };
const SMILEY_X = 270;

/** Lists what the running game costs. */
export class PerformanceList {
  private readonly values = new Map<string, unknown>();
  private buildInfo: string | null = null;
  private readonly happy = new Bitmap("donotdelete/happy.png");
  private readonly sad = new Bitmap("donotdelete/sad.png");
  private skeletonUpdates = 0;
  private worldCalls = 0;

  constructor(private readonly times: FrameTimes) {}

  readonly countSkeletonUpdate = (): void => {
    this.skeletonUpdates++;
  };

  /** Called when the world is painted. Everything drawn after this lies on the screen. */
  endWorld(batch: Batch): void {
    batch.flush();
    this.worldCalls = batch.renderCalls;
  }

  measure(batch: Batch): ReadonlyMap<string, unknown> {
    const { values, times } = this;
    batch.flush();
    if (AssetStore.exists(BUILD_INFO)) this.buildInfo ??= new StringFileReader(BUILD_INFO).readLine();
    if (this.buildInfo) values.set("SVN Rev", this.buildInfo.trim());
    values.set("rc", this.worldCalls);
    values.set("rc_gui", batch.renderCalls - this.worldCalls);
    values.set("UpdateTime us", times.updateTime);
    values.set("PaintTime us", times.paintTime);
    values.set("TotalFrameTime us", `${times.updateTime + times.paintTime} / ${FRAME_TIME}`);
    values.set("pixel_fill", Math.round((100 * DrawingState.drawnArea) / SCREEN_AREA));
    values.set("texture_fill", Math.round((100 * DrawingState.drawnTexels) / SCREEN_AREA));
    values.set("cam scale", GameManager.camera.scale);
    values.set("Skeleton  updates", this.skeletonUpdates);
    this.skeletonUpdates = 0;
    if (PolygonMap.currentMap) this.measureMap(PolygonMap.currentMap);
    return values;
  }

  private measureMap({ entities }: PolygonMap): void {
    const { values } = this;
    const shots = CustomBulletManager.playerCustomBullets.length + CustomBulletManager.customBullets.length;
    const isEffect = (entity: object | null) => entity instanceof VFX;
    values.set("Entities updated", entities.awake.length + shots);
    values.set("total entities", entities.size + shots);
    values.set("ParticleEffect updates", entities.awake.filter(isEffect).length);
    values.set("Total Particle Count", [...entities].filter(({ isCloud }) => isCloud).length);
    for (const [name, value] of Object.entries(CollisionManager.statistics)) values.set(name, value);
  }

  /** Draws a happy or sad face beside a line whose value has a limit. */
  readonly judge = (batch: Batch, name: string, value: unknown, x: number, y: number): void => {
    const limit = LIMITS[name];
    if (limit === undefined) return;
    Bitmap.drawBitmapScaled(batch, Number(value) > limit ? this.sad : this.happy, x + SMILEY_X, y, 1);
  };
}
