import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { ColorValue } from "../../skeletal/Color.ts";
import { EffectKind, skeletonHost } from "../../skeletal/SkeletonHost.ts";
import type { Entity } from "../entity/Entity.ts";

/** Where an effect is made: at a bone, which it then follows, or at a place. */
export type EffectOrigin = Bone | Readonly<{ x: number; y: number }>;

export interface EffectSettings {
  /** The object that the effect belongs to. It is told when the effect ends. */
  caller: Entity;
  /** -1 repeats the effect until it is removed. */
  loopCount?: number;
  rotation?: number;
  scale?: number;
  /** White unless given. */
  tint?: Readonly<ColorValue>;
  /** True if the effect moves with the caller. At a bone, it does so anyway. */
  moveWithEntity?: boolean;
  /** True if the effect is mirrored from left to right. */
  flipX?: boolean;
  /**
   * The layer of the level that draws light and flames, from 0 for the lowest. Without it, these effects choose a layer
   * themselves.
   */
  VFXManagerIndex?: number;
  /** True if the effect keeps the size of its figure, however far away it is. */
  keepsSize?: boolean;
}

type EffectMaker = (data: VFXData, at: EffectOrigin, settings: EffectSettings) => Entity | null;

const NO_TRAIL = -999;

const PREFIXES: readonly (readonly [prefix: string, kind: EffectKind])[] = [
  ["skeleton/", EffectKind.SKELETON_NORMAL],
  ["additiveSkeleton/", EffectKind.SKELETON_ADDITIVE],
  ["timelineFX/", EffectKind.TIMELINE_FX],
  ["trailSprite/", EffectKind.TRAIL_SPRITE],
  ["sprite/", EffectKind.SPRITE],
];

/** An effect as configuration files and the events of animations describe it. */
export class VFXData {
  private static readonly makers = new Map<EffectKind, EffectMaker>();

  /** Only the field for the effect's kind is set. The first two are ids of animations. */
  readonly skeletonNormalVFX: number = 0;
  readonly skeletonAdditiveVFX: number = 0;
  readonly timelineFX: string | null = null;
  readonly spriteName: string | null = null;
  readonly trailState: number = NO_TRAIL;

  private constructor(
    readonly kind: EffectKind,
    data: string | number,
  ) {
    const isName = typeof data === "string";
    const getId = () => (isName ? PlatformService.getAnimID(data) : data);
    const name = isName ? data : (PlatformService.getAnimName(data) ?? null);
    if (kind === EffectKind.SKELETON_NORMAL) this.skeletonNormalVFX = getId();
    else if (kind === EffectKind.SKELETON_ADDITIVE) this.skeletonAdditiveVFX = getId();
    else if (kind === EffectKind.TIMELINE_FX) this.timelineFX = name;
    else if (kind === EffectKind.SPRITE) this.spriteName = name;
    else this.trailState = isName ? Number(data === "trail") : data;
  }

  /** Returns an effect of this kind, by its name or its id. */
  static getVFX(data: string | number, kind: EffectKind): VFXData {
    return new VFXData(kind, data);
  }

  /**
   * Reads a description such as "skeleton/name". A bare name is of the default kind. Returns null for "---", or without
   * a text.
   */
  static parse(text: string | null, defaultKind: EffectKind): VFXData | null {
    if (text === null || text === "---") return null;
    for (const [prefix, kind] of PREFIXES) {
      if (text.startsWith(prefix)) return VFXData.getVFX(text.slice(prefix.length), kind);
    }
    return VFXData.getVFX(text, defaultKind);
  }

  /** Each class of effects registers here how it is made. */
  static registerMaker(kind: EffectKind, maker: EffectMaker): void {
    VFXData.makers.set(kind, maker);
  }

  /** Starts the effect. Returns null if no class makes this kind, or if no effect is free. */
  static createVFX(data: VFXData, at: EffectOrigin, settings: EffectSettings): Entity | null {
    return VFXData.makers.get(data.kind)?.(data, at, settings) ?? null;
  }

  /** True for a trail, too, because it has no picture of its own. */
  isEmpty(): boolean {
    return !(this.skeletonNormalVFX || this.skeletonAdditiveVFX || this.timelineFX || this.spriteName);
  }
}

skeletonHost.findEffect = VFXData.getVFX;
