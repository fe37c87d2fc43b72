/*
 * Checks how the HUD sorts out presses, releases and keys when several fingers are down. Each test
 * begins a test flight before it builds a HUDManager, then sends input straight to it and looks at
 * the returned values or at the mocked boosters. Mocks and static state are cleared after each
 * test.
 */
import { afterEach, expect, test, vi } from "vitest";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { BoosterFactory } from "../boosters/BoosterFactory.ts";
import { flight } from "../flight/flight.ts";
import { startTestFlight } from "../player/playerFixture.ts";
import { PlayerInventory } from "../profile/PlayerInventory.ts";
import { HUDManager } from "./HUDManager.ts";

afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
});

test("a steering finger that lifts on the pause button doesn't pause the flight", () => {
  // At a scale of 1.5, a picture of 50 makes a pause button 75 wide in the upper right corner, so
  // both 1260, 20 and 1250, 30 lie on it.
  vi.spyOn(Bitmap.prototype, "width", "get").mockReturnValue(50);
  vi.spyOn(Bitmap.prototype, "height", "get").mockReturnValue(50);
  startTestFlight();
  const hud = new HUDManager(false);
  const drag = (fromX: number, fromY: number) => {
    const isOnKey = hud.pointerPressed(0, fromX, fromY);
    return [isOnKey, hud.pointerReleased(0, 1260, 20)];
  };
  expect([drag(400, 400), drag(1250, 30)]).toEqual([
    [false, false],
    [true, true],
  ]);
});

test("a steering finger may lift while another one taps a booster", () => {
  vi.spyOn(SharedAssets, "getBoosterIcon").mockReturnValue(new Bitmap());
  vi.spyOn(BoosterFactory, "prepare").mockReturnValue([]);
  const start = vi.spyOn(BoosterFactory, "createBooster").mockReturnValue(null);
  startTestFlight();
  // The plane's height within these bounds decides whether it counts as low, and a low plane would
  // keep the press from reaching the boosters.
  CameraController.cameraRect.setBounds(0, 0, 1280, 720);
  const hud = new HUDManager(true);
  hud.pointerPressed(0, 200, 400);
  expect(hud.pointerPressed(1, 640, 677)).toBe(true);
  hud.pointerReleased(0, 300, 400);
  // Lifting finger 0 clears only its own entry, so the booster still waits for finger 1.
  expect(start).not.toHaveBeenCalled();
  hud.pointerReleased(1, 640, 677);
  expect(start).toHaveBeenCalledOnce();
});

test("the Tab key goes through the boosters, the gadgets that the player has, and the shop", () => {
  vi.spyOn(SharedAssets, "getBoosterIcon").mockReturnValue(new Bitmap());
  vi.spyOn(BoosterFactory, "prepare").mockReturnValue([]);
  const start = vi.spyOn(BoosterFactory, "createBooster").mockReturnValue(null);
  startTestFlight();
  // Take one away, so that the choice has an empty gadget to skip. The last line gives it back.
  PlayerInventory.addGadget("adrenaline", -1);
  const hud = new HUDManager(true);
  const useAfter = (tabs: number) => {
    for (let count = 0; count < tabs; count++) hud.keyPressed(GameKey.TAB);
    hud.keyPressed(GameKey.ENTER);
  };
  // The choice starts at -1, so one Tab reaches booster 0. Six more pass boosters 1 to 5 and stop
  // at the first gadget that isn't empty.
  useAfter(1);
  useAfter(6);
  expect(start.mock.calls).toEqual([["airstrike"], ["pelican"]]);
  useAfter(4);
  expect(flight.screens.screenChangePending, "the shop opens").toBe(true);
  PlayerInventory.addGadget("adrenaline", 1);
});

test("the free thumb throws a melon as soon as it touches the button", () => {
  const { guns } = startTestFlight();
  const hud = new HUDManager(false);
  hud.pointerPressed(0, 900, 400);
  // No release is sent, so the throw must come from the press itself. The readiness is read after
  // the press, because array elements are evaluated in order.
  expect([hud.pointerPressed(1, 150, 662), guns.grenadeReadiness]).toEqual([true, 0]);
});
