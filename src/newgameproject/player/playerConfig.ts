import { bool, float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";

/** Settings that all players share. */
const playerConfigSettings = new Settings({
  runSpeed: optional(float, 12),
  /** The speed of a player who is knocked down on land. */
  dieSpeed: optional(float, 0),
  flyUpwardVelocity: optional(float, 0),
  gravity: optional(float, 0),
  /** The highest speed of a fall. */
  maxVelocityY: optional(float, 0),
  blinkCounterTime: optional(float, 0),
  hurtBlinkTime: optional(float, 0),
  throwTime: optional(float, 1),
  visible: optional(bool, true),
});

/** Settings of the player on a map. */
export const playerSettings = new Settings({
  playerType: optional(text, "land"),
  defaultLook: optional(text, "normal"),
  flyUpwardVelocity: optional(float, null),
});

type PlayerConfig = ReturnType<typeof playerConfigSettings.read>;

const cache: { config: PlayerConfig | null } = { config: null };

/** Returns the shared settings. A level may change them, so the next level reads them again. */
export function getPlayerConfig(): PlayerConfig {
  const path = "Configs/GameObjects/Player/PlayerConfig.csv";
  cache.config ??= playerConfigSettings.read(path, TextFileIO.readKeyValueFile(path));
  return cache.config;
}

registerStatics({
  name: "playerConfig",
  phase: "level",
  _deallocateStatic: () => {
    cache.config = null;
  },
});
