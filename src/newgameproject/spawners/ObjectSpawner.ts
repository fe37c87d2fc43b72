import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { flag, type Orders } from "../../gamemanager/entity/orders.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../gamemanager/geometry/Rect.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Debug } from "../../platform/Debug.ts";
import { given, integer, joined } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { Party, PartyPool } from "../waves/Party.ts";

const OBJECT_SPAWNER_TYPE = 345;
const SECONDS = 2;
const ABOVE_SCREEN = 20;
/** The part of the screen's width at each side where nothing appears. */
const MARGIN = 0.08;

export const objectSpawnerSettings = new Settings({
  /** Names of the things on the map that the spawner copies. The originals never appear. */
  objects: optional(joined(",", text), []),
  /** How many things come. Without it, there is no end. */
  count: optional(integer, null),
  /** Things come in over the upper edge of the screen, wherever the spawner is. */
  isGlobal: given,
  /** Things appear anywhere in the spawner's box, instead of at its centre. */
  spawnInBounds: given,
});

/**
 * The pools of each spawner, by its record. A second spawner of the same record has to take them from here: if it
 * looked for its things by name, it would find those that the first one has sent, and take them off the map.
 */
const knownPools = new WeakMap<EntityMapInfo, PartyPool[]>();
/** How many copies of each thing are made in advance. More are rarely on the map at once. */
const MOST_AT_ONCE = 8;

/** Sends copies of the same objects, one every few seconds. */
export class ObjectSpawner extends BoxObject {
  private readonly settings: ReturnType<typeof objectSpawnerSettings.read>;
  private readonly pools: PartyPool[];
  private readonly timer = new Timer(SECONDS);
  private remaining: number;
  private isActive = true;

  constructor(
    private readonly map: PolygonMap,
    record: EntityMapInfo,
  ) {
    super(OBJECT_SPAWNER_TYPE, record);
    this.settings = record.read(objectSpawnerSettings);
    this.pools = knownPools.get(record) ?? [];
    knownPools.set(record, this.pools);
    this.remaining = this.settings.count ?? Number.POSITIVE_INFINITY;
    this.timer.activate();
  }

  override initializeEntity(): void {
    super.initializeEntity();
    if (this.pools.length > 0) return;
    for (const name of this.settings.objects) {
      const object = this.map.entityByName.get(name)?.gameObject;
      if (!object) continue;
      const model = new Party(this.map, object);
      model.hold();
      this.map.enemies.delete(object);
      const pool = new PartyPool(model, []);
      pool.fill(Math.min(this.remaining, MOST_AT_ONCE));
      this.pools.push(pool);
    }
  }

  override update(): void {
    this.checkRemove();
    if (this.isActive && this.remaining > 0 && this.timer.update(this.timeScale)) this.spawnOne();
  }

  /** Removes the spawner once all its things have come and nothing is attached to it any more. */
  private checkRemove(): void {
    if (this.remaining > 0 || this.children.size > 0) return;
    this.breakFromParent();
    this.setRemove(true);
  }

  private spawnOne(): void {
    this.remaining--;
    const party = this.pools[PlatformService.getRandomInt(0, this.pools.length)]?.take();
    if (!party) return;
    const [x, y] = this.choosePlace();
    party.placeAt(x, y);
    party.enterMap();
  }

  private choosePlace(): readonly [x: number, y: number] {
    const { settings, position, edges } = this;
    const { cameraRect } = CameraController;
    const { getRandomInt } = PlatformService;
    const margin = cameraRect.getWidth() * MARGIN;
    if (settings.isGlobal)
      return [
        getRandomInt(cameraRect.left + margin, cameraRect.right - margin),
        cameraRect.top - ABOVE_SCREEN,
      ];
    if (!settings.spawnInBounds) return [position.x, position.y];
    return [getRandomInt(edges.left, edges.right), getRandomInt(edges.top, edges.bottom)];
  }

  static override readonly orders = {
    activate: flag((spawner, isOn) => {
      spawner.isActive = isOn;
    }),
  } satisfies Orders<ObjectSpawner>;

  override reset(): void {
    this.remaining = this.settings.count ?? Number.POSITIVE_INFINITY;
  }

  override paintDebug(batch: Batch, camera: Point): void {
    if (!Debug.isDebugActivated("Top Level Debug (9)")) return;
    const x = this.position.x - camera.x;
    const y = this.position.y - camera.y;
    Bitmap.fillRectF(batch, x - 25, y - 25, 50, 50, 175, 175, 175, 255);
    Bitmap.fillRectF(batch, x - 3, y - 3, 6, 6, 255, 0, 255, 255);
  }

  override areObjectBoundsInsideRect(rect: Rect): boolean {
    return this.settings.isGlobal || super.areObjectBoundsInsideRect(rect);
  }
}

MapEntityFactory.register({
  name: "OBJECTSPAWNER",
  settings: [objectSpawnerSettings],
  orders: ObjectSpawner.orders,
  create: (map, description) => new ObjectSpawner(map, description),
});
