/*
 * Tests medals, boxes, coins and the player's guns in a simulated flight. The set-up replaces
 * skeletons and bullets, and `generateBullet` merely counts the shots in `shots` by their damage.
 * Since each gun has a damage of its own, the counts tell which gun is firing. Most tests change
 * the gun, clear `shots`, step the flight on and compare the counts.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { CollisionManager } from "../../gamemanager/collisions/CollisionManager.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { PlainObject } from "../../gamemanager/entity/objectFixture.ts";
import { writeMapRecords } from "../../gamemanager/map/mapText.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import type { BulletData } from "../bullets/BulletData.ts";
import { CustomBulletManager } from "../bullets/CustomBulletManager.ts";
import { type CustomBullet, customBullets } from "../bullets/enemybullets/CustomBullet.ts";
import type { Player } from "../player/Player.ts";
import { startTestFlight, stepFlight } from "../player/playerFixture.ts";
import { PlayerGunPatterns } from "../spawners/PlayerGunPatterns.ts";
import { Coin } from "./Coin.ts";
import { PowerUps } from "./PowerUps.ts";

/**
 * Builds the map record of one bullet spawner. `namespace` is the gun's name, as `equip` takes it,
 * while `name` tells apart the spawners of one gun.
 */
const gun = (namespace: string, damage: number, name = namespace, more = "parentBone=root") => ({
  type: "GAMEOBJECT",
  name: `${name}.BulletSpawner`,
  position: "(0,0,0)",
  bounds: "(-10,-10,10,10)",
  attributes: `namespace=${namespace};playerBullets=true;spawnInterval=0.1;bulletDamage=${damage};${more}`,
});

/** How many shots were fired, by their damage. */
let shots: Record<number, number> = {};
let player: Player;

beforeEach(() => {
  // The animations bear the names of the test guns, because a medal looks up its animation by the
  // gun's name.
  const medal = makeSkeletonData({ boundingbox: boxAt(-3, -3, 3, 3) }, { single: 1, double: 1, coin: 1 });
  vi.spyOn(SharedAssets, "getSkeleton").mockImplementation(() => makeResources(medal));
  vi.spyOn(customBullets, "fillPool").mockReturnValue();
  vi.spyOn(customBullets, "generateBullet").mockImplementation(({ damage }: BulletData) => {
    shots[damage] = (shots[damage] ?? 0) + 1;
    return null;
  });
  CollisionManager.initLayers();
  // The map has to be in the store before `loadPatterns` reads it. Tests that need other guns
  // replace it and load again.
  AssetStore.put("maps/playerGuns/playerGuns.map", writeMapRecords([gun("single", 1), gun("double", 2)]));
  PlayerGunPatterns.loadPatterns();
  player = startTestFlight();
  player.flyUpwardVelocity = 0;
});
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("each medal replaces the player's gun, even by one that he has had before", () => {
  const fired = ["single", "double", "single", "single", "double"].map((name) => {
    // Has to be set before the medal is created, because the constructor already draws the gun.
    vi.spyOn(PlayerGunPatterns, "drawName").mockReturnValueOnce(name);
    const record = new EntityMapInfo();
    record.position.setPoint(player.position);
    PolygonMap.currentMap?.addEntity(new PowerUps(record));
    stepFlight(60);
    // Drops the shots fired before and during the catch, so only those of the new gun are counted.
    shots = {};
    stepFlight(70);
    return { ...shots };
  });
  // The third and fourth medals give the same gun. A count of 20 there would mean that it had been
  // added instead of replaced.
  expect(fired).toEqual([{ 1: 10 }, { 2: 10 }, { 1: 10 }, { 1: 10 }, { 2: 10 }]);
});

test("a gun's shots trigger the spawner of their own gun, not another gun's of the same name", () => {
  const chain = "parentBone=root;bulletSpawnerToActivate=1-cluster.BulletSpawner;";
  // Both guns have a spawner called `cluster`. Damage 3 belongs to the equipped gun and damage 4
  // to the other, so a 4 among the shots would show a mix-up.
  const guns = [
    gun("single", 1, "single", chain),
    gun("single", 3, "cluster", ""),
    gun("double", 4, "cluster", ""),
  ];
  AssetStore.put("maps/playerGuns/playerGuns.map", writeMapRecords(guns));
  PlayerGunPatterns.loadPatterns();
  player = startTestFlight();
  vi.spyOn(customBullets, "generateBullet").mockImplementation(({ damage, owner }: BulletData) => {
    shots[damage] = (shots[damage] ?? 0) + 1;
    // Returns an object with an owner, unlike the set-up's null, because here the shots themselves
    // have to trigger the next spawner.
    return Object.assign(new PlainObject(0, 0), { owner }) as unknown as CustomBullet;
  });
  shots = {};
  PlayerGunPatterns.equip(player, "single");
  stepFlight(50);
  expect(Object.keys(shots), "by itself, nothing fires that hangs on no bone").toEqual(["1"]);
  stepFlight(20);
  // `shots` isn't cleared in between, so the 1 is still there and the 3 is what the last 20 steps
  // added.
  expect(Object.keys(shots)).toEqual(["1", "3"]);
});

test("a gun's beam is there each time the plane carries that gun, and never with another", () => {
  const guns = [gun("single", 1, "single", "parentBone=root;spawnLaser=true"), gun("double", 2)];
  AssetStore.put("maps/playerGuns/playerGuns.map", writeMapRecords(guns));
  PlayerGunPatterns.loadPatterns();
  player = startTestFlight();
  vi.spyOn(SharedAssets, "loadLaserAnimations").mockReturnValue();
  const beams = ["single", "double", "single", "single", "double"].map((name) => {
    PlayerGunPatterns.equip(player, name);
    stepFlight(3);
    return CustomBulletManager.playerLaserBeams.length;
  });
  // Equipping `single` twice in a row must leave one beam, not two, and `double` must clear it
  // away.
  expect(beams).toEqual([1, 0, 1, 1, 0]);
});

test("a medal that shows several guns in turn gives the one that the player catches", () => {
  // The medal takes the first name at its creation and the second at its first change. The rest
  // would show up if it went on changing after the catch.
  const shown = ["single", "double", "single", "double"];
  vi.spyOn(PlayerGunPatterns, "drawName").mockImplementation(() => shown.shift() ?? null);
  const record = new EntityMapInfo();
  record.position.setXY(200, 100);
  record.attributes.put("isRandom", "true");
  const medal = new PowerUps(record);
  PolygonMap.currentMap?.addEntity(medal);
  stepFlight(100);
  // Puts the player on the medal, wherever it has fallen to by now.
  player.setPosition([medal.position.x, medal.position.y]);
  stepFlight(100);
  shots = {};
  stepFlight(70);
  expect(shots).toEqual({ 2: 10 });
});

test("a box breaks at a touch, and the medal inside can be caught", () => {
  vi.spyOn(PlayerGunPatterns, "drawName").mockReturnValue("double");
  const record = new EntityMapInfo();
  record.position.setPoint(player.position);
  record.attributes.put("powerUpList", "present");
  PolygonMap.currentMap?.addEntity(new PowerUps(record));
  stepFlight(5);
  // Reads the map's entities afresh at each call. Boxes are `PowerUps` too, so a box that hadn't
  // gone would be in the list as well.
  const medals = () => [...(PolygonMap.currentMap?.entities ?? [])].filter((one) => one instanceof PowerUps);
  expect(medals().map(({ name }) => name.split(".")[0])).toEqual(["present"]);
  // Gives the medal time to rise, since it can't be caught on the way up.
  stepFlight(60);
  for (const { position } of medals()) player.setPosition([position.x, position.y]);
  stepFlight(60);
  expect(medals()).toHaveLength(0);
  shots = {};
  stepFlight(70);
  expect(shots).toEqual({ 2: 10 });
});

test("a coin that the screen has left behind is reused", () => {
  const coin = Coin.createCoin(300, 100);
  stepFlight(2);
  expect(PolygonMap.currentMap?.entities).toContain(coin);
  player.setPosition([6000, 450]);
  // The screen now spans 5000 to 6280, which leaves the coin at 300 far behind.
  CameraController.cameraRect.setBounds(5000, 0, 1280, 720);
  PolygonMap.currentMap?.update();
  expect(PolygonMap.currentMap?.entities).not.toContain(coin);
  expect(Coin.createCoin(5200, 100)).toBe(coin);
  stepFlight(2);
  // The reused coin must have lost its old state: it is active, no longer marked for removal, and
  // at its new place.
  expect([coin.activated, coin.shouldRemove(), coin.position.x]).toEqual([true, false, 5200]);
});
