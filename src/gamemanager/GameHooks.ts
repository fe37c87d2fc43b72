const nothing = () => {};

/** What the engine calls in the game above it. Whoever plugs the game together puts the real functions in. */
export class GameHooks {
  /** The game's own start-up: loads what every view needs and opens the first one. */
  static startGame: () => void = nothing;
  /** Run before and after the step of every view and overlay that is updated. */
  static beforeViewStep: () => void = nothing;
  static afterViewStep: () => void = nothing;
  /** A view is about to be left for another one, which the way back may want to remember. */
  static viewRequested: (fromId: number, toId: number) => void = nothing;
  /** The sound of every button. */
  static playClick: () => void = nothing;
  /** The page was hidden or shown again. A view that sees to its own sounds keeps them from being stopped. */
  static pauseAudio: (stopsSounds: boolean) => void = nothing;
  static resumeAudio: (stoppedSounds: boolean) => void = nothing;
  /** A game-wide factor on the music has changed. */
  static refreshMusicVolume: () => void = nothing;
  /** Answers of dialogs that belong to no view; true when the answer was taken. */
  static takeSelection: (code: number, choice: number, params: unknown) => boolean = () => false;
}
