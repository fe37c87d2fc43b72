import { ColorRGBA } from "../../gamemanager/geometry/ColorRGBA.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import type { TextureWrap } from "../../platform/graphics/Texture.ts";
import { RoadSegment } from "./RoadSegment.ts";

/** The road of a race: its segments, its textures and the colours of the ground beside it. */
export class RoadSegmentManager {
  private static instance: RoadSegmentManager | null = null;

  readonly segments: RoadSegment[] = [];
  roadTexture: Bitmap | null = null;
  farRoadTexture: Bitmap | null = null;
  groundTexture: Bitmap | null = null;
  mergeTexture: Bitmap | null = null;
  /** The number of ground tiles on each side of the road, and the width of a tile in half-widths of the road. */
  groundTileCount = 2;
  groundTileScale = 2;

  /** The colours of the ground, far from the camera and near it. */
  groundLight = new ColorRGBA(243, 165, 78);
  groundDark = new ColorRGBA(228, 222, 120);
  /** The same colours for each side of the road. They are black if both sides look the same. */
  groundLightLeft = ColorRGBA.BLACK;
  groundDarkLeft = ColorRGBA.BLACK;
  groundLightRight = ColorRGBA.BLACK;
  groundDarkRight = ColorRGBA.BLACK;

  private constructor() {}

  static getInstance(): RoadSegmentManager {
    RoadSegmentManager.instance ??= new RoadSegmentManager();
    return RoadSegmentManager.instance;
  }

  static deallocate(): void {
    RoadSegmentManager.instance = null;
  }

  /**
   * Adds a piece of road. Its bend grows over `enter` segments, stays for `hold` segments and fades over `exit`
   * segments, while the road rises by `height` segment lengths.
   */
  static addRoad(enter: number, hold: number, exit: number, curve: number, height: number): void {
    const startY = RoadSegmentManager.lastFarY();
    const endY = startY + height * RoadSegment.segmentLength;
    const total = enter + hold + exit;
    for (let index = 0; index < total; index++) {
      let bend = curve;
      if (index < enter) bend = curve * (index / enter) ** 2;
      else if (index >= enter + hold) bend = RoadSegment.easeInOut(curve, 0, (index - enter - hold) / exit);
      // Let the last segment reach the full height, or a closed track would have a step at the start line.
      RoadSegmentManager.addSegment(bend, curve, RoadSegment.easeInOut(startY, endY, (index + 1) / total));
    }
  }

  /** Returns the height at which the road ends for now. */
  private static lastFarY(): number {
    return RoadSegmentManager.getInstance().segments.at(-1)?.far.worldY ?? 0;
  }

  private static addSegment(curve: number, pieceCurve: number, farY: number) {
    const { segments } = RoadSegmentManager.getInstance();
    const nearY = RoadSegmentManager.lastFarY();
    segments.push(new RoadSegment(segments.length, curve, pieceCurve, nearY, farY));
  }

  /** Returns a segment. The first index after the end gives the last segment, because level files may use it. */
  static getSegment(index: number): RoadSegment {
    const { segments } = RoadSegmentManager.getInstance();
    const segment = segments[index === segments.length ? index - 1 : index];
    if (!segment) throw new RangeError(`The road has no segment ${index}: it has ${segments.length}`);
    return segment;
  }

  /** Returns the segment at the road position z. */
  static findSegment(z: number): RoadSegment {
    const { segments } = RoadSegmentManager.getInstance();
    return RoadSegmentManager.getSegment(Math.trunc(z / RoadSegment.segmentLength) % segments.length);
  }

  /** Returns the segment that is n segments further on the closed track. -1 is the one before. */
  static segmentAhead(segment: RoadSegment, n: number): RoadSegment {
    const { segments } = RoadSegmentManager.getInstance();
    return RoadSegmentManager.getSegment((segment.index + n + segments.length) % segments.length);
  }

  /** Returns how many segments the second one is ahead of the first on the closed track. */
  static countBetween(first: RoadSegment, second: RoadSegment): number {
    const ahead = second.index - first.index;
    return ahead < 0 ? ahead + RoadSegmentManager.getInstance().segments.length : ahead;
  }

  /** Loads the textures of a level. Only the one for the road is needed; the others may be missing. */
  loadRoadTextures(folder: string): void {
    const path = `Images/roadAssets/${folder}/`;
    this.roadTexture =
      findTexture(`${path}roadTexture.png`, "clamp") ?? loadTexture("Images/roadTexture.png", "clamp");
    this.farRoadTexture = findTexture(`${path}roadTexture_2.png`, "clamp");
    this.groundTexture = findTexture(`${path}ground.png`, "repeat");
    this.mergeTexture = findTexture(`${path}merge.png`, "clamp");
  }
}

function findTexture(path: string, acrossRoad: TextureWrap): Bitmap | null {
  return AssetStore.exists(path) ? loadTexture(path, acrossRoad) : null;
}

/** Loads a texture that repeats along the road without a seam, and doesn't flicker in the distance. */
function loadTexture(path: string, acrossRoad: TextureWrap): Bitmap {
  const bitmap = new Bitmap(path, true);
  bitmap.texture?.setFilter("mipMapLinearLinear", "linear");
  bitmap.texture?.setWrap(acrossRoad, "repeat");
  return bitmap;
}
