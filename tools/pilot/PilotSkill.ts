import type { SkillName } from "../robot/Skill.ts";

/** How well somebody flies. */
export interface PilotSkill {
  /** Seconds from seeing something to answering it. */
  readonly reaction: number;
  /** How many shots and toys he can keep an eye on, the nearest first. */
  readonly attention: number;
  /** Seconds that he looks ahead. */
  readonly foresight: number;
  /** Pixels by which he misjudges where a thing is, be it to get out of its way or to hit it. */
  readonly aim: number;
  /** Pixels that he likes to keep between himself and all that hurts. */
  readonly caution: number;
  /** Seconds for which a finger stays on its key, or off it, at the least. */
  readonly tap: number;
  /** Seconds for which he sticks to what he has set his mind on. */
  readonly resolve: number;
  /** He shoots at where a toy will be, not at where it is. */
  readonly leads?: boolean;
  /** He also thinks of ways that turn. */
  readonly turns?: boolean;
  /** He hunts nobody, and swings slowly from side to side. */
  readonly sways?: boolean;
  /** He doesn't even look. */
  readonly isBlind?: boolean;
}

export const pilotSkills: Readonly<Record<SkillName, PilotSkill>> = {
  /** Flies for the first time: looks at the nearest things only, and moves late and too far. */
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
  /** No human: shows what a flight allows. */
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

/** Who only wants to see what comes: he looks up twice a second, and gets out of the way of the nearest thing. */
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

/** From one edge to the other and back, with the trigger held. */
export const blindSkill: PilotSkill = { ...gentleSkill, isBlind: true };
