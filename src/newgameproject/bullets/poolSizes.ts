import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";

const FILE = "Configs/GameObjects/Bullets/BulletPool.csv";

const sizes = new Map<string, number>();

/** Returns how many shots of a kind can be in the air at once. A kind without a number is never fired. */
export function getPoolSize(key: string): number {
  if (sizes.size === 0) loadBulletPools();
  return sizes.get(key) ?? 0;
}

function loadBulletPools(): void {
  const file = TextFileIO.readKeyValueFile(FILE);
  for (const key of file.keys()) {
    const size = Number(file.get(key));
    if (!Number.isInteger(size)) throw new Error(`${FILE}: "${key}" must be a whole number.`);
    sizes.set(key, size);
  }
}

registerStatics({ name: "poolSizes", phase: "level", _deallocateStatic: () => sizes.clear() });
