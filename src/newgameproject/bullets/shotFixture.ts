/*
 * Sets up a small shooting range in which tests can fire real kinds of shots. openRange comes
 * first, as it loads the settings, replaces the artwork and returns the map that join and step
 * work on. join puts a target on that map, setPlayer makes a target answer as the player, and step
 * lets time pass. The records from wall and floor are handed to openRange as terrain.
 */
import { readdirSync, readFileSync } from "node:fs";
import { vi } from "vitest";
import { Camera2D } from "../../gamemanager/camera/Camera2D.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import { CollisionManager } from "../../gamemanager/collisions/CollisionManager.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { ObjectType } from "../../gamemanager/entity/ObjectType.ts";
import { PlainObject } from "../../gamemanager/entity/objectFixture.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { players } from "../../gamemanager/map/LevelPlayers.ts";
import { mapCamera } from "../../gamemanager/map/mapCamera.ts";
import { loadTestMap } from "../../gamemanager/map/mapFixture.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import type { Player } from "../player/Player.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { BulletKind } from "./BulletKind.ts";
import { openCollisionArea } from "./openCollisionArea.ts";

/**
 * A relative path, so the tests have to run from the directory that contains it.
 */
const DATA = "art/data";
/**
 * The folders are listed one by one, because readdirSync doesn't go into subfolders by itself.
 */
const FOLDERS = ["", "/Bullets", "/Bullets/EnemyBullets", "/Bullets/PlayerBullets"].map(
  (folder) => `Configs/GameObjects${folder}`,
);

/** For tests: a target, 80 units wide and high. After a hit, the player can't be hurt again for a while. */
export class Target extends PlainObject {
  readonly hits: number[] = [];

  constructor(x: number, y: number, layer: string, hp = 100) {
    super(x, y);
    this.resetHP(hp);
    this.isEnemy = layer === "enemyLayer";
    this.targetable = this.isEnemy;
    const box = new CollisionAABB(this);
    box.setSize(80, 80);
    box.setCollisionLayer(layer);
    this.collision = box;
    this.updateObjectBounds();
  }
  override update(): void {
    (this.collision as CollisionAABB).setSize(80, 80);
  }
  /**
   * Records the amount before the multiplier: a hit of 40 with a multiplier of 0.25 adds 40 to the
   * hits but takes only 10 hit points. As the player, the target ignores everything after its
   * first hit.
   */
  override takeDamage(_source: Entity, amount: number): void {
    if (this.isPlayer && this.hits.length > 0) return;
    this.hits.push(amount);
    this.hp -= amount * this.damageMultiplier;
  }
  /**
   * Worked out at each call, since setPlayer changes the type after the target was made.
   */
  private get isPlayer(): boolean {
    return this.typeId === ObjectType.PLAYER;
  }
  isDying = () => false;
  isShielded = () => false;
  getCollisionWidth = () => 30;
}

/** For tests: opens a map with the real settings of all kinds of shots, and one plain figure for all of them. */
export function openRange(...records: Record<string, string>[]): PolygonMap {
  for (const folder of FOLDERS) {
    for (const file of readdirSync(`${DATA}/${folder}`)) {
      if (!file.endsWith(".csv")) continue;
      AssetStore.put(`${folder}/${file}`, readFileSync(`${DATA}/${folder}/${file}`, "utf8"));
    }
  }
  // Gives the one figure an animation for each kind's name, so that a shot of any loaded kind
  // finds its own. getAll knows only kinds whose modules were imported, so a test has to import
  // them.
  const names = BulletKind.getAll().map(({ traits }) => traits.animation);
  const animations = Object.fromEntries(
    [...names, "airStrike1.2", "airStrike1.3"].map((name) => [name, 0.5]),
  );
  const figure = makeResources(makeSkeletonData({ boundingbox: boxAt(-30, -30, 30, 30) }, animations));
  vi.spyOn(SharedAssets, "getSkeleton").mockReturnValue(figure);
  vi.spyOn(SharedAssets, "loadLaserAnimations").mockReturnValue();
  // The camera has to exist before its shake can be replaced in the next line.
  GameManager.camera = new Camera2D();
  vi.spyOn(GameManager.camera.skeletonShake, "start").mockReturnValue();
  CollisionManager.initLayers();
  // The screen covers x from 1000 to 2280 and y from 0 to 720. Tests choose their places to fit
  // this, such as a muzzle at x 1300.
  CameraController.cameraRect.setBounds(1000, 0, 1280, 720);
  mapCamera.current = CameraController;
  const map = loadTestMap(...records);
  openCollisionArea(map);
  return map;
}

export function join(map: PolygonMap, target: Target): Target {
  map.addEntity(target);
  map.gameObjects.add(target);
  return target;
}

/** Makes the target the player, as far as shots need one. He and the screen climb by `climb` in each step. */
export function setPlayer(target: Target, climb = 0, isFlying = climb !== 0): void {
  // Without a third argument, a climb of -2 means that he flies and a climb of 0 that he stands. A
  // test that needs a flying player on a still screen passes 0 and true.
  target.typeId = ObjectType.PLAYER;
  const player = target as unknown as Player;
  // Holds only the answers listed here. A shot that asks the player for something else fails, and
  // then the answer has to be added.
  const query: Partial<PlayerQuery> = {
    players: [player],
    getMainPlayer: () => player,
    getRandomPlayer: () => player,
    getHighestDrawOrder: () => target.drawOrder,
    getClimb: () => climb,
    isInWater: () => false,
    isInAir: () => isFlying,
  };
  PlayerQuery.current = query as PlayerQuery;
  players.current = PlayerQuery.current;
}

/**
 * Things move first and collisions are checked afterwards, at the new places.
 */
export function step(map: PolygonMap, count = 1): void {
  for (let done = 0; done < count; done++) {
    map.update();
    CollisionManager.update();
  }
}

/** For tests: the mark on which a missile comes down. */
export class Marker extends PlainObject {
  readonly explosionScale = 1;
}

/** Returns the record of a block of stone. */
export const wall = (x: number, y: number, width: number, height: number): Record<string, string> => ({
  type: "COLLIDER",
  name: "polyCollider",
  position: `(${x},${y},0)`,
  bounds: `(0,0,${width},${height})`,
  vertices: `(0,0),(${width},0),(${width},${height}),(0,${height})`,
  edges: "(0,1),(1,2),(2,3),(3,0)",
});

/** Returns the record of ground whose surface is at this height. */
export const floor = (y: number): Record<string, string> => wall(0, y, 9000, 200);
