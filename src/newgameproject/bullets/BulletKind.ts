import { attempt } from "../../platform/attempt.ts";
import { Debug, LogTag } from "../../platform/Debug.ts";
import type { Settings } from "../../platform/files/Settings.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Bullet } from "./Bullet.ts";
import type { BulletData } from "./BulletData.ts";
import { getPoolSize } from "./poolSizes.ts";

const FOLDER = "Configs/GameObjects/Bullets/";

interface KindDescription<T extends Bullet, C extends object> {
  readonly name: string;
  /** Key of the file of pool sizes, or a fixed size. */
  readonly size: string | number;
  /** What the kind's own file may set. */
  readonly settings?: { readonly file: string; readonly shape: Settings<C> };
  make(): T;
  /** Runs when the pool is full. */
  onFilled?(): void;
}

/** One kind of shots: its settings, and the free ones. Shots are made before a level starts, and none while it runs. */
export class BulletKind<T extends Bullet, C extends object = object> {
  private readonly free: T[] = [];
  private readonly all: T[] = [];
  private readConfig: C | null = null;

  constructor(private readonly description: KindDescription<T, C>) {
    registerStatics({
      name: description.name,
      phase: "level",
      place: 0,
      _deallocateStatic: () => this.clear(),
    });
  }

  get config(): C {
    const { settings } = this.description;
    if (!settings) throw new Error(`${this.description.name} has no settings.`);
    const path = `${FOLDER}${settings.file}`;
    this.readConfig ??= settings.shape.read(path, TextFileIO.readKeyValueFile(path));
    return this.readConfig;
  }

  /** Does nothing for a pool that stands already. */
  fillPool(): void {
    if (this.all.length > 0) return;
    const { name, size, make, onFilled } = this.description;
    const count = typeof size === "number" ? size : getPoolSize(size);
    attempt(`${name}->fillPool`, () => {
      for (let made = 0; made < count; made++) this.all.push(make());
    });
    this.free.push(...this.all);
    onFilled?.();
  }

  /** Fires a shot; none when all are in the air. */
  generateBullet(data: BulletData): T | null {
    const shot = this.free.pop();
    if (!shot) {
      Debug.log(`bulletPoolEmpty: ${this.description.name}`, LogTag.WARNING);
      return null;
    }
    shot.fire(data);
    return shot;
  }

  release(shot: T): void {
    this.free.push(shot);
  }

  private clear(): void {
    for (const shot of this.all) shot._deallocateClass();
    this.all.length = 0;
    this.free.length = 0;
    this.readConfig = null;
  }
}
