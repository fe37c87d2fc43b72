interface Wishes {
  readonly priority?: RequestPriority;
  /** Receives the number of bytes that have arrived. Each try counts from 0. */
  readonly tell?: (bytes: number) => void;
}

/**
 * Seconds without a byte of any file after which the connection counts as dead. A single silent file may just be
 * waiting for the others.
 */
const PATIENCE = 15;

/**
 * Fetches all files, so that every download fails in the same way: after several tries in which the server refused, the
 * connection went dead, or the answer wasn't the file.
 */
export class FileFetcher {
  /** The pauses before the second try and each further one, in milliseconds. */
  static retryPauses: readonly number[] = [300, 1500];

  private static readonly underway = new Set<AbortController>();
  private static silentSeconds = 0;
  private static timer: ReturnType<typeof setInterval> | undefined;

  /**
   * Fetches a file. `read` has to throw if it gets anything but the file. If all tries fail, the last failure is
   * thrown.
   */
  static fetch<T>(
    address: string,
    read: (file: ArrayBuffer) => T | Promise<T>,
    wishes: Wishes = {},
  ): Promise<T> {
    return FileFetcher.insist(async () => read(await FileFetcher.receive(address, wishes)));
  }

  /** Loads code. The browser fetches code itself and never gives up, so a try that takes too long counts as failed. */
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

  /** Counts seconds instead of reading the clock, because the clock jumps when a device wakes up. */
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
