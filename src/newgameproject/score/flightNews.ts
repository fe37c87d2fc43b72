/** Steps that each of them stays. */
export const NEWS_STEPS = 150;

/** What the player has just done, in a few words that lie over the flight for a moment. */
export const flightNews = {
  text: "",
  isLarge: false,
  /** Waits until the one before has been read. */
  next: "",
  isNextLarge: false,
  steps: NEWS_STEPS,
  /** It is why the flight is lost: nothing comes after it. */
  isLast: false,
};

function announce(text: string, isLarge: boolean): void {
  if (flightNews.isLast) return;
  flightNews.next = text;
  flightNews.isNextLarge = isLarge;
}

export function tellNews(text: string): void {
  announce(text, false);
}

/** Large and at once, whatever could be read until now. */
export function tellGreatNews(text: string): void {
  announce(text, true);
  if (!flightNews.isLast) flightNews.steps = NEWS_STEPS;
}

export function tellLastNews(text: string): void {
  tellGreatNews(text);
  flightNews.isLast = true;
}

/** One step. Answers whether there is something to read. */
export function updateNews(): boolean {
  if (flightNews.steps < NEWS_STEPS) flightNews.steps++;
  else if (flightNews.next !== "") {
    flightNews.text = flightNews.next;
    flightNews.isLarge = flightNews.isNextLarge;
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
