import { specialTexts } from "../../../gamemanager/decorations/decorationKinds.ts";
import { findLevel } from "../../levels/flights.ts";
import { gradeLetter } from "../../levels/grades.ts";
import { LiveText } from "./LiveText.ts";

/** Shows the name or the grade of the level to whose marker the text is attached. */
specialTexts.register("DecorationTextInGameRank", (record) => {
  const isName = record.attributes.getOrDefault("data", "").includes("levelName");
  const text: LiveText = new LiveText(record, () => {
    const index = text.parent?.mapInfo?.attributes.get("levelName");
    const level = index === undefined ? null : findLevel(Number(index));
    if (!level) return null;
    return isName ? level.displayName : gradeLetter(level.bestGrade);
  });
  return text;
});
