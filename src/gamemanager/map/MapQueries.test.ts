/*
 * Checks how the grid sorts places into cells, and how `MapQueries` picks one collider or target
 * out of those cells. Each test fills the grid of a fresh `Surroundings` before it asks. Queries
 * for targets depend on two more inputs: the shared `mapRects.paint`, and `updateCells`, which is
 * filled from it.
 */
import { expect, test } from "vitest";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { CollisionAABB } from "../collisions/CollisionAABB.ts";
import { CollisionPoly } from "../collisions/CollisionPoly.ts";
import { COLLIDER_IGNORE_PLAYER } from "../collisions/colliderRoles.ts";
import { PlainObject } from "../entity/objectFixture.ts";
import { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { Grid } from "./Grid.ts";
import { MapQueries } from "./MapQueries.ts";
import { mapRects } from "./mapRects.ts";

class Surroundings extends MapQueries {
  override readonly grid = new Grid(new Rect(0, 0, 3000, 900));
}

function cellsOf(left: number, top: number, size: number): [cells: number[], isInside: boolean] {
  const cells: number[] = [];
  const bounds = { left, right: left + size, top, bottom: top + size };
  return [cells, new Surroundings().grid.getCellsForBounds(bounds, cells)];
}

test("the grid returns no cells for a place outside it", () => {
  // Cells are listed column by column: the square from (1530, 860) to (1540, 870) touches all
  // four, as 0, 2, 1, 3. A place left of the map still counts as inside. The last square only
  // touches the corner at (3000, 0): it gets cell 1 although the result is false, so a filled list
  // doesn't prove that a place is inside.
  const cases: [left: number, top: number, size: number, cells: number[], isInside: boolean][] = [
    [10, 10, 10, [0], true],
    [1530, 860, 10, [0, 2, 1, 3], true],
    [-100, 10, 10, [0], true],
    [3100, 10, 10, [], false],
    [3000, -900, 900, [1], false],
  ];
  for (const [left, top, size, ...expected] of cases) {
    expect(cellsOf(left, top, size), `${left}, ${top}`).toEqual(expected);
  }
});

test("the collider with the highest priority at a place is found", () => {
  const map = new Surroundings();
  const place = (name: string, ...pairs: [string, string][]) => {
    const attributes = new DictionaryKeyValue<string, string>();
    for (const [key, value] of pairs) attributes.put(key, value);
    const corners = [
      [0, 0],
      [200, 0],
      [200, 200],
      [0, 200],
    ];
    const collider = new CollisionPoly(name, new Point(1500, 100), corners, 1500, 1700, 100, 300, attributes);
    map.grid.addCollider(collider);
    return collider;
  };
  // Both floors cover the same square with equal priority. Only a greater priority replaces an
  // earlier find, so the floor that was added first wins.
  const floor = place("floor");
  place("second floor");
  const bridge = place("bridge", ["priority", "2"], ["ignorePlayer", ""]);
  expect(map.getColliderAt(1550, 150)).toBe(bridge);
  expect(map.getColliderAt(1550, 150, COLLIDER_IGNORE_PLAYER)).toBe(floor);
  // The mask isn't applied to the last collider, so a walker stays on the bridge as long as the
  // bridge contains the place.
  expect(map.getColliderAtCached(1550, 150, COLLIDER_IGNORE_PLAYER, bridge)).toBe(bridge);
  expect(map.getColliderAt(1750, 150)).toBeNull();
  expect(map.getColliderAt(9999, 150)).toBeNull();
  // The bridge now spans x from 2000 to 2200. It must be added again, or the cell around 2050
  // might not list it.
  bridge.translate(500, 0);
  map.grid.addCollider(bridge);
  expect([map.getColliderAt(1550, 150), map.getColliderAt(2050, 150)]).toEqual([floor, bridge]);
});

test("shots aim at the nearest target that can be hurt", () => {
  const map = new Surroundings();
  mapRects.paint.setBounds(0, 0, 1280, 720);
  const add = (x: number, fields: Partial<PlainObject> = {}) => {
    const target = new PlainObject(x, 100);
    Object.assign(
      target,
      { left: x - 5, right: x + 5, top: 95, bottom: 105, targetable: true, hp: 1 },
      fields,
    );
    target.collision = new CollisionAABB(target);
    map.grid.addToCells(target);
    return target;
  };
  // At distance 0 this would be the nearest target if `hp` weren't checked.
  const dead = add(100, { hp: 0 });
  add(110, { targetable: false });
  add(120, { isImmune: true });
  const crate = add(130);
  const enemy = add(300, { isEnemy: true });
  add(1290, { isEnemy: true });
  map.grid.getCellsUnder(mapRects.paint, map.updateCells);
  const here = new Point(100, 100);
  expect(map.getNearestTargetInRadius(here, 1000)).toBe(crate);
  expect(map.getNearestTargetInRadius(here, 1000, [crate.uniqueId])).toBe(enemy);
  // The crate is exactly 30 away, and 900 isn't less than 30 * 30, so the radius itself is
  // excluded.
  expect(map.getNearestTargetInRadius(here, 30)).toBeNull();
  expect(map.getNearestEnemyTarget(here)).toBe(enemy);
  expect(map.getTargetsOnScreen()).toContain(dead);
});
