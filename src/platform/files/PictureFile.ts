import { PackedPicture } from "./PackedPicture.ts";

/** The first bytes of every PNG file, and where its width and height stand. */
const SIGNATURE = [0x89, 0x50, 0x4e, 0x47];
const WIDTH_AT = 16;
const HEIGHT_AT = 20;

/** A picture as it came over the network. */
export class PictureFile extends PackedPicture {
  constructor(private readonly file: ArrayBuffer) {
    const bytes = new DataView(file);
    if (SIGNATURE.some((byte, at) => bytes.getUint8(at) !== byte)) throw new Error("This is no PNG file.");
    super(bytes.getUint32(WIDTH_AT), bytes.getUint32(HEIGHT_AT));
  }

  protected open(width: number, height: number): Promise<ImageBitmap> {
    const options: ImageBitmapOptions = { premultiplyAlpha: "premultiply" };
    if (width < this.width || height < this.height)
      Object.assign(options, { resizeWidth: width, resizeHeight: height, resizeQuality: "high" });
    return createImageBitmap(new Blob([this.file]), options);
  }
}
