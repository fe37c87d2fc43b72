/** An image on the graphics card. */
export interface Texture {
  /** Size in stored pixels. */
  readonly width: number;
  readonly height: number;
  /** Where the picture came from, for messages. */
  readonly name: string;
  /** Where the batch keeps the texture; it may have moved since. */
  unit: number;
  setFilter(smallerThanStored: TextureFilter, largerThanStored: TextureFilter): void;
  setWrap(horizontal: TextureWrap, vertical: TextureWrap): void;
  /** One more image shows this texture. Whoever makes a texture holds it already. */
  retain(): void;
  /** One image less; the last one frees the texture. */
  release(): void;
  /** Frees the texture at once, whoever shows it. Safe to call twice. */
  dispose(): void;
}

export type TextureFilter = "nearest" | "linear" | "mipMapNearestNearest" | "mipMapLinearLinear";
export type TextureWrap = "clamp" | "repeat" | "mirror";
