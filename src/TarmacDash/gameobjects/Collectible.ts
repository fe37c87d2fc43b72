import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { RoadThing } from "../road/RoadThing.ts";

const SECONDS_AWAY = 1;

/** Heights above the road for rows of coins that follow the path of a jump, one for each segment. */
const JUMP_PROFILES: Readonly<Record<string, readonly number[]>> = {
  singleJump: [474, 1399, 1869, 2119, 1993, 1493, 398],
  singleJumpOver: [889, 1664, 2014, 2124, 3013, 3663, 4138, 4248, 4118, 3747, 3137, 2037, 887],
  doubleJump: [474, 1244, 1869, 2099, 2048, 1983, 2983, 3513, 3838, 3787, 3362, 2562, 1106, 400],
  tripleJumpOver: [
    474, 1244, 1869, 2099, 2089, 1838, 1348, 2238, 3013, 3362, 3472, 3342, 2972, 2172, 1261, 2151, 2801, 3211,
    3386, 3255, 2885, 2275, 1425, 2314, 3089, 3439, 3549, 3419, 3048, 2248, 1338, 188,
  ],
  jumpCurveOne: [2500, 3000, 3400, 2500, 2000],
  flyCurveOne: [4200, 4600, 4700, 4600, 4200],
  flyStart: [4000, 3500],
  flyMid: [3000, 2500],
  flyEnd: [2000, 1500],
  flyStraight: [3000, 3000, 3000, 3000, 3000],
};

/** Something that the player picks up by driving through it. It is back on the next lap. */
export abstract class Collectible extends RoadThing {
  /** Runs while the object is away. */
  protected readonly pickupTimer = new Timer(SECONDS_AWAY);

  static getJumpProfile(name: string): readonly number[] | null {
    return JUMP_PROFILES[name] ?? null;
  }

  protected abstract onCollect(): void;

  /** Picks the object up. Only the player is tested against collectibles. */
  override onCollision(_other: GameObject): boolean {
    if (this.pickupTimer.active) return false;
    this.pickupTimer.activate();
    this.onCollect();
    return false;
  }
}
