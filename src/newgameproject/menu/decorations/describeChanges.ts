import { Clock } from "../../../platform/loop/Clock.ts";

const SHOWN = 3000;

/** Says what has come or gone just now: a balance of thousands, in its short form, doesn't show that. */
export function describeChanges(getAmount: () => number): () => string {
  let before: number | null = null;
  let words = "";
  let end = 0;
  return () => {
    const amount = Math.trunc(getAmount());
    const change = amount - (before ?? amount);
    before = amount;
    if (change !== 0) {
      words = change > 0 ? `+${change}` : String(change);
      end = Clock.now() + SHOWN;
    }
    return Clock.now() < end ? words : "";
  };
}
