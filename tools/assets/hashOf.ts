import { createHash } from "node:crypto";

/** Returns one hash for all contents together. */
export function hashOf(...contents: readonly (string | Uint8Array | Uint8ClampedArray)[]): string {
  const hash = createHash("md5");
  for (const content of contents) hash.update(content);
  return hash.digest("hex");
}
