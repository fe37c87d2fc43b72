/** Reads a packaged file piece by piece. */
export abstract class FileReader {
  abstract close(): void;
  /** The next line followed by a line feed, or null at the end of the file. */
  abstract readLine(): string | null;
}
