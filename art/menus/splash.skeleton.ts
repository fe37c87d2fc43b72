import { ENTRANCE, enterAndLoop } from "../gui/enterAndLoop.ts";
import { along, clamp, item, lerp, random, smooth } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { daySky, SCREEN_HEIGHT, SCREEN_WIDTH } from "../paint/scenery.ts";
import { path, star } from "../paint/shapes.ts";
import { image, skeleton } from "../workshop.ts";
import { ensemble } from "./ensemble.ts";
import { CRISP, prop, round, seen, sized, turningRays, zigzag } from "./extras.ts";
import { sign } from "./main/sign.ts";
import { LENGTH, type Player, swing } from "./Player.ts";
import { field } from "./splash/field.ts";
import { hill, MIDDLE } from "./splash/hill.ts";

const scraps = [path("M-10 -6Q0 -12 10 -6V6Q0 0 -10 6Z"), star(0, 0, 13, 6.4)].map((shape) =>
  sprite({ width: 30, height: 30, density: CRISP, finish: null, palette: "light" }, (brush) =>
    brush.soft(shape, "#ffffff"),
  ),
);
const COLOURS = ["#ff5a3c", "#ffd23f", "#ffffff", "#a65cf0", "#56c53a", "#ff7fb8"] as const;

const next = random(5);
const confetti = along(72, (t) => t * SCREEN_WIDTH).map((x, i) => {
  const [shift, size] = [(i * 0.618 + next() * 0.2) % 1, 0.65 + next() * 0.55];
  const part = { picture: item(scraps, i % 5 ? 0 : 1), colour: item(COLOURS, i), rotate: next() * 360 };
  return prop(`confetti${i}`, part, { x, ...sized(size) }, (seconds, since) => {
    const t = round(seconds, 2, shift);
    // The confetti bursts out from behind the title.
    const burst = clamp((since - 0.45) / 0.9);
    const toGo = (1 - burst) ** 3;
    return {
      x: lerp(14 * swing(seconds, 2, shift * 7), MIDDLE - x, toGo),
      y: lerp(lerp(-40, 470, t), 180, toGo),
      rotate: 70 * zigzag(seconds, 3, shift * 5),
      scaleY: i % 5 ? 0.7 + 0.4 * zigzag(seconds, 7, shift * 3) : 1,
      alpha: seen(t, 0.06) * clamp(burst * 20),
    };
  });
});

/** The height of the title's middle and the title's size, first in the preloader and then here. */
const [FROM, TO] = [
  { y: 350, size: 1.1 },
  { y: 168, size: 0.7 },
];
const title = sign(0, 0, TO.size, CRISP);

/** The title begins where the preloader shows it. It then rises, which leaves space for the racers. */
const risingTitle: Player = {
  bones: {
    title: { x: MIDDLE, y: TO.y },
    ...title.bones,
    sign: { ...title.bones.sign, on: "title" },
  },
  slots: title.slots,
  at(seconds, since) {
    const way = smooth(clamp((since - 0.05) / 0.42));
    const bounce = since < 0.47 ? 0 : Math.exp((0.47 - since) * 6) * Math.sin((since - 0.47) * 16);
    const size = lerp(FROM.size / TO.size, 1, way) - 0.06 * bounce + 0.014 * swing(seconds, 3) * way;
    return {
      bones: {
        ...title.at?.(seconds, ENTRANCE).bones,
        title: { y: (FROM.y - TO.y) * (1 - way) - 8 * bounce, ...sized(size) },
      },
    };
  },
};

const { bones, slots, moment } = ensemble([
  turningRays(MIDDLE, 250, 1000, 20, "#ffffff"),
  ...hill,
  ...confetti,
  risingTitle,
  ...field,
]);

/** The sky behind everything that moves. It is also the poster of the game. */
export const sky = image(
  "Images/GUI/splashScreen.png",
  sprite(
    { width: SCREEN_WIDTH, height: SCREEN_HEIGHT, anchor: [0, 0], finish: null, untrimmed: true },
    (brush) => daySky(brush, 800, 0),
  ),
);

export const splash = skeleton("Images/GUI/splash", {
  bones,
  slots,
  // There are few keyframes, because the player waits until this file has loaded.
  animations: enterAndLoop(LENGTH, moment, 2),
  needs: { animations: ["enter", "idle"] },
});
