import { PlatformService } from "../platform/PlatformService.ts";
import type { Bone } from "../skeletal/Bone.ts";
import { EffectKind, skeletonHost } from "../skeletal/SkeletonHost.ts";
import type { Entity } from "./Entity.ts";
import type { RoadPlace } from "./RoadPlace.ts";

/** Where an effect is made: at a bone, which it then follows, or at a place. */
export type EffectOrigin = Bone | Readonly<{ x: number; y: number }>;

export interface EffectSettings {
  /** The object that the effect belongs to: it is told when the effect ends. */
  caller: Entity;
  /** -1 plays until somebody removes the effect. */
  loopCount?: number;
  rotation?: number;
  scale?: number;
  /** The stretch of road that the effect is on; the caller's unless given. */
  segment?: RoadPlace | null;
}

type EffectMaker = (data: VFXData, at: EffectOrigin, settings: EffectSettings) => Entity | null;

const PREFIXES: readonly (readonly [prefix: string, kind: EffectKind])[] = [
  ["skeleton/", EffectKind.skeleton],
  ["additiveSkeleton/", EffectKind.additive],
  ["timelineFX/", EffectKind.timeline],
  ["trailSprite/", EffectKind.trail],
  ["sprite/", EffectKind.sprite],
];

/** An effect as configuration files and the events of animations describe it. */
export class VFXData {
  private static readonly makers = new Map<EffectKind, EffectMaker>();

  readonly kind: EffectKind;
  readonly name: string;

  constructor(kind: EffectKind, name: string) {
    this.kind = kind;
    this.name = name;
  }

  /** Reads "skeleton/name" and the like; a bare name is of the default kind. Nothing and "---" give none. */
  static parse(text: string | null, defaultKind: EffectKind): VFXData | null {
    if (text === null || text === "---") return null;
    for (const [prefix, kind] of PREFIXES) {
      if (text.startsWith(prefix)) return new VFXData(kind, text.slice(prefix.length));
    }
    return new VFXData(defaultKind, text);
  }

  /** Each class of effects says here how it is made. */
  static registerMaker(kind: EffectKind, maker: EffectMaker): void {
    VFXData.makers.set(kind, maker);
  }

  /** Starts the effect; none when nothing makes its kind or no instance is free. */
  static createVFX(data: VFXData, at: EffectOrigin, settings: EffectSettings): Entity | null {
    return VFXData.makers.get(data.kind)?.(data, at, settings) ?? null;
  }

  /** The number by which skeletons know the animation of this name. */
  getAnimationId(): number {
    return PlatformService.getAnimID(this.name);
  }
}

skeletonHost.findEffect = (name, kind) => new VFXData(kind, name);
