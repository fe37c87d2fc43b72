/*
 * Supplies map texts with facts about side missions. The data of a text is taken apart once, when
 * the text is made, and picks a function that a `LiveText` can call later. That function looks up
 * the shown area or the offered mission anew each time, so the words follow the player's choice.
 */
import { specialTexts } from "../../../gamemanager/decorations/decorationKinds.ts";
import { Area } from "../../levels/Area.ts";
import { areaGuests } from "../../levels/flight/areaGuests.ts";
import { LiveText } from "../customDecorations/LiveText.ts";
import { SideMission } from "./SideMission.ts";
import { SideMissionSpots } from "./SideMissionSpots.ts";

/** Texts about a mission. */
const missionTexts: Readonly<Record<string, (mission: SideMission) => string>> = {
  goal: ({ goal }) => goal,
  cash: ({ info }) => String(info.rules.cash),
  // A mission that pays no gold gives an empty text, not a zero.
  gold: ({ info }) => (info.rules.gold > 0 ? String(info.rules.gold) : ""),
  fuel: ({ info }) => String(info.rules.staminaCost),
};

const getMissions = (area: number) => Area.getArea(area)?.missions.filter(({ mode }) => mode !== null) ?? [];

/** Texts about the area of the missions. */
const areaTexts: Readonly<Record<string, (area: number) => string>> = {
  area: (area) => `AREA ${area}`,
  // Areas count from 1 and the list from 0, so area 1 reads entry 0. An area without an entry
  // gives an empty text.
  guests: (area) => areaGuests[area - 1]?.name ?? "",
  guestNews: (area) => areaGuests[area - 1]?.news ?? "",
  // Two missions of three waves each, won twice and not at all, give "2 of 6 rounds won".
  won: (area) => {
    const missions = getMissions(area);
    const won = missions.reduce((sum, { winCount }) => sum + winCount, 0);
    return `${won} of ${missions.reduce((sum, { waves }) => sum + waves.length, 0)} rounds won`;
  },
  rounds: (area) =>
    getMissions(area).every(({ isWon }) => isWon)
      ? "All rounds won! You can still earn more here."
      : "Each mission has three rounds. The blue number is your next one!",
};

/** "missionInfo>1005|goal" is about the mission of a mode, "missionInfo>area" about the shown area. */
specialTexts.register("DecorationTextMissionInfo", (record) => {
  // From "missionInfo>1005|goal" this takes "1005|goal", then mode "1005" and key "goal". From
  // "missionInfo>area" it takes mode "area" and an empty key, and the name is then found among the
  // area texts.
  const [mode, key = ""] = (record.attributes.get("data")?.split(">")[1] ?? "").split("|");
  const tell = areaTexts[mode ?? ""];
  if (tell) return new LiveText(record, () => tell(SideMission.shownArea));
  return new LiveText(record, () => {
    const mission = SideMissionSpots.find(Number(mode))?.mission;
    return mission ? (missionTexts[key]?.(mission) ?? null) : null;
  });
});
