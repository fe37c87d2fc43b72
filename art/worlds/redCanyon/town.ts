/*
 * Paints the things people have built in the canyon: mines, mine carts, water towers, shops and
 * skulls, besides the arch and bend sign made from shared helpers. As with the plants, a painter
 * receives a look, fills in defaults and works from back to front, and `decoration` turns it into
 * scenery with several looks. `beam` supplies the timber for several of them. The shop differs
 * from the rest in that it is laid out in three dimensions and projected through a `Rig`, so that
 * it can be turned.
 */
import { type Brush, rightwards } from "../../paint/Brush.ts";
import { darker, lighter } from "../../paint/colour.ts";
import { awning, Wall } from "../../paint/houses.ts";
import { word } from "../../paint/letters.ts";
import { lamp } from "../../paint/lights.ts";
import { barrel, plank, post, stone } from "../../paint/materials.ts";
import { along, type Point, random, TURN } from "../../paint/maths.ts";
import { standing } from "../../paint/plants.ts";
import { Rig } from "../../paint/Rig.ts";
import { box, curve, limb, oval, path, polygon } from "../../paint/shapes.ts";
import { decoration } from "../Decoration.ts";
import { archOver, bendSign } from "../roadSigns.ts";
import { dryTufts } from "./plants.ts";

export const arch = archOver("canyonArch");
export const sign = bendSign("canyonSign", { board: "#15b3bd", arrow: "#fff3da", posts: "#a56b45" });

const WOOD = "#b97f52";
const CREAM = "#fff0d2";

/**
 * A straight piece of wood of equal thickness at both ends. `half` is half that thickness, and the
 * depth of the shading grows with it.
 */
const beam = (brush: Brush, from: Point, to: Point, half = 9, colour = WOOD) =>
  brush.form(
    limb([
      [from[0], from[1], half],
      [to[0], to[1], half],
    ]),
    { fill: colour, depth: half * 0.8 },
  );

interface MineLook {
  readonly text?: string;
  readonly wheel?: string;
}

/** A winding tower over the entrance to a mine. */
function mine(brush: Brush, { text = "MINE", wheel = "#e8452f" }: MineLook): void {
  // The rock goes first, since the entrance, its frame and the tower are all painted on top of it.
  stone(
    brush,
    [
      [-170, 6, 1],
      [-160, -70],
      [-110, -130],
      [-30, -150],
      [60, -140],
      [130, -96],
      [172, 6, 1],
    ],
    "#e2704a",
    {
      lit: [
        [-160, -70],
        [-110, -130],
        [-30, -150],
        [-50, -110],
        [-110, -70],
      ],
      shaded: [
        [60, -140],
        [130, -96],
        [176, 8],
        [90, 8],
      ],
      tension: 0.2,
    },
  );
  brush.form(path("M-62 4V-76Q0 -124 62 -76V4Z"), {
    fill: { linear: [0, -100, 0, 4], stops: ["#3a1d44", "#6a3450"] },
    base: "#3a1d44",
    lineColour: darker(WOOD, 0.5),
    line: 3,
  });
  standing(brush, () => {
    // The posts come before the crossbeam, which covers their upper ends.
    for (const x of [-62, 62]) beam(brush, [x, 4], [x, -84], 10);
    beam(brush, [-82, -90], [82, -90], 11, lighter(WOOD, 0.15));
  });
  // Each side gets a leg that leans inwards, from 96 out at the foot to 40 out at the top, and two
  // braces that cross to the other side. The level beams come after the loop and cover the joints.
  for (const side of [-1, 1]) {
    beam(brush, [side * 96, -110], [side * 40, -384], 8);
    beam(brush, [side * 84, -170], [side * -70, -260], 6, darker(WOOD, 0.12));
    beam(brush, [side * 62, -280], [side * -48, -350], 6, darker(WOOD, 0.12));
  }
  beam(brush, [-90, -172], [90, -172], 8, lighter(WOOD, 0.1));
  beam(brush, [-68, -276], [68, -276], 8, lighter(WOOD, 0.1));
  beam(brush, [-60, -384], [60, -384], 10, lighter(WOOD, 0.15));
  // The cable starts near the right rim of the wheel, which is painted next and covers its upper
  // end.
  brush.line(path("M36 -410L72 -130"), "#3a2440", 5);
  // Moves the origin to the axle, so the rim, spokes and hub can all be centred on 0, 0.
  brush.moved(0, -416, () => {
    brush.form(oval(0, 0, 46), { fill: wheel });
    brush.form(oval(0, 0, 33), { fill: "#7a3a5a", line: 1.3, depth: 5 });
    // The spokes are 36 long and the inner disc has a radius of 33, so they end on the rim. The
    // hub covers the place where they meet.
    for (const angle of along(6, (t) => t * TURN, true))
      brush.line(path(`M0 0L${Math.cos(angle) * 36} ${Math.sin(angle) * 36}`), lighter(wheel, 0.3), 6);
    brush.form(oval(0, 0, 9), { fill: "#ffd23f", depth: 3 });
  });
  plank(brush, -66, -236, 132, 44, "#e8b070", { radius: 7 });
  word(brush, text, 0, -213, 32, { from: "middle", lean: 0, outline: "#6a2f3a", shadow: false });
  lamp(brush, -40, -78, 7, "#ffd46a");
  dryTufts(brush, [
    [-166, 24],
    [-120, 18],
    [120, 22],
    [168, 26],
  ]);
}

/**
 * Both mines use the same painter and room. They are separate decorations because each is tied to
 * one side of the road.
 */
const mineFrame = { room: [200, 466, 200], size: 1.4 } as const;
export const mines = decoration("mine", mine, { ...mineFrame, side: "right", looks: { red: {} } });
export const goldMines = decoration("goldMine", mine, {
  ...mineFrame,
  side: "left",
  looks: { blue: { text: "GOLD", wheel: "#3fb0c8" } },
});

interface CartLook {
  readonly gems?: string;
  readonly cart?: string;
}

function mineCart(brush: Brush, { gems = "#ffd02e", cart = "#8a7fa8" }: CartLook): void {
  // Nine sleepers, 26 apart, reach from -112 to 112. The rail comes next and lies over them.
  for (let i = -4; i < 5; i++)
    brush.form(box(i * 26 - 8, -8, 16, 12, 3), { fill: "#a56b45", depth: 3, line: 1.3 });
  brush.form(box(-118, -15, 236, 7, 3), { fill: "#c9c5e4", depth: 3 });
  const next = random(6);
  // The gems are heaped before the tub is painted, so that its front hides the lower ones.
  for (const [i, across] of along(15, (t) => t * 2 - 1).entries()) {
    // The heap is highest in the middle and falls to the tub's edge at both ends. Gems with an odd
    // index rise the full amount and the others 0.55 of it, which gives two uneven layers. In the
    // middle a full gem sits at -140.
    const y = -106 - (1 - across * across) * 34 * (i % 2 ? 1 : 0.55);
    // Each gem gets a random turn and a size between 0.875 and 1.375. One in three is lighter than
    // the others.
    brush.at(across * 62, y, next() * 3, (14 + next() * 8) / 16, () =>
      gem(brush, i % 3 ? gems : lighter(gems, 0.3)),
    );
  }
  const tub = path("M-92 -106L-70 -34Q0 -26 70 -34L92 -106Q0 -96 -92 -106Z");
  brush.form(tub, {
    fill: rightwards(tub, lighter(cart, 0.3), cart, darker(cart, 0.35)),
    base: cart,
    depth: 16,
    marks: () => {
      for (const x of [-44, 0, 44])
        brush.line(path(`M${x * 1.15} -110L${x * 0.9} -26`), darker(cart, 0.45), 6, 0.7);
    },
  });
  // The rim covers the upper edge of the tub and the upper ends of the ribs, which start at -110.
  brush.form(box(-98, -114, 196, 14, 6), { fill: lighter(cart, 0.2), depth: 5 });
  for (let i = 0; i < 7; i++) brush.soft(oval(-84 + i * 28, -107, 2.8), darker(cart, 0.6), 0.8);
  // The wheels come last, in front of the tub, and rest on the rail: 26 up with a radius of 19
  // puts their lower edge at -7.
  for (const x of [-48, 48]) {
    brush.form(oval(x, -26, 19), { fill: "#5b5080", depth: 6 });
    brush.form(oval(x, -26, 8), { fill: "#c9c5e4", depth: 3, line: 1.2 });
  }
}

/**
 * Painted around its own middle, so the caller can turn and scale it in place.
 */
function gem(brush: Brush, colour: string): void {
  const outline: Point[] = [
    [-15, 2],
    [-6, -14],
    [9, -13],
    [16, 1],
    [5, 14],
    [-9, 13],
  ];
  brush.form(polygon(outline), {
    fill: colour,
    depth: 7,
    // The light and the dark facet meet at (0, -2), which makes the flat outline look cut.
    marks: () => {
      brush.soft(path("M-15 2L-6 -14L0 -2Z"), "#ffffff", 0.6);
      brush.soft(path("M16 1L5 14L0 -2Z"), darker(colour, 0.5), 0.5);
    },
  });
}

export const mineCarts = decoration("mineCart", mineCart, {
  room: [130, 180, 130],
  looks: {
    gold: {},
    diamonds: { gems: "#5fe0ff", cart: "#7f6aa8" },
    rubies: { gems: "#ff7fd0", cart: "#4f9a8a" },
  },
});

interface TankLook {
  readonly roof?: string;
  readonly drop?: string;
}

function waterTower(brush: Brush, { roof = "#e8452f", drop = "#2b9df0" }: TankLook): void {
  const wood = "#c98a58";
  standing(brush, () => {
    // The two back legs are darker and come first. The braces and the front legs then cross over
    // them.
    beam(brush, [-36, 0], [-30, -210], 6, "#8a5640");
    beam(brush, [40, 0], [32, -210], 6, "#8a5640");
    for (const side of [-1, 1]) beam(brush, [side * 84, -60], [side * -70, -150], 4, "#95603f");
    for (const side of [-1, 1]) beam(brush, [side * 88, 4], [side * 66, -214], 7, "#a56b45");
    beam(brush, [-80, -110], [80, -110], 6);
  });
  // The platform reaches from -228 to -210 and so covers the upper ends of all four legs.
  brush.form(box(-102, -228, 204, 18, 5), { fill: WOOD, depth: 5 });
  const tank = curve([
    [-88, -228, 1],
    [-94, -290],
    [-88, -356, 1],
    [88, -356, 1],
    [94, -290],
    [88, -228, 1],
  ]);
  brush.form(tank, {
    fill: rightwards(tank, lighter(wood, 0.25), wood, darker(wood, 0.4)),
    base: wood,
    depth: 26,
    marks: () => {
      // The staves bend outwards in proportion to their distance from the middle: the centre one
      // is straight, and the outermost has its control point at 90.4 against ends at 84. This
      // makes the tank look round.
      for (let i = -4; i < 5; i++)
        brush.line(path(`M${i * 21} -360Q${i * 22.6} -290 ${i * 21} -220`), darker(wood, 0.5), 2.4, 0.7);
      // The hoops sag in the middle for the same reason. They come after the staves, because they
      // hold them from outside.
      for (const y of [-340, -246]) brush.line(path(`M-100 ${y}Q0 ${y + 9} 100 ${y}`), "#6d6a8e", 8);
      brush.soft(
        path("M0 -326C22 -300 28 -288 20 -272Q0 -256 -20 -272C-28 -288 -22 -300 0 -326Z"),
        drop,
        1,
        0.3,
      );
      // A small highlight on the drop, so it has to follow it.
      brush.soft(oval(-8, -282, 4, 8, 0.3), "#ffffff", 0.8, 0.4);
    },
  });
  // The eaves reach down to -350 and lower in the middle, past the tank's top at -356, so the roof
  // hides that edge.
  const hat = curve(
    [
      [-108, -350, 1],
      [0, -434, 1],
      [108, -350, 1],
      [0, -338],
    ],
    true,
    0.3,
  );
  brush.form(hat, {
    fill: rightwards(hat, lighter(roof, 0.25), roof, darker(roof, 0.35)),
    base: roof,
    depth: 14,
    marks: () => {
      // The seams spread from one point at the peak. The knob painted afterwards covers the place
      // where they meet.
      for (const x of [-60, -20, 20, 60])
        brush.line(path(`M0 -438L${x * 1.2} -338`), darker(roof, 0.5), 2.4, 0.6);
    },
  });
  brush.form(oval(0, -436, 7), { fill: "#ffd23f", depth: 3 });
  const spout = limb([
    [86, -236, 6],
    [112, -240, 6],
    [114, -204, 6],
  ]);
  brush.form(spout, { fill: "#8a83b2", depth: 4 });
  dryTufts(brush, [
    [-94, 22],
    [92, 24],
  ]);
}

export const waterTowers = decoration("waterTower", waterTower, {
  room: [130, 450, 130],
  size: 1.35,
  looks: { red: {}, teal: { roof: "#3fb0a0", drop: "#3fb0a0" }, gold: { roof: "#ffc23d", drop: "#e8452f" } },
});

interface StoreLook {
  /**
   * How far the shop is turned. The sign also decides which side wall is seen.
   */
  readonly yaw?: number;
  readonly wall: string;
  /**
   * Painted at a fixed size of 36 on a board 184 wide, so the text has to be short.
   */
  readonly text: string;
}

/** A shop with a front that is higher than its roof. */
function store(brush: Brush, { yaw = -0.45, wall, text }: StoreLook): void {
  const [half, length] = [118, 160];
  // The shop turns about the middle of its length and not about its front.
  const rig = new Rig({ yaw, pivot: [0, 0, length / 2] });
  // A positive yaw shows the wall at +118, and zero or a negative one the wall at -118. The shade
  // of that wall depends on the same test.
  const seen = yaw > 0 ? 1 : -1;
  const sideColour = darker(wall, yaw > 0 ? 0.26 : 0.06);
  // The wall's own x runs back along the shop, from 0 at the front to 160, and its y goes up. The
  // top falls from 156 at the front to 120 at the back, which is the slope of the roof.
  const side = new Wall(brush, rig, (x, y) => [seen * half, y, x], sideColour, [
    [0, 0],
    [length, 0],
    [length, 120],
    [0, 156],
  ]);
  // Lies half a unit in front of the side wall's edge. Its steps, at 196 and 224, rise above the
  // roof's highest point at 156 and hide it from the front.
  const front = new Wall(brush, rig, (x, y) => [x, y, -0.5], wall, [
    [-half, 0],
    [half, 0],
    [half, 196],
    [70, 196],
    [70, 224],
    [-70, 224],
    [-70, 196],
    [-half, 196],
  ]);
  const window = { frame: CREAM, lit: "#ffcf5a" };
  // The side wall is finished with boards and window before the front begins, so that the front
  // covers the shared corner.
  brush.form(side.outline, { fill: sideColour, depth: 12, shade: 0.7 });
  side.boards(0, length, 0, 160, 9, true);
  side.window(52, 46, 48, 46, window);
  brush.form(front.outline, { fill: wall, depth: 15, shade: 0.7 });
  front.boards(-half, half, 0, 230, 13, true);
  // Cream caps, one for each level part of the upper edge. They start 4 below the edge, and the
  // outer ones stick out 7 past the wall.
  for (const [x, y, width] of [
    [-half - 7, 192, 54],
    [half - 47, 192, 54],
    [-77, 220, 154],
  ] as const)
    brush.form(front.opening(x, y, width, 12), { fill: CREAM, depth: 4 });
  front.door(-28, 0, 56, 84, { colour: "#7a4a8a", frame: CREAM });
  for (const x of [-98, 48]) front.window(x, 30, 50, 46, window);
  brush.form(front.opening(-92, 146, 184, 44), { fill: "#fff0c8", lineColour: "#7a3a3a", line: 3, depth: 6 });
  // The middle of the board: 146 plus half of 44 gives 168. The lettering is painted flat at the
  // projected point, so it moves with the shop but doesn't slant with it.
  const [textX, textY] = rig.project([0, 168, 0]);
  word(brush, text, textX, textY, 36, {
    style: "red",
    from: "middle",
    lean: 0,
    ink: 0.12,
    outline: "#7a2030",
    shadow: false,
  });
  // The awning comes after the door and windows, since it hangs 64 out in front of them. The posts
  // at depth -60 then stand just inside its outer edge.
  awning(brush, rig, -half - 10, half + 10, 126, ["#3fb0c8", CREAM], { stripes: 12, out: 64 });
  for (const x of [-half, half])
    brush.form(rig.body([x, 2, -60, 5], [x, 102, -60, 5]), { fill: WOOD, depth: 4 });
  const step: [number, number, number][] = [
    [-half - 12, 0, -70],
    [half + 12, 0, -70],
    [half + 12, 9, -70],
    [-half - 12, 9, -70],
  ];
  brush.form(rig.face(step), { fill: "#c98f5a", depth: 4 });
  // Projecting the place on the porch keeps the barrel there whatever the yaw is. It is painted
  // last, because it stands in front of the wall and on the step.
  const [barrelX, barrelY] = rig.project([half - 30, 8, -50]);
  barrel(brush, barrelX, barrelY, 0.8);
}

/**
 * The two decorations below share the painter and this room. They differ in their side of the road
 * and in their yaw.
 */
const storeFrame = { room: [225, 300, 225, 66], size: 1.6, detail: 1.5 } as const;
export const stores = decoration("store", store, {
  ...storeFrame,
  side: "right",
  looks: { cafe: { wall: "#4fb3b0", text: "CAFE" }, hats: { wall: "#ffc766", text: "HATS" } },
});
/**
 * The yaw here is the opposite of the default -0.45, so a shop on the left shows its other side
 * wall.
 */
export const tacoStores = decoration("tacoStore", store, {
  ...storeFrame,
  side: "left",
  looks: { tacos: { yaw: 0.45, wall: "#e86a4a", text: "TACOS" } },
});

/** The skull of a steer, on a pole or beside a wheel. */
function skull(brush: Brush, { hasWheel = false }): void {
  // The support comes first, so that the skull lies over it. The wheel must also be the first
  // thing painted here, because it erases what is under its opening.
  if (hasWheel) cartWheel(brush);
  else post(brush, 0, 2, 150, 10, "#a56b45");
  // Against the wheel the skull is smaller and tilted. On the pole it is upright and full size,
  // with its middle 16 above the pole's top, so it hides the end.
  const [x, y, turn, size] = hasWheel ? [-40, -44, -0.2, 0.8] : [0, -166, 0, 1];
  brush.at(x, y, turn, size, () => {
    for (const side of [-1, 1]) {
      // The horns taper from 11 to 2. They come before the head, which covers their thick ends at
      // 26 from the middle.
      const horn = limb([
        [side * 26, -26, 11],
        [side * 66, -34, 10],
        [side * 100, -62, 6],
        [side * 106, -88, 2],
      ]);
      brush.form(horn, { fill: "#e0c09a", depth: 7 });
    }
    const head: Point[] = [
      [-36, -34],
      [0, -46],
      [36, -34],
      [34, -6],
      [20, 24],
      [18, 52],
      [0, 60],
      [-18, 52],
      [-20, 24],
      [-34, -6],
    ];
    brush.form(curve(head), { fill: "#fff3dc", depth: 14 });
    for (const side of [-1, 1]) {
      // The eye sockets slant in opposite directions, because `side` also sets the sign of their
      // turn.
      brush.form(oval(side * 17, -8, 10, 12, side * 0.3), { fill: "#4a2440", line: 1.2, depth: 3 });
      brush.soft(oval(side * 7, 42, 3.4, 6), "#7a4a5a", 1, 0.2);
    }
    brush.line(path("M0 -40V-20M-8 -30L0 -22L8 -30"), "#d9b896", 3);
  });
  // The scarf goes round the pole below the skull, so the look with a wheel has no place for it.
  if (!hasWheel)
    brush.form(path("M-14 -92Q0 -84 14 -92L20 -58L4 -68L-8 -52Z"), { fill: "#e8452f", depth: 5 });
  dryTufts(brush, [
    [-20, 22],
    [18, 26],
    [60, 16],
  ]);
}

function cartWheel(brush: Brush): void {
  const hole = oval(30, -82, 66);
  brush.form(oval(30, -82, 84), { fill: "#a56b45", depth: 8 });
  // Cuts the opening out of the solid disc, so that the scenery behind shows between the spokes.
  // It removes everything painted there so far, so the spokes and hub have to come later.
  brush.soft(hole, "#000000", 1, 0, "destination-out");
  brush.line(hole, "#3a1d34", 3);
  // Each beam runs through the middle from rim to rim and makes two spokes, so half a turn of
  // angles is enough. At 74 long from the middle, the ends lie on the rim, between the opening at
  // 66 and the outer edge at 84.
  for (const angle of along(5, (t) => (t * TURN) / 2, true)) {
    const [dx, dy] = [Math.cos(angle) * 74, Math.sin(angle) * 74];
    beam(brush, [30 - dx, -82 - dy], [30 + dx, -82 + dy], 5, "#c98f5a");
  }
  // The hub hides the crossing of the beams.
  brush.form(oval(30, -82, 17), { fill: "#8a83b2", depth: 5 });
  brush.form(oval(30, -82, 7), { fill: "#ffd23f", depth: 3, line: 1.2 });
}

export const skulls = decoration("skull", skull, {
  room: [164, 265, 125],
  looks: { pole: {}, wheel: { hasWheel: true } },
});
