import { PackedPicture } from "../files/PackedPicture.ts";
import type { Picture } from "./GraphicsDevice.ts";
import type { Texture, TextureFilter, TextureWrap } from "./Texture.ts";

/** What textures need from the graphics card. */
export interface GraphicsCard {
  readonly gl: WebGL2RenderingContext;
  /** The textures that are on the card. */
  readonly uploaded: Set<WebGlTexture>;
  /** The longest side of a texture. Old phones allow no more than 2048 pixels. */
  readonly maxTextureSize: number;
  /** True if there is no graphics card, so that the processor draws. */
  readonly drawsOnProcessor: boolean;
  /** True while the page is hidden. */
  readonly isIdle: boolean;
}

/** A texture that keeps its picture in its original form, so that it can be sent to the graphics card again. */
export class WebGlTexture implements Texture {
  readonly width: number;
  readonly height: number;
  unit = 0;

  /** The unpacked picture on its way to the card. It is as large as the texture, so it isn't kept. */
  private unpacked: ImageBitmap | null = null;
  /** Stays true if the file is damaged, because another try would fail, too. */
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
    // Unpack the picture now, while a loading screen is shown, instead of in the middle of a race.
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

  /** Removes the texture from the card. It comes back when it is drawn again. */
  unload(): void {
    this.card.uploaded.delete(this);
    this.card.gl.deleteTexture(this.handle);
    this.handle = null;
  }

  /** Puts the texture into the active unit. Returns false if it was disposed of, or still has to be unpacked. */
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

  /** Frees the unpacked picture at once. Waiting for the garbage collector would keep a lot of memory in use. */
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
    // An enlarged picture doesn't use its smaller copies.
    const larger = this.larger === "nearest" || this.larger === "mipMapNearestNearest";
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAG_FILTER, larger ? gl.NEAREST : gl.LINEAR);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, wraps[this.horizontal]);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, wraps[this.vertical]);
    if (this.smaller === "mipMapLinearLinear" && !this.card.drawsOnProcessor) {
      // Without this filter, a picture seen at a flat angle, like a road, is blurred. A processor would need seconds
      // for each frame with it. The extension is requested only here, because the first request waits for the whole
      // card.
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
