import { SkeletonAnimation } from "../../gamemanager/animation/SkeletonAnimation.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { flag, type Orders } from "../../gamemanager/entity/orders.ts";
import { surround } from "../../gamemanager/geometry/Edges.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { BulletData } from "../bullets/BulletData.ts";
import { sniperMarkerMissiles } from "../bullets/enemybullets/SniperMarkerMissile.ts";
import { truce } from "../bullets/truce.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { flightSounds } from "../sound/flight/flightSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { sniperMarkerSettings } from "./sniperMarkerSettings.ts";

const SNIPER_MARKER_TYPE = 315;
const LOCK = PlatformService.getAnimID("targetLock");
/** At the end of its animation, the figure is this much larger than the mark should be. */
const SCALE = 3;
/** Half of the mark's size when it appears. */
const REACH = 50;

export const markerKind = new ConfigrationAttributes(
  "Configs/GameObjects/Bullets/EnemyBullets/SniperMarkerMissile.csv",
);

/** A mark that closes in on a place. Then a missile comes down there. */
export class SniperMarker extends BoxObject {
  declare animation: SkeletonAnimation | null;
  readonly explosionScale: number;
  private readonly settings: ReturnType<typeof sniperMarkerSettings.read>;
  private readonly missile = new BulletData();
  private active = false;

  constructor(
    record: EntityMapInfo,
    /** True if the marker stays at its place on the map, until it is called elsewhere. */
    private readonly isPlaced = false,
  ) {
    super(SNIPER_MARKER_TYPE, record);
    this.settings = record.read(sniperMarkerSettings, markerKind.texts);
    this.explosionScale = this.settings.explosionScale;
    sniperMarkerMissiles.fillPool();
    const { bulletsScale } = SharedAssets.figureScales;
    const resources = SharedAssets.getSkeleton("Images/GameObjects/Bullets/enemyBullets", bulletsScale);
    this.animation = resources && new SkeletonAnimation(this, resources);
    this.begin();
  }

  private begin(): void {
    this.animation?.begin(LOCK, 1);
    this.animation?.rootBone?.setUniformScale(this.scaleX / SCALE);
  }

  /** Appears at a random place around the player. */
  appearNearPlayer(): void {
    const { range, rangeY, leftRange, rightRange, topRange, bottomRange } = this.settings;
    const { x, y } = PlayerQuery.current?.getMainPlayer()?.position ?? this.position;
    this.appear(
      x + draw(leftRange ?? -range, rightRange ?? range),
      y + draw(topRange ?? -rangeY, bottomRange ?? rangeY),
    );
  }

  /** Sets its own bounds. Those of its record may belong to a creator that covers much of the map. */
  override updateObjectBounds(): void {
    surround(this.edges, this.position, REACH);
  }

  /** Appears at a place. The marker may have been used before, far from here. */
  appear(x: number, y: number): void {
    this.position.setXY(x, y);
    this.updateObjectBounds();
    this.active = true;
    this.begin();
    if (PolygonMap.currentMap) MapEntityFactory.addGameObjectToMap(PolygonMap.currentMap, this, null);
  }

  override update(): void {
    if (!this.active) return;
    if (truce.isOn) this.setRemove(true);
    // The marker moves with the player and not with the land below, unless it has a place on the map.
    if (!this.isPlaced) this.position.y += PlayerQuery.current?.getClimb() ?? 0;
    this.animation?.updateFrame();
  }

  override animationStateComplete(animation: number): void {
    if (animation === LOCK) this.callMissile();
  }

  private callMissile(): void {
    const { missile, settings } = this;
    const { left, right, top } = CameraController.cameraRect;
    missile.setBulletdata({
      x: draw(left, right),
      y: top,
      velocityX: 0,
      velocityY: 0,
      scale: 2,
      damage: settings.damage,
      drawOrder: this.drawOrder + 1,
    });
    missile.movementSpeed = settings.speed;
    missile.maxHP = settings.HP;
    missile.marker = this;
    if (sniperMarkerMissiles.generateBullet(missile)) SoundRegistry.playSound(flightSounds.bigRocket);
  }

  static override readonly orders = {
    activate: flag((marker, isOn) => {
      marker.active = isOn;
    }),
  } satisfies Orders<SniperMarker>;

  override paint(batch: Batch, camera: Point): void {
    const { gameSkeleton } = this;
    if (this.active && gameSkeleton) GameSkeleton.drawSkeleton(batch, gameSkeleton.skeleton, camera);
  }
}

/** Returns a random whole number between the two. `getRandomInt` needs a range even if both numbers are the same. */
function draw(low: number, high: number): number {
  const [from, to] = [Math.trunc(low), Math.trunc(high)];
  return PlatformService.getRandomInt(from === to ? from - 1 : from, to);
}

MapEntityFactory.register({
  name: "SNIPERMARKERSINGLE",
  settings: [sniperMarkerSettings],
  orders: SniperMarker.orders,
  create: (_map, description) => new SniperMarker(description, true),
});
