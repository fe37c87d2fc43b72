import { PackedPicture } from "../PackedPicture.ts";
import type { Picture } from "./GraphicsDevice.ts";
import type { Texture, TextureFilter, TextureWrap } from "./Texture.ts";
import type { StoredTexture, TextureMemory } from "./TextureMemory.ts";

const PIXEL_BYTES = 4;
/** All smaller copies of a picture together take a third of its room. */
const WITH_MIP_MAPS = 4 / 3;

/** The page's hold on the graphics card. */
export interface GraphicsCard {
  readonly gl: WebGL2RenderingContext;
  readonly memory: TextureMemory;
  /** Goes up each time the page gets the card back after a loss; all that was stored there is gone then. */
  readonly generation: number;
  /** Nobody sees what is drawn. */
  readonly isIdle: boolean;
}

/** Keeps its picture, so that it can go to the graphics card again. */
export class WebGlTexture implements Texture, StoredTexture {
  readonly name: string;
  readonly width: number;
  readonly height: number;
  unit = 0;
  readonly bytes: number;
  lastUse = 0;

  private readonly card: GraphicsCard;
  private picture: Picture | null = null;
  /** The picture, when nobody else has it. */
  private unpacked: ImageBitmap | null = null;
  private handle: WebGLTexture | null = null;
  /** The card's generation that holds the picture. */
  private storedIn = -1;
  private smaller: TextureFilter = "linear";
  private larger: TextureFilter = "linear";
  private horizontal: TextureWrap = "clamp";
  private vertical: TextureWrap = "clamp";
  private hasNewSettings = true;
  private hasMipMaps = false;
  private holders = 1;

  constructor(card: GraphicsCard, name: string, picture: Picture | PackedPicture) {
    this.card = card;
    this.name = name;
    this.width = picture.width;
    this.height = picture.height;
    this.bytes = this.width * this.height * PIXEL_BYTES * WITH_MIP_MAPS;
    if (picture instanceof PackedPicture) void this.unpack(picture);
    else this.show(picture);
  }

  private async unpack(packed: PackedPicture): Promise<void> {
    this.unpacked = await packed.unpack();
    if (this.isDisposed) this.dispose();
    else if (this.unpacked) this.show(this.unpacked);
  }

  private show(picture: Picture): void {
    this.picture = picture;
    // Now, behind a loading screen, rather than in the middle of a race.
    if (!this.card.isIdle) this.bind();
  }

  get isDisposed(): boolean {
    return this.holders <= 0;
  }

  setFilter(smallerThanStored: TextureFilter, largerThanStored: TextureFilter): void {
    this.smaller = smallerThanStored;
    this.larger = largerThanStored;
    this.hasNewSettings = true;
  }

  setWrap(horizontal: TextureWrap, vertical: TextureWrap): void {
    this.horizontal = horizontal;
    this.vertical = vertical;
    this.hasNewSettings = true;
  }

  retain(): void {
    this.holders++;
  }

  release(): void {
    this.holders--;
    if (this.holders === 0) this.dispose();
  }

  dispose(): void {
    this.holders = 0;
    this.card.memory.remove(this);
    this.unload();
    this.picture = null;
    // Waiting for the garbage collector would leave a lot of memory in use.
    this.unpacked?.close();
    this.unpacked = null;
  }

  unload(): void {
    this.card.gl.deleteTexture(this.handle);
    this.handle = null;
    this.storedIn = -1;
  }

  /** Puts the texture into the active unit. False when it was disposed. */
  bind(): boolean {
    if (!this.picture) return false;
    const { gl, generation, memory } = this.card;
    this.lastUse = memory.frame;
    if (this.storedIn === generation) gl.bindTexture(gl.TEXTURE_2D, this.handle);
    else this.upload(this.picture);
    if (this.hasNewSettings) this.applySettings();
    return true;
  }

  private upload(picture: Picture): void {
    const { gl, generation, memory } = this.card;
    memory.add(this);
    this.handle = gl.createTexture();
    gl.bindTexture(gl.TEXTURE_2D, this.handle);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, picture);
    this.storedIn = generation;
    this.hasMipMaps = false;
    this.hasNewSettings = true;
  }

  private applySettings(): void {
    const { gl } = this.card;
    const filters = {
      nearest: gl.NEAREST,
      linear: gl.LINEAR,
      mipMapNearestNearest: gl.NEAREST_MIPMAP_NEAREST,
      mipMapLinearLinear: gl.LINEAR_MIPMAP_LINEAR,
    };
    const angles = gl.getExtension("EXT_texture_filter_anisotropic");
    const wraps = { clamp: gl.CLAMP_TO_EDGE, repeat: gl.REPEAT, mirror: gl.MIRRORED_REPEAT };
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, filters[this.smaller]);
    // An enlarged picture has no use for its smaller copies.
    const larger = this.larger === "nearest" || this.larger === "mipMapNearestNearest";
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAG_FILTER, larger ? gl.NEAREST : gl.LINEAR);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, wraps[this.horizontal]);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, wraps[this.vertical]);
    // Without it a picture seen at a flat angle, like a road, is a blur.
    if (angles && this.smaller === "mipMapLinearLinear") {
      gl.texParameterf(gl.TEXTURE_2D, angles.TEXTURE_MAX_ANISOTROPY_EXT, 8);
    }
    if (!this.hasMipMaps && this.smaller.startsWith("mipMap")) {
      gl.generateMipmap(gl.TEXTURE_2D);
      this.hasMipMaps = true;
    }
    this.hasNewSettings = false;
  }
}
