/*
 * Turns numbered animation events into visual effects that belong to an object. `runEffectCommand`
 * looks the number up in the skeleton's resources, then stops or spawns an effect at a bone. The
 * owner's `spawnedEffects` map, keyed by effect and bone name, connects the two: a spawn stores
 * its effect there, and a later stop or spawn with the same key finds it.
 */
import { Debug, ReportKind } from "../../platform/Debug.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { SkeletonEventData } from "../../skeletal/animation/SkeletonEventData.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { VFXData } from "../animation/VFXData.ts";
import type { Entity } from "./Entity.ts";

const { SPAWN_VFX, STOP_VFX } = SkeletonEventData.Command;

/** Starts or stops an effect if the number of the event belongs to such a command. */
export function runEffectCommand(owner: Entity, eventNumber: number): void {
  const { gameSkeleton } = owner;
  const command = gameSkeleton?.resources?.eventCommands.get(eventNumber);
  if (!gameSkeleton || !command) return;
  if (command.command === STOP_VFX) stopEffect(owner, getKey(command));
  // The flag blocks new effects only. A stop command is obeyed even while it is off.
  if (command.command === SPAWN_VFX && owner.particleEventsEnabled) spawnEffect(owner, gameSkeleton, command);
}

function spawnEffect(owner: Entity, { skeleton, name }: GameSkeleton, command: SkeletonEventData): void {
  const { effect: data, boneName } = command;
  if (!(data instanceof VFXData) || boneName === null) return;
  const key = getKey(command);
  // With a negative loop count, an effect that is still running is kept when its event comes round
  // again. Other counts replace the old effect below.
  if (command.loops < 0 && isAlive(owner.spawnedEffects.get(key))) return;
  const bone = skeleton.findBone(boneName);
  if (!bone) {
    const animation = PlatformService.getAnimName(owner.gameSkeleton?.currentAnimation ?? 0);
    const message = `Bone missing: ${boneName} from: ${name} in: ${owner} | anim: ${animation}`;
    Debug.reportGameError(message, ReportKind.DIALOG);
    return;
  }
  const isSkeleton = data.kind === EffectKind.SKELETON_NORMAL;
  const isAdditive = data.kind === EffectKind.SKELETON_ADDITIVE;
  const effect = VFXData.createVFX(data, bone, {
    caller: owner,
    loopCount: isSkeleton || isAdditive ? -1 : command.loops,
    rotation: getRotation(command, bone) + (isSkeleton && command.useBoneRotation ? 90 : 0),
    scale: bone.getWorldScaleX(),
  });
  if (!effect) return;
  if (isSkeleton) owner.onVFXSpawned(effect);
  if (!isAdditive) {
    // The random fraction gives effects at the same depth a fixed order.
    const fraction = PlatformService.getRandomInt(10, 99) / 100;
    // An owner at 20 with an offset of 1 and a fraction of 0.37 gives 21.37, which stays below
    // depth 22.
    effect.drawOrder = owner.drawOrder + command.drawOrderOffset + fraction;
  }
  // The old effect goes only now that its successor exists, so a failed creation leaves it
  // running.
  stopEffect(owner, key);
  owner.spawnedEffects.put(key, effect);
  owner.particleSpawned = true;
  const slot = command.drawOrderSlot === null ? null : skeleton.lookupSlot(command.drawOrderSlot);
  if (!slot) return;
  effect.attachedSlot = slot;
  slot.guest = effect.gameSkeleton?.skeleton ?? null;
}

/**
 * A bone at 30 degrees gives 210 if the command flips with a skeleton that has no `flipX`, and 30
 * otherwise. The command's own `rotation` counts only when the bone's isn't used.
 */
function getRotation(command: SkeletonEventData, bone: Bone): number {
  if (!command.useBoneRotation) return command.rotation;
  const turnsRound = command.flipWithSkeleton && !bone.skeleton.flipX;
  return bone.getWorldRotationX() + (turnsRound ? 180 : 0);
}

/**
 * Removed effects keep their entry in the map, so finding one there doesn't prove that it still
 * runs.
 */
function isAlive(effect: Entity | null): boolean {
  return effect !== null && !effect.shouldRemove();
}

function stopEffect(owner: Entity, key: string): void {
  const effect = owner.spawnedEffects.get(key);
  if (effect && !effect.isCloud) effect.setRemove(true);
}

/** An object can have only one effect of each name at each bone. */
function getKey(command: SkeletonEventData): string {
  return `${command.effectName}/${command.boneName}`;
}
