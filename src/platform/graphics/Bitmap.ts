import { attempt } from "../attempt.ts";
import { Debug, LogTag } from "../Debug.ts";
import { HTMLAssetsFilter } from "../files/HTMLAssetsFilter.ts";
import { registerStatics } from "../StaticLifecycle.ts";
import * as packages from "./AtlasPackages.ts";
import { bitmapHost, type DebugFont } from "./BitmapHost.ts";
import { DrawingState } from "./DrawingState.ts";
import type { Picture } from "./drawingTypes.ts";
import { GraphicsDevice } from "./GraphicsDevice.ts";
import * as images from "./ImageDrawing.ts";
import { inspector } from "./Inspection.ts";
import * as polygons from "./PolygonDrawing.ts";
import * as atlases from "./runtimeAtlases.ts";
import * as shapes from "./ShapeDrawing.ts";
import { Sprite } from "./Sprite.ts";
import * as texts from "./TextDrawing.ts";
import type { Texture } from "./Texture.ts";
import type { TextureRegion } from "./TextureRegion.ts";

/**
 * An image. The static members draw everything else, too. Positions are pixels of the virtual screen, with y going
 * down; colour channels go from 0 to 255.
 */
export class Bitmap implements Picture {
  static bitmapCounter = 0;
  /** The longest side of a texture on this device, in pixels. */
  static maxTextureSize = 0;

  path: string;
  /** Null while the image's bundle is loading, and after `dispose`. The image then draws nothing. */
  texture: Texture | null = null;
  /** The whole image, upright. (u, v) is its top left corner. */
  sprite: Sprite | null = null;
  readonly bitmapNumber = Bitmap.bitmapCounter++;

  /**
   * Loads an image file, or finds it in an atlas package. If `useMipMaps` is given, even as false, the image always
   * comes from its own file and is read without smoothing, which the road needs.
   */
  constructor(path?: string, useMipMaps?: boolean) {
    this.path = path === undefined ? "" : normalizePath(path);
    bitmapHost.trackBitmap(this);
    if (path === undefined) return;
    const region = useMipMaps === undefined ? packages.findInPackages(this.path) : null;
    if (region) {
      region.texture.retain();
      this.show(region);
    } else if (!HTMLAssetsFilter.skipLoad(this.path)) {
      this.load(useMipMaps);
    }
  }

  /** Returns the w x h rectangle at (x, y) of another image. Both share the texture. */
  static createSubBitmap(parent: Bitmap, x: number, y: number, w: number, h: number): Bitmap {
    const part = new Bitmap();
    part.path = parent.path;
    if (!parent.texture || !parent.sprite) return part;
    parent.texture.retain();
    part.texture = parent.texture;
    part.sprite = new Sprite(parent.sprite);
    part.sprite.cutOut(parent.sprite, x, y, w, h);
    return part;
  }

  /** Releases the image. Its texture goes once no other image uses it. It is safe to call this twice. */
  static dispose(bitmap: Bitmap): void {
    const { texture } = bitmap;
    bitmap.texture = null;
    bitmap.sprite = null;
    texture?.release();
  }

  get width(): number {
    // With `?.`, the number would be allocated for every image that is drawn.
    return this.sprite ? this.sprite.width : 0;
  }

  get height(): number {
    return this.sprite ? this.sprite.height : 0;
  }

  toString(): string {
    return `Bitmap@${this.bitmapNumber.toString(16)} : ${this.path}`;
  }

  private load(useMipMaps: boolean | undefined): void {
    const texture = GraphicsDevice.loadTexture(this.path.replaceAll("//", "/"));
    if (useMipMaps !== undefined) {
      Debug.log(`Loading Bitmap...${this.path}`, LogTag.ENGINE);
      texture.setFilter(useMipMaps ? "mipMapNearestNearest" : "nearest", "nearest");
    }
    this.show({
      texture,
      u: 0,
      v: 0,
      u2: 1,
      v2: 1,
      regionWidth: texture.width,
      regionHeight: texture.height,
    });
  }

  private show(region: TextureRegion): void {
    this.texture = region.texture;
    this.sprite = new Sprite(region);
  }

  static get pixelBitmap(): Picture | null {
    return DrawingState.pixelBitmap;
  }

  static get debugFont(): DebugFont | null {
    return DrawingState.debugFont;
  }

  static get debugLabelCounter(): number {
    return DrawingState.debugLabelCounter;
  }

  static set debugLabelCounter(count: number) {
    DrawingState.debugLabelCounter = count;
  }

  static get debugBitmaps(): boolean {
    return DrawingState.debugBitmaps;
  }

  /** Switches outlines and labels of all drawn images on or off. */
  static setDebugBitmaps(flag: boolean): void {
    DrawingState.debugBitmaps = flag;
  }

  static _initStatic(): void {
    Bitmap.bitmapCounter = 0;
    Bitmap.maxTextureSize = GraphicsDevice.maxTextureSize;
    Bitmap.setDebugBitmaps(false);
    packages.forgetAll();
    atlases.runtimeAtlases.clear();
    DrawingState.inspector = inspector;
    attempt("Bitmap->static initializer", () => {
      DrawingState.pixelBitmap = new Bitmap("donotdelete/pixel.png");
      DrawingState.debugFont = bitmapHost.loadFont?.("/donotdelete/font") ?? null;
    });
  }

  static readonly drawBitmapFull = images.drawBitmapFull;
  static readonly drawBitmapAt = images.drawBitmapAt;
  static readonly drawBitmapScaled = images.drawBitmapScaled;
  static readonly drawBitmapCentered = images.drawBitmapCentered;
  static readonly drawBitmapTransformed = images.drawBitmapTransformed;
  static readonly drawBitmapScaleAlpha = images.drawBitmapScaleAlpha;
  static readonly drawBitmapAlpha = images.drawBitmapAlpha;
  static readonly drawBitmapRegionRelative = images.drawBitmapRegionRelative;
  static readonly drawSpriteFrameRegion = images.drawSpriteFrameRegion;

  static readonly fillRect = shapes.fillRect;
  static readonly fillRectF = shapes.fillRectF;
  /** The same as `fillRectF`, because all rectangles share one white pixel. */
  static readonly fillRectShared = shapes.fillRectF;
  static readonly drawLine = shapes.drawLine;
  static readonly drawLineRelative = shapes.drawLineRelative;
  static readonly drawPolygon = shapes.drawPolygon;
  static readonly drawPolygonPoints = shapes.drawPolygonPoints;
  static readonly drawPolygonVectors = shapes.drawPolygonVectors;
  static readonly drawRect = shapes.drawRect;
  static readonly drawRectF = shapes.drawRectF;
  static readonly drawCircle = shapes.drawCircle;
  static readonly drawPoint = shapes.drawPoint;
  static readonly drawPointColored = shapes.drawPointColored;
  static readonly drawPointRelative = shapes.drawPointRelative;
  static readonly drawPointRelativeColored = shapes.drawPointRelativeColored;
  static readonly drawPointAt = shapes.drawPointAt;
  static readonly drawPointAtRelative = shapes.drawPointAtRelative;

  static readonly drawString = texts.drawString;
  static readonly drawStringF = texts.drawStringF;
  static readonly drawStringRed = texts.drawStringRed;
  static readonly drawStringRedRelative = texts.drawStringRedRelative;
  static readonly drawStringRedAtPoint = texts.drawStringRedAtPoint;
  static readonly drawStringRedScaled = texts.drawStringRedScaled;
  static readonly drawStringRedAtPointScaled = texts.drawStringRedAtPointScaled;
  static readonly drawStringScaled = texts.drawStringScaled;
  static readonly drawStringSmall = texts.drawStringSmall;
  static readonly drawStringGreen = texts.drawStringGreen;

  static readonly drawTexturedPolygon = polygons.drawTexturedPolygon;
  static readonly drawTexturedPolygonSinCos = polygons.drawTexturedPolygonSinCos;
  static readonly drawSweep = polygons.drawSweep;

  static readonly packFolder = packages.packFolder;
  static readonly loadPackage = packages.loadPackage;
  static readonly findInPackages = packages.findInPackages;
  static readonly isPacked = packages.isPacked;
  static readonly loadTextureAtlas = packages.loadTextureAtlas;
  static readonly disposePackage = packages.disposePackage;
  static readonly disposePackages = packages.disposePackages;
  static readonly loadLevelPackage = packages.loadLevelPackage;
  static readonly getLevelPackageNumber = packages.getLevelPackageNumber;

  static readonly runtimeAtlases = atlases.runtimeAtlases;
  static readonly createRuntimeAtlases = atlases.createRuntimeAtlases;
  static readonly disposeRuntimeAtlases = atlases.disposeRuntimeAtlases;
  static readonly disposeRuntimeAtlas = atlases.disposeRuntimeAtlas;
  static readonly dumpRuntimeAtlas = atlases.dumpRuntimeAtlas;
}

function normalizePath(path: string): string {
  const withEnding = path.endsWith(".png") || path.endsWith(".tex") ? path : `${path}.png`;
  const inside = withEnding.startsWith("Content/") ? withEnding.replaceAll("Content/", "") : withEnding;
  return inside.startsWith("/") ? inside.slice(1) : inside;
}

registerStatics({ name: "Bitmap", phase: "start", place: 14, _initStatic: Bitmap._initStatic });
