import { PackedPicture } from "../files/PackedPicture.ts";
import type { Picture } from "./GraphicsDevice.ts";
import type { Texture, TextureFilter, TextureWrap } from "./Texture.ts";

/** The page's hold on the graphics card. */
export interface GraphicsCard {
  readonly gl: WebGL2RenderingContext;
  /** The textures that are on the card. */
  readonly uploaded: Set<WebGlTexture>;
  /** Old phones take no more than 2048. */
  readonly maxTextureSize: number;
  /** There is no graphics card, and the processor does its work. */
  readonly drawsOnProcessor: boolean;
  /** Nobody sees what is drawn. */
  readonly isIdle: boolean;
}

/** Keeps its picture as it came, so that it can go to the graphics card again. */
export class WebGlTexture implements Texture {
  readonly width: number;
  readonly height: number;
  unit = 0;

  /** A packed picture on its way to the card. It is as large as the texture, so it is not kept. */
  private unpacked: ImageBitmap | null = null;
  /** Stays set when the file is damaged: another try would do no better. */
  private isUnpacking = false;
  private handle: WebGLTexture | null = null;
  private smaller: TextureFilter = "linear";
  private larger: TextureFilter = "linear";
  private horizontal: TextureWrap = "clamp";
  private vertical: TextureWrap = "clamp";
  private hasNewSettings = true;
  private hasMipMaps = false;
  private holders = 1;

  constructor(
    private readonly card: GraphicsCard,
    readonly name: string,
    private readonly picture: Picture | PackedPicture,
  ) {
    this.width = picture.width;
    this.height = picture.height;
    // Now, behind a loading screen, rather than in the middle of a race.
    if (picture instanceof PackedPicture && !card.isIdle) void this.unpack(picture);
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
    this.unload();
    this.dropUnpacked();
  }

  /** It comes back by itself when it is drawn. */
  unload(): void {
    this.card.uploaded.delete(this);
    this.card.gl.deleteTexture(this.handle);
    this.handle = null;
  }

  /** Puts the texture into the active unit. False when it was disposed, or has to be unpacked first. */
  bind(): boolean {
    if (this.isDisposed) return false;
    const { picture } = this;
    if (this.handle) this.card.gl.bindTexture(this.card.gl.TEXTURE_2D, this.handle);
    else if (!(picture instanceof PackedPicture)) this.upload(picture);
    else if (this.unpacked) this.upload(this.unpacked);
    else if (!this.isUnpacking) void this.unpack(picture);
    if (!this.handle) return false;
    if (this.hasNewSettings) this.applySettings();
    return true;
  }

  private async unpack(packed: PackedPicture): Promise<void> {
    this.isUnpacking = true;
    this.unpacked = await packed.unpack(this.card.maxTextureSize);
    if (!this.unpacked) return;
    this.isUnpacking = false;
    if (this.isDisposed) this.dropUnpacked();
    else if (!this.card.isIdle) this.upload(this.unpacked);
  }

  /** Waiting for the garbage collector would leave a lot of memory in use. */
  private dropUnpacked(): void {
    this.unpacked?.close();
    this.unpacked = null;
  }

  private upload(picture: Picture): void {
    const { gl, uploaded } = this.card;
    uploaded.add(this);
    this.handle = gl.createTexture();
    gl.bindTexture(gl.TEXTURE_2D, this.handle);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, picture);
    this.dropUnpacked();
    this.hasMipMaps = false;
    this.applySettings();
  }

  private applySettings(): void {
    const { gl } = this.card;
    const filters = {
      nearest: gl.NEAREST,
      linear: gl.LINEAR,
      mipMapNearestNearest: gl.NEAREST_MIPMAP_NEAREST,
      mipMapLinearLinear: gl.LINEAR_MIPMAP_LINEAR,
    };
    const wraps = { clamp: gl.CLAMP_TO_EDGE, repeat: gl.REPEAT, mirror: gl.MIRRORED_REPEAT };
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, filters[this.smaller]);
    // An enlarged picture has no use for its smaller copies.
    const larger = this.larger === "nearest" || this.larger === "mipMapNearestNearest";
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAG_FILTER, larger ? gl.NEAREST : gl.LINEAR);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, wraps[this.horizontal]);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, wraps[this.vertical]);
    if (this.smaller === "mipMapLinearLinear" && !this.card.drawsOnProcessor) {
      // Without it a picture seen at a flat angle, like a road, is a blur. But it would take a processor seconds for each
      // frame. The first question waits for the whole card.
      const angles = gl.getExtension("EXT_texture_filter_anisotropic");
      if (angles) gl.texParameterf(gl.TEXTURE_2D, angles.TEXTURE_MAX_ANISOTROPY_EXT, 8);
    }
    if (!this.hasMipMaps && this.smaller.startsWith("mipMap")) {
      gl.generateMipmap(gl.TEXTURE_2D);
      this.hasMipMaps = true;
    }
    this.hasNewSettings = false;
  }
}
