import { Clock } from "../../../platform/loop/Clock.ts";

const SHOWN = 3000;
/** Makes up for rounding errors in sums of fractions. */
const NEARLY = 0.001;

/**
 * Returns a function that describes how a balance has changed since its last call, because the balance in its short
 * form hides small changes. With `getSpent`, the total that was ever spent, it shows gains and costs separately.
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
