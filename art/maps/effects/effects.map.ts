// Shows every family of effects, each in its own place. The map is under water, because bubbles rise only there.
import { hudFont } from "../../hud/race.font.ts";
import { crab, urchin } from "../army/army.ts";
import { journey } from "../journey.ts";
import {
  barrel,
  bombSite,
  bubbles,
  bulletSpawner,
  customVfx,
  font,
  formation,
  group,
  parachute,
  relay,
  type Things,
  tell,
  text,
  trigger,
  vehicle,
  warn,
} from "../mapWorkshop.ts";
import { stage } from "../stage.ts";

const land = journey("sea", "sea");
const letters = font("letters", hudFont);
const COLUMNS = 4;
const UP = 90;

/** For toys that do no harm and take very long to beat. */
const still = { HP: 9000, velocityY: 0, acidicBodyDamage: 0 } as const;

/** Repeats an effect. It is added as light, unless `isAdditiveAnim` is false. */
const again = (animationName: string, isAdditiveAnim = true): Things => [
  customVfx([0, 0, 8], { animationName, isAdditiveAnim, damage: 0 }),
];

/** These two weapons are the player's, so they fire only when they are told to. */
const horn = bulletSpawner([0, 60, 9], {
  playerBullets: true,
  spawnChainlightning: true,
  lightningAnim: "storm",
  lightningBoltTime: 0.5,
  animation: "playerBullet11",
  angleRange: UP,
  bulletDamage: 1,
});
const torch = bulletSpawner([0, 110, 9], {
  shot: "PlayerFireStreamBulletAnimation",
  playerBullets: true,
  angleRange: UP,
  spawnInterval: 0,
  maxNoOfBullets: 30,
  bulletDamage: 1,
});

/** Without this long fuse, the bomb would go off and end the flight. */
const bomb = bombSite([0, 0, 5], { blinkLoop: 999 });
const flock = formation([0, 0, 9], { formationName: "ring", size: 0.3 });
const canopy = parachute([0, -40, 7]);
const stands: Readonly<Record<string, Things>> = {
  "our hits": again("impact_blue1"),
  "their hits": again("impact23"),
  muzzles: again("bossMuzzle3"),
  "gathering light": again("energyStore1"),
  explosion: again("blast_medium"),
  splash: again("splash_big"),
  "a hidden hoard": [customVfx([0, 0, 8], { animationName: "hoard", damage: 0, soundLooping: true })],
  "weak spot": again("weakSpot1"),
  "taken!": again("playerPowerUp"),
  smoke: again("smokey", false),
  dust: again("podLand", false),
  feathers: again("blood_big", false),
  bolts: again("blood_bigGuy", false),
  "chain lightning": [horn, [-90, 0, 90].map((x) => urchin([x, -70 + Math.abs(x) / 3, 8], still))],
  "a toy on fire": [torch, crab([0, -50, 8], still)],
  bubbles: [-40, 0, 40].map((x) => bubbles([x, 60 + x / 2, 9])),
  "a diver's bubbles": [vehicle([0, 0, 6], { ride: "whale" })],
  parachute: [canopy, urchin([0, 0, 8], { ...still, parent: canopy })],
  barrels: [-60, 60].map((x) => barrel([x, 0, 5])),
  "a bomb": [bomb],
  "a flock": [flock],
};

/** This effect comes after the band across the screen has announced it. */
const treat = customVfx([640, land.height - 1100, 8], {
  animationName: "_respawn",
  damage: 0,
  loopCount: 1,
  activate: false,
});
const later = relay([0, 0], [tell(treat, "activate", 1)], { deactivationType: "never" });

export const effects = stage("maps/effects/effects", land, {
  isUnderWater: true,
  begin: [horn, torch, bomb, flock],
  things: [
    Object.entries(stands).map(([name, things], index) =>
      group(
        [160 + (index % COLUMNS) * 320, land.height - 420 - Math.floor(index / COLUMNS) * 330],
        text(name, letters, [0, 140, 3], { size: 0.3 }),
        things,
      ),
    ),
    treat,
    later,
    trigger([640, land.height - 900], [-640, -40, 640, 40], [warn(later)], { deactivationType: "never" }),
  ],
});
