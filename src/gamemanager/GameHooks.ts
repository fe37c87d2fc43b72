const nothing = () => {};

/** What the engine calls in the game above it. Whoever plugs the game together puts the real functions in. */
export class GameHooks {
  /** The game's own start-up: loads what every view needs and opens the first one. */
  static startGame: () => void = nothing;
  /** Runs before and after the step of every view and overlay that is updated. */
  static beforeViewStep: () => void = nothing;
  static afterViewStep: () => void = nothing;
  /** A view is about to be left for another one, which the way back may want to remember. */
  static viewRequested: (fromId: number, toId: number) => void = nothing;
  /** Plays a registered sound and returns its instance, or -1. */
  static playSound: (id: number, loops: boolean) => number = () => -1;
  /** The page was hidden or shown again: music and effects fall silent and come back. */
  static pauseAudio: (viewId: number) => void = nothing;
  static resumeAudio: (viewId: number) => void = nothing;
  /** A dialog choice that belongs to no view; true when it was taken. */
  static takeSelection: (code: number, choice: number, params: unknown) => boolean = () => false;
}
