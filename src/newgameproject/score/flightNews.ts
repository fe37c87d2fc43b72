/** What the player has just done, in a few words that lie over the flight for a moment. */
export const flightNews = { text: "", steps: Number.POSITIVE_INFINITY };

export function tellNews(text: string): void {
  flightNews.text = text;
  flightNews.steps = 0;
}

export function silenceNews(): void {
  flightNews.steps = Number.POSITIVE_INFINITY;
}
