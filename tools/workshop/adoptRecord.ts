import type { BuildRecord } from "./buildAssets.ts";
import type { Code } from "./orders/code.ts";
import type { Made } from "./orders/takeOrders.ts";

interface OldMade extends Made {
  readonly bundle?: Code;
}

/** That workshop made the same files, to the last byte. */
const ALIKE = "57816d026cb43e6fbea7c8d84777fb68";

/** Spares all who have a record of the old kind from painting everything once more. Can go when nobody has one. */
export function adoptRecord(record: BuildRecord, workshop: string): BuildRecord {
  const adopt = ({ bundle, ...made }: OldMade): Made =>
    bundle
      ? { ...made, code: bundle, workshop: made.workshop === ALIKE ? workshop : "", pictures: [] }
      : made;
  const made = Object.entries(record.made).map(([source, old]) => [source, adopt(old)]);
  return { ...record, made: Object.fromEntries(made) };
}
