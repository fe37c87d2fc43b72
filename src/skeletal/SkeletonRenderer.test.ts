/*
 * Checks what reaches the graphics batch when a skeleton is drawn: corner positions, texture
 * places, colours, blend modes and clipped shapes. Each test poses a small skeleton from plain
 * data, draws it into a batch that records the calls, and compares the record. Positions are
 * compared as sets and clipped shapes by their area, so the order in which the renderer lists
 * corners doesn't matter. Every test makes its own batch and skeleton, so none depends on another.
 */
import { describe, expect, it } from "vitest";
import type { FileSkinEntry } from "../../tools/assets/skeleton/SkeletonFile.ts";
import { SkeletonRenderer } from "./SkeletonRenderer.ts";
import type { Slot } from "./Slot.ts";
import { bone, type Corner, pose, RecordingBatch, region, slot } from "./skeletonFileFixture.ts";

/**
 * `prepare` runs after posing and before drawing, so a test can change the live skeleton, such as
 * its colour or a slot's guest, and the change is still there when it is drawn.
 */
function draw(
  data: Parameters<typeof pose>[0],
  prepare: (skeleton: ReturnType<typeof pose>) => void = () => {},
) {
  const batch = new RecordingBatch();
  const skeleton = pose(data);
  prepare(skeleton);
  new SkeletonRenderer().draw(batch, skeleton);
  return batch;
}

/**
 * Adds up triangles, each as half the cross product of two sides. The corners must come in threes:
 * a whole picture of 10 x 10 gives 50 + 50 = 100. `Math.abs` makes the sum independent of the
 * direction in which a triangle runs.
 */
const area = (corners: readonly Corner[]) => {
  let sum = 0;
  for (let i = 0; i < corners.length; i += 3) {
    const [p, q, r] = corners.slice(i, i + 3) as [Corner, Corner, Corner];
    sum += Math.abs((q.x - p.x) * (r.y - p.y) - (r.x - p.x) * (q.y - p.y)) / 2;
  }
  return Math.round(sum * 100) / 100;
};

describe("a skeleton is drawn", () => {
  it("with the right part of the page at each corner", () => {
    const batch = draw({
      bones: [bone("root", -1, { x: 100, rotation: 90 })],
      slots: [slot("hand", 0)],
      entries: [region(0, "hand")],
    });
    // A turn by 90 degrees leaves tiny remainders in the floats, which would spoil the comparison
    // as text.
    const round = (value: number) => Math.round(value * 100) / 100;
    const corners = new Set(
      batch.draws[0]?.corners.map(({ x, y, u, v }) => [x, y, u, v].map(round).join(" ")),
    );
    // The picture lies on its left side in the page, so its top edge (v = 0.4) faces left.
    expect(corners).toEqual(new Set(["105 5 0.3 0.5", "105 -5 0.2 0.5", "95 -5 0.2 0.4", "95 5 0.3 0.4"]));
  });

  it("moved by the place of the camera", () => {
    const batch = new RecordingBatch();
    const skeleton = pose({ slots: [slot("hand", 0)], entries: [region(0, "hand")] });
    // The camera's place is subtracted: x from -5 to 5 becomes -105 to -95, and y becomes -5 + 50
    // = 45 to 55.
    new SkeletonRenderer().draw(batch, skeleton, { x: 100, y: -50 });
    const corners = new Set(batch.draws[0]?.corners.map(({ x, y }) => `${x} ${y}`));
    expect(corners).toEqual(new Set(["-105 45", "-95 45", "-95 55", "-105 55"]));
  });

  it("in the product of the skeleton's, the slot's and the picture's colour", () => {
    const data = {
      slots: [slot("hand", 0, { colour: 0xffffff80 })],
      entries: [region(0, "hand", 0xff00ffff)],
    };
    const batch = draw(data, (skeleton) => skeleton.setColor({ r: 1, g: 1, b: 0.5, a: 1 }));
    // Green is 0 from the picture, blue 0.5 from the skeleton and alpha 0x80 from the slot. The
    // packed number has alpha in its highest byte and red in its lowest; blue's 127.5 ends up as
    // 7f.
    expect(batch.draws[0]?.corners[0]?.colour.toString(16)).toBe("807f00ff");
  });

  it("without pictures that have faded out", () => {
    // Only an alpha of exactly 0 counts as faded out. 4 of 255 is still drawn, so one draw of two
    // remains.
    const slots = [0xffffff00, 0xffffff04].map((colour, index) => slot(`part${index}`, 0, { colour }));
    expect(draw({ slots, entries: slots.map(({ name }, index) => region(index, name)) }).draws).toHaveLength(
      1,
    );
  });

  it("with each slot's blend mode, and then back in plain transparency", () => {
    // The last slot is additive, so the 770,771 found in the batch afterwards must come from the
    // reset at the end.
    const slots = [0, 1, 2, 3, 1].map((blend, index) => slot(`part${index}`, 0, { blend }));
    const batch = draw({ slots, entries: slots.map(({ name }, index) => region(index, name)) });
    expect(batch.draws.map(({ blend }) => blend)).toEqual(["770,771", "770,1", "774,771", "1,769", "770,1"]);
    expect(batch.blend).toBe("770,771");
  });
});

it("a guest is drawn after its slot, whole and in plain transparency again", () => {
  const slots = [1, 1].map((blend, index) => slot(`part${index}`, 0, { blend }));
  const guest = pose({ slots: [slot("guest", 0)], entries: [region(0, "guest")] });
  const batch = draw({ slots, entries: slots.map(({ name }, index) => region(index, name)) }, (skeleton) => {
    (skeleton.drawOrder[0] as Slot).guest = guest;
  });
  // Both slots are additive, yet the third draw needs 770,1 to be set again, because the guest
  // changed it in between.
  expect(batch.draws.map(({ blend }) => blend)).toEqual(["770,1", "770,771", "770,1"]);
});

describe("a clip", () => {
  // An L of 20 x 20 without its upper right quarter, with its corners in both directions.
  const bent = [-10, -10, 10, -10, 10, 0, 0, 0, 0, 10, -10, 10];
  const reversed = [-10, -10, -10, 10, 0, 10, 0, 0, 10, 0, 10, -10];
  const mesh: FileSkinEntry = {
    slot: 1,
    name: "hand",
    attachment: {
      kind: "mesh",
      region: "square",
      colour: 0xffffffff,
      uvs: [0, 1, 1, 1, 1, 0, 0, 0],
      triangles: [0, 1, 2, 2, 3, 0],
      vertices: [-5, -5, 5, -5, 5, 5, -5, 5],
      hull: 4,
    },
  };
  // Gives the area of each draw in order. `x` moves the hand and the slot after it, while the clip
  // stays on the root. A picture that is clipped away entirely makes no draw, so it is missing
  // from the list instead of counting as 0.
  const clip = (vertices: number[], endSlot: number, x: number, hand = region(1, "hand")) =>
    draw({
      bones: [bone("root", -1), bone("hand", 0, { x })],
      slots: [slot("clip", 0), slot("hand", 1), slot("after", 1)],
      entries: [
        { slot: 0, name: "clip", attachment: { kind: "clip", endSlot, vertices } },
        hand,
        region(2, "after"),
      ],
    }).draws.map(({ corners }) => area(corners));

  // At x = 0 the hand spans -5 to 5 both ways, so the notch takes 5 x 5 from its 100. At x = 10 it
  // spans 5 to 15, and only the part left of 10 and below 0 stays: 5 x 5 = 25.
  it.each<[string, number[], number, number, number[]]>([
    ["cuts off what sticks out of its notch", bent, 1, 0, [75, 100]],
    ["doesn't mind the direction of its corners", reversed, 1, 0, [75, 100]],
    ["hides what lies outside", bent, 1, 30, [100]],
    ["cuts at its edges up to its last slot", bent, 2, 10, [25, 25]],
    ["needs three corners", [0, 0, 1, 1], 2, 0, [100, 100]],
  ])("%s", (_name, vertices, endSlot, x, areas) => {
    expect(clip(vertices, endSlot, x)).toEqual(areas);
    // The mesh is the same square as the region, so the separate path for meshes must give the
    // same areas.
    expect(clip(vertices, endSlot, x, mesh)).toEqual(areas);
  });

  it("keeps the picture in its place", () => {
    const batch = draw({
      slots: [slot("clip", 0), slot("hand", 0)],
      entries: [
        {
          slot: 0,
          name: "clip",
          attachment: { kind: "clip", endSlot: 1, vertices: [-9, -9, -9, 9, 0, 9, 0, -9] },
        },
        region(1, "hand"),
      ],
    });
    // The left half of the picture: u runs from 0.2 to 0.3 over the whole.
    const edges = batch.draws[0]?.corners.map(({ x, u }) => `${Math.round(x)} ${u.toFixed(2)}`);
    // The cut at x = 0 lies halfway, so its new corners need u = 0.2 + 0.5 * 0.1 = 0.25.
    expect(new Set(edges)).toEqual(new Set(["-5 0.20", "0 0.25"]));
  });
});
