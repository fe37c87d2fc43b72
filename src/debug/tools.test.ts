/*
 * Drives the log and the panel of switches through pointer input, as a user would, and checks what
 * they show and save.
 */
import { expect, test } from "vitest";
import { Storage } from "../platform/files/Storage.ts";
import { DebugConfigView } from "./DebugConfigView.ts";
import { DebugLogger } from "./DebugLogger.ts";
import { readSavedOption, TOP_LEVEL } from "./options.ts";

const TOP = { x: 640, y: 10 };
const BOTTOM = { x: 640, y: 710 };

/**
 * Holds the pointer at one spot while the updates run, since scrolling happens there and not on
 * the press itself.
 */
function scroll(logger: DebugLogger, { x, y }: { x: number; y: number }, frames: number) {
  logger.pointerPressed(0, x, y);
  for (let frame = 0; frame < frames; frame++) logger.update();
  logger.pointerReleased(0, x, y);
}

test("the log follows its end until the reader scrolls up, and keeps 500 lines", () => {
  const logger = new DebugLogger();
  logger.addLine("too early");
  logger.isActive = true;
  logger.addLine("nobody records");
  logger.toggleRecording();
  const write = (count: number) => {
    for (let line = 0; line < count; line++) logger.addLine("x");
  };
  // Numbering starts at 0 and skips the two refused lines, so the last line is 500 and the 19
  // shown ones start at 482.
  write(501);
  expect([logger.shownLines[0], logger.shownLines.length]).toEqual(["482 x", 19]);
  scroll(logger, TOP, 10);
  write(3);
  // A log that still followed its end would start at 485 here.
  expect(logger.shownLines[0], "nobody is pulled away from what he reads").toBe("480 x");
  scroll(logger, BOTTOM, 10);
  write(1);
  expect(logger.shownLines.at(-1)).toBe("501 x");
});

test("switches act at once, are saved, and have a common code", () => {
  const switched: string[] = [];
  const panel = new DebugConfigView((name, isOn) => {
    if (isOn) switched.push(name);
  });
  // With all switches off, just the top bit of the code is set.
  expect(panel.code).toBe(2 ** 28);
  // Takes shares of the 1280 by 720 screen, so 0.5 and 0.1 mean the point 640, 72.
  const tap = (x: number, y: number) => {
    panel.pointerPressed(0, x * 1280, y * 720);
    panel.pointerReleased(0, x * 1280, y * 720);
  };
  tap(0.5, 0.1);
  tap(0.2, 0.14);
  // The code is 2 ** 28 + 2 ** 27: the top bit and that of the one switch.
  expect([panel.code, readSavedOption(TOP_LEVEL), switched]).toEqual([402653184, true, [TOP_LEVEL]]);
  tap(0.6, 0.05);
  // All 29 bits are set now, so every switch is on.
  expect(panel.code).toBe(2 ** 29 - 1);
  tap(0.4, 0.05);
  expect(panel.code, "the tools themselves stay on").toBe(402653184);
  tap(0.8, 0.94);
  expect([panel.isOpen, Storage.get("debug_Ruler")]).toEqual([false, "false"]);
});
