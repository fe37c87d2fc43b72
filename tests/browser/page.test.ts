/*
 * Checks how the game gets on with its surroundings: the portal's library, a failing network,
 * storage, window, input devices and graphics card. Most tests open a page, let something go wrong
 * or change in the browser, and read the result from the game's modules, the page or screenshots.
 * What must be in place before the game loads goes into prepare; whatever the game reports along
 * the way is collected in game.failures, and tests that expect a report take it out.
 */
import type { Page } from "playwright-core";
import { expect, inject, test } from "vitest";
import type * as Manager from "../../src/gamemanager/GameManager.ts";
import type * as Info from "../../src/newgameproject/levels/LevelInfo.ts";
import type * as App from "../../src/platform/GameApp.ts";
import type * as Levels from "../../src/platform/sound/AudioLevels.ts";
import type * as Library from "../../src/platform/sound/AudioLibrary.ts";
import { fixture } from "./fixture.ts";
import type * as Menu from "./fixtures/menu.ts";
import { GamePage } from "./GamePage.ts";
import { openView, View } from "./views.ts";

/**
 * The log hangs on the window because it is filled by functions inside the page and read by a
 * later, separate evaluate call.
 */
declare global {
  interface Window {
    /** The keys and pauses that reached the game in this test. */
    heard?: string[];
  }
}

const askMenu = fixture<typeof Menu>("menu");

/** Records the keys, presses and pauses that reach the game manager. */
async function listen(game: GamePage): Promise<() => Promise<string>> {
  await game.run(async (load) => {
    const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
    const manager = GameManager.instance;
    const heard: string[] = [];
    window.heard = heard;
    if (!manager) return;
    // Replaces the methods on this one instance, so the events end up in the log instead of in the
    // game.
    manager.keyPressed = (key) => void heard.push(`+${key}`);
    manager.keyReleased = (key) => void heard.push(`-${key}`);
    manager.pointerPressed = (pointer, x, y) => void heard.push(`press ${pointer} ${x},${y}`);
    manager.pointerReleased = (pointer) => void heard.push(`release ${pointer}`);
  });
  // Empties the log as it reads it, so each call returns only what is new. Without a manager, the
  // result is an empty text.
  return () => game.page.evaluate(() => window.heard?.splice(0).join(" ") ?? "");
}

const isRunning = (game: GamePage) =>
  game.run(async (load) => (await load<typeof App>("src/platform/GameApp.ts")).GameApp.initStage === 6);

test.each([
  { portal: "no library", answer: { status: 404 } },
  { portal: "a library that does nothing", answer: { body: "window.getInfoObject = () => ({ ios: true })" } },
  { portal: "a broken library", answer: { body: "window.initLibrary = () => { throw new Error('no') }" } },
])("the game starts with $portal", async ({ answer }) => {
  const game = await GamePage.open({
    // The route must stand before the page asks for the library, hence prepare.
    prepare: (page) => page.route("**/porticoLibrary.js", (route) => route.fulfill(answer)),
  });
  await game.step(2);
  expect(await isRunning(game)).toBe(true);
  // False in all three cases, even though the second library claims ios: true. A missing iOS
  // function would give undefined and fail.
  expect(await game.page.evaluate(() => window.iOS?.())).toBe(false);
  // The 404 itself is reported as a failure and is taken out here.
  if (answer.status === 404) expect(game.failures.splice(0)).toHaveLength(1);
});

test("the game starts even if the portal answers late, and the portal greets the player", async () => {
  // Each answer leads to the next step, and only gameStart sets the title. The title therefore
  // shows that the whole chain was run, despite the 50 ms delay at its start.
  const body = `
    initLibrary = (ready) => setTimeout(ready, 50);
    stageElements = (ready) => setTimeout(ready);
    goGame = ({ init }) => init();
    gameStart = () => (document.title = "Welcome");`;
  const game = await GamePage.open({
    prepare: (page) => page.route("**/porticoLibrary.js", (route) => route.fulfill({ body })),
  });
  // The library answers by timers, not by game steps, so the test has to poll.
  await expect.poll(() => game.page.title()).toBe("Welcome");
});

test("a portal is told when levels start and end", async () => {
  const game = await GamePage.open();
  const events = await game.page.evaluate(() => {
    const events: string[] = [];
    window.portico.trackEvent = (name) => void events.push(name);
    window.levelStartEvent?.();
    // A second start without an end in between first reports the running level as failed. The
    // calls give START, then FAIL and START, then FAIL from menuHome.
    window.levelStartEvent?.();
    window.menuHome?.();
    return events;
  });
  expect(events).toEqual(["EVENT_LEVELSTART", "EVENT_LEVELFAIL", "EVENT_LEVELSTART", "EVENT_LEVELFAIL"]);
});

test("files that fail to load are fetched again, at last when the player asks for it", async () => {
  let isOnline = false;
  const game = await GamePage.open({
    async prepare(page) {
      // The handler looks at isOnline for each request, so one route serves both the failing and
      // the working network.
      await page.route("**/splash/skeleton-*.skel", (route) => (isOnline ? route.continue() : route.abort()));
      const retry = page.getByRole("button", { name: "Try again" });
      // Not awaited: the button appears only after the page has loaded and its fetches have
      // failed, and the page can't load until prepare is done.
      void retry.waitFor().then(async () => {
        // A change of size while the button is shown must not take it away, as it is pressed right
        // after.
        await page.evaluate(() => window.dispatchEvent(new Event("resize")));
        // Only now, so that every attempt before the button appeared has failed.
        isOnline = true;
        return retry.press("Enter");
      });
    },
  });
  expect(await isRunning(game)).toBe(true);
  expect(game.failures.splice(0).join()).toContain("splash/skeleton.skel");
});

test("the page says that the browser has no WebGL 2", async () => {
  const game = await GamePage.open();
  // An init script takes effect with the next load, which is why the page is reloaded.
  await game.page.addInitScript(() => {
    HTMLCanvasElement.prototype.getContext = () => null;
  });
  await game.page.reload();
  expect(await game.page.locator(".notice").innerText()).toContain("WebGL 2");
  expect(game.failures.splice(0)).toHaveLength(1);
});

test("the game runs in a browser that refuses to save anything", async () => {
  const game = await GamePage.open({
    prepare: (page) =>
      page.addInitScript(() => {
        const refuse = () => {
          throw new DOMException("The operation is insecure.", "SecurityError");
        };
        // A getter that throws makes even the mention of localStorage fail, as in browsers that
        // block storage, not just reading or writing it.
        Object.defineProperty(window, "localStorage", { get: refuse });
      }),
  });
  expect(await isRunning(game)).toBe(true);
  expect(game.failures.splice(0)).toHaveLength(1);
});

test("a hidden page pauses and is silent, and both end when it is shown again", async () => {
  const game = await GamePage.open();
  await askMenu(game, "openMenu");
  const takeLog = () => askMenu(game, "takeLog");
  // Reads the gain that is really applied to the output. Without a GainNode the answer is -1,
  // which can't pass for silence.
  const loudness = () =>
    game.run(async (load) => {
      const { AudioLibrary } = await load<typeof Library>("src/platform/sound/AudioLibrary.ts");
      const { output } = AudioLibrary;
      return output instanceof GainNode ? output.gain.value : -1;
    });

  await game.setHidden(true);
  expect(await takeLog()).toEqual(["pause"]);
  await expect.poll(loudness).toBe(0);
  // If the player switches to and fro faster than the page reacts, the last state counts.
  await game.setHidden(false);
  await game.setHidden(true);
  await game.setHidden(false);
  await expect.poll(loudness).toBe(1);
  // The first pause was taken from the log above. All three quick changes are heard, though only
  // the last one decides the loudness.
  expect(await takeLog()).toEqual(["resume", "pause", "resume"]);
});

test("keys are released when the window loses the focus, and the browser keeps only its own", async () => {
  const game = await GamePage.open();
  const heard = await listen(game);
  const { keyboard } = game.page;
  await keyboard.down("ArrowLeft");
  // A second down without an up is what a held key sends. It must not be heard as another press.
  await keyboard.down("ArrowLeft");
  await game.page.evaluate(() => window.dispatchEvent(new Event("blur")));
  // The blur has already released the key, so this adds nothing to the log.
  await keyboard.up("ArrowLeft");
  expect(await heard()).toBe("+116 -116");

  const leftToBrowser = await game.page.evaluate(() => {
    const keys: KeyboardEventInit[] = ["ArrowDown", "Space", "Tab", "Backspace", "F11"].map((code) => ({
      code,
    }));
    keys.push(
      { key: "F5" },
      { key: "F12" },
      { code: "KeyR", ctrlKey: true },
      { code: "KeyL", metaKey: true },
    );
    return keys
      .filter((key) => {
        // dispatchEvent returns false if a listener prevented the default, so the filter keeps the
        // keys that the game leaves alone. Without cancelable, it would return true for every key.
        const event = new KeyboardEvent("keydown", { ...key, bubbles: true, cancelable: true });
        return document.body.dispatchEvent(event);
      })
      .map(({ key, code }) => key ?? code);
  });
  expect(leftToBrowser).toEqual(["F5", "F12", "KeyR", "KeyL"]);
});

test("fingers are told apart, and a cancelled touch counts as lifted", async () => {
  const game = await GamePage.open({ hasTouch: true, deviceScaleFactor: 2 });
  const heard = await listen(game);
  // Each call lists all fingers that are down: 9 joins 5, then 5 is missing and so lifted. The
  // game numbers them 0 and 1, whatever their ids, and the pixel density of 2 doesn't change their
  // coordinates.
  await game.touch([{ id: 5, x: 200, y: 600 }]);
  await game.touch([
    { id: 5, x: 200, y: 600 },
    { id: 9, x: 1100, y: 600 },
  ]);
  await game.touch([{ id: 9, x: 1100, y: 600 }]);
  await game.page.evaluate(() => {
    const canvas = document.querySelector("canvas");
    // The test doesn't know which pointer id the browser gave the finger, so it cancels 20 of
    // them. Ids that the game doesn't follow must leave no trace: only "release 1" is added.
    for (let id = 0; id < 20; id++)
      canvas?.dispatchEvent(new PointerEvent("pointercancel", { pointerId: id }));
  });
  expect(await heard()).toBe("press 0 200,600 press 1 1100,600 release 0 release 1");
});

test("a mouse button that comes up over another window counts as released", async () => {
  const game = await GamePage.open();
  const heard = await listen(game);
  const { mouse } = game.page;
  await mouse.move(640, 360);
  await mouse.down();
  await mouse.move(645, 360);
  // This is all that the browser does then. The page never hears of the release itself.
  await game.page.evaluate(() => document.querySelector("canvas")?.releasePointerCapture(1));
  // The browser announces a lost capture with the next pointer event, so it takes one more move
  // for the game to hear of it.
  await mouse.move(650, 360);
  expect(await heard()).toBe("press 0 640,360 release 0");
});

test.each([
  { width: 1920, height: 800, density: 1, canvas: { x: 160, y: 0, width: 1600, height: 800 } },
  { width: 800, height: 1000, density: 1, canvas: { x: 0, y: 212, width: 800, height: 576 } },
  { width: 844, height: 390, density: 3, canvas: { x: 32, y: 0, width: 780, height: 390 } },
])("a window of $width x $height gets the largest picture between 25:18 and 2:1", async (window) => {
  // At 1920 x 800, 2:1 limits the width to 1600 and leaves 160 on each side. At 800 x 1000, 25:18
  // gives a height of 576, with 212 above and below.
  const { width, height, density, canvas } = window;
  const game = await GamePage.open({ deviceScaleFactor: density });
  await game.page.setViewportSize({ width, height });
  // The page is told of its new size before its next frame.
  await game.page.evaluate(() => new Promise(requestAnimationFrame));
  await game.step();
  const locator = game.page.locator("canvas");
  expect(await locator.boundingBox()).toEqual(canvas);
  // The box is measured in CSS pixels, the canvas's own size in device pixels: 780 x 390 at
  // density 3 becomes 2340 x 1170.
  const pixels = await locator.evaluate((element: HTMLCanvasElement) => [element.width, element.height]);
  expect(pixels).toEqual([canvas.width * density, canvas.height * density]);
});

test("a phone held upright shows how to turn it", async () => {
  const game = await GamePage.open({
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
  });
  const notice = game.page.locator("#turn_device");
  const canvas = await game.page.locator("canvas").boundingBox();
  const box = await notice.boundingBox();
  // Centred, as (390 - 224) / 2 is 83, and with its lower edge exactly on the upper edge of the
  // canvas.
  expect(box).toEqual({ x: 83, y: (canvas?.y ?? 0) - 56, width: 224, height: 56 });
  await game.screenshot("upright");
  await game.page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(() => notice.isVisible()).toBe(false);
});

test("a graphics card that can't take large textures gets smaller ones", async () => {
  const game = await GamePage.open({
    prepare: (page) =>
      page.addInitScript((most) => {
        const card = WebGL2RenderingContext.prototype;
        const { getParameter, texImage2D } = card;
        // A function rather than an arrow, because it needs the context as this. Questions about
        // other values go to the real card.
        card.getParameter = function (name) {
          return name === this.MAX_TEXTURE_SIZE ? most : getParameter.call(this, name);
        };
        // The picture is the last argument in the forms of the call that take one. One that is too
        // large is reported, but still passed on.
        card.texImage2D = function (...values: unknown[]) {
          const picture = values.at(-1);
          if (picture instanceof ImageBitmap && Math.max(picture.width, picture.height) > most)
            console.error(`Too large: ${picture.width} x ${picture.height}`);
          Reflect.apply(texImage2D, this, values);
        };
      }, 1024),
  });
  await openView(game, View.MENU);
  await game.step(60);
  await game.screenshot("card-small");
  expect(game.failures).toEqual([]);
});

test("the game looks the same after the graphics card was lost and restored", async () => {
  const game = await GamePage.open();
  await askMenu(game, "openMenu");
  await game.step(2);
  const before = await game.screenshot("card-before");
  const loudnessWithoutCard = await game.run(async (load) => {
    const canvas = document.querySelector("canvas");
    const card = canvas?.getContext("webgl2")?.getExtension("WEBGL_lose_context");
    // The promise must be made before the loss or the restoration is set off. A listener added
    // afterwards would miss the event, and the test would wait forever.
    const happens = (type: string) => new Promise((resolve) => canvas?.addEventListener(type, resolve));
    const lost = happens("webglcontextlost");
    card?.loseContext();
    await lost;
    // Lets the game run without its card, so that the loudness read next shows whether it has
    // paused.
    await window.wimbrel?.step(2);
    const { AudioLevels } = await load<typeof Levels>("src/platform/sound/AudioLevels.ts");
    const loudness = AudioLevels.audioFactor;
    // The browser restores the graphics card only after all code has heard of its loss.
    await new Promise((resume) => setTimeout(resume));
    const restored = happens("webglcontextrestored");
    card?.restoreContext();
    await restored;
    return loudness;
  });
  expect(loudnessWithoutCard, "the game pauses").toBe(0);
  await game.step(2);
  const after = await game.screenshot("card-after");
  // Compares the files byte by byte, so a single different pixel fails.
  expect(after.equals(before)).toBe(true);
});

test("a graphics card that was lost while the game loaded draws everything", async () => {
  // Runs in the page as an init script, so it can use nothing from this module.
  const loseCard = () => {
    const { getContext } = HTMLCanvasElement.prototype;
    HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, ...wishes: unknown[]) {
      const context = Reflect.apply(getContext, this, wishes);
      const card = wishes[0] === "webgl2" && context?.getExtension("WEBGL_lose_context");
      if (!card) return context;
      // Puts the real method back at the first WebGL 2 context, so the card is lost just once.
      HTMLCanvasElement.prototype.getContext = getContext;
      this.addEventListener("webglcontextlost", () => setTimeout(() => card.restoreContext()));
      // Delayed, so that the caller gets a working context first and loses it while it goes on
      // loading. The restoration waits too, until the listeners have heard of the loss.
      setTimeout(() => card.loseContext());
      return context;
    } as typeof getContext;
  };
  const pictures: Buffer[] = [];
  // The first round, without the loss, gives the picture that the second has to match.
  for (const prepare of [undefined, (page: Page) => page.addInitScript(loseCard)]) {
    const game = await GamePage.open(prepare && { prepare });
    await askMenu(game, "openMenu");
    await game.step(2);
    pictures.push(await game.screenshot(`card-early-${pictures.length}`));
  }
  expect(pictures[1]?.equals(pictures[0] ?? Buffer.of())).toBe(true);
});

test("broken game data opens only one notice at a time", async () => {
  const game = await GamePage.open();
  await openView(game, View.MENU);
  const notices = await game.run(async (load) => {
    const { LevelInfo } = await load<typeof Info>("src/newgameproject/levels/LevelInfo.ts");
    const { GameManager } = await load<typeof Manager>("src/gamemanager/GameManager.ts");
    // Both levels follow each other without a step between them, so the second finds the first
    // one's notice still open.
    for (const level of [98, 99]) LevelInfo.setCurrentLevel(level);
    return GameManager.currentView?.subViews.size;
  });
  expect(notices).toBe(1);
});

test("the game comes with the licences of other people's work", async () => {
  // Fetched by the test itself, without a page. The address must end in a slash, as the name is
  // simply added to it.
  const notices = await (await fetch(`${inject("gameAddress")}notices.txt`)).text();
  for (const owner of ["fflate\n\nMIT", "Reserved Font Name Lilita", "MuseScore_General SoundFont (MIT"])
    expect(notices).toContain(owner);
});
