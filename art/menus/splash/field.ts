import type { DriverName } from "../../cast/drivers.ts";
import { type FrontPose, paintFront } from "../../cast/frontKart.ts";
import { difference } from "../../cast/halves.ts";
import { SHARP } from "../../gui/screen.ts";
import { Brush } from "../../paint/Brush.ts";
import { heap } from "../../paint/clouds.ts";
import { along, clamp, item, lerp, random, TURN } from "../../paint/maths.ts";
import { sprite } from "../../paint/picture.ts";
import { oval } from "../../paint/shapes.ts";
import { CRISP, prop, round, seen, sized, WHITE, withLooseHead } from "../extras.ts";
import { type Player, swing } from "../Player.ts";
import { CREST, MIDDLE } from "./hill.ts";

interface Entrant {
  readonly name: DriverName;
  /** The place where the wheels meet the road. */
  readonly x: number;
  readonly y: number;
  readonly size: number;
  readonly pose: FrontPose;
  /** When in a round of hops this racer hops. */
  readonly turn: number;
}

/** From the last racer to the first. */
const FIELD: readonly Entrant[] = [
  { name: "panda", x: 1142, y: 566, size: 1.04, pose: { yaw: -0.42, steer: -0.2 }, turn: 0.75 },
  { name: "bunny", x: 144, y: 568, size: 1.04, pose: { yaw: 0.42, steer: 0.2 }, turn: 0 },
  { name: "corgi", x: 984, y: 606, size: 1.2, pose: { yaw: -0.3, steer: -0.2 }, turn: 0.6 },
  { name: "tiger", x: 300, y: 604, size: 1.22, pose: { yaw: 0.3, steer: 0.2 }, turn: 0.15 },
  { name: "pig", x: 816, y: 640, size: 1.28, pose: { yaw: -0.16, steer: -0.2 }, turn: 0.45 },
  {
    name: "wimbrel",
    x: 556,
    y: 688,
    size: 1.8,
    pose: {
      yaw: 0.18,
      steer: 0.3,
      roll: 0.03,
      lean: 0.25,
      mood: { left: { slant: 0 }, right: { slant: 0 } },
    },
    turn: 0.3,
  },
];

/** In seconds: when the first racer appears on the crest, how soon the next ones follow, and how long each flies. */
const [FIRST, GAP, FLIGHT] = [0.34, 0.09, 0.55];
/** How many rounds of hops there are in a loop, and the share of a round that a hop takes. */
const [ROUNDS, HOP] = [3, 0.15];
const NECK = 100;
/** In three pictures, the tyres roll on by one groove. The first picture is the kart itself. */
const TREADS = [null, "early", "late"] as const;
const TREADS_A_SECOND = 20;
/** Stored pixels for each pixel of the screen. A rolling tyre needs no sharp picture. */
const ROLLING = 1;

const shadow = sprite({ width: 280, height: 80, density: 0.5, finish: null, palette: "light" }, (brush) => {
  brush.soft(oval(14, -6, 104, 20), WHITE, 0.42, 7);
  brush.soft(oval(4, -4, 88, 10), WHITE, 0.55, 4);
});

const arc = (t: number) => (t > 0 && t < 1 ? 4 * t * (1 - t) : 0);
/** How far the springs give way, `after` seconds on the ground. */
const springs = (after: number) => (after < 0 ? 0 : Math.exp(-after * 7) * Math.sin(after * 20));
const landing = (rank: number) => FIRST + rank * GAP + FLIGHT;

function entrant({ name, x, y, size, pose, turn }: Entrant, rank: number): Player {
  const frame = { width: 300 * size, height: 280 * size, anchor: [150 * size, 250 * size] as const };
  const look = { ...frame, unit: size, palette: `karts${rank % 2}` };
  const paint = (brush: Brush, spin: number) => paintFront(brush, name, { pitch: -0.06, ...pose, spin });
  const picture = sprite({ ...look, density: size > 1.25 ? CRISP : SHARP }, (brush) => paint(brush, 0));
  const rolled = (spin: number) => ({
    picture: sprite({ ...look, density: ROLLING, finish: null }, (brush) => {
      const still = new Brush(300, 280, brush.density, 150, 250);
      paint(still, 0);
      paint(brush, spin);
      const { canvas } = difference(still, brush);
      brush.ctx.resetTransform();
      brush.ctx.clearRect(0, 0, canvas.width, canvas.height);
      brush.ctx.drawImage(canvas, 0, 0);
    }),
  });
  const treads = { early: rolled(2 / 3), late: rolled(1 / 3) };
  const [road, head, shade, tread] = [`${name}Road`, `${name}Head`, `${name}Shadow`, `${name}Tread`];
  const side = Math.sign(x - MIDDLE);
  return {
    bones: { [name]: { on: road }, [head]: { on: name, y: -NECK * size } },
    slots: [
      { name: shade, bone: road, picture: shadow, colour: "#200d45", ...sized(size) },
      { name, mesh: withLooseHead(picture, name, NECK * size) },
      { name: tread, bone: name, parts: treads, show: null },
    ],
    at(seconds, since) {
      const after = since - landing(rank);
      const way = clamp(1 + after / FLIGHT);
      const near = way ** 1.5;
      const hop = round(seconds, ROUNDS, 1 - turn * 0.7 - 0.02);
      // The hops begin when the entrance is nearly over.
      const lively = clamp((since - 1.8) * 5);
      const height = 130 * arc(way) + lively * 30 * arc(hop / HOP);
      const squash = 0.16 * springs(after) + lively * 0.09 * springs((hop - HOP) * 3);
      const rumble = Math.abs(swing(seconds, 17 + rank, turn));
      return {
        bones: {
          [road]: {
            x: (MIDDLE - x) * 0.8 * (1 - near) + 6 * swing(seconds, 2, turn * 2),
            y: (CREST + 8 - y) * (1 - near),
            ...sized(lerp(0.12, 1, near)),
          },
          [name]: {
            y: -height - 2 * rumble,
            rotate: side * (1.5 + 9 * arc(way) + lively * 4 * arc(hop / HOP)) + swing(seconds, 4, turn),
            scaleX: 1 + squash * 0.6,
            scaleY: 1 - squash,
          },
          [head]: { y: 50 * squash, rotate: 2.6 * swing(seconds, 5, turn * 3) },
        },
        show: {
          [tread]: way < 0.1 ? null : item(TREADS, Math.floor(seconds * TREADS_A_SECOND + 0.01) + rank),
        },
        alpha: { [name]: clamp(way * 12), [shade]: clamp(way * 4) * (1 - height / 220) },
      };
    },
  };
}

const dust = sprite({ width: 110, height: 90, density: SHARP, finish: null }, (brush) => {
  const next = random(4);
  const balls = along(9, (t) => t * TURN + next(), true).map(
    (angle) => [Math.cos(angle) * 24, Math.sin(angle) * 14, 12 + next() * 9] as const,
  );
  heap(brush, [[0, -8, 22], ...balls], { middle: "#f6dfbd", shade: "#d3a47c" });
});

/** Dust that rises behind both sides of a kart once it has landed. */
const puffs = ({ name, size }: Entrant, rank: number) =>
  along(4, (t) => t, true).map((shift, i) => {
    const side = i % 2 ? 1 : -1;
    const place = { on: `${name}Road`, x: side * 84 * size, y: -8 * size };
    return prop(`${name}Puff${i}`, { picture: dust, scaleX: side }, place, (seconds, since) => {
      const t = round(seconds, 10, shift + rank * 0.37);
      return {
        x: side * 46 * size * t,
        y: -26 * size * t,
        ...sized(size * lerp(0.25, 0.75, t)),
        alpha: seen(t, 0.25) * clamp((since - landing(rank)) * 8),
      };
    });
  });

/** Each racer's place on the road, which the kart and its dust follow. */
const places: Player = {
  bones: Object.fromEntries(FIELD.map(({ name, x, y }) => [`${name}Road`, { x, y }])),
  slots: [],
};

/** All racers fly over the hill, land, and race on with a hop now and then. */
export const field = [places, ...FIELD.flatMap(puffs), ...FIELD.map(entrant)];
