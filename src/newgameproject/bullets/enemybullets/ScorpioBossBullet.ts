/*
 * Defines an enemy kind whose shots are plain PlayerHunters, so they hurt only the player and skip
 * the check for terrain.
 */
import { BulletKind } from "../BulletKind.ts";
import { Side } from "../Side.ts";
import { PlayerHunter } from "./PlayerHunter.ts";

export const scorpioBossBullets = new BulletKind<PlayerHunter>({
  name: "ScorpioBossBullet",
  typeId: 615,
  side: Side.ENEMY,
  pool: "scorpioBulletPool",
  file: "EnemyBullets/ScorpioBossBullet.csv",
  figure: "additive",
  animation: "energyBall11",
  open: ["animation"],
  make: (kind) => new PlayerHunter(kind),
});
