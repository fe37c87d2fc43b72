/*
 * Checks which textures `TextureMemory` unloads, and in what order, when new ones need room. Each
 * test starts from 90 of 100 bytes used.
 */
import { expect, test } from "vitest";
import { NEVER, TextureMemory } from "./TextureMemory.ts";

const NOW = 1000;

/** A card with room for 100 bytes that holds textures of 30, last drawn in these frames. */
function fill(lastUses: Record<string, number>) {
  const memory = new TextureMemory(100);
  memory.frame = NOW;
  const gone: string[] = [];
  const textures = Object.entries(lastUses).map(([name, lastUse]) => ({
    lastUse,
    unload: () => void gone.push(name),
  }));
  // The order of adding matters, as it decides between textures with equal last uses.
  for (const texture of textures) memory.add(texture, 30);
  const add = (bytes: number) => memory.add({ lastUse: NOW, unload() {} }, bytes);
  return { memory, textures, gone, add };
}

test.each([
  { a: 5, b: 1, c: 9, bytes: 10, gone: "", why: "it fits" },
  { a: 5, b: 1, c: 9, bytes: 11, gone: "b", why: "the oldest goes" },
  { a: 5, b: NEVER, c: NEVER, bytes: 50, gone: "bc", why: "never drawn, in their order" },
  { a: NOW, b: 1, c: NOW - 60, bytes: 90, gone: "b", why: "what may be on the screen stays" },
])("room for $bytes bytes: $why", ({ a, b, c, bytes, gone }) => {
  const card = fill({ a, b, c });
  // In the last case unloading b leaves 60 bytes, and 60 + 90 exceeds the room, yet a and c stay.
  card.add(bytes);
  expect(card.gone.join("")).toBe(gone);
});

test("a disposed texture gives its room back, once", () => {
  const { memory, textures, gone, add } = fill({ a: 1, b: 2, c: 3 });
  // Were the second removal to subtract 30 again, the last byte would fit and b would stay.
  for (const texture of [textures[0], textures[0]]) if (texture) memory.remove(texture);
  add(40);
  expect(gone).toEqual([]);
  add(1);
  expect(gone).toEqual(["b"]);
});
