/** Factors that every sound and music volume is multiplied by. The game sets them, the audio layer reads them. */
export class AudioLevels {
  /** Applied to everything: 0 while the game is paused by the page. */
  static audioFactor = 1;
  /** Applied to music only, while something louder matters more. */
  static musicDuckFactor = 1;
  /** The player's own settings, 0 to 1. */
  static effectsLevel = 1;
  static musicLevel = 1;
  /** While set, no sound effect starts. */
  static soundsBlocked = false;
}
