/*
 * Checks how a batch gathers images into draw calls, with no graphics card: its target records
 * what it is handed. `record` returns a batch and that list, a test draws into the batch, and
 * `end` flushes what is still gathered, so the list is complete only after it. The tests then
 * compare textures, modes, indices or stored vertices.
 */
import { expect, test } from "vitest";
import { GraphicsDevice } from "./GraphicsDevice.ts";
import {
  MODE_ADDITIVE,
  MODE_HAZY,
  MODE_PROJECTIVE,
  makeQuadIndices,
  PolygonBatch,
  STORED_WORDS,
} from "./PolygonBatch.ts";
import { Sprite } from "./Sprite.ts";

const QUAD = new Float32Array(20);
const TRIANGLE = Uint16Array.of(0, 1, 2);
const UNITS = 2;

const makeTexture = (name: string) => GraphicsDevice.createTexture(name, { width: 1, height: 1, close() {} });

/** Makes a batch that records what the graphics card would read in each draw call. */
function record() {
  const calls: { textures: string; modes: number[]; indices: number[]; vertices: number[] }[] = [];
  const batch = new PolygonBatch({
    textureUnits: UNITS,
    clear() {},
    draw({ textures, vertices, vertexCount, indices, indexCount, isQuadsOnly }) {
      // The spread copies the words, because `subarray` is a view of an array that the batch fills
      // again from its start after a flush.
      const used = [...vertices.subarray(0, vertexCount * STORED_WORDS)];
      const modes = used.filter((_, word) => word % STORED_WORDS === STORED_WORDS - 1);
      // The remainder strips the flags from a mode: 17 is unit 1 with added light, and 17 % 16 =
      // 1. The names are read here because `flush` then sets the used units to null.
      calls.push({
        textures: modes.map((mode) => textures[mode % MODE_ADDITIVE]?.name).join(""),
        modes,
        indices: [...(isQuadsOnly ? makeQuadIndices() : indices).subarray(0, indexCount)],
        vertices: used,
      });
    },
  });
  batch.begin();
  return { batch, calls };
}

test("textures share a draw call until the units run out, and each vertex uses its own", () => {
  const { batch, calls } = record();
  const [a, b, c] = [makeTexture("a"), makeTexture("b"), makeTexture("c")];
  // The fourth image, c, finds both units taken, so the first call ends and c gets unit 0. Then a
  // gets unit 1, which forces b into a third call.
  for (const texture of [a, b, a, c, a, b]) batch.drawQuad(texture, QUAD);
  batch.end();
  expect(calls.map(({ textures }) => textures)).toEqual(["aaaabbbbaaaa", "ccccaaaa", "bbbb"]);
  expect(batch.renderCalls).toBe(3);
});

type Change = (batch: PolygonBatch) => void;
const multiply: Change = (batch) => batch.setBlendFunction(774, 771);

test.each<{ change: string; before?: Change; make: Change; modes: number[][] }>([
  { change: "added light", make: (batch) => batch.setBlendFunction(770, 1), modes: [[0, MODE_ADDITIVE]] },
  {
    change: "the road's shader",
    make: (batch) => batch.setShader("projective"),
    modes: [[0, MODE_PROJECTIVE]],
  },
  { change: "haze", make: (batch) => batch.setShader("hazy"), modes: [[0, MODE_HAZY]] },
  { change: "multiplying", make: multiply, modes: [[0], [0]] },
  {
    change: "the end of multiplying",
    before: multiply,
    make: (batch) => batch.setBlendFunction(770, 771),
    modes: [[0], [0]],
  },
  { change: "the projection", make: (batch) => batch.setProjection(new Float32Array(16)), modes: [[0], [0]] },
])("$change between two triangles gives the draw calls $modes", ({ before, make, modes }) => {
  const { batch, calls } = record();
  // Nothing is gathered yet, so a flush in here adds no draw call.
  before?.(batch);
  const texture = makeTexture("a");
  batch.drawTriangles(texture, QUAD, 15, TRIANGLE, 3);
  make(batch);
  batch.drawTriangles(texture, QUAD, 15, TRIANGLE, 3);
  batch.end();
  expect(calls.map((call) => [...new Set(call.modes)])).toEqual(modes);
});

test("added light that ends a draw call leaves the images before it unchanged", () => {
  const destinations: number[] = [];
  const batch = new PolygonBatch({
    textureUnits: 1,
    clear() {},
    draw: ({ blendDestination }) => destinations.push(blendDestination),
  });
  batch.drawQuad(makeTexture("road"), QUAD);
  batch.setBlendFunction(770, 1);
  // The road holds the one unit, so this flushes it after the blend function has changed. The glow
  // stays gathered, as `end` isn't called.
  batch.drawQuad(makeTexture("glow"), QUAD);
  expect(destinations).toEqual([771]);
});

test("quads before and after a triangle list keep their corners", () => {
  const { batch, calls } = record();
  const texture = makeTexture("a");
  batch.drawQuad(texture, QUAD);
  // These vertices start at 4, so 2, 1, 0 become 6, 5, 4. The 9 lies past the count of 3 and must
  // be ignored.
  batch.drawTriangles(texture, QUAD, 15, Uint16Array.of(2, 1, 0, 9), 3);
  batch.drawQuad(texture, QUAD);
  batch.end();
  expect(calls.map(({ indices }) => indices)).toEqual([[0, 1, 2, 2, 3, 0, 6, 5, 4, 7, 8, 9, 9, 10, 7]]);
});

test("a sprite that writes directly into the batch gives the same draw call as its copied corners", () => {
  const region = { texture: makeTexture("b"), u: 0.1, v: 0.2, u2: 0.3, v2: 0.4 };
  const sprite = new Sprite({ ...region, regionWidth: 8, regionHeight: 6 });
  sprite.rotation = 30;
  const [direct, copied] = [record(), record()];
  // The triangle takes unit 0, so the sprite's vertices need mode 1, and its quad indices must be
  // written out.
  for (const { batch } of [direct, copied]) batch.drawTriangles(makeTexture("a"), QUAD, 15, TRIANGLE, 3);
  direct.batch.drawSprite(sprite);
  copied.batch.drawQuad(sprite.texture, sprite.getCorners());
  for (const { batch } of [direct, copied]) batch.end();
  expect(direct.calls).toEqual(copied.calls);
});

test("the road's texture coordinates keep the precision of floats", () => {
  const { batch, calls } = record();
  const [s, t, q] = [0.1234567, 1234.5678, 0.0004321];
  batch.setShader("projective");
  // q moves from last to third place, where the colour is otherwise stored. The three equal
  // indices are needed because a flush without indices draws nothing.
  batch.drawTriangles(makeTexture("a"), Float32Array.of(1, 2, s, t, q), 5, Uint16Array.of(0, 0, 0), 3);
  batch.end();
  expect(calls[0]?.vertices).toEqual([1, 2, q, s, t, MODE_PROJECTIVE].map(Math.fround));
});

test("a full buffer is drawn without losing anything", () => {
  const { batch, calls } = record();
  const texture = makeTexture("a");
  // 20,480 quads fill both the vertices (81,920 / 4) and the indices (122,880 / 6). The next quad
  // flushes them, and 520 are left for `end`.
  for (let quad = 0; quad < 21_000; quad++) batch.drawQuad(texture, QUAD);
  batch.end();
  expect(calls).toHaveLength(2);
  expect(calls.flatMap(({ indices }) => indices)).toHaveLength(21_000 * 6);
});
