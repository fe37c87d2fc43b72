import { VFX } from "../gamemanager/VFX.ts";
import { DictionaryKeyValue } from "../platform/DictionaryKeyValue.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { registerStatics } from "../platform/StaticLifecycle.ts";
import { TextFileIO } from "../platform/TextFileIO.ts";
import { SkeletonResources } from "../skeletal/SkeletonResources.ts";

/** Images and skeletons that several kinds of objects share: loaded once for a level, freed in one place. */
export class SharedAssets {
  /** How large things are drawn, by their asset's name. */
  static scales = new DictionaryKeyValue<string, string>();
  static vfxSkeletons: SkeletonResources | null = null;
  static sky: Bitmap | null = null;
  /** One white dot, for whoever draws plain areas. Its maker frees it. */
  static pixel: Bitmap | null = null;

  static loadScales(): void {
    if (SharedAssets.scales.size > 0) return;
    SharedAssets.scales = TextFileIO.readKeyValueFile("Configs/GameObjects/Scales.csv");
  }

  /** The scale in the table, or the fallback when there is none. */
  static getScale(name: string, fallback = 1): number {
    const scale = Number.parseFloat(SharedAssets.scales.getOrDefault(name, ""));
    return Number.isNaN(scale) ? fallback : scale;
  }

  static loadVfxSkeletons(): void {
    SharedAssets.vfxSkeletons?.dispose();
    SharedAssets.vfxSkeletons = new SkeletonResources(
      "Images/GameObjects/VFX/",
      SharedAssets.getScale("vfxScale"),
    );
    VFX.skeletonResources = SharedAssets.vfxSkeletons;
  }

  /** Each background is a text with commas; one that begins with "sky" brings the folder's sky. */
  static loadLevelSky(backgrounds: readonly string[], folder: string): void {
    if (SharedAssets.sky) Bitmap.dispose(SharedAssets.sky);
    SharedAssets.sky = null;
    if (!backgrounds.some((background) => background.split(",")[0]?.trim() === "sky")) return;
    SharedAssets.sky = new Bitmap(`Images/roadAssets/${folder}/sky.png`);
  }

  static disposeAll(): void {
    SharedAssets.vfxSkeletons?.dispose();
    SharedAssets.vfxSkeletons = null;
    VFX.skeletonResources = null;
    if (SharedAssets.sky) Bitmap.dispose(SharedAssets.sky);
    SharedAssets.sky = null;
    SharedAssets.scales.clear();
  }
}

registerStatics({
  name: "SharedAssets",
  phase: "level",
  place: 0,
  _initStatic: SharedAssets.disposeAll,
  _deallocateStatic: SharedAssets.disposeAll,
});
