import { rayWindow } from "../gui/boards.ts";
import { labelled } from "../gui/keys.ts";
import { text } from "../gui/look.ts";
import { type Brush, downwards } from "../paint/Brush.ts";
import { TASKS } from "../paint/badges.ts";
import { darker, INK, lighter } from "../paint/colour.ts";
import { menuBoard } from "../paint/menus.ts";
import { chequers, UI } from "../paint/panels.ts";
import { inked } from "../paint/parts.ts";
import { oval, plaque } from "../paint/shapes.ts";
import { emptyKart, type Vehicle } from "./vehicles.ts";

// The panel of one vehicle, in its own units. The game draws it at scale 1.2 in the middle, and at 0.8 on both sides.

export const PANEL = { width: 400, height: 408 } as const;
const { width, height } = PANEL;
/** Where the vehicle's window, its name and the button lie on a panel. */
export const BAY = { y: -12, width: width - 36, height: 250 } as const;
export const NAME_Y = -height / 2 + 34;
export const KEY = { y: height / 2 - 41, width: width - 60, height: 62 } as const;

export function panelFrame(brush: Brush, active: boolean): void {
  if (active) {
    brush.soft(plaque(0, 4, width + 18, height + 18, 40), "#ffe14d", 0.9, 10);
    brush.line(plaque(0, 3, width + 10, height + 12, 38), "#fff9d0", 6, 1, 1.5);
  }
  menuBoard(brush, 0, 0, width, height, { radius: 32, rimWidth: 9, rim: active ? "#ffd23f" : UI.cream });
  const plate = plaque(0, NAME_Y, width - 90, 46, 23);
  brush.line(plate, INK, 7);
  brush.line(plate, "#c9bbff", 3);
  brush.soft(plate, downwards(plate, "#2b1a6e", "#45309e"));
  // Kerb stones mark the place where the middle panel has its button.
  const sill = plaque(0, KEY.y, width - 62, 30, 12);
  brush.line(sill, INK, 6);
  brush.inside(sill, () => {
    chequers(brush, -width / 2, KEY.y - 16, width, 32, 2);
    brush.edge(sill, "#12063d", 0.5, 4, 3);
  });
}

/** Paints rays in the vehicle's colour, and the turntable on which it stands. */
export function bay(brush: Brush, { colours }: Vehicle): void {
  const window = plaque(0, BAY.y, BAY.width, BAY.height, 20);
  rayWindow(brush, window, [lighter(colours.body, 0.5), darker(colours.body, 0.16)], 16);
  brush.inside(window, () => {
    for (const [drop, tone] of [
      [13, "#3a2278"],
      [0, "#6f5bd0"],
    ] as const)
      brush.soft(oval(0, 84 + drop, 168, 34), tone);
    chequers(brush, -176, 86, 352, 26, 2, (x) => Math.sqrt(Math.max(0, 1 - (x / 168) ** 2)) * 34 - 10);
    brush.soft(oval(0, 82, 168, 33), "#8f7cea");
    brush.line(oval(0, 82, 150, 28), "#c9bbff", 3, 0.8);
    brush.soft(oval(14, 84, 126, 20), "#1e0d50", 0.5, 7);
  });
}

/** Paints the kart on its turntable. (0, 0) is the road between its front wheels. */
export const parked = (brush: Brush, vehicle: Vehicle) =>
  inked(brush, 4, 0, 1.56, (own) => emptyKart(own, vehicle, { yaw: 0.36, steer: 0.25 }), {
    reach: 190,
    look: { contour: 1.4 },
  });

export type VehicleState = "equipped" | "purchased" | "purchasable" | "tooDear";

/** Paints the button of the middle panel. The game writes the price on it. */
export function panelKey(brush: Brush, state: VehicleState): void {
  const place = [0, KEY.y, KEY.width, KEY.height] as const;
  if (state === "purchasable") labelled(brush, "", ...place, { kind: "pay" });
  else if (state === "tooDear") labelled(brush, "", ...place, { kind: "off" });
  else if (state === "purchased") labelled(brush, "EQUIP", ...place, { kind: "choose", size: 38 });
  else
    labelled(brush, "", ...place, {
      over: (x, y) => {
        text(brush, "RACE!", x - 24, y, 42, { outline: "#135a2c" });
        brush.at(x + 66, y, 0, 0.7, () => TASKS.RACE(brush));
      },
    });
}
