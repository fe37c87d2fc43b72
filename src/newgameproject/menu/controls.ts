import { GameApp } from "../../platform/GameApp.ts";
import type { InputToGameMapper } from "../../platform/inputmapping/InputToGameMapper.ts";
import { KeyboardMapping } from "../../platform/inputmapping/KeyboardMapping.ts";
import { FIRST_PLAYER } from "../../platform/inputmapping/UserToInputMapper.ts";
import { broadcastGuiEvent, GuiEvent } from "../ids/GuiEvent.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";

export const MappingKind = { KEYBOARD: 1, PAD: 2, TOUCH: 3 } as const;
type MappingKind = (typeof MappingKind)[keyof typeof MappingKind];

/** The kind of controls that the page shows. */
export const controls = { mappingKind: MappingKind.KEYBOARD as MappingKind };

/** Shows on the page what the keys or the buttons of a pad do. Touch controls never change. */
export function showMapping(kind: MappingKind): void {
  controls.mappingKind = kind;
  if (kind === MappingKind.KEYBOARD) broadcastGuiEvent(GuiEvent.SHOW_KEYBOARD_MAPPING);
  if (kind === MappingKind.PAD) broadcastGuiEvent(GuiEvent.SHOW_PAD_MAPPING);
}

KeyboardMapping.onRemapEnd = () => showMapping(controls.mappingKind);

const getMapper = (): InputToGameMapper | null => GameApp.inputMapper?.mappers.get(FIRST_PLAYER) ?? null;

/** Cancels the wait for a new key. */
export function giveUpRemap(): void {
  const mapper = getMapper();
  if (mapper?.isRemapping()) mapper.cancelRemap();
}

/** Resets all keys, or all buttons of a pad, to their defaults. */
export function resetMapping(): void {
  giveUpRemap();
  const mapper = getMapper();
  if (controls.mappingKind === MappingKind.KEYBOARD) mapper?.keyboardMapping.resetToDefaults();
  else mapper?.padMapping.resetToDefaults();
  showMapping(controls.mappingKind);
}

/** Returns the current settings of keys, sound and screen. */
function takeSnapshot() {
  const mapper = getMapper();
  return {
    isFullScreen: GameApp.instance.launcher.isFullScreen,
    music: PlayerProfile.musicVolume,
    sound: PlayerProfile.soundVolume,
    keys: mapper?.keyboardMapping.copyBindings() ?? [],
    buttons: mapper?.padMapping.copyBindings() ?? [],
  };
}
let snapshot: ReturnType<typeof takeSnapshot> | null = null;

/** Remembers the current settings for `restoreSettings`. */
export function saveSettings(): void {
  snapshot = takeSnapshot();
}

/** Goes back to the settings that were saved last. */
export function restoreSettings(): void {
  giveUpRemap();
  if (!snapshot) return;
  const mapper = getMapper();
  PlayerProfile.setFullscreen(snapshot.isFullScreen);
  PlayerProfile.setMusicVolume(snapshot.music);
  PlayerProfile.setSoundVolume(snapshot.sound);
  mapper?.keyboardMapping.setBindings(snapshot.keys);
  mapper?.padMapping.setBindings(snapshot.buttons);
  mapper?.keyboardMapping.save();
  mapper?.padMapping.save();
}
