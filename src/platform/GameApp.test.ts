/*
 * Drives a real GameApp through display frames and inputs, and checks which calls reach a mocked
 * manager. Before each test, five frames take the app through its start, so that the tests begin
 * in the running stage. One shared time value feeds both the replaced clock and the frame stamps:
 * nextFrame moves it on to make a step due, while a render with an unchanged time is a frame
 * without a step.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { PictureFile } from "./files/PictureFile.ts";
import { GameApp } from "./GameApp.ts";
import { PolygonBatch } from "./graphics/PolygonBatch.ts";
import { MyGesture } from "./inputmapping/MyGesture.ts";
import { PlatformKey } from "./inputmapping/PlatformKey.ts";
import { Clock } from "./loop/Clock.ts";
import type { GameManagerLink } from "./page/GameLink.ts";
import { PlatformUtilitiesHtml } from "./page/PlatformUtilitiesHtml.ts";

const SURFACE = { width: 2560, height: 1440 };

let time: number;
let app: GameApp;
let batch: PolygonBatch;
let manager: { [Key in keyof GameManagerLink]: ReturnType<typeof vi.fn<GameManagerLink[Key]>> };

beforeEach(() => {
  vi.stubGlobal("window", new EventTarget());
  time = 1000;
  // The two clocks differ, because anything that measures time must not use the one that the user can set.
  Clock.replace(
    () => Date.now(),
    () => time,
  );
  manager = {
    init: vi.fn(),
    update: vi.fn(),
    paint: vi.fn(),
    paintGUI: vi.fn(),
    pause: vi.fn(),
    resume: vi.fn(),
    keyPressed: vi.fn(),
    keyReleased: vi.fn(),
    onBackKey: vi.fn(),
    pointerPressed: vi.fn(),
    pointerDragged: vi.fn(),
    pointerReleased: vi.fn(),
    mouseMoved: vi.fn(),
    isSteered: vi.fn(),
    handleSwipe: vi.fn(),
    userSelection: vi.fn(),
  };
  batch = new PolygonBatch({ textureUnits: 8, clear: () => {}, draw: () => {} });
  const camera = {
    worldMatrix: new Float32Array(16),
    guiMatrix: new Float32Array(16),
    resize: () => {},
    // Changes the point in place, because placeFinger reads its own finger object again
    // afterwards. Halving makes 2 surface pixels 1 pixel of the virtual screen.
    unproject(point: { x: number; y: number }) {
      point.x /= 2;
      point.y /= 2;
    },
    updateShakes: () => {},
  };
  // The stage is static and outlives each app. Left at 6 by an earlier test, it would make the new
  // app skip its start and never get a manager.
  GameApp.initStage = 0;
  const page = {
    canvas: SURFACE,
    isFullScreen: false,
    canFillScreen: true,
    toggleFullScreen() {},
    preload() {},
  };
  app = new GameApp(new PlatformUtilitiesHtml(), page, batch, {
    create: () => ({ manager, camera }),
    setPointerMode: () => {},
  });
  // The stage goes 0, 1, 2, 3, then the fourth frame builds the game and sets 5, and the fifth
  // reaches 6 and resizes.
  for (let frame = 0; frame < 5; frame++) app.render(time);
});

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

function nextFrame(): void {
  time += 16;
  app.render(time);
}

test.each([
  { last: "the pad", menu: false, pauses: 1 },
  { last: "the pad", menu: true, pauses: 0 },
  { last: "a key", menu: false, pauses: 0 },
])("a pad that goes away pauses play: last used $last, in a menu $menu", ({ last, menu, pauses }) => {
  const buttons = [{ pressed: true }];
  const pads = [{ connected: true, buttons, axes: [0, 0] }];
  vi.stubGlobal("navigator", { getGamepads: () => pads });
  manager.isSteered.mockReturnValue(!menu);
  window.dispatchEvent(new Event("gamepadconnected"));
  nextFrame();
  // Comes after the frame that read the pressed pad button, so the keyboard is now the last device
  // and the loss must not pause.
  if (last === "a key") app.keyDown(PlatformKey.SPACE);
  // Empties the very array that getGamepads returns, so the next step finds no pad.
  pads.length = 0;
  nextFrame();
  // A second frame without a pad shows that the loss is noticed once, not in every step.
  nextFrame();
  expect(manager.onBackKey).toHaveBeenCalledTimes(pauses);
});

test("the game is built in the fourth frame and runs from the sixth on", () => {
  expect(manager.init).toHaveBeenCalledTimes(1);
  expect(manager.update).not.toHaveBeenCalled();
  expect(app.surfaceWidth).toBe(SURFACE.width);
  nextFrame();
  expect(manager.update).toHaveBeenCalledTimes(1);
  expect(manager.paintGUI).toHaveBeenCalledTimes(1);
});

test("the game neither steps nor draws while a picture that it needs is unpacked", async () => {
  let finish = (_picture: object) => {};
  vi.stubGlobal(
    "createImageBitmap",
    () =>
      new Promise((resolve) => {
        finish = resolve;
      }),
  );
  let unpacking: Promise<unknown> | undefined;
  manager.update.mockImplementationOnce(() => {
    // Unpacking starts inside the step, so the same frame already skips its drawing, and the next
    // one skips its step too.
    unpacking = new PictureFile(new ArrayBuffer(), "image/webp;8x8").unpack();
  });
  nextFrame();
  nextFrame();
  expect(manager.update).toHaveBeenCalledTimes(1);
  expect(manager.paint).not.toHaveBeenCalled();
  finish({});
  await unpacking;
  // Neither of these frames has a step. The first still has to draw, the second has nothing new to show.
  app.render(time);
  // The skipped drawing left the picture stale. The first frame draws and clears that mark, so
  // this one draws nothing.
  app.render(time);
  expect(manager.paint).toHaveBeenCalledTimes(1);
});

test.each(["update", "paint", "paintGUI"] as const)(
  "a failure in %s is told once and stops nothing",
  (name) => {
    const log = vi.spyOn(console, "error").mockImplementation(() => {});
    const end = vi.spyOn(batch, "end");
    manager[name].mockImplementation(() => {
      throw new Error("broken");
    });
    for (let frame = 0; frame < 3; frame++) nextFrame();
    expect(manager.update).toHaveBeenCalledTimes(3);
    expect(manager.paintGUI).toHaveBeenCalledTimes(3);
    // Three frames of two passes each: the batch must end even when painting throws.
    expect(end).toHaveBeenCalledTimes(6);
    // Each throw makes a new Error, but repeats are recognised by tag and text, so only the first
    // is logged.
    expect(log).toHaveBeenCalledTimes(1);
  },
);

/** Drags a finger in steps of 16 ms. The distances are in pixels of the virtual screen. */
function drag(pointer: number, right: number, down: number, steps: number): void {
  app.touchDown(1000, 1000, pointer, 0);
  for (let step = 1; step <= steps; step++) {
    nextFrame();
    // Doubled for the camera's halving: 107 to the left ends at surface x 786, which is 393 after
    // starting at 500.
    app.touchDragged(1000 + (right * 2 * step) / steps, 1000 + (down * 2 * step) / steps, pointer);
  }
  nextFrame();
}

// The first two rows enclose the shortest swipe, 107 against 106. The slow row covers 120 pixels,
// but takes 80 steps of 16 ms, or 1280 ms.
test.each([
  { right: -107, down: 0, steps: 10, swipes: [118] },
  { right: -106, down: 0, steps: 10, swipes: [] },
  { right: 200, down: 40, steps: 10, swipes: [119] },
  { right: 150, down: -150, steps: 10, swipes: [120] },
  { right: 0, down: 300, steps: 20, swipes: [121] },
  { right: 120, down: 0, steps: 80, swipes: [], why: "too slow" },
])("a drag by $right, $down in $steps steps is the swipe $swipes", ({ right, down, steps, swipes }) => {
  app.gesture = new MyGesture();
  drag(3, right, down, steps);
  app.touchUp(1000 + right * 2, 1000 + down * 2, 3, 0);
  expect(manager.handleSwipe.mock.calls).toEqual(swipes.map((swipe) => [swipe, 3]));
});
