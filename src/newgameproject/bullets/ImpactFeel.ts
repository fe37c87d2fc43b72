import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { SkeletonData } from "../../skeletal/SkeletonData.ts";

const FILE = "Configs/GameObjects/BulletImpactCamShake.csv";

/** What players feel when a shot ends. It depends on the shot's animation. */
export interface ImpactFeel {
  /** Shakes of the camera. One of them is chosen at random. */
  readonly shakes: readonly number[];
  /** True if the device vibrates. */
  readonly vibrateOnDie: boolean;
  /** True if the shot bursts like a missile under water. */
  readonly isMissile: boolean;
}

const impactCamShakes = new Map<number, readonly number[]>();
const feels = new Map<number, ImpactFeel>();

export function getImpactFeel(figure: SkeletonData, animation: number): ImpactFeel {
  const known = feels.get(animation);
  if (known) return known;
  const feel: ImpactFeel = {
    shakes: getImpactCamShakes(animation),
    vibrateOnDie: isListed(figure, "vibrationList", animation),
    isMissile: isListed(figure, "missleImpact", animation),
  };
  feels.set(animation, feel);
  return feel;
}

function getImpactCamShakes(animation: number): readonly number[] {
  if (impactCamShakes.size === 0) {
    const file = TextFileIO.readKeyValueFile(FILE);
    for (const name of file.keys())
      impactCamShakes.set(
        PlatformService.getAnimID(name),
        (file.get(name) ?? "").split(",").map(PlatformService.getAnimID),
      );
  }
  return impactCamShakes.get(animation) ?? [];
}

/** True if a figure's event with this name lists the animation. */
function isListed({ events }: SkeletonData, event: string, animation: number): boolean {
  const list = events.find(({ name }) => name === event)?.stringValue ?? "";
  return list.split(",").some((name) => PlatformService.getAnimID(name) === animation);
}

registerStatics({
  name: "ImpactFeel",
  phase: "level",
  _deallocateStatic() {
    impactCamShakes.clear();
    feels.clear();
  },
});
