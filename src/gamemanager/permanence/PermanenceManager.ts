/*
 * Throws pictured pieces from broken objects, reusing a fixed pool of particles. An event's text
 * is split into names, each name becomes a picture through a cache, and a free particle is thrown
 * and added to the current level. A particle is taken from `throwFrom` until its
 * `onDestroyCleanup`. The pool is filled when a level begins, before its objects are made, and
 * emptied with the other statics of the level.
 */
import { attempt } from "../../platform/attempt.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Entity } from "../entity/Entity.ts";
import { level } from "../entity/EntityWorld.ts";
import { registerMapPart } from "../map/mapParts.ts";
import { PermanenceParticle } from "./PermanenceParticle.ts";

/** How many pieces can lie about at the same time. */
const PARTICLE_COUNT = 51;
const PICTURE_FOLDER = "Images/Sprites/permanence";

/** Manages the pieces that broken objects leave behind in a level. */
export class PermanenceManager {
  private static readonly particles: PermanenceParticle[] = [];
  private static readonly pictures = new Map<string, Bitmap | null>();

  static initPool(): void {
    const { particles } = PermanenceManager;
    // Only tops up the pool, so particles from an earlier call are kept.
    while (particles.length < PARTICLE_COUNT) particles.push(new PermanenceParticle());
  }

  /** Throws the pieces that an event of an animation lists, as in "bolt,spring". Anything after a "|" is ignored. */
  static spawnFromAnimationEvent(owner: Entity, text: string): void {
    const [names = ""] = text.split("|");
    for (const name of names.split(",")) PermanenceManager.spawn(owner, name.trim());
  }

  private static spawn(owner: Entity, name: string): void {
    const { particles } = PermanenceManager;
    const picture = PermanenceManager.getPicture(name);
    if (!picture) return;
    // `throwFrom` clears `isFree`, so the next name of the same event gets another particle.
    const particle = particles.find(({ isFree }) => isFree);
    if (!particle) {
      Debug.log("bulletPoolEmpty: SkeletonPermanenceParticle", LogTag.WARNING);
      return;
    }
    particle.throwFrom(owner, picture);
    level.current?.addEntity(particle);
  }

  private static getPicture(name: string): Bitmap | null {
    const { pictures } = PermanenceManager;
    const known = pictures.get(name);
    // Null means that loading failed before, undefined that the name is new. A missing picture is
    // therefore tried only once until the cache is cleared.
    if (known !== undefined) return known;
    const path = `${PICTURE_FOLDER}/${name}`;
    const picture = attempt(`PermanenceManager->${path}`, () => new Bitmap(path));
    pictures.set(name, picture);
    return picture;
  }

  static _deallocateStatic(): void {
    PermanenceManager.particles.length = 0;
    PermanenceManager.pictures.clear();
  }
}

registerMapPart({ place: "effects", begin: ({ isLevel }) => isLevel && PermanenceManager.initPool() });
registerStatics({
  name: "PermanenceManager",
  phase: "level",
  _deallocateStatic: PermanenceManager._deallocateStatic,
});
