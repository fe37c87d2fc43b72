/*
 * Paints the pictures that several flight effects share and collects them by name. The same
 * painters serve both sides, with only the name prefix and the colour family changed, so an act
 * can put together a key such as ourBurst1 from a side. Smoke and foam likewise use the same two
 * puffs in different colours.
 */
import { fireBlast, hoops, puff, light as shine, starlet } from "../../effects/common.ts";
import { effect } from "../../effects/effect.ts";
import { spark, twinkle } from "../../effects/sparks.ts";
import type { Brush } from "../../paint/Brush.ts";
import { INK } from "../../paint/colour.ts";
import { along, type Point, random, TURN } from "../../paint/maths.ts";
import { oval, path, polygon } from "../../paint/shapes.ts";
import type { Picture } from "../../workshop.ts";
import { dart, type Family, OURS, THEIRS } from "../shots/family.ts";

/**
 * The end of a shot: a star in the colours of its side, in three drawings that open from the middle. The last two are
 * pale, to show that they no longer hurt anyone.
 */
function burst(brush: Brush, family: Family, step: 1 | 2 | 3): void {
  if (step === 1) {
    // Each call makes its generator anew from the same number, so the stars of both sides have the
    // same outline.
    const next = random(5);
    // Eighteen points make nine spikes: odd points stay at 11, even ones reach out from 24 times
    // 0.8 upwards. Only even points draw a random number.
    const spikes = along(
      18,
      (t, i): Point => {
        const far = i % 2 ? 11 : 24 * (0.8 + next() * 0.4);
        return [Math.cos(t * TURN) * far, Math.sin(t * TURN) * far];
      },
      true,
    );
    // Ink goes first, because the fill then covers its inner half and leaves a rim of about 3.5.
    brush.line(polygon(spikes), INK, 7);
    brush.soft(polygon(spikes), family.glow);
    brush.soft(oval(0, 0, 11), "#ffffff");
    return;
  }
  // Rays run from half the radius to the full one: 13.5 to 27 in step 2, then 17 to 34 with a
  // thinner line.
  const [radius, width] = step === 2 ? [27, 5.4] : [34, 3.4];
  for (const angle of along(9, (t) => t * TURN, true)) {
    const [x, y] = [Math.cos(angle) * radius, Math.sin(angle) * radius];
    const ray = path(`M${x * 0.5} ${y * 0.5}L${x} ${y}`);
    brush.line(ray, INK, width + 3);
    brush.line(ray, family.light, width);
  }
  // The last drawing stays hollow, without the white ring that step 2 gets.
  if (step === 3) return;
  brush.line(oval(0, 0, 9), INK, 9);
  brush.line(oval(0, 0, 9), "#ffffff", 5);
}

/** The flash at a gun's mouth, pointing up. */
function flash(brush: Brush, family: Family): void {
  const shape = path("M0 8Q-10 2 -22 -8L-10 -10L-15 -30L-4 -20L0 -44L4 -20L15 -30L10 -10L22 -8Q10 2 0 8Z");
  brush.line(shape, INK, 5);
  brush.soft(shape, { linear: [0, -44, 0, 8], stops: [family.light, family.glow] });
  // The white core is the same shape at 0.55 of its size around the origin, so its tip is at -24.2
  // instead of -44 and the colour shows most there.
  brush.at(0, 0, 0, 0.55, () => brush.soft(shape, "#ffffff"));
}

/** The pictures of a side's shots, flashes and hits. */
function side(name: string, family: Family): Record<string, Picture> {
  // The third burst needs the larger picture, as its rays end at 34 and half of 70 is only 35. The
  // flash spans -44 to 8, and moving it by 18 centres it between -26 and 26.
  return {
    [`${name}Light`]: shine(family.glow),
    [`${name}Burst1`]: effect(70, (brush) => burst(brush, family, 1)),
    [`${name}Burst2`]: effect(70, (brush) => burst(brush, family, 2)),
    [`${name}Burst3`]: effect(90, (brush) => burst(brush, family, 3)),
    [`${name}Flash`]: effect(80, (brush) => brush.moved(0, 18, () => flash(brush, family))),
    [`${name}Shard`]: effect(40, (brush) => dart(brush, 18, 3, family)),
    ...hoops(`${name}Hoop`, family.glow, 60),
  };
}

const SMOKE = ["#fffaf4", "#ecdcee", "#a08bc8"] as const;
const FOAM = ["#ffffff", "#d8f4f8", "#8fc8dc"] as const;

/** Pictures that several effects of the flight use. */
export const light: Readonly<Record<string, Picture>> = {
  ...side("our", OURS),
  ...side("their", THEIRS),
  sunLight: shine("#ffc83c"),
  ...hoops("goldHoop", "#ffb21f", 60),
  ...hoops("foamHoop", "#a8ecf4", 60),
  ...fireBlast,
  smoke1: puff(6, ...SMOKE),
  smoke2: puff(11, ...SMOKE),
  foam1: puff(6, ...FOAM),
  foam2: puff(11, ...FOAM),
  drop: effect(30, (brush) =>
    brush.form(path("M0 -10Q9 2 6 7Q0 13 -6 7Q-9 2 0 -10Z"), { fill: "#c8f4fa", depth: 3, line: 2 }),
  ),
  spark: effect(50, (brush) => spark(brush, 20)),
  whiteSpark: effect(50, (brush) => {
    brush.line(twinkle(0, 0, 20), "#5fb8ee", 3);
    brush.soft(twinkle(0, 0, 20), "#ffffff");
  }),
  goldStar: starlet("#ffd83f"),
};
