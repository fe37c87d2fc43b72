import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import type { EdgeOffsets } from "../entity/EntityMapInfo.ts";
import { Part } from "../entity/Part.ts";
import { Edges } from "../geometry/Edges.ts";
import type { Point } from "../geometry/Point.ts";
import type { Rect } from "../geometry/Rect.ts";

/** Half the size of the area that is searched for scenery to draw, in screens. */
const HALF_VIEW = 1.1;

/** An object at this depth keeps its place on the screen, wherever the camera goes. */
const HORIZON = 1000;
/** Smaller depths only decide what covers what. Such objects stay in place on the land. */
const LEAST_DEPTH = 20;

export function getParallaxFactor(depth: number): number {
  return Math.abs(depth) > LEAST_DEPTH ? -depth / HORIZON : 0;
}

/** The area that a decoration covers on the screen, where its depth moves it against the camera. */
export class DepthBox extends Part {
  lockX = false;
  lockY = false;
  /** Which part of the camera's movement the decoration follows. */
  parallaxFactor = 0;
  /** How far from its position the decoration is drawn, as last measured. */
  offsetX = 0;
  offsetY = 0;
  /** The edges of the drawn decoration, measured from its position. */
  readonly drawn = new Edges();

  constructor(private readonly position: Point) {
    super();
  }

  /** Copies the edges one by one, because destructuring the list would allocate memory in every step. */
  setEdges(offsets: EdgeOffsets): void {
    const { drawn } = this;
    drawn.left = offsets[0];
    drawn.top = offsets[1];
    drawn.right = offsets[2];
    drawn.bottom = offsets[3];
  }

  /** Sets the edges of a decoration that is centred on its position. */
  setSize(width: number, height: number): void {
    const { drawn } = this;
    drawn.right = width / 2;
    drawn.bottom = height / 2;
    drawn.left = -drawn.right;
    drawn.top = -drawn.bottom;
  }

  /** Works out where the decoration appears while the middle of the rectangle is in the middle of the screen. */
  measureOffset({ left, right, top, bottom }: Rect): void {
    const { position, parallaxFactor } = this;
    this.offsetX = this.lockX ? 0 : ((left + right) / 2 - position.x) * parallaxFactor;
    this.offsetY = this.lockY ? 0 : ((top + bottom) / 2 - position.y) * parallaxFactor;
  }

  /** Turns and scales the edges about the position, and takes the upright box around them. */
  turn(rotation: number, scaleX: number, scaleY: number): void {
    const { drawn } = this;
    const radians = (rotation * Math.PI) / 180;
    const sine = Math.sin(radians);
    const cosine = Math.cos(radians);
    const middleX = ((drawn.left + drawn.right) / 2) * scaleX;
    const middleY = ((drawn.top + drawn.bottom) / 2) * scaleY;
    const halfWidth = ((drawn.right - drawn.left) / 2) * Math.abs(scaleX);
    const halfHeight = ((drawn.bottom - drawn.top) / 2) * Math.abs(scaleY);
    const reachX = halfWidth * Math.abs(cosine) + halfHeight * Math.abs(sine);
    const reachY = halfWidth * Math.abs(sine) + halfHeight * Math.abs(cosine);
    const x = middleX * cosine + middleY * sine;
    const y = middleY * cosine - middleX * sine;
    drawn.left = x - reachX;
    drawn.right = x + reachX;
    drawn.top = y - reachY;
    drawn.bottom = y + reachY;
  }

  /**
   * Sets the edges so that they contain every place from which the decoration can be seen. A distant hill is visible
   * from far away.
   */
  spread(edges: Edges): void {
    const { position, drawn } = this;
    const depth = Math.abs(this.parallaxFactor);
    const reach = depth <= 1 ? depth / (1 - depth) : 0;
    const reachX = this.lockX ? 0 : reach;
    const reachY = this.lockY ? 0 : reach;
    // The farther an edge lies from the position, the farther away the camera may be when it sees that edge.
    edges.left = position.x + drawn.left - reachX * (HALF_VIEW * SCREEN_WIDTH + Math.abs(drawn.left));
    edges.right = position.x + drawn.right + reachX * (HALF_VIEW * SCREEN_WIDTH + Math.abs(drawn.right));
    edges.top = position.y + drawn.top - reachY * (HALF_VIEW * SCREEN_HEIGHT + Math.abs(drawn.top));
    edges.bottom = position.y + drawn.bottom + reachY * (HALF_VIEW * SCREEN_HEIGHT + Math.abs(drawn.bottom));
  }

  overlaps(rect: Rect): boolean {
    const { drawn } = this;
    const x = this.position.x + this.offsetX;
    const y = this.position.y + this.offsetY;
    return (
      x + drawn.left < rect.right &&
      x + drawn.right > rect.left &&
      y + drawn.top < rect.bottom &&
      y + drawn.bottom > rect.top
    );
  }
}
