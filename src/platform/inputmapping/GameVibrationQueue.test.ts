/*
 * Steps a queue with a factor of 1 and reads its three states in slot order, to show how
 * vibrations displace one another. The callback records each length that is started.
 */
import { expect, test } from "vitest";
import { GameVibrationQueue } from "./GameVibrationQueue.ts";

function statesAfter(queue: GameVibrationQueue, steps: number): string {
  for (let step = 0; step < steps; step++) queue.update(1);
  return queue.events.map((event) => event.state).join(" ");
}

test("a newer vibration runs first, then the older one for the rest of its time", () => {
  const rumbles: number[] = [];
  const queue = new GameVibrationQueue((milliseconds) => rumbles.push(milliseconds));
  queue.add(400);
  statesAfter(queue, 6);
  queue.add(200);
  expect(statesAfter(queue, 12)).toBe("SLEEP ALIVE DEAD");
  expect(statesAfter(queue, 1)).toBe("ALIVE DEAD DEAD");
  expect(statesAfter(queue, 4)).toBe("ALIVE DEAD DEAD");
  expect(statesAfter(queue, 2)).toBe("DEAD DEAD DEAD");
  // At 60 steps a second, 400 ms is 24 steps. The first has counted 19 when the second ends, which
  // leaves 5, or 83 ms.
  expect(rumbles).toEqual([400, 200, 83]);
});

test("a fourth vibration doesn't start, and makes the others pause", () => {
  const queue = new GameVibrationQueue(() => {});
  for (let count = 0; count < 4; count++) queue.add(1000);
  expect(statesAfter(queue, 1)).toBe("SLEEP SLEEP SLEEP");
});
