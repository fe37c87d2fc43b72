/** Groups of guns that a figure holds in the same way. */
export const GUN_FAMILIES = [
  "pistol",
  "heavyGun",
  "machineGun",
  "laserGun",
  "gatlingGun",
  "superHeavyGun",
] as const;

/**
 * The union of the six names above, taken from the list itself, so a name added there belongs to
 * the type at once. The order of the list matters as much as its names: a family's place in it
 * decides which column of the table is read. A new family therefore needs a new column at the same
 * place in every row, and swapping two names without swapping their columns would give both
 * families the wrong animations.
 */
export type GunFamily = (typeof GUN_FAMILIES)[number];

/** The roles of animations, such as standing or shooting. Each family of guns has its own animation for a role. */
export type AnimationRole =
  | "stand"
  | "standShoot"
  | "die1"
  | "die2"
  | "dieShock1"
  | "dieShock2"
  | "inAirHurt"
  | "inAirShoot"
  | "inAirUpShoot"
  | "inAirDownShoot"
  | "knifeLieAttack"
  | "landRun"
  | "land"
  | "landUp"
  | "landDown"
  | "landShootRun"
  | "lie"
  | "lieShoot"
  | "run"
  | "runFlip"
  | "runShoot"
  | "standFlip"
  | "upShoot"
  | "upStand"
  | "hurt"
  | "lieHurt"
  | "downStand"
  | "downShoot"
  | "skyFly"
  | "skyFlyShoot"
  | "skyKnifeAttack"
  | "skyMoveAhead"
  | "skyMoveAheadShoot"
  | "skyMoveBehind"
  | "skyMoveBehindShoot"
  | "skyHurt"
  | "waterFlip"
  | "waterFloat"
  | "waterFloatShoot"
  | "waterKnifeAttack"
  | "waterSwim"
  | "waterSwimShoot"
  | "waterFloatHurt"
  | "criticalStandShoot"
  | "criticalDownShoot"
  | "criticalInAirShoot"
  | "criticalInAirUpShoot"
  | "criticalInAirDownShoot"
  | "criticalRunShoot"
  | "criticalUpShoot"
  | "criticalSkyMoveAheadShoot"
  | "criticalSkyMoveBehindShoot"
  | "criticalWaterFloatShoot"
  | "criticalWaterSwimShoot";

/** One line for each role, one column for each family. "-" keeps the animation that the last gun has set. */
const TABLE = `
  stand                      pistolStand              heavyGunStand                      heavyGunStand                heavyGunStand                gatlingGunStand              superHeavyGunStand
  standShoot                 pistolStandShoot         heavyGunStandShoot                 machineGunStandShoot         laserGunStandShoot           gatlingGunStandShoot         superHeavyGunStandShoot
  die1                       die                      heavyGunDie1                       heavyGunDie1                 heavyGunDie1                 heavyGunDie1                 heavyGunDie1
  die2                       pistolDie2               heavyGunDie2                       heavyGunDie2                 heavyGunDie2                 heavyGunDie2                 heavyGunDie2
  dieShock1                  pistolDieShock           die                                die                          die                          die                          die
  dieShock2                  pistolDieShock           heavyGunDieShock2                  heavyGunDieShock2            heavyGunDieShock2            heavyGunDieShock2            heavyGunDieShock2
  inAirHurt                  inAirPistolHurt          inAirHeavyHurt                     inAirHeavyHurt               inAirHeavyHurt               inAirHeavyHurt               inAirHeavyHurt
  inAirShoot                 pistolInAirShoot         heavyGunInAirShoot                 machineGunInAirShoot         laserGunInAirShoot           gatlingGunInAirShoot         superHeavyGunInAirShoot
  inAirUpShoot               inAirPistolUpShoot       inAirHeavyUpShoot                  inAirMachineGunUpShoot       laserGunInAirUpShoot         gatlingGunInAirUpShoot       superHeavyGunInAirUpShoot
  inAirDownShoot             inAirPistolDownShoot     inAirHeavyDownShoot                inAirMachineGunDownShoot     laserGunInAirDownShoot       gatlingGunInAirDownShoot     superHeavyGunInAirDownShoot
  knifeLieAttack             pistolKnifeLieAttack     heavyGunKnifeLieAttack             heavyGunKnifeLieAttack       heavyGunKnifeLieAttack       heavyGunKnifeLieAttack       heavyGunKnifeLieAttack
  landRun                    pistolLandRun            heavyGunLand&ShootRun              heavyGunLand&ShootRun        heavyGunLand&ShootRun        gatlingGunLand&ShootRun      heavyGunLand&ShootRun
  land                       pistolLand               land                               land                         land                         gatlingGunLand               land
  landUp                     landUp                   landUp                             landUp                       landUp                       landUp                       landUp
  landDown                   landDown                 landDown                           landDown                     landDown                     landDown                     landDown
  landShootRun               pistolLandShootRun       heavyGunLand&ShootRun              heavyGunLand&ShootRun        heavyGunLand&ShootRun        gatlingGunLand&ShootRun      heavyGunLand&ShootRun
  lie                        pistolLie                heavyGunLie                        heavyGunLie                  heavyGunLie                  gatlingGunLie                heavyGunLie
  lieShoot                   pistolLieShoot           heavyGunLieShoot                   machineGunLieShoot           laserGunLieShoot             gatlingGunLieShoot           superHeavyGunLieShoot
  run                        pistolRun                heavyGunRun                        heavyGunRun                  heavyGunRun                  gatlingGunWalk               superHeavyGunRun
  runFlip                    pistolRunFlip            heavyGunRunFlip                    heavyGunRunFlip              heavyGunRunFlip              heavyGunRunFlip              heavyGunRunFlip
  runShoot                   pistolRunShoot           heavyGunRunShoot                   machineGunRunShoot           laserGunRunShoot             gatlingGunWalkShoot          superHeavyGunRunShoot
  standFlip                  pistolStandFlip          heavyGunStandFlip                  heavyGunStandFlip            heavyGunStandFlip            heavyGunStandFlip            heavyGunStandFlip
  upShoot                    pistolUpShoot            heavyGunUpShoot                    machineGunUpShoot            laserGunUpShoot              gatlingGunUpShoot            superHeavyGunUpShoot
  upStand                    pistolUpStand            heavyGunUpStand                    heavyGunUpStand              heavyGunUpStand              gatlingGunUpStand            superHeavyGunUpStand
  hurt                       pistolHurt               heavyGunHurt                       heavyGunHurt                 heavyGunHurt                 heavyGunHurt                 heavyGunHurt
  lieHurt                    pistolLieHurt            pistolLieHurt                      pistolLieHurt                pistolLieHurt                pistolLieHurt                pistolLieHurt
  downStand                  pistolDownStand          heavyGunDownStand                  heavyGunDownStand            heavyGunDownStand            heavyGunDownStand            heavyGunDownStand
  downShoot                  pistolDownShoot          heavyGunDownStandShoot             machineGunDownShoot          laserGunDownShoot            gatlingGunDownShoot          superHeavyGunDownShoot
  skyFly                     skyPistolFly             skyHeavyGunFly                     skyHeavyGunFly               skyHeavyGunFly               skyGatlingGunFly             skySuperHeavyGunFly
  skyFlyShoot                skyPistolFlyShoot        skyHeavyGunFlyShoot                skyMachineGunFlyShoot        skyLaserGunFlyShoot          skyGatlingGunFlyShoot        skySuperHeavyGunFlyShoot
  skyKnifeAttack             skyPistolKnifeAttack     skyHeavyGunKnifeAttack             skyHeavyGunKnifeAttack       skyHeavyGunKnifeAttack       skyHeavyGunKnifeAttack       skyHeavyGunKnifeAttack
  skyMoveAhead               skyPistolMoveAhead       skyHeavyGunMoveAhead               skyHeavyGunMoveAhead         skyHeavyGunMoveAhead         skyGatlingGunMoveAhead       skySuperHeavyGunMoveAhead
  skyMoveAheadShoot          skyPistolMoveAheadShoot  skyHeavyGunMoveAheadShoot          skyMachineGunMoveAheadShoot  skyLaserGunMoveAheadShoot    skyGatlingGunMoveAheadShoot  skySuperHeavyGunMoveAheadShoot
  skyMoveBehind              skyPistolMoveBehind      skyHeavyGunMoveBehind              skyHeavyGunMoveBehind        skyHeavyGunMoveBehind        skyGatlingGunMoveBehind      skySuperHeavyGunMoveBehind
  skyMoveBehindShoot         skyPistolMoveBehindShoot skyHeavyGunMoveBehindShoot         skyMachineGunMoveBehindShoot skyLaserGunMoveBehindShoot   skyGatlingGunMoveBehindShoot skySuperHeavyGunMoveBehindShoot
  skyHurt                    skyPistolFlyHurt         skyHeavyGunHurt                    skyHeavyGunHurt              skyHeavyGunHurt              skyHeavyGunHurt              skyHeavyGunHurt
  waterFlip                  waterPistolFlip          waterHeavyGunFlip                  waterHeavyGunFlip            waterHeavyGunFlip            waterHeavyGunFlip            waterHeavyGunFlip
  waterFloat                 waterPistolFloat         waterHeavyGunFloat                 waterHeavyGunFloat           waterHeavyGunFloat           waterGatlingGunFloat         waterSuperHeavyGunFloat
  waterFloatShoot            waterPistolFloatShoot    waterHeavyGunFloatShoot            waterMachineGunFloatShoot    waterLaserGunFloatShoot      waterGatlingGunFloatShoot    waterSuperHeavyGunFloatShoot
  waterKnifeAttack           waterPistolKnifeAttack   waterHeavyGunKnifeAttack           waterHeavyGunKnifeAttack     waterHeavyGunKnifeAttack     waterHeavyGunKnifeAttack     waterHeavyGunKnifeAttack
  waterSwim                  waterPistolSwim          waterHeavyGunSwim                  waterHeavyGunSwim            waterHeavyGunSwim            waterGatlingGunSwim          waterHeavyGunSwim
  waterSwimShoot             waterPistolSwimShoot     waterHeavyGunSwimShoot             waterMachineGunSwimShoot     waterLaserGunSwimShoot       waterGatlingGunSwimShoot     waterSuperHeavyGunSwimShoot
  waterFloatHurt             waterPistolFloatHurt     waterHeavyGunFloatHurt             waterHeavyGunFloatHurt       waterHeavyGunFloatHurt       waterHeavyGunFloatHurt       waterHeavyGunFloatHurt
  criticalStandShoot         -                        criticalHeavyGunStandShoot         machineGunStandShoot         machineGunStandShoot         machineGunStandShoot         superHeavyGunStandShoot
  criticalDownShoot          -                        criticalHeavyGunDownShoot          machineGunDownShoot          machineGunDownShoot          machineGunDownShoot          superHeavyGunDownShoot
  criticalInAirShoot         -                        criticalHeavyGunInAirShoot         machineGunInAirShoot         machineGunInAirShoot         machineGunInAirShoot         superHeavyGunInAirShoot
  criticalInAirUpShoot       -                        criticalHeavyGunInAirUpShoot       inAirMachineGunUpShoot       inAirMachineGunUpShoot       inAirMachineGunUpShoot       superHeavyGunInAirUpShoot
  criticalInAirDownShoot     -                        criticalHeavyGunInAirDownShoot     inAirMachineGunDownShoot     inAirMachineGunDownShoot     inAirMachineGunDownShoot     superHeavyGunInAirDownShoot
  criticalRunShoot           -                        criticalHeavyGunRunShoot           machineGunRunShoot           machineGunRunShoot           machineGunRunShoot           superHeavyGunRunShoot
  criticalUpShoot            -                        criticalHeavyGunUpShoot            machineGunUpShoot            machineGunUpShoot            machineGunUpShoot            superHeavyGunUpShoot
  criticalSkyMoveAheadShoot  -                        skyCriticalHeavyGunMoveAheadShoot  skyMachineGunMoveAheadShoot  skyMachineGunMoveAheadShoot  skyMachineGunMoveAheadShoot  skySuperHeavyGunMoveAheadShoot
  criticalSkyMoveBehindShoot -                        skyCriticalHeavyGunMoveBehindShoot skyMachineGunMoveBehindShoot skyMachineGunMoveBehindShoot skyMachineGunMoveBehindShoot skySuperHeavyGunMoveBehindShoot
  criticalWaterFloatShoot    -                        waterCriticalHeavyGunFloatShoot    waterMachineGunFloatShoot    waterMachineGunFloatShoot    waterMachineGunFloatShoot    waterSuperHeavyGunFloatShoot
  criticalWaterSwimShoot     -                        waterCriticalHeavyGunSwimShoot     waterMachineGunSwimShoot     waterMachineGunSwimShoot     waterMachineGunSwimShoot     waterSuperHeavyGunSwimShoot
`;

/**
 * Splits the table once, when the module loads. The outer trim removes the line breaks at both
 * ends, which would otherwise become empty rows. The inner trim removes the indentation, which
 * would otherwise put an empty cell first and move the role to index 1. Any run of spaces
 * separates two cells, so the alignment is only for the reader and no name may contain a space.
 * The row for `stand` becomes "stand", "pistolStand", "heavyGunStand" and so on, seven cells in
 * all. A cell can't be left blank, because all later cells would move one column to the left; that
 * is why "-" is written out.
 */
const rows = TABLE.trim()
  .split("\n")
  .map((line) => line.trim().split(/ +/));

/** Returns the animations of one family, by role. */
export function getFamilyAnimations(family: GunFamily): readonly (readonly [AnimationRole, string])[] {
  // Cell 0 of a row holds the role, so the families begin at cell 1. "pistol" has index 0 and
  // reads cell 1, "laserGun" has index 3 and reads cell 4, and "superHeavyGun" has index 5 and
  // reads cell 6, the last one. For "laserGun", `stand` thus gives "heavyGunStand", which it
  // shares with other families, while `standShoot` gives its own "laserGunStandShoot". A name
  // outside the list would get index -1 and so cell 0, which is the role itself; the parameter's
  // type keeps such names out.
  const column = GUN_FAMILIES.indexOf(family) + 1;
  // Builds a new array in each call, in the order of the table, and leaves the parsed rows as they
  // are. Pairs marked "-" are dropped, so a caller who goes through the result never touches those
  // roles, and whatever was set for them before stays. Only the pistol has such cells, in all
  // eleven `critical` roles; the other families get a pair for every row. The cast tells the
  // compiler what the cells are but checks nothing, so the roles in the table must be spelled
  // exactly as in `AnimationRole`, and each row needs a cell for every family.
  return rows
    .map((row) => [row[0], row[column]] as [AnimationRole, string])
    .filter(([, animation]) => animation !== "-");
}
