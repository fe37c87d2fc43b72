import { type Brush, downwards } from "../paint/Brush.ts";
import { INK } from "../paint/colour.ts";
import { along, type Point, TURN } from "../paint/maths.ts";
import { dropShadow, rimmed, UI } from "../paint/panels.ts";
import { oval, path, plaque, polygon, star } from "../paint/shapes.ts";

const GOLD = ["#fff2a0", "#ffcb2e", "#f08a1c"];

// ---- the card that spins on the road, painted around its middle --------------------------------------------

/** The card's size, and its thickness. */
export const CARD = { width: 60, height: 76, thick: 10 };

const FACES = {
  blue: ["#47e6ff", "#4a8dff", "#a64dff"],
  pink: ["#ffb347", "#ff5f8f", "#b14dff"],
  green: ["#a6ff5c", "#22c9a0", "#2a7dff"],
};
export type CardColour = keyof typeof FACES;

export function cardFace(brush: Brush, colour: CardColour): void {
  const { width, height } = CARD;
  const slope = [-width / 2, -height / 2, width / 2, height / 2] as const;
  brush.form(plaque(0, 0, width, height, 11), {
    fill: { linear: slope, stops: GOLD },
    base: "#ffcf3a",
    depth: 5,
  });
  brush.form(plaque(0, 0, width - 12, height - 12, 7), {
    fill: { linear: slope, stops: FACES[colour] },
    base: "#5a8dff",
    depth: 6,
    line: 1.2,
    lineColour: "#4a2a9a",
    marks: () => brush.soft(path("M-30 -38H9L-30 19Z"), UI.white, 0.28, 0.3),
  });
  const sign = star(0, 1.5, 18, 9.6);
  brush.form(sign, {
    fill: downwards(sign, UI.white, "#fff2b8"),
    base: "#fff8dc",
    depth: 4,
    line: 1.6,
    lineColour: "#4a2a9a",
  });
}

export const cardBack = (brush: Brush) =>
  brush.form(plaque(0, 0, CARD.width, CARD.height, 11), { fill: "#5a3bc4", depth: 5, line: 2 });

/** Paints the edge that joins the front and the back of the turning card. */
export function cardEdge(brush: Brush): void {
  const { thick, height } = CARD;
  brush.soft(plaque(0, 0, thick, height + 6, 0), INK);
  brush.soft(plaque(0, 0, thick, height, 0), {
    linear: [0, -38, 0, 38],
    stops: ["#8f74f0", "#5a3bc4", "#3c2590"],
  });
}

// ---- the card on the item button, 132 units wide -----------------------------------------------------------

/** What an item is for: it is fired ahead, dropped behind, or protects the kart. */
const KINDS = {
  fire: ["#6fe3ff", "#2b8cf5", "#3a45d8"],
  drop: ["#ffb35a", "#ff5f86", "#b13ad8"],
  guard: ["#d2ff6a", "#3fcf6a", "#129a9a"],
};
export type ItemKind = keyof typeof KINDS;

const SIZE = 132;
export const buttonShape = plaque(0, 0, SIZE, SIZE, SIZE / 4);

/** Paints a golden card with rays in the colour of its kind. */
export function itemCard(brush: Brush, kind: ItemKind): void {
  const half = SIZE / 2;
  dropShadow(brush, buttonShape, 0.4, 6);
  rimmed(brush, buttonShape, 3.5);
  brush.form(buttonShape, {
    fill: { linear: [-half, -half, half, half], stops: GOLD },
    base: UI.gold,
    depth: 11,
    line: 0,
  });
  const field = plaque(0, 0, SIZE * 0.83, SIZE * 0.83, SIZE * 0.17);
  const ray = (angle: number): Point => [Math.cos(angle) * SIZE, Math.sin(angle) * SIZE];
  brush.form(field, {
    fill: downwards(field, ...KINDS[kind]),
    base: KINDS[kind][1],
    depth: 12,
    line: 2.4,
    lineColour: "#8a4a16",
    marks: () => {
      for (const angle of along(12, (t) => t * TURN, true))
        brush.soft(polygon([[0, 0], ray(angle), ray(angle + 0.26)]), {
          radial: [0, 0, 6, 0, 0, half],
          stops: ["rgba(255,255,255,.5)", "rgba(255,255,255,.08)"],
        });
      brush.soft(oval(4, half * 0.5, half * 0.5, half * 0.13), "#2b1458", 0.35, 5);
    },
  });
}
