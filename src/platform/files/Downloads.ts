/** Files and code on their way. A test that drives the game by hand lets time stand still until they are here. */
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
