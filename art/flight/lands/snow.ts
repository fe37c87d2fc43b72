/*
 * Paints one tile of snowy hills and lists what stands and drives on it. `flat` lays drifts on the
 * snow, then two frozen lakes, then glints and small hollows. The lakes are outlines made once and
 * used for each layer of ice and shore. `wood` turns a list of offsets into a group of firs, which
 * joins the single things in `snow`.
 */
import type { Point } from "../../paint/maths.ts";
import { oval, path, star } from "../../paint/shapes.ts";
import { glacierIce, iceCrystals, igloos, penguins } from "../../worlds/snowbellPass/glacier.ts";
import { chalets, festiveFirs, firs, skiGates, snowmen } from "../../worlds/snowbellPass/village.ts";
import { bunnyKart, penguinKart, pigKart, wimbrelKart } from "./karts.skeleton.ts";
import { blob, dapple, type Land, scattered, seen, type Thing, tiled } from "./Land.ts";

/**
 * The `snowLine` join repeats this colour on top of its wall. Change both together, or the snow
 * will change its tone at the seam.
 */
const SNOW = "#dcebfa";

/**
 * The points pass between the lakes: the large one reaches right to about x = 420 and the small
 * one starts near x = 930.
 */
const ROAD: readonly Point[] = [
  [880, 800],
  [840, 580],
  [460, 560],
  [380, 330],
  [600, 290],
];

/**
 * The penguins in `things` have fixed places on the ice, three on this lake and one on the small
 * one. Move them along with the lakes.
 */
const LAKE = blob(7, 230, 700, 190, 124);
const SMALL_LAKE = blob(15, 1060, 330, 130, 84);

/**
 * The offsets count from the spot of the wood, so a whole wood moves with one pair of numbers. The
 * kinds take turns: seven places give tall, blue, green, tall, blue, green, tall. The index stays
 * between 0 and 2, so the fallback just satisfies the type checker.
 */
const wood = (x: number, y: number, places: readonly Point[]): Thing[] =>
  places.map(([dx, dy], i) =>
    seen(x + dx, y + dy, 0.25, firs, (["tall", "blue", "green"] as const)[i % 3] ?? "tall"),
  );

/** White hills, frozen lakes, a village with lights in its windows. */
export const snow: Land = {
  name: "snow",
  title: "SNOWBELL PASS",
  ground: SNOW,
  // A stronger haze than elsewhere, because the player's shots would be hard to see on white snow.
  haze: ["#8eaee2", 0.34],
  flat(brush) {
    dapple(brush, SNOW, { size: 150, strength: 0.5, count: 30 });
    tiled(brush, () =>
      scattered(41, 46, (x, y, next) => {
        // Half the width of the drift, from 70 to 180.
        const wide = 70 + next() * 110;
        // Two curves between the same ends make a crescent. Halfway along, the upper one lies 7 to
        // 17 above `y` and the lower one 5 below it, so the drift is about 12 to 22 thick there.
        // The crest leans left, because its control point does.
        const drift = path(
          `M${x - wide} ${y + 12}Q${x - wide * 0.3} ${y - 26 - next() * 20} ${x + wide} ${y + 12}Q${x} ${y - 2} ${x - wide} ${y + 12}Z`,
        );
        brush.soft(drift, "#ffffff", 0.75, 1.5);
        brush.line(
          path(`M${x - wide * 0.4} ${y + 6}Q${x} ${y + 2} ${x + wide * 0.9} ${y + 13}`),
          "#93b4e0",
          4,
          0.45,
          2,
        );
      }),
    );
    tiled(brush, () => {
      for (const lake of [LAKE, SMALL_LAKE]) {
        // The ice covers the inner half of both lines, which leaves 7 of white shore and 6 of blue
        // shade round it.
        brush.line(lake, "#a8c4ea", 26, 0.7, 5);
        brush.line(lake, "#ffffff", 14);
        brush.soft(lake, "#8fd0ea");
        brush.inside(lake, () => {
          brush.line(lake, "#4f9fd0", 18, 0.5, 7);
          // The bounds let the same steps serve both lakes: the reflections run from the bottom to
          // the top of either one. Each is 24 wide and leans 60 to the right on its way up, so it
          // stands steeper in the taller lake.
          const [left, top, right, bottom] = lake.getBounds();
          const [x, y] = [(left + right) / 2, (top + bottom) / 2];
          for (const shift of [-70, 0, 60])
            brush.soft(
              path(
                `M${x + shift - 30} ${bottom}L${x + shift + 30} ${top}H${x + shift + 54}L${x + shift - 6} ${bottom}Z`,
              ),
              "#ffffff",
              0.26,
            );
          brush.line(
            path(`M${x - 60} ${y + 10}l30 -14l22 12l34 -20M${x - 8} ${y + 8}l6 24`),
            "#ffffff",
            2.4,
            0.85,
          );
        });
      }
    });
    tiled(brush, () =>
      scattered(3, 60, (x, y, next) => brush.soft(star(x, y, 3 + next() * 3, 1, 4), "#ffffff", 0.95)),
    );
    tiled(brush, () => scattered(13, 30, (x, y) => brush.soft(oval(x, y, 5, 2.4), "#a8c0e8", 0.6)));
  },
  road: ROAD,
  roadLook: { asphalt: "#a8bce0", kerb: "#3f7fe0", line: "#ffffff" },
  things: [
    ...wood(110, 190, [
      [0, 0],
      [50, 24],
      [-46, 30],
      [96, 60],
      [10, 70],
      [-60, 96],
      [60, 104],
    ]),
    ...wood(1120, 640, [
      [0, 0],
      [52, 20],
      [-50, 34],
      [100, 54],
      [20, 74],
      [-20, 120],
    ]),
    ...wood(470, 880, [
      [0, 0],
      [48, 28],
      [-52, 24],
      [4, 66],
    ]),
    ...wood(900, 60, [
      [0, 0],
      [52, 22],
      [-46, 34],
    ]),
    seen(290, 330, 0.34, chalets, "red"),
    seen(960, 560, 0.34, chalets, "blue"),
    seen(640, 830, 0.34, chalets, "green"),
    seen(1180, 950, 0.34, chalets, "red"),
    seen(380, 250, 0.28, festiveFirs, "star"),
    seen(720, 440, 0.34, snowmen, "hat"),
    seen(1020, 930, 0.34, snowmen, "skier"),
    seen(230, 690, 0.34, penguins, "fishing"),
    seen(150, 730, 0.34, penguins, "waving"),
    seen(300, 740, 0.34, penguins, "red"),
    seen(1070, 340, 0.34, penguins, "red"),
    seen(80, 900, 0.34, igloos, "red"),
    seen(860, 400, 0.34, skiGates, "red"),
    seen(910, 340, 0.34, skiGates, "blue"),
    seen(840, 280, 0.34, skiGates, "red"),
    seen(1220, 240, 0.3, glacierIce, "tall"),
    seen(250, 960, 0.3, iceCrystals, "blue"),
  ],
  racers: [wimbrelKart, penguinKart, bunnyKart, pigKart],
};
