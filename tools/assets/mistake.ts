/** Something that the author of a source has to mend. Its message is one sentence that names the thing. */
export class Mistake extends Error {
  override readonly name = "Mistake";
}

export function mistake(sentence: string): never {
  throw new Mistake(sentence);
}

/** "a", "b" or "c", for sentences that tell what there is. */
export const listNames = (names: Iterable<string>) =>
  [...names].map((name) => `"${name}"`).join(", ") || "none";

/** What to tell the author of a source: the sentence, or for a fault in the code also where it happened. */
export function explain(error: unknown): string {
  if (!(error instanceof Error)) return String(error);
  // A source brings a class of its own: it is bundled with what it uses of the build.
  if (error.name === "Mistake") return error.message;
  const place = /\/((?:art|tools)\/[^():]+:\d+)/.exec(error.stack ?? "")?.[1];
  return `${error.name}: ${error.message}${place ? ` (${place})` : ""}`;
}
