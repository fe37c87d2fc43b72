import { randomUUID } from "node:crypto";
import { mkdirSync, renameSync, writeFileSync } from "node:fs";
import { dirname } from "node:path";
import { hasCode } from "./hasCode.ts";

/** Milliseconds. */
const PATIENCE = 1000;
const PAUSE = 20;

/**
 * Writes a file in one step. Other processes read either the old file or the new one, never a part, and two may write
 * it at the same time.
 */
export function writeWhole(file: string, content: string | Uint8Array): void {
  mkdirSync(dirname(file), { recursive: true });
  const part = `${file}.${randomUUID()}.part`;
  writeFileSync(part, content);
  putInPlace(part, file);
}

/** Windows refuses to replace a file while a program reads it, so this tries again until the program is done. */
function putInPlace(part: string, file: string): void {
  const start = performance.now();
  for (;;) {
    try {
      renameSync(part, file);
      return;
    } catch (error) {
      if (!hasCode(error, "EPERM") || performance.now() - start > PATIENCE) throw error;
      Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, PAUSE);
    }
  }
}
