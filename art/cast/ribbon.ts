import type { Stand } from "../motion.ts";
import { clamp, item } from "../paint/maths.ts";
import { sprite } from "../paint/picture.ts";
import { type Bone, grid, type Mesh } from "../workshop.ts";
import type { KartPose } from "./pose.ts";
import type { Ribbon } from "./Racer.ts";
import { UNIT } from "./views.ts";

/** Room around the joints for cloth or fur. */
const MARGIN = 26;

const boneName = (place: number) => `ribbon${place + 1}`;

/** A chain of bones along the joints. Each hangs on the one before it, the first on `root`. */
export function ribbonBones({ joints }: Ribbon, root: string): Record<string, Bone> {
  return Object.fromEntries(
    joints.slice(0, -1).map(([x, y], i) => {
      const [fromX, fromY] = i ? item(joints, i - 1) : [0, 0];
      const on = i ? boneName(i - 1) : root;
      return [boneName(i), { on, x: (x - fromX) * UNIT, y: (y - fromY) * UNIT }];
    }),
  );
}

/** The ribbon's picture, bent by its bones. */
export function ribbonMesh({ joints, paint }: Ribbon, density: number): Mesh {
  const xs = joints.map(([x]) => x);
  const ys = joints.map(([, y]) => y);
  const [left, top] = [Math.min(...xs) - MARGIN, Math.min(...ys) - MARGIN];
  const [width, height] = [Math.max(...xs) + MARGIN - left, Math.max(...ys) + MARGIN - top];
  const picture = sprite(
    {
      width: width * UNIT,
      height: height * UNIT,
      anchor: [-left * UNIT, -top * UNIT],
      density: density / UNIT,
      unit: UNIT,
    },
    paint,
  );
  const flat = width > height * 1.6;
  return grid(picture, flat ? 7 : 5, flat ? 2 : 5, (x, y) => pull(joints, x / UNIT, y / UNIT));
}

/** Returns how strongly each bone pulls at a point. The point follows the two joints between which it lies. */
function pull(joints: Ribbon["joints"], x: number, y: number): Record<string, number> {
  let nearest = { distance: Number.POSITIVE_INFINITY, along: 0 };
  joints.slice(0, -1).forEach(([fromX, fromY], i) => {
    const [toX, toY] = item(joints, i + 1);
    const [dx, dy] = [toX - fromX, toY - fromY];
    const t = clamp(((x - fromX) * dx + (y - fromY) * dy) / (dx * dx + dy * dy));
    const distance = Math.hypot(fromX + dx * t - x, fromY + dy * t - y);
    if (distance < nearest.distance) nearest = { distance, along: i + t };
  });
  const last = joints.length - 2;
  const place = clamp(nearest.along - 0.5, 0, last);
  const first = Math.min(last, Math.floor(place));
  const share = place - first;
  return share > 0.001 && first < last
    ? { [boneName(first)]: 1 - share, [boneName(first + 1)]: share }
    : { [boneName(first)]: 1 };
}

/** Lets a wave run along the ribbon and grow towards its end. */
export function waveRibbon({ joints }: Ribbon, { wave, phase }: KartPose): Record<string, Stand> {
  return Object.fromEntries(
    joints.slice(0, -1).map((_, i) => {
      const swing = Math.sin((phase - i * 0.22) * Math.PI * 2);
      return [boneName(i), { rotate: wave * swing * (5 + 5 * i) }];
    }),
  );
}
