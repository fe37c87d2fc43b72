import { wave } from "../effects/moves.ts";
import type { Act } from "../effects/stage.ts";
import type { Brush } from "../paint/Brush.ts";
import { item } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { oval } from "../paint/shapes.ts";
import type { Picture } from "../workshop.ts";
import { CARD, type CardColour, cardBack, cardEdge, cardFace } from "./card.ts";

/** How many units of the skeleton one painted unit takes. */
const UNIT = 3.2;
/** How far the card's middle floats above the road. */
const FLOAT = -56;

const onRoad = (width: number, height: number, paint: (brush: Brush) => void, finished = true): Picture =>
  sprite(
    {
      width: width * UNIT,
      height: height * UNIT,
      unit: UNIT,
      density: (finished ? 3 : 1) / UNIT,
      ...(!finished && { finish: null }),
    },
    paint,
  );

const colours: readonly CardColour[] = ["blue", "pink", "green"];
/** Seconds of half a turn, after which the card's other side shows, in another colour. */
const HALF_TURN = 0.65;

/** Returns how the turning card looks at a moment: its visible side, its width, its edge and its height. */
function spin(seconds: number) {
  const turns = seconds / HALF_TURN + 0.5;
  // The card turns slowly while its face shows, and fast past its edge, where it is only a thin line.
  const share = 2 * (turns % 1) - 1;
  const angle = ((share + share ** 3) / 4) * Math.PI;
  const y = FLOAT + 3.5 * wave(seconds, 1 / (1.5 * HALF_TURN));
  return {
    side: item(colours, Math.floor(turns + 1e-6)),
    edge: (Math.sin(angle) * CARD.thick) / 2,
    width: Math.max(0.03, Math.cos(angle)),
    y,
  };
}

const cardSpin: Act = {
  unit: UNIT,
  length: 3 * HALF_TURN,
  loop: true,
  actors: [
    (seconds) => ({ wears: "shadow", scale: 1 - 0.08 * wave(seconds, 1 / (1.5 * HALF_TURN)) }),
    (seconds) => ({ wears: "halo", y: spin(seconds).y, scale: 1 + 0.06 * wave(seconds, 1 / HALF_TURN) }),
    (seconds) => {
      const { edge, width, y } = spin(seconds);
      return { wears: "back", x: edge, y, scaleX: width };
    },
    (seconds) => {
      const { edge, y } = spin(seconds);
      return { wears: "edge", y, scaleX: Math.max(0.05, (2 * Math.abs(edge)) / CARD.thick) };
    },
    (seconds) => {
      const { edge, width, side, y } = spin(seconds);
      return { wears: side, x: -edge, y, scaleX: width };
    },
  ],
};

export const roadCard = {
  acts: { cardSpin },
  wardrobe: {
    shadow: onRoad(100, 40, (brush) => brush.soft(oval(2, 0, 32, 7), "#2b1458", 0.5, 4), false),
    halo: onRoad(
      130,
      140,
      (brush) =>
        brush.soft(oval(0, 0, 56, 60), {
          radial: [0, 0, 20, 0, 0, 58],
          stops: ["rgba(255,252,200,.9)", "rgba(255,240,150,.4)", "rgba(255,240,150,0)"],
        }),
      false,
    ),
    back: onRoad(80, 96, cardBack),
    edge: onRoad(30, 96, cardEdge, false),
    ...Object.fromEntries(
      colours.map((colour) => [colour, onRoad(80, 96, (brush) => cardFace(brush, colour))]),
    ),
  },
};
