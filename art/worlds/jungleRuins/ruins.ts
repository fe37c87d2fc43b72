/*
 * Paints the things that stand among the ruins and wraps them as decorations: a bird's head,
 * columns, a fire bowl, a parrot on a perch and a chest. The painters build a shape from back to
 * front around (0, 0), then add moss, vines or tufts from greenery.ts over the stone where they
 * need them. The glowing stone is shared with the temple, which therefore depends on this module.
 * Sizes are fixed in the drawings except for the column, whose parts follow from its height.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { FIRE, fire } from "../../paint/fire.ts";
import { halo } from "../../paint/lights.ts";
import { post } from "../../paint/materials.ts";
import { along, item, type Point, random } from "../../paint/maths.ts";
import { standing } from "../../paint/plants.ts";
import { box, outline, oval, path, polygon, tube } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { moss, tufts, vine } from "./greenery.ts";

/** The colour of old stone in shade. */
const MOSSY_SHADE = "#4a5a6a";
const STONE = "#b9b48c";
const GOLD = "#ffc23d";

interface IdolLook {
  readonly eye?: string;
  readonly stone?: string;
}

/** Stone head of the great bird. */
function idol(brush: Brush, { eye = "#ffd84a", stone = STONE }: IdolLook): void {
  // Shared options for a stone shape. The second argument replaces the fill and leaves the shade
  // colour alone.
  const solid = (depth: number, fill = stone) => ({ fill, dark: MOSSY_SHADE, depth });
  standing(brush, () => {
    const glyphs = () => {
      for (const x of [-78, -26, 26, 78]) brush.line(box(x - 17, -34, 34, 24, 4), darker(stone, 0.6), 3, 0.7);
    };
    brush.form(box(-118, -46, 236, 60, 6), { ...solid(12, darker(stone, 0.12)), marks: glyphs });
  });
  const skull = outline(
    "-96 -44!, -104 -150, -94 -250, -62 -300!, 62 -300!, 94 -250, 104 -150, 96 -44!",
    0.4,
  );
  // The spread must come first, because it also carries a plain fill that the gradient below has
  // to replace.
  brush.form(skull, {
    ...solid(30),
    fill: downwards(skull, lighter(stone, 0.25), stone, darker(stone, 0.2)),
    base: stone,
    marks: () =>
      brush.line(path("M-120 -86Q0 -78 120 -86M-120 -226Q0 -218 120 -226"), darker(stone, 0.6), 3.4, 0.6),
  });
  // The plumes start at y = -292, 8 units below the top edge of the skull, so no gap shows between
  // them. The middle one is the tallest.
  for (const [x, height] of [
    [-62, 36],
    [-32, 54],
    [0, 66],
    [32, 54],
    [62, 36],
  ] as const) {
    const plume = path(
      `M${x - 17} -292Q${x - 17} ${-292 - height * 0.8} ${x} ${-292 - height}Q${x + 17} ${-292 - height * 0.8} ${x + 17} -292Z`,
    );
    // Only x = 0 leaves no remainder here, so the middle plume is lighter and the other four are
    // darker.
    brush.form(plume, solid(7, x % 64 ? darker(stone, 0.05) : lighter(stone, 0.12)));
  }
  // The eyes come before the beak. They reach in to 11 units from the middle and the beak is 26
  // wide on either side, so it overlaps their inner edges.
  for (const side of [-1, 1]) stoneEye(brush, side * 48, -192, 37, eye, stone);
  const beak = outline("-26 -196!, 0 -212, 26 -196!, 24 -130, 10 -60, 0 -36!, -10 -60, -24 -130");
  brush.form(beak, {
    ...solid(12),
    fill: rightwards(beak, lighter(stone, 0.35), stone, darker(stone, 0.35)),
    base: stone,
  });
  moss(brush, [
    [-72, -296, 24, 14],
    [70, -262, 22, 13],
    [-88, -50, 28, 14],
    [84, -48, 26, 12],
    [10, -44, 18, 8],
  ]);
  vine(brush, 92, -250, 130, { sway: 4 });
  vine(brush, -100, -200, 90, { sway: 4 });
  tufts(brush, [-116, -96, 100, 118]);
}

/** A spiral around a stone that glows. */
function stoneEye(brush: Brush, x: number, y: number, radius: number, colour: string, stone: string): void {
  brush.form(oval(x, y, radius), { fill: darker(stone, 0.2), dark: MOSSY_SHADE, depth: 8 });
  // The spiral makes about one and three quarter turns inwards. With a radius of 37 it runs from
  // about 31.8 to 4.1, and the glowing stone, about 13.3 in radius, then covers its inner end.
  const spiral = along(41, (t): Point => {
    // The extra half turn lets the left eye start at its left edge, as the right eye starts at its
    // right edge. Both wind the same way.
    const [angle, far] = [t * 11 + (x > 0 ? 0 : Math.PI), radius * 0.86 * (1 - t * 0.87)];
    return [x + Math.cos(angle) * far, y + Math.sin(angle) * far];
  });
  brush.line(polygon(spiral, false), darker(stone, 0.65), 4, 0.9);
  glowingStone(brush, x, y, radius * 0.36, colour);
}

/**
 * Paints a solid gem, then its glow, which reaches five times the radius. The gem is filled again
 * after the halo, so its bright middle stays on top.
 */
export function glowingStone(brush: Brush, x: number, y: number, radius: number, colour: string): void {
  const gem = oval(x, y, radius);
  brush.form(gem, { fill: colour, depth: radius * 0.3 });
  brush.shine(() => {
    halo(brush, x, y, radius * 5, colour, 0.75);
    brush.soft(gem, {
      radial: [x, y - 2, 0, x, y, radius],
      stops: ["#ffffff", lighter(colour, 0.4), colour],
    });
  });
}

export const idols = decoration("birdIdol", idol, {
  room: [144, 364, 144],
  looks: { gold: {}, teal: { eye: "#5fffe0" }, red: { eye: "#ff8a3a", stone: "#a9a08a" } },
});

interface ColumnLook {
  readonly height?: number;
  readonly top?: "plain" | "gold" | "broken";
}

/**
 * Builds the shaft from drums that stand on a foot, then puts the chosen top on it. A new height
 * moves the top, the upper moss and the vine along, while the two lower moss pads stay where they
 * are.
 */
function column(brush: Brush, { height = 330, top = "plain" }: ColumnLook): void {
  const stone = "#cfc79c";
  const solid = (depth: number, fill = stone) => ({ fill, dark: MOSSY_SHADE, depth });
  standing(brush, () => brush.form(box(-56, -30, 112, 40, 5), solid(8, darker(stone, 0.14))));
  // The drums go upwards until 40 - height, and each is 0.8 narrower on either side than the one
  // below. A height of 330 gives five drums, which start at -30, -92, -154, -216 and -278.
  for (let y = -30, half = 38; y > 40 - height; y -= 62, half -= 0.8) {
    // The last drum is cut so that the shaft ends exactly at 40 - height. At 330 the fifth drum is
    // 12 high and ends at -290. At 220 the third is 26 high and ends at -180.
    const drum = Math.min(62, height - 40 + y);
    const shape = path(
      `M${-half} ${y}Q${-half - 4} ${y - drum / 2} ${-half} ${y - drum}H${half}Q${half + 4} ${y - drum / 2} ${half} ${y}Z`,
    );
    // Each pass of the loop has its own y and half, so this function keeps the values of its drum.
    const flutes = () => {
      for (const x of [-0.6, -0.2, 0.2, 0.6])
        brush.line(path(`M${x * half} ${y}v${-drum}`), darker(stone, 0.45), 4, 0.5);
    };
    const fill = rightwards(shape, lighter(stone, 0.25), stone, darker(stone, 0.35));
    brush.form(shape, { ...solid(13), fill, base: stone, marks: flutes });
  }
  // Inside this move the shaft ends at y = 40. The lower plate runs from 14 to 40 and rests on it,
  // and the upper plate overlaps the lower by 4. The broken top reaches down to 52 and covers the
  // cut edge.
  brush.moved(0, -height, () => {
    if (top === "broken") brush.form(path("M-37 52L-34 20L-12 34L6 8L24 30L37 26V52Z"), solid(7));
    else {
      brush.form(box(-52, 14, 104, 26, 6), solid(8));
      brush.form(box(-60, -6, 120, 24, 6), solid(8, lighter(stone, 0.15)));
    }
    if (top === "gold")
      brush.form(outline("-16 -6!, -30 -34, -16 -56!, 16 -56!, 30 -34, 16 -6!"), { fill: GOLD, depth: 9 });
  });
  // The first pad sits on the lower plate. A broken column has no plates, so there its pad moves
  // down to the stump.
  moss(brush, [
    [-30, (top === "broken" ? 44 : 12) - height, 22, 12],
    [20, -120, 15, 10],
    [-34, -34, 20, 10],
  ]);
  // The length follows the height: at 330 the vine hangs from y = -300 to about -118.
  vine(brush, 34, 30 - height, height * 0.55, { blossom: "#ff6fa8", sway: 10 });
  tufts(brush, [-56, 50, 62]);
}

export const columns = decoration("ruinColumn", column, {
  room: [72, 412, 76],
  looks: {
    plain: {},
    broken: { height: 220, top: "broken" },
    gold: { height: 350, top: "gold" },
  },
});

function brazier(brush: Brush, { colours = FIRE }): void {
  standing(brush, () => {
    brush.form(outline("-44 8!, -36 -22, -20 -34, -18 -100!, 18 -100!, 20 -34, 36 -22, 44 8!", 0.3), {
      fill: STONE,
      dark: MOSSY_SHADE,
      depth: 12,
      marks: () => brush.line(path("M-20 -66H20M-20 -48H20"), darker(STONE, 0.6), 3, 0.6),
    });
  });
  // The fire comes before the bowl, so the golden rim covers its foot.
  brush.moved(0, -132, () => fire(brush, 132, colours));
  brush.form(outline("-54 -140!, -40 -104, 0 -92, 40 -104, 54 -140!, 0 -132"), {
    fill: GOLD,
    depth: 10,
    marks: () => brush.line(path("M-60 -122Q0 -104 60 -122"), "#b5652c", 3.6),
  });
}

export const braziers = decoration("brazier", brazier, {
  room: [110, 290, 110],
  looks: { orange: {}, teal: { colours: ["#12b8c8", "#5ff0e0", "#c8fff4", "#ffffff"] } },
});

interface ParrotLook {
  readonly body?: string;
  readonly wing?: string;
}

function parrot(brush: Brush, { body = "#f5402f", wing = "#2b7cf5" }: ParrotLook): void {
  post(brush, 0, 4, 200, 8, "#9a6f4a");
  brush.form(tube("-60 -190 8, 60 -196 7"), { fill: "#a8794f", depth: 6 });
  vine(brush, -44, -186, 90, { sway: 5 });
  // The tail feathers come after the branch and before the body, so they hang in front of the wood
  // and behind the bird.
  const feather = outline("-9 0!, -11 60, 0 108!, 11 60, 9 0!");
  for (const [turn, fill] of [
    [0.18, wing],
    [0.02, body],
    [-0.12, "#ffc21f"],
  ] as const)
    brush.at(10, -196, turn, 1, () => brush.form(feather, { fill, depth: 5 }));
  const shape = outline("-32 -214, -36 -256, -20 -288, 10 -296, 32 -280, 36 -244, 28 -206, 0 -192");
  brush.form(shape, {
    fill: downwards(shape, lighter(body, 0.25), body, darker(body, 0.2)),
    base: body,
    depth: 18,
    marks: () => brush.soft(oval(-18, -264, 17, 19), "#fff6e6", 1, 0.5),
  });
  brush.form(outline("-40 -276, -24 -284, -14 -266, -22 -250, -34 -240!, -38 -256"), {
    fill: "#4a3a5a",
    depth: 6,
  });
  // The eye lies over the pale cheek and the beak, so it must come after both.
  brush.soft(oval(-10, -268, 6, 7), INK);
  brush.soft(oval(-12, -271, 2.4), "#ffffff");
  brush.form(outline("6 -254, 30 -258, 42 -226, 34 -184!, 16 -204"), {
    fill: wing,
    depth: 8,
    marks: () => brush.line(path("M4 -232q16 12 36 2M4 -214q16 12 36 2"), lighter(wing, 0.6), 3.4, 0.8),
  });
  // The feet come after branch and body, so they lie over the wood.
  for (const x of [-14, 4]) brush.form(oval(x, -194, 8, 5), { fill: "#ffb21f", depth: 2 });
  for (const turn of [-0.1, 0.3, 0.7])
    brush.at(6, -292, turn, 1, () =>
      brush.form(path("M-5 3C-8 -8 -4 -20 4 -26C6 -14 7 -6 5 3Z"), { fill: "#ffc21f", depth: 3 }),
    );
}

export const parrots = decoration("parrot", parrot, {
  room: [74, 324, 74],
  looks: {
    red: {},
    blue: { body: "#2b9df0", wing: "#ffc21f" },
    green: { body: "#4fc04a", wing: "#ff5f8f" },
  },
});

const GEMS = ["#ff5f8f", "#5fd0ff", "#8aff7a", "#ffd23f"];

/**
 * Paints from the inside out: open lid, heap of treasure, front, metal bands and lock. The front
 * hides the lower edge of the heap.
 */
function chest(brush: Brush, { hasGems = false }): void {
  brush.form(outline("-76 -84!, -82 -130, -60 -156, 60 -156, 82 -130, 76 -84!", 0.4), {
    fill: "#8a4f38",
    depth: 16,
    marks: () => brush.soft(box(-66, -142, 132, 70, 16), "#4a2a3a"),
  });
  // The fixed seed gives the same heap in each painting. One number is drawn for every piece, so
  // both looks share the same positions.
  const next = random(4);
  for (let i = 0; i < 22; i++) {
    const across = (i / 21) * 2 - 1;
    // The heap is flat at its ends, where y stays at -92, and can rise to nearly -126 towards the
    // middle.
    const [x, y] = [across * 68, -92 - (1 - across * across) * 34 * next()];
    if (hasGems && i % 2)
      brush.form(path(`M${x - 11} ${y}l6 -10h11l5 10l-11 12Z`), {
        fill: item(GEMS, i >> 1),
        depth: 5,
        line: 1.3,
      });
    else brush.form(oval(x, y, 12, 9), { fill: "#ffc928", depth: 4, line: 1.3, lineColour: "#a8561a" });
  }
  const front = path("M-84 -84H84L78 0H-78Z");
  brush.form(front, {
    fill: downwards(front, "#c9804c", "#a5603c", "#7f4634"),
    base: "#a5603c",
    depth: 14,
    marks: () => brush.line(path("M-90 -56H90M-90 -28H90"), "#6a3a2f", 3, 0.7),
  });
  for (const x of [-66, 50]) brush.form(box(x, -90, 16, 92, 3), { fill: GOLD, depth: 4 });
  brush.form(box(-88, -90, 176, 13, 4), { fill: GOLD, depth: 4 });
  brush.form(box(-14, -78, 28, 30, 6), { fill: "#ffd84a", depth: 5 });
  brush.soft(oval(0, -64, 4, 6), "#5a2a3a");
  // The glow comes after the metal, so it spills over the lid and the upper front.
  brush.shine(() => halo(brush, 0, -110, 84, "#ffe27a", 0.5));
  tufts(brush, [-92, 88, 98]);
}

export const chests = decoration("treasure", chest, {
  room: [108, 200, 128],
  looks: { coins: {}, gems: { hasGems: true } },
});
