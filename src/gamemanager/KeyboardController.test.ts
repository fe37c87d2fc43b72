/*
 * Drives KeyboardController with raw key numbers and a fake kart that writes each call it gets
 * into a log. The same kart is assigned to two players, and the test then follows a tap, a lock
 * and a fresh start in that order, as the controllers are static and carry their state from step
 * to step.
 */
import { expect, test } from "vitest";
import { type ControllerListener, KeyboardController } from "./KeyboardController.ts";

test("keys trigger actions of the driven object until they are locked", () => {
  const log: string[] = [];
  const kart: ControllerListener = {
    actionPressed: (action) => log.push(`+${action}`),
    actionReleased: (action) => log.push(`-${action}`),
    releaseAllActions: () => log.push("release all"),
  };
  const tap = (player: number, key: number) => {
    KeyboardController.keyPressed(player, key);
    KeyboardController.keyReleased(player, key);
    // Empties the log as it returns it, so the next expectation sees just its own calls.
    return log.splice(0);
  };
  KeyboardController.initControllers();
  expect(tap(1, 117)).toEqual([]);
  KeyboardController.assignListener(kart, 1);
  KeyboardController.assignListener(kart, 2);
  expect(tap(1, 117)).toEqual(["+RIGHT", "-RIGHT"]);
  expect(tap(2, 150)).toEqual(["+SHOOT", "-SHOOT"]);
  expect(tap(1, 118)).toEqual([]);

  KeyboardController.controllers.get(1)?.tapToHold.tap();
  // The timer fires only when its count exceeds its limit, so 30 steps leave the action held and
  // the next one releases it.
  for (let step = 0; step < 30; step++) KeyboardController.updateControllers();
  expect(log.splice(0)).toEqual(["+SHOOT"]);
  KeyboardController.updateControllers();
  expect(log.splice(0)).toEqual(["-SHOOT"]);

  KeyboardController.releaseAndLock(1);
  expect(log.splice(0)).toEqual(["release all"]);
  expect(tap(1, 117)).toEqual([]);
  // Listeners are dropped before the reset, so no further "release all" is logged.
  KeyboardController.initControllers();
  KeyboardController.assignListener(kart, 1);
  expect(tap(1, 117)).toEqual(["+RIGHT", "-RIGHT"]);
});
