import type { Entity } from "../../../gamemanager/entity/Entity.ts";
import { Debug, LogTag } from "../../../platform/Debug.ts";
import { registerStatics } from "../../../platform/StaticLifecycle.ts";
import { BitmapTrail } from "./BitmapTrail.ts";
import type { BulletTrailMetaData } from "./BulletTrailMetaData.ts";
import { TrailPicture } from "./TrailPicture.ts";

const POOL_SIZE = 60;

const bitmapTrailPool = Array.from({ length: POOL_SIZE }, () => new BitmapTrail());
const pictures = new Map<string, TrailPicture>();

function getPicture(name: string): TrailPicture {
  const picture = pictures.get(name) ?? new TrailPicture(name);
  pictures.set(name, picture);
  return picture;
}

/** The ribbons behind shots and toys. */
export const BulletTrailPool = {
  /** Makes a ribbon for a toy while the level loads, so that toys take none from the shots. */
  makeOwnTrail(meta: BulletTrailMetaData, owner: Entity): BitmapTrail {
    const trail = new BitmapTrail();
    trail.initialize(meta, getPicture(meta.animName), owner);
    return trail;
  },

  /** Returns null if all ribbons are in use. The shot then flies without one. */
  createBitmapTrail(meta: BulletTrailMetaData, owner: Entity): BitmapTrail | null {
    const trail = bitmapTrailPool.pop();
    if (trail) trail.initialize(meta, getPicture(meta.animName), owner);
    else Debug.log("bulletPoolEmpty: BitmapTrail", LogTag.WARNING);
    return trail ?? null;
  },

  reclaimObject(trail: BitmapTrail): void {
    bitmapTrailPool.push(trail);
  },
};

registerStatics({
  name: "BulletTrailPool",
  phase: "level",
  _deallocateStatic: () => pictures.clear(),
});
