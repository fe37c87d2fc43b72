import { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import type { GameInput } from "../page/GameLink.ts";
import { GamePad, type PadState } from "./GamePad.ts";
import { InputToGameMapper } from "./InputToGameMapper.ts";
import type { RemapElement } from "./KeyboardMapping.ts";
import type { TX4Action } from "./TX4Action.ts";

/** Players count from 1. */
export const FIRST_PLAYER = 1;

/** Passes pressed keys to the mapper of the current player. */
export class UserToInputMapper {
  readonly mappers = new DictionaryKeyValue<number, InputToGameMapper>();
  /** -1 means the first player. */
  currentPlayer = -1;

  private readonly first: InputToGameMapper;
  private readonly pad: GamePad;

  /** `onPadUse` is called before the pad presses anything. */
  constructor(game: GameInput, onPadUse: () => void = () => {}) {
    this.first = new InputToGameMapper(game);
    this.pad = new GamePad(this.first, game, onPadUse);
    this.mappers.put(FIRST_PLAYER, this.first);
  }

  keyDown(key: number): void {
    const player = this.playerAtKeys();
    this.mappers.get(player)?.keyDown(key, player);
  }

  keyUp(key: number): void {
    const player = this.playerAtKeys();
    this.mappers.get(player)?.keyUp(key, player);
  }

  /** Reads the current state of the pad. Runs once per update step. */
  update(pad: PadState | null = null): void {
    this.pad.update(pad, FIRST_PLAYER);
    this.mappers.forEach(updateMapper);
  }

  startRemap(action: TX4Action, element: RemapElement): void {
    this.first.keyboardMapping.startRemap(action, element);
  }

  getKeyboardKeysText(action: TX4Action): string {
    return this.first.keyboardMapping.getKeysText(action);
  }

  getGamepadButtonsText(action: TX4Action): string {
    return this.first.padMapping.getButtonsText(action);
  }

  private playerAtKeys(): number {
    return this.currentPlayer === -1 ? FIRST_PLAYER : this.currentPlayer;
  }
}

function updateMapper(mapper: InputToGameMapper, player: number): void {
  mapper.update(player);
}
