/*
 * Checks what is drawn of a race by recording the triangles that reach a batch instead of looking
 * at pixels. The tests build a road from rows of numbers, set the camera, project the road and
 * paint it, then compare names, edges or colours of the recorded draws. Segments, stored files and
 * the race itself are shared state, so files and segments are cleared before each test, and a race
 * has to be started before anything is put on its road.
 */
import { beforeEach, expect, test } from "vitest";
import { ColorRGBA } from "../gamemanager/geometry/ColorRGBA.ts";
import { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import { AssetStore } from "../platform/files/AssetStore.ts";
import { picture, RecordingBatch } from "../skeletal/skeletonFileFixture.ts";
import { KartAssetCache } from "./level/KartAssetCache.ts";
import { paintMap } from "./RaceDrawing.ts";
import { projectRoad, updateRace } from "./RaceStep.ts";
import { race } from "./race.ts";
import { startRace } from "./raceFixture.ts";
import { addDeco } from "./road/DecoSprite.ts";
import { RoadSegment } from "./road/RoadSegment.ts";
import { RoadSegmentManager } from "./road/RoadSegmentManager.ts";
import { countVisibleSegments, slices } from "./road/RoadSlices.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

const FOLDER = "Images/roadAssets/level1";
/**
 * Called without their class from here on, so neither can rely on `this`.
 */
const { getSegment, findSegment } = RoadSegmentManager;

/** Records, for everything drawn, the file name, top and bottom, and where the lowest line begins and ends. */
class AreaBatch extends RecordingBatch {
  readonly areas: { name: string; left: number; top: number; right: number; bottom: number }[] = [];

  override drawTriangles(...drawn: Parameters<RecordingBatch["drawTriangles"]>): void {
    // Has to come first: the corners read next are those that this call records.
    super.drawTriangles(...drawn);
    const corners = this.draws.at(-1)?.corners ?? [];
    const top = Math.min(...corners.map(({ y }) => y));
    const bottom = Math.max(...corners.map(({ y }) => y));
    // Only corners exactly on the lowest line count, so for a road strip, which narrows with
    // distance, left and right are those of its near edge.
    const foot = corners.filter(({ y }) => y === bottom).map(({ x }) => x);
    const name = drawn[0].name.split("/").at(-1) ?? "";
    this.areas.push({ name, left: Math.min(...foot), top, right: Math.max(...foot), bottom });
  }
}

/**
 * Puts the camera at a position without running a step, and returns the drawn areas in the order
 * of painting. The road height under the camera must be set before projecting, and projecting must
 * come before painting, which reads the projected points.
 */
function draw(position: number) {
  TarmacDashMap.position = position;
  TarmacDashMap.roadYAtCamera = findSegment(position).near.worldY;
  projectRoad();
  const batch = new AreaBatch();
  paintMap(batch);
  return batch.areas;
}

function store(...files: string[]) {
  for (const file of files) AssetStore.put(file, picture(240, 120));
}

beforeEach(() => {
  AssetStore.clear();
  RoadSegmentManager.deallocate();
});

test.each([0, 12_000, 20_500, 31_000])(
  "from %d, hills hide the road behind them and nothing is drawn twice",
  (position) => {
    startRace([0, 10, 0, 0, 0], [0, 20, 0, 0, 3], [0, 10, 0, 0, -3], [0, 30, 0, 0, 3], [0, 30, 0, 0, -3]);
    draw(position);
    const count = countVisibleSegments(findSegment(position));
    // Fewer slices than this means that the hills really hid some; otherwise the loop would prove
    // little.
    expect(count).toBeLessThan(69);
    for (let index = 1; index < count; index++) {
      // Each visible slice begins at the height where the one before it ended, so there is neither
      // a gap nor an overlap.
      expect(slices[index]?.near.y).toBeCloseTo(slices[index - 1]?.far.y ?? 0, 6);
    }
  },
);

// The change lies at the near edge of the eleventh segment after the player's, with ten whole ones
// between: 4 + 11 = 15. The count wraps round the end of the road, so 99 + 11 = 110 becomes 10. It
// depends on the player's segment, not on the camera in `from`.
test.each([
  { from: 0, at: 4, change: 15 },
  { from: 95_000, at: 99, change: 10 },
  { from: 85_000, at: 2, change: 13 },
])("the plain road texture begins ten segments ahead of a player on segment $at", ({ from, at, change }) => {
  store(`${FOLDER}/roadTexture.png`, `${FOLDER}/roadTexture_2.png`);
  const player = startRace([0, 100, 0, 0, 0]);
  player.segment = getSegment(at);
  RoadSegmentManager.getInstance().loadRoadTextures("level1");
  const [near, far] = draw(from).filter(({ name }) => name.startsWith("road"));
  expect(near).toMatchObject({ name: "roadTexture.png", bottom: 832 });
  // The far texture ends exactly where the near one begins.
  expect(far).toMatchObject({ name: "roadTexture_2.png", bottom: near?.top });
  expect(near?.top).toBeCloseTo(getSegment(change).near.screenY, 3);
});

// Strips are listed in the order of drawing, with edges in half-widths of the road from its
// centre. The inner edges at 0.98 reach a little under the road, which is drawn last and covers
// them.
test.each([
  {
    textures: ["ground"],
    strips: [
      ["ground", -4, -0.98],
      ["ground", 0.98, 4],
      ["roadTexture", -1, 1],
    ],
  },
  {
    textures: ["ground", "merge"],
    strips: [
      ["merge", -2.5, -0.98],
      ["merge", 0.98, 2.5],
      ["ground", -4, -2.5],
      ["ground", 2.5, 4],
      ["roadTexture", -1, 1],
    ],
  },
])("$textures cover the ground beside the road", ({ textures, strips }) => {
  store(...["roadTexture", ...textures].map((name) => `${FOLDER}/${name}.png`));
  startRace([0, 100, 0, 0, 0]);
  const manager = RoadSegmentManager.getInstance();
  manager.loadRoadTextures("level1");
  // Two tiles of 1.5 half-widths on either side put the edges at 1 + 1.5 = 2.5 and 1 + 2 × 1.5 =
  // 4.
  Object.assign(manager, { groundTileCount: 2, groundTileScale: 1.5 });
  const areas = draw(0).filter(({ bottom }) => bottom === 832);
  // The last area is the road itself; its right edge less the screen's centre, 640, is the unit
  // for the others.
  const halfRoad = (areas.at(-1)?.right ?? 0) - 640;
  const drawn = areas.map(({ name, left, right }) => [
    name,
    (left - 640) / halfRoad,
    (right - 640) / halfRoad,
  ]);
  expect(drawn).toEqual(
    strips.map(([name, left, right]) => [
      `${name}.png`,
      expect.closeTo(Number(left)),
      expect.closeTo(Number(right)),
    ]),
  );
});

/** Puts one decoration on the road, and removes the player. */
function decorate(index: number, offset: number, lower = 0) {
  store("Images/decoImages/arch.png");
  KartAssetCache.loadLevelImages(["Images/decoImages/arch.png"]);
  addDeco(getSegment(index), "Arch", offset, lower, false);
  race.playerCar = null;
}

// Areas are left, top, right and bottom in pixels. Half the road is about 376 wide here, so an
// offset of 1.1 begins at 640 + 1.1 × 376 ≈ 1054, and -1.1 ends at the mirrored 226. An export
// scale of 2 halves width and height but leaves the foot at 553; "none" leaves the size alone.
test.each([
  { place: "across", offset: 0, area: [452, 365, 828, 553] },
  { place: "right of", offset: 1.1, area: [1054, 365, 1429, 553] },
  { place: "left of", offset: -1.1, area: [-149, 365, 226, 553] },
  { place: "half as large right of", offset: 1.1, scale: "2", area: [1054, 459, 1241, 553] },
  { place: "lower right of", offset: 1.1, lower: 10, area: [1069, 381, 1445, 553] },
])("a picture $place the road", ({ offset, scale = "none", lower, area }) => {
  startRace([0, 40, 0, 0, 0]);
  race.exportScales = new DictionaryKeyValue();
  race.exportScales.put("Arch", scale);
  decorate(5, offset, lower);
  const drawn = draw(0).map(({ left, top, right, bottom }) => [left, top, right, bottom].map(Math.round));
  expect(drawn).toEqual([area]);
});

test("distant decorations are hazier than near ones, in the colours of their side", () => {
  startRace([0, 100, 0, 0, 0]);
  const manager = RoadSegmentManager.getInstance();
  manager.groundLightLeft = new ColorRGBA(0, 0, 255);
  manager.groundLightRight = new ColorRGBA(0, 255, 0);
  decorate(60, -2);
  addDeco(getSegment(30), "Arch", 2, 0, false);
  addDeco(getSegment(6), "Arch", 1.1, 0, false);
  const batch = new RecordingBatch();
  // Called for its projection; the recording that is examined comes from the second painting.
  draw(0);
  paintMap(batch);
  // Painting goes from far to near, so the last three draws are the decorations on segments 60, 30
  // and 6.
  const [far = 0, middle = 0, near] = batch.draws
    .slice(-3)
    .map(({ corners }) => (corners[0]?.colour ?? 0) & 0xffffff);
  // Red is the lowest byte and blue the highest of the three. The far one may hold only the blue
  // of the left side, the middle one only the green of the right, and the near one no haze.
  expect([far & 0x00ffff, middle & 0xff00ff, near]).toEqual([0, 0, 0]);
  expect(middle).toBeGreaterThan(0);
  // The shifts bring both colours down to 0 to 255, so that their strengths can be compared.
  expect(far >> 16).toBeGreaterThan(middle >> 8);
});

test.each([
  { tree: "before a kart that left the road", index: 3, x: 1.2, seen: 0.25 },
  { tree: "further on than such a kart", index: 5, x: 1.2, seen: 1 },
  { tree: "beside a kart on the road", index: 3, x: 0.9, seen: 1 },
])("a tree $tree is drawn with an alpha of $seen", ({ index, x, seen }) => {
  const player = startRace([0, 40, 0, 0, 0]);
  decorate(index, 1.2);
  // `decorate` took the player out of the race, and here he is needed.
  race.playerCar = player;
  player.position.x = x * RoadSegment.roadWidth;
  player.speed = 0;
  for (let step = 0; step < 20; step++) updateRace();
  const batch = new RecordingBatch();
  paintMap(batch);
  // The alpha is the top byte. The unsigned shift matters: `>>` would make alphas of 128 and more
  // negative.
  const alphas = batch.draws.map(({ corners }) => (corners[0]?.colour ?? 0) >>> 24);
  expect(Math.min(...alphas) / 255).toBeCloseTo(seen, 1);
});

test("only the top of a decoration behind a crest is drawn", () => {
  startRace([0, 10, 0, 0, 0], [0, 10, 0, 0, 1], [0, 10, 0, 0, -2], [0, 40, 0, 0, 1]);
  decorate(26, 0);
  const [arch] = draw(0);
  const { clipY, near } = getSegment(26);
  expect(arch?.bottom).toBeCloseTo(clipY, 3);
  // Makes sure that the crest hides more than a pixel of the segment, or the check above would
  // also pass on flat ground.
  expect(clipY).toBeLessThan(near.screenY - 1);
});

test.each([
  { index: 80, alpha: 255 },
  { index: 81, alpha: 12.75 },
])("a decoration on segment $index begins with an alpha of $alpha", ({ index, alpha }) => {
  startRace([0, 100, 0, 0, 0]);
  decorate(index, 0);
  draw(75_000);
  // Reads the alpha kept by the decoration after a single painting; 12.75 is a twentieth of 255.
  expect(getSegment(index).decos[0]).toMatchObject({ alpha });
});
