/*
 * Throws the player's grenade and ends it in two stages. Terrain, the top of a throw in the air or
 * another call of killBullet starts the blast; the end of the blast's animation then hands over to
 * killBullet of the base class. isExploding joins the stages: while it is set, the grenade neither
 * moves nor looks for terrain, and a further kill does nothing. initializeShot clears it, so that
 * a grenade can be thrown again.
 */
import { VFXData } from "../../../gamemanager/animation/VFXData.ts";
import { COLLIDER_OBSTRUCT_PLAYER_HAND_GRENADE } from "../../../gamemanager/collisions/colliderRoles.ts";
import { ConfigrationAttributes } from "../../../gamemanager/entity/ConfigrationAttributes.ts";
import { level } from "../../../gamemanager/entity/EntityWorld.ts";
import { players } from "../../../gamemanager/map/LevelPlayers.ts";
import { mapRects } from "../../../gamemanager/map/mapRects.ts";
import { readNumber } from "../../../platform/files/looseShapes.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { EffectKind } from "../../../skeletal/SkeletonHost.ts";
import type { BulletData } from "../BulletData.ts";
import { BulletKind } from "../BulletKind.ts";
import { bulletTerrain } from "../bulletTerrain.ts";
import { FigureShot } from "../FigureShot.ts";
import { Side } from "../Side.ts";
import { moveBullet } from "./moveBullet.ts";

const id = PlatformService.getAnimID;
/**
 * killBullet picks by Number(isCritical), so the plain blast has to stay at index 0 and the
 * critical one at index 1.
 */
const BLASTS = [id("playerGrenadeDie"), id("playerGrenadeDie_CR")] as const;
/** The animations of a thrown grenade and the effects of its blast. */
const looks = new ConfigrationAttributes("Configs/GameObjects/Bullets/PlayerBullets/PlayerHandGrenade.csv");

/**
 * Explodes where it touches something, and hurts everything around. In the air there is no ground to fall on, so it
 * goes off at the highest point of its throw.
 */
export class PlayerHandGrenade extends FigureShot {
  private isExploding = false;

  protected override initializeShot(data: BulletData): void {
    super.initializeShot(data);
    const { damage, criticalDamage } = this.kind.config;
    const look = data.isCritical ? "grenadeCriticalAnimationName" : "grenadeAnimationName";
    this.showAnimation(id(looks.texts.getOrDefault(look, this.kind.traits.animation)));
    this.damage = data.isCritical ? criticalDamage : damage;
    this.resetHP(this.damage);
    this.velocity.setXY(data.velocityX, data.velocityY);
    this.rotation = 0;
    this.isExploding = false;
  }

  protected override updateBullet(): void {
    if (this.isExploding) return;
    moveBullet(this);
    // y grows downwards, so a positive speed means that the climb is over. moveBullet adds gravity
    // after it moves the grenade, so this is noticed before the first step down, and the blast
    // sits at the top itself.
    if (this.velocity.y > 0 && players.current?.isInAir()) this.killBullet();
  }

  protected override checkForTerrain(): void {
    if (this.isExploding || !bulletTerrain.findHit(this)) return;
    // Has to come before killBullet, because showBlast reads it to choose between the ground's
    // blast and the air's.
    this.grounded = true;
    this.killBullet();
  }

  /** Starts the blast. The grenade is removed when the blast ends. */
  override killBullet(): void {
    if (this.isExploding) return;
    this.isExploding = true;
    this.showBlast();
    this.showAnimation(BLASTS[Number(this.isCritical)]!, 1);
    this.velocity.setXY(0, 0);
  }

  private showBlast(): void {
    const { texts } = looks;
    const place = this.grounded ? "groundHitBlast" : "airBlast";
    // A critical grenade on the ground under water gives groundHitBlastCriticalWater. Its size
    // comes from groundHitBlastCriticalWaterScale, or is 1 without that key. If there is no
    // current level, the name ends in Land.
    const kind = `${place}${this.isCritical ? "Critical" : ""}${level.current?.isUnderWater() ? "Water" : "Land"}`;
    const effect = VFXData.parse(texts.get(kind), EffectKind.SKELETON_ADDITIVE);
    const scale = readNumber(texts.getOrDefault(`${kind}Scale`, "1"));
    if (effect) VFXData.createVFX(effect, this.position, { caller: this, scale });
    this.impact.bang();
  }

  /**
   * Calls the base class directly, as this class's own killBullet returns at once while
   * isExploding is set.
   */
  override animationStateComplete(): void {
    super.killBullet();
  }

  protected override checkForRemove(): void {
    if (!mapRects.update.overlaps(this.edges)) this.setRemove(true);
  }
}

export const playerHandGrenades = new BulletKind({
  name: "PlayerHandGrenade",
  typeId: 619,
  side: Side.PLAYER,
  pool: "handGrenadePool",
  file: "PlayerBullets/PlayerHandGrenade.csv",
  figure: "playerBullets",
  animation: "playerGrenade",
  stoppedBy: COLLIDER_OBSTRUCT_PLAYER_HAND_GRENADE,
  explodes: true,
  alwaysBursts: true,
  keepsToScreen: true,
  make: (kind) => new PlayerHandGrenade(kind),
});
