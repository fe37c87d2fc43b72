/** Tags of log lines. Each is a single bit, so that a mask can choose among them. */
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

/** The ways to show a report of broken game data. Reports of any other kind aren't shown. */
export const ReportKind = { SILENT: 0, DIALOG: 1, TOAST: 3 } as const;

/**
 * The developers' log and switches. Every folder writes here, so this class is in the lowest one. The tools that show
 * the log are in debug/.
 */
export class Debug {
  /** The top-level switch of the developer tools. Without it nothing is logged but failures. */
  static isDebugActive = false;
  /** Tags that are recorded: all but CAMERA and FILE_SIZE_WARNING. */
  static logFilter = 231;
  /** The developers' own display of log lines, if it is loaded. */
  static logger: ((line: string) => void) | null = null;
  /**
   * True on development pages, where people make the game's data. Missing files, sounds and animations are then logged.
   */
  static tellsMissing = false;
  /** Reports broken game data. */
  static reportGameError: (message: string, kind: number) => void = () => {};
  private static readonly options = new Map<string, boolean>();
  private static readonly repeatedFailures = new Set<string>();
  private static readonly warnings = new Set<string>();

  /** Returns the text that begins a logged line. */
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

  /**
   * Logs a failure only the first time. Use it for code that runs in every step, which would otherwise fill the log.
   */
  static printRepeated(tag: string, failure: unknown): void {
    const known = `${tag}: ${failure}`;
    if (Debug.repeatedFailures.has(known)) return;
    Debug.repeatedFailures.add(known);
    Debug.printException(tag, failure);
  }

  static noteMissing(kind: string, name: string | number | null, owner: unknown): void {
    Debug.warnOnce(`Missing ${kind} "${name}" (${owner})`);
  }

  /** Logs a warning, but only the first time, and only on development pages. */
  static warnOnce(line: string): void {
    if (!Debug.tellsMissing || Debug.warnings.has(line)) return;
    Debug.warnings.add(line);
    console.warn(line);
    Debug.logger?.(Debug.tagPrefix(LogTag.WARNING) + line);
  }

  /** True if a developer has switched on the option of this name. */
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

  /**
   * Writes a failure to the page's console even if nothing else is logged, because it is the only trace that a player
   * can send us.
   */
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
