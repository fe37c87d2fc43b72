/** Counts the files and code that are loading. A test that steps the game by hand waits until none are left. */
export class Downloads {
  private static underway = 0;

  static get isQuiet(): boolean {
    return Downloads.underway === 0;
  }

  static async track<T>(download: Promise<T>): Promise<T> {
    Downloads.underway++;
    try {
      return await download;
    } finally {
      Downloads.underway--;
    }
  }
}
