/** Tags of log lines: single bits, so that a mask can choose among them. */
export const LogTag = {
  INFO: 1,
  WARNING: 2,
  ERROR: 4,
  CAMERA: 8,
  FILE_SIZE_WARNING: 16,
  SOUND: 32,
  ENGINE: 64,
  AD_MANAGER: 128,
} as const;

const PREFIXES: ReadonlyMap<number, string> = new Map([
  [LogTag.INFO, "[INFO] "],
  [LogTag.WARNING, "[WARNING] "],
  [LogTag.ERROR, "[ERROR] "],
  [LogTag.CAMERA, "[CAMERA] "],
  [LogTag.FILE_SIZE_WARNING, "[FILE SIZE WARNING] "],
  [LogTag.SOUND, "[SOUND] "],
  [LogTag.ENGINE, "[ENGINE] "],
  [LogTag.AD_MANAGER, "[AD_MANAGER] "],
]);

/** How a report of broken game data is shown; reports of other kinds aren't. */
export const ReportKind = { SILENT: 0, DIALOG: 1, TOAST: 3 } as const;

/** The developers' log and switches. Every folder writes here, so it lies in the lowest; what shows it is in debug/. */
export class Debug {
  /** The top-level switch of the developer tools. Without it nothing is logged but failures. */
  static isDebugActive = false;
  /** Tags that are recorded: all but CAMERA and FILE_SIZE_WARNING. */
  static logFilter = 231;
  /** The developers' own display of log lines, when it is loaded. */
  static logger: ((line: string) => void) | null = null;
  /** On development pages, where the game's data are made, what they lack is told. */
  static tellsMissing = false;
  /** Tells of broken game data. */
  static reportGameError: (message: string, kind: number) => void = () => {};
  private static readonly options = new Map<string, boolean>();
  private static readonly repeatedFailures = new Set<string>();
  private static readonly warnings = new Set<string>();

  /** What a logged line begins with. */
  static tagPrefix(tag: number): string {
    return PREFIXES.get(tag) ?? "";
  }

  static log(message: string, tag: number = LogTag.WARNING): void {
    if (!Debug.isDebugActive || (tag & Debug.logFilter) === 0) return;
    const line = Debug.tagPrefix(tag) + message;
    console.info(line);
    Debug.logger?.(line);
  }

  static printException(tag: string, failure: unknown): void {
    Debug.printFailure(tag, failure, "Exception");
  }

  static printThrowable(tag: string, failure: unknown): void {
    Debug.printFailure(tag, failure, "THROWABLE");
  }

  /** For whatever runs in every step: a failure that comes back is told once, and fills no log. */
  static printRepeated(tag: string, failure: unknown): void {
    const known = `${tag}: ${failure}`;
    if (Debug.repeatedFailures.has(known)) return;
    Debug.repeatedFailures.add(known);
    Debug.printException(tag, failure);
  }

  static noteMissing(kind: string, name: string | number | null, owner: unknown): void {
    Debug.warnOnce(`Missing ${kind} "${name}" (${owner})`);
  }

  /** The game goes on without the thing: only whoever makes it wants to know, and once. */
  static warnOnce(line: string): void {
    if (!Debug.tellsMissing || Debug.warnings.has(line)) return;
    Debug.warnings.add(line);
    console.warn(line);
    Debug.logger?.(Debug.tagPrefix(LogTag.WARNING) + line);
  }

  /** Whether a developer switched on the option of this name. */
  static isDebugActivated(name: string): boolean {
    const isOn = Debug.options.get(name);
    if (isOn !== undefined || !Debug.isDebugActive) return isOn === true;
    Debug.setDebugOption(name, false);
    Debug.log(`Debug.isDebugActivated - str not found: ${name}`);
    return false;
  }

  static setDebugOption(name: string, isOn: boolean): void {
    Debug.options.set(name, isOn);
  }

  /** A failure always reaches the page's console: it is the only trace that a player can send us. */
  private static printFailure(tag: string, failure: unknown, kind: string): void {
    console.error(`${tag}:`, failure);
    if (!Debug.logger || !Debug.isDebugActive || (LogTag.ERROR & Debug.logFilter) === 0) return;
    const stack = failure instanceof Error ? (failure.stack ?? "").split("\n").slice(1) : [];
    const lines = [
      `${"=".repeat(25)}${kind}${"=".repeat(30)}`,
      `TAG:\t${tag}`,
      `${kind.toUpperCase()}:\t${failure}`,
      "STACK_TRACE:\t",
      ...stack,
      "=".repeat(68),
    ];
    for (const line of lines) Debug.logger(Debug.tagPrefix(LogTag.ERROR) + line);
  }
}
