import { VFX } from "../../gamemanager/animation/VFX.ts";
import { type EffectOrigin, type EffectSettings, VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { Debug } from "../../platform/Debug.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { AdditiveVFX } from "./AdditiveVFX.ts";

/** The light effect for each word. The first word that a cloud's name contains counts. */
const STAND_INS = [
  ["water_", "splash_small"],
  ["waterExplosion", "splash_big"],
  ["shotGun_CR", "ourBigMuzzle"],
  ["playerTrail", "ourMuzzle"],
  ["medium", "blast_medium"],
  ["big", "blast_big"],
  ["grenade", "blast_medium"],
  ["air/", "blast_small"],
  ["fire", "blast_small"],
  ["small", "blast_small"],
] as const;
const OTHERWISE = "blast_small";

const animations = new Map<string, number>();

/** Returns the animation of light that replaces this cloud. */
export function findStandIn(name: string, caller: Entity): number {
  const known = animations.get(name);
  if (known !== undefined) return known;
  const found = STAND_INS.find(([word]) => name.includes(word))?.[1];
  if (!found) Debug.warnOnce(`ParticleFX Effect Missing: ${name} From  ${caller}`);
  const animation = PlatformService.getAnimID(found ?? OTHERWISE);
  animations.set(name, animation);
  return animation;
}

/** Clouds of particles, which data files name by a path. An effect of light replaces each of them. */
export const ParticleFX = {
  createParticleFX(name: string, at: EffectOrigin, settings: EffectSettings): Entity | null {
    const { caller, loopCount = 1 } = settings;
    const effect = AdditiveVFX.createAdditiveVFX(findStandIn(name, caller), at, settings);
    if (effect) effect.isCloud = loopCount >= 0;
    return effect;
  },
};

VFXData.registerMaker(EffectKind.TIMELINE_FX, ({ timelineFX }, at, settings) =>
  timelineFX === null ? null : ParticleFX.createParticleFX(timelineFX, at, settings),
);
// Sprites become solid pictures, and trails of sprites become puffs in a row.
VFXData.registerMaker(EffectKind.SPRITE, ({ spriteName }, at, settings) =>
  VFX.createVFX(spriteName?.includes("medium") ? VFX.NORMAL_EXPLOSION_1 : VFX.SMALL_BLAST, at, settings),
);
VFXData.registerMaker(EffectKind.TRAIL_SPRITE, (_data, at, settings) =>
  VFX.createVFX(VFX.SMOKEY, at, settings),
);
