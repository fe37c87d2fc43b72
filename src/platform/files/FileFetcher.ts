interface Wishes {
  readonly priority?: RequestPriority;
  /** Hears how many bytes are here. Each try counts anew. */
  readonly tell?: (bytes: number) => void;
}

/** After so many seconds without a byte of any file the line is dead. A single one may just be waiting for the others. */
const PATIENCE = 15;

/**
 * Fetches files for everybody, so that a download fails in one way only: after several tries, in which the server
 * refused, the line went dead, or what came was not the file.
 */
export class FileFetcher {
  /** Pauses before the second and each further try, in milliseconds. */
  static retryPauses: readonly number[] = [300, 1500];

  private static readonly underway = new Set<AbortController>();
  private static silentSeconds = 0;
  private static timer: ReturnType<typeof setInterval> | undefined;

  /** `read` throws when it was given something else than the file. The last try's failure is thrown. */
  static fetch<T>(
    address: string,
    read: (file: ArrayBuffer) => T | Promise<T>,
    wishes: Wishes = {},
  ): Promise<T> {
    return FileFetcher.insist(async () => read(await FileFetcher.receive(address, wishes)));
  }

  /** The browser itself fetches code, and never breaks off: a try that takes too long has failed. */
  static fetchCode<T>(load: () => Promise<T>): Promise<T> {
    return FileFetcher.insist(() => Promise.race([load(), failLate()]));
  }

  private static async insist<T>(attempt: () => Promise<T>): Promise<T> {
    for (const pause of FileFetcher.retryPauses) {
      try {
        return await attempt();
      } catch {
        await new Promise((resume) => setTimeout(resume, pause));
      }
    }
    return attempt();
  }

  private static async receive(address: string, { priority = "auto", tell }: Wishes): Promise<ArrayBuffer> {
    const { underway } = FileFetcher;
    const controller = new AbortController();
    underway.add(controller);
    FileFetcher.silentSeconds = 0;
    FileFetcher.timer ??= setInterval(FileFetcher.listen, 1000);
    try {
      const response = await fetch(address, { priority, signal: controller.signal });
      if (!response.ok) throw new Error(`${response.status} ${response.statusText}`);
      let bytes = 0;
      const counter = new TransformStream<Uint8Array, Uint8Array>({
        transform(chunk, stream) {
          FileFetcher.silentSeconds = 0;
          bytes += chunk.length;
          tell?.(bytes);
          stream.enqueue(chunk);
        },
      });
      return await new Response(response.body?.pipeThrough(counter)).arrayBuffer();
    } finally {
      underway.delete(controller);
      if (underway.size === 0) {
        clearInterval(FileFetcher.timer);
        FileFetcher.timer = undefined;
      }
    }
  }

  /** Counts seconds instead of reading the clock, which jumps when a device wakes up. */
  private static listen(): void {
    FileFetcher.silentSeconds++;
    if (FileFetcher.silentSeconds < PATIENCE) return;
    for (const controller of FileFetcher.underway) controller.abort(new Error("The line is dead."));
  }
}

const failLate = () =>
  new Promise<never>((_, fail) => {
    setTimeout(() => fail(new Error("The line is dead.")), PATIENCE * 1000);
  });
