/*
 * Simulates fights against a boss to check that strong weapons can't beat it much faster than its
 * pace, while weak ones aren't slowed.
 */
import { expect, test } from "vitest";
import { BossArmour } from "./BossArmour.ts";

const PACE = 12.5;

/** Seconds until a boss of 400 points is beaten by so many points of damage, so often in a second. */
function fight(damage: number, hits: number): number {
  const boss = { hp: 400, damageMultiplier: 0.5 };
  const armour = new BossArmour(boss, PACE);
  for (let step = 1; ; step++) {
    // The slow gun takes 2 * 0.5 = 1 point every 6 steps. That is 10 points per second, below the
    // pace of 12.5, so 400 points last exactly 40 seconds.
    if (step % Math.round(60 / hits) === 0) boss.hp -= damage * boss.damageMultiplier;
    if (boss.hp <= 0) return step / 60;
    armour.update();
  }
}

test.each([
  { gun: "slow one", damage: 2, hits: 10, least: 40, most: 40 },
  { gun: "strong one", damage: 20, hits: 10, least: 28, most: 33 },
  { gun: "cannon", damage: 200, hits: 2, least: 20, most: 33 },
  { gun: "storm of shots", damage: 40, hits: 60, least: 28, most: 33 },
])("a boss stands a $gun for $least to $most seconds", ({ damage, hits, least, most }) => {
  const seconds = fight(damage, hits);
  expect(seconds).toBeGreaterThanOrEqual(least);
  expect(seconds).toBeLessThanOrEqual(most);
});
