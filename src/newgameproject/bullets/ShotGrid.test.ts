/*
 * Compares the grid's answer with a plain search through all shots, using many random boxes as
 * shots and as targets. Both must give the same shots for each target.
 */
import { expect, test } from "vitest";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { PlainObject } from "../../gamemanager/entity/objectFixture.ts";
import { mapRects } from "../../gamemanager/map/mapRects.ts";
import { ShotGrid } from "./ShotGrid.ts";

/** Gives the same random numbers in each run. */
let seed = 7;
function random(below: number): number {
  // The product stays below 2^53, so it is exact, and the seed never becomes 0, which would stick.
  seed = (seed * 48271) % 2147483647;
  return (seed / 2147483647) * below;
}

/** Makes a box somewhere on the screen or beside it. */
function makeBox(largest: number): GameObject {
  const box = new PlainObject(random(3000) - 300, 5000 + random(1900) - 300);
  const [width, height] = [random(largest), random(largest)];
  box.edges.left = box.position.x - width / 2;
  box.edges.right = box.position.x + width / 2;
  box.edges.top = box.position.y - height / 2;
  box.edges.bottom = box.position.y + height / 2;
  return box;
}

test("an object finds exactly the shots that overlap it, whatever their size and place", () => {
  mapRects.update.setBounds(0, 5000, 2304, 1296);
  const grid = new ShotGrid();
  // Boxes under 60 units fit the finest net. Every fiftieth may reach 1500, so that the coarser
  // nets are used too.
  const shots = Array.from({ length: 1500 }, (_, index) => makeBox(index % 50 === 0 ? 1500 : 60));
  grid.fill(shots);
  for (let count = 0; count < 100; count++) {
    const target = makeBox(count % 10 === 0 ? 1500 : 120);
    const found: GameObject[] = [];
    grid.visitNear(target, (_, shot) => found.push(shot));
    const { left, right, top, bottom } = target.edges;
    const near = shots.filter(
      ({ edges }) => edges.left < right && edges.right > left && edges.top < bottom && edges.bottom > top,
    );
    expect(new Set(found)).toEqual(new Set(near));
    // The sets hide duplicates, so the length shows that no shot was visited twice.
    expect(found).toHaveLength(near.length);
  }
});
