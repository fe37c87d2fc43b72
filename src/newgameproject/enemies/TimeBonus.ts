import type { Entity } from "../../gamemanager/entity/Entity.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { COUNT } from "../hud/countPlace.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";
import { GameMode } from "../levels/GameMode.ts";
import { ScoreManager } from "../score/ScoreManager.ts";

/** An air strike always gains at least some time. */
const AIR_STRIKE: readonly number[] = [
  FlightObjectType.AIR_STRIKE,
  FlightObjectType.AIR_STRIKE_BOMB,
  FlightObjectType.AIR_STRIKE_PLANE,
];
/** More seconds than this are written larger and in green. */
const MANY = 2;
/** The area of the clock and the number of the wave. Near them, the text stays further down. */
const CLOCK = { aside: 330, height: 30 } as const;
const TOP = 20;

/** The seconds that a time trial gains for a beaten enemy. The text rises from the enemy's place. */
export class TimeBonus extends Part {
  private readonly timer = new Timer(1);
  private readonly position = new Point();
  private seconds = 0;
  private text = "";
  private scale = 0;

  constructor(
    private readonly enemy: GameObject & { readonly isBoss: boolean },
    private readonly secondsPerHp: number,
  ) {
    super();
  }

  private get isLarge(): boolean {
    return this.seconds > MANY;
  }

  /** How many seconds the player gets for beating this enemy. */
  get promised(): number {
    return GameMode.current?.id === GameMode.TIME_TRIAL ? this.enemy.maxHp * this.secondsPerHp : 0;
  }

  grant(killer: Entity | null): void {
    const { enemy } = this;
    if (GameMode.current?.id !== GameMode.TIME_TRIAL) return;
    this.seconds = this.promised;
    if (killer && AIR_STRIKE.includes(killer.typeId)) {
      this.seconds = Math.max(this.seconds, enemy.isBoss ? 5 : 1);
    }
    ScoreManager.levelTime?.addDelay(this.seconds);
    this.text = `+${Number(this.seconds.toFixed(2))}s`;
    this.position.setXY(enemy.position.x, enemy.top);
    this.scale = 0;
    this.timer.activate();
  }

  update(): void {
    if (!this.timer.active) return;
    if (this.timer.update(1)) this.timer.deactivate();
    this.scale = Utility.lerp(this.scale, this.isLarge ? 1.8 : 1.5, 0.4);
    this.position.y -= 0.2;
  }

  paint(batch: Batch, camera: Point): void {
    if (!this.timer.active || this.seconds === 0) return;
    const font = SharedAssets.getBoosterFont();
    if (!font) return;
    const { scale, text, position } = this;
    const centre = position.x - camera.x;
    const x = centre - (font.getDrawnWidth(text) * scale) / 2;
    const top = centre > COUNT.x - CLOCK.aside ? COUNT.y + CLOCK.height : TOP;
    const y = Math.max(top, position.y - camera.y);
    const redAndBlue = this.isLarge ? 0 : 255;
    font.drawStringTinted(text, batch, x, y, redAndBlue, 255, redAndBlue, 255, scale);
  }
}
