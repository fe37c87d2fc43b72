import { bool, float } from "../../platform/files/looseShapes.ts";
import { Settings } from "../../platform/files/Settings.ts";
import { optional, text } from "../../platform/files/shapes.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";

/** What all players have in common. */
const playerConfigSettings = new Settings({
  runSpeed: optional(float, 12),
  /** Of who is knocked down, on land. */
  dieSpeed: optional(float, 0),
  flyUpwardVelocity: optional(float, 0),
  gravity: optional(float, 0),
  /** Nobody falls faster. */
  maxVelocityY: optional(float, 0),
  blinkCounterTime: optional(float, 0),
  hurtBlinkTime: optional(float, 0),
  throwTime: optional(float, 1),
  visible: optional(bool, true),
});

/** What a map may set of its player. */
export const playerSettings = new Settings({
  playerType: optional(text, "land"),
  defaultLook: optional(text, "normal"),
  flyUpwardVelocity: optional(float, null),
});

type PlayerConfig = ReturnType<typeof playerConfigSettings.read>;

const cache: { config: PlayerConfig | null } = { config: null };

/** Values may be changed by the level that is played; the next level reads them afresh. */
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
