import type { CollisionPoly } from "../gamemanager/collisions/CollisionPoly.ts";
import type { DecoratorSettings } from "./DecoratorSettings.ts";

/** A place for a picture, and the slope of the ground there in degrees. */
export interface Spot {
  readonly x: number;
  readonly y: number;
  readonly slope: number;
}

const STEEPEST = 45;
const SIDE_STEP = 500;
/** Up to this height above an edge there is air, unless the edge is a ceiling. */
const AIR = 15;

export function findSpots(collider: CollisionPoly, settings: DecoratorSettings, draw: Draw): Spot[] {
  const spots = settings.aboveTerrain ? [...walkGround(collider, settings, draw)] : [...climbSides(collider)];
  const [together = 1, free = 0] = settings.attachInGroups;
  return spots.filter((_, index) => index % (together + free) < together);
}

type Draw = (range: readonly number[]) => number;

/** Returns places along all edges that are flat enough to stand on. */
function* walkGround(collider: CollisionPoly, { Distance }: DecoratorSettings, draw: Draw): Generator<Spot> {
  const { vertices, position } = collider;
  for (const [index, from] of vertices.entries()) {
    const to = vertices[(index + 1) % vertices.length]!;
    const length = Math.hypot(to.x - from.x, to.y - from.y);
    const slope = (Math.atan2(to.y - from.y, Math.abs(to.x - from.x)) * 180) / Math.PI;
    if (Math.abs(slope) > STEEPEST) continue;
    for (let way = draw(Distance) / 2; way < length; way += Math.max(draw(Distance), 1)) {
      const x = position.x + from.x + ((to.x - from.x) * way) / length;
      const y = position.y + from.y + ((to.y - from.y) * way) / length;
      if (!collider.isPointInside(x, y - AIR)) yield { x, y, slope: to.x < from.x ? -slope : slope };
    }
  }
}

function* climbSides({ left, right, top, bottom }: CollisionPoly): Generator<Spot> {
  for (const x of [left, right])
    for (let y = bottom - SIDE_STEP; y > top - SIDE_STEP; y -= SIDE_STEP) yield { x, y, slope: 0 };
}
