import type { Skeleton } from "../../../skeletal/Skeleton.ts";

/** More points than that make no rounder ribbon. */
export const MOST_POINTS = 16;
const USUAL_POINTS = 5;
const USUAL_SPACING = 8;

/** A ribbon that all shots of one look draw behind them. */
export interface BulletTrailMetaData {
  /** "trail5" is the fifth picture, any other name one that moves. */
  readonly animName: string;
  /** Half of its width. */
  readonly vertSpacing: number;
  readonly meshPoints: number;
  /** Where it begins, measured from the middle of a shot that looks to the left. */
  readonly x: number;
  readonly y: number;
}

/**
 * Reads "<bone>-<bone>,<picture>,<half width>,<points>". Without a figure, all ribbons begin in the middle of whatever
 * draws them.
 */
export function readTrails(text: string, skeleton: Skeleton | null): BulletTrailMetaData[] {
  const [bones = "", animName = "", vertSpacing = USUAL_SPACING, meshPoints = USUAL_POINTS] = text.split(",");
  const middle = skeleton?.getRootBone();
  return bones.split("-").map((name) => {
    const bone = skeleton?.findBone(name) ?? middle;
    return {
      animName: animName.trim(),
      vertSpacing: Number(vertSpacing),
      meshPoints: Math.min(Number(meshPoints), MOST_POINTS),
      x: (bone?.worldX ?? 0) - (middle?.worldX ?? 0),
      y: (bone?.worldY ?? 0) - (middle?.worldY ?? 0),
    };
  });
}
