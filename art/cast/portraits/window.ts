import { INK, lighter } from "../../paint/colour.ts";
import { along, TURN } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { path, plaque } from "../../paint/shapes.ts";
import type { Bone, Point, Slot } from "../../workshop.ts";
import { SHOWN_AT, WINDOW } from "./racerWindow.ts";

/** The size of the window in the racer's panel, in units of the skeleton. Its sill lies on y = 0. */
const [WIDTH, HEIGHT, CORNER] = [WINDOW.width / SHOWN_AT, WINDOW.height / SHOWN_AT, WINDOW.corner / SHOWN_AT];
/** The light comes from behind the racer's shoulders. */
const LIGHT_Y = -HEIGHT * 0.4;
const RAYS = 14;
const RAY = 350;

const ray = sprite({ width: RAY, height: 90, anchor: [0, 45], density: 0.8, finish: null }, (brush) => {
  const half = Math.tan(TURN / RAYS / 4) * RAY;
  brush.soft(path(`M0 0L${RAY} ${-half}V${half}Z`), {
    linear: [20, 0, RAY, 0],
    stops: ["rgba(255,255,255,.62)", "rgba(255,255,255,.06)"],
  });
});

/** A light in the racer's colour, which fills the window of his panel. */
function glow(colour: string) {
  const room = { width: WIDTH + 8, height: HEIGHT + 8, anchor: [WIDTH / 2 + 4, HEIGHT + 4] as const };
  return sprite({ ...room, density: 0.7, finish: null, palette: "window" }, (brush) => {
    const pane = plaque(0, -HEIGHT / 2, WIDTH, HEIGHT, CORNER);
    const light = [0, LIGHT_Y, 18, 0, LIGHT_Y, 340] as const;
    brush.soft(pane, { radial: light, stops: [lighter(colour, 0.62), lighter(colour, 0.18), colour] });
    brush.inside(pane, () => brush.edge(pane, "#1b0b45", 0.5, 18, 14));
    brush.line(pane, INK, 5.6);
  });
}

/** The rays end just inside the dark edge of the window. */
const EDGE = 3;
const corners = along(4, (_, quarter) => quarter).flatMap((quarter) =>
  along(5, (t): Point => {
    const angle = ((quarter + t) / 4) * TURN;
    const [right, low] = [quarter === 0 || quarter === 3 ? 1 : -1, quarter < 2 ? 1 : -1];
    return [
      right * (WIDTH / 2 - CORNER) + Math.cos(angle) * (CORNER - EDGE),
      -HEIGHT / 2 + low * (HEIGHT / 2 - CORNER) + Math.sin(angle) * (CORNER - EDGE),
    ];
  }),
);

export const windowBones: Readonly<Record<string, Bone>> = { rays: { y: LIGHT_Y } };

/** Slots that show only while the racer waits to be chosen. */
export const WINDOW_SLOTS = ["glow", "pane", ...along(RAYS, (_, i) => `ray${i + 1}`)] as const;

export function windowSlots(colour: string): Slot[] {
  return [
    { name: "glow", bone: "root", picture: glow(colour), hidden: true },
    { name: "pane", bone: "root", clip: corners, until: `ray${RAYS}`, hidden: true },
    ...along(
      RAYS,
      (_, i): Slot => ({
        name: `ray${i + 1}`,
        bone: "rays",
        picture: ray,
        rotate: ((i + 0.25) * 360) / RAYS,
        hidden: true,
      }),
    ),
  ];
}

/** How far the rays turn until they look the same again, in degrees. */
export const RAY_TURN = 360 / RAYS;
