/*
 * Keeps a table from animation ids to lists of shake ids, filled by the first lookup and emptied
 * with the level.
 */
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";

const FILE = "Configs/GameObjects/BulletImpactCamShake.csv";

const shakes = new Map<number, readonly number[]>();

/** The shakes of the camera that belong to shots with this animation. */
export function getImpactShakes(animation: number): readonly number[] {
  // Emptiness is the sign that the file has to be read, so clearing the map is enough to force a
  // fresh read.
  if (shakes.size === 0) {
    const file = TextFileIO.readKeyValueFile(FILE);
    // Each value is a list separated by commas, so a value with two names becomes two ids.
    for (const name of file.keys())
      shakes.set(
        PlatformService.getAnimID(name),
        (file.get(name) ?? "").split(",").map(PlatformService.getAnimID),
      );
  }
  return shakes.get(animation) ?? [];
}

registerStatics({ name: "impactShakes", phase: "level", place: 0, _deallocateStatic: () => shakes.clear() });
