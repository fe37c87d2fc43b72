/**
 * Returns the files that are no longer wanted. A disk that ignores capitals may have a wanted file under another
 * spelling, which has to stay. Elsewhere such a file lies beside the wanted one, and has to go.
 */
export function findLeftovers(found: readonly string[], wanted: readonly string[]): string[] {
  const exact = new Set(wanted);
  const there = new Set(found);
  const respelled = new Set(wanted.filter((file) => !there.has(file)).map((file) => file.toLowerCase()));
  return found.filter((file) => !exact.has(file) && !respelled.has(file.toLowerCase()));
}
