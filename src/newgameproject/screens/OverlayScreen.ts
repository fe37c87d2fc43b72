/*
 * Gives these callbacks of a screen empty bodies, so that a subclass writes only the ones it
 * needs. None of them calls super, so whatever Screen does in them is skipped, even if a subclass
 * calls super in its own override.
 */
import { Screen } from "../../gamemanager/views/Screen.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";

/** An overlay that hears of nothing but what it overrides. */
export abstract class OverlayScreen extends Screen {
  override onEnter(): void {}
  override onExit(): void {}
  override loadScreenAssets(): void {}
  override updateScreen(): void {}
  override paintScreen(_batch: Batch): void {}
  override paintScreenGUI(_batch: Batch): void {}
  override keyPressed(_key: number): void {}
  override keyReleased(_key: number): void {}
  override onBackKey(): void {}
  override pointerPressed(_pointer: number, _x: number, _y: number): void {}
  override pointerDragged(_pointer: number, _x: number, _y: number): void {}
  override pointerReleased(_pointer: number, _x: number, _y: number): void {}
  override userSelection(_code: number, _choice: number, _params: unknown): void {}
}
