/**
 * Game-wide state lives in class statics. Each class that keeps some registers here how it is set up and torn
 * down, with its place in the order; a class that was never loaded is simply absent.
 */
export interface StaticOwner {
  /** The class's name, for log messages. */
  readonly name: string;
  /** "start": reset once at start-up; "game": game-wide caches; "level": whatever one level fills. */
  readonly phase: "start" | "game" | "level";
  /** Place in the order of its phase; equal places run in the order of registration. */
  readonly place: number;
  /** Returns the statics to their first values. */
  readonly _initStatic?: () => void;
  /** Releases what the statics hold. */
  readonly _deallocateStatic?: () => void;
  /** Place among the teardowns when it differs from `place`. */
  readonly teardownPlace?: number;
}

const owners: StaticOwner[] = [];

export function registerStatics(owner: StaticOwner): void {
  owners.push(owner);
}

export function initStatics(
  phase: StaticOwner["phase"],
  onFailure: (name: string, failure: unknown) => void,
) {
  const due = owners.filter((owner) => owner.phase === phase).sort((a, b) => a.place - b.place);
  for (const owner of due) runGuarded(owner, owner._initStatic, onFailure);
}

export function deallocateStatics(onFailure: (name: string, failure: unknown) => void) {
  const place = (owner: StaticOwner) => owner.teardownPlace ?? owner.place;
  const due = owners.filter((owner) => owner._deallocateStatic).sort((a, b) => place(a) - place(b));
  for (const owner of due) runGuarded(owner, owner._deallocateStatic, onFailure);
}

function runGuarded(
  owner: StaticOwner,
  step: (() => void) | undefined,
  onFailure: (name: string, failure: unknown) => void,
) {
  try {
    step?.();
  } catch (failure) {
    onFailure(owner.name, failure);
  }
}
