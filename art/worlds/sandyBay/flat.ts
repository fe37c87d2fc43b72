/*
 * Paints the flat surfaces of the bay: the near and far road, the open ground and the beach beside
 * the road. Both roads run the same marks and palm shadow, so the two views agree, and they differ
 * in the grain of their wear. The open ground and the beach both start from the same lights, and
 * the beach then lays water, sand and shells over them in order.
 */
import type { Brush } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { along, item, TURN } from "../../paint/maths.ts";
import { type Joint, limb, oval, union } from "../../paint/shapes.ts";
import {
  farRoadway,
  field,
  HALF_ROAD,
  landTo,
  patch,
  roadway,
  STRETCH,
  scatter,
  shoulder,
  TILE,
} from "../ground.ts";
import { NOON } from "../shadow.ts";
import { dashes, kerb, sideLines, wear } from "../textures.ts";

const ASPHALT = "#837ca2";
const PAINT = "#fff6e0";
const SAND = "#fbd38b";

function marks(brush: Brush): void {
  scatter(3, 18, -400, 400, (x, y, next, i) => {
    patch(brush, x, y, 60 + next() * 90, 90 + next() * 110, i % 2 ? "#b5aecb" : "#5d567c", 0.2);
  });
  sideLines(brush, PAINT);
  dashes(brush, 0, 16, PAINT);
}

/** A palm leans over the road once in each stretch. This is the number of its segment. */
export const SHADY_SEGMENT = 4;

function palmShadow(brush: Brush): void {
  // Counts a stretch as ten segments, so segment 4 puts the foot of the trunk at 0.4 of STRETCH.
  // The x of the foot lies 40 beyond the left edge of the road.
  const foot = (SHADY_SEGMENT / 10) * STRETCH;
  const [x, y] = [-190, foot + 70];
  const trunk = limb([
    [-HALF_ROAD - 40, foot, 9],
    [-330, foot + 26, 7],
    [x, y, 6],
  ]);
  // Ten fronds spread over 0.9 of a turn, a tenth apart. A whole turn would lay the last one on
  // the first.
  const fronds = along(10, (t) => t * 0.9 * TURN + 0.2).map((turn) => {
    // The angle grows with the distance out, by 0.275 at the tip (165 / 600), which curls the
    // frond. The factor 0.7 flattens the crown along the road.
    const at = (out: number, half: number): Joint => {
      const bent = turn + out / 600;
      return [x + Math.cos(bent) * out, y + Math.sin(bent) * out * 0.7, half];
    };
    return limb([at(0, 8), at(60, 17), at(115, 14), at(165, 1)]);
  });
  // Joined into one shape first, so the half-clear shadow does not darken twice where fronds and
  // trunk overlap.
  brush.soft(union(trunk, ...fronds), NOON.colour, 0.36, 2);
}

export const road = roadway(ASPHALT, (brush) => {
  wear(brush, { grain: 1100 });
  marks(brush);
  palmShadow(brush);
});

export const farRoad = farRoadway(ASPHALT, (brush) => {
  wear(brush, { grain: 0 });
  marks(brush);
  palmShadow(brush);
});

/** Light and shade on the bay, and on the meadow behind the beach. Their colours come from the level. */
function lights(brush: Brush): void {
  scatter(11, 26, -TILE, 0, (x, y, next, i) => {
    patch(brush, x, y, 110 + next() * 170, 40 + next() * 50, i % 2 ? "#f0ffc0" : "#0d6f74", 0.2);
  });
  scatter(13, 130, -TILE, 0, (x, y, next) => {
    brush.soft(oval(x, y, 10 + next() * 26, 3 + next() * 4), "#ffffff", 0.2 + next() * 0.4);
  });
}

export const openGround = field(lights);

/** Where the beach ends, seen from the edge of the road. */
const shore = (y: number) =>
  -560 - 40 * Math.sin((y / STRETCH) * TURN) - 22 * Math.sin((y / STRETCH) * 3 * TURN + 1);

/**
 * The shore wanders between -622 and -498 at most, and both its waves complete whole cycles in a
 * STRETCH, so the beach meets itself at the ends.
 */
export const beach = shoulder((brush) => {
  const edge = (out: number) => landTo(shore, out);
  lights(brush);
  // Widest band first: each later one lies further inland and covers part of the one before, from
  // shallow water through foam and wet sand to dry sand.
  brush.soft(edge(170), "#c8ffd8", 0.22, 30);
  brush.soft(edge(70), "#e8ffe0", 0.35);
  brush.soft(edge(26), "#fffdf0", 0.95);
  brush.soft(edge(0), "#d9a566");
  brush.soft(edge(-34), "#efbf78");
  brush.soft(edge(-62), SAND);
  scatter(21, 22, -440, -60, (x, y, next, i) => {
    const tone = i % 2 ? lighter(SAND, 0.6) : darker(SAND, 0.25);
    patch(brush, x, y, 40 + next() * 80, 50 + next() * 70, tone, 0.4);
  });
  scatter(23, 600, -480, -60, (x, y, next) => {
    const size = 0.8 + next() * 1.4;
    brush.soft(oval(x, y, 2 * size, 4 * size), next() > 0.5 ? lighter(SAND, 0.7) : darker(SAND, 0.4), 0.55);
  });
  scatter(27, 26, -460, -90, (x, y, next, i) => {
    const size = 0.7 + next() * 0.7;
    brush.soft(oval(x + 4, y - 7, 9 * size, 14 * size), darker(SAND, 0.7), 0.4);
    brush.soft(oval(x, y, 8 * size, 13 * size), item(["#ffffff", "#ff9a8a", "#e9dcf6"], i));
  });
  kerb(brush, ["#f5402f", "#fff4de"]);
});
