/*
 * Provides a bare screen for tests, on a plain view unless one is given.
 */
import { PlainView } from "./viewFixture.ts";
import type { GameView } from "./views/GameView.ts";
import { Screen } from "./views/Screen.ts";

/** An overlay that does nothing. */
export class PlainScreen extends Screen {
  constructor(id: number, view: GameView = new PlainView(0)) {
    super(id, view);
  }
}
