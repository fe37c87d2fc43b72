import type { Bone } from "../../../skeletal/Bone.ts";
import type { Skeleton } from "../../../skeletal/Skeleton.ts";

/** More points than that make no rounder ribbon. */
export const MOST_POINTS = 16;
const USUAL_POINTS = 5;
const USUAL_SPACING = 8;
/** Toys come in swarms: one sees through their ribbons. */
const OWN_ALPHA = 150;

/** A ribbon that a toy draws behind it, or all shots of one look. */
export interface BulletTrailMetaData {
  /** "trail5" is the fifth picture, any other name one that moves. */
  readonly animName: string;
  /** Half of its width. */
  readonly vertSpacing: number;
  readonly meshPoints: number;
  /** Up to 255. */
  readonly alpha: number;
  /** Where it begins, if its figure belongs to nobody else. */
  readonly boneToAttach: Bone | null;
  /** Else it begins here, measured from the middle of a shot that looks to the left. */
  readonly x: number;
  readonly y: number;
}

/** Ribbons of shots. Without a figure, all begin in the middle of whatever draws them. */
export function readTrails(text: string, skeleton: Skeleton | null): BulletTrailMetaData[] {
  const { bones, ...look } = readText(text);
  const middle = skeleton?.getRootBone();
  return bones.map((name) => {
    const bone = skeleton?.findBone(name) ?? middle;
    const x = (bone?.worldX ?? 0) - (middle?.worldX ?? 0);
    const y = (bone?.worldY ?? 0) - (middle?.worldY ?? 0);
    return { ...look, alpha: 255, boneToAttach: null, x, y };
  });
}

/** Ribbons of somebody with a figure of his own: they begin at its bones, however it turns and leaps. */
export function readOwnTrails(text: string, skeleton: Skeleton): BulletTrailMetaData[] {
  const { bones, ...look } = readText(text);
  return bones.map((name) => {
    const boneToAttach = skeleton.findBone(name) ?? skeleton.getRootBone();
    return { ...look, alpha: OWN_ALPHA, boneToAttach, x: 0, y: 0 };
  });
}

/** "<bone>-<bone>,<picture>,<half width>,<points>" */
function readText(text: string) {
  const [bones = "", animName = "", vertSpacing = USUAL_SPACING, meshPoints = USUAL_POINTS] = text.split(",");
  return {
    bones: bones.split("-"),
    animName: animName.trim(),
    vertSpacing: Number(vertSpacing),
    meshPoints: Math.min(Number(meshPoints), MOST_POINTS),
  };
}
