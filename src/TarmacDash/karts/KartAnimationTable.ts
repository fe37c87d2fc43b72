import { PlatformService } from "../../platform/page/PlatformService.ts";

const id = PlatformService.getAnimID;
const LEVELS = ["Low", "Soft", "Mid", "Hard", "Extreme"];
/** The two sets of animations. Skeletons may also show the kart driving downhill, with one level less. */
const ROADS = [
  { prefix: "straight_", straight: "straight", hardest: LEVELS.length },
  { prefix: "downHill_", straight: "downHill_straight", hardest: LEVELS.length - 1 },
] as const;

/**
 * An animation of a kart on the ground. It shows one level of steering, or leads from one to the next. Levels run from
 * -5 (hard left) over 0 (straight on) to 5 (hard right).
 */
export interface DrivingAnimation {
  readonly id: number;
  readonly from: number;
  readonly to: number;
  readonly isDownhill: boolean;
}

/** The animations of the karts' skeletons. */
export class KartAnimationTable {
  static readonly PICK_UP = id("pickUp");
  static readonly STRAIGHT = id("straight");
  static readonly JUMP_ENTER = id("jump_enter");
  static readonly JUMP_LOOP = id("jump_loop");
  static readonly JUMP_LAND = id("jump_land");
  static readonly FLY_ENTER = id("straight_fly_enter");
  static readonly FLY_IDLE = id("straight_fly_idle");
  static readonly FLY_EXIT = id("straight_fly_exit");
  static readonly SKID = id("skid");
  static readonly HURT = id("hurt");

  private static readonly byId = new Map<number, DrivingAnimation>();
  private static readonly byLevels = new Map<number, DrivingAnimation>();

  static initStaticData(): void {
    for (const { prefix, straight, hardest } of ROADS) {
      KartAnimationTable.add(straight, 0, 0);
      for (const side of [-1, 1]) {
        for (let level = 1; level <= hardest; level++) {
          const name = prefix + (side < 0 ? "left" : "right") + LEVELS[level - 1];
          KartAnimationTable.add(name, side * level, side * level);
          KartAnimationTable.addChange(name, side * level, side * (level - 1));
          if (level < hardest) KartAnimationTable.addChange(name, side * level, side * (level + 1));
        }
      }
    }
  }

  private static addChange(name: string, from: number, to: number) {
    const side = to < 0 ? "Left" : "Right";
    const target = to === 0 ? "Straight" : side + LEVELS[Math.abs(to) - 1];
    KartAnimationTable.add(`${name}To${target}`, from, to);
  }

  private static add(name: string, from: number, to: number) {
    const animation = { id: id(name), from, to, isDownhill: name.startsWith("downHill") };
    KartAnimationTable.byId.set(animation.id, animation);
    if (!animation.isDownhill) KartAnimationTable.byLevels.set(keyOf(from, to), animation);
  }

  /** Returns null if the animation shows a kart that jumps, flies, skids or is hurt. */
  static findDriving(animation: number): DrivingAnimation | null {
    return KartAnimationTable.byId.get(animation) ?? null;
  }

  /** Returns the animation for a level of steering on a flat road, or for the change to the next level. */
  static getDriving(from: number, to: number): number {
    return KartAnimationTable.byLevels.get(keyOf(from, to))?.id ?? KartAnimationTable.STRAIGHT;
  }
}

function keyOf(from: number, to: number): number {
  return from * 16 + to;
}

KartAnimationTable.initStaticData();
