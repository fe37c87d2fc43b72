import { GraphicsDevice } from "./GraphicsDevice.ts";
import { type PagePart, PicturePage } from "./PicturePage.ts";
import { RuntimePackerTextureAtlas } from "./RuntimePackerTextureAtlas.ts";

type Source = PagePart["picture"];

/** Packs pictures onto shared pages while the game runs, so that fewer textures are in use. */
export class RuntimePacker {
  readonly atlas = new RuntimePackerTextureAtlas();
  private readonly pictures = new Map<string, Source>();

  constructor(
    private readonly pageWidth = 4096,
    private readonly pageHeight = 4096,
    /** The empty space between two pictures, in pixels. */
    private readonly padding = 12,
  ) {}

  /** Adds a picture. Returns false if it is too large for a page. */
  pack(name: string, picture: Source): boolean {
    if (this.pictures.has(name)) throw new Error(`A picture "${name}" was packed before.`);
    const { pageWidth, pageHeight, padding } = this;
    if (picture.width + 2 * padding > pageWidth || picture.height + 2 * padding > pageHeight) return false;
    this.pictures.set(name, picture);
    return true;
  }

  /** Makes textures of the pictures added since the last call. They are placed in rows, the highest pictures first. */
  updateTextureAtlas(): void {
    const waiting = [...this.pictures].sort(([, a], [, b]) => b.height - a.height);
    this.pictures.clear();
    while (waiting.length > 0) this.addPage(waiting);
  }

  dispose(): void {
    this.pictures.clear();
    this.atlas.dispose();
  }

  /** Fills one page with as many pictures as fit. */
  private addPage(waiting: [name: string, picture: Source][]): void {
    const { pageWidth, pageHeight, padding } = this;
    const parts = [];
    let [x, y, rowBottom] = [padding, padding, 0];
    for (let next = waiting[0]; next; next = waiting[0]) {
      const [name, picture] = next;
      const { width, height } = picture;
      if (x + width + padding > pageWidth) [x, y] = [padding, rowBottom + padding];
      if (y + height + padding > pageHeight) break;
      parts.push({ name, picture, x, y });
      x += width + padding;
      rowBottom = Math.max(rowBottom, y + height);
      waiting.shift();
    }
    const page = GraphicsDevice.createTexture("packed while playing", new PicturePage(parts, padding));
    this.atlas.textures.push(page);
    for (const { name, picture, x, y } of parts)
      this.atlas.addRegion(name, page, x, y, picture.width, picture.height);
  }
}
