/** How many steps each piece of news is shown. */
export const NEWS_STEPS = 150;

interface News {
  readonly text: string;
  readonly isLarge: boolean;
}

/** Short messages about what the player has just done. Each lies over the flight for a moment. */
export const flightNews = {
  text: "",
  isLarge: false,
  /** News that waits until the one before has been read. */
  waiting: [] as News[],
  steps: NEWS_STEPS,
  /** True after the news that says why the flight is lost. No other news follows it. */
  isLast: false,
};

export function tellNews(text: string): void {
  const { waiting, isLast } = flightNews;
  if (!isLast && !waiting.some((news) => news.text === text)) waiting.push({ text, isLarge: false });
}

/** Shows large news at once, in place of the current one. */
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

/** One step of the game. */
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

/**
 * True if there is news on the screen or about to come. Always true after the last news, so that no hint follows it.
 */
export const hasNews = () =>
  flightNews.isLast || flightNews.steps < NEWS_STEPS || flightNews.waiting.length > 0;

export function silenceNews(): void {
  flightNews.waiting.length = 0;
  flightNews.steps = NEWS_STEPS;
  flightNews.isLast = false;
}
