import { AssetStore } from "../files/AssetStore.ts";
import type { PackedPicture } from "../files/PackedPicture.ts";
import type { Texture, TextureFilter, TextureWrap } from "./Texture.ts";

/** A picture that can be sent to the graphics card. */
export type Picture = ImageBitmap | HTMLImageElement | HTMLCanvasElement | OffscreenCanvas;

/** Makes textures. The page plugs in the graphics card. Without one, textures have a size but no pixels. */
export interface TextureMaker {
  /** The longest side that a texture may have, in pixels. */
  readonly maxTextureSize: number;
  /** Makes a texture. If the picture is packed, its pixels arrive a moment later. */
  createTexture(name: string, picture: Picture | PackedPicture): Texture;
  /** Returns a copy of what `draw` puts on the screen, or null while the page is hidden. */
  photograph?(draw: () => void): Texture | null;
}

/** A texture without pixels, for games that run without a screen. */
class SizeOnlyTexture implements Texture {
  readonly name: string;
  readonly width: number;
  readonly height: number;
  unit = 0;

  constructor(name: string, width: number, height: number) {
    this.name = name;
    this.width = width;
    this.height = height;
  }

  setFilter(_smallerThanStored: TextureFilter, _largerThanStored: TextureFilter): void {}
  setWrap(_horizontal: TextureWrap, _vertical: TextureWrap): void {}
  retain(): void {}
  release(): void {}
  dispose(): void {}
}

/** Makes textures on the graphics card that is plugged in. */
export class GraphicsDevice {
  private static maker: TextureMaker = {
    maxTextureSize: 4096,
    createTexture: (name, picture) => new SizeOnlyTexture(name, picture.width, picture.height),
  };

  static plugIn(maker: TextureMaker): void {
    GraphicsDevice.maker = maker;
  }

  static get maxTextureSize(): number {
    return GraphicsDevice.maker.maxTextureSize;
  }

  static createTexture(name: string, picture: Picture | PackedPicture): Texture {
    return GraphicsDevice.maker.createTexture(name, picture);
  }

  static photograph(draw: () => void): Texture | null {
    return GraphicsDevice.maker.photograph?.(draw) ?? null;
  }

  /** Makes a texture from a loaded image file. */
  static loadTexture(path: string): Texture {
    const picture = AssetStore.getImage(path);
    if (!picture) throw new Error(`Image not found: ${path}`);
    return GraphicsDevice.createTexture(path, picture);
  }
}
