import { PackedPicture } from "./PackedPicture.ts";

export function readPictureSize(type: string): { width: number; height: number } {
  const [width = 0, height = 0] = type.split(";")[1]?.split("x").map(Number) ?? [];
  return { width, height };
}

/** True if the file is complete. Each format says where its file ends. */
export function isWholePicture(file: ArrayBuffer): boolean {
  const bytes = new DataView(file);
  const size = file.byteLength;
  if (size < 12) return false;
  const isWebP = bytes.getUint32(0) === 0x52494646 && bytes.getUint32(4, true) + 8 === size;
  const isPng = bytes.getUint32(size - 8) === 0x49454e44;
  const isJpeg = bytes.getUint16(size - 2) === 0xffd9;
  return isWebP || isPng || isJpeg;
}

/** A picture in the form in which it was downloaded. */
export class PictureFile extends PackedPicture {
  /** `type` comes from the asset list and includes the size, such as "image/webp;1280x720". */
  constructor(
    private readonly file: ArrayBuffer,
    type: string,
  ) {
    const { width, height } = readPictureSize(type);
    super(width, height);
  }

  protected open(width: number, height: number): Promise<ImageBitmap> {
    const options: ImageBitmapOptions = { premultiplyAlpha: "premultiply" };
    if (width < this.width || height < this.height)
      Object.assign(options, { resizeWidth: width, resizeHeight: height, resizeQuality: "high" });
    return createImageBitmap(new Blob([this.file]), options);
  }
}
