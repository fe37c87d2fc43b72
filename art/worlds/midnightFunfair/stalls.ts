/*
 * Draws what stands beside and over the funfair's road, from the big top and the stalls to the
 * gates, signs, lamps, balloons and sweets. Each painter gets a brush and a look, and decoration()
 * ties it to its room and its named looks. Solid parts are painted from back to front, and the lit
 * ones add their glow through shine, bulbs or neon. The curves of hems, bulbs and ropes come from
 * garland() and scallops() in rides.ts, so their sags have to agree wherever two of them lie on
 * one another.
 */
import type { Brush } from "../../paint/Brush.ts";
import { crown } from "../../paint/clouds.ts";
import { INK, lighter } from "../../paint/colour.ts";
import { word } from "../../paint/letters.ts";
import { bulbs, halo, lamp, lightPool, neon } from "../../paint/lights.ts";
import { along, item, type Point } from "../../paint/maths.ts";
import { leaves, standing } from "../../paint/plants.ts";
import { box, outline, oval, path, polygon, star, tube } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { GOLD, garland, lightStar, NEON, ring, scallops } from "./rides.ts";

interface TentLook {
  readonly cloth?: string;
  readonly stripe?: string;
}

/**
 * The height of the tent's tip. The roof, its stripes, the ribs of bulbs, the pole and the flag
 * all hang on this value.
 */
const TENT = -400;

function bigTop(brush: Brush, { cloth = "#f0406a", stripe = "#fff3dc" }: TentLook): void {
  const ropes = path("M-250 -190L-300 2M250 -190L300 2");
  brush.line(ropes, "#2b1450", 5);
  brush.line(ropes, "#c9b0ff", 2.4);
  // Six stripes, each 40 wide, then a shade that grows from x 60 to the right and makes the flat
  // wall look round. The shade comes second so that it darkens the stripes as well.
  const walls = () => {
    for (let x = -200; x < 240; x += 80) brush.soft(box(x, -190, 40, 230, 0), cloth);
    const shade = { linear: [60, 0, 240, 0] as const, stops: ["rgba(60,20,120,0)", "rgba(60,20,120,.4)"] };
    brush.soft(box(60, -190, 190, 230, 0), shade);
  };
  brush.form(path("M-236 4V-170Q0 -120 236 -170V4Q0 30 -236 4Z"), { fill: stripe, depth: 24, marks: walls });
  const door = path("M-64 14Q-58 -110 0 -132Q58 -110 64 14Z");
  brush.form(door, { fill: "#5a2a7a", depth: 8 });
  brush.shine(() => {
    const inside = {
      radial: [0, -30, 4, 0, -20, 100] as const,
      stops: ["#fff6c0", "#ffb84a", "rgba(255,110,80,.6)"],
    };
    brush.soft(door, inside);
    halo(brush, 0, -30, 130, "#ffb84a", 0.6);
  });
  // Only one half of the curtain is drawn, and flipped() mirrors it for the other. It comes after
  // the glow in the doorway, so it stands dark-edged in front of the light.
  const curtain = outline("0 -134!, 40 -112, 76 -50, 84 12!, 46 12!, 44 -50, 22 -104");
  for (const side of [-1, 1]) brush.flipped(side, () => brush.form(curtain, { fill: GOLD, depth: 7 }));
  const roof = path(`M0 ${TENT}Q-60 -250 -268 -176Q-134 -122 0 -122Q134 -122 268 -176Q60 -250 0 ${TENT}Z`);
  const panels = () => {
    for (let x = -224; x < 280; x += 112)
      brush.soft(
        path(`M0 ${TENT - 6}Q${x * 0.2} -250 ${x} -110H${x + 56}Q${(x + 56) * 0.2} -250 0 ${TENT - 6}Z`),
        stripe,
      );
  };
  brush.form(roof, { fill: cloth, depth: 30, marks: panels });
  // The hem and the bulbs on the next line share the height -176 and the sag 54. Change them
  // together, or the bulbs leave the hem.
  scallops(brush, 268, -176, 54, 10, [GOLD, cloth]);
  bulbs(brush, garland([-262, -176], [262, -176], 19, 54), { colours: ["#ffffff", "#ffe27a"] });
  for (const side of [-1, 1]) {
    // These are points on the same curve as the roof's outline, from the tip through the control
    // point (60, -250) to the corner (268, -176), worked out by hand so that bulbs can sit on it.
    // Halfway along, x is 30 + 67 = 97 and y is -100 - 125 - 44 = -269. If the roof's path
    // changes, these numbers must follow.
    const rib = along(8, (_, i): Point => {
      const t = (i + 0.6) / 8;
      const [before, bend] = [(1 - t) ** 2, 2 * t * (1 - t)];
      return [side * (bend * 60 + t * t * 268), before * TENT - bend * 250 - t * t * 176];
    });
    bulbs(brush, rib, { radius: 5, colours: ["#4fe0ff", "#ff8fd0"] });
  }
  brush.form(tube(`0 ${TENT + 4} 5, 0 ${TENT - 70} 4`), { fill: GOLD, depth: 3 });
  const flag = path("M4 -70Q34 -84 66 -64Q44 -52 62 -36Q30 -40 4 -30Z");
  // The flag is moved to the tent's tip, so its own top at -70 meets the top of the pole, which is
  // at TENT - 70.
  brush.moved(0, TENT, () => brush.form(flag, { fill: "#4fe0ff", depth: 6 }));
  lightPool(brush, 300, "#ffb84a", 0.7);
}

/**
 * The room has to hold the whole drawing: 312 to each side covers the ropes, which end at 300, and
 * 490 upwards covers the pole, which ends at 470.
 */
export const bigTops = decoration("bigTop", bigTop, {
  room: [312, 490, 312, 62],
  size: 1.6,
  detail: 1,
  looks: {
    red: {},
    violet: { cloth: "#7a4ae8", stripe: "#ffe27a" },
    blue: { cloth: "#12a8c8" },
  },
});

interface StallLook {
  readonly cloth?: string;
  readonly sign: string;
  /**
   * Each name here is also a key of GOODS, where the painter for those goods is looked up. A new
   * kind has to be added in both places.
   */
  readonly sells: "popcorn" | "lollies" | "bears";
}

function stall(brush: Brush, { cloth = "#f0406a", sign, sells }: StallLook): void {
  const inside = box(-108, -210, 216, 130, 6);
  brush.form(inside, { fill: "#5a2f8a", depth: 8 });
  brush.shine(() => {
    const stops = ["rgba(255,243,176,.9)", "rgba(255,190,100,.5)", "rgba(200,90,140,.1)"];
    brush.soft(box(-108, -188, 216, 86, 0), { radial: [0, -170, 8, 0, -160, 160], stops });
    // GOODS is a constant declared further down, so no stall may be painted before the module has
    // run past it. The goods come before the counter, which then hides their lower edges, such as
    // the feet of the bears.
    GOODS[sells](brush, cloth);
  });
  const boards = () => {
    for (let x = -116; x < 116; x += 58) brush.soft(box(x, -99, 29, 120, 0), cloth);
  };
  brush.form(box(-116, -92, 232, 96, 8), { fill: "#fff3dc", depth: 12, marks: boards });
  brush.form(box(-124, -102, 248, 16, 6), { fill: GOLD, depth: 5 });
  // Eight strips, each 34 wide, cover the awning from -136 to 136. Their tops are drawn in to 0.86
  // of that, about -117 to 117, so the awning widens towards the front.
  for (let i = 0; i < 8; i++) {
    const [from, to] = [i * 34 - 136, i * 34 - 102];
    const awning = path(`M${from * 0.86} -246H${to * 0.86}L${to} -200Q${from + 17} -176 ${from} -200Z`);
    brush.form(awning, { fill: i % 2 ? "#fff3dc" : cloth, depth: 7, line: 1.4 });
  }
  brush.form(box(-112, -312, 224, 64, 16), { fill: "#4a2a9a", lineColour: GOLD, line: 5, depth: 10 });
  // Signs of more than five letters get smaller type to fit the board: POPCORN and PRIZES are set
  // at 40, TOYS and CANDY at 48.
  const size = sign.length > 5 ? 40 : 48;
  brush.shine(() =>
    word(brush, sign, 0, -279, size, { from: "middle", style: "hud", lean: 0, ink: 0.14, shadow: false }),
  );
  // One row of ten bulbs lies along the board's upper edge and one along its lower edge. As a
  // single list, they share one run of colours.
  const rows = [...garland([-108, -315], [108, -315], 10), ...garland([-108, -246], [108, -246], 10)];
  bulbs(brush, rows, { radius: 5, colours: ["#ffffff", "#ff9ad0", "#4fe0ff"] });
  lightPool(brush, 200, "#ffe08a", 1);
}

/** The goods on the counter, lit from inside the stall. */
const GOODS = {
  popcorn(brush: Brush, colour: string) {
    brush.form(box(-44, -172, 88, 70, 6), { fill: "#ffe9f0", depth: 6 });
    leaves(brush, crown(0, -148, 42, 26, { count: 9 }), "#ffe9a0", { ticks: 0, under: 0.2 });
    // One striped cup on either side of the popcorn box. The stripe takes the stall's cloth
    // colour, which is why this painter uses its second argument while the other two ignore it.
    for (const x of [-82, 78]) {
      const cup = path(`M${x - 13} -102L${x - 18} -138H${x + 18}L${x + 13} -102Z`);
      brush.form(cup, {
        fill: "#ffffff",
        depth: 4,
        marks: () => brush.soft(box(x - 4, -142, 8, 44, 0), colour),
      });
      for (const across of [-11, 0, 11])
        brush.form(oval(x + across, -140, 8), { fill: "#fff0b0", depth: 3, line: 1.2 });
    }
  },
  lollies(brush: Brush) {
    for (let i = 0; i < 6; i++) {
      // Six lollies stand 34 apart, from -84 to 86, so the row is as good as centred on the
      // counter.
      const x = i * 34 - 84;
      brush.line(path(`M${x} -102V-150`), "#ffffff", 4);
      const swirl = () => brush.line(oval(x + 3, -156, 8), "#ffffff", 3.6);
      brush.form(oval(x, -156, 16), { fill: item(NEON, i), depth: 6, marks: swirl });
    }
  },
  bears(brush: Brush) {
    for (const [x, fill] of [
      [-72, "#c98a5a"],
      [0, "#ff9ad0"],
      [72, "#8fb8ff"],
    ] as const) {
      // Ears first, then body, head and muzzle, so that the head covers the inner part of the ears
      // and the top of the body.
      for (const side of [-15, 15]) brush.form(oval(x + side, -162, 9), { fill, depth: 3 });
      brush.form(oval(x, -118, 22, 20), { fill, depth: 7 });
      brush.form(oval(x, -146, 21, 19), { fill, depth: 7 });
      brush.form(oval(x, -140, 9, 7), { fill: "#fff3dc", depth: 2, line: 1.1 });
      for (const side of [-8, 8]) brush.soft(oval(x + side, -150, 2.8), INK);
    }
  },
};

// Stalls have signs with letters, which mustn't be mirrored. So each side of the road has its own stalls.
const STALL = { room: [142, 330, 142, 44], size: 1, detail: 1.6, glow: 60 } as const;

export const stallsRight = decoration("stallRight", stall, {
  ...STALL,
  side: "right",
  looks: {
    popcorn: { sign: "POPCORN", sells: "popcorn" },
    toys: { sign: "TOYS", sells: "bears", cloth: "#ff9a2e" },
  },
});

export const stallsLeft = decoration("stallLeft", stall, {
  ...STALL,
  side: "left",
  looks: {
    candy: { sign: "CANDY", sells: "lollies", cloth: "#4a8af0" },
    prizes: { sign: "PRIZES", sells: "bears", cloth: "#9a5af0" },
  },
});

interface GateLook {
  readonly text: string;
  readonly tube?: string;
  readonly lamps?: string;
}

/** An arch of bulbs over the road. */
function lightGate(brush: Brush, { text, tube: colour = "#ff5fae", lamps = "#4fe0ff" }: GateLook): void {
  // Points on the arch from left to right, starting and ending at y -230, where the straight legs
  // stop. The height grows with the radius less 130: a radius of 590 peaks at about -653 and one
  // of 500 at about -570, so the frame is slightly thinner at the top than the 90 of its legs.
  const bow = (radius: number) =>
    along(41, (t): Point => {
      const angle = Math.PI * (1 - t);
      return [Math.cos(angle) * radius, -230 - Math.sin(angle) * (radius - 130) * 0.92];
    });
  // The outline goes over the outer bow from left to right and back along the inner one, which is
  // why that is reversed. Without it the outline would cross itself.
  const frame = polygon([[-590, 6], ...bow(590), [590, 6], [500, 6], ...bow(500).reverse(), [-500, 6]]);
  brush.form(frame, { fill: "#5a35c0", depth: 22, line: 2.6 });
  // The tube runs midway between the frame's edges at 500 and 590. The polygon is left open so
  // that no line of light closes it across the road.
  neon(brush, polygon([[-545, 4], ...bow(545), [545, 4]], false), colour, 9);
  // Seven bulbs go up the left leg, 21 over the bow from every second of its 41 points, and seven
  // down the right leg. The radii used below, 578 and 512, both lie 12 inside the frame's edges.
  const edge = (radius: number) => [
    ...garland([-radius, 0], [-radius, -230], 7),
    ...bow(radius).filter((_, i) => i % 2 === 0),
    ...garland([radius, -230], [radius, 0], 7),
  ];
  bulbs(brush, edge(578), { radius: 7, colours: ["#ffe98a", "#ffffff"] });
  bulbs(brush, edge(512), { radius: 7, colours: [lamps, "#ffffff"] });
  const board = outline("-330 -610!, 0 -690, 330 -610!, 330 -490!, 0 -560, -330 -490!");
  brush.form(board, { fill: "#3a1f80", lineColour: GOLD, line: 6, depth: 12 });
  brush.shine(() => {
    // The board's colour is laid down again within shine, before the halo and the letters, so that
    // both lie on top of it.
    brush.soft(board, "#3a1f80");
    halo(brush, 0, -600, 240, "#ffb84a", 0.4);
    word(brush, text, 0, -622, 92, {
      from: "middle",
      style: "gold",
      lean: 0,
      shadow: false,
      // Letters follow the bend of the board: the further from the middle, the lower and the more
      // tilted. At an `across` of 0.5, a letter moves down by 27.5 and turns by 0.17.
      place: (_, __, across) => ({ y: 110 * across ** 2, turn: across * 0.34 }),
    });
  });
  for (const x of [-400, 400]) lightStar(brush, x, -560, 58);
  // One pool of light for each foot, centred on the legs at -545 and 545.
  lightPool(brush, 260, colour, 0.5, -545);
  lightPool(brush, 260, colour, 0.5, 545);
}

export const lightGates = decoration("lightGate", lightGate, {
  room: [760, 780, 760, 52],
  detail: 1.6,
  side: "across",
  looks: { go: { text: "GO! GO! GO!" }, fair: { text: "FUN FAIR", tube: "#4a8af0", lamps: "#9aff6a" } },
});

/** Bulbs and pennants on a line between two masts. */
function lightLine(brush: Brush): void {
  const [half, top, sag] = [540, -600, 90];
  for (const x of [-half, half]) {
    brush.form(box(x - 9, top, 18, 6 - top, 6), { fill: "#8f6af0", depth: 6 });
    lightStar(brush, x, top - 10, 26);
    lightPool(brush, 90, GOLD, 0.8, x);
  }
  // A curve of this kind only reaches halfway to its control point, hence twice the sag. The
  // control point is at -420 and the middle of the rope at -510, which is just where garland()
  // puts its middle knot.
  brush.line(path(`M${-half} ${top}Q0 ${top + 2 * sag} ${half} ${top}`), "#c9b0ff", 4);
  const knots = garland([-half, top], [half, top], 27, sag);
  const pennant = path("M-20 0H20L0 52Z");
  knots.forEach(([x, y], i) => {
    // Pennants take the odd knots and bulbs the even ones, so 13 pennants hang between 14 bulbs.
    // The turn follows the slope of the rope, which is close to -x / 1620 here, so each pennant
    // hangs square to it.
    if (i % 2) brush.at(x, y, -x / 1700, 1, () => brush.form(pennant, { fill: item(NEON, i), depth: 5 }));
  });
  bulbs(
    brush,
    knots.filter((_, i) => i % 2 === 0),
    { radius: 9 },
  );
}

export const lightLines = decoration("lightLine", lightLine, {
  room: [630, 680, 630, 20],
  detail: 1,
  side: "across",
  looks: { pennants: {} },
});

interface SignLook {
  readonly shows: keyof typeof SIGNS;
  readonly colour?: string;
}

/**
 * Each sign is a pair of shape and light colour, and its key is what a look names in `shows`. The
 * shapes are drawn around the middle of the disc, at (0, -252). With `as const` each entry stays a
 * pair, so taking it apart gives a shape and a colour with their own types.
 */
const SIGNS = {
  star: [star(0, -252, 56, 27), GOLD],
  ice: [path("M-22 -252L-30 -286Q0 -330 30 -286L22 -252M-24 -250L0 -196L24 -250ZM-12 -230H14"), "#ff8fd0"],
  arrow: [path("M-18 -200V-256H-44L0 -308L44 -256H18V-200Z"), "#4fe0ff"],
  heart: [path("M0 -206C-70 -250 -44 -304 0 -276C44 -304 70 -250 0 -206Z"), "#ff5f6e"],
} as const;

function neonSign(brush: Brush, { shows, colour = "#ff5fae" }: SignLook): void {
  brush.form(box(-8, -190, 16, 194, 5), { fill: "#6a4ad0", depth: 6 });
  brush.form(box(-28, -12, 56, 16, 6), { fill: GOLD, depth: 5 });
  // The disc reaches down to -160, so it covers the top of the post, which ends at -190.
  brush.form(oval(0, -252, 92), { fill: "#3a1f80", lineColour: "#8f6af0", line: 5, depth: 14 });
  // The look's colour only tints these bulbs and the light on the ground. The neon shape has its
  // own colour from SIGNS.
  bulbs(brush, ring(0, -252, 92, 20), { radius: 5, colours: ["#ffffff", colour] });
  const [shape, light] = SIGNS[shows];
  neon(brush, shape, light);
  lightPool(brush, 120, colour, 0.7);
}

export const neonSigns = decoration("neonSign", neonSign, {
  room: [104, 360, 104, 26],
  size: 0.85,
  glow: 16,
  looks: {
    star: { shows: "star" },
    ice: { shows: "ice", colour: "#4fe0ff" },
    arrow: { shows: "arrow", colour: "#9aff6a" },
    heart: { shows: "heart", colour: GOLD },
  },
});

/** A low lamp at the kerb. */
function kerbLamp(brush: Brush, colour: string): void {
  brush.form(path("M-16 4Q-6 -8 -6 -52H6Q6 -8 16 4Z"), { fill: "#6a4ad0", depth: 5 });
  lamp(brush, 0, -64, 16, colour, 3.6);
  lightPool(brush, 90, lighter(colour, 0.4), 0.9);
}

/**
 * A look here is just a colour, not an object, and it goes straight to the painter as its second
 * argument.
 */
export const kerbLamps = decoration("kerbLamp", kerbLamp, {
  room: [20, 84, 20, 18],
  glow: 70,
  looks: { gold: GOLD, pink: "#ff7fc8", blue: "#4fe0ff" },
});

function balloonBunch(
  brush: Brush,
  { colours = ["#ff5fae", "#ffd23f", "#4fe0ff", "#9aff6a", "#ff8a3a"] },
): void {
  // The order matters, because balloons later in the list overlap earlier ones. It also decides
  // the colours, which are picked by index.
  const places: Point[] = [
    [-56, -240],
    [54, -250],
    [-4, -222],
    [-30, -300],
    [32, -306],
    [74, -196],
    [-76, -184],
    [2, -268],
  ];
  // All the strings come before the balloons and the box, so both of their ends are hidden: the
  // upper one behind its balloon, the lower one, at -46, behind the box that starts at -50.
  for (const [x, y] of places) {
    const string = path(`M${x} ${y + 34}Q${x * 0.4} -100 0 -46`);
    brush.line(string, "#2b1450", 3.4);
    brush.line(string, "#d9c8ff", 1.5);
  }
  const skin = outline("0 -42, 32 -18, 22 22, 0 36, -22 22, -32 -18");
  places.forEach(([x, y], i) => {
    const fill = item(colours, i);
    const gloss = () => brush.soft(oval(-13, -19, 7, 11, 0.4), "#ffffff", 0.8, 1.4);
    brush.moved(x, y, () => {
      brush.shine(() => brush.form(skin, { fill, depth: 14, gloss }));
      brush.form(path("M-5 41L0 34L5 41Z"), { fill, depth: 2, line: 1.2 });
    });
  });
  const ribbon = () => brush.soft(box(-7, -60, 14, 70, 0), GOLD);
  brush.form(box(-30, -50, 60, 52, 8), { fill: "#ff5fae", depth: 10, marks: ribbon });
  for (const side of [-1, 1])
    brush.form(path(`M0 -50Q${side * 14} -74 ${side * 30} -62Q${side * 24} -46 0 -50Z`), {
      fill: GOLD,
      depth: 4,
    });
}

export const balloonBunches = decoration("balloons", balloonBunch, {
  room: [114, 356, 114],
  looks: { bright: {}, cool: { colours: ["#4fe0ff", "#b98aff", "#ffffff"] } },
});

interface LollyLook {
  readonly colour?: string;
  readonly swirl?: string;
}

function lolly(brush: Brush, { colour = "#ff5f9e", swirl = "#fff3dc" }: LollyLook): void {
  brush.form(box(-7, -170, 14, 174, 6), { fill: "#ffffff", depth: 5 });
  // Seven blades, each turned a seventh of a circle further. Their tips lie about 84 from the
  // centre, beyond the radius of 78, so the swirl reaches right to the edge of the lolly.
  const twist = () => {
    for (let i = 0; i < 7; i++)
      brush.at(0, -220, (i / 7) * Math.PI * 2, 1, () =>
        brush.soft(path("M0 0Q34 -34 10 -84Q46 -84 66 -52Q50 -14 0 0Z"), colour),
      );
  };
  const gloss = () => brush.soft(oval(-32, -256, 22, 10, -0.6), "#ffffff", 0.75, 3);
  brush.form(oval(0, -220, 78), { fill: swirl, depth: 26, marks: twist, gloss });
  const bow = outline("0 -142, -30 -160, -40 -140, -28 -124, 0 -134, 28 -124, 40 -140, 30 -160");
  brush.form(bow, { fill: "#4fe0ff", depth: 6 });
  // The knot is painted last, over the place where the two halves of the bow meet.
  brush.form(oval(0, -142, 9), { fill: GOLD, depth: 4 });
}

export const lollies = decoration("giantLolly", lolly, {
  room: [86, 306, 86],
  looks: { pink: {}, violet: { colour: "#9a5af0", swirl: "#ffe27a" } },
});

function candyCanes(brush: Brush, { colour = "#4fc8ff" }): void {
  const cane = (joints: string) => {
    const shape = tube(joints);
    // The stripes are measured from the cane's own bounds, so canes of different shapes can share
    // this code.
    const [left, top, right, bottom] = shape.getBounds();
    const bands = () => {
      // The bands slant, 44 higher on the right than on the left, so they start above the cane and
      // run on 60 below it. Otherwise the lower right would stay white. A step of 36 with bands 18
      // thick gives equal stripes of colour and white.
      for (let y = top - 40; y < bottom + 60; y += 36)
        brush.soft(path(`M${left - 9} ${y}L${right + 9} ${y - 44}v18L${left - 9} ${y + 18}Z`), colour);
    };
    standing(brush, () => brush.form(shape, { fill: "#ffffff", depth: 9, marks: bands }));
  };
  cane("-10 4 14, -10 -120 14, -12 -176 14, -36 -208 14, -66 -192 14, -68 -158 13");
  cane("26 4 14, 26 -70 14, 28 -116 14, 52 -146 14, 82 -130 14, 84 -98 13");
  // These sweets come last, in front of the feet of the canes. Their size follows from `half`:
  // with 40, the oval is centred at -18 and about 26 high to each side of that.
  for (const [x, half, fill] of [
    [8, 40, "#ff8fd0"],
    [-42, 26, GOLD],
    [54, 22, lighter(colour, 0.2)],
  ] as const)
    brush.form(oval(x, -half * 0.45, half, half * 0.64), { fill, depth: half * 0.25 });
}

/**
 * There is more room on the right because the second cane bends out to about 97, while the first
 * reaches only about -82 on the left.
 */
export const candyCaneHeaps = decoration("candyCanes", candyCanes, {
  room: [90, 236, 112],
  looks: { blue: {}, red: { colour: "#ff4f6e" } },
});
