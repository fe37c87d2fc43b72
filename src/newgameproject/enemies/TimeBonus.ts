import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { GameMode } from "../levels/GameMode.ts";
import { ScoreManager } from "../score/ScoreManager.ts";

/** An air strike always gains some time: its bombs and the plane that drops them. */
const AIR_STRIKE_TYPES = [337, 115, 312];
const LEAST = { boss: 5, others: 1 };
const LARGE = 2;

/** Seconds that a time trial gains for a beaten enemy; they rise from where it was. */
export class TimeBonus {
  private readonly timer = new Timer(1);
  private readonly position = new Point();
  private seconds = 0;
  private text = "";
  private scale = 0;

  constructor(
    private readonly enemy: GameObject & { readonly isBoss: boolean },
    private readonly secondsPerHp: number,
  ) {}

  grant(killer: Entity | null): void {
    const { enemy } = this;
    if (GameMode.current?.id !== GameMode.TIME_TRIAL) return;
    const least =
      killer && AIR_STRIKE_TYPES.includes(killer.typeId) ? LEAST[enemy.isBoss ? "boss" : "others"] : 0;
    const bonus = Math.max(enemy.maxHp * this.secondsPerHp, least);
    ScoreManager.levelTime?.addDelay(bonus);
    this.seconds = bonus;
    this.text = `+${Number(bonus.toFixed(2))}s`;
    this.position.setXY(enemy.position.x, enemy.top);
    this.scale = 0;
    this.timer.activate();
  }

  update(): void {
    if (this.timer.update(1)) this.timer.deactivate();
  }

  paint(batch: Batch, camera: Point): void {
    if (!this.timer.active || this.seconds === 0) return;
    const isLarge = this.seconds > LARGE;
    this.scale = Utility.lerp(this.scale, isLarge ? 1.8 : 1.5, 0.4);
    this.position.y -= 0.2;
    const font = SharedAssets.getBoosterFont();
    if (!font) return;
    const { scale, text, position } = this;
    const x = position.x - camera.x - (font.getDrawnWidth(text) * scale) / 2;
    const othersThanGreen = isLarge ? 0 : 255;
    font.drawStringTinted(
      text,
      batch,
      x,
      position.y - camera.y,
      othersThanGreen,
      255,
      othersThanGreen,
      255,
      scale,
    );
  }
}
