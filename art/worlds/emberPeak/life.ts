/*
 * Paints the fiery scenery of this world: trees with glowing crowns, dragon nests, torches, signs
 * and a great gate. A painter draws one thing in its own units, with y falling towards the top,
 * and takes a look whose defaults serve the empty entry `{}` in `looks`. `decoration` ties the
 * painter to those looks and to its room. Later strokes cover earlier ones, so the order of calls
 * inside a painter runs from back to front and can't be changed freely.
 */
import { type Brush, downwards, rightwards } from "../../paint/Brush.ts";
import { type Ball, crown, heap } from "../../paint/clouds.ts";
import { darker, INK, lighter } from "../../paint/colour.ts";
import { FIRE, fire } from "../../paint/fire.ts";
import { halo, lightPool } from "../../paint/lights.ts";
import { item, lerp, random } from "../../paint/maths.ts";
import { leaves, standing } from "../../paint/plants.ts";
import { box, outline, oval, path, star, tube } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { hotCrack, NIGHT, ROCK, rocky, VIOLET_FIRE } from "./lava.ts";

/** A burnt tree whose leaves are embers. */
function emberTree(brush: Brush, { ember = "#ff8a1f", seed = 2 }): void {
  const bark = "#4a3050";
  // Shared by trunk and branches. The trunk names `depth` after the spread, so its 14 replaces the
  // 7 here.
  const wood = { dark: NIGHT, depth: 7 };
  standing(brush, () =>
    brush.form(tube("0 8 40, -6 -70 22, 14 -150 19, -4 -240 13"), { ...wood, fill: bark, depth: 14 }),
  );
  // Both branches start inside the trunk and are painted after it, so their lower ends lie on the
  // bark.
  brush.form(tube("8 -140 13, 60 -190 11, 100 -250 7"), { ...wood, fill: darker(bark, 0.1) });
  brush.form(tube("4 -170 13, -54 -210 11, -96 -262 7"), { ...wood, fill: bark });
  hotCrack(brush, "-12 -10, -4 -60, 6 -100, 0 -150", 5, [ember, lighter(ember, 0.3), "#fff0a0"]);
  // Three crowns, two on the branch ends and one on top, with neighbouring seeds so that they
  // differ. The sort by y puts the highest balls first, which lets lower ones overlap them.
  const balls = [
    ...crown(-98, -290, 74, 52, { seed, size: 0.42 }),
    ...crown(98, -278, 76, 54, { seed: seed + 1, size: 0.42 }),
    ...crown(0, -336, 92, 64, { seed: seed + 2, size: 0.4 }),
  ].sort((a, b) => a[1] - b[1]);
  leaves(brush, balls, ember, { ticks: 30, under: 0.3 });
  brush.shine(() => {
    halo(brush, 0, -300, 190, ember, 0.5);
    // The same balls again, 3 units lower and at 0.82 of their radius: a ball of radius 50 glows
    // with radius 41, and a rim of plain leaves stays around the light.
    const inner = balls.map(([x, y, radius]): Ball => [x, y + 3, radius * 0.82]);
    const tones = { light: lighter(ember, 0.6), middle: ember, shade: darker(ember, 0.25) };
    heap(brush, inner, tones, { soft: 0.14, strength: 0.62 });
    // The seed is fixed, unlike that of the crowns, so the sparks lie in the same places in the
    // three looks.
    const next = random(3);
    for (let i = 0; i < 26; i++) {
      // Sparks reach from -180 up to -410. With a halo of 12 that makes 422, still within the 440
      // that the room allows upwards.
      const [x, y] = [lerp(-160, 160, next()), -180 - next() * 230];
      halo(brush, x, y, 12, ember, 0.9);
      brush.soft(oval(x, y, 3, 3.6), "#fff3b0");
    }
  });
  lightPool(brush, 160, ember, 0.5);
}

/**
 * `room` holds the reach from (0, 0) to the left, up, to the right and down, which is how
 * `farSight` reads it. A painter that grows past these numbers needs a larger room.
 */
export const emberTrees = decoration("emberTree", emberTree, {
  room: [190, 440, 190, 26],
  size: 1.3,
  detail: 1.4,
  looks: {
    orange: {},
    red: { ember: "#ff3f5a", seed: 4 },
    violet: { ember: "#b050ff", seed: 7 },
  },
});

/**
 * Defaults stand in the parameters of `nest`. `egg` colours the whole eggs as well as the broken
 * shell in front, while `baby` reaches only the hatchling.
 */
interface NestLook {
  readonly egg?: string;
  readonly baby?: string;
}

/** A young dragon hatches between two eggs. */
function nest(brush: Brush, { egg = "#ff8fb0", baby = "#3fb86a" }: NestLook): void {
  // An egg has its foot at (0, 0), so the turn tilts it about the point on which it stands.
  brush.at(-80, -6, -0.16, 1, () => dragonEgg(brush, 40, 104, egg));
  brush.at(86, -4, 0.2, 1, () => dragonEgg(brush, 36, 92, lighter(egg, 0.2)));
  hatchling(brush, baby);
  // The broken shell comes after the hatchling: its teeth reach up to -84 and so cover the lower
  // part of the body, which ends at -62.
  const shell = path("M-54 -80L-38 -60L-22 -82L-4 -60L14 -84L32 -60L54 -80Q62 -20 34 0H-34Q-62 -20 -54 -80Z");
  const spots = () => {
    for (const spot of [oval(-26, -34, 9), oval(24, -46, 8), oval(8, -18, 10)])
      brush.soft(spot, darker(egg, 0.35), 0.8, 0.3);
  };
  brush.form(shell, { fill: egg, depth: 15, marks: spots });
  // Stones hide the feet of eggs and shell. Their tone depends on whether x divides by 4: -120,
  // -88, 96 and 124 do and get the darker tone, the four in the middle get the lighter one.
  for (const [x, y, radius] of [
    [-120, -10, 17],
    [-88, -2, 19],
    [-50, 2, 17],
    [-14, 4, 18],
    [22, 3, 17],
    [58, 1, 18],
    [96, -2, 18],
    [124, -10, 16],
  ] as const)
    brush.form(oval(x, y - 6, radius * 1.25, radius * 0.72), {
      fill: x % 4 ? "#8a6a90" : "#705478",
      dark: NIGHT,
      depth: 7,
    });
  lightPool(brush, 170, "#ff6a2a", 0.7);
}

function dragonEgg(brush: Brush, half: number, height: number, colour: string): void {
  const shell = path(
    `M0 0C${-half * 0.9} 0 ${-half * 1.2} ${-height * 0.42} ${-half * 0.8} ${-height * 0.74}Q${-half * 0.4} ${-height} 0 ${-height}Q${half * 0.4} ${-height} ${half * 0.8} ${-height * 0.74}C${half * 1.2} ${-height * 0.42} ${half * 0.9} 0 0 0Z`,
  );
  // Places are shares of the egg's half width and height, so the spots follow its size. For half
  // 40 and height 104 the first lies at (-16, -68.6) with radii 8.8 and 8.
  const spots = () => {
    for (const [across, up, size] of [
      [-0.4, 0.66, 0.2],
      [0.35, 0.8, 0.16],
      [0.4, 0.36, 0.24],
      [-0.3, 0.26, 0.16],
      [0, 0.5, 0.13],
    ] as const)
      brush.soft(
        oval(across * half, -up * height, size * half * 1.1, size * half),
        darker(colour, 0.35),
        0.8,
        0.3,
      );
  };
  brush.form(shell, { fill: colour, depth: 17, marks: spots });
}

function hatchling(brush: Brush, colour: string): void {
  // Wing and horn are outlined for the right side only; `flipped` mirrors them for side -1.
  const wing = outline("40 -120!, 78 -150, 92 -140!, 80 -122, 88 -108!, 66 -104, 44 -96!", 0.4);
  const horn = outline("18 -160!, 22 -182, 34 -192!, 38 -172, 36 -150!");
  for (const side of [-1, 1])
    brush.flipped(side, () => {
      brush.form(wing, { fill: lighter(colour, 0.3), depth: 6 });
      brush.form(horn, { fill: "#fff0c8", depth: 4 });
    });
  brush.form(path("M-9 -160L0 -198L9 -160Z"), { fill: "#ffb21f", depth: 3 });
  // Painted after wings, horns and crest, so that the body covers the ends where they join it.
  brush.form(outline("-56 -96, -50 -142, 0 -170, 50 -142, 56 -96, 38 -62, -38 -62"), {
    fill: colour,
    depth: 20,
    marks: () => brush.soft(oval(0, -84, 34, 22), lighter(colour, 0.6), 0.9, 3),
  });
  // Here x is multiplied by `side` instead of mirroring the whole eye. The highlights can then
  // shift the same way in both eyes, as under one light: the larger one sits at 18 on the right
  // and at -26 on the left, 4 units left of either pupil.
  for (const side of [-1, 1]) {
    brush.form(oval(side * 24, -120, 17, 20), { fill: "#ffffff", depth: 4, line: 1.3 });
    brush.soft(oval(side * 22, -118, 11, 14), INK);
    brush.soft(oval(side * 22 - 4, -125, 4.6), "#ffffff");
    brush.soft(oval(side * 22 + 3, -112, 2.4), "#ffffff", 0.9);
    brush.soft(oval(side * 42, -96, 8, 5), "#ff8f9f", 0.7, 2);
    brush.soft(oval(side * 6, -98, 2.2), INK, 0.9);
  }
  brush.line(path("M-12 -88Q-6 -81 0 -88Q6 -81 12 -88"), INK, 2.6);
}

export const dragonNests = decoration("dragonNest", nest, {
  room: [170, 204, 170, 34],
  looks: {
    pink: {},
    teal: { egg: "#5fd0c0", baby: "#7a5af0" },
    gold: { egg: "#ffd23f", baby: "#f0506a" },
  },
});

function torch(brush: Brush, { colours = FIRE }): void {
  const iron = "#5a4a78";
  const pole = path("M-30 8Q-14 -10 -9 -44V-236H9V-44Q14 -10 30 8Z");
  // The gradient makes the pole look round. `base` gives the plain iron colour alongside it.
  const fill = rightwards(pole, lighter(iron, 0.4), iron, darker(iron, 0.4));
  standing(brush, () => brush.form(pole, { fill, base: iron, depth: 6 }));
  for (const y of [-70, -150]) brush.form(box(-14, y, 28, 10, 4), { fill: "#ffb21f", depth: 3 });
  // The fire starts at -252, just below the middle of the basket's rim at -255. It must be painted
  // before the basket, whose front then hides its foot.
  brush.moved(0, -252, () => fire(brush, 116, colours));
  const basket = path("M-36 -264Q-30 -236 -22 -226H22Q30 -236 36 -264Q0 -246 -36 -264Z");
  brush.form(basket, { fill: iron, depth: 8 });
  lightPool(brush, 130, item(colours, 0), 0.7);
}

export const torches = decoration("torch", torch, {
  room: [84, 376, 84, 26],
  glow: 24,
  looks: { orange: {}, violet: { colours: VIOLET_FIRE } },
});

function warning(brush: Brush, { shows = "flame" }: { shows?: "flame" | "mark" }): void {
  standing(brush, () => brush.form(box(-7, -90, 14, 100, 4), { fill: "#8a7aa8", depth: 5 }));
  // The board reaches down to -78 and the post up to -90, so the board covers the joint.
  const board = outline("0 -212, 14 -206, 82 -92, 76 -78, -76 -78, -82 -92, -14 -206");
  brush.form(board, { fill: "#ffc91f", lineColour: "#2a1030", line: 6, depth: 10 });
  if (shows === "flame") {
    const flame = path(
      "M0 -190Q6 -164 22 -150Q34 -116 0 -98Q-34 -114 -26 -140Q-16 -130 -12 -138Q-16 -164 0 -190Z",
    );
    brush.form(flame, { fill: "#e8352f", depth: 5 });
    return;
  }
  // Reached only by the look `mark`, because the flame returns early. The bar ends at -126 and the
  // dot begins at -115.4.
  brush.soft(box(-8, -178, 16, 52, 7), "#2a1030");
  brush.soft(oval(0, -106, 9.4), "#2a1030");
}

export const warnings = decoration("fireWarning", warning, {
  room: [110, 240, 110],
  size: 0.85,
  looks: { flame: {}, mark: { shows: "mark" } },
});

/** Gate of black rock with a fire in its middle and on both pillars. */
function fireGate(brush: Brush, { colours = FIRE }): void {
  // The first colour serves halos and light pools, the second the body of the gems, the third
  // their shine.
  const [rim, hot, bright] = [item(colours, 0), item(colours, 1), item(colours, 2)];
  const pillar = path("M640 10L610 -90L588 -110L580 -470H476L470 -110L452 -90L440 10Z");
  const joints = () => {
    // Six joints, at -40, -116 and so on to -420. They run from 420 to 660, past both edges of the
    // pillar, and so span it at its widest.
    for (let y = -40; y > -470; y -= 76) brush.line(path(`M420 ${y}H660`), "#2a1838", 5, 0.7);
  };
  for (const side of [-1, 1])
    standing(brush, () =>
      brush.flipped(side, () =>
        brush.form(pillar, { ...rocky(pillar, 22, "#6f5078"), line: 2.4, marks: joints }),
      ),
    );
  for (const x of [-528, 528])
    for (const y of [-190, -300, -410]) {
      const gem = star(x, y, 34, 17, 2);
      brush.form(gem, { fill: hot, depth: 4 });
      brush.shine(() => {
        halo(brush, x, y, 70, rim, 0.7);
        brush.soft(gem, bright);
      });
    }
  // Spikes lean outwards because the tip is at 1.06 times x: the one at 300 ends at 318. Their
  // feet lie below the beam's upper edge and vanish when the beam is painted over them.
  for (const [x, top] of [
    [-450, -650],
    [-300, -690],
    [-150, -712],
    [150, -712],
    [300, -690],
    [450, -650],
  ] as const)
    brush.form(path(`M${x - 26} ${top + 90}L${x * 1.06} ${top}L${x + 26} ${top + 90}Z`), {
      fill: darker(ROCK, 0.12),
      dark: NIGHT,
      depth: 9,
      line: 2,
    });
  const beam = path(
    "M-640 -470L-660 -560L-360 -640L0 -668L360 -640L660 -560L640 -470L340 -500L0 -524L-340 -500Z",
  );
  const seams = () => {
    // Seams fan out towards the top: the one for i = 5 goes from 500 above to 480 below, the one
    // for i = 0 is upright.
    for (let i = -6; i < 7; i++) brush.line(path(`M${i * 100} -690L${i * 96} -450`), "#2a1838", 5, 0.6);
  };
  brush.form(beam, {
    fill: downwards(beam, lighter("#6f5078", 0.25), "#6f5078", darker("#6f5078", 0.2)),
    base: "#6f5078",
    dark: NIGHT,
    depth: 24,
    line: 2.6,
    marks: seams,
  });
  // This plate spans the beam's full height in the middle and covers the upright seam there.
  brush.form(outline("0 -710!, 60 -640, 66 -580, 0 -510!, -66 -580, -60 -640"), {
    fill: "#3a2040",
    depth: 14,
    line: 2.4,
  });
  brush.moved(0, -546, () => fire(brush, 130, colours));
  for (const x of [-528, 528])
    brush.moved(x, -560, () => {
      // The shifts add up, so the fire starts at -584, inside a bowl that reaches from -600 to
      // -560. The bowl follows the fire to hide its foot.
      brush.moved(0, -24, () => fire(brush, 136, colours));
      brush.form(path("M-56 -40Q-50 0 -36 0H36Q50 0 56 -40Q0 -20 -56 -40Z"), { fill: "#ffb21f", depth: 10 });
    });
  for (const x of [-540, 540]) lightPool(brush, 240, rim, 0.6, x);
}

export const fireGates = decoration("fireGate", fireGate, {
  room: [780, 800, 780, 40],
  size: 1.1,
  detail: 1.4,
  side: "across",
  looks: { orange: {}, violet: { colours: VIOLET_FIRE } },
});
