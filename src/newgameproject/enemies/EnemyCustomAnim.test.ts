/*
 * Runs toys through a real test flight, with a made-up figure in place of loaded ones, and checks
 * how they move, arrive, take hits, break and affect the player, their wave and other objects.
 * `release` starts a flight with a row of toys described by attribute strings, `toy` finds one by
 * its index, and `step` advances the map. The flight lives in static state such as `PolygonMap`,
 * so it is torn down after each test. The trials at the end use `leap` instead, which puts a
 * single toy above a piece of land.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { createParachute } from "../../gamemanager/entity/drops.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { FirstState } from "../../gamemanager/entity/FirstState.ts";
import { PlainObject } from "../../gamemanager/entity/objectFixture.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { MapResources } from "../../gamemanager/map/MapResources.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { type Batch, VERTEX_FLOATS } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { BulletData } from "../bullets/BulletData.ts";
import { playerPistolBullets } from "../bullets/playerbullets/straightShots.ts";
import { readTrails } from "../bullets/trails/BulletTrailMetaData.ts";
import { BulletTrailPool } from "../bullets/trails/BulletTrailPool.ts";
import { TrailPicture } from "../bullets/trails/TrailPicture.ts";
import { HitFlash } from "../effects/HitFlash.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { LaserBeam } from "../laserNode/LaserBeam.ts";
import type { Switch_v2 } from "../mapobjects/Switch_v2.ts";
import "../mapobjects/Parachute.ts";
import "../mapobjects/Switch_v2.ts";
import { PowerUps } from "../pickups/PowerUps.ts";
import type { Player } from "../player/Player.ts";
import { startTestFlight, stepFlight } from "../player/playerFixture.ts";
import type { EnemyCustomAnim } from "./EnemyCustomAnim.ts";
import "./EnemyCustomAnim.ts";

/**
 * In steps of the map, so `1.5 * SECOND` is 90 steps.
 */
const SECOND = 60;

beforeEach(() => {
  // Gives the pool of pistol bullets a size of one, which is enough for the single shot that
  // `fire` takes from it.
  AssetStore.put("Configs/GameObjects/Bullets/BulletPool.csv", "pistolBulletsPool;1");
  // The box reaches 30 to each side of the toy. The lengths in seconds matter below: "default"
  // lasts 60 steps and "die" lasts 30.
  const figure = makeResources(
    makeSkeletonData({ boundingbox: boxAt(-30, -30, 30, 30) }, { default: 1, die: 0.5 }),
  );
  vi.spyOn(SharedAssets, "getSkeleton").mockReturnValue(figure);
  vi.spyOn(MapResources.prototype, "getSkeletonResources").mockReturnValue(figure);
});
// Mocks are restored and static state is released, so that neither toys nor spies leak into the
// next test.
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

/** Starts a flight with these toys in a row above the plane, from left to right. */
function release(...toys: string[]): void {
  // Toys stand 200 apart, at x = 300, 500, 700 and so on, all at y = 200. Tests that depend on
  // distance count on this.
  const records = toys.map((attributes, index) => ({
    ...thing(`toy${index}.enemyCustomAnim`, 300 + index * 200, attributes),
    texture: "toy",
  }));
  // The two switches are part of each of these flights, so attributes can name them. One step is
  // taken right away, and the step counts in the tests come on top of it.
  startTestFlight("", ...switches, ...records).flyUpwardVelocity = 0;
  step();
}

/**
 * Makes a map record as text, in the form in which maps store positions, bounds and attributes.
 */
const thing = (name: string, x: number, attributes = "") => ({
  type: "GAMEOBJECT",
  name,
  position: `(${x},200,8)`,
  bounds: "(-30,-30,30,30)",
  attributes,
});

const switches = ["late", "held"].map((name) =>
  thing(`${name}.switch`, 300, "actorAttributes=player,glow,0,1;"),
);

const find = (name: string) => PolygonMap.entityByName.get(name);
/**
 * The cast hides a missing toy, so a wrong index shows up as a failure where the result is used.
 */
const toy = (index = 0) => find(`toy${index}.enemyCustomAnim`) as EnemyCustomAnim;

/**
 * Does nothing if there is no current map, so a flight has to be started first.
 */
function step(count = 1): void {
  for (let index = 0; index < count; index++) PolygonMap.currentMap?.update();
}

// The first velocity holds for one second. Step 51 is still within it, step 81 lies 21 steps into
// the change, and by step 281 the toy has settled on the second velocity.
test("a toy eases from one velocity to the next", () => {
  release("velocityX=3,0;velocityY=0,-2;velocityTimer=1,2;velocityLerp=0.1,0.05;");
  step(50);
  expect(toy().velocity).toMatchObject({ x: 3, y: 0 });
  step(30);
  expect(toy().velocity.x).toBeGreaterThan(0);
  expect(toy().velocity.x).toBeLessThan(2);
  step(200);
  expect(toy().velocity.x).toBeCloseTo(0, 2);
  expect(toy().velocity.y).toBeCloseTo(-2, 2);
});

// Standing is enough to be let go: `EnemyArrival` skips its own search for ground if the toy is
// already grounded, and then releases the parachute's children.
test("a toy on a parachute also lets go of it on the deck of a lorry", () => {
  release("spawnWithParachute=true;");
  step(20);
  expect(toy().hasParent()).toBe(true);
  // A lorry does this with toys that land on it.
  toy().grounded = true;
  step();
  expect(toy().hasParent()).toBe(false);
});

// Nine drops start from the same place, and `speed=0` keeps the toy from adding movement of its
// own. Each way has to equal the first exactly, so any state left over in a used parachute would
// show.
test("a parachute that is used again carries the next toy like the first", () => {
  release("speed=0;");
  const { x, y } = toy().position;
  const used = new Set<Entity>();
  const ways = Array.from({ length: 9 }, () => {
    toy().setPosition([x, y]);
    createParachute(toy());
    used.add(toy().parent);
    const way = Array.from({ length: 30 }, () => {
      step();
      return toy().position.y;
    });
    toy().breakFromParent();
    // Gives the parachute time to leave, so that a later drop can use it again.
    step(90);
    return way;
  });
  expect(ways[0]?.at(-1)).toBeGreaterThan(y);
  expect(ways).toEqual(ways.map(() => ways[0]));
  // Fewer parachutes than drops proves that some really were used again. Otherwise the comparison
  // above would say nothing about reuse.
  expect(used.size).toBeLessThan(ways.length);
});

// Over 15 seconds the toy must stay strictly inside the camera's rectangle at each step, while it
// keeps turning.
test("a toy that stays on the screen turns back at its edges", () => {
  release("velocityX=9;velocityY=5;moveInScreen=true;velocityLerp=0.2;");
  const { left, right, top, bottom } = CameraController.cameraRect;
  let turns = 0;
  for (let index = 0; index < 900; index++) {
    const { x } = toy().velocity;
    step();
    // The product of the old and the new speed is negative only if the sign has changed, which
    // means a turn at the left or right edge.
    if (x * toy().velocity.x < 0) turns++;
    expect(toy().position.x > left && toy().position.x < right).toBe(true);
    expect(toy().position.y > top && toy().position.y < bottom).toBe(true);
  }
  expect(turns).toBeGreaterThan(4);
});

// Each toy starts with 100 points and is hit for 10. Half damage leaves 95, and a refused hit
// leaves all 100. With `critDmgOnly`, the same shot counts only if it is critical.
test.each([
  ["", false, 90],
  ["damageMultiplier=0.5;", false, 95],
  ["isImmune=true;", false, 100],
  ["ignoreBullets=true;", false, 100],
  ["critDmgOnly=true;", false, 100],
  ["critDmgOnly=true;", true, 90],
])("a toy with '%s' has, after a shot (critical: %s), %i points left", (attributes, isCritical, left) => {
  release(attributes);
  toy().takeDamage(fire(isCritical), 10);
  expect(toy().hp).toBe(left);
});

/**
 * Makes a real bullet to serve as the source of a hit, because toys judge a hit by what it came
 * from. The test passes it to `takeDamage` directly, so it needn't fly anywhere.
 */
function fire(isCritical: boolean) {
  playerPistolBullets.fillPool();
  const data = new BulletData();
  Object.assign(data, { positionX: 300, positionY: 300, velocityY: -1, isCritical });
  return playerPistolBullets.generateBullet(data);
}

// Each toy lights up once. If a tinted toy passed the flash on in turn, the two would call each
// other without end.
test("two toys that light up together may name each other", () => {
  release("enemyToTint=toy1.enemyCustomAnim;", "enemyToTint=toy0.enemyCustomAnim;");
  const flash = vi.spyOn(HitFlash.prototype, "start");
  toy().takeDamage(null, 10);
  expect(flash).toHaveBeenCalledTimes(2);
});

// The record's order counts, not the height of the thresholds. At 50 points the 60 of "held" has
// been passed, but it waits behind "late", whose 30 hasn't. At 20 points both go on in one hit.
test("switches go on in their order as the hit points fall", () => {
  release("hpSwitchToActivate=30-late.switch,60-held.switch;");
  const areOn = () => switches.map(({ name }) => (find(name) as Switch_v2).isOn);
  toy().takeDamage(null, 50);
  expect(areOn()).toEqual([false, false]);
  toy().takeDamage(null, 30);
  expect(areOn()).toEqual([true, true]);
});

// The threshold is a percentage of the new total. After 140 damage, 160 of 300 points are left,
// about 53 percent. Another 20 leaves 140, about 47 percent, which is below 50.
test("a toy with more hit points still triggers its switch at the same percentage", () => {
  release("HP=100;hpSwitchToActivate=50-late.switch;");
  const call = vi.spyOn(find("late.switch") as Switch_v2, "switchOn");
  toy().resetHP(300);
  toy().takeDamage(null, 140);
  expect(call).not.toHaveBeenCalled();
  toy().takeDamage(null, 20);
  expect(call).toHaveBeenCalledOnce();
});

// Two rounds of a one-second animation take 120 steps. Step 91 is in the second round, and step
// 151 is past it.
test("a toy plays its first animation as many times as its record says, then the next one", () => {
  release("animToSet=default*2;nextAnim=default,die*1;");
  const { gameSkeleton } = toy().animation;
  const first = gameSkeleton.currentAnimation;
  step(1.5 * SECOND);
  expect(gameSkeleton.currentAnimation).toBe(first);
  step(SECOND);
  expect(gameSkeleton.currentAnimation).not.toBe(first);
});

// The event changes what the toy will start with, not what it is playing. The new animation shows
// once `restore` takes the toy back to its beginning.
test("a switch can choose the first animation for a toy's next arrival", () => {
  release("");
  const { gameSkeleton } = toy().animation;
  const first = gameSkeleton.currentAnimation;
  const state = new FirstState([toy()]);
  toy().handleSwitchEventString(null, "defaultAnim", "die*1");
  expect(gameSkeleton.currentAnimation).toBe(first);
  state.restore();
  expect(gameSkeleton.currentAnimation).toBe(PlatformService.getAnimID("die"));
});

// The first toy has a death animation of 30 steps and therefore stays for a while, and 32 steps
// are enough to finish it. The second has none and is marked for removal at once.
test("a beaten toy breaks before it is removed, and its wave is told", () => {
  release("", "dieAnimation=-1;");
  const wave = new PlainObject();
  const gone: string[] = [];
  // `void` discards the result of the expression, so that the handler returns nothing. Other
  // events also reach the wave and are filtered out here.
  wave.onExternalEvent = (code, source) => void (code === ExternalEvent.GONE && gone.push(source.name));
  toy().wave = wave;
  toy().onExternalEvent(ExternalEvent.DIE, wave);
  toy(1).onExternalEvent(ExternalEvent.DIE, wave);
  expect([toy().removeFlag, toy(1).removeFlag]).toEqual([false, true]);
  step(32);
  expect(PolygonMap.currentMap?.enemies.size).toBe(0);
  // The second toy has no wave, so the message can come only from the first.
  expect(gone).toEqual(["toy0.enemyCustomAnim"]);
});

// The first toy and the boss sink by the same amount, and the third gets no such speed. Of the
// three, only the first may be reported to the wave. It is given up without being marked for
// removal.
test("a wave doesn't wait for a toy that has flown past, unless it is a boss", () => {
  release("velocityY=2;", "velocityY=2;isBoss=true;", "");
  const gone: string[] = [];
  const wave = new PlainObject();
  wave.onExternalEvent = (_code, source) => void gone.push(source.name);
  for (const index of [0, 1, 2]) toy(index).wave = wave;
  step(40);
  expect(gone).toEqual([]);
  step(160);
  expect(gone).toEqual(["toy0.enemyCustomAnim"]);
  expect(toy().removeFlag).toBe(false);
});

// Measured from the first toy, the second is 200 away and goes along. The boss is within the
// radius of 500 too, at 400, but is spared. The last one is 600 away.
test("a toy that takes others along spares bosses and toys far away", () => {
  release("killAllEnemiesOnDie=true;enemyDestroyRadius=500;", "", "isBoss=true;", "");
  toy().takeDamage(null, 100);
  expect([0, 1, 2, 3].map((index) => toy(index).hp > 0)).toEqual([false, false, true, true]);
});

// The player starts with 10 points, and a sting of 2 leaves 8. The third toy is harmless for its
// first half second, and just one step has passed when it is touched.
test("only a toy with a sting hurts what touches it", () => {
  release(
    "acidicBodyDamage=2;",
    "",
    "acidicBodyDamage=2;harmlessFor=0.5;",
    "acidicBodyDamage=2;sparesEnemies=true;",
  );
  const player = toy().targetPlayer as Player;
  toy(1).onCollision(player);
  expect(player.hp).toBe(10);
  // This one has only just arrived.
  toy(2).onCollision(player);
  expect(player.hp).toBe(10);
  toy().onCollision(player);
  expect(player.hp).toBe(8);
  // A sting also hurts other enemies, unless the toy spares them.
  toy(3).onCollision(toy(1));
  expect(toy(1).hp).toBe(100);
  toy().onCollision(toy(1));
  expect(toy(1).hp).toBe(98);
});

// Contacts are made by hand, one per step, so that their number is exact. In the second round 10
// and 35 steps of touch, with a free step between them, leave the player unhurt, and 10 more crush
// him.
test("a boss pushes the plane away, and crushes it only if it can't get out", () => {
  release("isBoss=true;speed=0;");
  const player = toy().targetPlayer as Player;
  const { y } = player.targetPoint;
  const touch = (steps: number) => {
    for (let done = 0; done < steps; done++) {
      toy().onCollision(player);
      step();
    }
  };
  touch(2.9 * SECOND);
  expect(player.targetPoint.y).toBeGreaterThan(y);
  step(SECOND);
  touch(10);
  step();
  touch(35);
  expect(player.hp).toBe(10);
  touch(10);
  expect(player.isDying()).toBe(true);
});

// The spies let the real methods run. More than 60 contacts show that the player really kept
// flying into the boss, so the missing damage isn't due to missing contact.
test("a boss throws out a player who keeps flying into it, without hurting him", () => {
  release("isBoss=true;speed=0;");
  const boss = toy();
  const player = boss.targetPlayer as Player;
  stepFlight(3.1 * SECOND);
  player.setPosition([boss.position.x, boss.position.y]);
  player.actionPressed(TX4Action.UP);
  const touched = vi.spyOn(boss, "onCollision");
  const hit = vi.spyOn(player, "takeDamage");
  stepFlight(4 * SECOND);
  expect(touched.mock.calls.length).toBeGreaterThan(SECOND);
  expect(hit).not.toHaveBeenCalled();
});

// Both toys are beaten, but only the one with `givePowerUp` may leave a medal. The comparison of
// whole lists also fails if there is a second one.
test("a beaten toy leaves its medal where it was", () => {
  release("givePowerUp=true;", "");
  const { position } = toy();
  toy().takeDamage(null, 100);
  toy(1).takeDamage(null, 100);
  const medals = [...(PolygonMap.currentMap?.entities ?? [])].filter((entity) => entity instanceof PowerUps);
  expect(medals.map(({ position: { x, y } }) => [x, y])).toEqual([[position.x, position.y]]);
});

// A ribbon for a shot must still be available after 61 toys have been given theirs. It is handed
// back at the end, since the test took it itself.
test("shots still get ribbons when many toys have some", () => {
  release(...Array<string>(61).fill("trailEffect=flame,smoke;"));
  const [look] = readTrails("flame,smoke", null);
  const ribbon = look && BulletTrailPool.createBitmapTrail(look, toy());
  expect(ribbon).not.toBeNull();
  if (ribbon) BulletTrailPool.reclaimObject(ribbon);
});

// The toy jumps from y = 200 to 900. A ribbon that still remembered the old place would have a
// corner near 200.
test("a toy that its wave moves elsewhere draws no ribbon from its old place", () => {
  vi.spyOn(TrailPicture.prototype, "getBitmap").mockReturnValue(new Bitmap());
  const draw = vi.spyOn(Bitmap, "drawTexturedPolygon").mockReturnValue();
  release("trailEffect=flame,smoke,9,8;");
  toy().setPosition([300, 900]);
  step();
  toy().paint({} as Batch, new Point());
  const [, vertices = []] = draw.mock.calls[0] ?? [];
  // Vertices lie in one flat array, so this picks the second number of each, its y. If nothing was
  // drawn, the list is empty and the check of its length fails.
  const heights = [...vertices].filter((_, index) => index % VERTEX_FLOATS === 1);
  expect(heights.length).toBe(16);
  expect(Math.min(...heights)).toBeGreaterThan(850);
});

// The interval is one second, so after one and a half a medal has had half a second to fly in.
// Being more than 100 past the left edge shows that it moves into the screen.
test("a toy sends power-ups from the side into the screen", () => {
  release("powerUpList=medal;powerUpInterval=1;");
  step(1.5 * SECOND);
  const medal = [...(PolygonMap.currentMap?.entities ?? [])].find((entity) => entity instanceof PowerUps);
  expect(medal?.position.x).toBeGreaterThan(CameraController.cameraRect.left + 100);
});

// The beam does 5 damage. It has no effect on the invisible toy, and costs it 5 of its 100 points
// once a switch makes it visible.
test("a beam passes a toy as long as the toy is invisible", () => {
  vi.spyOn(SharedAssets, "loadLaserAnimations").mockReturnValue();
  release("visible=false;");
  const beam = new LaserBeam(new EntityMapInfo(), 5, false, { animation: "", texture: "", impact: null });
  const { x, y } = toy().position;
  // The beam hurts what has stopped it when it is aimed again.
  const shine = () => {
    beam.aim(x, y - 200, x, y + 200);
    beam.onCollision(toy());
    beam.aim(x, y - 200, x, y + 200);
    return toy().hp;
  };
  expect(shine()).toBe(100);
  toy().handleSwitchEventString(null, "visible", "true");
  expect(shine()).toBe(95);
});

/** Lets a toy leap to the right, over land with this outline. */
function leap(collider: string, vertices: string, attributes: string): void {
  // The vertices are offsets from this position, so a corner at (0,-60) lies at (300,360), below
  // the toy that starts at (360,200).
  const land = {
    type: "COLLIDER",
    name: collider,
    position: "(300,420,0)",
    edges: "(0,1),(1,2),(2,3),(3,0)",
    bounds: "(0,-300,640,1700)",
    vertices,
  };
  // With 5000 points the toy survives a loss of 999 but not one of 9999, and the full loss can be
  // read from its hit points in both cases.
  const record = thing("toy0.enemyCustomAnim", 360, `entryState=jump;HP=5000;${attributes}`);
  startTestFlight("", land, { ...record, texture: "toy" });
}

/**
 * The block has a flat top. The cliff falls 2000 over a width of 600, about 73 degrees, which is
 * more than the 70 that `EnemyArrival` lets a toy stand on. The wall is tall enough to be met from
 * the side.
 */
const BLOCK = "(0,-60,0),(300,-60,0),(300,60,0),(0,60,0)";
const CLIFF = "(0,-300,0),(40,-300,0),(640,1700,0),(0,1700,0)";
const WALL = "(100,-300,0),(300,-300,0),(300,100,0),(100,100,0)";
// Deadly land costs 9999 from above and 999 from the side, so the number tells which way the toy
// met it. Land that hurts without colliding costs its own damage and doesn't carry the toy.
test.each([
  { collider: "polyCollider", corners: BLOCK, lost: 0, stands: true },
  { collider: "polyCollider", corners: CLIFF, lost: 0, stands: false },
  { collider: "hurtNoCollisionCollider", corners: BLOCK, lost: 1, stands: false },
  { collider: "deathCollider", corners: BLOCK, lost: 9999, stands: true },
  { collider: "deathCollider", corners: WALL, lost: 999, stands: true },
])("a toy that leaps onto a $collider of $corners loses $lost, and stands: $stands", (trial) => {
  leap(trial.collider, trial.corners, "jumpSpeed=2;jumpHeight=1;");
  // Records the loss of each step separately. The first positive one is compared, because land
  // that hurts may do so again in later steps.
  const losses = Array.from({ length: 40 }, () => {
    const { hp } = toy();
    step();
    return hp - toy().hp;
  });
  expect([losses.find((lost) => lost > 0) ?? 0, toy().grounded]).toEqual([trial.lost, trial.stands]);
});

// The wall's face is at x = 500 and the toy starts at 360. The hill rises 428 over 300, about 55
// degrees, so the toy can land on it and stay.
test.each([
  { place: "wall", corners: "(200,-400,0),(260,-400,0),(260,300,0),(200,300,0)", turnsBack: true },
  { place: "hill", corners: "(0,200,0),(300,-228,0),(300,300,0),(0,300,0)", turnsBack: false },
])("a toy that leaps at a $place reaches it by itself, and turns back: $turnsBack", (trial) => {
  leap("polyCollider", trial.corners, "jumpSpeed=4;jumpHeight=6;");
  const way = Array.from({ length: 90 }, () => {
    step();
    return toy().position.x;
  });
  const furthest = Math.max(...way);
  // The longest stride must equal the jump speed of 4, since a toy that was pulled to the wall
  // from afar would make a longer one. The first entry has no predecessor and counts as zero.
  const longestStride = Math.max(...way.map((x, index) => x - (way[index - 1] ?? x)));
  // A toy that has turned back ends short of its furthest point, while one that came down on the
  // hill ends exactly there.
  expect([longestStride, furthest > 460, way.at(-1) !== furthest]).toEqual([4, true, trial.turnsBack]);
});
