/*
 * Builds small skeletons for tests and records what gets drawn. The first functions describe parts
 * of a skeleton file, and `file` puts them together. `read` turns such a description into bytes
 * and reads them back, so tests go through the real writer and reader, and `pose` makes a skeleton
 * from the result. `store` puts the bytes into the `AssetStore` instead, for code that loads its
 * own files. `RecordingBatch` takes the place of a real batch and keeps the drawn corners for
 * comparison.
 */
import type {
  FileAnimation,
  FileBone,
  FileIk,
  FileSkinEntry,
  FileSlot,
  FileTransform,
  SkeletonFile,
} from "../../tools/assets/skeleton/SkeletonFile.ts";
import { writeSkeleton } from "../../tools/assets/skeleton/writeSkeleton.ts";
import { AssetStore } from "../platform/files/AssetStore.ts";
import type { Batch, Quad } from "../platform/graphics/Batch.ts";
import { GraphicsDevice } from "../platform/graphics/GraphicsDevice.ts";
import type { Texture } from "../platform/graphics/Texture.ts";
import { TextureAtlas } from "../platform/graphics/TextureAtlas.ts";
import { SkeletonBinary } from "./reading/SkeletonBinary.ts";
import { Skeleton } from "./Skeleton.ts";
import type { SkeletonData } from "./SkeletonData.ts";

// Small skeletons for tests. Whatever a test doesn't set has a plain default.

export const picture = (width: number, height: number): ImageBitmap => ({ width, height, close() {} });

/**
 * `parent` is the index of a bone in the file's list, or -1 for the root. As in the other
 * builders, `more` is spread last, so it wins over each default.
 */
export function bone(name: string, parent: number, more: Partial<FileBone> = {}): FileBone {
  const still = { rotation: 0, x: 0, y: 0, scaleX: 1, scaleY: 1, shearX: 0, shearY: 0, length: 0 };
  return { name, parent, ...still, ...more };
}

/**
 * The attachment has the slot's name by default, so a `region` entry with that name is what the
 * slot shows.
 */
export function slot(name: string, ofBone: number, more: Partial<FileSlot> = {}): FileSlot {
  return { name, bone: ofBone, colour: 0xffffffff, attachment: name, blend: 0, ...more };
}

/** A picture of 10 x 10 pixels, centred on its bone. */
export function region(ofSlot: number, name: string, colour = 0xffffffff): FileSkinEntry {
  const still = { rotation: 0, x: 0, y: 0, scaleX: 1, scaleY: 1, width: 10, height: 10 };
  // Whatever its name, each entry uses the picture "square", the only one that `makeAtlas`
  // provides.
  return { slot: ofSlot, name, attachment: { kind: "region", region: "square", colour, ...still } };
}

/** Makes one or two bones point at the bone `target`. */
export function reach(bones: number[], target: number, more: Partial<FileIk> = {}): FileIk {
  const rigid = { compress: false, stretch: false, uniform: false };
  return { name: "reach", order: 0, bones, target, mix: 1, softness: 0, bend: 1, ...rigid, ...more };
}

/** Lets a bone take over from the bone `target` what `more.mixes` says. */
export function follow(follower: number, target: number, more: Partial<FileTransform> = {}): FileTransform {
  // All mixes are 0, so the constraint takes over nothing until a test sets some. `as const` keeps
  // the lists as tuples of fixed length, where they would otherwise widen to `number[]`.
  const still = { local: false, relative: false, offsets: [0, 0, 0, 0, 0, 0], mixes: [0, 0, 0, 0] } as const;
  return { name: "follow", order: 0, bones: [follower], target, ...still, ...more };
}

export function animation(name: string, more: Partial<FileAnimation>): FileAnimation {
  const nothing = {
    slots: [],
    bones: [],
    ik: [],
    transforms: [],
    paths: [],
    deforms: [],
    drawOrder: [],
    events: [],
  };
  // A list in `more` replaces the empty one as a whole.
  return { name, ...nothing, ...more };
}

export function file(more: Partial<SkeletonFile>): SkeletonFile {
  const nothing = {
    slots: [],
    ik: [],
    transforms: [],
    paths: [],
    entries: [],
    skins: [],
    events: [],
    animations: [],
  };
  // The root has index 0. A test that passes `bones` replaces this list and must bring its own
  // root.
  return { bones: [bone("root", -1)], ...nothing, ...more };
}

/** A page with one picture on it. */
function makeAtlas(): TextureAtlas {
  const atlas = new TextureAtlas();
  const texture = GraphicsDevice.createTexture("page", picture(100, 100));
  // On the page of 100 x 100 the picture covers 0.2 to 0.3 in one direction and 0.4 to 0.5 in the
  // other, so mixed-up axes show in a test.
  atlas.addRegion("square", texture, 20, 40, 10, 10);
  return atlas;
}

export function readBytes(bytes: Uint8Array, scale = 1): SkeletonData {
  const reader = new SkeletonBinary(makeAtlas());
  // Must come before `readBytes`, because distances are scaled while they are read.
  reader.setScale(scale);
  return reader.readBytes(bytes, "test");
}

/** Writes a skeleton file and reads it, because the game's own skeletons also come from files. */
export function read(more: Partial<SkeletonFile>, scale = 1): SkeletonData {
  return readBytes(writeSkeleton(file(more)), scale);
}

export function pose(more: Partial<SkeletonFile>): Skeleton {
  const skeleton = new Skeleton(read(more));
  // Works out the bones' world positions, so that a test can check them without a further call.
  skeleton.updateWorldTransform();
  return skeleton;
}

/** Stores a skeleton with these animations where the game looks for it. */
export function store(folder: string, ...animations: FileAnimation[]): void {
  // The page's name must match the key of the picture stored below. The atlas has no regions,
  // which is enough because this skeleton has no skins.
  AssetStore.put(`${folder}/skeleton.atlas`, JSON.stringify({ pages: [{ file: "page.png" }], regions: [] }));
  AssetStore.put(`${folder}/page.png`, picture(8, 8));
  // Gives the animations an event that their keys can refer to.
  const events = [{ name: "step", int: 0, float: 0, text: "" }];
  AssetStore.put(`${folder}/skeleton.skel`, writeSkeleton(file({ events, animations })));
}

export interface Corner {
  readonly x: number;
  readonly y: number;
  /** 0xaabbggrr */
  readonly colour: number;
  readonly u: number;
  readonly v: number;
}

/** Records what is drawn: the blend factors of each call, and the corners of its triangles, three by three. */
export class RecordingBatch implements Batch {
  readonly draws: { blend: string; corners: Corner[] }[] = [];
  renderCalls = 0;
  /**
   * Has the form that `setBlendFunction` produces: the factors 1 and 771 become "1,771".
   */
  blend = "770,771";

  setBlendFunction(...factors: [source: number, destination: number]): void {
    this.blend = factors.join();
  }

  drawTriangles(
    _texture: Texture,
    vertices: Float32Array,
    _floats: number,
    triangles: Uint16Array,
    count: number,
  ): void {
    // The colour is four packed bytes in the place of a float. A second view of the same memory
    // reads them as a whole number.
    const bits = new DataView(vertices.buffer, vertices.byteOffset);
    // Only the first `count` indices belong to this call. The corners are copied as plain numbers,
    // so the caller may reuse its arrays afterwards.
    const corners = Array.from(triangles.subarray(0, count), (vertex) => {
      // A vertex takes five floats, or 20 bytes: x, y, colour, u, v. The gap in the pattern skips
      // the colour. Vertex 2 starts at float 10, and its colour at byte 48.
      const [x = 0, y = 0, , u = 0, v = 0] = vertices.subarray(vertex * 5, vertex * 5 + 5);
      return { x, y, colour: bits.getUint32(vertex * 20 + 8, true), u, v };
    });
    this.draws.push({ blend: this.blend, corners });
  }
  drawSprite(sprite: Quad): void {
    this.drawQuad(sprite.texture, sprite.getCorners());
  }

  drawQuad(texture: Texture, vertices: Float32Array): void {
    // Four corners of five floats make 20. The two triangles share the diagonal from corner 0 to
    // corner 2, so each quad is recorded as six corners.
    this.drawTriangles(texture, vertices, 20, Uint16Array.of(0, 1, 2, 2, 3, 0), 6);
  }

  /**
   * Nothing is collected for later, so these calls have no work to do, and `draws` is up to date
   * after each drawing call.
   */
  startFrame(): void {}
  begin(): void {}
  end(): void {}
  flush(): void {}
  setProjection(): void {}
  setShader(): void {}
  getShader = () => "default" as const;
}
