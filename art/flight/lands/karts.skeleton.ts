/*
 * Builds a small looping skeleton for each racer who drives on the roads of the lands. `kartOf`
 * paints the waiting racer once, shrinks him to the scale of the land, veils him with pale air and
 * lets the kart tremble by 0.8 in a loop of 0.3 seconds. The lands pick their racers from these
 * exports.
 */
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
import { skeleton } from "../../workshop.ts";
import { veiled } from "./farSprite.ts";
import { stand } from "./Land.ts";

/**
 * The picture has to hold what this size makes of `room`: 300 becomes 57, which fits into the 66
 * above the anchor. A larger size needs a larger picture and a new anchor.
 */
const SIZE = 0.19;

/** A racer in his kart, seen from a plane. Maps use copies of this skeleton. */
const kartOf = (name: string, racer: Racer) =>
  skeleton(`shared/karts/${name}`, {
    slots: [
      {
        name: "kart",
        picture: veiled({ width: 110, height: 84, anchor: [42, 66], density: 2 }, (brush) =>
          stand(brush, {
            at: [0, 0],
            size: SIZE,
            room: [170, 300, 170, 40],
            paint: (inner) => inner.stamp(paintWaiting(racer, 0, 1)),
          }),
        ),
      },
      { name: "boundingbox", bone: "root", box: [-24, -50, 24, 0] },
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
/**
 * Both the canyon and the farm use this one, so a change shows in both.
 */
export const corgiKart = kartOf("corgi", corgi);
export const frogKart = kartOf("frog", frog);
export const pandaKart = kartOf("panda", panda);
export const penguinKart = kartOf("penguin", penguin);
export const pigKart = kartOf("pig", pig);
export const raccoonKart = kartOf("raccoon", raccoon);
export const tigerKart = kartOf("tiger", tiger);
export const wimbrelKart = kartOf("wimbrel", wimbrel);
