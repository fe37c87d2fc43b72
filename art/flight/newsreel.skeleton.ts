import { paintFace } from "../cast/faces/Face.ts";
import { FACE_LINE } from "../cast/faces/features.ts";
import { WIMBREL } from "../cast/faces/wimbrel.ts";
import { heroArm, heroBody } from "../cast/portraits/heroBody.ts";
import { openWing } from "../cast/portraits/wings.ts";
import { during, out, pop, wave } from "../effects/moves.ts";
import { enterAndLoop } from "../gui/enterAndLoop.ts";
import type { Moment } from "../motion.ts";
import type { Brush } from "../paint/Brush.ts";
import { along, item, random } from "../paint/maths.ts";
import { part } from "../paint/parts.ts";
import { sprite } from "../paint/picture.ts";
import { curve, oval, path, star } from "../paint/shapes.ts";
import { rays } from "../paint/skies.ts";
import { type Bone, type Slot, skeleton } from "../workshop.ts";
import { namePlate } from "./planes/heroName.ts";
import { beetle, kettle, top } from "./toyPictures.ts";

// An old newsreel about a small war, with wind-up toys in the sky and the hero below them, who wears a saucepan. The
// middle stays free for the words that the game writes over it.

const LENGTH = 4;
/** Frames in a second, as few as old films have. */
const FILM = 12;
const FLOOR = 360;
/** The size at which the hero is shown. He is painted larger. */
const SIZE = 0.77;
/** The warm tint of an old, faded film. */
const PRINT = "#ffeccf";

/** The saucepan is upside down, with its rim on the hero's brow. */
function saucepan(brush: Brush): void {
  const handle = path("M92 -104Q150 -118 212 -130Q226 -128 224 -116Q222 -106 210 -104Q150 -90 96 -78Z");
  part(brush, handle, "#7a5240", 9, { marks: () => brush.soft(oval(206, -117, 7, 5), "#2b1a2e") });
  const pot = curve([
    [-112, -52],
    [-107, -108],
    [-92, -142],
    [-40, -152],
    [40, -152],
    [92, -142],
    [107, -108],
    [112, -52],
    [0, -38],
  ]);
  part(brush, pot, "#a9b4d8", 34, {
    marks: () => {
      brush.soft(path("M-72 -170H-48L-60 -30H-86Z"), "#ffffff", 0.6, 5);
      brush.soft(path("M72 -170H84L98 -30H84Z"), "#ffffff", 0.3, 5);
    },
  });
  part(brush, oval(6, -97, 37, 36), "#fff0d2", 6);
  part(brush, star(6, -95, 29, 14.5), "#ffb21f", 7);
  part(
    brush,
    path("M-124 -62Q0 -34 124 -62Q132 -56 126 -42Q0 -14 -126 -42Q-132 -56 -124 -62Z"),
    "#a9b4d8",
    9,
  );
}

/** The hero's head, with his chin up and his eyes on the future. */
function head(brush: Brush): void {
  brush.lineWidth = FACE_LINE;
  const eye = { slant: 0.45, look: [0.16, -0.2] } as const;
  brush.at(0, 0, -0.13, 1, () => {
    const bald = { ...WIMBREL, ears: () => [] };
    paintFace(brush, bald, { left: eye, right: eye, mouth: "small", goggles: "on" });
    brush.moved(0, -18, () => saucepan(brush));
  });
}

/** The saluting arm, from the shoulder to the brow. */
function salute(brush: Brush): void {
  brush.at(-62, -104, 0.62, 0.82, () => openWing(brush));
  brush.at(0, 0, 2.25, 1, () => heroArm(brush, 66));
  brush.at(-58, -46, 3.1, 1, () => heroArm(brush, 62));
}

const figure = (reach: number, paint: (brush: Brush) => void, size = SIZE) =>
  sprite(
    {
      width: 2 * reach * size,
      height: 2 * reach * size,
      unit: size,
      density: 1.5,
      finish: { contour: 2.6 / size },
    },
    paint,
  );

/** The chest. Its lower part is always hidden below the edge of the screen. */
const chest = sprite(
  {
    width: 280 * SIZE,
    height: 230 * SIZE,
    anchor: [140 * SIZE, -65 * SIZE],
    unit: SIZE,
    density: 1.5,
    finish: { contour: 2.6 / SIZE },
  },
  heroBody,
);

const light = sprite({ width: 1280, height: 720, density: 0.24, finish: null, palette: "light" }, (brush) => {
  brush.soft(oval(0, 250, 620), {
    radial: [0, 250, 0, 0, 250, 620],
    stops: ["#d98238", [0.35, "#7a3f1c99"], [1, "#7a3f1c00"]],
  });
  rays(brush, 0, 250, 860, 24, "#ffb45a", { strength: 0.34, seed: 5 });
});

/** Hairs and dust on the film. */
const dust = sprite({ width: 700, height: 500, density: 0.8, finish: null }, (brush) => {
  const next = random(8);
  const place = () => [next() * 680 - 340, next() * 480 - 240] as const;
  for (let i = 0; i < 16; i++) brush.soft(oval(...place(), 1 + next() * 2.4, 1 + next() * 1.6), "#fff0d2");
  for (let i = 0; i < 3; i++) {
    const [x, y] = place();
    brush.line(path(`M${x} ${y}q${20 * next()} ${30 * next() - 15} ${34 * next()} 6`), "#fff0d2", 1.6);
  }
});
const scratch = sprite({ width: 6, height: 720, density: 0.5, finish: null }, (brush) =>
  brush.line(path("M0 -360Q2 0 0 360"), "#fff0d2", 2),
);

const TOYS = [
  [-500, -250, 0.85],
  [-330, -150, 1.05],
  [-150, -270, 0.7],
  [120, -210, 0.95],
  [330, -280, 0.75],
  [500, -170, 1.1],
] as const;
const toys = [beetle, kettle, top].map((paint) => figure(130, (brush) => paint(brush, { mood: 1 }), 1));

const noise = (seed: number) => {
  const next = random(seed);
  return along(LENGTH * FILM, () => next());
};
const [flicker, places, hairs] = [noise(3), noise(5), noise(9)];

/** Returns the picture at one moment. The hero rises from below the screen and salutes. */
function at(seconds: number, since: number): Moment {
  const picture = Math.floor(seconds * FILM + 0.01) % (LENGTH * FILM);
  const breath = wave(seconds, 0.5);
  const arm = pop(during(since, 1, 1.4));
  const bones: Record<string, Moment["bones"][string]> = {
    hero: { y: 330 * (1 - out(during(since, 0.2, 1.1))) },
    body: { scaleY: 1 + 0.012 * breath },
    head: { y: -2.4 * breath, rotate: wave(seconds, 0.25, 0.2) },
    arm: { y: -1.4 * breath, rotate: -95 * (1 - arm) + 1.4 * wave(seconds, 0.5, 0.3) },
    plate: { y: 130 * (1 - pop(during(since, 0.6, 1))) },
    dust: { x: 700 * item(places, picture) - 350, y: 260 * item(hairs, picture) - 130 },
    scratch: { x: 1000 * item(places, Math.floor(picture / 5)) - 500 + 5 * item(hairs, picture) },
  };
  TOYS.forEach((_, i) => {
    bones[`toy${i}`] = {
      x: 10 * wave(seconds, 0.25, i * 0.3),
      y: 9 * wave(seconds, 0.5, i * 0.27),
      rotate: 5 * wave(seconds, 0.5, i * 0.4),
    };
  });
  return {
    bones,
    show: {},
    alpha: {
      light: 0.84 + 0.16 * item(flicker, picture),
      dust: item(hairs, picture) > 0.4 ? 0.5 : 0,
      scratch: item(hairs, Math.floor(picture / 5)) > 0.5 ? 0.22 : 0,
    },
  };
}

const toyBones = TOYS.map(([x, y, size], i): [string, Bone] => [
  `toy${i}`,
  { x, y, scaleX: size, scaleY: size },
]);

export const newsreel = skeleton("Images/GUI/FlightLoading/newsreel", {
  bones: {
    light: {},
    ...Object.fromEntries(toyBones),
    hero: { y: FLOOR - 158 },
    body: { on: "hero" },
    head: { on: "hero" },
    arm: { on: "hero", x: -78 * SIZE, y: 142 * SIZE },
    plate: { y: FLOOR - 40 },
    dust: {},
    scratch: {},
  },
  slots: [
    { name: "light", picture: light },
    ...TOYS.map((_, i): Slot => ({ name: `toy${i}`, picture: item(toys, i), colour: "#c08a5c" })),
    { name: "body", picture: chest, colour: PRINT },
    { name: "head", picture: figure(260, head), colour: PRINT },
    { name: "arm", picture: figure(200, salute), colour: PRINT },
    { name: "plate", picture: figure(120, namePlate, 0.94), colour: PRINT },
    { name: "dust", picture: dust },
    { name: "scratch", picture: scratch },
  ],
  animations: enterAndLoop(LENGTH, at),
  needs: { animations: ["enter", "idle"] },
});
