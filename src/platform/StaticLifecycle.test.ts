/*
 * Lets fake classes write their names into one log, for both set-up and tear-down, to check the
 * order and that a throwing class holds up none after it.
 */
import { expect, test, vi } from "vitest";
import { deallocateStatics, initStatics, registerStatics, type StaticOwner } from "./StaticLifecycle.ts";

test("classes are set up and torn down in order, even if one of them fails", () => {
  const log: string[] = [];
  const register = (name: string, order: Omit<StaticOwner, "name">) => {
    const run = () => {
      if (name === "broken") throw new Error(name);
      log.push(name);
    };
    registerStatics({ name, ...order, _initStatic: run, _deallocateStatic: run });
  };
  register("late", { phase: "level", place: 10 });
  register("broken", { phase: "level", place: 5 });
  register("early", { phase: "level" });
  register("game", { phase: "game", place: 3 });
  vi.spyOn(console, "error").mockImplementation((tag) => log.push(tag));

  initStatics("level");
  expect(log.splice(0)).toEqual(["early", "broken->_initStatic:", "late"]);
  // Places count across all phases here: "game" with 3 runs between "early" with 0 and "broken"
  // with 5.
  deallocateStatics();
  expect(log.splice(0)).toEqual(["early", "game", "broken->_deallocateStatic:", "late"]);

  // "level" still counts as set up after the tear-down.
  register("loaded later", { phase: "level" });
  register("of a phase that hasn't begun", { phase: "start" });
  expect(log).toEqual(["loaded later"]);
});
