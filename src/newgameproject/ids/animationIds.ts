/*
 * Turns lists of animation names into functions that return the ids by name. Loading the module
 * registers nothing: a group passes its names to PlatformService.getAnimID when it is first
 * called, and from then on hands out the same record. Names in a group's second list are
 * registered by that call too, but are missing from the record. Groups may share a name such as
 * "destroyed", because getAnimID is given the name alone and not the group.
 */
import { PlatformService } from "../../platform/page/PlatformService.ts";

/**
 * Returns the ids of the animations that one kind of object plays, by their names, as in `initCrateAnimIds().idleRare`.
 * The first call works them out. `otherNames` are only registered, so that log messages can show them.
 */
function group<const Name extends string>(names: readonly Name[], otherNames: readonly string[] = []) {
  // Belongs to one group, since each call of `group` creates its own closure. It stays null until
  // that group is first asked for.
  let ids: Readonly<Record<Name, number>> | null = null;
  return (): Readonly<Record<Name, number>> => {
    // An empty record is truthy too, so even a group without keys registers its names just once.
    if (ids) return ids;
    // forEach calls getAnimID without a receiver and also passes the index and the array, so
    // getAnimID must depend on neither `this` nor a second argument.
    otherNames.forEach(PlatformService.getAnimID);
    const entries = names.map((name) => [name, PlatformService.getAnimID(name)] as const);
    // Object.fromEntries loses the literal key names, and the cast restores them. It holds because
    // `entries` has a pair for every name in the first list.
    ids = Object.fromEntries(entries) as Record<Name, number>;
    return ids;
  };
}

/**
 * Only the first list gives keys, so `initSwitchAnimIds().on` compiles and `.spring` doesn't. To
 * read one of the other names here, move it up.
 */
export const initSwitchAnimIds = group(
  ["test", "test2", "off", "on", "lever_on_idle", "lever_off_idle", "lever_on_to_off", "lever_off_to_on"],
  [
    "test3",
    "springNormal",
    "spring",
    "evilnormal",
    "evilAttck",
    "scare",
    "scareBlast",
    "in",
    "out",
    "a",
    "a_landing",
    "land",
    "stand",
    "l2R",
    "parachute_idle",
    "idle",
    "parachute_landing",
    "landing",
  ],
);

export const initFlyAnimId = group(["fly"]);
export const initTruckAnimIds = group(["walkForward"], ["destroyed", "stand"]);
export const initBombSiteAnimIds = group(["blink", "blink_loop", "destroyed", "idle", "bombDefused"]);

/**
 * Names with a dot or a hyphen can't follow a dot in code and need brackets, as in
 * `initBulletAnimIds()["airStrike1.1"]`.
 */
export const initBulletAnimIds = group(
  [
    "enemyChaser",
    "enemyBullet02",
    "cannonBall",
    "hoverBoard",
    "airStrike1.1",
    "airStrike1.2",
    "airStrike1.3",
    "playerBouncingBullet_idle",
    "playerBouncingBullet",
    "playerBouncingBullet_idle_CR",
    "playerBouncingBullet_CR",
    "airStrikeLand",
    "airStrike2_CR",
    "targetLock",
    "airStrike2.3",
    "spikyBall",
    "playerMgDrone",
    "scifiBullet11_1",
    "rocket6",
    "rocket7",
    "rocket8",
    "rocket10",
    "rocket12",
    "rocket16",
    "playerMachineGun11",
    "smallGuy_enemyBullet5",
    "rocket8_bazooka",
    "machineGun-bullet",
    "rocket16_water",
  ],
  [
    "enemyGrenade",
    "energyBall110",
    "targetMarker_start",
    "targetMarker_loop",
    "weakSpot",
    "weakSpotIdle",
    "scifiBullet6_1",
    "enemyBullet02.1",
    "helicopter1_bullet",
    "enemyGrenade4",
    "giantRobo_fireBall",
    "enemyGrenade2",
    "enemyGrenadeHelicopter",
    "enemyGrenade3",
    "scifiBullet19",
    "rocket2",
    "wreakBall",
    "scifiBullet9_1",
    "scifiBullet9_2",
    "scifiBullet10.1",
    "rocket3",
    "rocket_T5",
    "rocket4",
    "rocket5",
    "rocket15",
    "CE_comodo",
    "humanTurret_bullet",
    "submarine1_bullet",
    "submarine2_bullet",
    "scifiBullet21",
    "mother tank_bullet",
    "rocket14",
    "rocket11_ninja",
    "energyBall116",
    "energyBall118",
    "energyBall117",
    "spaceGrabberBullet_drop",
    "spaceGrabberBullet",
    "shipBoss_bullet",
    "playerMachineGun",
    "playerMachineGun3",
    "droneMachineGun",
    "playerMachineGun_impact3",
    "playerHammerGunBullet",
    "wave_small",
    "wave_medium",
    "wave_big",
  ],
);

/**
 * The first list is empty, so the returned record has no keys. Calling this matters only for
 * registering the names.
 */
export const initCamShakeIds = group(
  [],
  [
    "camShakeSmall",
    "camShakePlayerHurt",
    "camShakeTiny",
    "camShakeVeryTiny",
    "camShakeVeryVeryTiny",
    "camShakeMedium",
  ],
);

export const initBlastAnimIds = group(["idle", "blast", "afterDie"]);
export const initGuiEntryAnimIds = group(["entry", "clicked", "idle", "exit"]);
export const initLootCardAnimIds = group(["lootCardIdle", "lootCardClick"]);

/**
 * Keys are the exact names, and these spell a rarity in several ways: `idleCom` but `openCommon`,
 * `idleLegendary` but `openlegendary`. A key can't be put together from one word per rarity.
 */
export const initCrateAnimIds = group([
  "aboutToOpenCom",
  "aboutToOpenLegendary",
  "aboutToOpenRare",
  "idleCom",
  "idleLegendary",
  "idleRare",
  "openCommon",
  "openlegendary",
  "openRare",
]);

export const initShootStandIds = group(["shoot", "stand"]);

/** Added to the name of a tank. */
export const initTankRideAnimSuffixes = group(
  [
    "_shoot",
    "_destroyed",
    "_stand",
    "_walk",
    "_hurt",
    "_playerRide",
    "_playerRideToStand",
    "_standToPlayerRide",
    "_walkBackward",
    "_flip",
  ],
  ["_standToPlayerRide_enemy", "brake", "brake2"],
);

export const initControlModeIds = group(["Manual", "auto", "fly"]);
export const initHeavyGunStandId = group(["heavyGunStand"]);

export const initDroneAnimIds = group([
  "machineGunDroneFly",
  "machineGunDroneShoot",
  "heavyDroneFly",
  "heavyDroneShoot",
  "healerDroneFly",
  "healerDroneShoot",
  "healerDroneShoot2",
  "destroyed",
]);

export const initHealthBarKindIds = group(["small", "big", "bigLeft"]);

/**
 * Nine names for each of three tanks make 27, with all of T1 before T3. Both uses of `as const`
 * keep the literal types, so that `group` knows keys such as `T3_flip` instead of plain strings.
 */
const tankAnimations = (["T1", "T3", "T4"] as const).flatMap(
  (tank) =>
    [
      `${tank}_runForward`,
      `${tank}_runBackward`,
      `${tank}_stand`,
      `${tank}_shoot`,
      `${tank}_hurt`,
      `${tank}_playerRide`,
      `${tank}_playerRideToStand`,
      `${tank}_standToPlayerRide`,
      `${tank}_flip`,
    ] as const,
);

/**
 * T2 and T5 have names in the second list only. `T5_flip` can thus be shown by name after the
 * first call, but it isn't a key of the record.
 */
export const initTankAnimIds = group(
  [...tankAnimations, "destroyed"],
  [
    "T1_standToPlayerRide_enemy",
    "T2_runForward",
    "T2_stand",
    "T2_shoot",
    "T2_flip",
    "T3_standToPlayerRide_enemy",
    "T4_standToPlayerRide_enemy",
    "T5_runForward",
    "T5_stand",
    "T5_shoot_machineGun_start",
    "T5_shoot_machineGun",
    "T5_shoot_machineGun_stop",
    "T5_shoot_chaser",
    "T5_flip",
    "T5_shoot_airTarget",
  ],
);

/**
 * Registers whole paths, such as "audio/gui/appreciation/epic". The record is empty, as with the
 * camera shakes.
 */
export const initAppreciationSounds = group(
  [],
  ["awesome", "epic", "flawless", "perfect", "incredible", "welldone"].map(
    (cheer) => `audio/gui/appreciation/${cheer}`,
  ),
);

/** The animations of rides under water. The name of the ride comes before these endings. */
export const initRideAnimSuffixesA = group(
  [
    "_idle",
    "_shoot",
    "_destroyed",
    "_playerRide",
    "_hurt",
    "_playerRideToStand",
    "_standToPlayerRide",
    "_flip",
  ],
  ["_standToPlayerRide_enemy"],
);
/**
 * The same function under a second name, so both share one cached record. A name added for one
 * appears in the other.
 */
export const initRideAnimSuffixesB = initRideAnimSuffixesA;

/**
 * The keys are the three phases. The names of the single tutorials are only registered.
 */
export const initTutorialAnimIds = group(
  ["start", "loop", "end"],
  [
    "airStrike",
    "customControl",
    "gun_switching",
    "jumpToLowerPlatform",
    "switchActivation",
    "tankEntry",
    "tankExit",
    "explosive",
    "drone",
  ],
);

export const initGameOverAnimIds = group(["levelSelectClick", "levelFailedIdle", "resumeClick"], ["bg"]);

/**
 * `resumeClick` is a key here and in the game over group, and both pass the same name to
 * getAnimID.
 */
export const initPauseMenuAnimIds = group(
  [
    "control_in",
    "control_out",
    "controlIdle",
    "control_pause_in",
    "control_pause_out",
    "controlbutton1Press",
    "controlbutton2Press",
    "control_changePositionPress",
    "pauseScreenIdle",
    "pauseExit",
    "resumeClick",
    "countdown",
    "restartClick",
    "exitClick",
    "music_off",
    "music_on",
    "sound_off",
    "sound_on",
    "vibration_off",
    "vibration_on",
  ],
  [
    "leaderButtonIdle",
    "leaderButtonIdle_achivement_press",
    "leaderButtonIdle_leaderBoard_press",
    "leaderButton_off",
    "leaderButton_on",
    "pauseIdle",
    "settingIdle_controls_press",
    "settingIdle_facebook_press",
    "settingIdle_feedback_press",
    "setting_off",
    "setting_on",
    "settingIdle",
    "shopIdle_bullet_press",
    "shopIdle_live_press",
    "shop_on",
    "shopIdle",
    "shop_off",
  ],
);
