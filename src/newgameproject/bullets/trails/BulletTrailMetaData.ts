import type { Bone } from "../../../skeletal/Bone.ts";
import type { Skeleton } from "../../../skeletal/Skeleton.ts";

/** More points don't make a ribbon any rounder. */
export const MOST_POINTS = 16;
const USUAL_POINTS = 5;
const USUAL_SPACING = 8;
/** Ribbons of toys are partly transparent, because toys come in swarms. */
const OWN_ALPHA = 150;

/** Describes a ribbon behind a toy, or behind all shots of one look. */
export interface BulletTrailMetaData {
  /** "trail5" is the fifth still picture. Any other name is an animated one. */
  readonly animName: string;
  /** Half of the ribbon's width. */
  readonly vertSpacing: number;
  readonly meshPoints: number;
  /** From 0 to 255. */
  readonly alpha: number;
  /** The bone where the ribbon begins, if the figure belongs to only one owner. */
  readonly boneToAttach: Bone | null;
  /** Without a bone, the ribbon begins at this distance from the middle of a shot that looks to the left. */
  readonly x: number;
  readonly y: number;
}

/** Reads the ribbons of shots. Without a figure, all of them begin in the middle of their owner. */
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

/** Reads the ribbons of a toy with a figure of its own. They begin at its bones, however it turns and leaps. */
export function readOwnTrails(text: string, skeleton: Skeleton): BulletTrailMetaData[] {
  const { bones, ...look } = readText(text);
  return bones.map((name) => {
    const boneToAttach = skeleton.findBone(name) ?? skeleton.getRootBone();
    return { ...look, alpha: OWN_ALPHA, boneToAttach, x: 0, y: 0 };
  });
}

/** Reads "<bone>-<bone>,<picture>,<half width>,<points>". */
function readText(text: string) {
  const [bones = "", animName = "", vertSpacing = USUAL_SPACING, meshPoints = USUAL_POINTS] = text.split(",");
  return {
    bones: bones.split("-"),
    animName: animName.trim(),
    vertSpacing: Number(vertSpacing),
    meshPoints: Math.min(Number(meshPoints), MOST_POINTS),
  };
}
