import { dropPowerUp } from "../../gamemanager/entity/drops.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { PermanenceManager } from "../../gamemanager/permanence/PermanenceManager.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { CustomBulletManager } from "../bullets/CustomBulletManager.ts";
import { truce } from "../bullets/truce.ts";
import { type BlastSettings, DieExplosions } from "../effects/DieExplosions.ts";
import { Coin } from "../pickups/Coin.ts";
import { forEachSpawner } from "../player/attachedSpawners.ts";
import { landMusic } from "../sound/flight/LandMusic.ts";
import { MusicManager } from "../sound/MusicManager.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { BulletSpawner } from "../spawners/BulletSpawner.ts";
import type { CustomAnimSettings } from "./customAnimSettings.ts";
import { Enemy } from "./Enemy.ts";

const id = PlatformService.getAnimID;
const WRECK = id("afterDie");
/** The parts that fall out of a toy. */
const LEFTOVERS = "bolt,cog,spring";
const NO_ANIMATION = "-1";
/** The damage of a toy that takes others along. */
const BLAST = 999;
/** How far from the toy its coin may appear. */
const COIN_REACH = 100;
/**
 * For how many seconds nothing shoots after a boss fight. The boss takes a while to break, and the winner mustn't be
 * hit any more.
 */
const SECONDS_OF_TRUCE = 4;
/** The steps of one blink: half of them visible, half of them not. */
const BLINK = 12;

/** The end of a toy: how it breaks, and what it takes along. */
export class ToyEnding extends Part {
  private readonly dieAnimations: readonly number[];
  private readonly lastBlinks = new Timer(1);
  /** Explosions that blow up large toys bit by bit. */
  private readonly dieExplosions: DieExplosions;

  constructor(
    private readonly toy: Enemy,
    private readonly settings: CustomAnimSettings,
    blasts: BlastSettings,
  ) {
    super();
    this.dieExplosions = new DieExplosions(toy, blasts);
    this.dieAnimations = settings.dieAnimation.filter((name) => name !== NO_ANIMATION).map(id);
  }

  get isPlaying(): boolean {
    return this.dieAnimations.includes(this.toy.animation?.currentAnimation ?? 0);
  }

  /** True in the dark half of a blink. Toys on the ground blink before they vanish. */
  get isBlinkedOut(): boolean {
    return this.lastBlinks.active && this.lastBlinks.count % BLINK < BLINK / 2;
  }

  begin(): void {
    const { toy, settings, dieAnimations } = this;
    if (settings.killAllEnemiesOnDie) this.takeOthersAlong();
    this.fireLastShots();
    if (settings.isBoss) endBossFight();
    const animation = dieAnimations[PlatformService.getRandomInt(0, dieAnimations.length)];
    if (animation === undefined || !toy.isOnScreen()) toy.setRemove(true);
    else this.fallApart(animation);
  }

  /** Breaks the toy on the screen. */
  private fallApart(animation: number): void {
    const { toy, settings } = this;
    if (settings.resetRotationOnDie) toy.rotation = 0;
    toy.animation?.setAnimation(animation, true, 1);
    toy.hpBar = null;
    this.dieExplosions.start();
    PermanenceManager.spawnFromAnimationEvent(toy, LEFTOVERS);
    this.dropCoin();
    dropPowerUp(toy);
    if (!settings.removeBulletSpawnerOnDie) return;
    forEachSpawner(toy, (spawner) => {
      spawner.stopSpawning();
      spawner.setRemove(true);
    });
  }

  private dropCoin(): void {
    const { x, y } = this.toy.position;
    const scatter = () => PlatformService.getRandomInt(-COIN_REACH, COIN_REACH);
    Coin.createCoin(x + scatter(), y + scatter());
  }

  private fireLastShots(): void {
    const dieBulletSpawner = PolygonMap.entityByName.get(this.settings.dieBulletSpawnerToActivate);
    if (dieBulletSpawner instanceof BulletSpawner) dieBulletSpawner.fireFrom(this.toy);
  }

  private takeOthersAlong(): void {
    const { toy, settings } = this;
    for (const other of [...(PolygonMap.currentMap?.getEnemiesOnScreen() ?? [])]) {
      if (!(other instanceof Enemy) || other === toy || other.isBoss) continue;
      const distance = Utility.distanceBetweenPoints(toy.position, other.position);
      if (distance <= settings.enemyDestroyRadius) other.takeDamage(toy, BLAST);
    }
  }

  onAnimationComplete(animation: number): void {
    const { toy } = this;
    if (!this.dieAnimations.includes(animation)) return;
    if (toy.gameSkeleton?.skeleton.data.findAnimationById(WRECK) && !this.settings.moveInScreen) {
      toy.collision = null;
      toy.animation?.setAnimation(WRECK, true, -1);
      return;
    }
    toy.breakFromParent();
    if (toy.grounded && Enemy.enemyBlink) this.lastBlinks.activate();
    else toy.setRemove(true);
  }

  /** The last and biggest explosion. */
  bigBlast(): void {
    if (this.toy.isOnScreen()) this.dieExplosions.bigBlast();
  }

  update(): void {
    this.dieExplosions.update();
    if (this.lastBlinks.update(1)) this.toy.setRemove(true);
  }
}

/** Ends all shooting and all sounds after a boss fight. */
function endBossFight(): void {
  truce.begin(SECONDS_OF_TRUCE);
  // Do this before the end of their owner makes the shots explode.
  CustomBulletManager.keepTruce();
  MusicManager.fadeBehind();
  landMusic.resume(SECONDS_OF_TRUCE);
  SoundRegistry.stopAll();
}
