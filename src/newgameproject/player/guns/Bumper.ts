import type { GameObject } from "../../../gamemanager/entity/GameObject.ts";
import { Timer } from "../../../gamemanager/Timer.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";
import { MeleeKillStats } from "../../score/MeleeKillStats.ts";
import { InformationUnit } from "../../shop/InformationUnit.ts";
import type { PlayerBody } from "../PlayerBody.ts";

/** How many hit points one point of damage in the shop is worth. */
const STRENGTH = 20;
/** Without this pause, a toy that touches the plane would be hit in every step. */
const SECONDS_BETWEEN_HITS = 0.5;

/** The weapon at the plane's nose, which hits enemies that touch the plane. */
export class Bumper {
  private readonly pause = new Timer(SECONDS_BETWEEN_HITS);
  private readonly damage: number;
  private readonly luck: number;
  private readonly luckyHit: number;

  constructor(item: string) {
    const [damage = 0, luck = 0, luckyHit = 100] = [0, 1, 2].map((attribute) =>
      Number(InformationUnit.getItem(item)?.getAttributeValue(attribute) ?? 0),
    );
    this.damage = damage * STRENGTH;
    this.luck = luck / 100;
    this.luckyHit = luckyHit / 100;
  }

  update(timeScale: number): void {
    if (this.pause.update(timeScale)) this.pause.deactivate();
  }

  hit(player: PlayerBody, other: GameObject): void {
    if (this.pause.active || !player.isFlying() || this.damage === 0) return;
    this.pause.activate();
    const isLucky = PlatformService.getRandomFloat(0, 1) < this.luck;
    const wasAlive = other.hp > 0;
    other.takeDamage(player, isLucky ? this.damage * this.luckyHit : this.damage);
    if (other.isEnemy && wasAlive && other.hp <= 0) MeleeKillStats.countMeleeKill();
  }
}
