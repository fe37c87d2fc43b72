import { guiConditions } from "../../gamemanager/decorations/hideConditions.ts";
import type { Entity } from "../../gamemanager/entity/Entity.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";

/** `element` is who asks: buttons do, decorations and bars don't. */
type Condition = (element: Entity | null) => boolean;

const always = () => true;

const conditions: Readonly<Record<string, Condition>> = {
  soundStatus: () => PlayerProfile.soundVolume !== 0,
  musicStatus: () => PlayerProfile.musicVolume !== 0,
  vibrationStatus: () => PlayerProfile.vibration,
};

/** Without a condition, and for one that nobody knows, the answer is yes. */
export function checkGuiCondition(element: Entity | null, condition: string | null): boolean {
  return condition === null || (conditions[condition] ?? always)(element);
}

guiConditions.holds = (condition) => checkGuiCondition(null, condition);
