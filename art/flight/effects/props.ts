/*
 * Paints pillars, ray wheels, chevrons, energy balls and beams, and collects them by name for the
 * acts to wear. Pillars and ray wheels come from functions of a colour, so their variants differ
 * in nothing else. The keys matter: treasure puts "Rays" after the word it gets, so a new colour
 * there needs a matching entry here.
 */
import { effect } from "../../effects/effect.ts";
import type { Brush } from "../../paint/Brush.ts";
import { alpha, INK } from "../../paint/colour.ts";
import { along, type Point, TURN } from "../../paint/maths.ts";
import { box, oval, path, polygon } from "../../paint/shapes.ts";
import type { Picture } from "../../workshop.ts";
import { beam } from "../shots/beam.ts";
import { energyBall, OURS, THEIRS } from "../shots/family.ts";
import { AMBER, tape } from "../signals/marks.ts";

/** A pillar of light on the ground. It fades out before the edges of its picture, which would otherwise be visible. */
const pillar = (colour: string) =>
  effect(
    150,
    (brush) => {
      const room = box(-75, -125, 150, 250, 0);
      // The gradient runs from -116 to 84, inside a room from -125 to 125, so both ends are clear
      // before the edge. The brightest stop, 0.72, lies at y = 28.
      brush.soft(room, {
        linear: [0, -116, 0, 84],
        stops: [
          alpha(colour, 0),
          [0.5, alpha(colour, 0.5)],
          [0.72, alpha("#ffffff", 0.62)],
          [0.86, alpha("#ffffff", 0.28)],
          alpha("#ffffff", 0),
        ],
      });
      const across = [0, 0.05, 0.2, 0.5, 0.85, 1, 0.85, 0.5, 0.2, 0.05, 0];
      const stops = across.map((strength) => alpha("#ffffff", strength));
      // With "destination-in" this paint adds no colour. It keeps what is already there in
      // proportion to its own alpha, full in the middle and nothing at x = -72 and 72. It has to
      // come last, or later paint would keep hard sides.
      brush.soft(room, { linear: [-72, 0, 72, 0], stops }, 1, 0, "destination-in");
    },
    { height: 250, density: 0.8 },
  );

const rays = (colour: string) =>
  effect(
    260,
    (brush) => {
      for (const angle of along(9, (t) => t * TURN, true)) {
        // A ray is 0.34 radians wide and the nine directions are about 0.7 apart, so gaps are
        // roughly as wide as rays. The straight outer edge between the corners is about 124.2 from
        // the middle, just beyond the 124 where the gradient has faded out.
        const corner = (turn: number): Point => [Math.cos(angle + turn) * 126, Math.sin(angle + turn) * 126];
        brush.soft(
          polygon([[0, 0], corner(-0.17), corner(0.17)]),
          {
            radial: [0, 0, 10, 0, 0, 124],
            stops: ["#ffffff", [0.24, alpha(colour, 0.95)], alpha(colour, 0)],
          },
          0.9,
          1,
        );
      }
    },
    { density: 0.7 },
  );

function chevron(brush: Brush, x: number): void {
  const shape = path(`M${x - 22} -12L${x} 6L${x + 22} -12V2L${x} 20L${x - 22} 2Z`);
  brush.line(shape, INK, 6);
  brush.soft(shape, { linear: [0, -12, 0, 20], stops: ["#fff3a0", "#ffb21f"] });
}

/** Pictures that only one or two effects use. */
export const props: Readonly<Record<string, Picture>> = {
  ourBall: effect(50, (brush) => energyBall(brush, 11, OURS)),
  theirBall: effect(50, (brush) => energyBall(brush, 11, THEIRS)),
  pillar: pillar(OURS.glow),
  amberPillar: pillar(AMBER),
  lyingHoop: effect(
    170,
    (brush) => {
      // One oval is stroked three times from wide to narrow, so each line leaves a rim of the one
      // before. In another order the ink would cover the light.
      brush.line(oval(0, 0, 66, 23), INK, 8);
      brush.line(oval(0, 0, 66, 23), OURS.glow, 4.4);
      brush.line(oval(0, 0, 66, 23), "#ffffff", 1.6);
    },
    { height: 70 },
  ),
  speedLine: effect(
    16,
    (brush) => {
      const line = path("M-3 36L0 -36L3 36Z");
      brush.line(line, INK, 3, 0.5);
      brush.soft(line, "#ffffff");
    },
    { height: 90 },
  ),
  chevron: effect(60, (brush) => chevron(brush, 0)),
  chevronRow: effect(
    280,
    (brush) => {
      // An arrow is 44 wide, so steps of 54 leave 10 between neighbours before the ink. The outer
      // ones reach 130, within the half width of 140.
      for (const x of [-108, -54, 0, 54, 108]) chevron(brush, x);
    },
    { height: 60 },
  ),
  commonRays: rays("#b8f4ff"),
  rareRays: rays("#3a8cff"),
  epicRays: rays("#b45cff"),
  goldRays: rays("#ffb21f"),
  beam: effect(
    200,
    (brush) => {
      // The copies start at x = -100 and 0. The scale turns a stretch of 128 into 100, so the
      // second begins where the first one's stretch ends.
      for (const x of [0, 1]) brush.at(x * 100 - 100, -20, 0, 100 / 128, () => beam(brush, THEIRS));
    },
    { height: 52 },
  ),
  /** Shows where a beam will appear. The game draws it three times as long. */
  lane: effect(200, (brush) => tape(brush, path("M-100 0H100"), 4, 10), { height: 10 }),
};
