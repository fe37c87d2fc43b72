import { specialTexts } from "../../gamemanager/decorations/decorationKinds.ts";
import { LiveText } from "../menu/customDecorations/LiveText.ts";
import { crateKinds } from "./opening.ts";

/** Shows how many crates of a kind the player has, or nothing if he has none. */
specialTexts.register("DecorationTextCrateNumber", (record) => {
  const name = record.attributes.getOrDefault("refdata", "");
  const kind = crateKinds[name] ?? crateKinds[`${name}Crate`];
  return new LiveText(record, () => (kind && kind.count.value > 0 ? `x ${kind.count.value}` : ""));
});
