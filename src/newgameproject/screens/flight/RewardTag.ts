import { GameGlobals } from "../../../gamemanager/GameGlobals.ts";
import { drawTextAtBone, makeFigure, needBone, paintFigure } from "../../../gamemanager/gui/figures.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../../platform/graphics/screen.ts";
import { SkeletonResources } from "../../../skeletal/SkeletonResources.ts";

/** "cash" and "gold" are prizes. "toys" are the coins for beaten toys. */
type RewardKind = "cash" | "gold" | "toys";

export type Reward = readonly [kind: RewardKind, amount: number];

/** The tag's place beside the board. */
const [X, Y] = [SCREEN_CENTER_X + 452, SCREEN_CENTER_Y - 60];
/**
 * The steps in which the amounts count up. This starts at once, because a player who reads on could mistake the first
 * number for the last.
 */
const [FROM, TO] = [8, 66];

/** A tag that shows what the player has earned in a flight. The amounts count up. */
export class RewardTag {
  private readonly figure = makeFigure(
    null,
    new SkeletonResources("Images/GUI/LevelClearScreen/reward", 1),
    X,
    Y,
  );
  private readonly bones = [0, 1, 2].map((row) => needBone(this.figure, `amount${row}`));
  private rewards: readonly Reward[] = [];
  private texts: string[] = [];
  private steps = 0;

  show(rewards: readonly Reward[]): void {
    this.rewards = rewards.filter(([, amount]) => amount > 0);
    if (this.rewards.length === 0) return;
    this.figure.showPart("tag", String(this.rewards.length));
    for (const row of this.bones.keys()) this.figure.showPart(`sign${row}`, this.rewards[row]?.[0] ?? null);
    this.figure.setAnimationByName("counting", 1);
    this.steps = 0;
    this.count();
  }

  private count(): void {
    const part = Math.min(1, Math.max(0, (this.steps - FROM) / (TO - FROM)));
    this.texts = this.rewards.map(([, amount]) => `+${Math.round(amount * part)}`);
  }

  update(): void {
    if (this.rewards.length === 0) return;
    this.figure.update();
    if (this.steps++ < TO) this.count();
  }

  paint(batch: Batch): void {
    if (this.rewards.length === 0) return;
    paintFigure(batch, this.figure);
    if (this.steps < FROM) return;
    for (const [row, bone] of this.bones.entries())
      drawTextAtBone(batch, GameGlobals.defaultFont, this.texts[row] ?? "", bone);
  }
}
