import { Clock } from "../../../platform/loop/Clock.ts";

const SHOWN = 3000;
/** Sums of fractions are never quite right. */
const NEARLY = 0.001;

/**
 * Says what has come and what has gone since the last look: a balance of thousands, in its short form, doesn't show that.
 * Who knows how much was ever spent can tell the two apart, also after a flight that has brought less than it cost.
 */
export function describeChanges(getAmount: () => number, getSpent = () => 0): () => string {
  let before: { readonly amount: number; readonly spent: number } | null = null;
  let words = "";
  let end = 0;
  return () => {
    const now = { amount: getAmount(), spent: getSpent() };
    const { amount, spent } = before ?? now;
    before = now;
    const lost = now.spent - spent;
    const change = Math.floor(now.amount - amount + lost + NEARLY);
    if (change !== 0 || lost !== 0) {
      words = [change, -lost].filter(Boolean).map(sign).join("  ");
      end = Clock.now() + SHOWN;
    }
    return Clock.now() < end ? words : "";
  };
}

const sign = (change: number) => (change > 0 ? `+${change}` : String(change));
