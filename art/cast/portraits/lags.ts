import { along, item, smooth } from "../../paint/maths.ts";
import { type Follower, follow } from "./follow.ts";
import type { Portrait } from "./Portrait.ts";
import type { Pose } from "./Pose.ts";
import { earsOf, type Lag, ribbonsOf } from "./rig.ts";

function followersOf(portrait: Portrait): Record<string, Follower> {
  const followers: Record<string, Follower> = {};
  for (const { name, x, y } of earsOf(portrait))
    followers[name] = {
      on: "head",
      root: [x, y],
      points: [x * 0.5, -(portrait.ears?.long ?? 90)],
      ...portrait.ears,
    };
  for (const { name, ribbon } of ribbonsOf(portrait))
    followers[name] = { on: "body", root: ribbon.root, points: [0, ribbon.length], speed: 1.5, calm: 0.3 };
  for (const [name, { on, x = 0, y = 0, dangles }] of Object.entries(portrait.props ?? {}))
    if (dangles)
      followers[name] = { on: on === "head" ? on : "body", root: [x, y], points: [0, 70], ...dangles };
  return followers;
}

/** How many waves run along scarf and tail in a second. */
const WAVES = 1.3;

/** Returns how far everything that swings lags behind in each pose of a film. */
export function lagsOf(portrait: Portrait, poses: readonly Pose[], loops: boolean): Lag[] {
  const round = poses.length - 1;
  const seconds = round / 60;
  // The wave ends at phase 0, and a loop has a whole number of waves, so the next film continues it.
  const waves = loops ? Math.max(1, Math.round(seconds * WAVES)) : seconds * WAVES;
  const lags = poses.map((_, i): Record<string, number> => ({ wave: (i / round - 1) * waves }));
  // A loop runs three times in a row, and the middle run is used. By then the swinging repeats, so the loop closes.
  const film = loops ? along(3 * round, (_, i) => item(poses, i % round), true) : poses;
  for (const [name, follower] of Object.entries(followersOf(portrait))) {
    const turns = follow(follower, film);
    lags.forEach((lag, i) => {
      lag[name] = item(turns, loops ? round + (i % round) : i);
    });
  }
  return lags;
}

/** How many frames at the end of a film lead over to the swinging of the next one. */
const OVER = 20;

export function leadOver(lags: readonly Lag[], next: Lag): Lag[] {
  const last = item(lags, -1);
  return lags.map((lag, i) => {
    const share = smooth(Math.max(0, 1 - (lags.length - 1 - i) / OVER));
    const names = Object.keys(lag).filter((name) => name !== "wave");
    const led = names.map((name) => [
      name,
      (lag[name] ?? 0) + share * ((next[name] ?? 0) - (last[name] ?? 0)),
    ]);
    return { ...lag, ...Object.fromEntries(led) };
  });
}
