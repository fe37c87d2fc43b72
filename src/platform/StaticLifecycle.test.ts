import { expect, test } from "vitest";
import { deallocateStatics, initStatics, registerStatics, type StaticOwner } from "./StaticLifecycle.ts";

test("classes are set up and torn down by their places, and one that fails stops no other", () => {
  const log: string[] = [];
  const register = (name: string, order: Omit<StaticOwner, "name">) => {
    const run = () => {
      if (name === "broken") throw new Error(name);
      log.push(name);
    };
    registerStatics({ name, ...order, _initStatic: run, _deallocateStatic: run });
  };
  register("late", { phase: "level", place: 10, teardownPlace: 1 });
  register("broken", { phase: "level", place: 5 });
  register("early", { phase: "level", place: 2 });
  register("game", { phase: "game", place: 3 });
  const onFailure = (name: string) => log.push(`${name}!`);

  initStatics("level", onFailure);
  expect(log.splice(0)).toEqual(["early", "broken!", "late"]);
  deallocateStatics(onFailure);
  expect(log).toEqual(["late", "early", "game", "broken!"]);
});
