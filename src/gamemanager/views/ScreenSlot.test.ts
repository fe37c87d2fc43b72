/*
 * Drives a slot by hand through requests and steps, and reads from one shared log in which order
 * overlays leave and enter.
 */
import { expect, test, vi } from "vitest";
import { ScreenSlot } from "./ScreenSlot.ts";
import { PlainScreen } from "./screenFixture.ts";

test("only the last overlay that is requested in a step opens, at the next step", () => {
  const log: string[] = [];
  const makeScreen = (id: number) => {
    const screen = new PlainScreen(id);
    vi.spyOn(screen, "onEnter").mockImplementation(() => void log.push(`${id} enters`));
    vi.spyOn(screen, "onExit").mockImplementation(() => void log.push(`${id} leaves`));
    return screen;
  };
  const [loading, pause, result] = [makeScreen(400), makeScreen(401), makeScreen(404)];
  const slot = new ScreenSlot();
  slot.openFirst(loading, false);
  slot.setPendingScreen(pause);
  // Replaces the request for 401 before any step has run, so 401 never shows up in the log.
  slot.setPendingScreen(result);
  expect(slot.currentScreen).toBe(loading);
  slot.applyPendingScreen();
  // Nothing is pending any more, so this second step must not enter 404 again.
  slot.applyPendingScreen();
  slot.setPendingScreen(null);
  slot.applyPendingScreen();
  expect(slot.currentScreen).toBeNull();
  expect(log).toEqual(["400 enters", "400 leaves", "404 enters", "404 leaves"]);
});
