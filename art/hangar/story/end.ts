/*
 * Gives three scenes of the story, in the order of the exported list. Each stacks layers from back
 * to front: still ones for things such as sky and ground, and others that join a painter to a
 * motion, a function of the seconds since the picture appeared. Combined motions add their offsets
 * and turns and multiply their scales. Rows of similar figures come from small tables mapped to
 * layers, often with the index shifting their rhythm.
 */
import { trophy } from "../../cast/portraits/props.ts";
import { beetle, jackInTheBox, kettle, motherHen, top } from "../../flight/toyPictures.ts";
import { downwards } from "../../paint/Brush.ts";
import { cloud } from "../../paint/clouds.ts";
import { spring, windKey } from "../../paint/hardware.ts";
import { halo } from "../../paint/lights.ts";
import { along, item, random } from "../../paint/maths.ts";
import { part } from "../../paint/parts.ts";
import { place } from "../../paint/scenery.ts";
import { balloon } from "../../paint/seaside.ts";
import { box, oval, path, star } from "../../paint/shapes.ts";
import { rays, stars } from "../../paint/skies.ts";
import { plume } from "../../paint/trimmings.ts";
import { winged } from "../cast/winged.ts";
import { GOODS } from "../goods/goods.ts";
import {
  alive,
  arrive,
  beat,
  drift,
  grow,
  heard,
  hop,
  hover,
  type Motion,
  type Scene,
  still,
  sway,
  thing,
  together,
  WIDE,
} from "./Layer.ts";
import { bunting, GLAD, paper, racer, SOFT, seaside, skyOf, UP } from "./storyCast.ts";

// The key flies off and the racers forgive the old toy lady. At last she is at the party.

/** Feathers that sail from side to side while they fall. */
const feathers = (count: number, seed: number, speed: number) =>
  alive(
    [0, 0],
    together(drift(0, speed), hover(26, 1.9, seed / 7)),
    (brush) => {
      // Created inside the painter from the same seed, so that painting again starts the sequence
      // anew instead of carrying on. The order of the calls matters too: x between 340 and 1100 is
      // drawn first, then y between -160 and 400.
      const next = random(seed);
      along(count, (_, i) =>
        plume(
          brush,
          340 + next() * 760,
          next() * 560 - 160,
          next() * 6,
          1.1 + next() * 0.8,
          item(["#ffffff", "#fff0f6", "#dff0ff"], i),
        ),
      );
    },
    WIDE,
  );

/**
 * The three springs start from one point: arrive gets the way from a spring's own place back to
 * [720, 440], so the one at [560, 360] starts 160 to the right and 80 lower. The drift then
 * carries it outwards by 22.4 a second, for 5 seconds at most, while the turning goes on. The bang
 * at 0.3 falls on the moment the key sets off, and the springs follow at 0.4.
 */
const keyOff: Scene = {
  name: "keyOff",
  sounds: heard("explosion/toy3", 1, 0.3),
  layers: [
    still((brush) => {
      skyOf(brush, ["#3a2290", "#8a4ac0", "#ff9a8a"]);
      rays(brush, 700, 360, 1100, 20, "#ffe27a", { strength: 0.4, seed: 3 });
      cloud(brush, 640, 720, 1100, { seed: 5, light: "#ffdcd8", middle: "#c88ad0", shade: "#7a4ab4" });
    }),
    alive(
      [720, 690],
      together(hop(10, 0.9), sway(1.6, 1.1)),
      thing(2, (own) => motherHen(own, { mood: -1, key: 0, open: true }), {
        reach: 320,
        look: { contour: 1.3 },
      }),
    ),
    alive(
      [410, 170],
      together(arrive(170, 290, 0.3, 0.6), drift(-26, -10, -150)),
      thing(3.1, (own) => own.moved(0, 14, () => windKey(own)), { reach: 70, look: { contour: 1 } }),
    ),
    ...(
      [
        [560, 360, 0.4],
        [980, 180, -0.5],
        [1060, 330, 1],
      ] as const
    ).map(([x, y, turn]) =>
      alive(
        [x, y],
        together(arrive(720 - x, 440 - y, 0.4, 0.5), drift((x - 720) * 0.14, 20, turn * 120)),
        thing(1.5, (own) => spring(own, [-24, 0], [28, 0], { turns: 4 }), { turn }),
      ),
    ),
    feathers(13, 4, 46),
    feathers(11, 6, 70),
    alive(
      [190, 560],
      hover(12, 1.8),
      thing(1.25, (own) => winged(own, "wimbrel", { yaw: 0.5, roll: -0.14, mood: UP }), {
        reach: 290,
        look: { contour: 1.5 },
      }),
    ),
    alive(
      [1120, 580],
      hover(12, 1.6, 0.4),
      thing(1.15, (own) => winged(own, "tiger", { yaw: -0.5, roll: 0.14, mood: UP }), {
        reach: 290,
        look: { contour: 1.5 },
      }),
    ),
  ],
};

/**
 * The two small toys hop half a period apart, so one is up while the other lands. The hat swings
 * 16 to either side in about 3.9 seconds; its lift is the absolute value of the same sine, so it
 * rises by 10 at both ends and is lowest in the middle.
 */
const forgiven: Scene = {
  name: "forgiven",
  sounds: heard("gui/popUp", 0.8, 0.6),
  layers: [
    still((brush) => {
      seaside(brush, 340, 1);
      const sand = path("M-10 450Q600 410 1290 470V740H-10Z");
      brush.soft(sand, downwards(sand, "#ffe9b8", "#f0c07e"));
      // The shadow belongs to the still layer, so it stays on the sand while the hen sways.
      brush.soft(oval(850, 676, 260, 28), "#7a3f5a", 0.4, 8);
    }),
    alive(
      [840, 676],
      sway(1.3, 2.4),
      thing(2.05, (own) => motherHen(own, { mood: -1, key: 0 }), { reach: 320, look: { contour: 1.3 } }),
    ),
    alive([400, 690], sway(1.4, 2.2, 0.2), racer("wimbrel", 1.62, SOFT, "side", 0.06)),
    // The party hat that makes her a guest.
    alive(
      [606, 404],
      (seconds) => ({ x: 16 * Math.sin(seconds * 1.6), y: -10 * Math.abs(Math.sin(seconds * 1.6)) }),
      thing(
        1.6,
        (own) => {
          // The cone goes before the star, whose centre at -48 lies on the cone's tip at -46.
          part(own, path("M-30 36L0 -46L32 34Q0 48 -30 36Z"), "#12bdb4", 9, {
            marks: () => own.line(path("M-34 20L38 4M-18 -8L28 -20"), "#ffe45a", 9),
          });
          part(own, star(0, -48, 15, 7.5), "#ffd23f", 4);
        },
        { turn: 0.16, shadow: 0.3 },
      ),
    ),
    alive([150, 700], hop(18, 0.7), racer("pig", 1.1, GLAD, "down")),
    alive([1180, 700], sway(2, 1.7), racer("panda", 1.1, SOFT, "side")),
    alive([1010, 210], together(drift(4, -22), beat(0.08, 0.7)), thing(1.2, GOODS.LIVES.draw)),
    ...(
      [
        [1080, top],
        [1000, kettle],
      ] as const
    ).map(([x, draw], i) =>
      alive(
        [x, 700],
        hop(8, 0.5, i * 0.5),
        thing(0.9, (own) => draw(own, { mood: 0 }), { reach: 110 }),
      ),
    ),
  ],
};

/** Seconds after which a firework opens again. */
const BURST = 1.5;
/** Each firework's place, colour and size, and how many seconds of its time have passed when the picture appears. */
const fireworks = [
  [220, 150, "#ff7fb8", 120, 0.9],
  [1050, 130, "#5fe07a", 130, 0.4],
  [640, 90, "#ffd23f", 100, 1.3],
] as const;

/** The firework opens, stays for a moment and fades. */
const firework =
  (late: number): Motion =>
  (seconds) => {
    // With late 0.9 the firework begins 0.9 seconds into its 1.5, at an alpha of about 0.83, and
    // opens anew 0.6 seconds later.
    const time = (seconds + late) % BURST;
    // The size grows for 0.5 seconds. The alpha is full until 0.8, half at 1.1 and 0 from 1.4 on,
    // so the jump back to the smallest size at 1.5 is not seen.
    return { ...grow(0, 0.5)(time), alpha: Math.min(1, Math.max(0, (1.4 - time) / 0.6)) };
  };

/**
 * Each bang falls on the moment when the firework's time returns to 0: with late 0.9 that is 0.6,
 * 2.1 and so on up to 18.6. Counting from i + 1 keeps the first moment above 0 as long as late is
 * smaller than BURST.
 */
const feast: Scene = {
  name: "feast",
  // Enough bangs for as long as the last picture lasts.
  sounds: fireworks.flatMap(([, , , , late]) =>
    heard("explosion/toy2", 0.6, ...along(13, (_, i) => (i + 1) * BURST - late)),
  ),
  layers: [
    still((brush) => {
      skyOf(brush, ["#1d1660", "#4a2f9a", "#c85aa8", "#ffb47a"]);
      stars(brush, 60, { lowest: 300 });
    }),
    ...fireworks.map(([x, y, colour, reach, late]) =>
      alive([x, y], firework(late), (brush) => {
        halo(brush, 0, 0, reach * 1.2, colour, 0.6);
        // Each ray is painted along the turned x axis, so one path serves every angle. With a
        // reach of 120 the line runs from 42 to 102 and the dot sits at 120.
        for (const angle of along(14, (t) => t * Math.PI * 2, true))
          brush.at(0, 0, angle, 1, () => {
            brush.line(path(`M${reach * 0.35} 0H${reach * 0.85}`), colour, 7);
            brush.soft(oval(reach, 0, 6), "#ffffff");
          });
      }),
    ),
    still((brush) => {
      // Ground and bunting are apart from the sky, because the fireworks have to lie between them.
      const ground = path("M-10 500Q600 460 1290 500V740H-10Z");
      brush.soft(ground, downwards(ground, "#e89a78", "#8a4a78"));
      bunting(brush, [-20, 210], [660, 190], 70, 13);
      bunting(brush, [620, 190], [1300, 210], 70, 13);
    }),
    ...[120, 1160].map((x, i) =>
      alive([x, 340], together(drift(0, -14), hover(8, 2.6, i * 0.4)), (brush) =>
        place(brush, 0, 0, 0.7, (own) => balloon(own)),
      ),
    ),
    alive(
      [640, 584],
      together(hop(12, 0.8), sway(2, 1.6)),
      thing(1.5, (own) => motherHen(own, { mood: 0, hat: true }), { reach: 340, look: { contour: 1.4 } }),
    ),
    ...(
      [
        [330, beetle, -0.1],
        [944, kettle, 0.1],
        [1232, top, 0.16],
        [48, jackInTheBox, 0],
      ] as const
    ).map(([x, draw, turn], i) =>
      alive(
        [x, 560],
        hop(16, 0.6, i * 0.3),
        thing(1.1, (own) => draw(own, { mood: 0 }), { turn, reach: 180 }),
      ),
    ),
    ...(
      [
        ["tiger", 120, "up"],
        ["panda", 290, "side"],
        ["wimbrel", 462, "up"],
        ["bunny", 830, "up"],
        ["corgi", 1000, "side"],
        ["pig", 1166, "up"],
      ] as const
    ).map(([name, x, arms], i) => alive([x, 712], hop(26, 0.62, i * 0.37), racer(name, 1.08, GLAD, arms))),
    // Cake for all, with the cup on top.
    still((brush) =>
      brush.moved(646, 712, () =>
        thing(
          1.05,
          (own) => {
            // The lower tier goes from -46 to 0 and the upper from -92 to -46, so one stands on
            // the other.
            for (const [half, y, colour] of [
              [96, 0, "#ff8fc0"],
              [66, -46, "#fff0d2"],
            ] as const) {
              part(own, path(`M${-half} ${y - 46}H${half}V${y}Q0 ${y + 18} ${-half} ${y}Z`), colour, 9, {
                marks: () => {
                  own.soft(box(-half, y - 50, half * 2, 16, 0), "#ffffff");
                  // The drops sit on the lower edge of the icing, at y - 34, and make it wavy. A
                  // half width of 96 gives eight of them, centred from -84 to 84.
                  for (let at = -half; at < half; at += 24) own.soft(oval(at + 12, y - 34, 12, 9), "#ffffff");
                },
              });
            }
            own.at(0, -90, 0, 0.7, () => trophy(own));
          },
          { reach: 200, look: { contour: 2 } },
        )(brush),
      ),
    ),
    paper(70, 9),
    paper(60, 12, 130),
  ],
};

export const end: readonly Scene[] = [keyOff, forgiven, feast];
