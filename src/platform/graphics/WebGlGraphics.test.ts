import { expect, test } from "vitest";
import { WebGlGraphics } from "./WebGlGraphics.ts";

/** A card that knows how many textures it was given and has lost again. */
function makeCanvas(deleted: unknown[]) {
  let made = 0;
  const calls: Record<string, unknown> = {
    getParameter: () => 16,
    getProgramParameter: () => true,
    getShaderParameter: () => true,
    createTexture: () => ++made,
    deleteTexture: (texture: unknown) => deleted.push(texture),
  };
  const gl = new Proxy(calls, { get: (own, name: string) => own[name] ?? (() => null) });
  return { getContext: () => gl, addEventListener() {} } as unknown as HTMLCanvasElement;
}

test("a picture that several images show is on the card once, until the last of them is gone", () => {
  const deleted: unknown[] = [];
  const card = new WebGlGraphics(makeCanvas(deleted));
  const picture = { width: 4, height: 4, close() {} };
  const first = card.createTexture("top/debris.png", picture);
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

  expect(card.createTexture("top/debris.png", picture).bind()).toBe(true);
});
