import { endShadow } from "../../gui/endShadow.ts";
import { fineImage } from "../../gui/fineImage.ts";
import { labelled, wayKey } from "../../gui/keys.ts";
import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { UI } from "../../paint/panels.ts";
import { sprite } from "../../paint/picture.ts";
import { box, oval } from "../../paint/shapes.ts";
import { rays } from "../../paint/skies.ts";
import { image } from "../../workshop.ts";
import { paintLand } from "../lands/Land.ts";
import { overcast } from "../lands/overhead.ts";
import { sea } from "../lands/sea.ts";

const SCREEN = { width: 1280, height: 720, anchor: [0, 0], finish: null, untrimmed: true } as const;

/** The sea in the evening. It lies behind the pages of the help. */
export const background = image(
  "Images/GUI/background.png",
  sprite(SCREEN, (brush) => {
    brush.moved(0, -270, () => paintLand(brush, sea));
    brush.soft(box(0, 0, 1280, 720, 0), {
      radial: [640, 330, 200, 640, 330, 800],
      stops: ["rgba(120,100,230,.45)", "rgba(43,20,110,.88)"],
    });
    rays(brush, 640, 340, 760, 20, "#ffffff", { strength: 0.16 });
    overcast(brush, 60, 180, 300, 3, 0.9);
    overcast(brush, 1230, 600, 320, 8, 0.9);
  }),
);

const key = (name: string, draw: (brush: Brush) => void) =>
  fineImage(
    `Images/GUI/Help/${name}.png`,
    sprite({ width: 120, height: 120, finish: null, untrimmed: true }, (brush) => {
      draw(brush);
      endShadow(brush, 60, 8);
    }),
  );

const dot = (name: string, radius: number, colour: string) =>
  fineImage(
    `Images/GUI/Help/${name}.png`,
    sprite({ width: 26, height: 26, finish: null, untrimmed: true }, (brush) => {
      brush.line(oval(0, 0, radius), INK, 5);
      brush.soft(oval(0, 0, radius), colour);
    }),
  );

export const keys = [
  // This button has an X, because an arrow would look like those that turn the pages.
  key("back", (brush) => labelled(brush, "X", 0, 0, 88, 88, { kind: "leave", size: 52 })),
  key("left", (brush) => wayKey(brush, 0, 0, 88, -1)),
  key("right", (brush) => wayKey(brush, 0, 0, 88, 1)),
];
/** The dots below the pages, one for each. That of the open page is golden. */
export const dots = [dot("page", 6.4, "#cfc3f5"), dot("pageNow", 9, UI.gold)];
