/*
 * Checks two overlays under which the flight goes on, by updating them by hand and applying screen
 * changes after each update. One test drags a finger and compares the plane's position; the other
 * records how far the door covers the screen in every step until the overlay is gone.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { GameView } from "../../gamemanager/views/GameView.ts";
import { PlainView } from "../../gamemanager/views/viewFixture.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT } from "../../platform/graphics/screen.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { flight } from "../flight/flight.ts";
import { Steering } from "../flight/Steering.ts";
import type { Player } from "../player/Player.ts";
import { startTestFlight } from "../playerFixture.ts";
import type { FlightOverlay } from "./FlightOverlay.ts";
import { ScreenBossFight } from "./ScreenBossFight.ts";
import { ScreenReset } from "./ScreenReset.ts";

const batch = {} as Batch;
let player: Player;

beforeEach(() => {
  player = startTestFlight();
  player.flyUpwardVelocity = 0;
});
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

function open(Overlay: new (view: GameView) => FlightOverlay) {
  const view = new PlainView(500);
  // The door asks its view to close it, so the request must reach the same flight.screens that
  // step works on.
  view.requestScreenChange = (screen) => flight.screens.request(screen);
  flight.screens.openFirst(new Overlay(view), false);
}

function step() {
  flight.screens.current?.updateScreen();
  flight.screens.applyPendingScreen();
}

test.each([ScreenBossFight, ScreenReset])("a finger leads the plane under %s", (Overlay) => {
  open(Overlay);
  const steering = new Steering();
  const { x } = player.position;
  steering.pointerPressed(0, 600, 400, true);
  steering.pointerDragged(0, 630, 400);
  step();
  expect(player.position.x).toBe(x + 60);
});

test("a door covers the flight once, opens again and gives it back, each time that it is asked for", () => {
  const leaves = vi.spyOn(Bitmap, "fillRectF").mockReturnValue();
  for (const _ of [1, 2]) {
    open(ScreenReset);
    const covered: number[] = [];
    while (flight.screens.current && covered.length < 600) {
      step();
      // Drops the calls of the previous paint, so that index 1 is the second rectangle of this
      // one. If nothing was painted, the fallback counts as 0 covered.
      leaves.mockClear();
      flight.screens.current?.paintScreenGUI(batch);
      // The lower leaf's upper edge.
      covered.push(SCREEN_HEIGHT - Number(leaves.mock.calls[1]?.[2] ?? SCREEN_HEIGHT));
    }
    // Half the height means that the lower leaf has reached the middle of the screen.
    expect(Math.max(...covered)).toBeGreaterThanOrEqual(SCREEN_HEIGHT / 2);
    expect([covered.length, covered.at(-1)]).toEqual([191, 0]);
  }
});
