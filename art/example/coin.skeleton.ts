// Shows all parts of the workshop in one small thing: a coin that breathes, glitters and can be picked up.
// See it: node tools/run.mjs tools/sheet.ts art/example/coin.skeleton.ts [animation]
import { downwards } from "../paint/Brush.ts";
import { sprite } from "../paint/picture.ts";
import { oval, star } from "../paint/shapes.ts";
import { playSound, signal, skeleton } from "../workshop.ts";

// Pictures are painted around their anchor, the point that will sit on the bone: here the coin's foot. y goes DOWN, so
// every part of the coin has a negative y. Leave plenty of room; empty borders are cut off.
const coinPicture = sprite({ width: 110, height: 110, anchor: [55, 105], density: 2 }, (brush) => {
  const rim = oval(0, -50, 44);
  brush.form(rim, { fill: downwards(rim, "#ffe45c", "#ffa51f"), base: "#ffc21f", depth: 12 });
  brush.form(star(0, -49, 26, 12), { fill: "#fff3a0", depth: 5 });
});

// Light gets no ink outline.
const glintPicture = sprite({ width: 60, height: 60, density: 2, finish: null }, (brush) =>
  brush.soft(star(0, 0, 26, 5, 4), "#ffffff"),
);

export const coin = skeleton("Images/example/coin", {
  // Bones hang on "root" unless they say `on: "..."`. Their places count from the bone that carries them.
  bones: {
    coin: {},
    glint: { on: "coin", x: -18, y: -68 },
  },

  // From back to front. A slot sits on the bone of its own name unless it names another.
  slots: [
    { name: "coin", picture: coinPicture },
    { name: "glint", picture: glintPicture, hidden: true },
    // Areas that can be touched: [left, top, right, bottom]. The game takes the size of a thing from "boundingbox".
    { name: "boundingbox", bone: "root", box: [-44, -94, 44, 0] },
  ],

  // A pose describes the whole skeleton as changes from how it was built above. What it doesn't name stays as built.
  poses: {
    rest: {},
    low: { bones: { coin: { scaleX: 1.12, scaleY: 0.86 } } },
    high: { bones: { coin: { y: -40, scaleX: 0.92, scaleY: 1.1 } } },
  },

  animations: {
    // [time, pose, how it is reached]. A loop returns to its first key by itself.
    idle: {
      loop: true,
      length: 1.2,
      poses: [
        [0, "rest"],
        [0.15, "low", "out"],
        [0.5, "high", "out"],
        [0.85, "low", "in"],
        [1, "rest", "overshoot"],
      ],
      // Tracks move a single bone or slot independently of the poses.
      bones: {
        glint: {
          rotate: [
            [0.2, 0],
            [0.8, 180, "linear"],
          ],
        },
      },
      slots: {
        glint: {
          show: [
            [0.2, "glint"],
            [0.8, null],
          ],
          alpha: [
            [0.2, 0],
            [0.5, 1],
            [0.8, 0],
          ],
        },
      },
    },
    collected: {
      poses: [
        [0, "rest"],
        [0.25, { bones: { coin: { y: -90, scale: 0.2 } }, slots: { coin: { alpha: 0 } } }, "in"],
      ],
      events: [
        [0, playSound("audio/sounds/coin", { volume: 0.8 })],
        [0.25, signal(7)],
      ],
    },
  },

  // Names that the game's code asks for. The build stops if one is missing.
  needs: { animations: ["idle", "collected"], boxes: ["boundingbox"], events: [7] },
});
