const nothing = () => {};

/** Functions of the game that the engine calls. The code that connects the two fills them in. */
export class GameHooks {
  /** Starts the game: loads what every view needs and opens the first view. */
  static startGame: () => void = nothing;
  /** These run before and after each step of a view or overlay. */
  static beforeViewStep: () => void = nothing;
  static afterViewStep: () => void = nothing;
  /** Called when the player leaves a view for another one. The game may remember the way back. */
  static viewRequested: (fromId: number, toId: number) => void = nothing;
  /** Plays the click of every button. */
  static playClick: () => void = nothing;
  /**
   * Called when the page is hidden, and when it is shown again. Sounds aren't stopped if the view takes care of them
   * itself.
   */
  static pauseAudio: (stopsSounds: boolean) => void = nothing;
  static resumeAudio: (stoppedSounds: boolean) => void = nothing;
  /** Applies a factor that has changed to the volume of the music. */
  static refreshMusicVolume: () => void = nothing;
  /** Handles answers of dialogs that belong to no view. Returns true if it has handled the answer. */
  static takeSelection: (code: number, choice: number, params: unknown) => boolean = () => false;
}
