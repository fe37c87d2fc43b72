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

/** The names of the boosters' pictures, by the booster. */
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
 * Pictures, figures and fonts that several kinds of objects share. They are loaded once for a level, on request by
 * path, and released together. The `load` functions load them early, so that the game doesn't stop for them later.
 */
export class SharedAssets {
  /** The scales of figures, by the names of their files. */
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

  /** Returns a figure. The first request decides on its scale. */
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

  /** Returns the scale from the table, or the fallback if there is none. */
  static getScale(name: string, fallback = 1): number {
    const scale = Number.parseFloat(SharedAssets.scales.getOrDefault(name, ""));
    return Number.isNaN(scale) ? fallback : scale;
  }

  /**
   * Loads the effects again for each level, because every level fills its pool from them. Each of the two games has its
   * own folder.
   */
  static loadVfxSkeletons(folder: "VFX" | "FlightVFX" = "VFX"): void {
    SharedAssets.vfxSkeletons?.dispose();
    SharedAssets.vfxSkeletons = loadSkeleton(`${OBJECTS}${folder}/`, SharedAssets.getScale("vfxScale"));
    VFX.skeletonResources = SharedAssets.vfxSkeletons;
  }

  /** Loads the effects of light. They have a different size in menus. */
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

  /** Loads the figure of the player on foot, in his current skin. */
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

  /**
   * Loads everything that flights and menus have in common, for views that can't know beforehand what they will show.
   */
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

  /** Returns the font for the numbers in a flight. It draws the grave accent as a coin. */
  static getBoosterFont(): GameFont | null {
    return getFont(BOOSTER_FONT);
  }

  /** Loads the sky if one of the backgrounds begins with "sky". Each background is a text with commas. */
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

/** Loads a figure of the player. All figures of a skin share their pictures. */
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
