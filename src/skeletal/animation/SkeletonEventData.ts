import { Debug } from "../../platform/Debug.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { EffectKind, skeletonHost } from "../SkeletonHost.ts";

/** The commands that an animation can give. */
const Command = { PLAY_SOUND: 0, STOP_SOUND: 1, SPAWN_VFX: 2, STOP_VFX: 3, START_SLOW_MOTION: 4 } as const;
type Command = (typeof Command)[keyof typeof Command];

/** A command that an animator wrote into an event. It is parsed once, when the skeleton is loaded. */
export class SkeletonEventData {
  static readonly Command = Command;

  soundId = 0;
  /** -1 repeats forever. For an effect, it also means that the owner has at most one of it. */
  loops = 0;
  volume = 0;
  effectName: string | null = null;
  boneName: string | null = null;
  /** Added to the owner's place in the drawing order. */
  drawOrderOffset = 0;
  /** The slot with which the effect is drawn. */
  drawOrderSlot: string | null = null;
  effect: object | null = null;
  /** Degrees. */
  rotation = 0;
  useBoneRotation = false;
  /** True to turn the bone's rotation around unless the skeleton is mirrored. */
  flipWithSkeleton = false;
  effectId = 0;

  constructor(readonly command: Command) {}

  /** The fields are name, loops, what happens when the animation changes, and volume. */
  static parsePlaySound(fields: readonly string[]): SkeletonEventData {
    const data = new SkeletonEventData(Command.PLAY_SOUND);
    const name = soundName(fields[0] ?? "");
    data.soundId = PlatformService.getAnimID(name);
    skeletonHost.sounds?.registerSound(data.soundId, name);
    data.loops = fields[1] === undefined ? 1 : parseNumber(fields[1]);
    data.volume = fields[3] === undefined ? 1 : parseNumber(fields[3]);
    return data;
  }

  static parseStopSound(text: string): SkeletonEventData {
    const data = new SkeletonEventData(Command.STOP_SOUND);
    data.soundId = PlatformService.getAnimID(soundName(text));
    return data;
  }

  /** The fields are kind, name, bone, place in the drawing order, loops, rotation and id. */
  static parseSpawnVfx(
    fields: readonly string[],
    skeletonPath: string,
    animation: string,
  ): SkeletonEventData | null {
    try {
      const [kind, name, bone, drawOrder, loops, rotation, id] = fields;
      if (kind === undefined || name === undefined || bone === undefined)
        throw new Error("A field is missing.");
      const data = new SkeletonEventData(Command.SPAWN_VFX);
      data.effectName = name;
      data.boneName = bone;
      data.drawOrderOffset = 1;
      if (drawOrder?.includes("drawOrderSlot+")) data.drawOrderSlot = drawOrder.slice(14);
      else if (drawOrder !== undefined) data.drawOrderOffset = parseOffset(drawOrder.slice(9));
      data.loops = loops === undefined ? 1 : parseNumber(loops);
      data.useBoneRotation = rotation === "boneRotation" || rotation === "boneRotationFlip";
      data.flipWithSkeleton = rotation === "boneRotationFlip";
      if (rotation !== undefined && !data.useBoneRotation) data.rotation = parseNumber(rotation);
      data.effectId = id === undefined ? -1 : PlatformService.getAnimID(id);
      data.effect = skeletonHost.findEffect(name, effectKind(kind));
      return data;
    } catch (failure) {
      Debug.printException(`Effect event "${fields.join()}" of ${animation} in ${skeletonPath}`, failure);
      return null;
    }
  }

  /** The fields are the kind, which is ignored, name and bone. */
  static parseStopVfx(fields: readonly string[]): SkeletonEventData {
    const data = new SkeletonEventData(Command.STOP_VFX);
    data.effectName = fields[1] ?? null;
    data.boneName = fields[2] ?? null;
    return data;
  }

  /** The event has numbers, but they do nothing. The owner only needs to hear of the event. */
  static parseSlowMotion(): SkeletonEventData {
    return new SkeletonEventData(Command.START_SLOW_MOTION);
  }
}

function soundName(text: string): string {
  return text.trim().replaceAll(" ", "_");
}

function parseNumber(text: string): number {
  const value = Number(text.trim());
  if (text.trim() === "" || Number.isNaN(value)) throw new Error(`Not a number: ${text}`);
  return value;
}

/** Any sign but a plus counts as a minus. */
function parseOffset(text: string): number {
  const size = parseNumber(text.slice(1));
  return text.startsWith("+") ? size : -size;
}

function effectKind(kind: string): EffectKind {
  if (kind.includes("timelineFX")) return EffectKind.TIMELINE_FX;
  if (kind.includes("trailSprite")) return EffectKind.TRAIL_SPRITE;
  if (kind.includes("additiveSkeleton")) return EffectKind.SKELETON_ADDITIVE;
  return kind.includes("sprite") ? EffectKind.SPRITE : EffectKind.SKELETON_NORMAL;
}
