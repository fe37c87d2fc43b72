/*
 * Translates key codes into actions and passes them to the listener assigned to the player. The
 * controllers sit in one static dictionary by player, and a static lock shared by all players cuts
 * off key events and tap timing. initControllers has to come before the listeners are assigned,
 * because it throws the earlier controllers away. After that, key events arrive through keyPressed
 * and keyReleased, while updateControllers moves on the tap timers.
 */
import { DictionaryKeyValue } from "../platform/collections/DictionaryKeyValue.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { TX4Action } from "../platform/inputmapping/TX4Action.ts";
import { FIRST_PLAYER } from "../platform/inputmapping/UserToInputMapper.ts";
import { TapToHoldConverter } from "./TapToHoldConverter.ts";

/** The kart or other object that the keys drive. */
export interface ControllerListener {
  actionPressed(action: TX4Action): void;
  actionReleased(action: TX4Action): void;
  releaseAllActions(): void;
}

/**
 * A key without an entry here is ignored by keyPressed and keyReleased.
 */
const actions = new Map<number, TX4Action>([
  [GameKey.UP, TX4Action.UP],
  [GameKey.DOWN, TX4Action.DOWN],
  [GameKey.LEFT, TX4Action.LEFT],
  [GameKey.RIGHT, TX4Action.RIGHT],
  [GameKey.SHOOT, TX4Action.SHOOT],
  [GameKey.JUMP, TX4Action.JUMP],
  [GameKey.THROW, TX4Action.THROW],
  [GameKey.STOP_PLAYER, TX4Action.STOP_PLAYER],
  [GameKey.CYCLE_GUNS, TX4Action.CYCLE_GUNS],
  [GameKey.CHARGE_GUN, TX4Action.CHARGE_GUN],
  [GameKey.DIGIT_1, TX4Action.SELECT_GUN_1],
  [GameKey.DIGIT_2, TX4Action.SELECT_GUN_2],
  [GameKey.DIGIT_3, TX4Action.SELECT_GUN_3],
  [GameKey.BACK, TX4Action.PAUSE],
]);

const updateTapToHold = ({ tapToHold }: KeyboardController) => tapToHold.update();

/** Turns the keys of one player into actions of the object that he drives. */
export class KeyboardController {
  static controllers = new DictionaryKeyValue<number, KeyboardController>();
  /** True if keys are ignored. This ends when the controllers are made again. */
  static locked = false;

  /**
   * Gets the controller, not its listener, so it reaches whichever listener is assigned at the
   * moment a tap begins or ends.
   */
  readonly tapToHold = new TapToHoldConverter(this, TX4Action.SHOOT);

  constructor(public listener: ControllerListener | null = null) {}

  /**
   * Starts over with a single controller that has no listener yet. Other players get theirs from
   * assignListener.
   */
  static initControllers(): void {
    KeyboardController.clearListeners();
    KeyboardController.controllers.put(FIRST_PLAYER, new KeyboardController());
    KeyboardController.resetControllers();
    KeyboardController.locked = false;
  }

  /** Releases all held keys and forgets everything about earlier ones. */
  static resetControllers(): void {
    const { controllers } = KeyboardController;
    for (const player of controllers.keys()) {
      const listener = controllers.get(player)?.listener ?? null;
      listener?.releaseAllActions();
      // The listener is kept, but the new controller brings a new tap timer. A tap that was still
      // running therefore can't send a late release.
      controllers.put(player, new KeyboardController(listener));
    }
  }

  /** Runs once in each step of a flight. */
  static updateControllers(): void {
    // While locked, tap timers stand still too, so a running tap sends no release.
    if (!KeyboardController.locked) KeyboardController.controllers.forEach(updateTapToHold);
  }

  /** Draws controls on the screen. The keyboard has none. */
  static paint(_batch: Batch): void {}

  static clearListeners(): void {
    // Converters keep a reference to their controller, so emptying the dictionary alone would
    // leave old ones able to reach the listener. No action is released here.
    for (const controller of KeyboardController.controllers.values()) controller.listener = null;
    KeyboardController.controllers = new DictionaryKeyValue();
  }

  static assignListener(listener: ControllerListener, player: number): void {
    // Makes a controller for a player who has none. An existing one keeps its tap timer and just
    // changes its listener.
    const controller = KeyboardController.controllers.get(player) ?? new KeyboardController();
    controller.listener = listener;
    KeyboardController.controllers.put(player, controller);
  }

  /**
   * Works even while locked, unlike releaseKeys.
   */
  static releaseAll(): void {
    for (const controller of KeyboardController.controllers.values())
      controller.listener?.releaseAllActions();
  }

  static releaseKeys(player: number): void {
    if (KeyboardController.locked) return;
    KeyboardController.controllers.get(player)?.listener?.releaseAllActions();
  }

  static releaseAndLock(player: number): void {
    // Must come before the lock: releaseKeys does nothing once locked, and later key releases are
    // dropped, so held actions would stay on.
    KeyboardController.releaseKeys(player);
    KeyboardController.locked = true;
  }

  static keyPressed(player: number, key: number): void {
    const action = actions.get(key);
    if (action) KeyboardController.getListener(player)?.actionPressed(action);
  }

  static keyReleased(player: number, key: number): void {
    const action = actions.get(key);
    if (action) KeyboardController.getListener(player)?.actionReleased(action);
  }

  /**
   * The one place where key events meet the lock. Null also stands for an unknown player or one
   * without a listener.
   */
  private static getListener(player: number): ControllerListener | null {
    return KeyboardController.locked ? null : (KeyboardController.controllers.get(player)?.listener ?? null);
  }
}
