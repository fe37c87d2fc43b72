/*
 * Paints the things of ice and snow that stand beside the road in the pass, and the penguins among
 * them. Each painter takes a brush and a look, fills in defaults for what the look leaves out, and
 * is exported through decoration with the room it needs and its named looks. The foot of a drawing
 * lies near y = 0, and up is negative. The igloo, the crystals and the ice blocks end with a
 * drift, which has to come last because it buries their lower edges.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { outline, oval, path, tube, union } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { drift, snowy } from "./snow.ts";

function igloo(brush: Brush, { flag = "#ff5a3c" }): void {
  const seam = "#7fa9de";
  // The pole comes before the dome, whose top at -146 then hides the pole's foot at -140.
  brush.form(tube("-10 -140 3, -10 -196 3"), { fill: "#b97f52", depth: 3 });
  brush.form(path("M-8 -196Q14 -204 40 -192L34 -180L42 -166Q14 -176 -8 -168Z"), { fill: flag, depth: 5 });
  const dome = path("M-132 4C-132 -90 -76 -146 -10 -146C60 -146 116 -88 116 4Z");
  brush.form(dome, {
    ...snowy(dome, 30),
    // The level seams sag by 8 in the middle, which makes the dome look round. The upright ones
    // below fill the gaps between them.
    marks: () => {
      for (const [y, half] of [
        [-34, 130],
        [-70, 117],
        [-104, 91],
      ] as const)
        brush.line(path(`M${-10 - half} ${y}Q-10 ${y + 16} ${half - 10} ${y}`), seam, 2.8, 0.8);
      for (let row = 0; row < 4; row++)
        for (let block = -4; block < 5; block++) {
          // The spacing shrinks with the rows, from 38 at the bottom to 30.4, 22.8 and 15.2, as
          // the dome narrows. Odd rows shift by 16 so that the joints are staggered: block 0 lies
          // at -10 in row 0 and at 6 in row 1.
          const x = block * 38 * (1 - row * 0.2) + (row % 2) * 16 - 10;
          brush.line(path(`M${x} ${-row * 35}L${x * 0.94} ${-row * 35 - 30}`), seam, 2.6, 0.8);
        }
    },
  });
  const porch = path("M10 4V-40C10 -82 92 -82 92 -40V4Z");
  brush.form(porch, snowy(porch, 12));
  brush.form(path("M26 4V-34C26 -62 76 -62 76 -34V4Z"), { fill: "#3f5a9a", depth: 8 });
  // The glow is a little smaller than the dark opening, 28 to 74 within 26 to 76, so a blue rim
  // stays visible around it.
  brush.shine(() =>
    brush.soft(path("M28 4V-32C28 -60 74 -60 74 -32V4Z"), {
      radial: [50, 0, 2, 50, -10, 46],
      stops: ["#ffe9a0", "rgba(255,180,90,.7)", "rgba(80,70,150,.1)"],
    }),
  );
  drift(brush, -96, 6, 46, 18);
  drift(brush, 110, 8, 40, 14);
}

/**
 * The room is given to the left, upwards, to the right and below, in the units of the drawing
 * before size is applied. The pole ends at -196 and the flag a little higher, so 208 holds both. A
 * taller drawing needs a larger number here.
 */
export const igloos = decoration("igloo", igloo, {
  room: [148, 208, 164, 12],
  size: 1.3,
  detail: 1.6,
  looks: { red: {}, blue: { flag: "#2b7cf5" } },
});

/** Crystals of ice. Each is [x, height, half width, turn]. */
const SPIKES = [
  [-48, 120, 17, -0.34],
  [52, 130, 17, 0.36],
  [-22, 170, 21, -0.14],
  [28, 156, 19, 0.16],
  [4, 214, 25, 0.02],
  [-70, 70, 13, -0.6],
  [74, 66, 12, 0.62],
] as const;

function crystals(brush: Brush, { colour = "#5fd0ff" }): void {
  const shade = darker(colour, 0.4);
  // The order of SPIKES is the order of painting: the tallest crystal covers the four before it,
  // and the two short outer ones come last, in front.
  for (const [x, height, half, turn] of SPIKES)
    brush.at(x, 2, turn, 1, () => {
      const tip = half * -0.1;
      // The shoulders are uneven and the tip is a little left of the middle, so the crystal looks
      // cut. For the tallest, the tip is at -214 and the shoulders are at about -163 on the left
      // and -150 on the right.
      const spike = path(`M${-half} 4V${-height * 0.76}L${tip} ${-height}L${half} ${-height * 0.7}V4Z`);
      brush.form(spike, {
        fill: downwards(spike, lighter(colour, 0.7), lighter(colour, 0.25), colour),
        base: colour,
        dark: shade,
        depth: half * 0.5,
        // The lit face ends on the line from the tip to a quarter of the half width left of the
        // middle. The white line is drawn along that same edge, so the two must change together.
        marks: () => {
          const lit = path(`M${-half} 4V${-height * 0.76}L${tip} ${-height}L${-half * 0.25} 4Z`);
          const dark = path(`M${half * 0.35} 4L${half * 0.3} ${-height * 0.8}L${half} ${-height * 0.7}V4Z`);
          brush.soft(lit, "#ffffff", 0.6);
          brush.soft(dark, shade, 0.45);
          brush.line(path(`M${tip} ${-height}L${-half * 0.25} 4`), "#ffffff", 1.8, 0.7);
        },
      });
    });
  drift(brush, 0, 7, 88, 22);
}

/**
 * The looks need no more than one colour, since the fill and the shade are both derived from it.
 */
export const iceCrystals = decoration("iceCrystals", crystals, {
  room: [118, 224, 118, 10],
  looks: { blue: {}, violet: { colour: "#c08aff" }, mint: { colour: "#7affc8" } },
});

interface PenguinLook {
  readonly scarf?: string;
  readonly does?: "wave" | "fish" | "stand";
}

const COAT = "#3f4a8a";

/**
 * Feet and wings are painted before the body, which covers the places where they join it. Eyes,
 * beak and scarf follow on top. The looks change the scarf's colour, the left wing and whether
 * there is a fish; the right wing is the same in all.
 */
function penguin(brush: Brush, { scarf = "#f5402f", does = "stand" }: PenguinLook): void {
  for (const x of [-20, 20]) brush.form(oval(x, 0, 19, 8), { fill: "#ff9a2e", depth: 4 });
  brush.form(tube("44 -104 12, 64 -78 11, 66 -46 6"), { fill: COAT, depth: 6 });
  const wing =
    does === "wave" ? "-44 -104 12, -70 -124 11, -72 -156 6" : "-44 -104 12, -62 -78 11, -64 -46 6";
  brush.form(tube(wing), { fill: COAT, depth: 6 });
  const body = outline("-50 -30, -54 -90, -44 -150, 0 -176, 44 -150, 54 -90, 50 -30, 0 0");
  const belly = outline("-34 -24, -38 -80, -26 -112, 0 -118, 26 -112, 38 -80, 34 -24, 0 -4");
  brush.form(body, {
    fill: rightwards(body, lighter(COAT, 0.25), COAT, darker(COAT, 0.3)),
    base: COAT,
    depth: 22,
    marks: () => brush.soft(union(belly, oval(-15, -138, 19, 21), oval(15, -138, 19, 21)), "#ffffff"),
  });
  for (const side of [-1, 1]) {
    brush.soft(oval(side * 14, -138, 5.4, 7), INK);
    // The glint is moved to the left in both eyes and not mirrored, so that both seem lit from one
    // side.
    brush.soft(oval(side * 14 - 2, -141, 2.2), "#ffffff");
    brush.soft(oval(side * 25, -124, 6, 4), "#ff9fb0", 0.8, 1.5);
  }
  brush.form(path("M-11 -130Q0 -136 11 -130L0 -116Z"), { fill: "#ff9a2e", depth: 4 });
  // The loose end is painted before the band around the neck, which then covers its upper edge.
  brush.form(path("M14 -98L34 -100L36 -58L18 -56Z"), { fill: scarf, depth: 5 });
  brush.form(outline("-47 -112, 0 -102, 47 -112, 47 -98, 0 -86, -47 -98"), { fill: scarf, depth: 6 });
  if (does !== "fish") return;
  const fish = outline("-24 0, -6 -10, 14 -2, 27 -11!, 25 11!, 14 3, -6 10");
  // The fish lies at the tip of the hanging left wing, which ends at (-64, -46). Moving the wing
  // means moving the fish.
  brush.at(-64, -40, 0.3, 1, () => brush.form(fish, { fill: "#7fd0f0", depth: 5 }));
}

export const penguins = decoration("penguin", penguin, {
  room: [96, 182, 94, 10],
  size: 0.8,
  looks: {
    red: {},
    waving: { scarf: "#2b9df0", does: "wave" },
    fishing: { scarf: "#ffc21f", does: "fish" },
  },
});

/** Blocks of ice, as a glacier pushes them up. */
function iceBlocks(brush: Brush, { tall = false }): void {
  // Paints one block around x: lean shifts the top sideways while the foot stays in place. With x
  // = -6, half = 52, height = 210 and lean = 4 the foot runs from -58 to 46, and the top from
  // (-54, -210) to (24, -226). The snow cap starts 6 further left than the top edge and so hangs
  // over it.
  const block = (x: number, half: number, height: number, lean: number) => {
    const face = path(
      `M${x - half} 4L${x - half + lean} ${-height}L${x + half * 0.5 + lean} ${-height - 16}L${x + half} 4Z`,
    );
    brush.form(face, {
      fill: downwards(face, "#e4faff", "#86d6fa", "#3f9ce8"),
      base: "#a9dcfa",
      dark: "#3f78cc",
      depth: half * 0.5,
      marks: () => {
        const side = `M${x + half * 0.3 + lean} ${-height - 20}L${x + half * 0.2} 8H${x + half * 1.2}V${-height}Z`;
        brush.soft(path(side), "#4f8fdc", 0.45);
        brush.line(
          path(`M${x - half * 0.5 + lean} ${-height * 0.8}l${half * 0.3} ${height * 0.3}`),
          "#ffffff",
          5,
          0.8,
        );
      },
    });
    const cap = outline(
      `${x - half + lean - 6} ${-height + 6}!, ${x - half * 0.4 + lean} ${-height - 20}, ${x + half * 0.6 + lean} ${-height - 28}, ${x + half * 0.6 + lean + 8} ${-height - 4}!, ${x + lean} ${-height - 4}`,
    );
    brush.form(cap, snowy(cap, 8));
  };
  block(-64, 40, tall ? 120 : 64, -4);
  block(58, 44, tall ? 90 : 50, 8);
  // The middle block comes last because it stands in front of the other two.
  block(-6, 52, tall ? 210 : 100, 4);
  drift(brush, 0, 8, 120, 20);
}

/**
 * One room serves both looks, so it has to fit the tall one, whose cap has its highest point at
 * 210 + 28 = 238.
 */
export const glacierIce = decoration("glacierIce", iceBlocks, {
  room: [126, 246, 126, 10],
  looks: { low: {}, tall: { tall: true } },
});

/** Mounds of snow, some with red berries. They fill the plain. */
function mound(brush: Brush, { berries = "" }): void {
  // An empty string fails this test, so no twigs are painted. The twigs come before the snow,
  // which hides their lower parts: the upright one ends at -66, and the snow in front of it rises
  // to about -45.
  if (berries)
    for (const turn of [-0.9, -0.45, 0, 0.4, 0.85])
      brush.at(10, -16, turn, 1, () => {
        // The three berries sit exactly on the ends of the stem and its two side twigs.
        brush.line(path("M0 0Q4 -26 0 -50M1 -28L14 -40M1 -16L-12 -30"), "#7a5a74", 4);
        for (const place of [oval(0, -50, 6), oval(14, -40, 6), oval(-12, -30, 6)])
          brush.form(place, { fill: berries, depth: 2, line: 1.2 });
      });
  const shape = path("M-140 6Q-96 -40 -46 -28Q0 -60 56 -34Q104 -40 142 6Q0 14 -140 6Z");
  brush.soft(shape, downwards(shape, "#ffffff", "#f4faff", "#b4d0f6"));
  // The first shade reaches to x = 160, beyond the mound's end at 142, so it has to be kept inside
  // the shape.
  brush.inside(shape, () => {
    brush.soft(path("M30 -44Q60 -20 64 12H160V-44Z"), "#8fb4ee", 0.55, 5);
    brush.soft(path("M-60 -40Q-30 -20 -34 12H-6Q-10 -24 -60 -40Z"), "#8fb4ee", 0.45, 5);
  });
}

export const snowMounds = decoration("snowMound", mound, {
  room: [150, 86, 150, 14],
  detail: 1.6,
  isGround: true,
  looks: { plain: {}, berries: { berries: "#f0405a" } },
});
