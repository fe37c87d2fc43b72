/*
 * Runs a real test flight through its fixture and checks the player from outside: orders, keys,
 * hits or animation events go in, a number of steps passes, and then position, points, state or
 * screen requests are read. The tests share one player, which is made anew before each of them;
 * those that need a wall or a switch tear the flight down and start another with that map record.
 * Much of the game's state is static, so the clean-up after each test matters as much as the
 * setup. Orders take effect at different times: a new target or a ride transfer is carried out by
 * the next step, whereas a hit counts at once.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { PlainObject } from "../../gamemanager/entity/objectFixture.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { Skeleton } from "../../skeletal/Skeleton.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import type { Switch_v2 } from "../mapobjects/Switch_v2.ts";
import "../mapobjects/Switch_v2.ts";
import { flight } from "../flight/flight.ts";
import { Coin } from "../pickups/Coin.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { Player } from "./Player.ts";
import { PlayerManager } from "./PlayerManager.ts";
import { PlayerQuery } from "./PlayerQuery.ts";
import { getShootAngle, getShootBone } from "./playerAim.ts";
import { startTestFlight, stepFlight } from "./playerFixture.ts";
import { StateId } from "./states/PlayerState.ts";

/**
 * A number of steps, not of milliseconds: 3 * SECOND asks for 183 steps.
 */
const SECOND = 61;

let player: Player;

/**
 * Goes through takeDamage rather than applyHit, so that the shield and a level exit that has begun
 * can still refuse the hit.
 */
const hit = (damage: number) => player.takeDamage(Object.assign(new PlainObject(), { damage }), damage);

beforeEach(() => {
  player = startTestFlight();
  // Without this, the plane would also climb by itself, and the exact positions below wouldn't
  // hold. Tests that start a flight of their own have to set it again.
  player.flyUpwardVelocity = 0;
});
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
  // Ends the slow motion that some tests switch on, so that the next test counts its steps at
  // normal speed.
  TimeScales.setTimeScale(1, 1, 0);
});

test("the plane reaches its target in the same step, but never leaves the screen", () => {
  const { cameraRect } = CameraController;
  player.targetPoint.setXY(700, 400);
  stepFlight();
  expect([player.position.x, player.position.y]).toEqual([700, 400]);
  // Y grows downwards, so this target lies far beyond the lower left corner. The plane stops 74
  // inside the left edge and 60 above the bottom one.
  player.targetPoint.setXY(-9000, 9000);
  stepFlight();
  expect([player.position.x, player.position.y]).toEqual([cameraRect.left + 74, cameraRect.bottom - 60]);
});

test("a switch that moves the plane moves its target, too", () => {
  player.handleSwitchEventFloat(null, "positionX", 300);
  player.handleSwitchEventFloat(null, "positionY", -250);
  // The step is the real check: if only the position had changed, the plane would now fly back to
  // its old target. The order's -250 becomes 250 because its y axis points up.
  stepFlight();
  expect([player.position.x, player.position.y]).toEqual([300, 250]);
});

// A held direction moves the plane 12 per step. Two at right angles share that length, 12 / √2 =
// 8.49 each way, so a diagonal isn't faster. Opposite ones cancel out.
test.each([
  { held: [TX4Action.LEFT], way: [-12, 0] },
  { held: [TX4Action.UP, TX4Action.RIGHT], way: [8.49, -8.49] },
  { held: [TX4Action.LEFT, TX4Action.RIGHT], way: [0, 0] },
])("held directions $held move the plane by $way", ({ held, way }) => {
  stepFlight();
  const { x, y } = player.position;
  for (const action of held) player.actionPressed(action);
  stepFlight();
  const moved = [player.position.x - x, player.position.y - y];
  expect(moved.map((part) => Math.round(part * 100) / 100)).toEqual(way);
});

test("a hit costs points, but none while the plane blinks", () => {
  // Of these two hits only the first counts, 10 - 4 = 6, because the plane blinks afterwards.
  // Three seconds later the blinking is over, and the next hit leaves 2.
  hit(4);
  hit(4);
  expect(player.hp).toBe(6);
  stepFlight(3 * SECOND);
  hit(4);
  expect([player.hp, player.isDying()]).toEqual([2, false]);
  stepFlight(3 * SECOND);
  // The shielded hit would take exactly the last 2 points, so a shield that failed would show as a
  // death.
  flight.isShielded = true;
  hit(2);
  flight.isShielded = false;
  expect(player.isDying()).toBe(false);
  hit(2);
  expect([player.hp, player.isDying()]).toEqual([0, true]);
});

test("a plane that is hit still obeys, and winces only if its figure can", () => {
  hit(1);
  expect(player.stateManager?.currentId).toBe(StateId.HURT);
  player.targetPoint.setXY(700, 400);
  // One step is enough to follow the target and to get from HURT back to PLANE_FLY. A hit
  // therefore doesn't cost the player control.
  stepFlight();
  expect([player.position.x, player.stateManager?.currentId]).toEqual([700, StateId.PLANE_FLY]);
});

test("a player who comes back has all his points, obeys at once and can't be hit yet", () => {
  player.die(null, 1, false, true);
  expect(CameraController.cameraLocked).toBe(true);
  // A second, forced death reaches a player who is already falling. He must still come back with
  // full points, and the camera that the fall into the abyss locked must be free again.
  player.die(null, 1, true, false);
  stepFlight(1.2 * SECOND);
  expect([player.isDying(), player.hp, CameraController.cameraLocked]).toEqual([false, 10, false]);
  hit(4);
  expect(player.hp).toBe(10);
  player.targetPoint.setXY(700, 400);
  stepFlight();
  expect(player.position.x).toBe(700);
});

test("a player who should get another body while he falls gets it when he comes back", () => {
  const { movementType } = player;
  player.die(null, 1, false, true);
  // While he falls, changeType only remembers the body. On his return, flyOn first resets the
  // state and then changes the type; the other way round, the state would still be DIE, and the
  // order would be put off again and then forgotten.
  player.onSwitchEvent(null, "playerType", "water");
  expect([player.isDying(), player.movementType]).toEqual([true, movementType]);
  stepFlight(1.2 * SECOND);
  expect([player.isDying(), player.movementType, player.hp]).toEqual([false, "water", 10]);
  // The new body brings a new state manager, so this makes sure that the camera lock from the fall
  // doesn't outlast the old one.
  expect(CameraController.cameraLocked).toBe(false);
});

test("a spare life brings the player back; without one, he is asked for coins", () => {
  const call = () => {
    player.die(null, 1, true, false);
    // The dying figure sends this event by itself in the game. Here it is sent by hand, and it
    // either uses up a life or requests the screen.
    player.animationEvent({ int: 0, float: 0, text: "saveMe" });
    // Read before the steps, while a request would still be pending.
    const isAsked = flight.screens.screenChangePending;
    stepFlight(1.2 * SECOND);
    return isAsked;
  };
  ScoreManager.deaths = 0;
  PlayerProfile.addLives(1);
  // The array is evaluated from left to right, so call() must come first for the lives to be those
  // after the death. The first death uses the only life; the second finds none and asks, and both
  // count as deaths.
  expect([call(), PlayerProfile.lives, player.isDying()]).toEqual([false, 0, false]);
  expect([call(), PlayerProfile.lives, ScoreManager.deaths]).toEqual([true, 0, 2]);
});

test("in slow motion, a player who was shot down has time to pay with a life before he comes back", () => {
  TimeScales.setTimeScale(0.5, 0.5, 0);
  player.die(null, 1, true, false);
  // At half speed, these 1.2 seconds are only 0.6 for the player, so he is still falling. The same
  // number of steps again brings him back.
  stepFlight(1.2 * SECOND);
  expect(player.isDying()).toBe(true);
  stepFlight(1.2 * SECOND);
  expect(player.isDying()).toBe(false);
});

test("a player who has won can't be hurt, and gets the coins on the screen", () => {
  // The coin lies 600 to the right and 300 above, out of the plane's reach, so it only counts if
  // victory brings it to the player.
  Coin.createCoin(player.position.x + 600, player.position.y - 300);
  player.stateManager?.requestVictory();
  player.die(null, 1, true, false);
  expect(player.isDying()).toBe(false);
  const before = ScoreManager.levelCoins;
  stepFlight(SECOND);
  // Read right before the hit, so the check holds whatever the steps of cheering did to the
  // points.
  const { hp } = player;
  hit(10);
  expect(player.hp).toBe(hp);
  expect(ScoreManager.levelCoins - before).toBe(1);
  expect(player.currentAnimation).toBe(PlatformService.getAnimID("victoryPose"));
});

test("a cheering player stays on the screen while the land moves past", () => {
  // A climb of -2 per step makes 30 * -2 = -60 in 30 steps. The cheering player has to move along
  // by the same amount to keep his place on the screen.
  vi.spyOn(player.movement, "climb", "get").mockReturnValue(-2);
  const { y } = player.position;
  player.winMission();
  stepFlight(30);
  expect(player.position.y).toBe(y - 60);
});

test("a player who wins his mission in a ride goes home in it", () => {
  const DRAGONFLY = 4001;
  // With a type other than ObjectType.PLAYER, the constructor stops before it makes a state
  // manager. Without one there is no cheering state, so winMission goes straight to exitLevel.
  new Player(null, DRAGONFLY).winMission();
  expect(flight.levelExitStarted).toBe(true);
});

test("a held charge lasts for a thousand steps and makes the player faster", () => {
  const { chargeMeter } = player.guns;
  const showFlames = vi.spyOn(player.look, "showCharge");
  player.actionPressed(TX4Action.CHARGE_GUN);
  // The button stays down throughout, so the charge ends by itself, somewhere between step 990 and
  // step 1010. Until then, the player's time runs at 1 * 1.3.
  stepFlight(990);
  expect([chargeMeter.isCharged, player.timeScale]).toEqual([true, 1.3]);
  expect(showFlames).toHaveBeenLastCalledWith(true);
  stepFlight(20);
  expect([chargeMeter.isCharged, player.timeScale]).toEqual([false, 1]);
  expect(showFlames).toHaveBeenLastCalledWith(false);
});

// The last two columns are read after the order. They are functions because this table is built
// before beforeEach has made a player. A direction of 0 counts as right, and an unknown body as
// land.
test.each<[attribute: string, value: number | string, read: () => unknown, expected: unknown]>([
  ["facingDirection", -1, () => player.facing, -1],
  ["facingDirection", 0, () => player.facing, 1],
  ["visible", 0, () => player.look.visibleFlag, false],
  ["playerType", "swim", () => player.movementType, "water"],
  ["playerType", "submarine", () => player.movementType, "land"],
  ["levelClear", 1, () => flight.levelExitStarted, true],
  ["deltaTime", "0.5-0.2-0", () => [TimeScales.playerTimeScale, TimeScales.worldTimeScale], [0.5, 0.2]],
])("a switch sets %s to %s", (attribute, value, read, expected) => {
  player.onSwitchEvent(null, attribute, value);
  expect(read()).toEqual(expected);
});

test("each pull of the trigger works a switch that the player touches", () => {
  deallocateStatics();
  player = startTestFlight("", {
    type: "SWITCH",
    name: "switch",
    position: "(640,450,0)",
    bounds: "(-20,-20,20,20)",
    attributes:
      "actorAttributes=player,facingDirection,1,1;activationType=playerAction;deactivationType=playerAction;",
  });
  player.flyUpwardVelocity = 0;
  const lever = PolygonMap.currentMap?.entityByName.get("switch") as Switch_v2;
  const pull = () => {
    // Touching has to come before pulling: each update clears touchedSwitch, and only a new
    // collision sets it again, so the trigger needs steps before it to find the switch.
    stepFlight(2);
    player.actionPressed(TX4Action.SHOOT);
    stepFlight(2);
    player.actionReleased(TX4Action.SHOOT);
    return lever.isOn;
  };
  stepFlight(2);
  expect([lever.isOn, pull(), pull(), pull()]).toEqual([false, true, false, true]);
  player.setPosition([300, 450]);
  // From 300, the player no longer touches the switch at 640, so this pull changes nothing and the
  // switch stays on from the third pull.
  expect(pull()).toBe(true);
});

// The wall covers x from 800 to 840, and the plane stops 50 before it. The target 900 lies behind
// the wall, so a single long step must not jump over it. In the first row only x is blocked, and y
// still reaches 490. The other kinds differ in whether they block, hurt by 1 or kill.
test.each([
  { wall: "polyCollider", to: [900, 490], stops: [750, 490], hp: 10 },
  { wall: "polyCollider", to: [640, 300], stops: [640, 300], hp: 10 },
  { wall: "hurtCollider", to: [900, 450], stops: [750, 450], hp: 9 },
  { wall: "hurtNoCollisionCollider", to: [900, 450], stops: [900, 450], hp: 9 },
  { wall: "deathCollider", to: [900, 450], stops: [900, 450], hp: 0 },
])("a plane led to $to through a $wall stops at $stops with $hp points", ({ wall, to, stops, hp }) => {
  deallocateStatics();
  player = startTestFlight("", {
    type: "COLLIDER",
    name: wall,
    position: "(820,500,0)",
    bounds: "(-20,-200,20,200)",
    vertices: "(-20,-200,0),(20,-200,0),(20,200,0),(-20,200,0)",
    edges: "(0,1),(1,2),(2,3),(3,0)",
  });
  player.flyUpwardVelocity = 0;
  player.targetPoint.setXY(to[0]!, to[1]!);
  stepFlight();
  expect([player.position.x, player.position.y, player.hp]).toEqual([...stops, hp]);
});

test("deadly ground doesn't kill a winner who flies home", () => {
  deallocateStatics();
  player = startTestFlight("", {
    type: "COLLIDER",
    name: "deathCollider",
    position: "(640,530,0)",
    bounds: "(-200,-50,200,50)",
    vertices: "(-200,-50,0),(200,-50,0),(200,50,0),(-200,50,0)",
    edges: "(0,1),(1,2),(2,3),(3,0)",
  });
  // The ground's upper edge is at 530 - 50 = 480, close below the plane. Leaving has to start
  // before the step, since die refuses only once levelExitStarted is set.
  player.exitLevel();
  stepFlight();
  expect([player.isDying(), player.hp]).toEqual([false, 10]);
});

test("a player who is led far off the screen stays above the ground at its edge", () => {
  deallocateStatics();
  player = startTestFlight("", {
    type: "COLLIDER",
    name: "polyCollider",
    position: "(1200,600,0)",
    bounds: "(-200,-50,200,100)",
    vertices: "(-200,-50,0),(200,-50,0),(200,100,0),(-200,100,0)",
    edges: "(0,1),(1,2),(2,3),(3,0)",
  });
  player.flyUpwardVelocity = 0;
  player.targetPoint.setXY(3000, 620);
  stepFlight();
  // The ground begins at x = 1000, so passing 1100 shows that its side didn't hold the player
  // back. Its top is at 600 - 50 = 550, and his lower edge must stay above that although the
  // target is at 620.
  expect(player.position.x).toBeGreaterThan(1100);
  expect(player.collision?.getBottom()).toBeLessThanOrEqual(550);
});

test("things that hang on the player hang on his new body", () => {
  const gun = new PlainObject();
  gun.mapInfo = new EntityMapInfo();
  gun.mapInfo.attributes.put("parentBone", "root");
  player.addChild(gun);
  gun.resolveParentBone();
  const before = gun.parentBone;
  player.onSwitchEvent(null, "playerType", "swim");
  // Both bodies have a bone of this name, so identity is compared, not the name. The next check
  // makes sure that the body really changed.
  expect(gun.parentBone).toBe(player.gameSkeleton?.skeleton.findBone("root"));
  expect(gun.parentBone).not.toBe(before);
});

test("in slow motion, two images of the plane lag behind it", () => {
  const draw = vi.spyOn(GameSkeleton, "drawSkeleton").mockReturnValue();
  const look = () => {
    draw.mockClear();
    player.paint({} as Batch, player.position);
    // Positions are read after all the drawing is done, so each image must have a skeleton of its
    // own; a shared one would show the same x three times.
    return draw.mock.calls.map(([, figure]) => (figure as Skeleton).x);
  };
  const fly = (steps: number) => {
    for (let done = 0; done < steps; done++) {
      player.targetPoint.x += 2;
      stepFlight();
    }
  };
  fly(20);
  expect(look()).toEqual([680]);
  TimeScales.setTimeScale(1, 0.5, 0);
  fly(20);
  // The plane moves 2 per step and is drawn last, at 720. The images before it are 34 and 18
  // behind, where it was 17 and 9 steps ago.
  expect(look()).toEqual([686, 702, 720]);
  TimeScales.setTimeScale(1, 1, 0);
  fly(1);
  expect(look()).toEqual([722]);
});

test("the health text is beside a player who comes back at once", () => {
  const bar = { worldX: 0, worldY: 100, scaleX: 1, scaleY: 1 };
  // Every bone that is looked up is now this one, so changing worldY moves the place where the
  // health text belongs.
  vi.spyOn(Skeleton.prototype, "findBone").mockReturnValue(bar as Bone);
  vi.spyOn(SharedAssets, "getImage").mockReturnValue(null);
  const heights: number[] = [];
  GameGlobals.defaultFont = {
    lineHeight: 0,
    getStringWidth: () => 0,
    drawStringScaledXY: (_batch: Batch, _text: string, _x: number, y: number) => heights.push(y),
  } as unknown as GameFont;
  const paint = () => player.paintFromCache({} as Batch, new Point());
  hit(1);
  paint();
  bar.worldY = 200;
  paint();
  for (const elsewhere of [500, 700]) {
    bar.worldY = elsewhere;
    // Coming back forgets the old place, so the text jumps to 500 instead of gliding there.
    // Without that, it follows slowly: from 100 towards 200 it got only to 120. At 700 the limit
    // of 580 applies.
    player.flyOn();
    paint();
  }
  // Taken away before the check, so that the font doesn't stay behind if the check fails.
  GameGlobals.defaultFont = null;
  expect(heights, "above the keys, however low he flies").toEqual([100, 120, 500, 580]);
});

test("a level that moves on kills a player who stays behind it too long", () => {
  vi.spyOn(CameraController, "getKillPlayerWhenOutOfScreen").mockReturnValue(1000);
  // Lets the player leave the screen at all. setPosition moves his target as well, so he stays
  // outside during the steps.
  player.clampToCameraX = false;
  player.setPosition([-500, 450]);
  stepFlight(0.9 * SECOND);
  // A moment on the screen starts the count again. Otherwise, the two absences would add up to 1.8
  // seconds, over the limit of 1000 milliseconds; the second alone reaches it only after 0.9 +
  // 0.2.
  player.setPosition([640, 450]);
  stepFlight();
  player.setPosition([-500, 450]);
  stepFlight(0.9 * SECOND);
  expect(player.isDying()).toBe(false);
  stepFlight(0.2 * SECOND);
  expect(player.isDying()).toBe(true);
});

/** Poses of a walking hero. */
test.each<[pose: string, held: TX4Action[], movement: "land" | "air", bone: string, angle: number]>([
  ["idle", [TX4Action.RIGHT], "land", "bullet", 90],
  ["skyHeavyGunHurt", [TX4Action.RIGHT], "air", "bullet", 90],
  ["heavyGunStand", [], "land", "right", 0],
  ["heavyGunRun", [TX4Action.RIGHT, TX4Action.UP], "land", "right", 40],
  ["heavyGunUpStand", [TX4Action.UP], "land", "up", 90],
  ["machineGunDownShoot", [TX4Action.DOWN], "land", "down", 270],
  ["jumpLoop", [TX4Action.DOWN, TX4Action.RIGHT], "land", "45Down", 325],
  ["skyHeavyGunFly", [TX4Action.LEFT, TX4Action.UP], "air", "right", 40],
])(
  "in the pose %s with %j held (%s), shots leave from the bone %s at %i degrees",
  (pose, held, movement, bone, angle) => {
    vi.spyOn(player, "currentAnimation", "get").mockReturnValue(PlatformService.getAnimID(pose));
    // Set directly, because setMovementType would load another body, and only the aim is of
    // interest here.
    player.movementType = movement;
    for (const action of held) player.held.add(action);
    // Angles count from straight ahead: 90 is up and 270 down. Holding left and up gives 40 just
    // like right and up, so the angle isn't mirrored. Idle and hurt poses shoot up from "bullet",
    // whatever is held.
    expect([getShootBone(player, player.guns.gunId), getShootAngle(player)]).toEqual([bone, angle]);
  },
);

test("a player who leaves a ride gets out at its door, with his number, points and guns", () => {
  const ride = new Player(null, 19);
  PolygonMap.currentMap?.addEntity(ride);
  const gun = { kind: { id: 7, family: "gatlingGun" }, letGo() {}, update() {} };
  player.guns.inventory.equipGun(gun as never);
  CameraController.setTarget(player);
  player.hp = 3;
  PlayerManager.current?.requestTransfer({ kind: "enter", source: player, ride });
  // The request only waits; the step carries it out, and after it the ride is the main player and
  // the old one is due to be removed.
  stepFlight();
  expect([PlayerQuery.current?.getMainPlayer(), ride.guns.gunId, player.shouldRemove()]).toEqual([
    ride,
    7,
    true,
  ]);
  // Differs clearly from the 3 points the player had when he got in, so points taken from the ride
  // by mistake would show.
  ride.hp = 999;
  const exit = { x: 300, y: 200 };
  PlayerManager.current?.requestTransfer({ kind: "leave", source: ride, exit, dies: false, respawns: false });
  stepFlight();
  const next = PlayerQuery.current?.getMainPlayer();
  expect(next).toMatchObject({ playerId: 1, hp: 3, position: exit });
  expect([next?.guns.gunId, CameraController.getTarget()]).toEqual([7, next]);
});

test("a player who winced when the level was won still flies out, so the level ends", () => {
  stepFlight();
  player.exitLevel();
  // Wincing and leaving a ride set another animation like this.
  player.animation?.setAnimation(PlatformService.getAnimID("idle"), true, -1);
  stepFlight(SECOND);
  // Only the end of the "exit" animation starts this timer. The update has to set that animation
  // again after "idle" replaced it, or the level would go on without end.
  expect(flight.levelEndTimer.active).toBe(true);
});
