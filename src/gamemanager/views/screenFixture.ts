/*
 * Makes a Screen that needs only an id; without a view argument each one gets its own new
 * PlainView.
 */
import type { GameView } from "./GameView.ts";
import { Screen } from "./Screen.ts";
import { PlainView } from "./viewFixture.ts";

/** An overlay that does nothing. */
export class PlainScreen extends Screen {
  constructor(id: number, view: GameView = new PlainView(0)) {
    super(id, view);
  }
}
