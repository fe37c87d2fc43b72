/*
 * Checks explosive objects by placing them on a test map, firing a shot or flying a plane at them,
 * and letting the map run for some steps. The import of the tested file for its side effect
 * registers the object with the map, which is how the records below become barrels. Barrels are
 * found again by the position in their name.
 */
import { afterEach, expect, test, vi } from "vitest";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { BulletData } from "../bullets/BulletData.ts";
import { playerPistolBullets } from "../bullets/playerbullets/straightShots.ts";
import { join, openRange, step, Target } from "../bullets/shotFixture.ts";
import { startTestFlight, stepFlight } from "../player/playerFixture.ts";
import "./ExplosiveObject.ts";

/**
 * The position is part of the name, so two barrels of one test need different values of x. Extra
 * attributes are added at the end and must close with a semicolon, like the others.
 */
const barrel = (x: number, attributes = "") => ({
  type: "GAMEOBJECT",
  name: `explosiveObjectBarrel1.${x}`,
  position: `(${x},300,0)`,
  bounds: "(-30,-30,30,30)",
  attributes: `HP=10;damage=30;explosionWidth=260;explosionHeight=260;${attributes}`,
});

/**
 * The result is undefined, not 0, if there is no such barrel on the map.
 */
const getHp = (x: number) => PolygonMap.entityByName.get(`explosiveObjectBarrel1.${x}`)?.hp;

/** Fires a shot from the left that does 10 damage. */
function shootAt(x: number): void {
  playerPistolBullets.fillPool();
  const data = new BulletData();
  // The shot starts 60 to the left of the barrel at the same height and flies to the right. Its
  // damage of 10 uses up the barrel's whole HP.
  data.setBulletdata({ x: x - 60, y: 300, velocityX: 1, velocityY: 0, damage: 10 });
  playerPistolBullets.generateBullet(data);
}

afterEach(() => {
  // The last test replaces getSkeleton, and that must not reach other tests.
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a barrel that explodes sets off its neighbour, which hurts an enemy beside it", () => {
  const map = openRange(barrel(1300), barrel(1400), barrel(1900));
  const enemy = join(map, new Target(1540, 300, "enemyLayer"));
  shootAt(1300);
  step(map, 15);
  // The blast is 260 wide and reaches 130 to each side, enough for the barrel 100 away but not for
  // the one at 1900.
  expect([1300, 1400, 1900].map(getHp)).toEqual([0, 0, 10]);
  // A single hit shows that only the second barrel hurt the enemy, who is 240 away from the first.
  expect(enemy.hits).toEqual([30]);
});

test("a barrel hurts the thing that it hangs on, even if that is out of the blast's reach", () => {
  const map = openRange(barrel(1300));
  // The crane is 280 above the barrel, while the blast reaches only 130 upwards.
  const crane = join(map, new Target(1300, 20, "enemyLayer"));
  const hanging = PolygonMap.entityByName.get("explosiveObjectBarrel1.1300");
  if (hanging) crane.addChild(hanging);
  shootAt(1300);
  step(map, 15);
  expect(crane.hits).toEqual([30]);
});

test("an immune barrel takes no damage", () => {
  const map = openRange(barrel(1300, "isImmune=true;"));
  shootAt(1300);
  step(map, 15);
  expect(getHp(1300)).toBe(10);
});

test("a plane can't fly through a barrel, and isn't crushed by it", () => {
  // The plane and the barrel share this figure, a square with sides of 60.
  const figure = makeResources(makeSkeletonData({ boundingbox: boxAt(-30, -30, 30, 30) }, { idle: 1 }));
  vi.spyOn(SharedAssets, "getSkeleton").mockReturnValue(figure);
  const player = startTestFlight("", barrel(660));
  const { position } = PolygonMap.entityByName.get("explosiveObjectBarrel1.660") ?? player;
  player.flyUpwardVelocity = 0;
  player.actionPressed(TX4Action.UP);
  stepFlight(60);
  expect([player.position.x, player.position.y]).toEqual([640, 370]);
  player.actionReleased(TX4Action.UP);
  // The barrel itself is moved down onto the plane, which must stay above the lower edge of the
  // screen and end up pushed out to the side.
  for (; position.y < 800; position.y += 2) {
    stepFlight();
    expect(player.position.y).toBeLessThan(CameraController.cameraRect.bottom);
  }
  expect(player.position.x).toBe(580);
});
