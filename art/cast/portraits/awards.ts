import type { Prop } from "./Portrait.ts";
import { medal, THREE, TWO, trophy, twinkle } from "./props.ts";

/** What one wins: a cup for the raised left hand with its glint, a silver or a bronze medal for the chest. */
export const awards = (ribbon: string) =>
  ({
    cup: { on: "leftEnd", turn: 180, layer: "hand", looks: { cup: trophy } },
    glint: {
      on: "leftEnd",
      x: 34,
      y: 112,
      turn: 180,
      layer: "front",
      looks: { glint: twinkle },
      inked: false,
    },
    medal: {
      on: "body",
      y: 122,
      layer: "body",
      looks: { silver: medal("#c3cdf0", ribbon, TWO), bronze: medal("#e8894a", ribbon, THREE) },
      dangles: { speed: 1.5, calm: 0.16 },
    },
  }) satisfies Record<string, Prop>;
