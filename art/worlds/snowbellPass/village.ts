/*
 * Paints the scenery of a snowy village and wraps it as decorations: firs, chalets, cable cars,
 * ski gates, snowmen and lanterns. The painters work around an origin near the ground, with y
 * growing downwards, so heights are negative. What is painted later covers what came before, which
 * makes the order of calls part of the picture. A look is a set of options for one painter, and an
 * empty look takes that painter's defaults.
 */
import { type Brush, downwards } from "../../paint/Brush.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { house, type Wall } from "../../paint/houses.ts";
import { halo, lamp } from "../../paint/lights.ts";
import { item, lerp, type Point, random } from "../../paint/maths.ts";
import { type ConiferLook, conifer } from "../../paint/plants.ts";
import { box, outline, oval, path, star, tube } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { drift, icicles, snowy } from "./snow.ts";

const WINDOW = "#ffc44a";
const CREAM = "#fff3dc";

/**
 * Both kinds of fir go through here. The look is spread after snow, so a look may replace the snow
 * of 1. The drift is painted second so that it lies over the foot of the tree.
 */
function fir(brush: Brush, look: ConiferLook): void {
  conifer(brush, { snow: 1, ...look });
  drift(brush, -4, 5, 44, 18);
}

export const firs = decoration("snowFir", fir, {
  room: [120, 430, 120, 10],
  size: 1.35,
  detail: 1.6,
  looks: {
    tall: { height: 400, width: 200, tone: "#2a8a86", seed: 2 },
    blue: { height: 330, width: 190, tiers: 4, tone: "#2f8f9a", seed: 5 },
    green: { height: 290, width: 170, tiers: 4, tone: "#3f9a7a", seed: 9 },
  },
});

/** A fir with lights and a star. */
function festiveFir(brush: Brush): void {
  const [height, width] = [430, 200];
  fir(brush, { height, width, tiers: 6, tone: "#2f927a", seed: 9 });
  // Both numbers for a lamp come from this one generator, up before x, so an extra draw or a swap
  // shifts the lamps that follow.
  const next = random(4);
  for (let i = 0; i < 18; i++) {
    // With next between 0 and 1, up runs from 0.1 to 0.85. The sideways reach shrinks as up grows,
    // to follow the cone: 200 * 0.38 * 0.9 is about 68 at the lowest lamps and about 11 at the
    // highest.
    const up = 0.1 + next() * 0.75;
    const x = (next() * 2 - 1) * width * 0.38 * (1 - up);
    const colour = item(["#ff5a5a", "#ffd23f", "#5fc8ff", "#ff8fd0"], i);
    lamp(brush, x, -height * (0.16 + up * 0.8), 7, colour, 2.6);
  }
  brush.form(star(0, -height - 8, 24, 11), { fill: "#ffd23f", depth: 5 });
  brush.shine(() => halo(brush, 0, -height - 8, 44, "#ffe27a", 0.7));
}

/**
 * The halo reaches 430 + 8 + 44 = 482 up, just inside the 490 in room, so a taller tree or a wider
 * glow needs a larger number there.
 */
export const festiveFirs = decoration("festiveFir", festiveFir, {
  room: [112, 490, 112, 8],
  size: 1.25,
  detail: 1.6,
  looks: { star: {} },
});

interface ChaletLook {
  readonly wall?: string;
  readonly shutters?: string;
}

function chalet(brush: Brush, { wall = "#b06a48", shutters = "#e8452f" }: ChaletLook): void {
  // Lays a plain foot 44 high with boards above it. The boards fill a rectangle up to top, and the
  // clip to the wall's outline cuts them to the slope of the gable. Rows come out about 15 high:
  // (122 - 44) / 15 rounds to 5 on the side, (210 - 44) / 15 to 11 on the front.
  const timber = (face: Wall, from: number, to: number, top: number) => {
    brush.inside(face.outline, () => {
      brush.form(face.opening(from, 0, to - from, 44), { fill: "#a9a0c8", depth: 6 });
      face.boards(from, to, 44, top, Math.round((top - 44) / 15), true);
    });
  };
  // The callbacks repeat these measures as plain numbers: the front boards run from -122 to 122
  // and up to 210, which is height plus rise. Change them together.
  const rig = house(brush, {
    yaw: -0.5,
    half: 122,
    height: 122,
    rise: 88,
    eaves: 40,
    thick: 13,
    rows: 0,
    wall,
    roof: "#e4f1ff",
    trim: "#ffffff",
    side: (face) => {
      timber(face, 0, 170, 122);
      for (const x of [30, 104]) face.window(x, 58, 34, 36, { frame: CREAM, lit: WINDOW });
    },
    front: (face) => {
      timber(face, -122, 122, 210);
      face.door(-26, 0, 52, 74, { colour: shutters, frame: CREAM, arch: 8 });
      for (const x of [-92, 64]) {
        // The window is 30 wide, so offsets of -12 and 31 leave a gap of 1 beside it: for x = -92
        // the shutters span -104 to -93 and -61 to -50.
        face.window(x, 58, 30, 34, { frame: CREAM, lit: WINDOW });
        for (const side of [-12, 31])
          brush.form(face.opening(x + side, 58, 11, 34), { fill: shutters, depth: 3 });
      }
      // Comes before the gable window, whose sill at 146 clears the top of the rail at 141.
      balcony(brush, face);
      face.window(-18, 146, 36, 28, { frame: CREAM, lit: WINDOW, arch: 10 });
    },
  });
  // Turns a place on the house, where y grows upwards, into a flat picture point, so that the
  // extras below follow the yaw of the house.
  const at = (x: number, y: number, z: number): Point => {
    const [left, top] = rig.project([x, y, z]);
    return [left, top];
  };
  // One row of icicles for each slope of the roof. The outer end at 160 stays just inside 122 +
  // 40, the half width plus the eaves.
  for (const side of [-1, 1]) icicles(brush, at(side * 40, 190, -44), at(side * 160, 100, -44), 8, 20);
  // The chimney is drawn flat around this one projected point, from 46 above it to 14 below, which
  // sinks its foot into the roof.
  const [chimneyX, chimneyY] = at(-50, 190, 110);
  brush.form(box(chimneyX - 15, chimneyY - 46, 30, 60, 3), { fill: "#a9a0c8", depth: 7 });
  const cap = box(chimneyX - 20, chimneyY - 56, 40, 17, 8);
  brush.form(cap, snowy(cap, 6));
  for (const [x, half, height] of [
    [-124, 58, 26],
    [132, 50, 22],
  ] as const) {
    const [left, foot] = at(x, 0, -10);
    drift(brush, left, foot + 7, half, height);
  }
}

/**
 * Measures are on the wall, with y upwards. The floor spans 108 to 116, the posts stand on it up
 * to 136, and the rail from 134 goes on last to cover their tops. The ninth post ends at -104 + 8
 * * 25 + 6 = 102, within the floor's edge at 106.
 */
function balcony(brush: Brush, face: Wall): void {
  brush.form(face.opening(-106, 108, 212, 8), { fill: "#e0ac70", depth: 4 });
  for (let i = 0; i < 9; i++)
    brush.form(face.opening(-104 + i * 25, 116, 6, 20), { fill: "#e0ac70", depth: 2, line: 1.2 });
  brush.form(face.opening(-106, 134, 212, 7), { fill: "#ffffff", depth: 3 });
}

export const chalets = decoration("chalet", chalet, {
  room: [230, 330, 260, 40],
  size: 1.3,
  detail: 1.6,
  looks: {
    red: {},
    blue: { shutters: "#2f8fd8" },
    green: { wall: "#d08a52", shutters: "#3fa86a" },
  },
});

/** A pylon of the cable car, with a cabin on each side. */
function cableCar(brush: Brush, { cabin = "#f5402f" }): void {
  // One outline makes both legs: its lower edge climbs to a point at -420 and so leaves the gap
  // between them.
  const tower = path("M-44 4L-14 -480H14L44 4H24L0 -420L-24 4Z");
  brush.form(tower, { fill: "#7d74bd", depth: 8 });
  // As y is negative, the beams shorten with height and stay centred: 63 wide from -31.5 at y =
  // -90, but 41 wide from -20.5 at y = -310.
  for (const y of [-90, -200, -310])
    brush.form(box(-36 - y * 0.05, y, 72 + y * 0.1, 11, 4), { fill: "#8a80cc", depth: 4 });
  brush.form(box(-72, -492, 144, 15, 6), { fill: "#ffc23d", depth: 5 });
  const rope = path("M-290 -452Q-150 -426 0 -488Q150 -420 290 -438");
  // A wide dark stroke under a narrow light one leaves a rim of (6 - 2.4) / 2 = 1.8 on both sides.
  brush.line(rope, "#3a2f6a", 6);
  brush.line(rope, "#8f86c4", 2.4);
  // The size scales the hanger too. For the left cabin the wheel, 102 above the cabin's origin,
  // lands at -330 - 102 * 1.05, about -437, close under the rope. Changing y or size alone pulls
  // them apart.
  for (const [x, y, size] of [
    [-180, -330, 1.05],
    [196, -330, 0.8],
  ] as const)
    brush.at(x, y, 0, size, () => gondola(brush, cabin));
  drift(brush, 0, 6, 70, 24);
}

/**
 * The hanger comes first so that the body, which starts at -64, hides its lower end at -62.
 */
function gondola(brush: Brush, colour: string): void {
  brush.line(path("M0 -100V-62"), "#3a2f6a", 8);
  brush.line(path("M0 -100V-62"), "#c9c5e4", 4);
  brush.form(oval(0, -102, 8), { fill: "#c9c5e4", depth: 3 });
  const body = box(-56, -64, 112, 102, 22);
  brush.form(body, {
    fill: downwards(body, lighter(colour, 0.25), colour, darker(colour, 0.25)),
    base: colour,
    depth: 14,
  });
  for (const x of [-44, 4]) {
    const pane = box(x, -48, 40, 42, 8);
    brush.form(pane, { fill: downwards(pane, "#ffffff", "#8fcdf0"), base: "#bfeaff", depth: 5 });
  }
  brush.form(star(0, 16, 12, 6), { fill: "#ffe14d", depth: 3, line: 1.2 });
  const cap = outline("-60 -56!, -50 -76, 0 -82, 50 -76, 60 -56!, 30 -52, 0 -58, -30 -52");
  brush.form(cap, snowy(cap, 7));
}

export const cableCars = decoration("cableCar", cableCar, {
  room: [310, 506, 310, 8],
  size: 1.7,
  detail: 1,
  looks: { red: {}, blue: { cabin: "#2b7cf5" } },
});

interface GateLook {
  readonly colour?: string;
  readonly stripe?: string;
}

/** Two poles with a banner between them, as on ski runs. */
function skiGate(brush: Brush, { colour = "#f5402f", stripe = "#ffffff" }: GateLook): void {
  for (const x of [-96, 96]) {
    // The rings are 18 wide on a pole of 12 and rely on form to trim marks to the shape.
    const rings = () => {
      for (const y of [-170, -110, -50]) brush.soft(box(x - 9, y, 18, 26, 0), "#ffffff");
    };
    brush.form(box(x - 6, -196, 12, 200, 5), { fill: colour, depth: 5, marks: rings });
    brush.form(oval(x, -200, 9), { fill: "#ffd23f", depth: 4 });
    drift(brush, x, 6, 30, 13);
  }
  // Runs from -90 to 90, exactly the inner edges of the poles, which are 12 wide at -96 and 96.
  // Moving the poles means redrawing the banner.
  brush.form(path("M-90 -182Q0 -160 90 -182V-106Q0 -84 -90 -106Z"), {
    fill: colour,
    depth: 12,
    marks: () => {
      // Seven arrowheads, starting from -111 to 93, point to the right. They run past both ends of
      // the banner, so the pattern has no bare edge.
      for (let x = -111; x < 112; x += 34)
        brush.soft(path(`M${x} -200l22 50l-22 60h17l22 -60l-22 -50Z`), stripe, 0.95);
    },
  });
}

export const skiGates = decoration("skiGate", skiGate, {
  room: [146, 230, 146, 10],
  size: 0.75,
  looks: { red: {}, blue: { colour: "#2b7cf5" }, gold: { colour: "#ffb21f", stripe: "#7a3fd0" } },
});

interface SnowmanLook {
  readonly head?: "hat" | "cap" | "racer";
  readonly scarf?: string;
}

const TWIG = "#9a5f45";
const EYE = INK;

/**
 * Works from back to front. The arms start 44 from the middle, inside the ball of radius 48, so
 * painting them after it would show their inner ends. The cap look has skis in place of its left
 * arm, and the racer look gets no hat here because racerHead paints its own headgear.
 */
function snowman(brush: Brush, { head = "hat", scarf = "#f5402f" }: SnowmanLook): void {
  if (head === "cap") skis(brush);
  else arm(brush, -1);
  arm(brush, 1);
  for (const [y, radius] of [
    [-54, 64],
    [-134, 48],
  ] as const) {
    const ball = oval(0, y, radius, radius * 0.94);
    brush.form(ball, snowy(ball, radius * 0.45));
  }
  for (const y of [-150, -128, -70]) brush.form(oval(2, y, 5.4), { fill: "#4a3a6a", depth: 3, line: 1.2 });
  const skull = oval(0, -206, 40, 38);
  brush.form(skull, snowy(skull, 18));
  if (head === "racer") racerHead(brush);
  else carrotFace(brush);
  const fringe = () => {
    for (const x of [-30, -10, 12, 32]) brush.line(path(`M${x} -184l-4 40`), CREAM, 5, 0.9);
  };
  // The hanging end is painted before the band around the neck, which then covers its top.
  brush.form(path("M18 -162L40 -166L46 -112L24 -108Z"), {
    fill: scarf,
    depth: 6,
    marks: () => brush.line(path("M18 -124L50 -128"), CREAM, 6),
  });
  brush.form(outline("-42 -178, 0 -166, 42 -178, 44 -164, 0 -150, -44 -164"), {
    fill: scarf,
    depth: 7,
    marks: fringe,
  });
  if (head === "hat") topHat(brush);
  if (head === "cap") woollyCap(brush);
  drift(brush, 0, 7, 76, 17);
}

/**
 * The twig is mirrored for side -1, while the fingers are placed at side * 102, near its tip, and
 * keep the same three turns on both hands.
 */
function arm(brush: Brush, side: number): void {
  const twig = tube("44 -134 5, 84 -166 4, 104 -190 3");
  brush.flipped(side, () => brush.form(twig, { fill: TWIG, depth: 3 }));
  for (const turn of [-0.7, 0.1, 0.8])
    brush.at(side * 102, -188, turn, 1, () => brush.form(tube("0 0 3, 0 -18 2"), { fill: TWIG, depth: 2 }));
}

function skis(brush: Brush): void {
  for (const x of [-96, -80])
    brush.moved(x, 0, () =>
      brush.form(outline("-7 2!, -7 -196, 2 -222, 7 -198, 7 2!", 0.3), {
        fill: "#ff5a4a",
        depth: 5,
        marks: () => brush.soft(box(-9, -150, 18, 20, 0), "#ffe14d"),
      }),
    );
}

function carrotFace(brush: Brush): void {
  for (const side of [-1, 1]) {
    brush.soft(oval(side * 13, -214, 5, 6.4), EYE);
    // The shift of -1.6 is not multiplied by side, so both eyes catch the light on the left.
    brush.soft(oval(side * 13 - 1.6, -216.6, 2), "#ffffff");
    brush.soft(oval(side * 24, -200, 6.5, 4.5), "#ff8fa0", 0.65, 2);
  }
  // Painted after the cheeks, since it crosses the right one.
  brush.form(path("M-4 -206Q20 -206 40 -197Q18 -194 -4 -196Z"), { fill: "#ff8a2a", depth: 4 });
  brush.line(path("M-14 -190Q0 -180 14 -190"), "#4a3a6a", 3);
}

/** The snowman's head looks like the hero of the game, with his goggles. */
function racerHead(brush: Brush): void {
  // The long nose goes first, so that the goggles lie over its root.
  brush.form(tube("8 -200 11, 40 -198 9, 72 -184 6, 92 -160 3"), { fill: "#ff9152", depth: 6 });
  brush.form(box(-41, -224, 82, 13, 6), { fill: "#12bdb4", depth: 4 });
  for (const side of [-1, 1]) {
    brush.form(oval(side * 17, -217, 15), { fill: "#ffb21f", depth: 5 });
    brush.form(oval(side * 17, -217, 10.4), { fill: "#dff8ff", depth: 3, line: 1.2 });
    brush.soft(oval(side * 17 + 2, -216, 5), EYE);
    brush.soft(oval(side * 17, -219, 2), "#ffffff");
  }
  // The three tufts share one root at -242, just inside the head, whose top is at -244.
  for (const turn of [-0.5, 0, 0.5])
    brush.at(0, -242, turn, 1, () =>
      brush.form(path("M-7 4C-9 -8 -4 -20 6 -26C5 -14 8 -6 7 4Z"), { fill: "#8a4a36", depth: 4 }),
    );
}

function topHat(brush: Brush): void {
  // The hat is built around its own foot, so this call sets the place and tilt of brim and crown
  // together.
  brush.at(-4, -236, -0.1, 1, () => {
    brush.form(oval(0, 0, 46, 9), { fill: "#4b3f86", depth: 5 });
    brush.form(path("M-30 0L-34 -50Q0 -58 34 -50L30 0Q0 8 -30 0Z"), {
      fill: "#5b4fa0",
      depth: 10,
      marks: () => brush.soft(box(-40, -16, 80, 14, 0), "#ff5a4a"),
    });
  });
}

function woollyCap(brush: Brush): void {
  brush.form(outline("-42 -222!, -34 -254, 0 -266, 34 -254, 42 -222!, 0 -230"), {
    fill: "#2b7cf5",
    depth: 9,
    marks: () => {
      for (const x of [-24, -8, 8, 24]) brush.line(path(`M${x} -270V-220`), "#ffffff", 3.4, 0.7);
    },
  });
  brush.form(box(-44, -234, 88, 15, 7), { fill: "#ffffff", depth: 5 });
  brush.form(oval(0, -272, 14), { fill: "#ffffff", dark: "#86abe6", depth: 6 });
}

export const snowmen = decoration("snowman", snowman, {
  room: [140, 300, 140, 10],
  looks: {
    hat: {},
    skier: { head: "cap", scarf: "#2b7cf5" },
    racer: { head: "racer", scarf: "#12bdb4" },
  },
});

/** A lantern beside the paths through the village. */
function lantern(brush: Brush): void {
  const post = box(-6, -170, 12, 174, 5);
  brush.form(post, { fill: "#5f568f", depth: 5 });
  brush.form(path("M-24 -176H24L18 -226H-18Z"), { fill: WINDOW, depth: 8 });
  brush.shine(() => {
    brush.soft(path("M-20 -178H20L15 -224H-15Z"), { linear: [0, -224, 0, -178], stops: ["#fffbe0", WINDOW] });
    halo(brush, 0, -200, 56, WINDOW, 0.6);
  });
  // The second part of this path repeats the outline of the glass above, so the two have to change
  // together.
  brush.line(path("M0 -176V-226M-24 -176H24L18 -226H-18Z"), "#3a2f6a", 4);
  const cap = outline("-32 -222!, -18 -246, 0 -252, 18 -246, 32 -222!, 0 -228");
  brush.form(cap, snowy(cap, 7));
  for (const side of [-1, 1]) {
    // Comes to side * 26. The loop of the bow then sits at 0.4 * 26 = 10.4 from the middle and the
    // ribbon ends at 26.
    const x = lerp(-26, 26, side > 0 ? 1 : 0);
    brush.form(oval(x * 0.4, -160, 8, 6), { fill: "#e8452f", depth: 3 });
    brush.form(path(`M0 -160L${x} -174V-148Z`), { fill: "#e8452f", depth: 4 });
  }
  drift(brush, 0, 6, 36, 15);
}

export const lanterns = decoration("snowLantern", lantern, { room: [60, 264, 60, 8], looks: { red: {} } });
