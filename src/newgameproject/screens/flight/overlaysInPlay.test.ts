/*
 * Drives overlays through flight.screens without a game loop: open puts one on the flight, and
 * step does one update followed by the pending screen change. The tests check that a finger still
 * moves the plane, that a warning activates its switch whenever a crash cuts it short, and that
 * the door runs its full course. A fresh flight with one switch in its map is started before each
 * test.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { levelParts } from "../../../gamemanager/map/levelParts.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import type { GameView } from "../../../gamemanager/views/GameView.ts";
import { PlainScreen } from "../../../gamemanager/views/screenFixture.ts";
import { PlainView } from "../../../gamemanager/views/viewFixture.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT } from "../../../platform/graphics/screen.ts";
import { deallocateStatics } from "../../../platform/StaticLifecycle.ts";
import { makeResources, makeSkeletonData } from "../../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../../assets/SharedAssets.ts";
import { flight, requestScreen } from "../../flight/flight.ts";
import { Steering } from "../../flight/Steering.ts";
import type { Switch_v2 } from "../../mapobjects/Switch_v2.ts";
import type { Player } from "../../player/Player.ts";
import { startTestFlight } from "../../player/playerFixture.ts";
import { ScoreManager } from "../../score/ScoreManager.ts";
import type { FlightOverlay } from "./FlightOverlay.ts";
import { ScreenBossFight } from "./ScreenBossFight.ts";
import { ScreenReset } from "./ScreenReset.ts";
import { ScreenWarning } from "./ScreenWarning.ts";

const batch = {} as Batch;
const captainRecord = {
  type: "SWITCH",
  name: "switch",
  position: "(600,100,0)",
  bounds: "(-20,-20,20,20)",
  attributes: "actorAttributes=player,visible,1,1",
};
let player: Player;

beforeEach(() => {
  player = startTestFlight("", captainRecord);
  player.flyUpwardVelocity = 0;
});
afterEach(() => {
  // The spies sit on shared objects such as Bitmap and ScoreManager, so they would otherwise reach
  // into the next test.
  vi.restoreAllMocks();
  deallocateStatics();
});

function open(Overlay: new (view: GameView) => FlightOverlay) {
  const view = new PlainView(500);
  // Passes the overlay's own request to close on to flight.screens, where step applies it. Without
  // this, the door would never leave the screen.
  view.requestScreenChange = (screen) => flight.screens.setPendingScreen(screen);
  flight.screens.openFirst(new Overlay(view), false);
}

function step() {
  flight.screens.currentScreen?.updateScreen();
  flight.screens.applyPendingScreen();
}

test.each([ScreenBossFight, ScreenReset])("a finger steers the plane below %s", (Overlay) => {
  open(Overlay);
  const steering = new Steering();
  const { x } = player.position;
  steering.pointerPressed(0, 600, 400, true);
  steering.pointerDragged(0, 630, 400);
  step();
  // The finger moves 30 to the right, from 600 to 630, and a single step moves the plane by twice
  // that.
  expect(player.position.x).toBe(x + 60);
});

test("a player can crash at any moment of a warning, and still meets the announced enemy", () => {
  const captain = PolygonMap.currentMap?.entityByName.get("switch") as Switch_v2;
  const band = makeSkeletonData({}, { warning_entry: 0.1, warning_loop: 0.1, warning_end: 0.1 });
  vi.spyOn(SharedAssets, "getSkeleton").mockReturnValue(makeResources(band));
  flight.overlays.set("saveMe", new PlainScreen(418));
  flight.overlays.set("warning", new ScreenWarning(new PlainView(500)));
  let untilCrash = 0;
  vi.spyOn(ScoreManager, "update").mockImplementation(() => {
    if (--untilCrash === 0) requestScreen("saveMe");
  });
  // The first step only opens the warning, and each later one counts untilCrash down. With crash =
  // 3, four steps run and the crash comes in the last. With crash = 0, it is already pending when
  // the warning is asked for, so showWarning activates the switch at once.
  for (let crash = 0; crash < 40; crash++) {
    untilCrash = crash;
    captain.switchOff();
    if (crash === 0) requestScreen("saveMe");
    levelParts.showWarning?.(captain);
    for (let done = 0; done <= crash; done++) step();
    // A count above zero means that the warning ended before the crash was due, so no screen is
    // left.
    const isOver = untilCrash > 0;
    expect([crash, flight.screens.currentScreen?.id, captain.isOn]).toEqual([
      crash,
      isOver ? undefined : 418,
      true,
    ]);
  }
  captain.switchOff();
  levelParts.showWarning?.(captain);
  // No step runs in between, so the crash replaces a warning that hasn't opened yet. This is the
  // case for onOverruled.
  requestScreen("saveMe");
  expect(captain.isOn).toBe(true);
});

test("a door closes over the flight and opens again, each time that it is asked for", () => {
  const leaves = vi.spyOn(Bitmap, "fillRectF").mockReturnValue();
  for (const _ of [1, 2]) {
    open(ScreenReset);
    const covered: number[] = [];
    // The limit of 600 makes a door that never finishes fail the test instead of hanging it.
    while (flight.screens.currentScreen && covered.length < 600) {
      step();
      leaves.mockClear();
      flight.screens.currentScreen?.paintScreenGUI(batch);
      // The upper edge of the door's lower half.
      covered.push(SCREEN_HEIGHT - Number(leaves.mock.calls[1]?.[2] ?? SCREEN_HEIGHT));
    }
    expect(Math.max(...covered)).toBeGreaterThanOrEqual(SCREEN_HEIGHT / 2);
    // The 191st step is the one that removes the screen. Nothing is painted after it, so the
    // fallback gives 0.
    expect([covered.length, covered.at(-1)]).toEqual([191, 0]);
  }
});
