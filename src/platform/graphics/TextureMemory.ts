/** Bytes that a phone's graphics card can spare for pictures. */
const ROOM = 160e6;
/** What was drawn so few frames ago may be on the screen. */
const FRAMES_IN_USE = 120;

/** A texture that can leave the graphics card, and comes back by itself when it is drawn. */
export interface StoredTexture {
  readonly bytes: number;
  /** The frame in which it was stored or drawn last. */
  readonly lastUse: number;
  unload(): void;
}

/** Keeps the graphics card from filling up: there, what nobody has drawn for the longest time makes room. */
export class TextureMemory {
  frame = 0;
  bytes = 0;
  private readonly textures = new Set<StoredTexture>();

  add(texture: StoredTexture): void {
    this.textures.add(texture);
    this.bytes += texture.bytes;
  }

  remove(texture: StoredTexture): void {
    if (this.textures.delete(texture)) this.bytes -= texture.bytes;
  }

  /** The card was lost with all that it held. */
  clear(): void {
    this.textures.clear();
    this.bytes = 0;
  }

  startFrame(): void {
    this.frame++;
    if (this.bytes > ROOM) this.makeRoom();
  }

  private makeRoom() {
    const unused = [...this.textures]
      .filter(({ lastUse }) => this.frame - lastUse > FRAMES_IN_USE)
      .sort((a, b) => a.lastUse - b.lastUse);
    for (const texture of unused) {
      if (this.bytes <= ROOM) return;
      this.remove(texture);
      texture.unload();
    }
  }
}
