import { resolve } from "node:path";
import {
  type Browser,
  type BrowserContextOptions,
  type CDPSession,
  chromium,
  type Page,
} from "playwright-core";
import { inject, onTestFinished } from "vitest";
import { fetchPacks, PACK } from "./packFiles.ts";

const SCREEN = { width: 1280, height: 720 };
/** Display frames that the game takes to start and show its first picture, which includes waiting for files. */
const START_FRAMES = 8;
const PICTURES = resolve("build/screenshots");

export interface GamePageOptions extends BrowserContextOptions {
  /** The part of the page's address after its "?", such as "tools&map=maps/sample/sample.map". */
  readonly query?: string;
  /** What the player has saved earlier. */
  readonly saved?: Readonly<Record<string, string>>;
  /** Opens another window of the same browser, with the same store. */
  readonly beside?: GamePage;
  /**
   * Runs before the page loads. Use it to make requests fail, or to take something away from the page. Files then load
   * one by one, as they do for players.
   */
  readonly prepare?: (page: Page) => Promise<unknown>;
}

export interface Finger {
  readonly id: number;
  readonly x: number;
  readonly y: number;
}

/** Loads a module of the running game, so that a test can look into it. */
type Load = <Module>(path: string) => Promise<Module>;

/**
 * Drives the real game in a real browser. Time stands still until the test steps it, so every run is the same and takes
 * only as long as the machine needs:
 *
 *     import type * as Manager from "../../src/gamemanager/GameManager.ts";
 *
 *     test("the menu answers to the keyboard", async () => {
 *       const game = await GamePage.open();
 *       await game.step(60); // one second
 *       await game.press("ArrowRight", 30); // held for half a second
 *       await game.tap(640, 360); // in pixels of the 1280 x 720 screen
 *       const view = await game.run(async (load) => {
 *         const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
 *         return GameManager.currentView?.id;
 *       });
 *       expect(view).toBe(505);
 *       await game.screenshot("menu"); // build/screenshots/menu.png
 *     });
 *
 * Each page has a store of its own and closes when its test ends. Failures that reach the console fail the test. A test
 * that causes some on purpose empties `failures` itself.
 */
export class GamePage {
  private static browser: Promise<Browser> | null = null;

  readonly failures: string[] = [];
  private devTools: Promise<CDPSession> | null = null;
  private fingers: readonly Finger[] = [];

  private constructor(readonly page: Page) {
    // Without a graphics card, drawing one frame takes as long as a thousand steps. So the game draws only for
    // screenshots.
    const takeScreenshot = page.screenshot.bind(page);
    page.screenshot = async (options) => {
      await page.evaluate(() => window.wimbrel?.show());
      return takeScreenshot(options);
    };
    page.on("pageerror", (error) => this.failures.push(String(error)));
    page.on("console", (message) => {
      if (message.type() === "error") this.failures.push(`${message.text()} ${message.location().url}`);
    });
  }

  /** Opens the page and steps the game until the first view is on the screen. */
  static async open(options: GamePageOptions = {}): Promise<GamePage> {
    const { query = "", saved = {}, beside, prepare, ...contextOptions } = options;
    GamePage.browser ??= chromium.connect(inject("browserAddress"));
    const browser = await GamePage.browser;
    const context =
      beside?.page.context() ?? (await browser.newContext({ viewport: SCREEN, ...contextOptions }));
    const page = await context.newPage();
    const game = new GamePage(page);
    onTestFinished(async () => {
      await context.close();
      if (game.failures.length > 0) throw new Error(`The page reported:\n${game.failures.join("\n")}`);
    });
    await context.addInitScript((values) => {
      for (const [key, value] of Object.entries(values)) {
        const name = `com.quillmarsh.WIM_BREL:${key}s`;
        if (localStorage.getItem(name) === null) localStorage.setItem(name, value);
      }
    }, saved);
    if (prepare) await prepare(page);
    else await page.addInitScript(fetchPacks, PACK);
    await page.goto(`${inject("gameAddress")}?manual&${query}`);
    await game.step(START_FRAMES);
    return game;
  }

  /** Runs this many frames of one update step each (60 are a second). Waits for files that the game has asked for. */
  async step(frames = 1): Promise<void> {
    await this.page.evaluate((count) => {
      if (!window.wimbrel) throw new Error("The game didn't start.");
      return window.wimbrel.step(count, false);
    }, frames);
  }

  /** Steps until the question gets an answer that is true, and returns that answer. */
  async stepUntil<Answer>(question: (load: Load) => Promise<Answer>, mostFrames = 600): Promise<Answer> {
    for (let frame = 0; frame < mostFrames; frame += 10) {
      const answer = await this.run(question);
      if (answer) return answer;
      await this.step(10);
    }
    throw new Error(`Not within ${mostFrames} frames: ${question}`);
  }

  /** Runs a function inside the page. It can use `load` and its argument, but nothing else of the test. */
  run<Answer, Argument = undefined>(
    question: (load: Load, argument: Argument) => Promise<Answer>,
    argument?: Argument,
  ): Promise<Answer> {
    return this.page.evaluate(`(${question})(window.loadModule, ${JSON.stringify(argument ?? null)})`);
  }

  /** Holds a key for some frames. Keys are named by their place on the keyboard: "Enter", "ArrowLeft", "KeyA". */
  async press(key: string, frames = 1): Promise<void> {
    await this.page.keyboard.down(key);
    await this.step(frames);
    await this.page.keyboard.up(key);
    await this.step();
  }

  /** Presses and releases the mouse button at a point of the screen. */
  async tap(x: number, y: number, frames = 1): Promise<void> {
    await this.drag({ x, y }, { x, y }, frames);
  }

  async drag(from: { x: number; y: number }, to: { x: number; y: number }, frames = 6): Promise<void> {
    const { mouse } = this.page;
    const start = await this.toPage(from.x, from.y);
    const end = await this.toPage(to.x, to.y);
    await mouse.move(start.x, start.y);
    await mouse.down();
    for (let frame = 1; frame <= frames; frame++) {
      const way = frame / frames;
      await mouse.move(start.x + (end.x - start.x) * way, start.y + (end.y - start.y) * way);
      await this.step();
    }
    await mouse.up();
    await this.step();
  }

  /**
   * Puts exactly these fingers on the touch screen (open the page with `hasTouch`). An empty list lifts all fingers.
   */
  async touch(fingers: readonly Finger[]): Promise<void> {
    const isListed = (list: readonly Finger[]) => (finger: Finger) => list.some(({ id }) => id === finger.id);
    const [before, after] = [isListed(this.fingers), isListed(fingers)];
    await this.moveFingers(
      "touchEnd",
      this.fingers.filter((finger) => !after(finger)),
    );
    await this.moveFingers("touchMove", fingers.filter(before));
    await this.moveFingers(
      "touchStart",
      fingers.filter((finger) => !before(finger)),
    );
    this.fingers = fingers;
    await this.step();
  }

  /** Taps with one finger. */
  async touchAt(x: number, y: number): Promise<void> {
    await this.touch([{ id: 0, x, y }]);
    await this.touch([]);
  }

  /** Cancels all touches, as the system does for a phone call. */
  async cancelTouch(): Promise<void> {
    await this.sendTouch("touchCancel", []);
    this.fingers = [];
    await this.step();
  }

  private async moveFingers(type: "touchStart" | "touchMove" | "touchEnd", fingers: readonly Finger[]) {
    if (fingers.length === 0) return;
    const touchPoints = await Promise.all(
      fingers.map(async ({ id, x, y }) => ({ id, ...(await this.toPage(x, y)) })),
    );
    await this.sendTouch(type, touchPoints);
  }

  private async sendTouch(
    type: "touchStart" | "touchMove" | "touchEnd" | "touchCancel",
    touchPoints: Finger[],
  ) {
    this.devTools ??= this.page.context().newCDPSession(this.page);
    await (await this.devTools).send("Input.dispatchTouchEvent", { type, touchPoints });
  }

  /** Plugs in a game pad with these buttons held, and the left stick at this place (right and down are 1). */
  async setPad(heldButtons: readonly number[], stickX = 0, stickY = 0): Promise<void> {
    await this.page.evaluate(
      ([held, axes]) => {
        const buttons = Array.from({ length: 17 }, (_, place) => {
          const pressed = held.includes(place);
          return { pressed, touched: pressed, value: pressed ? 1 : 0 };
        });
        const pad = { connected: true, mapping: "standard", index: 0, id: "Test pad", buttons, axes };
        Object.defineProperty(navigator, "getGamepads", { configurable: true, value: () => [pad] });
        window.dispatchEvent(new Event("gamepadconnected"));
      },
      [heldButtons, [stickX, stickY, 0, 0]] as const,
    );
  }

  /** Presses buttons of the game pad one after the other. */
  async pressPad(...buttons: readonly number[]): Promise<void> {
    for (const button of buttons) {
      await this.setPad([button]);
      await this.step(2);
      await this.setPad([]);
      await this.step(2);
    }
  }

  /** Hides or shows the page, as when the player changes to another tab and back. */
  async setHidden(isHidden: boolean): Promise<void> {
    await this.page.evaluate((value) => {
      Object.defineProperty(document, "hidden", { configurable: true, value });
      document.dispatchEvent(new Event("visibilitychange"));
    }, isHidden);
  }

  /** Saves a screenshot in build/screenshots, for people to look at. */
  async screenshot(name: string): Promise<Buffer> {
    return this.page.screenshot({ path: `${PICTURES}/${name}.png` });
  }

  private async toPage(x: number, y: number): Promise<{ x: number; y: number }> {
    const canvas = await this.page.locator("#embed-html canvas").boundingBox();
    if (!canvas) throw new Error("There is no canvas on the page.");
    return {
      x: canvas.x + (x * canvas.width) / SCREEN.width,
      y: canvas.y + (y * canvas.height) / SCREEN.height,
    };
  }
}
