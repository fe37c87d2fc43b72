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

/** What is the same for all shots of a kind. */
export interface ShotTraits<T extends Bullet> {
  readonly name: ShotName;
  readonly typeId: number;
  /** Whose shots they are, unless a record says that the player fires. */
  readonly side: number;
  /** Key in the file of pool sizes, or the size itself. */
  readonly pool: string | number;
  /** The kind's own settings. */
  readonly file?: string;
  readonly figure: FigureName;
  /** What a shot looks like. A critical one plays the same with "_CR" behind its name, if there is such an animation. */
  readonly animation: string;
  /** Where the critical one has another name. */
  readonly critical?: string;
  /** The animation ends, and the shot with it. */
  readonly playsOnce?: boolean;
  /** What a record may choose in place of the kind. */
  readonly open?: readonly OpenPart[];
  /** One sees where it will strike, and has time to leave. */
  readonly isAnnounced?: boolean;
  /** Part of the common size in which it hits. */
  readonly hitPart?: number;
  /** A role of colliders that stop it, though they let other shots of its side through. */
  readonly stoppedBy?: number;
  /** It ends in an explosion, unless a record names another effect. */
  readonly explodes?: boolean;
  /** It makes for a place on the screen, and the screen goes on. */
  readonly keepsToScreen?: boolean;
  /** How many shots one of them counts as in the marks for aiming. */
  readonly countsAs?: number;
  /** Its hits sting like current. */
  readonly energyHit?: boolean;
  /** What is heard when it hits an enemy. */
  readonly hitSound?: number;
  /** The light in which it ends, where its settings name none. */
  readonly impact?: string;
  /** So much wider is its impact under water. */
  readonly waterImpact?: number;
  make(kind: BulletKind<T>): T;
}

const PLAIN = new BulletData();

/** One kind of shots: its settings, and the free ones. Shots are made before a level starts, and none while it runs. */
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

  /** Of the names that both sides have, the kind of this side. Its file has to be loaded: see `allBullets.ts`. */
  static find(name: ShotName, side: number): BulletKind {
    const namesakes = BulletKind.all.filter(({ traits }) => traits.name === name);
    const found = namesakes.find(({ traits }) => traits.side === side) ?? namesakes[0];
    if (!found) throw new Error(`The kind of shots "${name}" isn't loaded.`);
    return found;
  }

  static getAll(): readonly BulletKind[] {
    return BulletKind.all;
  }

  /** Whether a record may choose this in place of the kind. */
  isOpen(part: OpenPart): boolean {
    return this.traits.open?.includes(part) ?? false;
  }

  /** Whether a shot with this record is drawn as light, and not by the kind's own figure. */
  isMadeOfLight({ isAdditiveAnim }: BulletData): boolean {
    return isAdditiveAnim && this.isOpen("animation");
  }

  chooseAnimation(data: BulletData, isCritical: boolean): number {
    const { animation, critical, figure } = this.traits;
    const wanted = (isCritical && data.criticalAnimationState) || data.animationState;
    if (wanted && this.isOpen("animation")) return wanted;
    return isCritical ? ShotLook.getCritical(figure, animation, critical) : this.animation;
  }

  /** The light in which its shots end, by its id; 0 where it says nothing of it. */
  get impactLight(): number {
    if (this.light === null) {
      const name = this.config.bulletImpact ?? this.traits.impact;
      this.light = name ? PlatformService.getAnimID(name) : 0;
    }
    return this.light;
  }

  /** Pixels in a step. */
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

  /** While a level loads: makes the shots, and the looks of those that this record will fire. */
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

  /** Fires a shot; none when all are in the air. */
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
