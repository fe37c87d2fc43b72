import { AssetStore } from "../files/AssetStore.ts";
import { GraphicsDevice } from "./GraphicsDevice.ts";
import type { Texture } from "./Texture.ts";
import type { AtlasRegion, TextureRegion } from "./TextureRegion.ts";

/** The content of an ".atlas" file. Pixels are counted from the page's top left corner. */
interface AtlasFile {
  /** A file beside the atlas, or from the root if it begins with "/". Its picture may have more pixels than w x h. */
  pages: { file: string; w?: number }[];
  regions: {
    name: string;
    page: number;
    x: number;
    y: number;
    w: number;
    h: number;
    /** The width trimmed off the left and the height trimmed off the bottom, and the size before that. */
    ox?: number;
    oy?: number;
    ow?: number;
    oh?: number;
    rot?: boolean;
  }[];
}

/** Named regions on a few shared textures. */
export class TextureAtlas {
  /**
   * Pictures that are seen from far away need smaller copies of their pages, which take a third more memory. Pictures
   * in these folders are always seen from near.
   */
  static readonly nearFolders: string[] = [];

  readonly regions: AtlasRegion[] = [];
  readonly textures: Texture[] = [];
  private readonly byName = new Map<string, AtlasRegion>();

  /** Reads an ".atlas" file and the page images beside it. */
  static load(path: string): TextureAtlas {
    const text = AssetStore.getText(path);
    if (text === null) throw new Error(`Atlas not found: ${path}`);
    const file = JSON.parse(text) as AtlasFile;
    const folder = path.slice(0, path.lastIndexOf("/") + 1);
    const hasMipMaps = !TextureAtlas.nearFolders.some((near) => folder.includes(near));
    const atlas = new TextureAtlas();
    for (const page of file.pages) {
      const isFromRoot = page.file.startsWith("/");
      const texture = GraphicsDevice.loadTexture(isFromRoot ? page.file.slice(1) : folder + page.file);
      if (hasMipMaps) texture.setFilter("mipMapLinearLinear", "linear");
      atlas.textures.push(texture);
    }
    for (const { name, page, x, y, w, h, ox, oy, ow, oh, rot } of file.regions) {
      const texture = atlas.textures[page];
      if (!texture) throw new Error(`Atlas ${path}: ${name} lies on page ${page}, which is missing`);
      const region = atlas.addRegion(name, texture, x, y, w, h, file.pages[page]?.w);
      region.offsetX = ox ?? 0;
      region.offsetY = oy ?? 0;
      region.originalWidth = ow ?? region.packedWidth;
      region.originalHeight = oh ?? region.packedHeight;
      region.rotate = rot ?? false;
    }
    return atlas;
  }

  addRegion(
    name: string,
    texture: Texture,
    x: number,
    y: number,
    width: number,
    height: number,
    pageWidth = texture.width,
  ): AtlasRegion {
    const pageHeight = (texture.height * pageWidth) / texture.width;
    const region: AtlasRegion = {
      name,
      texture,
      u: x / pageWidth,
      v: y / pageHeight,
      u2: (x + width) / pageWidth,
      v2: (y + height) / pageHeight,
      regionWidth: width,
      regionHeight: height,
      offsetX: 0,
      offsetY: 0,
      packedWidth: width,
      packedHeight: height,
      originalWidth: width,
      originalHeight: height,
      rotate: false,
    };
    this.regions.push(region);
    if (!this.byName.has(name)) this.byName.set(name, region);
    return region;
  }

  /** Makes the atlas use this part of another texture in place of its own single page. */
  moveTo(page: TextureRegion): void {
    const across = page.u2 - page.u;
    const down = page.v2 - page.v;
    for (const region of this.regions) {
      region.texture = page.texture;
      region.u = page.u + region.u * across;
      region.u2 = page.u + region.u2 * across;
      region.v = page.v + region.v * down;
      region.v2 = page.v + region.v2 * down;
    }
    page.texture.retain();
    this.releaseTextures();
    this.textures.push(page.texture);
  }

  findRegion(name: string): AtlasRegion | null {
    return this.byName.get(name) ?? null;
  }

  /** Releases the pages. They stay on the graphics card as long as an image uses a part of them. */
  dispose(): void {
    this.releaseTextures();
    this.regions.length = 0;
    this.byName.clear();
  }

  private releaseTextures(): void {
    for (const texture of this.textures) texture.release();
    this.textures.length = 0;
  }
}
