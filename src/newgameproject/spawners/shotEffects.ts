import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";

/**
 * Effects and sounds for the animations of shots. "<animation>" lists the effects from which one is chosen at random,
 * "<animation>Muzzle" the flash at the gun and "<animation>Sound" the bangs.
 */
type ImpactTable = DictionaryKeyValue<string, string>;

export function findImpact(table: ImpactTable, animation: string, fallback: string | null): VFXData | null {
  const names = table.get(animation)?.split("-");
  const name = names?.[PlatformService.getRandomInt(0, names.length)] ?? fallback;
  return VFXData.parse(name, EffectKind.SKELETON_ADDITIVE);
}

export function findMuzzle(table: ImpactTable, animation: string): VFXData | null {
  return VFXData.parse(table.get(`${animation}Muzzle`), EffectKind.SKELETON_ADDITIVE);
}

export function findBangs(table: ImpactTable, animation: string): readonly number[] {
  const names = table.get(`${animation}Sound`)?.split("-") ?? [];
  return names.map((name) => registerSound(name, `audio/explosion/${name}.ogg`));
}

/** Registers a sound that only data files name, and returns the id by which it can be played. */
export function registerSound(name: string, path: string): number {
  const id = PlatformService.getAnimID(name);
  SoundRegistry.registerSound(id, path);
  return id;
}
