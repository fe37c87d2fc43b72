/*
 * Paints the things that stand beside, above or across the road in the cloud world, and registers
 * each as a decoration with its room and looks. A painter takes the brush and a look, fills in
 * defaults for whatever the look leaves out, and builds its picture from back to front around the
 * point 0, 0 at its foot, with y growing downwards. The numbers in a room must cover what the
 * painter draws, so a change of shape may need a change of room as well. The decorations are
 * placed in rows elsewhere, where height times size decides whether one may stand before a
 * landmark.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { type Ball, crown, type MassTones } from "../../paint/clouds.ts";
import { darker, INK, lighter, mix } from "../../paint/colour.ts";
import { halo } from "../../paint/lights.ts";
import { along, item, random } from "../../paint/maths.ts";
import { standing } from "../../paint/plants.ts";
import { box, outline, oval, path, star, tube } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { fluff, footCloud, WHITE } from "./fluff.ts";

const GOLD = "#ffc93a";
/**
 * The second number of a ball is its y, so the highest ball comes first. Sorting works in place,
 * on lists that the painters build anew for each picture.
 */
const fromTop = (a: Ball, b: Ball) => a[1] - b[1];

/** Tones of candy floss in a colour. */
const floss = (tone: string, shade: string): MassTones => ({
  light: lighter(tone, 0.7),
  middle: tone,
  shade,
});

/**
 * An empty look, such as pink below, gets both colours from the defaults in the painter's
 * parameters. A look that gives only one of them would be mixed with the pink default of the
 * other.
 */
interface CottonLook {
  readonly tone?: string;
  readonly shade?: string;
}

/** A tree of candy floss, hung with stars. */
function cottonTree(brush: Brush, { tone = "#ffb8dc", shade = "#c070d8" }: CottonLook): void {
  const stem = tube("0 0 17, 9 -55 15, 5 -110 14, -5 -165 12, -9 -220 10");
  const stripes = () => {
    // The first stripe begins at 30, below the foot, and the last at -240, above the stem's end at
    // -220, so the slanted bands cover its whole length.
    for (let y = 30; y > -270; y -= 30)
      brush.soft(path(`M-40 ${y}L40 ${y - 26}v14L-40 ${y + 14}Z`), "#ff8fb8");
  };
  standing(brush, () => brush.form(stem, { fill: "#fff0f8", depth: 10, marks: stripes }));
  // The three crowns become one list before sorting, so their balls mix by height instead of
  // staying in three groups.
  const balls = [
    ...crown(-58, -240, 76, 58, { seed: 3, size: 0.44 }),
    ...crown(60, -244, 78, 60, { seed: 5, size: 0.44 }),
    ...crown(0, -310, 88, 66, { seed: 7, size: 0.42 }),
  ];
  fluff(brush, balls.sort(fromTop), floss(tone, shade), { line: darker(shade, 0.5), under: 0.5 });
  for (const [x, y, size, fill] of [
    [-70, -262, 14, "#ffe27a"],
    [30, -330, 17, "#ffffff"],
    [84, -252, 13, "#8fe8ff"],
    [-10, -238, 14, "#ffe27a"],
    [-48, -318, 12, "#ffffff"],
  ] as const)
    brush.form(star(x, y, size, size * 0.48), { fill, depth: 4, line: 1.3 });
  footCloud(brush, 1.3);
}

/**
 * At 410 * 1.2 = 492 units this counts as a tall thing, so dress leaves it out just before a
 * landmark on the same side.
 */
export const cottonTrees = decoration("cottonTree", cottonTree, {
  room: [160, 410, 164, 20],
  size: 1.2,
  looks: {
    pink: {},
    mint: { tone: "#a8f0d8", shade: "#5fb8d0" },
    lemon: { tone: "#fff0a0", shade: "#f0a86a" },
  },
});

/**
 * The colours run from the outside in. Their number also fixes the inner outline at 495 and the
 * clouds at 566 in the painter below, so a seventh colour would mean changing those too.
 */
const BOWS = ["#ff7f9f", "#ffb45a", "#ffe66a", "#8fe69a", "#7fc8ff", "#b79aff"];

function rainbow(brush: Brush, { hasStars = true }): void {
  // A cubic curve like this one peaks at three quarters of its control height, so 1.28 gives 0.96
  // of the radius. The outermost bow of 640 rises to 614.4, which is why the middle star at -616
  // sits on its top.
  const bow = (radius: number) =>
    `M${-radius} 0C${-radius} ${-radius * 1.28} ${radius} ${-radius * 1.28} ${radius} 0`;
  BOWS.forEach((colour, i) => {
    // Each bow is 24 smaller than the one before, but its band is 24.6 thick. The overlap of 0.6
    // keeps gaps from showing: the first band ends at 615.4, and the second begins at 616.
    const [outer, inner] = [640 - i * 24, 615.4 - i * 24];
    // The path follows the outer bow from left to right, steps in to the inner radius and runs
    // back along the inner bow, which closes the band.
    const band = path(
      `${bow(outer)}H${inner}C${inner} ${-inner * 1.28} ${-inner} ${-inner * 1.28} ${-inner} 0Z`,
    );
    brush.form(band, {
      fill: downwards(band, lighter(colour, 0.25), colour, mix(colour, "#ffffff", 0.5)),
      base: colour,
      depth: 6,
      line: i ? 0 : 2,
      shade: 0.6,
    });
  });
  // The sixth band ends at 615.4 - 5 * 24 = 495.4, so these two bows outline the rainbow as a
  // whole.
  brush.line(path(bow(640) + bow(495)), "#7a4ab0", 3.4);
  brush.line(path(bow(628)), "#ffffff", 5, 0.5, 1);
  // The feet of the rainbow lie between 495 and 640, and a cloud centred near the middle of that,
  // at 566, hides each of them.
  for (const side of [-1, 1]) {
    // The seeds are 3 and 5, so the two clouds differ from each other.
    const next = random(side + 4);
    // As t goes from 0 to 1, the balls spread over 118 to either side of the foot. The sine lifts
    // those in the middle by up to 56 and leaves the ends down at -22.
    const balls = along(
      15,
      (t): Ball => [
        side * 566 + (t * 2 - 1) * 118,
        -22 - Math.sin(t * Math.PI) * 56 * next(),
        36 + next() * 22,
      ],
    );
    fluff(brush, balls.sort(fromTop), WHITE, { under: 0.4 });
  }
  if (!hasStars) return;
  for (const [x, y, size] of [
    [-400, -500, 34],
    [0, -616, 46],
    [400, -500, 34],
  ] as const)
    shiningStar(brush, x, y, size, GOLD);
}

/**
 * Paints the star twice: first as a solid form with depth, then inside shine as a paler copy on
 * top of its halo. The halo has to come before the copy, or it would tint the bright centre. It
 * reaches 2.6 times the size, which the room of a decoration must allow for.
 */
function shiningStar(brush: Brush, x: number, y: number, size: number, colour: string): void {
  const shape = star(x, y, size, size * 0.48, 5, 0.1);
  brush.form(shape, { fill: colour, depth: size * 0.25 });
  brush.shine(() => {
    halo(brush, x, y, size * 2.6, colour, 0.7);
    brush.soft(shape, {
      radial: [x, y - 4, 2, x, y, size],
      stops: ["#ffffff", lighter(colour, 0.5), colour],
    });
  });
}

/**
 * The clouds reach at most 566 + 118 + 58 = 742 to the side and the top star's halo 616 + 46 * 2.6
 * = 735.6 upwards, so both fit into this room. With the side "across", dress centres the picture
 * on the road and ignores the distance and spread of its row.
 */
export const rainbows = decoration("rainbow", rainbow, {
  room: [750, 770, 750, 30],
  detail: 1.4,
  side: "across",
  looks: { stars: {}, plain: { hasStars: false } },
});

interface AirshipLook {
  readonly hull?: string;
  readonly stripe?: string;
}

function airship(brush: Brush, { hull = "#ff6f9f", stripe = "#fff3dc" }: AirshipLook): void {
  const ropes = path("M-90 -150L-58 -74M-30 -150L-20 -74M34 -150L22 -74M94 -150L60 -74");
  // The wide dark line leaves a rim of 1.3 on both sides of the light one. The ropes come before
  // the basket, so that their lower ends at -74 vanish behind its rim.
  brush.line(ropes, "#5a3a7a", 5);
  brush.line(ropes, "#f0d4a0", 2.4);
  brush.form(outline("-214 -250!, -252 -312!, -196 -290, -180 -256, -196 -226, -252 -196!", 0.4), {
    fill: GOLD,
    depth: 9,
  });
  const balloon = outline("-214 -254, -150 -330, 0 -372, 150 -336, 232 -256, 150 -180, 0 -146, -150 -182");
  const gores = () => {
    // The three stripes share their tips at -230 and 240, just beyond the ends of the balloon, so
    // they draw together there like seams. In the middle one, the guide points lie 0.32 * 190 =
    // 60.8 apart.
    for (const up of [-0.62, 0, 0.62])
      brush.soft(
        outline(`-230 -256!, 0 ${(up - 0.16) * 190 - 256}, 240 -256!, 0 ${(up + 0.16) * 190 - 256}`),
        stripe,
      );
  };
  brush.form(balloon, {
    fill: downwards(balloon, lighter(hull, 0.25), hull, darker(hull, 0.2)),
    base: hull,
    depth: 44,
    marks: gores,
    gloss: () => brush.soft(oval(-60, -334, 70, 12, -0.1), "#ffffff", 0.6, 4),
  });
  brush.form(star(10, -256, 46, 22), { fill: GOLD, depth: 8 });
  brush.form(outline("-92 -80!, 92 -80!, 112 -96!, 86 -22, 40 0, -50 0, -84 -24", 0.45), {
    fill: "#c07a50",
    depth: 16,
    marks: () => {
      for (const y of [-58, -36, -14])
        brush.line(path(`M-120 ${y}Q0 ${y + 9} 120 ${y - 5}`), "#7a4638", 2.6, 0.7);
    },
  });
  for (const x of [-54, -10, 34])
    brush.form(oval(x, -44, 12), { fill: "#bfeaff", lineColour: GOLD, line: 3, depth: 4 });
  brush.form(box(-98, -88, 196, 11, 5), { fill: GOLD, depth: 4 });
  // Each oval passes through the hub, so three of them, about 60 degrees apart, look like six
  // blades. The hub is painted last and covers the crossing.
  for (const turn of [0.5, 1.55, 2.6])
    brush.at(-104, -46, turn, 1, () => brush.form(oval(0, 0, 5, 34), { fill: "#fff3dc", depth: 3 }));
  brush.form(oval(-104, -46, 8), { fill: GOLD, depth: 3 });
}

/**
 * The lift makes dress raise the picture and also move it outwards by the same amount. Height is
 * still judged by room and size alone: 380 * 1.5 = 570 counts as tall, although the airship flies.
 */
export const airships = decoration("airship", airship, {
  room: [260, 380, 240],
  size: 1.5,
  lift: 620,
  detail: 1,
  looks: {
    pink: {},
    blue: { hull: "#4fb8f0", stripe: "#ffe27a" },
    green: { hull: "#8fdc7a", stripe: "#ffffff" },
  },
});

function starLamp(brush: Brush, { colour = "#ffe27a" }): void {
  const pole = tube("0 0 8, 0 -150 6, -4 -230 5, 8 -262 4");
  brush.form(pole, { fill: rightwards(pole, "#fff6c8", GOLD, "#d98a2a"), base: GOLD, depth: 6 });
  for (const y of [-60, -170]) brush.form(oval(0, y, 12, 8), { fill: "#ffffff", depth: 4 });
  const wing = outline("0 -176!, 30 -206, 58 -204!, 44 -190, 48 -176!, 28 -174, 10 -164!");
  // The wing is drawn for one side only, from 0 to 58, and mirrored for the other.
  for (const side of [-1, 1]) brush.flipped(side, () => brush.form(wing, { fill: "#ffffff", depth: 6 }));
  shiningStar(brush, 6, -292, 42, colour);
  footCloud(brush);
}

/**
 * dress subtracts the glow from the distance to the road, so a larger value brings the lamp itself
 * closer.
 */
export const starLamps = decoration("starLamp", starLamp, {
  room: [70, 366, 74, 20],
  glow: 24,
  looks: { gold: {}, blue: { colour: "#8fe8ff" }, pink: { colour: "#ffa0d8" } },
});

function pinwheel(brush: Brush, { colours = ["#ff6f9f", "#ffe27a"] }): void {
  const stripes = () => {
    for (let y = 0; y > -290; y -= 32)
      brush.soft(path(`M-9 ${y}L9 ${y - 14}v15L-9 ${y + 15}Z`), item(colours, 0));
  };
  brush.form(box(-6, -256, 12, 258, 5), { fill: "#ffffff", depth: 5, marks: stripes });
  // The colours repeat along the six sails, so two of them alternate all the way round. With a
  // list of five, the first and the last sail would be neighbours of the same colour.
  for (let i = 0; i < 6; i++) {
    const fill = item(colours, i);
    brush.at(0, -256, (i / 6) * Math.PI * 2 + 0.2, 1, () => {
      brush.form(path("M0 0C8 -44 40 -70 78 -62C64 -30 36 -8 0 0Z"), { fill, depth: 7 });
      brush.form(path("M0 0C22 -18 48 -40 78 -62C54 -20 30 -2 0 0Z"), {
        fill: darker(fill, 0.14),
        depth: 4,
        line: 1.2,
      });
    });
  }
  brush.form(oval(0, -256, 13), { fill: GOLD, depth: 5 });
  footCloud(brush);
}

export const pinwheels = decoration("pinwheel", pinwheel, {
  room: [108, 364, 108, 20],
  looks: { pink: {}, blue: { colours: ["#4fc0f0", "#ffffff"] }, violet: { colours: ["#8a6af0", "#ffe27a"] } },
});

interface SheepLook {
  readonly wool?: string;
  readonly shade?: string;
}

/** Half sheep, half cloud. */
function sheep(brush: Brush, { wool = "#ffffff", shade = "#b9a4f0" }: SheepLook): void {
  const [skin, ink] = ["#7a6ab0", INK];
  const fleece = { light: lighter(wool, 0.5), middle: wool, shade };
  // The legs come first, so that the fleece covers their upper ends. The head, the ears and the
  // tuft of wool follow in front of it.
  for (const x of [-34, -10, 22, 42]) brush.form(box(x - 7, -30, 14, 32, 5), { fill: "#6a5a9a", depth: 4 });
  fluff(brush, crown(6, -70, 66, 44, { seed: 3, size: 0.46, count: 11 }), fleece, { under: 0.45 });
  brush.form(outline("-74 -86, -58 -106, -34 -104, -24 -84, -34 -56, -56 -50, -72 -62"), {
    fill: skin,
    depth: 10,
  });
  brush.form(oval(-80, -86, 13, 7, -0.5), { fill: skin, depth: 4 });
  brush.form(oval(-22, -86, 13, 7, 0.5), { fill: skin, depth: 4 });
  fluff(
    brush,
    [
      [-60, -108, 13],
      [-36, -108, 13],
      [-48, -116, 14],
    ],
    fleece,
  );
  // The layers of an eye build on each other: the white, a pupil set slightly to the right, and a
  // glint that would vanish if it came before the pupil.
  for (const x of [-61, -41]) {
    brush.soft(oval(x, -80, 6, 7.4), "#ffffff");
    brush.soft(oval(x + 1, -79, 3.6, 5), ink);
    brush.soft(oval(x, -81, 1.5), "#ffffff");
  }
  brush.line(path("M-57 -62Q-50 -56 -43 -62"), ink, 2.4);
  brush.form(oval(-44, -46, 7, 8), { fill: GOLD, depth: 3 });
}

export const flock = decoration("cloudSheep", sheep, {
  room: [98, 138, 84],
  size: 1.15,
  looks: {
    white: {},
    pink: { wool: "#ffd0e8", shade: "#d890d8" },
    blue: { wool: "#c8f0ff", shade: "#80b8e8" },
  },
});

interface PuffLook {
  readonly tone?: string;
  readonly shade?: string;
  readonly seed?: number;
}

/** The clouds through which the road leads. */
function bank(brush: Brush, { tone = "#ffffff", shade = "#c0a8f4", seed = 2 }: PuffLook): void {
  // The balls draw from this one sequence in turn, so an extra call to next would change the shape
  // of the whole bank.
  const next = random(seed);
  const balls = along(20, (t): Ball => {
    const across = t * 2 - 1;
    // This is 1 in the middle and 0 at both ends, which makes a mound. A ball at the end sits at
    // -8 with a radius of 24 to 34; one in the middle rises as far as -70 with a radius of up to
    // 60, so the top stays within the 130 of the room.
    const up = 1 - across * across;
    return [across * 156, -8 - up * 62 * next(), 24 + up * 26 + next() * 10];
  });
  // The outline is a paler shade rather than a darker one, as the trees have, so the bank keeps a
  // soft edge.
  const line = mix(shade, "#ffffff", 0.2);
  fluff(brush, balls.sort(fromTop), floss(tone, shade), { line, under: 0.5 });
}

export const cloudBanks = decoration("cloudBank", bank, {
  room: [206, 130, 206, 40],
  isGround: true,
  detail: 1,
  looks: {
    white: {},
    pink: { tone: "#ffd6ec", shade: "#c898e8", seed: 5 },
    cream: { tone: "#fff0d0", shade: "#f0b0b8", seed: 8 },
  },
});
