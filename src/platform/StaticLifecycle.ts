import { attempt } from "./attempt.ts";

/**
 * Game-wide state is kept in static fields. Each class with such state registers here how it is set up and torn down,
 * and its place in the order. A class that was never loaded doesn't take part.
 */
export interface StaticOwner {
  /** The class's name, for log messages. */
  readonly name: string;
  /**
   * "start" is reset once, at start-up. "game" means caches for the whole game, "level" whatever a single level fills.
   */
  readonly phase: "start" | "game" | "level";
  /** Place in the order of its phase; 0 if it is left out. Equal places run in the order of registration. */
  readonly place?: number;
  /** Sets the static fields to their first values. */
  readonly _initStatic?: () => void;
  /** Releases what the static fields hold. */
  readonly _deallocateStatic?: () => void;
}

const owners: (StaticOwner & { readonly place: number })[] = [];
const initialisedPhases = new Set<StaticOwner["phase"]>();

/** Registers a class. If its phase has already been set up, the class is set up at once. */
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
