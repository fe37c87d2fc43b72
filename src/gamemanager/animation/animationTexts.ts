import { attempt } from "../../platform/attempt.ts";
import { Debug, ReportKind } from "../../platform/Debug.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import type { Animation } from "./Animation.ts";

// Reads what maps write about the animations of a figure.

/** Plays "jump*2" twice, and "jump" forever. */
export function playCounted(animation: Animation, text: string): void {
  const [name = "", loops = "-1"] = text.split("*");
  animation.setAnimation(PlatformService.getAnimID(name), true, Number(loops));
}

/** Reads how many seconds one animation takes to turn into another: "all,0.2", or "idle,run,0.3|run,idle,0.1". */
export function readMixing(figure: GameSkeleton, mixing: string, owner: string): void {
  for (const item of mixing.split("|")) {
    const [from = "", to = "", seconds] = item.split(",");
    if (seconds !== undefined) {
      attempt(`${owner}.mixing`, () => figure.setMixByName(from, to, Number(seconds)));
    } else if (from === "all" && to !== "") {
      mixAll(figure, Number(to));
      return;
    } else {
      Debug.reportGameError(`Error in Mixing: ${owner}`, ReportKind.DIALOG);
    }
  }
}

function mixAll(figure: GameSkeleton, seconds: number): void {
  const { animations } = figure.skeleton.data;
  for (const one of animations) for (const other of animations) figure.setMixAnimations(one, other, seconds);
}
