import { attempt } from "./attempt.ts";

/**
 * Game-wide state lives in class statics. Each class that keeps some registers here how it is set up and torn
 * down, with its place in the order; a class that was never loaded is simply absent.
 */
export interface StaticOwner {
  /** The class's name, for log messages. */
  readonly name: string;
  /** "start": reset once at start-up; "game": game-wide caches; "level": whatever one level fills. */
  readonly phase: "start" | "game" | "level";
  /** Place in the order of its phase, 0 if nothing is said. Equal places run in the order of registration. */
  readonly place?: number;
  /** Returns the statics to their first values. */
  readonly _initStatic?: () => void;
  /** Releases what the statics hold. */
  readonly _deallocateStatic?: () => void;
}

const owners: (StaticOwner & { readonly place: number })[] = [];
const initialisedPhases = new Set<StaticOwner["phase"]>();

/** A class that loads late is set up at once. */
export function registerStatics(owner: StaticOwner): void {
  owners.push({ place: 0, ...owner });
  if (initialisedPhases.has(owner.phase)) initialise(owner);
}

export function initStatics(phase: StaticOwner["phase"]): void {
  initialisedPhases.add(phase);
  const due = owners.filter((owner) => owner.phase === phase).sort((a, b) => a.place - b.place);
  for (const owner of due) initialise(owner);
}

function initialise({ name, _initStatic }: StaticOwner) {
  if (_initStatic) attempt(`${name}->_initStatic`, _initStatic);
}

export function deallocateStatics(): void {
  const due = owners.filter((owner) => owner._deallocateStatic).sort((a, b) => a.place - b.place);
  for (const { name, _deallocateStatic } of due) {
    if (_deallocateStatic) attempt(`${name}->_deallocateStatic`, _deallocateStatic);
  }
}
