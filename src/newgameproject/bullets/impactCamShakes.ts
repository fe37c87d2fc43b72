/*
 * Looks up camera shakes by animation id in a table that is read from a file on first use. The
 * level's cleanup empties the table, and the next lookup reads the file again.
 */
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";

const FILE = "Configs/GameObjects/BulletImpactCamShake.csv";

const impactCamShakes = new Map<number, readonly number[]>();

/** The shakes of the camera that belong to shots with this animation. */
export function getImpactCamShakes(animation: number): readonly number[] {
  if (impactCamShakes.size === 0) {
    const file = TextFileIO.readKeyValueFile(FILE);
    for (const name of file.keys())
      impactCamShakes.set(
        PlatformService.getAnimID(name),
        (file.get(name) ?? "").split(",").map(PlatformService.getAnimID),
      );
  }
  // An animation that the file doesn't name gets an empty list, so callers needn't check for
  // undefined.
  return impactCamShakes.get(animation) ?? [];
}

registerStatics({
  name: "impactCamShakes",
  phase: "level",
  place: 0,
  _deallocateStatic: () => impactCamShakes.clear(),
});
