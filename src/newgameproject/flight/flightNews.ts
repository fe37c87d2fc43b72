/** Steps that each of them stays. */
export const NEWS_STEPS = 150;

interface News {
  readonly text: string;
  readonly isLarge: boolean;
}

/** What the player has just done, in a few words that lie over the flight for a moment. */
export const flightNews = {
  text: "",
  isLarge: false,
  /** Each waits until the one before has been read. */
  waiting: [] as News[],
  steps: NEWS_STEPS,
  /** It is why the flight is lost: nothing comes after it. */
  isLast: false,
};

export function tellNews(text: string): void {
  const { waiting, isLast } = flightNews;
  if (!isLast && !waiting.some((news) => news.text === text)) waiting.push({ text, isLarge: false });
}

/** Large and at once, whatever could be read until now. */
export function tellGreatNews(text: string): void {
  if (flightNews.isLast) return;
  flightNews.waiting.unshift({ text, isLarge: true });
  flightNews.steps = NEWS_STEPS;
}

export function tellLastNews(text: string): void {
  if (flightNews.isLast) return;
  flightNews.waiting.length = 0;
  tellGreatNews(text);
  flightNews.isLast = true;
}

/** One step. */
export function updateNews(): void {
  if (flightNews.steps < NEWS_STEPS) flightNews.steps++;
  else {
    const next = flightNews.waiting.shift();
    if (!next) return;
    flightNews.text = next.text;
    flightNews.isLarge = next.isLarge;
    flightNews.steps = 0;
  }
}

/** Whether there is something to read, now or in a moment. After the last news, nothing else is to be read. */
export const hasNews = () =>
  flightNews.isLast || flightNews.steps < NEWS_STEPS || flightNews.waiting.length > 0;

export function silenceNews(): void {
  flightNews.waiting.length = 0;
  flightNews.steps = NEWS_STEPS;
  flightNews.isLast = false;
}
