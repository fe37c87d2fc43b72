/*
 * Tests how the player boards, drives, leaves and loses a ride, by stepping a whole test flight
 * and looking at who the current player is. Before each test, a plane and a helicopter are put at
 * the same place, so holding UP for a few steps is enough to board. Most tests then wait 30 steps,
 * because a ride obeys its driver only after the "enter" animation has ended, and he is out only
 * after the "leave" animation. Tests of other machines remove the helicopter first, so that it
 * can't take the player in instead.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { level } from "../../../gamemanager/entity/EntityWorld.ts";
import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { MapWorld } from "../../../gamemanager/map/MapWorld.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import type { GameFont } from "../../../gamemanager/text/GameFont.ts";
import { AssetStore } from "../../../platform/files/AssetStore.ts";
import { GameApp } from "../../../platform/GameApp.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { PlatformKey } from "../../../platform/inputmapping/PlatformKey.ts";
import { TX4Action } from "../../../platform/inputmapping/TX4Action.ts";
import { UserToInputMapper } from "../../../platform/inputmapping/UserToInputMapper.ts";
import { deallocateStatics } from "../../../platform/StaticLifecycle.ts";
import { Skeleton } from "../../../skeletal/Skeleton.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { BoosterFactory } from "../../boosters/BoosterFactory.ts";
import { useGadget } from "../../boosters/gadgets.ts";
import { BulletData } from "../../bullets/BulletData.ts";
import { customBullets } from "../../bullets/enemybullets/CustomBullet.ts";
import { laserBullets } from "../../bullets/enemybullets/straightShots.ts";
import { aircraftMissiles } from "../../bullets/playerbullets/AircraftMissile.ts";
import { playerCustomBullets } from "../../bullets/playerbullets/PlayerCustomBullet.ts";
import { flight } from "../../flight/flight.ts";
import { ExternalEvent } from "../../ids/ExternalEvent.ts";
import { PlayerInventory } from "../../profile/PlayerInventory.ts";
import { BulletSpawner } from "../../spawners/BulletSpawner.ts";
import { HintText } from "../../tutorial/HintText.ts";
import { rideHints } from "../../tutorial/lessonHints.ts";
import { TutorialPanel } from "../../tutorial/TutorialPanel.ts";
import type { Player } from "../Player.ts";
import { PlayerManager } from "../PlayerManager.ts";
import { getPlayer, hold, startTestFlight, stepFlight } from "../playerFixture.ts";
import { createRide, rideKinds } from "./createRide.ts";
import type { PlayerRide } from "./PlayerRide.ts";
import { tapRide } from "./tapRide.ts";
import "./vehicle.ts";

let plane: Player;
let ride: PlayerRide;

const showFrom = (top: number) => CameraController.cameraRect.setBounds(0, top, 1280, 720);

/** Puts a ride of this kind below the plane. */
function park(
  kind: keyof typeof rideKinds,
  x = plane.position.x,
  y = plane.position.y,
  settings: Record<string, string> = {},
): PlayerRide {
  const record = new EntityMapInfo();
  for (const [name, value] of Object.entries(settings)) record.attributes.put(name, value);
  const ride = createRide(kind, record);
  // Ride and plane share one point, so the gap between their boxes is far below the 50 at which a
  // ride still takes a player in.
  ride.setPosition([x, y]);
  plane.setPosition([x, y]);
  PolygonMap.currentMap?.addEntity(ride);
  return ride;
}

beforeEach(() => {
  // Each animation of the helicopter gets a length of 0.3, because the ride changes its mode when
  // "enter", "leave" or "destroyed" completes. Without these animations, a driver would be stuck
  // halfway.
  const seconds = Object.fromEntries(Object.values(rideKinds.helicopter.moves).map((name) => [name, 0.3]));
  const figure = makeSkeletonData(
    { boundingbox: boxAt(-60, -40, 60, 40) },
    { ...seconds, stand: 1, shoot: 1 },
  );
  // This has to come before the flight starts and the ride is created, since rides load their
  // figure in the constructor. The box is 120 wide and 80 high.
  vi.spyOn(SharedAssets, "getSkeleton").mockImplementation(() => makeResources(figure));
  plane = startTestFlight("playerType=air;");
  // An unusual value, by which the first test recognises that the pilot returns to the same plane
  // with the same hit points.
  plane.hp = 7;
  ride = park("helicopter");
});
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a player who holds UP over a ride boards it, and leaves it with his old plane and points", () => {
  // The plane is already within reach here, but without UP nothing may happen.
  stepFlight(5);
  expect(getPlayer()?.typeId).toBe(plane.typeId);
  const { x } = ride.position;
  hold(3, TX4Action.UP);
  expect(getPlayer()?.typeId).toBe(ride.typeId);
  hold(20, TX4Action.RIGHT);
  expect(ride.position.x).toBeGreaterThan(x + 50);
  // `getOut` does nothing while the driver is still getting in, so the "enter" animation must end
  // first.
  stepFlight(30);
  hold(2, TX4Action.DOWN, TX4Action.JUMP);
  stepFlight(30);
  // It must be the same plane, because its guns hang on its bones.
  expect([getPlayer() === plane, plane.hp, plane.movementType]).toEqual([true, 7, "air"]);
  // The ride still has hit points, so it goes back to waiting instead of bursting.
  expect([ride.occupied, ride.shouldRemove()]).toEqual([false, false]);
});

test("a plane isn't mirrored after its pilot leaves a ride that looks to the left", () => {
  ride.facing = -1;
  hold(3, TX4Action.UP);
  stepFlight(30);
  expect([getPlayer(), ride.facing]).toEqual([ride, -1]);
  // This sets the ride on fire. `getOut` still works in that state, and the ride bursts when the
  // "leave" animation is over.
  ride.takeDamage(ride, 2000);
  ride.getOut();
  stepFlight(30);
  expect([getPlayer() === plane, plane.gameSkeleton?.skeleton.flipX]).toEqual([true, false]);
});

test("a tap on a ride makes the plane fly there and board it, and another tap lets the pilot out", () => {
  showFrom(0);
  plane.setPosition([200, 600]);
  const { x, y } = ride.position;
  // This is 80 from the centre and so 20 outside the box, which still counts as a tap on the ride.
  // The one step of LEFT that follows has to end the automatic flight, so nobody boards.
  tapRide(x + 80, y);
  stepFlight(10);
  hold(1, TX4Action.LEFT);
  stepFlight(60);
  expect(getPlayer()).toBe(plane);
  // A tap beside the ride sends the plane nowhere.
  tapRide(x + 200, y);
  stepFlight(60);
  expect(getPlayer()).toBe(plane);
  tapRide(x, y);
  stepFlight(60);
  // The player keeps tapping until he is inside.
  tapRide(ride.position.x, ride.position.y);
  stepFlight(60);
  expect([getPlayer()?.typeId, ride.isInCommand()]).toEqual([ride.typeId, true]);
  // Gives the settling time of two seconds room to run out, so that the next tap counts.
  stepFlight(60);
  tapRide(ride.position.x, ride.position.y);
  stepFlight(60);
  expect([getPlayer()?.typeId, ride.occupied]).toEqual([plane.typeId, false]);
});

test("the nearest of several rides takes the player in", () => {
  // The other rides are 50 to the left and 60 to the right. Both are within reach too, but the
  // first one lies right under the plane.
  for (const side of [-50, 60]) {
    const other = createRide("helicopter");
    other.setPosition([plane.position.x + side, plane.position.y]);
    PolygonMap.currentMap?.addEntity(other);
  }
  hold(3, TX4Action.UP);
  expect(getPlayer()).toBe(ride);
  stepFlight(30);
  ride.getOut();
  // UP stays held after the pilot is out. The ride that he left refuses him until he releases UP,
  // but that rule is kept by each ride for itself, so a neighbour takes him in.
  hold(60, TX4Action.UP);
  const next = getPlayer() as PlayerRide;
  expect(next === ride || next === plane).toBe(false);
  next.getOut();
  stepFlight(60);
  expect(getPlayer()).toBe(plane);
});

test("a player who is shot down while he boards a ride falls", () => {
  plane.actionPressed(TX4Action.UP);
  // One step lets the ride notice UP. The deadly hit then comes while the player is still in his
  // plane.
  stepFlight();
  plane.takeDamage(plane, 100);
  stepFlight(2);
  expect([getPlayer() === plane, plane.isDying()]).toEqual([true, true]);
});

test("a winner who holds UP over a ride stays in his plane and goes on cheering", () => {
  plane.winMission();
  hold(3, TX4Action.UP);
  expect(getPlayer()).toBe(plane);
});

test("a winner whose ride bursts on the way home flies on in his plane", () => {
  hold(3, TX4Action.UP);
  stepFlight(30);
  ride.winMission();
  // The last argument means an abyss, so the ride bursts at once instead of burning for a while.
  ride.die(null, 1, false, true);
  // Event 65 throws the rider out of a bursting ride. A helicopter normally takes him along to his
  // death, but a winner has to survive this.
  ride.animationEvent({ int: 65, float: 0, text: "" });
  stepFlight(2);
  expect([getPlayer() === plane, plane.isDying()]).toEqual([true, false]);
});

test("a level that ends while the pilot drives ends in his ride", () => {
  hold(3, TX4Action.UP);
  stepFlight(30);
  // The order goes to the plane, which rests. The ride has to notice by itself that the exit has
  // started, and carry it on.
  plane.onSwitchEvent(null, "levelClear", 1);
  stepFlight();
  expect(flight.levelEndTimer.active).toBe(true);
});

test("a player who boards a ride in the second after the last boss also leaves the level", () => {
  plane.onExternalEvent(ExternalEvent.LEVEL_WON, plane);
  hold(3, TX4Action.UP);
  // The win was reported to the plane before boarding, and the exit hasn't started yet. It must
  // still start while the plane rests.
  expect([getPlayer(), flight.levelExitStarted]).toEqual([ride, false]);
  stepFlight(60);
  expect(flight.levelExitStarted).toBe(true);
});

test("a level that takes an aircraft away lets its driver fly on in the body for land", () => {
  hold(3, TX4Action.UP);
  stepFlight(30);
  ride.onSwitchEvent(null, "change", "normal");
  // The order merely requests the transfer, so the ride is still the player until the flight takes
  // its next steps.
  expect(getPlayer()).toBe(ride);
  stepFlight(2);
  expect([getPlayer() === plane, plane.movementType, plane.isFlying()]).toEqual([true, "land", true]);
  expect(PolygonMap.currentMap?.entities.has(ride)).toBe(false);
});

test("directions that are held while the player boards or leaves a ride stay held", () => {
  plane.actionPressed(TX4Action.UP);
  plane.actionPressed(TX4Action.LEFT);
  stepFlight(3);
  const { x } = ride.position;
  stepFlight(20);
  expect([getPlayer()?.typeId, ride.position.x < x - 50]).toEqual([ride.typeId, true]);
  ride.getOut();
  stepFlight(30);
  // UP is still held here, and yet the pilot stays in his plane, because the ride that he has just
  // left doesn't take him back before UP is released.
  expect(getPlayer()?.held).toEqual(new Set([TX4Action.UP, TX4Action.LEFT]));
  expect(ride.held.size).toBe(0);
});

test("while the player drives, he can use gadgets, and the guns of his plane rest", () => {
  vi.spyOn(SharedAssets, "loadLaserAnimations").mockReturnValue();
  const record = new EntityMapInfo();
  record.position.setPoint(plane.position);
  record.attributes.put("playerBullets", "true");
  record.attributes.put("parentBone", "root");
  const gun = new BulletSpawner(record);
  // Counts the volleys without creating bullets.
  const volley = vi.spyOn(gun, "spawnVolley").mockReturnValue();
  plane.addChild(gun);
  PolygonMap.currentMap?.addEntity(gun);

  const laser = BoosterFactory.createBooster("laser");
  hold(3, TX4Action.UP);
  stepFlight(30);
  PlayerInventory.addGadget("airstrike", 1);
  expect(useGadget("airstrike")).toBe(true);
  // Long enough for the laser to run out during the drive. Its end must not wake the guns of the
  // plane while the pilot is away.
  stepFlight(620);
  expect([getPlayer(), laser?.shouldRemove()]).toEqual([ride, true]);
  expect(volley).not.toHaveBeenCalled();
  ride.getOut();
  stepFlight(30);
  expect(volley).toHaveBeenCalled();
  // The guns also rest while a laser replaces them.
  volley.mockClear();
  BoosterFactory.createBooster("laser");
  // After 590 steps the laser is still active; 20 more bring it past its end, and the guns fire
  // again.
  stepFlight(590);
  expect(volley).not.toHaveBeenCalled();
  stepFlight(20);
  expect(volley).toHaveBeenCalled();
});

test("a gun that the player catches in a ride hangs on his plane afterwards", () => {
  hold(3, TX4Action.UP);
  stepFlight(30);
  const record = new EntityMapInfo();
  record.attributes.put("playerBullets", "true");
  record.attributes.put("parentBone", "root");
  const gun = new BulletSpawner(record);
  ride.addChild(gun);
  gun.initializeAfterLoad();
  ride.getOut();
  stepFlight(30);
  expect(getPlayer()).toBe(plane);
  // While he drove, the gun belonged to the ride. Its bone must now be looked up again in the
  // skeleton of the plane.
  expect(gun.parentBone).toBe(plane.gameSkeleton?.skeleton.findBone("root"));
});

test("at sea, bubbles rise from the plane again when its pilot is back", () => {
  // Returns the first bone for every name, so that lookups of bones that the test figure lacks
  // succeed too.
  vi.spyOn(Skeleton.prototype, "findBone").mockImplementation(function (this: Skeleton) {
    return this.bones[0] ?? null;
  });
  if (!level.current) throw new Error("There is no level.");
  vi.spyOn(level.current, "isUnderWater").mockReturnValue(true);
  const bubbles = vi.spyOn(level.current, "addBubbleGenerator").mockReturnValue();
  hold(3, TX4Action.UP);
  stepFlight(30);
  ride.getOut();
  stepFlight(30);
  // The spy was set after the flight had started, so it sees just the calls since then: exactly
  // one, and for the plane.
  expect(bubbles.mock.calls.map(([owner]) => owner === plane)).toEqual([true]);
});

test("an empty ride waits within reach for ten seconds, then goes", () => {
  let top = 0;
  showFrom(top);
  // The lower edge of the screen is at 720, so the ride starts 40 below it and close to the left
  // side. It has to come back into view by itself.
  ride.setPosition([40, 760]);
  plane.flyUpwardVelocity = -2;
  for (let step = 0; step < 590; step++) {
    top -= 2;
    showFrom(top);
    stepFlight();
  }
  const { x, y } = ride.position;
  // After 590 steps the camera is at -1180. The ride has kept up with it, away from the side and
  // between 200 and 500 below the top.
  expect([x > 150, y - top > 200, y - top < 500, ride.occupied]).toEqual([true, true, true, false]);
  plane.flyUpwardVelocity = 0;
  stepFlight(400);
  expect(ride.shouldRemove()).toBe(true);
});

test("a ride that was won from a toy gives the toy's lesson when it burns", () => {
  const lesson = vi.spyOn(TutorialPanel.prototype, "activateByPlayer").mockReturnValue();
  const panel = vi.spyOn(MapWorld.prototype, "entityByName");
  // An object with this prototype passes as a panel without running the constructor.
  panel.mockReturnValue(Object.create(TutorialPanel.prototype));
  const record = new EntityMapInfo();
  record.attributes.put("showTutorial", "getOut");
  const won = PlayerManager.createRide("corkTank", record) as PlayerRide;
  // Called directly, as `die` would do it. By default this callback does nothing, so the lesson
  // shows that creating the ride has replaced it.
  won.onBurning();
  expect(lesson).toHaveBeenCalledOnce();
});

test("only a ride with a driver can be shot down", () => {
  // An empty ride ignores hits, whatever their damage.
  ride.takeDamage(ride, 2000);
  expect(ride.hp).toBe(ride.maxHp);
  hold(3, TX4Action.UP);
  stepFlight(30);
  ride.takeDamage(ride, 2000);
  expect(ride.isDying()).toBe(true);
  // The driver has time to get out.
  hold(2, TX4Action.DOWN, TX4Action.JUMP);
  stepFlight(60);
  expect(getPlayer()?.typeId).toBe(100);
  // Its hit points are gone, so the ride bursts as soon as the driver is out, and is removed when
  // the "destroyed" animation ends.
  expect(ride.shouldRemove()).toBe(true);
});

test("a shot bursts on a ride even if a recent hit protects the ride", () => {
  hold(3, TX4Action.UP);
  stepFlight(30);
  const { x, y } = ride.position;
  AssetStore.put("Configs/GameObjects/Bullets/BulletPool.csv", "customBulletPool;2");
  customBullets.fillPool();
  const data = new BulletData();
  Object.assign(data, { positionX: x - 150, positionY: y, velocityX: 1, movementSpeed: 8, maxHP: 5 });
  const ends = [1, 2].map(() => {
    const shot = customBullets.generateBullet(data);
    // The shot starts 150 to the left and moves 8 per step, so it reaches the ride well within 60
    // steps. The limit ends the loop if it doesn't burst.
    for (let steps = 0; shot && !shot.shouldRemove() && steps < 60; steps++) stepFlight();
    return [ride.maxHp - ride.hp, shot && shot.position.x < x];
  });
  // The first shot costs one hit point and the second none, as the loss stays at 1. Both end left
  // of the centre, so neither has flown through.
  expect(ends).toEqual([
    [1, true],
    [1, true],
  ]);
});

test.each([
  ["helicopter", false],
  ["whale", true],
] as const)("a driver can get out of a %s that falls into an abyss: %s", (kind, getsOut) => {
  ride.setRemove(true);
  const machine = park(kind);
  hold(3, TX4Action.UP);
  stepFlight(30);
  machine.die(null, 1, false, true);
  // A helicopter has already burst here, and `getOut` ignores a ride in that state. The whale must
  // still let its driver out.
  machine.getOut();
  stepFlight(15);
  expect(getPlayer() === plane).toBe(getsOut);
});

test("a player who shoots while he leaves a ride still gets out", () => {
  hold(3, TX4Action.UP);
  stepFlight(30);
  ride.getOut();
  // The driver is let out when the "leave" animation completes. A shot that started the "shoot"
  // animation now would replace it, and he would stay inside.
  hold(60, TX4Action.SHOOT);
  expect([getPlayer() === plane, ride.occupied]).toEqual([true, false]);
});

test("a driver who holds DOWN gets out when he pulls the trigger, but not the other way round", () => {
  hold(3, TX4Action.UP);
  stepFlight(30);
  // The order of the arguments matters. JUMP is pressed while DOWN isn't held yet, and in flights
  // `jump` looks for DOWN just at that moment.
  hold(60, TX4Action.JUMP, TX4Action.DOWN);
  expect(getPlayer()?.typeId).toBe(ride.typeId);
  hold(60, TX4Action.DOWN, TX4Action.JUMP);
  expect(getPlayer()?.typeId).toBe(plane.typeId);
});

test("if no key is set for JUMP, the trigger lets the driver out, as the hint says", () => {
  const drawn: string[] = [];
  vi.spyOn(Bitmap, "fillRect").mockReturnValue();
  GameGlobals.defaultFont = {
    getStringWidth: () => 0,
    drawStringCentered: (_batch: Batch, words: string) => drawn.push(words),
  } as unknown as GameFont;
  const input = { keyPressed() {}, keyReleased() {}, onBackKey() {}, isSteered: () => true };
  const mapper = new UserToInputMapper(input);
  GameApp.inputMapper = mapper;
  GameApp.device = "keyboard";
  // Paints the hint, then does what it says with SHOOT as the trigger. Returns the words and the
  // type of the player after that; `splice` empties the list for the next call.
  const getOut = () => {
    new HintText(rideHints.getOut).paint({} as Batch, 0, 0);
    hold(60, TX4Action.DOWN, TX4Action.SHOOT);
    return [drawn.splice(0).join(""), getPlayer()?.typeId];
  };
  hold(3, TX4Action.UP);
  stepFlight(30);
  // JUMP still has a key here, so SHOOT merely fires and the driver stays.
  expect(getOut()).toEqual(["Hold Down, then Space to get out", ride.typeId]);
  // Space now shoots, and JUMP is left without a key. The words stay the same, but SHOOT has to
  // let the driver out.
  mapper.mappers.get(1)?.keyboardMapping.assign(PlatformKey.SPACE, TX4Action.SHOOT);
  mapper.mappers.get(1)?.keyboardMapping.assign(PlatformKey.Q, TX4Action.THROW);
  expect(getOut()).toEqual(["Hold Down, then Space to get out", plane.typeId]);
  GameApp.inputMapper = null;
});

test.each([
  ["corkTank", "Tank", playerCustomBullets],
  ["helicopter", "Aircraft", aircraftMissiles],
  ["whale", "Submarine", laserBullets],
] as const)("a map can change the hit points of a %s, and block its main gun", (kind, name, shots) => {
  ride.setRemove(true);
  // The main gun creates bullets only if it finds its bone. Without this, no shot would be counted
  // even with ammunition.
  vi.spyOn(Skeleton.prototype, "findBone").mockImplementation(function (this: Skeleton) {
    return this.bones[0] ?? null;
  });
  const fire = vi.spyOn(shots, "generateBullet").mockReturnValue(null);
  const drive = (settings: Record<string, string>) => {
    fire.mockClear();
    const machine = park(kind, 640, 400, settings);
    hold(3, TX4Action.UP);
    stepFlight(30);
    hold(5, TX4Action.SHOOT);
    machine.getOut();
    stepFlight(30);
    // Removes the machine, so that the next drive can't board it again.
    machine.setRemove(true);
    stepFlight();
    return [machine.maxHp, fire.mock.calls.length > 0];
  };
  // With an ammo setting of 0, the main gun returns before it fires. The second drive sets no
  // limit, and must fire.
  expect(drive({ [`maxHP${name}`]: "33", [`maxAmmo${name}`]: "0" })).toEqual([33, false]);
  expect(drive({ [`maxHP${name}`]: "34" })).toEqual([34, true]);
});

test.each(Object.keys(rideKinds) as (keyof typeof rideKinds)[])(
  "neither a %s nor its driver ever leaves the screen",
  (kind) => {
    ride.setRemove(true);
    // The camera starts at 1100, so the machine is 540 below the top and 180 above the lower edge.
    const machine = park(kind, 640, 1640);
    machine.flyUpwardVelocity = plane.flyUpwardVelocity = -2;
    let top = 1100;
    let room = 1280;
    let roomBelow = 1280;
    const fly = (steps: number) => {
      for (let step = 0; step < steps; step++) {
        top -= 2;
        showFrom(top);
        stepFlight();
        const { x, y } = getPlayer()?.position ?? machine.position;
        // Keeps the smallest distance to the left, right and upper edges over the whole flight;
        // the next line does so for the lower edge.
        room = Math.min(room, x, 1280 - x, y - top);
        roomBelow = Math.min(roomBelow, top + 720 - y);
      }
    };
    showFrom(top);
    hold(3, TX4Action.UP);
    fly(30);
    expect(getPlayer()?.typeId).toBe(machine.typeId);
    const { LEFT, UP, RIGHT, DOWN } = TX4Action;
    for (const way of [LEFT, UP, RIGHT, DOWN]) {
      getPlayer()?.actionPressed(way);
      fly(20);
      // A hit in the middle of the turn, so that the limits are also tested while the machine is
      // hurt.
      getPlayer()?.takeDamage(plane, 1);
      fly(50);
      getPlayer()?.releaseAllActions();
      // Jump ahead as a quick finger does.
      getPlayer()?.targetPoint.setXY(way === LEFT ? 9000 : -9000, way === UP ? 9000 : -9000);
      fly(40);
    }
    expect(room).toBeGreaterThan(57);
    expect(roomBelow).toBeGreaterThan(57);
  },
);
