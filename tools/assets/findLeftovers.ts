/**
 * Returns the files that are no longer wanted. A disk that ignores capitals keeps a folder as it was first spelled, so
 * there a wanted file may be found under another spelling. Elsewhere such a file lies beside the wanted one, and has
 * to go.
 */
export function findLeftovers(found: readonly string[], wanted: readonly string[]): string[] {
  const there = new Set(found);
  const names = new Map(wanted.map((file) => [file.toLowerCase(), file]));
  return found.filter((file) => {
    const name = names.get(file.toLowerCase());
    return name === undefined || (name !== file && there.has(name));
  });
}
