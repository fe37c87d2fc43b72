import type { Prop } from "./Portrait.ts";
import { medal, THREE, TWO, trophy, twinkle } from "./props.ts";

const LIGHT = { layer: "front", looks: { twinkle }, inked: false } as const;

/** The props that a racer can win: a cup and a medal. The cup is in his left hand, unless `cup` says otherwise. */
export const awards = (ribbon: string, cup: Partial<Prop> = {}) =>
  ({
    cup: { on: "leftEnd", turn: 180, layer: "hand", looks: { cup: trophy }, ...cup },
    glint: { ...LIGHT, on: "cup", x: -34, y: -104 },
    medal: {
      on: "body",
      y: 90,
      layer: "body",
      looks: { silver: medal("#c3cdf0", ribbon, TWO), bronze: medal("#e8894a", ribbon, THREE) },
      dangles: { speed: 1.5, calm: 0.2, most: 14 },
    },
    shine: { ...LIGHT, on: "medal", x: 18, y: 76 },
  }) satisfies Record<string, Prop>;

export const CUP = { cup: { size: 1 } };
export const SILVER = { medal: { size: 1.15 } };
export const BRONZE = { medal: { size: 1.15, look: "bronze" } };
