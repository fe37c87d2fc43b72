import { paintWaiting } from "../../cast/paintRacer.ts";
import type { Racer } from "../../cast/Racer.ts";
import { bunny } from "../../cast/racers/bunny.ts";
import { corgi } from "../../cast/racers/corgi.ts";
import { frog } from "../../cast/racers/frog.ts";
import { panda } from "../../cast/racers/panda.ts";
import { penguin } from "../../cast/racers/penguin.ts";
import { pig } from "../../cast/racers/pig.ts";
import { raccoon } from "../../cast/racers/raccoon.ts";
import { tiger } from "../../cast/racers/tiger.ts";
import { wimbrel } from "../../cast/racers/wimbrel.ts";
import { sprite } from "../../paint/picture.ts";
import { box } from "../../paint/shapes.ts";
import { skeleton } from "../../workshop.ts";
import { stand } from "./Land.ts";

const SIZE = 0.19;

/** A racer of the race, seen from a plane. Maps take copies. */
const kartOf = (name: string, racer: Racer) =>
  skeleton(`shared/karts/${name}`, {
    slots: [
      {
        name: "kart",
        picture: sprite({ width: 110, height: 84, anchor: [42, 66], density: 2, finish: null }, (brush) => {
          const paint = (inner: typeof brush) => inner.stamp(paintWaiting(racer, 0, 1));
          stand(brush, { at: [0, 0], size: SIZE, room: [170, 300, 170, 40], paint });
          // As pale as the land.
          brush.ctx.globalCompositeOperation = "source-atop";
          brush.soft(box(-42, -66, 110, 84, 0), "#d8ecf5", 0.2);
        }),
      },
      { name: "boundingbox", bone: "root", box: [-24, -50, 24, 6] },
    ],
    bones: { kart: {} },
    animations: {
      default: {
        loop: true,
        length: 0.3,
        bones: {
          kart: {
            move: [
              [0, 0, 0],
              [0.15, 0, -0.8],
            ],
          },
        },
      },
    },
  });

export const bunnyKart = kartOf("bunny", bunny);
export const corgiKart = kartOf("corgi", corgi);
export const frogKart = kartOf("frog", frog);
export const pandaKart = kartOf("panda", panda);
export const penguinKart = kartOf("penguin", penguin);
export const pigKart = kartOf("pig", pig);
export const raccoonKart = kartOf("raccoon", raccoon);
export const tigerKart = kartOf("tiger", tiger);
export const wimbrelKart = kartOf("wimbrel", wimbrel);
