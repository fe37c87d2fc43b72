import { VFX } from "../../gamemanager/animation/VFX.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SpriteFrame } from "../../platform/graphics/SpriteFrame.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { FLYING_PLANES } from "../flightBundles.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { figureNames, makeFigureScales } from "./figureScales.ts";
import { LaserPictures } from "./LaserPictures.ts";
import { loadFont, loadFrames, loadImage, loadSkeleton } from "./looseLoading.ts";
import { SharedPool } from "./SharedPool.ts";

const OBJECTS = "Images/GameObjects/";
const DRONES = `${OBJECTS}Player/Drones/`;
const BOOSTERS = "Images/GUI/SkinSelect/Boosters/";
const BOOSTER_FONT = `${BOOSTERS}boosterFont/fonts`;

/** Pictures of the boosters by what a booster is called. */
const boosterIcons: Readonly<Record<string, string>> = {
  airstrike: "airStrike",
  laser: "laser",
  magnet: "magnet",
  shield: "shield",
  drone: "drone",
  health: "health",
  spawner: "health",
};
const healthBarParts = [
  "framebg",
  "fill",
  "hpbarframe",
  "skullFrame",
  "redGlowOfEnemy",
  "bossIcon",
  "smallBar",
  "smallFill",
  "smallBar_outline",
];
const ratingParts = ["reviewEmpty", "reviewFull", "base", "submit", "submitPressed"];

/**
 * What several kinds of objects share: loaded once for a level, freed in one place. Who needs something asks for it by
 * its path; the loaders fetch what a level would otherwise load in the middle of play.
 */
export class SharedAssets {
  /** How large things are drawn, by their asset's name. */
  static scales = new DictionaryKeyValue<string, string>();
  static readonly figureScales = makeFigureScales();
  static vfxSkeletons: SkeletonResources | null = null;
  static sky: Bitmap | null = null;
  static lasers: LaserPictures | null = null;
  static boosterAttributes: DictionaryKeyValue<string, string> | null = null;

  private static readonly images = new SharedPool<Bitmap>(Bitmap.dispose);
  private static readonly skeletons = new SharedPool<SkeletonResources>((skeleton) => skeleton.dispose());
  private static readonly frames = new SharedPool<readonly SpriteFrame[]>(SpriteFrame.disposeFrames);
  static readonly fonts = new SharedPool<GameFont>((font) => font.dispose());

  static getImage(path: string): Bitmap | null {
    return SharedAssets.images.get(path, loadImage);
  }

  /** The first who asks decides on the scale. */
  static getSkeleton(folder: string, scale: number, atlasFolder?: string): SkeletonResources | null {
    return SharedAssets.skeletons.get(folder, () => loadSkeleton(folder, scale, atlasFolder));
  }

  static getFrames(path: string): readonly SpriteFrame[] {
    return SharedAssets.frames.get(path, loadFrames) ?? [];
  }

  static loadScales(): void {
    if (SharedAssets.scales.size > 0) return;
    SharedAssets.scales = TextFileIO.readKeyValueFile("Configs/GameObjects/Scales.csv");
    const { figureScales } = SharedAssets;
    for (const name of figureNames) figureScales[name] = SharedAssets.getScale(name, figureScales[name]);
  }

  /** The scale in the table, or the fallback when there is none. */
  static getScale(name: string, fallback = 1): number {
    const scale = Number.parseFloat(SharedAssets.scales.getOrDefault(name, ""));
    return Number.isNaN(scale) ? fallback : scale;
  }

  /** The effects are loaded anew each time: every level makes their pool from them. Each game has its own. */
  static loadVfxSkeletons(folder: "VFX" | "FlightVFX" = "VFX"): void {
    SharedAssets.vfxSkeletons?.dispose();
    SharedAssets.vfxSkeletons = loadSkeleton(`${OBJECTS}${folder}/`, SharedAssets.getScale("vfxScale"));
    VFX.skeletonResources = SharedAssets.vfxSkeletons;
  }

  /** Effects of light. In menus they have a size of their own. */
  static loadAdditiveVfxSkeletons(forGui: boolean): SkeletonResources | null {
    SharedAssets.loadScales();
    const { vfxScale, vfxScaleGUI } = SharedAssets.figureScales;
    return SharedAssets.getSkeleton(`${OBJECTS}AdditiveVFX/`, forGui ? vfxScaleGUI : vfxScale);
  }

  static loadFireSkeleton(): SkeletonResources | null {
    return SharedAssets.getSkeleton(`${OBJECTS}FireVFX/`, SharedAssets.figureScales.vfxScale);
  }

  static loadBoosterAssets(): void {
    SharedAssets.boosterAttributes ??= TextFileIO.readKeyValueFile("Configs/GameObjects/Booster.csv");
    SharedAssets.getSkeleton(`${OBJECTS}AirStrike/`, 1);
    SharedAssets.getSkeleton(`${OBJECTS}Boosters/`, 1);
    SharedAssets.getSkeleton(`${OBJECTS}Drone/`, 0.2);
    loadImages(BOOSTERS, ["green", "orange", "grey", ...Object.values(boosterIcons)]);
    SharedAssets.getImage("Images/GUI/SkinSelect/fill.png");
  }

  static getBoosterIcon(name: string): Bitmap | null {
    return SharedAssets.getImage(`${BOOSTERS}${boosterIcons[name] ?? boosterIcons.airstrike}.png`);
  }

  static loadHealthBarImages(): void {
    loadImages("Images/GUI/HealthBar/", healthBarParts);
  }

  static loadLaserAnimations(): void {
    SharedAssets.lasers ??= new LaserPictures();
  }

  static loadRateUsImages(): void {
    loadImages("Images/GUI/viewLevelSelect/rateUs/", ratingParts);
  }

  static loadDroneSkeletons(): void {
    const { playerDrone } = SharedAssets.figureScales;
    SharedAssets.getSkeleton(`${DRONES}MG`, playerDrone);
    SharedAssets.getSkeleton(`${DRONES}MG/alternate`, playerDrone);
  }

  /** The player on foot, in the skin that he wears. */
  static loadPlayerSkinSkeleton(): SkeletonResources | null {
    return loadPlayer("");
  }

  static loadPlayerAirSkeleton(): SkeletonResources | null {
    loadAnimatedGun();
    return loadPlayer("skel/max_air/");
  }

  static loadPlayerWaterSkeleton(): SkeletonResources | null {
    loadAnimatedGun();
    return loadPlayer("skel/max_water/");
  }

  static loadTrailFrames(): void {
    SharedAssets.getFrames(`${OBJECTS}Trail/arms`);
    SharedAssets.getFrames(`${OBJECTS}Trail/trail`);
  }

  static loadEnemyBulletAssets(): void {
    SharedAssets.getSkeleton(`${OBJECTS}Bullets/enemyBullets`, SharedAssets.figureScales.bulletsScale);
    Bitmap.loadPackage("Images/trails/package");
    SharedAssets.getFrames("Images/trails/animated/fireTrail/fireTrail");
  }

  /** For a view that can't know beforehand what it will show: all that flights and menus have in common. */
  static loadGameplayCommon(): void {
    const { directionScale } = SharedAssets.figureScales;
    SharedAssets.loadTrailFrames();
    SharedAssets.loadEnemyBulletAssets();
    SharedAssets.loadVfxSkeletons("FlightVFX");
    SharedAssets.loadAdditiveVfxSkeletons(true);
    SharedAssets.loadFireSkeleton();
    SharedAssets.getSkeleton(`${OBJECTS}Direction/`, directionScale);
    SharedAssets.getImage(`${DRONES}bullet.png`);
  }

  static loadWhiteFont(): GameFont | null {
    return getFont("fonts/white/White");
  }

  /** Numbers of a flight. The grave accent is a coin. */
  static getBoosterFont(): GameFont | null {
    return getFont(BOOSTER_FONT);
  }

  /** Each background is a text with commas; one that begins with "sky" brings the folder's sky. */
  static loadLevelSky(backgrounds: readonly string[], folder: string): void {
    if (SharedAssets.sky) Bitmap.dispose(SharedAssets.sky);
    SharedAssets.sky = null;
    if (!backgrounds.some((background) => background.split(",")[0]?.trim() === "sky")) return;
    SharedAssets.sky = new Bitmap(`Images/roadAssets/${folder}/sky.png`);
  }

  static disposeAll(): void {
    SharedAssets.images.clear();
    SharedAssets.skeletons.clear();
    SharedAssets.frames.clear();
    SharedAssets.fonts.clear();
    SharedAssets.lasers?.deallocate();
    SharedAssets.lasers = null;
    SharedAssets.vfxSkeletons?.dispose();
    SharedAssets.vfxSkeletons = null;
    VFX.skeletonResources = null;
    if (SharedAssets.sky) Bitmap.dispose(SharedAssets.sky);
    SharedAssets.sky = null;
    SharedAssets.boosterAttributes = null;
    SharedAssets.scales.clear();
  }

  static resetStatics(): void {
    SharedAssets.disposeAll();
    Object.assign(SharedAssets.figureScales, makeFigureScales());
  }
}

const getFont = (path: string) => SharedAssets.fonts.get(path, loadFont);

function loadImages(folder: string, names: readonly string[]) {
  for (const name of names) SharedAssets.getImage(`${folder}${name}.png`);
}

/** All bodies of a skin share its pictures. */
function loadPlayer(bodyFolder: string): SkeletonResources | null {
  const skin = `${FLYING_PLANES}/${PlayerProfile.currentSkin}/`;
  return SharedAssets.getSkeleton(skin + bodyFolder, SharedAssets.figureScales.playerScale, skin);
}

function loadAnimatedGun() {
  SharedAssets.getSkeleton(`${OBJECTS}Player/guns/animated/CR_Gun`, 0.1);
}

registerStatics({
  name: "SharedAssets",
  phase: "level",
  _initStatic: SharedAssets.resetStatics,
  _deallocateStatic: SharedAssets.disposeAll,
});
