import { specialTexts } from "../../gamemanager/decorations/decorationKinds.ts";
import { LiveText } from "../menu/customDecorations/LiveText.ts";
import { crateKinds } from "./opening.ts";

/** How many crates of a kind the player has; of none there is nothing to say. */
specialTexts.register("DecorationTextCrateNumber", (record) => {
  const name = record.attributes.getOrDefault("refdata", "");
  const kind = crateKinds[name] ?? crateKinds[`${name}Crate`];
  return new LiveText(record, () => (kind && kind.count.value > 0 ? `x ${kind.count.value}` : ""));
});
