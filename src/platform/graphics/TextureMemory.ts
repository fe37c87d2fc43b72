/** Bytes that a phone's graphics card can spare for pictures. */
const ROOM = 160e6;
/** What was drawn so few frames ago may be on the screen. */
const FRAMES_IN_USE = 120;

/** The last use of a texture that nobody has drawn yet. */
export const NEVER = -FRAMES_IN_USE - 1;

/** A texture that can leave the graphics card, and comes back by itself when it is drawn. */
export interface StoredTexture {
  /** The frame in which it was drawn last. */
  readonly lastUse: number;
  unload(): void;
}

/**
 * Keeps the graphics card from filling up: what nobody has drawn for the longest time makes room, and among equals
 * what came first. In a race these are the overlays, whose return nobody feels.
 */
export class TextureMemory {
  frame = 0;
  private bytes = 0;
  private readonly sizes = new Map<StoredTexture, number>();

  constructor(private readonly room = ROOM) {}

  /** Call it before the texture goes to the card. What is on the screen stays, even where there is no room. */
  add(texture: StoredTexture, bytes: number): void {
    this.remove(texture);
    this.makeRoom(bytes);
    this.sizes.set(texture, bytes);
    this.bytes += bytes;
  }

  remove(texture: StoredTexture): void {
    this.bytes -= this.sizes.get(texture) ?? 0;
    this.sizes.delete(texture);
  }

  /** The card was lost with all that it held. */
  clear(): void {
    for (const texture of this.sizes.keys()) this.evict(texture);
  }

  private makeRoom(bytes: number) {
    const unused = [...this.sizes.keys()]
      .filter(({ lastUse }) => this.frame - lastUse > FRAMES_IN_USE)
      .sort((a, b) => a.lastUse - b.lastUse);
    for (const texture of unused) {
      if (this.bytes + bytes <= this.room) return;
      this.evict(texture);
    }
  }

  private evict(texture: StoredTexture) {
    this.remove(texture);
    texture.unload();
  }
}
