/*
 * Checks how dress fills a row: how things and looks take turns, how a row keeps in step with the
 * road, and what makes way for a landmark. Each test describes one row to stand, which puts it
 * into a borrowed world and returns the resulting spots as sorted text.
 */
import { expect, test } from "vitest";
import { decoration } from "./Decoration.ts";
import { dress } from "./dress.ts";
import { sandyBay } from "./sandyBay/world.ts";
import type { Row } from "./World.ts";

const thing = (name: string, height: number, looks: Record<string, null> = { a: null }) =>
  decoration(name, () => {}, { room: [50, height, 50], looks });
/**
 * The tower and the tree are above the 250 units that count as tall in dress, and the bush is
 * below. Its two looks show whether looks take turns.
 */
const [tower, tree, bush] = [
  thing("tower", 900),
  thing("tree", 400),
  thing("bush", 60, { a: null, b: null }),
];

/** Lists the things of a row on the segments 13 to 99, as "segment picture". The landmark is a tower on the right. */
function stand(row: Omit<Row, "from">, landmarks: number[] = []): string[] {
  const { beach } = sandyBay.places;
  const land = {
    ...sandyBay,
    landmark: { things: [tower], every: 1, from: 2, side: "right" } as const,
    places: { bare: { ...beach, rows: [] }, wood: { ...beach, rows: [{ ...row, from: 1.2 }] } },
  };
  // dress throws unless a place begins at 0, so an empty one fills the segments before 13.
  const places = [
    [0, "bare"],
    [13, "wood"],
  ] as const;
  // The road has 10 + 80 + 10 = 100 segments. Each list of segments ends in a comma, which leaves
  // an empty piece to filter out.
  return dress(land, { roads: ["10,80,10,0,0"], places, landmarks })
    .deco.flatMap(({ specific }) =>
      specific.segments
        .split(",")
        .filter(Boolean)
        .map((at) => `${at} ${specific.images}`),
    )
    .filter((spot) => !spot.includes("Arch"))
    .sort();
}

// The turn is the segment divided by 20, rounded down, so 13, 53 and 93 have the turns 0, 2 and 4
// and get the bush. Half the turn picks its look: a, b, a.
test("things and their looks take turns", () => {
  const spots = stand({ things: [bush, tree], every: 20, side: "left" });
  expect(spots).toEqual(["13 bush_a", "33 tree_a", "53 bush_b", "73 tree_a", "93 bush_a"]);
});

// The place begins at 13, the next multiple of 30 is 30, and the start of 4 makes it 34.
test("a row in step with the road's picture stays in step wherever its place begins", () => {
  const spots = stand({ things: [tree], every: 30, start: 4, isInStep: true, side: "left" });
  expect(spots).toEqual(["34 tree_a", "64 tree_a", "94 tree_a"]);
});

// Before the landmark at 60, tall things on its side are left out from 44 on, which removes 53.
// Another tower must be at least 30 segments away, which removes 33, 53 and 73.
test.each([
  ["a tall thing just before it is left out", tree, "right", ["13", "33", "60", "73", "93"]],
  ["a low thing before it stays", bush, "right", ["13", "33", "53", "60", "73", "93"]],
  ["a tall thing on the other side of the road stays", tree, "left", ["13", "33", "53", "60", "73", "93"]],
  ["a second one near it is left out", tower, "left", ["13", "60", "93"]],
] as const)("the landmark: %s", (_, other, side, segments) => {
  const spots = stand({ things: [other], every: 20, side }, [60]);
  expect(spots.map((spot) => spot.split(" ")[0])).toEqual(segments);
});
