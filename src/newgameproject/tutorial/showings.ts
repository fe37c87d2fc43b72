import { savedCount } from "../../platform/files/SavedValue.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";

/** The period for which the showings of a lesson are counted. */
export type CountType = "level" | "session" | "lifetime";

const session = new Map<string, number>();
const findSaved = (scene: string) => savedCount(`TX4_TutorialActivationCount_${scene}`);

/** Returns how many times a lesson was shown. For "level" it is always 0, because each level starts counting again. */
export function readShowings(type: CountType, scene: string): number {
  if (type === "session") return session.get(scene) ?? 0;
  return type === "lifetime" ? findSaved(scene).value : 0;
}

export function noteShowings(type: CountType, scene: string, times: number): void {
  if (type === "session") session.set(scene, times);
  if (type === "lifetime") findSaved(scene).value = times;
}

registerStatics({
  name: "TutorialPanel",
  phase: "level",
  _deallocateStatic: () => session.clear(),
});
