import { attempt } from "../../platform/attempt.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Bullet } from "./Bullet.ts";
import { BulletData } from "./BulletData.ts";
import { getPoolSize } from "./poolSizes.ts";
import { type FigureName, ShotLook } from "./ShotLook.ts";
import type { ShotName } from "./shotNames.ts";
import { type ShotSettings, shotSettings } from "./shotSettings.ts";

const FOLDER = "Configs/GameObjects/Bullets/";

type OpenPart = "animation" | "hp" | "speed" | "isDestroyable";

/** The traits that all shots of a kind share. */
export interface ShotTraits<T extends Bullet> {
  readonly name: ShotName;
  readonly typeId: number;
  /** The side that fires these shots, unless a record says that the player does. */
  readonly side: number;
  /** The name in the file of pool sizes, or the size itself. */
  readonly pool: string | number;
  /** The file with the kind's own settings. */
  readonly file?: string;
  readonly figure: FigureName;
  /** The animation of a shot. Critical ones play the same with "_CR" behind its name, if that exists. */
  readonly animation: string;
  /** The animation of a critical shot, if it has another name. */
  readonly critical?: string;
  /** True if the shot ends with its animation. */
  readonly playsOnce?: boolean;
  /** The values that a record may choose instead of the kind. */
  readonly open?: readonly OpenPart[];
  /** True if players see where the shot will strike, and have time to leave. */
  readonly isAnnounced?: boolean;
  /** The size of its hit box, as a part of the common one. */
  readonly hitPart?: number;
  /** A role of colliders that stop this shot, although they let other shots of its side through. */
  readonly stoppedBy?: number;
  /** True if it ends in an explosion, unless a record names another effect. */
  readonly explodes?: boolean;
  /** True if it also bursts where its target shows an effect of its own. */
  readonly alwaysBursts?: boolean;
  /** True if it flies to a place on the screen, and so moves along with the camera. */
  readonly keepsToScreen?: boolean;
  /** How many shots each shot of this kind counts as when accuracy is worked out. */
  readonly countsAs?: number;
  /** True if its hits give an electric shock. */
  readonly energyHit?: boolean;
  /** The sound of a hit on an enemy. */
  readonly hitSound?: number;
  /** The effect of light in which it ends, if its settings name none. */
  readonly impact?: string;
  /** How much wider its effect is under water. */
  readonly waterImpact?: number;
  make(kind: BulletKind<T>): T;
}

const PLAIN = new BulletData();

/**
 * One kind of shots, with its settings and its free shots. Shots are made only while a level loads, never during play.
 */
export class BulletKind<T extends Bullet = Bullet> {
  private static readonly all: BulletKind[] = [];

  private readonly pool: T[] = [];
  protected readonly shots: T[] = [];
  private loaded: ShotSettings | null = null;
  private readonly animation: number;
  private light: number | null = null;

  constructor(readonly traits: ShotTraits<T>) {
    this.animation = PlatformService.getAnimID(traits.animation);
    BulletKind.all.push(this as unknown as BulletKind);
    registerStatics({
      name: traits.name,
      phase: "level",
      _deallocateStatic: () => this.clear(),
    });
  }

  /**
   * Finds a kind by its name. If both sides have one of that name, it returns the one of the given side. The kind's
   * file must be loaded: see `allBullets.ts`.
   */
  static find(name: ShotName, side: number): BulletKind {
    const namesakes = BulletKind.all.filter(({ traits }) => traits.name === name);
    const found = namesakes.find(({ traits }) => traits.side === side) ?? namesakes[0];
    if (!found) throw new Error(`The kind of shots "${name}" isn't loaded.`);
    return found;
  }

  static getAll(): readonly BulletKind[] {
    return BulletKind.all;
  }

  /** True if a record may choose this value instead of the kind. */
  isOpen(part: OpenPart): boolean {
    return this.traits.open?.includes(part) ?? false;
  }

  /** True if a shot with this record is drawn as light, and not by the kind's own figure. */
  isMadeOfLight({ isAdditiveAnim }: BulletData): boolean {
    return isAdditiveAnim && this.isOpen("animation");
  }

  chooseAnimation(data: BulletData, isCritical: boolean): number {
    const { animation, critical, figure } = this.traits;
    const wanted = (isCritical && data.criticalAnimationState) || data.animationState;
    if (wanted && this.isOpen("animation")) return wanted;
    return isCritical ? ShotLook.getCritical(figure, animation, critical) : this.animation;
  }

  /** The id of the light in which its shots end, or 0 if the kind names none. */
  get impactLight(): number {
    if (this.light === null) {
      const name = this.config.bulletImpact ?? this.traits.impact;
      this.light = name ? PlatformService.getAnimID(name) : 0;
    }
    return this.light;
  }

  /** In pixels per step. */
  chooseSpeed({ movementSpeed, isCritical }: BulletData): number {
    const { speed, chargedSpeed } = this.config;
    if (movementSpeed && this.isOpen("speed")) return movementSpeed;
    if (isCritical && chargedSpeed) return chargedSpeed;
    return speed;
  }

  get config(): ShotSettings {
    this.loaded ??= this.readConfigFile();
    return this.loaded;
  }

  private readConfigFile(): ShotSettings {
    const { name, file } = this.traits;
    return shotSettings.read(
      name,
      file ? TextFileIO.readKeyValueFile(FOLDER + file) : new DictionaryKeyValue(),
    );
  }

  /** Makes the shots and the looks that this record needs. Call it while a level loads. */
  fillPool(record = PLAIN): void {
    if (this.shots.length === 0) this.makeShots();
    this.shots[0]?.prepareLooks(record);
  }

  private makeShots(): void {
    const { name, pool, make } = this.traits;
    const count = typeof pool === "number" ? pool : getPoolSize(pool);
    attempt(`${name}->fillPool`, () => {
      for (let made = 0; made < count; made++) this.shots.push(make(this));
    });
    this.pool.push(...this.shots);
  }

  /** Fires a shot. Returns null if all of them are in the air. */
  generateBullet(data: BulletData): T | null {
    const shot = this.pool.pop();
    if (!shot) {
      Debug.log(`bulletPoolEmpty: ${this.traits.name}`, LogTag.WARNING);
      return null;
    }
    shot.fire(data);
    return shot;
  }

  release(shot: T): void {
    this.pool.push(shot);
  }

  get freeCount(): number {
    return this.pool.length;
  }

  private clear(): void {
    for (const shot of this.shots) shot._deallocateClass();
    this.shots.length = 0;
    this.pool.length = 0;
    this.loaded = null;
    this.light = null;
  }
}
