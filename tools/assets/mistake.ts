/** A mistake that the author of a source has to correct. The message is one sentence that names the thing. */
export class Mistake extends Error {
  override readonly name = "Mistake";
}

export function mistake(sentence: string): never {
  throw new Mistake(sentence);
}

/** Lists names in quotes, for sentences that say what there is. */
export const listNames = (names: Iterable<string>) =>
  [...names].map((name) => `"${name}"`).join(", ") || "none";

/** Returns the message for the author of a source. For a fault in the code, it also says where it happened. */
export function explain(error: unknown): string {
  if (!(error instanceof Error)) return String(error);
  // `instanceof` doesn't work here, because a source is bundled with its own copy of the class.
  if (error.name === "Mistake") return error.message;
  const trace = (error.stack ?? "").replaceAll("\\", "/");
  const place = /\/((?:art|tools)\/[^():]+:\d+)/.exec(trace)?.[1];
  return `${error.name}: ${error.message}${place ? ` (${place})` : ""}`;
}
