/*
 * Shows effects of light from one shared pool and reports their events and their end to the entity
 * that asked for them. Loading the module registers a maker for EffectKind.SKELETON_ADDITIVE,
 * which passes the animation id in a VFXData, a place and the settings on to the pool. The pool is
 * filled when a level begins and emptied by the hook for the "level" phase, so these two belong
 * together. The class itself adds only what differs from LayeredVFX: its skeletons, its pool, the
 * choice of a layer and the calls back to the caller.
 */
import { EffectPool } from "../../gamemanager/animation/EffectPool.ts";
import type { VFX } from "../../gamemanager/animation/VFX.ts";
import { type EffectOrigin, type EffectSettings, VFXData } from "../../gamemanager/animation/VFXData.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { AnimationEvent } from "../../skeletal/AnimationEventListener.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { AdditiveObjectManager } from "./AdditiveObjectManager.ts";
import { LayeredVFX } from "./LayeredVFX.ts";

const ADDITIVE_VFX_TYPE = 423;
const POOL_SIZE = 24;
/** The number of the layer for effects. It is right above the player if the map has no layers of its own. */
const LAYER = 1;
/**
 * The method is called here without its class, so this works only as long as getAnimID doesn't use
 * `this`.
 */
const id = PlatformService.getAnimID;

/** An effect of light, such as a hit, a flash or an explosion. */
export class AdditiveVFX extends LayeredVFX {
  /**
   * The text in the call decides which animation is meant, not the name of the constant, and the
   * two can differ. The ids are worked out once, when the class is loaded, and are what
   * createAdditiveVFX takes as its type.
   */
  static readonly WEAK_SPOT_1 = id("weakSpot1");
  static readonly BOSS_MUZZLE_3 = id("bossMuzzle3");
  static readonly BOSS_MUZZLE_6 = id("bossMuzzle6");
  static readonly BOSS_MUZZLE_7 = id("bossMuzzle7");
  static readonly BOSS_MUZZLE_8 = id("bossMuzzle8");
  static readonly BOSS_MUZZLE_RAY = id("bossMuzzleRay");
  static readonly BOSS_RAY_MUZZLE1_ORANGE = id("bossRayMuzzle1_orange");
  static readonly BOSS_RAY_MUZZLE1_SCORPIO = id("bossRayMuzzle1_scorpio");
  /**
   * The spelling of the text is part of the name that is looked up. Changing it here alone would
   * ask for the id of another name.
   */
  static readonly BOSS_RAY_MUZZLE1_PURPLE = id("bossRayMuzzle1_parpul");
  static readonly BOSS_RAY_MUZZLE2_ORANGE = id("bossRayMuzzle2_orange");
  static readonly BOSS_RAY_MUZZLE2_SCORPIO = id("bossRayMuzzle2_scorpio");
  static readonly BOSS_RAY_MUZZLE2_PURPLE = id("bossRayMuzzle2_parpul");
  static readonly DASH = id("dash");
  static readonly ENERGY_BALL_8 = id("energyBall8");
  static readonly ENERGY_BALL_9 = id("energyBall9");
  static readonly ENERGY_BALL_106 = id("energyBall106");
  static readonly ENERGY_BALL_10 = id("energyBall106");
  static readonly ENERGY_BALL_11 = id("energyBall11");
  static readonly ENERGY_BALL_13 = id("energyBall13");
  static readonly ENERGY_BALL_14 = id("energyBall14");
  static readonly ENERGY_BALL_19 = id("energyBall19");
  static readonly ENERGY_BALL_26 = id("energyBall26");
  static readonly ENERGY_BALL_27 = id("energyBall27");
  static readonly ENERGY_BALL_74 = id("energyBall74");
  static readonly ENERGY_BALL_82 = id("energyBall82");
  /**
   * The three BIKE constants differ only in the number at the end of the text: none for FAT, 68
   * for BIG and 14 for SMALL.
   */
  static readonly ENERGY_BALL_IMPACT_BIKE_FAT = id("energyBall_impact");
  static readonly ENERGY_BALL_IMPACT_BIKE_BIG = id("energyBall_impact68");
  static readonly ENERGY_BALL_IMPACT_BIKE_SMALL = id("energyBall_impact14");
  static readonly ANT_TANK_ENERGY_BALL_1 = id("antTank_energyBall1");
  static readonly BUG_BOSS_ENERGY_BALL_12 = id("bugBoss_energyBall12");
  static readonly ENERGY_STORE_1 = id("energyStore1");
  static readonly ENERGY_STORE_2 = id("energyStore2");
  static readonly ENERGY_STORE_5 = id("energyStore5");
  static readonly ENERGY_STORE_6 = id("energyStore6");
  static readonly FIRE_BALL_1 = id("fireBall1");
  static readonly IMPACT = id("impact");
  static readonly IMPACT_5 = id("impact5");
  static readonly KOMODO_LASER_IMPACT = id("komodo_laserImpact");
  /**
   * The dot belongs to the animation's name. An identifier can't contain one, so the constant has
   * an underscore there.
   */
  static readonly IMPACT_21_1 = id("impact21.1");
  static readonly ENERGY_BALL_9_IMPACT = id("energyBall_impact9");
  static readonly WALL_MACHINE_IMPACT = id("wallMachineGun_impact");
  static readonly COMODO_YELLOW_IMPACT = id("comodoYellow_impact");
  static readonly IMPACT_22 = id("impact22");
  static readonly IMPACT_23 = id("impact23");
  static readonly IMPACT_26_1 = id("impact26.1");
  static readonly IMPACT_26_2 = id("impact26.2");
  static readonly IMPACT_26_3 = id("impact26.3");
  static readonly IMPACT_32 = id("impact32");
  /**
   * Unlike IMPACT_32, this one belongs to the "energyBall_impact" names, as do IMPACT_54,
   * IMPACT_62 and IMPACT_65 further down.
   */
  static readonly IMPACT_43 = id("energyBall_impact43");
  static readonly IMPACT_33_WALL_CRAWLER = id("impact33_wallCrawler");
  static readonly IMPACT_METAL_BODY = id("impact_metalBody");
  static readonly FLYINGBOT_1_IMPACT = id("flyingBot1-1_impact6");
  static readonly FLYINGBOT_2_IMPACT = id("flyingBot1-2_impact6");
  static readonly HELICOPTER_1_IMPACT = id("helicopter1_impact6");
  static readonly ROBOT_WITH_SHIELD_IMPACT_6 = id("robotWithShield_impact6");
  static readonly T5_MG_IMPACT_6 = id("t5_MG_impact6");
  static readonly T5_IMPACT = id("t5Impact");
  static readonly WALL_TURRET_IMPACT_6 = id("wallTurret_impact6");
  static readonly WALL_TURRET_IMPACT_22 = id("wallTurret_impact22");
  static readonly HUMAN_TURRET_IMPACT_6 = id("humanTurret_impact6");
  static readonly SUBMARINE_1_IMPACT_6 = id("submarine1_impact6");
  static readonly SUBMARINE_2_IMPACT_6 = id("submarine2_impact6");
  static readonly ANT_TANK_IMPACT_6 = id("antTank_impact6");
  static readonly ANT_TANK_IMPACT_22 = id("antTank_impact22");
  static readonly ANT_TANK_MUZZLE_5 = id("antTank_muzzle5");
  static readonly BUG_BOSS_IMPACT_21 = id("bugBoss_impact21");
  static readonly DANCINGBOT_IMPACT_22 = id("dancingbot_impact22");
  static readonly CRAWLER_IMPACT_6 = id("crawler_impact6");
  /**
   * The space is part of this name, although the text for MOTHER_TANK_MUZZLE is written without
   * one.
   */
  static readonly MOTHERTANK_IMPACT6 = id("mother tank_impact6");
  static readonly JET_11 = id("jet11");
  static readonly MACHINE_GUN = id("machineGun");
  static readonly MUZZLE_14 = id("muzzle14");
  static readonly MUZZLE_15 = id("muzzle15");
  static readonly AERIAL_IMPACT = id("aerialAi_impact");
  static readonly AERIAL_ENERGY_BALL = id("aerialAi_energyBall");
  static readonly MUZZLE_16 = id("muzzle16");
  static readonly MUZZLE_23 = id("muzzle23");
  static readonly MUZZLE_24 = id("muzzle24");
  static readonly MUZZLE_25 = id("muzzle25");
  static readonly MUZZLE_26 = id("muzzle26");
  static readonly MOTHER_TANK_MUZZLE = id("motherTank_muzzle");
  static readonly TELEPORT = id("teleport");
  static readonly WEAK_SPOT_6 = id("weakSpot6");
  static readonly FORM_CHANGING = id("formChanging");
  static readonly FORM_CHANGING_1 = id("formChanging1");
  static readonly FORM_CHANGING_2 = id("formChanging2");
  static readonly FORM_CHANGING_3 = id("formChanging3");
  static readonly FORM_CHANGING_4 = id("formChanging4");
  static readonly ARROW_1 = id("arrow_1");
  static readonly ARROW_5 = id("arrow_5");
  static readonly ARROW_MULTI = id("arrow_multi");
  static readonly GROUND_RAY_1 = id("groundRay1");
  static readonly WAVE = id("wave");
  static readonly IMPACT_10 = id("impact10");
  static readonly PLAYER_POWER_UP = id("playerPowerUp");
  /**
   * The texts of both ZODIAC_BOSS constants begin with "shipBoss", so search for that when looking
   * for their animations.
   */
  static readonly ZODIAC_BOSS_IMPACT = id("shipBoss_impact");
  static readonly ZODIAC_BOSS_MUZZLE = id("shipBoss_muzzle");
  static readonly DANCING_BOT_BOUNCE_IMPACT = id("dancingBot_BounceImpact");
  static readonly SCORPIO_ENERGY_STORE = id("scorpio_energyStore");
  static readonly BOSS_RAY_MUZZLE_1_PARPUL_IMPACT = id("bossRayMuzzle1_parpul_impact");
  /**
   * The underscore at the start is part of the name, as it is for the respawn, box and card
   * effects below.
   */
  static readonly POWER_UP_BREAK = id("_powerUpBrk");
  static readonly RANK_UP_BAR_EFFECT = id("rankUP_effect");
  static readonly AERIAL_AIIMPACT_22 = id("aerialAi_impact22");
  static readonly AERIAL_AI_BOSS_MUZZLE_5 = id("aerialAi_bossMuzzle5");
  static readonly DASH_UP = id("dashUp");
  static readonly HUMAN_MG_IMPACT_6 = id("humanMG_impact6");
  static readonly HUMAN_MG_IMPACT_7 = id("fatGuyBullet_impact");
  static readonly BOSS_BULLET = id("bossBullet");
  static readonly PLAYER_LASER_MUZZLE = id("playerLaser_muzzle");
  static readonly RESPAWN_VFX = id("_respawn");
  static readonly BOX = id("_boxOpen");
  static readonly VIP_BOX = id("_boxOpenVIP");
  static readonly PLAYER_HAMMER_GUN_IMPACT = id("playerHammerGun_impact");
  static readonly IMPACT_54 = id("energyBall_impact54");
  static readonly IMPACT_65 = id("energyBall_impact65");
  static readonly IMPACT_62 = id("energyBall_impact62");
  static readonly CARD_LEGENDARY = id("_cardLegendary");
  static readonly CARD_COMMON = id("_cardCom");
  static readonly CARD_EPIC = id("_cardEpic");
  static readonly CARD_RARE = id("_cardRare");
  static readonly BOSS_BULLET_IMPACT = id("bossBullet_impact");
  static readonly DANCING_BOT_SHOOT_IMPACT = id("dancingBot_impact");

  /**
   * The pool gets a function instead of finished effects, so the constructor runs only when the
   * pool calls for a new one. That matters because the class is still being set up at this point.
   */
  static override readonly pool = new EffectPool("AdditiveVFX", POOL_SIZE, () => new AdditiveVFX());

  constructor() {
    super(SharedAssets.loadAdditiveVfxSkeletons(false), ADDITIVE_VFX_TYPE);
  }

  static initAdditiveVFXPool(): void {
    AdditiveVFX.pool.fill();
  }

  /**
   * The result can be null, so callers have to cope with an effect that doesn't appear.
   * ExplosionFrame, for example, then falls back to a fixed size.
   */
  static createAdditiveVFX(type: number, at: EffectOrigin, settings: EffectSettings): VFX | null {
    return AdditiveVFX.pool.play(type, at, settings);
  }

  /**
   * Inherited code that asks for the pool through this method gets the one of this class and not
   * that of LayeredVFX.
   */
  protected override getPool(): EffectPool {
    return AdditiveVFX.pool;
  }

  /**
   * Falls back step by step: with a single manager in the list, managers[1] is undefined and
   * managers[0] is taken. With an empty list the result is null, so there is no layer to join.
   */
  protected override chooseLayer(): AdditiveObjectManager | null {
    const { managers } = AdditiveObjectManager;
    return managers[LAYER] ?? managers[0] ?? null;
  }

  /**
   * Passes the effect itself along with the animation, so that a caller with several effects can
   * tell which one has ended.
   */
  protected override tellEnd(caller: Entity, animation: number): void {
    caller.onAdditiveVFXComplete(this, animation);
  }

  /**
   * An effect without a caller drops its events silently.
   */
  override animationEvent(event: Readonly<AnimationEvent>): void {
    this.caller?.onAdditiveVFXEvent(this, event);
  }
}

// This runs as a side effect of loading the module. Until then, no maker from here stands behind
// additive effects, so the module must be imported even where nobody names the class.
VFXData.registerMaker(EffectKind.SKELETON_ADDITIVE, (data, at, settings) =>
  AdditiveVFX.createAdditiveVFX(data.skeletonAdditiveVFX, at, settings),
);
// Outside a level, `isLevel` is false and the pool isn't filled.
registerMapPart({ place: "effects", begin: ({ isLevel }) => isLevel && AdditiveVFX.initAdditiveVFXPool() });
registerStatics({
  name: "AdditiveVFX",
  phase: "level",
  // Counterpart of the filling above. The pool object itself stays, since it is a static of the
  // class, and the next level fills it again.
  _deallocateStatic: () => AdditiveVFX.pool.empty(),
});
