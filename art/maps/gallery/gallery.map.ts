// Shows every kind of shot over all lands. Each has a spawner that fires it.
import { SHOT_NAMES, type ShotName } from "../../../src/newgameproject/bullets/shotNames.ts";
import { hudFont } from "../../hud/race.font.ts";
import { journey } from "../journey.ts";
import { bulletSpawner, collider, font, type Point, text } from "../mapWorkshop.ts";
import { stage } from "../stage.ts";

const land = journey("sea", "farm", "canyon", "snow");
const letters = font("letters", hudFont);

const COLUMNS = 4;
const ROW = 300;
const [UP, DOWN] = [90, 270];

/** Shots of the plane, its rides and its helpers. */
const OURS: readonly ShotName[] = [
  "AirStrikeBomb",
  "AircraftMissile",
  "AlienGunBullet",
  "BouncyBullet",
  "HammerBullet",
  "HomingBullet",
  "Laser",
  "NuclearBlasterBullet",
  "PlasmaGunBullet",
  "PlayerCustomBullet",
  "PlayerFireStreamBulletAnimation",
  "PlayerFireStreamBulletCollider",
  "PlayerGrenadeBullet",
  "PlayerHandGrenade",
  "PlayerMachineGunBullet",
  "PlayerTankMachineGunBullet",
  "Rocket",
  "ShotGunBullet",
  "WeaponXBullet",
  "WideGunBullet",
];

/** These shots last for as long as the trigger is held. */
const HELD: readonly ShotName[] = ["Laser", "PlayerFireStreamBulletAnimation"];

/** This shot follows the player forever, so it is fired only once. */
const FAITHFUL: ShotName = "AriesBossBullet";
/** These shots need walls, and ground to roll and jump on. */
const ROLLING: readonly ShotName[] = [
  "BouncyBallBullet",
  "BouncyBullet",
  "CannonBallBullet",
  "SideCollidingBullet",
];
const pen = ([x, y]: Point) => [
  collider([x, y], [-150, 110, 150, 210]),
  [-200, 150].map((side) => collider([x, y], [side, -60, side + 50, 210])),
];

const stands = [...SHOT_NAMES, "PistolBullet" as const].map((shot, index) => {
  const isOurs = OURS.includes(shot) || index === SHOT_NAMES.length;
  const x = 160 + (index % COLUMNS) * 320;
  const y = land.height - 500 - Math.floor(index / COLUMNS) * ROW;
  const gun = bulletSpawner([x, y, 5], {
    shot,
    playerBullets: isOurs,
    angleRange: ROLLING.includes(shot) ? 0 : isOurs ? UP : DOWN,
    spawnInterval: HELD.includes(shot) ? 0 : 1,
    maxNoOfBullets: shot === FAITHFUL ? 1 : -1,
  });
  const label = text(shot, letters, [x, y + 40, 3], { size: 0.3 });
  return { gun, things: [gun, label, ROLLING.includes(shot) ? pen([x, y]) : []] };
});

export const gallery = stage("maps/gallery/gallery", land, {
  things: stands.map(({ things }) => things),
  begin: stands.map(({ gun }) => gun),
});
