import type { SkillName } from "../robot/Skill.ts";

/** How well a player flies. */
export interface PilotSkill {
  /** Seconds from seeing something to reacting to it. */
  readonly reaction: number;
  /** How many shots and toys he can watch at once, the nearest first. */
  readonly attention: number;
  /** Seconds that he looks ahead. */
  readonly foresight: number;
  /** Pixels by which he misjudges where a thing is, when he avoids it or shoots at it. */
  readonly aim: number;
  /** Pixels that he likes to keep between the plane and any danger. */
  readonly caution: number;
  /** The shortest time for which he holds or releases a key, in seconds. */
  readonly tap: number;
  /** Seconds for which he keeps a goal. */
  readonly resolve: number;
  /** True if he shoots at where a toy will be, not at where it is. */
  readonly leads?: boolean;
  /** True if he also plans ways that turn. */
  readonly turns?: boolean;
  /** True if he doesn't hunt toys, but swings slowly from side to side. */
  readonly sways?: boolean;
  /** True if he doesn't look at the screen. */
  readonly isBlind?: boolean;
}

export const pilotSkills: Readonly<Record<SkillName, PilotSkill>> = {
  /** Flies for the first time. Watches only the nearest things, and moves late and too far. */
  beginner: { reaction: 0.5, attention: 2, foresight: 0.5, aim: 45, caution: 30, tap: 0.22, resolve: 0.9 },
  /** Has won a dozen flights. */
  practised: {
    reaction: 0.38,
    attention: 4,
    foresight: 0.6,
    aim: 30,
    caution: 22,
    tap: 0.16,
    resolve: 0.5,
    leads: true,
  },
  /** Has flown for some hours. */
  good: {
    reaction: 0.28,
    attention: 8,
    foresight: 0.8,
    aim: 16,
    caution: 14,
    tap: 0.1,
    resolve: 0.2,
    leads: true,
  },
  /** Plays better than people can, to show what is possible in a flight. */
  perfect: {
    reaction: 0,
    attention: 60,
    foresight: 1.1,
    aim: 0,
    caution: 30,
    tap: 0,
    resolve: 0,
    leads: true,
    turns: true,
  },
};

/** A player who only wants to look around. He looks up twice a second, and avoids only the nearest thing. */
export const gentleSkill: PilotSkill = {
  reaction: 0.5,
  attention: 1,
  foresight: 0.5,
  aim: 45,
  caution: 30,
  tap: 0.5,
  resolve: 0.9,
  sways: true,
};

/** A player who flies from one edge to the other and back, and fires all the time. */
export const blindSkill: PilotSkill = { ...gentleSkill, isBlind: true };
