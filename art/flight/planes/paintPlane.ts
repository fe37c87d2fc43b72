import { Skull } from "../../cast/Skull.ts";
import type { Brush } from "../../paint/Brush.ts";
import { rad, SIDES } from "../../paint/maths.ts";
import { oval } from "../../paint/shapes.ts";
import type { Side } from "../mirror.ts";
import type { Plane } from "./Plane.ts";
import { blades, spinner } from "./parts.ts";

/** Paints what hangs below a wing. */
export type Outfit = (brush: Brush, side: Side) => void;

/** Paints wings, hull and tail. With a `bank` above 0 the plane leans to the right, so the right wing looks shorter. */
export function paintBody(brush: Brush, plane: Plane, bank: number, outfit?: Outfit): void {
  for (const side of SIDES)
    tilted(brush, side, bank, () => {
      outfit?.(brush, side);
      plane.wings(brush, side);
    });
  tilted(brush, 0, bank, () => {
    plane.hull(brush);
    plane.over?.(brush);
  });
}

/**
 * Squeezes a side of the plane when it leans over, and shears it, so that it doesn't look like paper. Side 0 is the
 * middle.
 */
function tilted(brush: Brush, side: number, bank: number, draw: () => void): void {
  const squeeze = side * bank > 0 ? 0.36 : 0.14;
  brush.ctx.save();
  brush.ctx.transform(1 - Math.abs(bank) * squeeze, bank * 0.2, 0, 1, 0, 0);
  draw();
  brush.ctx.restore();
}

/** The size of a pilot's head compared to that in a kart. */
const HEAD = 0.4;

/**
 * Paints the pilot's neckerchief, scarf and head around (0, 0), from behind and above. He looks to the side to which
 * the plane leans.
 */
export function paintPilot(brush: Brush, { pilot, gaze }: Pick<Plane, "pilot" | "gaze">, bank: number): void {
  const [radiusX, radiusY] = pilot.skull;
  const skull = new Skull(radiusX, radiusY, gaze + bank * 0.7, rad(38));
  const { ribbon } = pilot;
  brush.at(0, 0, 0, HEAD, () => {
    if (ribbon?.on === "neck") brush.at(4, 40, rad(-74 + bank * 20), 0.9, () => ribbon.paint(brush));
    brush.at(0, 40, 0, 0.95, () => pilot.neck?.(brush));
    brush.contact(oval(6, 16, 54, 48), 0.45, 6);
    for (const { longitude, latitude, turn = 0, paint } of pilot.ears) {
      const [x, y] = skull.at(longitude, latitude, 0.93);
      brush.at(x, y, rad(turn), 1, () => paint(brush));
    }
    pilot.head(brush, skull);
  });
}

/** Paints the whole plane as it flies. */
export function paintPlane(brush: Brush, plane: Plane): void {
  const [seatX, seatY] = plane.seat;
  paintBody(brush, plane, 0);
  brush.moved(seatX, seatY, () => paintPilot(brush, plane, 0));
  for (const {
    at: [x, y],
    radius,
    hub,
    flat,
  } of plane.propellers) {
    brush.moved(x, y, () => {
      brush.ctx.save();
      brush.ctx.scale(1, flat ? 0.8 : 0.36);
      brush.at(0, 0, 0.5, 1, () => blades(brush, radius, flat ? 4 : 3));
      brush.ctx.restore();
      spinner(brush, hub, flat ? 1.5 : 1);
    });
  }
}
