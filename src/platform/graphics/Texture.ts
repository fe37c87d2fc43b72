/** An image on the graphics card. */
export interface Texture {
  /** Size in stored pixels. */
  readonly width: number;
  readonly height: number;
  /** The path of the picture, for log messages. */
  readonly name: string;
  /** The texture's unit when the batch last used it. Another texture may have it by now. */
  unit: number;
  setFilter(smallerThanStored: TextureFilter, largerThanStored: TextureFilter): void;
  setWrap(horizontal: TextureWrap, vertical: TextureWrap): void;
  /** Adds a user of this texture. Whoever makes a texture is its first user. */
  retain(): void;
  /** Removes a user. The last one frees the texture. */
  release(): void;
  /** Frees the texture at once, even if images still use it. It is safe to call this twice. */
  dispose(): void;
}

export type TextureFilter = "nearest" | "linear" | "mipMapNearestNearest" | "mipMapLinearLinear";
export type TextureWrap = "clamp" | "repeat" | "mirror";
