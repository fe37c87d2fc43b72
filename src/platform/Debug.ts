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

/** The developers' log and switches. */
export class Debug {
  /** The top-level switch of the developer tools. */
  static isDebugActive = false;
  /** Tags that are recorded. */
  static logFilter = 0;

  static log(_message: string, _tag: number = LogTag.WARNING): void {}

  static printException(_tag: string, _failure: unknown): void {}

  static printThrowable(_tag: string, _failure: unknown): void {}

  /** Whether the developer option or tool of this name is on. */
  static isDebugActivated(_name: string): boolean {
    return false;
  }
}
