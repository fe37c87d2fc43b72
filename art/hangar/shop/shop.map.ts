/*
 * Builds the shop's menu, in which one set of elements serves four views. Each stall in the list
 * gives a title for the view it leads to and a button that changes to that view, so the two stay
 * in step. Conditions tie most elements to a view, while the backdrop has none. The finished
 * buttons also go to the entrance.
 */
import { wingSign } from "../../gui/boards.ts";
import { act, button, dailyPacks, image, menu, text, texture } from "../../maps/mapWorkshop.ts";
import { plank } from "../../paint/materials.ts";
import { sprite } from "../../paint/picture.ts";
import { box } from "../../paint/shapes.ts";
import { entrance } from "../entrance.ts";
import { backKey, guiPicture, hangarPicture } from "../guiPictures.ts";
import { letters } from "../letters.font.ts";
import { STALL, type Stall, stall } from "./stalls.ts";

const backdrop = hangarPicture("shop", 0.45);
const shelf = texture(
  "shelf",
  sprite({ width: 1280, height: 120, finish: null }, (brush) => {
    // The posts come first, so that the board covers their upper ends. Taking 12 from x centres a
    // post of 24 on it.
    for (const x of [-550, 550]) plank(brush, x - 12, -8, 24, 44, "#a8624f", { nails: false });
    brush.soft(box(-616, -2, 1232, 40, 8), "#1b0b45", 0.45, 9);
    plank(brush, -620, -16, 1240, 24, "#d9985c");
  }),
);

/** The stalls, and the view that each leads to. */
const stalls: readonly (Stall & { readonly view: string })[] = [
  {
    name: "CASH",
    view: "cashPurchase",
    colour: "#12bdb4",
    goods: [
      ["CashPack3", -112, 30, 1.05],
      ["CashPack2", 112, 30, 1.05],
      ["CashPack5", 0, 4, 1.75],
    ],
  },
  {
    name: "FLIGHT",
    view: "flightPurchase",
    colour: "#f5402f",
    goods: [
      ["adrenaline", -90, -36, 1.2],
      ["heavyDrone", 100, -30, 1.1],
      ["airstrike", 0, 40, 1.3],
    ],
  },
  {
    name: "SPECIALS",
    view: "specialPurchase",
    colour: "#8a5cf0",
    goods: [
      ["dailyPack", -90, 30, 1.16],
      ["PC", 98, 40, 1.1],
      ["doubleCash", 0, -46, 1.3],
    ],
  },
];

/**
 * The words are part of the picture's name, as in titleCASH, so titles with different words get
 * separate pictures.
 */
const title = (words: string, view: string) =>
  image(
    guiPicture(`title${words}`, 400, 120, (brush) => wingSign(brush, words, 0, 0, 372, { size: 50 })),
    [566, 52],
    { hideCondition: `showOnlyInView>${view}` },
  );

/**
 * The index puts the middle stall at 640: the centres are 230, 640 and 1050, which leaves 44 units
 * between fronts of 366. A fourth would land at 1460, beyond the shelf's right end at 1280.
 */
const fronts = stalls.map(({ view, ...look }, i) => {
  const front = guiPicture(look.name, STALL.width, STALL.height, (brush) => stall(brush, 0, 0, look), 50);
  return button(front, front, [640 + (i - 1) * 410, 380], {
    name: `shop.${view}`,
    hideCondition: "showOnlyInView>shop",
    actions: [act("changeView", view)],
  });
});

export const shop = menu("maps/GUI/IAPPurchaseScreen/IAPPurchaseScreen", [
  image(backdrop, [0, 0, -10]),
  image(shelf, [640, 568, -9], { hideCondition: "checkView>shop" }),
  title("SHOP", "shop"),
  dailyPacks([660, 652, -8], { hideCondition: "showOnlyInView>specialPurchase" }),
  stalls.map(({ name, view }) => title(name, view)),
  fronts,
  text("Earn gold from new levels, duels, crates and daily gifts.", letters, [700, 650, 1], {
    size: 0.46,
    hideCondition: "showOnlyInView>shop",
  }),
  entrance("Cinematic_Node", [[0, -600], ...fronts.map((front) => [front])]),
  backKey([act("custom", "onBackKey")]),
]);
