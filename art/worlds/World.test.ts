/*
 * Checks that `paintWorld` refuses a land whose things would clash by name or be left out by the
 * game.
 */
import { expect, test } from "vitest";
import { decoration } from "./Decoration.ts";
import { sandyBay } from "./sandyBay/world.ts";
import { paintWorld } from "./World.ts";

/**
 * Each call makes a new `room` array, so two huts of one name count as different things.
 */
const hut = (name: string) => decoration(name, () => {}, { room: [50, 60, 50], looks: { red: null } });

test.each([
  ["has the name of another one", "hut", 'Another one is called "hut"'],
  ["has the name of another one in capitals", "Hut", 'Another one is called "hut"'],
  ["has a name that the game leaves out", "turning", "The game leaves out"],
])("a thing that %s stops the build", (_, name, complaint) => {
  const land = { ...sandyBay, landmark: { ...sandyBay.landmark, things: [hut("hut"), hut(name)] } };
  expect(() => paintWorld(land)).toThrow(complaint);
});
