/** Steps that each of them stays. */
export const NEWS_STEPS = 150;

/** What the player has just done, in a few words that lie over the flight for a moment. */
export const flightNews = {
  text: "",
  /** Waits until the one before has been read. */
  next: "",
  steps: NEWS_STEPS,
  /** It is why the flight is lost: it stands large, and nothing comes after it. */
  isLast: false,
};

export function tellNews(text: string): void {
  if (!flightNews.isLast) flightNews.next = text;
}

/** At once, whatever could be read until now. */
export function tellLastNews(text: string): void {
  flightNews.next = text;
  flightNews.steps = NEWS_STEPS;
  flightNews.isLast = true;
}

/** One step. Answers whether there is something to read. */
export function updateNews(): boolean {
  if (flightNews.steps < NEWS_STEPS) flightNews.steps++;
  else if (flightNews.next !== "") {
    flightNews.text = flightNews.next;
    flightNews.next = "";
    flightNews.steps = 0;
  }
  return flightNews.steps < NEWS_STEPS;
}

export function silenceNews(): void {
  flightNews.next = "";
  flightNews.steps = NEWS_STEPS;
  flightNews.isLast = false;
}
