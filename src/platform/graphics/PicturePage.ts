import { PackedPicture } from "../files/PackedPicture.ts";

export interface PagePart {
  readonly picture: PackedPicture | ImageBitmap;
  readonly x: number;
  readonly y: number;
}

/**
 * Each picture's edge is drawn again one pixel further out, so that the empty space between two pictures never shows.
 */
const RIM = [
  [-1, 0],
  [1, 0],
  [0, -1],
  [0, 1],
] as const;

/** A page with several pictures. It is drawn whenever the graphics card needs it. */
export class PicturePage extends PackedPicture {
  constructor(
    private readonly parts: readonly PagePart[],
    margin: number,
  ) {
    super(
      margin + Math.max(0, ...parts.map(({ picture, x }) => x + picture.width)),
      margin + Math.max(0, ...parts.map(({ picture, y }) => y + picture.height)),
    );
  }

  protected async open(width: number, height: number): Promise<ImageBitmap> {
    const canvas = Object.assign(document.createElement("canvas"), { width, height });
    const context = canvas.getContext("2d");
    if (!context) throw new Error("There is no room for another canvas.");
    context.scale(width / this.width, height / this.height);
    await Promise.all(this.parts.map((part) => drawPart(context, part)));
    return createImageBitmap(canvas, { premultiplyAlpha: "premultiply" });
  }
}

async function drawPart(context: CanvasRenderingContext2D, { picture, x, y }: PagePart): Promise<void> {
  const image = picture instanceof PackedPicture ? await picture.unpack() : picture;
  if (!image) return;
  for (const [right, down] of RIM) context.drawImage(image, x + right, y + down);
  context.clearRect(x, y, image.width, image.height);
  context.drawImage(image, x, y);
  if (image !== picture) image.close();
}
