/*
 * Checks how images are drawn, loaded and packed, without a graphics card. Textures come from the
 * default maker, which knows only their sizes, so the expected values are positions and texture
 * coordinates. Each drawing goes through a real batch into a small substitute for the card, which
 * writes down the vertices it receives. The asset store and the static state of Bitmap are shared
 * by all tests, so both are set up anew before each one.
 */
import { beforeEach, describe, expect, test, vi } from "vitest";
import { Debug } from "../Debug.ts";
import { AssetStore } from "../files/AssetStore.ts";
import { PlatformService } from "../page/PlatformService.ts";
import type { Batch } from "./Batch.ts";
import { Bitmap } from "./Bitmap.ts";
import { ImagePlace } from "./ImageDrawing.ts";
import { PolygonBatch, STORED_WORDS } from "./PolygonBatch.ts";
import { SpriteFrame } from "./SpriteFrame.ts";

const picture = (width: number, height: number): ImageBitmap => ({ width, height, close() {} });

/** Returns the vertices that reach the graphics card, each as "x,y:u,v". */
function drawn(draw: (batch: Batch) => void): string {
  const corners: string[] = [];
  const batch = new PolygonBatch({
    textureUnits: 4,
    clear() {},
    draw({ vertices, vertexCount }) {
      for (let at = 0; at < vertexCount * STORED_WORDS; at += STORED_WORDS) {
        // The third stored word is skipped, so colours never show up in the expected corners.
        // Rounding to three places hides the small errors of 32-bit floats.
        const [x, y, , u, v] = Array.from(vertices.subarray(at, at + 5), (value) => Number(value.toFixed(3)));
        corners.push(`${x},${y}:${u},${v}`);
      }
    },
  });
  draw(batch);
  batch.end();
  return corners.join(" ");
}

// The pixel must be in the store before `_initStatic` loads it, because rectangles and lines are
// drawn with it.
beforeEach(() => {
  AssetStore.clear();
  AssetStore.put("donotdelete/pixel.png", picture(1, 1));
  AssetStore.put("art/sign.png", picture(40, 20));
  Bitmap._initStatic();
});

test.each(["art/sign", "/art/sign.png", "Content/art/sign", "art//sign"])(
  "%s names the same file",
  (path) => {
    expect(new Bitmap(path).width).toBe(40);
  },
);

test.each<{ what: string; draw: (batch: Batch, sign: Bitmap) => void; corners: string }>([
  {
    what: "an image stands upright",
    draw: (batch, sign) => Bitmap.drawBitmapScaled(batch, sign, 10.5, 5, 2),
    corners: "10.5,5:0,0 10.5,45:0,1 90.5,45:1,1 90.5,5:1,0",
  },
  {
    what: "an image turns anticlockwise about its origin",
    // The 100.9 is cut to 100, so the pivot lies at (120, 110). The top left corner is 20 left of
    // it and 10 above; a quarter turn anticlockwise puts it 10 left and 20 below, at (110, 130).
    draw: (batch, sign) =>
      Bitmap.drawBitmapTransformed(batch, sign, 100.9, 100, 20, 10, 90, 1, 1, 9, 9, 9, 9),
    corners: "110,130:0,0 130,130:0,1 130,90:1,1 110,90:1,0",
  },
  {
    what: "a part of negative width is mirrored",
    // The part starts at column 30 and runs back to column 10, so u goes from 30 / 40 = 0.75 to
    // 0.25, while the drawn width stays 20.
    draw: (batch, sign) =>
      Bitmap.drawBitmapFull(batch, sign, 0, 0, 30, 5, -20, 10, 9, 9, 9, 9, 0, 0, 0, 1, 1),
    corners: "0,0:0.75,0.25 0,10:0.75,0.75 20,10:0.25,0.75 20,0:0.25,0.25",
  },
  {
    what: "a rectangle starts on a whole pixel and keeps its width",
    draw: (batch) => Bitmap.fillRectF(batch, 10.7, 5.2, 3.5, 2, 9, 9, 9, 9),
    corners: "10,5:0,0 10,7:0,1 13.5,7:1,1 13.5,5:1,0",
  },
  {
    what: "a line reaches its end",
    // The line is 50 long, so its thickness of 5 becomes the step (-4, 3) at a right angle to it.
    // The thickness lies on one side of the given points only.
    draw: (batch) => Bitmap.drawLine(batch, 0, 0, 30, 40, 5, 9, 9, 9, 9),
    corners: "0,0:0,0 -4,3:0,1 26,43:1,1 30,40:1,0",
  },
  {
    what: "a strip of a frame lies where the frame does",
    draw(batch, sign) {
      const frame = Object.assign(new SpriteFrame(), { image: sign, offsetX: 3, offsetY: 4 });
      // Left is 100.5 + 3 - 10 = 93.5, cut to 93. Top is 50 + 4 * 2 - 20 = 38, since scaleY
      // stretches the frame's vertical offset too.
      Bitmap.drawSpriteFrameRegion(batch, frame, 100.5, 50, 10, 20, 0, 0, 2, { x: 10, y: 20 });
    },
    corners: "93,38:0,0 93,78:0,1 103,78:0.25,1 103,38:0.25,0",
  },
  {
    what: "a polygon reads its own part of a sheet, from the top",
    draw(batch, sign) {
      const part = Bitmap.createSubBitmap(sign, 20, 10, 20, 10);
      const vertices = Float32Array.of(0, 0, 0, 0, 0, 10, 0, 0, 1, 0, 0, 10, 0, 0, 1);
      // Scaling comes before turning: the vertex (10, 0) becomes (20, 0), then (0, -20), and lands
      // at (50, 30).
      const place = Object.assign(new ImagePlace(2), { x: 50, y: 50, rotation: 90, scaleY: 1 });
      Bitmap.drawTexturedPolygon(batch, vertices, Uint16Array.of(0, 1, 2), part, place);
    },
    corners: "50,50:0.5,0.5 50,30:1,0.5 60,50:0.5,1",
  },
  {
    what: "a sweep to three o'clock is the upper right quarter",
    // The sweep runs clockwise from twelve o'clock. It is a fan about the centre (120, 10), split
    // at the image's corner (140, 0), hence two triangles.
    draw: (batch, sign) => Bitmap.drawSweep(batch, sign, 100, 0, 90),
    corners: "120,10:0.5,0.5 120,0:0.5,0 140,0:1,0 120,10:0.5,0.5 140,0:1,0 140,10:1,0.5",
  },
  {
    what: "a disposed image draws nothing",
    draw(batch, sign) {
      Bitmap.dispose(sign);
      Bitmap.drawBitmapScaled(batch, sign, 0, 0, 1);
    },
    corners: "",
  },
])("$what", ({ draw, corners }) => {
  expect(drawn((batch) => draw(batch, new Bitmap("art/sign")))).toBe(corners);
});

describe("sheets", () => {
  const list = (width: string) =>
    `<sheet>
    <spr name="a" x="0" y="0" w="10" h="20" fx="1" fy="-2" fw="30" fh="25"/>
    <spr name="b" x="10" y="0" w="${width}" h="10" fx="0" fy="0" fw="30" fh="25"/></sheet>`;

  test("frames keep the order and the places of their list", () => {
    AssetStore.put("art/sign.sprites", list("30"));
    expect(SpriteFrame.loadFrames("art/sign/")).toMatchObject([
      { image: { path: "art/sign.png/a", width: 10 }, offsetX: 1, offsetY: -2, frameHeight: 25 },
      { image: { path: "art/sign.png/b", height: 10, sprite: { u: 0.25, v2: 0.5 } } },
    ]);
    AssetStore.put("art/sign.sprites", list("3.5"));
    expect(() => SpriteFrame.loadFrames("art/sign")).toThrow('w="3.5"');
  });

  test("an image that is disposed of twice releases a shared texture only once", () => {
    const sheet = new Bitmap("art/sign");
    if (!sheet.texture) throw new Error("There is no texture.");
    const [retain, release] = [vi.spyOn(sheet.texture, "retain"), vi.spyOn(sheet.texture, "release")];
    const part = Bitmap.createSubBitmap(sheet, 0, 0, 5, 5);
    Bitmap.dispose(part);
    // The first call has set the part's texture to null, so this one finds nothing to release. A
    // second release would count against the sheet, which still uses the texture.
    Bitmap.dispose(part);
    expect([retain.mock.calls.length, release.mock.calls.length]).toEqual([1, 1]);
  });
});

describe("packages", () => {
  function putAtlas(path: string, file: string, regions: Record<string, [number, number, number, number]>) {
    const listed = Object.entries(regions).map(([name, [x, y, w, h]]) => ({ name, page: 0, x, y, w, h }));
    AssetStore.put(path, JSON.stringify({ pages: [{ file }], regions: listed }));
  }

  beforeEach(() => {
    AssetStore.put("art/page.png", picture(200, 100));
    putAtlas("art/package.atlas", "page.png", { sign: [0, 0, 40, 20], "van/skeleton": [100, 50, 100, 50] });
    Bitmap.loadPackage("/art/package.png");
    Bitmap.loadPackage("nowhere/package");
  });

  test("an image comes from a loaded package, but a road's texture never does", () => {
    expect(new Bitmap("art/sign").texture?.name).toBe("art/page.png");
    expect(new Bitmap("art/sign", true).texture?.name).toBe("art/sign.png");
    Bitmap.disposePackages();
    expect(new Bitmap("art/sign").texture?.name).toBe("art/sign.png");
  });

  test("the pictures of a folder are packed at run time, but not repeating surfaces and pages", () => {
    const show = vi.fn();
    PlatformService.dialogs = { show, showWithImage: show };
    const sizes = { hill: [40, 10], "sky/cloud": [100, 50], "toy/skeleton": [8, 8], font: [8, 8] };
    for (const [name, [width = 0, height = 0]] of Object.entries(sizes))
      AssetStore.put(`land/gameData/${name}.png`, picture(width, height));
    AssetStore.put("land/gameData/grass.tex", picture(64, 64));
    for (const list of ["toy/skeleton.atlas", "font.sprites"]) AssetStore.put(`land/gameData/${list}`, "");
    Bitmap.packFolder("land/gameData");

    // The page keeps 12 pixels free around and between the pictures. The cloud is placed first
    // although the hill is listed first, so the hill starts at 12 + 100 + 12 = 124.
    const page = { width: 12 + 100 + 12 + 40 + 12, height: 12 + 50 + 12 };
    const hill = Bitmap.findInPackages("land/gameData/hill");
    expect(hill).toMatchObject({ texture: page, u: 124 / page.width, v: 12 / page.height, regionWidth: 40 });
    expect(new Bitmap("land/gameData/sky/cloud").texture).toBe(hill?.texture);
    for (const own of ["toy/skeleton.png", "font.png", "grass.tex"])
      expect(new Bitmap(`land/gameData/${own}`).texture?.name).toBe(`land/gameData/${own}`);
    expect(show).not.toHaveBeenCalled();

    // Without a graphics card, the longest side of a texture is 4096. Two of these pictures fit
    // above each other, as 12 + 2000 + 12 + 2000 + 12 = 4036, but the third needs another page.
    for (const land of [1, 2, 3]) AssetStore.put(`wide/gameData/${land}.png`, picture(3000, 2000));
    Bitmap.packFolder("wide/gameData");
    expect(Bitmap.findInPackages("wide/gameData/3")?.texture).not.toBe(
      Bitmap.findInPackages("wide/gameData/1")?.texture,
    );
    expect(show).toHaveBeenCalledOnce();
    Bitmap.disposePackages();
    expect(Bitmap.isPacked("land/gameData/hill")).toBe(false);
  });

  test("pictures that a view packs share pages until the player leaves it", () => {
    const report = vi.spyOn(Debug, "reportGameError").mockReturnValue();
    Bitmap.createRuntimeAtlases();
    const atlas = Bitmap.runtimeAtlases.get("HUD");
    for (const name of ["heart", "coin"]) atlas?.pack(name, picture(30, 20));
    // A picture 2100 pixels wide is refused, and the accepted ones have no texture until
    // `updateTextureAtlas` builds the page.
    expect([atlas?.pack("sky", picture(2100, 20)), atlas?.atlas.textures.length]).toEqual([false, 0]);
    atlas?.updateTextureAtlas();
    expect(atlas?.atlas.findRegion("coin")?.texture).toMatchObject({
      width: 2 + 30 + 2 + 30 + 2,
      height: 24,
    });
    Bitmap.disposeRuntimeAtlases();
    expect([atlas?.atlas.findRegion("coin"), Bitmap.runtimeAtlases.size]).toEqual([null, 0]);
    for (const _ of [1, 2]) Bitmap.createRuntimeAtlases();
    expect(report).toHaveBeenCalledOnce();
  });

  test("an atlas whose page is in a package is drawn from there", () => {
    AssetStore.put("art/van/skeleton.png", picture(100, 50));
    putAtlas("art/van/skeleton.atlas", "skeleton.png", { wheel: [50, 0, 50, 25] });
    // The package holds the skeleton's page at (100, 50), so the wheel, at (50, 0) within it, lies
    // at (150, 50) of the 200 x 100 page: u = 0.75 and v = 0.5.
    const wheel = Bitmap.loadTextureAtlas("art/van//skeleton.atlas").findRegion("wheel");
    expect(wheel).toMatchObject({ texture: { name: "art/page.png" }, u: 0.75, v: 0.5, u2: 1, v2: 0.75 });
  });
});
