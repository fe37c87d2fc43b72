/*
 * Checks the WebGL drawing class against a fake context, without a real graphics card. The fake
 * writes deleted textures and anisotropy values into arrays that each test passes in, so a test
 * binds or releases textures first and then reads its arrays. One test follows the count of
 * holders of a shared texture, the other the limits chosen from the renderer's name.
 */
import { expect, test } from "vitest";
import { WebGlGraphics } from "./WebGlGraphics.ts";

const OTHER_NAME = "UNMASKED_RENDERER_WEBGL";

/** A graphics card that records the textures it has deleted, and its uses of the filter for slanted ground. */
function makeCanvas(deleted: unknown[], names: Record<string, string> = {}, slanted: unknown[] = []) {
  let made = 0;
  const calls: Record<string, unknown> = {
    RENDERER: "RENDERER",
    // Limits such as the number of texture units aren't in `names`, so they come out as 16.
    getParameter: (name: string) => names[name] ?? 16,
    getExtension: () => ({ [OTHER_NAME]: OTHER_NAME }),
    texParameterf: (_target: unknown, _name: unknown, value: unknown) => slanted.push(value),
    getProgramParameter: () => true,
    getShaderParameter: () => true,
    // Counts from 1, because `bind` takes a falsy handle for a texture that isn't on the card.
    createTexture: () => ++made,
    deleteTexture: (texture: unknown) => deleted.push(texture),
  };
  // Everything not listed, constants included, reads as a function returning null. So
  // `createShader` gives null and no shader is compiled.
  const gl = new Proxy(calls, { get: (own, name: string) => own[name] ?? (() => null) });
  return { getContext: () => gl, addEventListener() {} } as unknown as HTMLCanvasElement;
}

test("a picture that several images use is on the card once, until the last of them is gone", () => {
  const deleted: unknown[] = [];
  const card = new WebGlGraphics(makeCanvas(deleted));
  const picture = { width: 4, height: 4, close() {} };
  const first = card.createTexture("top/debris.png", picture);
  // Sharing goes by the picture object, not the name: this returns `first` again, now with two
  // holders.
  const second = card.createTexture("worm/debris.png", picture);
  expect(first.bind() && second.bind()).toBe(true);
  expect(card.uploaded.size).toBe(1);

  first.release();
  expect(second.bind()).toBe(true);
  expect(deleted).toEqual([]);
  second.release();
  expect(card.uploaded.size).toBe(0);
  expect(deleted).toHaveLength(1);
  expect(second.bind()).toBe(false);

  // A disposed texture isn't reused, so the same picture gets a new one.
  expect(card.createTexture("top/debris.png", picture).bind()).toBe(true);
});

test.each([
  { told: "llvmpipe, or similar", isCard: false },
  {
    told: "WebKit WebGL",
    hidden: "ANGLE (Google, Vulkan 1.3.0 (SwiftShader Device (Subzero)))",
    isCard: false,
  },
  {
    told: "WebKit WebGL",
    hidden: "ANGLE (Microsoft, Microsoft Basic Render Driver Direct3D11)",
    isCard: false,
  },
  { told: "WebKit WebGL", hidden: "Apple GPU", isCard: true },
  { told: "GeForce GTX 980, or similar", isCard: true },
])("$told $hidden gets what only a graphics card does quickly: $isCard", ({ told, hidden = "", isCard }) => {
  const slanted: unknown[] = [];
  const card = new WebGlGraphics(makeCanvas([], { RENDERER: told, [OTHER_NAME]: hidden }, slanted));
  const road = card.createTexture("road.png", { width: 4, height: 4, close() {} });
  // Must come before `bind`, whose upload applies the filters.
  road.setFilter("mipMapLinearLinear", "linear");
  road.bind();
  expect([card.textureUnits, slanted]).toEqual(isCard ? [16, [8]] : [2, []]);
});
