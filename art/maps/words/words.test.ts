/*
 * Checks the text that comes out for whole maps, menus and scenes. The map words build things,
 * `map` or `menuPart` turns them into products, and `read` takes the text of one product. For
 * maps, `write` goes on to parse that text into lookups by record name. Many expected numbers
 * follow from the size and anchor of the shared `post`.
 */
import { expect, test } from "vitest";
import { parseMap } from "../../../src/gamemanager/map/mapText.ts";
import type { Picture, Product } from "../../workshop.ts";
import {
  act,
  actor,
  animation,
  button,
  cinematic,
  collider,
  figure,
  group,
  image,
  map,
  menuPart,
  surface,
  type Things,
  texture,
  tile,
} from "../mapWorkshop.ts";

const picture = (width: number, height: number, anchor?: Picture["anchor"]): Picture => ({
  width,
  height,
  ...(anchor && { anchor }),
  paint() {},
});
/**
 * The anchor is the middle of the lower edge, so the middle of the picture lies 50 above the place
 * that a test gives.
 */
const post = texture("post", picture(20, 100, [10, 100]));
const flag = figure("flag", { slots: [], animations: { default: {}, wave: {} } });

async function read(products: readonly Product[], ending = ".map"): Promise<string> {
  // The first product whose path has this ending wins. If there is none, or it is no file, the
  // text is empty.
  const product = products.find(({ path }) => path.endsWith(ending));
  return product?.kind === "file" ? String(await product.description()) : "";
}

/** Returns the records by name, without the one for the map's area. */
async function write(...things: Things) {
  const text = await read(map("maps/a/a", { width: 900, height: 900, things }));
  const records = parseMap(text, "", false).slice(1);
  return Object.fromEntries(records.map((record) => [record.get("name"), (key: string) => record.get(key)]));
}

test("a thing is placed by its anchor, within its groups, and refers to others by name", async () => {
  const pole = image(post, [0, 0, 3], { turn: 90, size: 2 });
  const banner = animation(flag, [10, 0], { name: "banner", parent: pole });
  // The groups bring the pole's anchor to (100,200) at depth 3 - 1 = 2. Half its height at size 2
  // is 100, which the turn lays to the right: x is 200. The banner adds up to 100 + 5 + 10 = 115.
  const records = await write(group([100, 200, -1], pole, group([5, 0], banner)));
  // Turned by 90 degrees, the post lies to the right, and so does its middle.
  expect(records["a.image.1"]?.("position")).toBe("(200,200,2)");
  expect(records["a.image.1"]?.("rotation")).toBe("(0,0,-90)");
  expect(records.banner?.("position")).toBe("(115,200,-1)");
  expect(records.banner?.("attributes")).toBe("parent=a.image.1;");
});

test("a tile keeps its size on any shape, and a collider's role stays in its name", async () => {
  const corners = [
    [0, 0],
    [64, 0],
    [64, 32],
    [32, 32],
    [32, 64],
    [0, 64],
  ] as const;
  const records = await write(
    surface(tile("sand", picture(32, 32)), [0, 0], corners),
    collider([0, 0], corners, { name: "rock", role: "hurt" }),
  );
  // Each corner is divided by the tile's 32 units, so (64,32) becomes (2,1).
  expect(records["a.polygon.1"]?.("uvs")).toBe("(0,0),(2,0),(2,1),(1,1),(1,2),(0,2)");
  // An outline with 6 corners splits into 6 - 2 = 4 triangles, with three indices each.
  expect(records["a.polygon.1"]?.("triangles")?.split(",")).toHaveLength(4 * 3);
  expect(records["hurtCollider.rock"]?.("edges")).toBe("(0,1),(1,2),(2,3),(3,4),(4,5),(5,0)");
});

test("a button gets an area to press, and can hold actions within actions", async () => {
  const ask = act("askUser", "-", "Sure?", "No way back", [act("changeView", 525), act("playSound", 157)]);
  const text = await read(menuPart("maps/GUI/a/a", [button(post, post, [40, 50], { actions: [ask] })]));
  const [, key, area] = parseMap(text, "", true);
  expect(key?.get("position")).toBe("(-2673,-687,0)");
  // The inner actions need other separators than the outer one: "#" before their value and "@"
  // between them, where the outer one has ">" and "^".
  expect(key?.get("attributes")).toBe("actions=askUser>-^Sure?^No way back^changeView#525@playSound#157;");
  expect(area?.get("attributes")).toBe("belongsTo=a.button.1;");
  expect(area?.get("bounds")).toBe("(-10,-50,10,50)");
});

test("places in a scene count from where its actors are on the map", async () => {
  const banner = animation(flag, [10, 20, 5], { name: "banner" });
  const fly = actor(banner, {
    move: [
      [0, [0, 0]],
      [1, [100, 0]],
    ],
    play: [[0.5, "wave", 2]],
  });
  const things = [group([100, 0], banner, cinematic([0, 0], [0, 0, 9, 9], [fly], { name: "scene" }))];
  const { actors } = JSON.parse(
    await read(map("maps/a/a", { width: 900, height: 900, things }), "Snippets/scene.json"),
  );
  // The banner stands at 100 + 10 = 110 on the map, and the move adds 100. Times are written in
  // sixtieths of a second, so 1 becomes 60 and 0.5 becomes 30.
  expect(actors.banner.Location[1]).toMatchObject({ time: 60, x: 210, y: 20, z: 5 });
  expect(actors.banner.gameAction).toEqual([{ time: 30, action: "animation|wave|2|1" }]);
});

const lost = image(post, [1, 2]);
/**
 * Refers to `lost` without placing it, so each case decides whether `lost` is on the map never,
 * once or twice.
 */
const flat = (x: number) => image(post, [x, 0], { parent: lost });
test.each<[string, Things, sentence: string]>([
  ["isn't there", [flat(0)], "the image at 1, -48, which isn't on this map"],
  ["is there twice", [lost, group([9, 9], lost), flat(0)], "which stands in several places"],
  ["can't be written", [image(post, [0, 0], { data: "a=b" })], "can't hold"],
  ["has no place", [image(post, [Number.NaN, 0])], "NaN is no number"],
])("a thing that %s is a mistake", async (_, things, sentence) => {
  // `write` is async, so a mistake thrown while the map is built arrives as a rejection too.
  await expect(write(...things)).rejects.toThrow(sentence);
});
