import { float, given, integer } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, type Shape, text } from "../../platform/files/shapes.ts";

// One bit for each role, so that a search for ground or walls can name the roles that it ignores.
export const COLLIDER_DEATH = 1 << 0;
export const COLLIDER_POLY = 1 << 1;
export const COLLIDER_HURT = 1 << 2;
export const COLLIDER_HURT_NO_COLLISION = 1 << 3;
export const COLLIDER_BOSS_OR_FISH = 1 << 4;
/** Makes a deadly or hurtful collider give an electric shock. */
export const COLLIDER_SHOCK = 1 << 5;
export const COLLIDER_KILL_VFX = 1 << 6;
export const COLLIDER_IGNORE_PLAYER = 1 << 7;
export const COLLIDER_IGNORE_PLAYER_BULLETS = 1 << 8;
export const COLLIDER_IGNORE_ENEMY = 1 << 9;
export const COLLIDER_IGNORE_ENEMY_SIDE = 1 << 10;
export const COLLIDER_IGNORE_ENEMY_BULLETS = 1 << 11;
export const COLLIDER_IGNORE_BULLETS = 1 << 12;
export const COLLIDER_IGNORE_RISING_BULLETS = 1 << 13;
export const COLLIDER_IGNORE_POWER_UPS = 1 << 14;
export const COLLIDER_IGNORE_SHADOW = 1 << 15;
export const COLLIDER_IGNORE_TOP = 1 << 16;
export const COLLIDER_IGNORE_TOP_AND_SIDE = 1 << 17;
export const COLLIDER_DONT_PATROL = 1 << 18;
export const COLLIDER_DONT_SPAWN = 1 << 19;
export const COLLIDER_FORCE_CHASER_HAMMER = 1 << 20;
export const COLLIDER_OBSTRUCT_AIR_STRIKE_BOMB = 1 << 21;
export const COLLIDER_OBSTRUCT_PLAYER_HAND_GRENADE = 1 << 22;
/** Set for colliders that belong to a moving platform. */
export const COLLIDER_MOVING_DECORATION = 1 << 23;

/** The first of these words that a collider's name contains decides its role. Capitals don't matter. */
const NAME_ROLES = [
  ["deathcollider", COLLIDER_DEATH],
  ["polycollider", COLLIDER_POLY],
  ["hurtnocollisioncollider", COLLIDER_HURT_NO_COLLISION],
  ["hurtcollider", COLLIDER_HURT],
  ["bosscollider", COLLIDER_BOSS_OR_FISH],
  ["fishcollider", COLLIDER_BOSS_OR_FISH],
] as const;

/** Attributes that give a collider a role. Their value doesn't matter. */
const ATTRIBUTE_ROLES = {
  dontPatrol: COLLIDER_DONT_PATROL,
  dontSpawn: COLLIDER_DONT_SPAWN,
  forceChaserHammerCollision: COLLIDER_FORCE_CHASER_HAMMER,
  ignoreBullets: COLLIDER_IGNORE_BULLETS,
  ignoreEnemy: COLLIDER_IGNORE_ENEMY,
  ignoreEnemyBullets: COLLIDER_IGNORE_ENEMY_BULLETS,
  ignoreEnemySide: COLLIDER_IGNORE_ENEMY_SIDE,
  ignorePlayer: COLLIDER_IGNORE_PLAYER,
  ignorePlayerBullets: COLLIDER_IGNORE_PLAYER_BULLETS,
  ignorePowerUps: COLLIDER_IGNORE_POWER_UPS,
  ignoreRisingBullets: COLLIDER_IGNORE_RISING_BULLETS,
  ignoreShadow: COLLIDER_IGNORE_SHADOW,
  ignoreTopAndSideCollision: COLLIDER_IGNORE_TOP_AND_SIDE,
  ignoreTopCollision: COLLIDER_IGNORE_TOP,
  // A collider that ends effects lets everything else through.
  killVFX:
    COLLIDER_KILL_VFX |
    COLLIDER_IGNORE_BULLETS |
    COLLIDER_IGNORE_ENEMY_BULLETS |
    COLLIDER_IGNORE_ENEMY |
    COLLIDER_IGNORE_PLAYER,
  obstructAirStrikeBomb: COLLIDER_OBSTRUCT_AIR_STRIKE_BOMB,
  obstructPlayerHandGrenade: COLLIDER_OBSTRUCT_PLAYER_HAND_GRENADE,
} as const;

type RoleAttribute = keyof typeof ATTRIBUTE_ROLES;
const roleNames = Object.keys(ATTRIBUTE_ROLES) as RoleAttribute[];

/** The settings that a level can give a collider. */
export const colliderSettings = new Settings({
  damage: optional(integer, 1),
  priority: optional(float, 0),
  playerSlidingSpeed: optional(float, 0),
  // These two are read when the level hands its colliders to their owners.
  belongsTo: optional(text, null),
  parent: optional(text, null),
  /** The collider is a "back" button, and makes that sound. */
  isBackKey: given,
  ...(Object.fromEntries(roleNames.map((name) => [name, given])) as Record<RoleAttribute, Shape<boolean>>),
});

export function getColliderFlags(name: string, settings: Readonly<Record<RoleAttribute, boolean>>): number {
  const lowerName = name.toLowerCase();
  let flags = NAME_ROLES.find(([word]) => lowerName.includes(word))?.[1] ?? 0;
  const canShock = flags & (COLLIDER_DEATH | COLLIDER_HURT | COLLIDER_HURT_NO_COLLISION);
  if (canShock && lowerName.includes("shock")) flags |= COLLIDER_SHOCK;
  for (const attribute of roleNames) if (settings[attribute]) flags |= ATTRIBUTE_ROLES[attribute];
  return flags;
}
