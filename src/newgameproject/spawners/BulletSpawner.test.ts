/*
 * Loads spawners from map records, steps the map and compares the shots they fire. The creation of
 * bullets is replaced: each request is noted in `shots` with its place, angle and speed, and gets
 * a plain body in return, so the spawner can go on to track it. Patterns, aiming, mercy, limits,
 * speed changes and chained spawners can thus be checked without real bullets. The player, camera
 * and map are shared static state, which each test sets up for itself or finds reset.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { PlainObject } from "../../gamemanager/entity/objectFixture.ts";
import { type MapCamera, mapCamera } from "../../gamemanager/map/mapCamera.ts";
import { loadTestMap } from "../../gamemanager/map/mapFixture.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import type { BulletData } from "../bullets/BulletData.ts";
import { type CustomBullet, customBullets } from "../bullets/enemybullets/CustomBullet.ts";
import type { Player } from "../player/Player.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import type { BulletSpawner } from "./BulletSpawner.ts";
import "./BulletSpawner.ts";

interface Shot {
  readonly x: number;
  /** Degrees, anticlockwise from the right. */
  readonly angle: number;
  /**
   * Kept apart from the velocity of the body, which has to be multiplied by it to get the way
   * covered in one step.
   */
  readonly speed: number;
  readonly body: PlainObject & { owner: unknown };
}

const shots: Shot[] = [];

beforeEach(() => {
  shots.length = 0;
  const { cameraRect } = CameraController;
  cameraRect.setBounds(0, 0, 1280, 720);
  const camera: Partial<MapCamera> = { scaleToSavedRect() {} };
  mapCamera.current = camera as MapCamera;
  vi.spyOn(customBullets, "fillPool").mockReturnValue();
  vi.spyOn(customBullets, "generateBullet").mockImplementation((data: BulletData) => {
    const body = Object.assign(new PlainObject(data.positionX, data.positionY), { owner: data.owner });
    body.velocity.setXY(data.velocityX, data.velocityY);
    // The y axis points down, so y is negated to count anticlockwise. Straight down gives -90,
    // which becomes 270.
    const angle = (Math.round((Math.atan2(-data.velocityY, data.velocityX) * 180) / Math.PI) + 360) % 360;
    shots.push({ x: data.positionX, angle, speed: data.movementSpeed, body });
    return body as unknown as CustomBullet;
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  PlayerQuery.current = null;
  PolygonMap._deallocateStatic();
});

const record = (name: string, attributes: string) => ({
  type: "GAMEOBJECT",
  name: `${name}.bulletSpawner`,
  position: "(600,300,0)",
  bounds: "(-20,-20,20,20)",
  attributes,
});

/**
 * Loads a map with the gun and any further records, which all start at (600, 300). `step` updates
 * the whole map.
 */
function load(attributes: string, ...others: ReturnType<typeof record>[]) {
  const map = loadTestMap(record("gun", attributes), ...others);
  const step = (count = 1) => {
    for (let index = 0; index < count; index++) map.update();
  };
  return { gun: map.entityByName.get("gun.bulletSpawner") as BulletSpawner, map, step };
}

/**
 * Puts the player on the map. `climb` is the change of his y in each step, so a negative one
 * carries him up.
 */
function setPlayer(x: number, y: number, climb = 0): void {
  const player = new PlainObject(x, y) as unknown as Player;
  PlayerQuery.current = { getMainPlayer: () => player, getClimb: () => climb } as PlayerQuery;
}

test.each<[string, attributes: string, picked: keyof Shot, expected: number[]]>([
  ["to all sides", "omnidirectionalShoot=true;simultaneousBullets=4", "angle", [90, 180, 270, 0]],
  ["at angles in turn", "angleRange=90,45;simultaneousBullets=3", "angle", [90, 45, 90, 45]],
  ["at speeds in turn", "bulletSpeedRange=5,10;simultaneousBullets=3", "speed", [5, 10, 5, 10]],
  ["from places in turn", "offsetXNoOfBullets=3;offsetXGap=20", "x", [580, 600, 620, 580]],
  [
    "from places to and fro",
    "offsetXNoOfBullets=3;offsetXGap=20;offsetXDirectionChange=reverse",
    "x",
    [580, 600, 620, 620],
  ],
  [
    "no further volley after its limit is reached",
    "maxNoOfBullets=5;simultaneousBullets=3",
    "x",
    Array(6).fill(600),
  ],
])("a spawner fires %s", (_, attributes, picked, expected) => {
  const { step } = load(`activate=true;spawnInterval=0.1;${attributes}`);
  // Enough steps for several volleys, the first of them in the first step. With a limit of 5 and 3
  // shots a volley, the count goes from 3 to 6 and the spawner stops there, because a volley is
  // not cut short.
  step(7 * 4 + 1);
  // With a limit, all shots are compared, since cutting the list would hide a volley too many.
  const count = attributes.includes("maxNoOfBullets") ? shots.length : expected.length;
  expect(shots.slice(0, count).map((shot) => shot[picked])).toEqual(expected);
});

test("each shot is aimed from its own starting place", () => {
  setPlayer(600, 500);
  load("activate=true;targetPlayer=true;offsetXNoOfBullets=2;offsetXGap=400;simultaneousBullets=2").step();
  // The shots start at x 400 and 800, each 200 to the side of the player and 200 above him, so
  // both angles are diagonal.
  expect(shots.map(({ angle }) => angle)).toEqual([315, 225]);
});

test.each([
  [600, 700],
  [100, 650],
  [1100, 320],
  [600, 100],
])("a shot meets a player who keeps his place at %d, %d of a climbing screen", (x, y) => {
  const climb = -2;
  setPlayer(x, y, climb);
  load("activate=true;targetPlayer=true;bulletSpeedRange=5").step();
  const { body, speed } = shots[0]!;
  // The distance between shot and player after each of 400 steps, with the player moving along
  // with the screen.
  const misses = Array.from({ length: 400 }, (_, steps) =>
    Math.hypot(
      body.position.x + body.velocity.x * speed * steps - x,
      body.position.y + body.velocity.y * speed * steps - (y + climb * steps),
    ),
  );
  // The shot may pass him between two steps, so a miss by less than the way of one step counts as
  // a hit.
  expect(Math.min(...misses)).toBeLessThan(speed);
});

test("a merciful gun spares a player beside it for a moment, but hits him if he stays", () => {
  setPlayer(600, 450);
  const { step } = load("isMerciful=true;activate=true;spawnInterval=0.5;targetPlayer=true");
  // The timer keeps running meanwhile, but spared shots are dropped before a bullet is requested,
  // so none is noted.
  step(300);
  expect(shots).toHaveLength(0);
  step(120);
  expect(shots.length).toBeGreaterThan(0);
});

test.each<[string, playerY: number, top: number, isMerciful: boolean, expected: number[]]>([
  ["a merciful gun fires no shot that a player right below it couldn't dodge", 440, 0, true, [0, 90, 180]],
  ["a merciful gun fires to all sides if the player is further down", 640, 0, true, [0, 90, 180, 270]],
  ["any other gun also fires at a player who is near", 440, 0, false, [0, 90, 180, 270]],
  ["a merciful gun falls silent once the player has left it behind", 100, -450, true, []],
])("%s", (_, y, top, isMerciful, expected) => {
  setPlayer(600, y);
  // With a top of -450, the screen ends at y 270. The gun at 300 is then below it and counts as
  // left behind.
  CameraController.cameraRect.setBounds(0, top, 1280, 720);
  load(`isMerciful=${isMerciful};activate=true;omnidirectionalShoot=true;simultaneousBullets=4`).step();
  expect(shots.map(({ angle }) => angle % 360).sort((a, b) => a - b)).toEqual(expected);
});

test("a spawner fires only while it is activated", () => {
  const { gun, step } = load("spawnInterval=1");
  step(100);
  expect(shots).toHaveLength(0);
  gun.handleSwitchEventFloat(null, "activate", 1);
  // The first volley comes in the first step after activation, the second about a second later.
  step(62);
  expect(shots).toHaveLength(2);
  gun.stopSpawning();
  step(100);
  expect(shots).toHaveLength(2);
});

test("shots change their speed in the air, in each volley from the start", () => {
  // Each entry waits a second and then multiplies the speed: 1 becomes 0.5, then 0.5 * 4 = 2. The
  // second volley has to begin at 1 again. The gun isn't activated, so no other volleys mix in.
  const { gun, step } = load("changeSpeed=1-0.5,1-4,1-null");
  for (const volley of [0, 1]) {
    gun.spawnVolley();
    const { velocity } = shots[volley]!.body;
    step(60);
    expect(velocity.x).toBeCloseTo(1);
    step(2);
    expect(velocity.x).toBeCloseTo(0.5);
    step(121);
    expect(velocity.x).toBeCloseTo(2);
  }
});

test("a second spawner fires from the shots that are still in the air", () => {
  const { gun, step } = load(
    "simultaneousBullets=3;bulletSpawnerToActivate=0.5-cluster.bulletSpawner",
    record("cluster", "angleRange=270"),
  );
  gun.spawnVolley();
  // Spreads the shots to x 0, 100 and 200, so that the follow-up shots show which one they came
  // from.
  shots.forEach(({ body }, index) => {
    body.position.x = 100 * index;
  });
  // A shot that is gone must not set off the second spawner, so no follow-up comes from x 100.
  shots[1]!.body.setRemove(true);
  step(32);
  // The first three entries are the gun's own volley.
  expect(shots.slice(3).map(({ x, angle }) => [x, angle])).toEqual([
    [0, 270],
    [200, 270],
  ]);
});
