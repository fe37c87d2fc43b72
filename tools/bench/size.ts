import { resolve } from "node:path";
import type { Browser, Page } from "playwright-core";
import { replaceGraphicsCard } from "./CountingCard.ts";
import type { Figure, Measurement } from "./Measurement.ts";
import { keepFetchedFiles, listFetchedFiles, sumBytes, withRelease } from "./Release.ts";

const RACES = 40;
const RACES_OF_A_WORLD = 4;
/**
 * Steps until the menu has replaced the splash, until a button has done its work, and until the race has surely opened.
 */
const SPLASH = 360;
const CLICK = 40;
const LOADING = 600;
/** Milliseconds in which sounds load. The game doesn't wait for them. */
const SOUNDS_ARRIVE = 1000;

declare global {
  interface Window {
    hasRaceBegun?: boolean;
  }
}

/**
 * Measures how much the release downloads, and how much of the graphics card's memory it needs. The game stands still
 * until everything it has asked for is there. So the downloads are those of the fastest network, which fetches most
 * files ahead.
 *
 * `textures` is the peak of one long visit at 1280 x 720: all menus, then the largest racer in the last race of each
 * world, or in every race with `--all`. Each race has its loading screen, pause, restart and result. `--where` lists
 * the peaks on the way. The figures of flights come from a visit to the hangar, a first flight and a Toy Storm, each
 * with the way back.
 */
export const measure: Measurement = async (browser) => {
  const { untilMenu, untilRace } = await withRelease((address) => measureDownloads(browser, address));
  const [textures, flights] = await withRelease(
    async (address) =>
      [await measureTextures(browser, address), await measureFlights(browser, address)] as const,
    resolve("tools/bench/page/visit.ts"),
  );
  return [
    makeFigure("menu-download", untilMenu, 5.5),
    makeFigure("race-download", untilRace, 11),
    makeFigure("textures", textures, 160),
    ...flights,
  ];
};

const inMegabytes = (bytes: number) => (bytes / 1e6).toFixed(1);

const makeFigure = (figure: string, bytes: number, goal: number): Figure => ({
  figure,
  value: inMegabytes(bytes),
  unit: "MB",
  goal,
});

async function measureDownloads(browser: Browser, address: string) {
  const page = await openGame(browser, address);
  await step(page, SPLASH);
  const untilMenu = await countFetchedBytes(page);
  await startFirstRace(page);
  const untilRace = await countFetchedBytes(page);
  await page.close();
  return { untilMenu, untilRace };
}

async function measureTextures(browser: Browser, address: string): Promise<number> {
  const page = await openGame(browser, address);
  let most = 0;
  const takePeak = async (place: string) => {
    const bytes = await takeTexturePeak(page, place);
    most = Math.max(most, bytes);
    return bytes;
  };
  const start = (race: number, racer: string) =>
    page.evaluate(([level, name]) => window.visit.start(level, name), [race - 1, racer] as const);

  await page.waitForFunction(() => window.visit);
  await page.evaluate(() => window.visit.seeMenus());
  await takePeak("menus");
  let largest = { racer: "", bytes: 0 };
  for (const racer of await page.evaluate(() => window.visit.listRacers())) {
    await start(1, racer);
    const bytes = await takePeak(`race 1, ${racer}`);
    if (bytes > largest.bytes) largest = { racer, bytes };
  }
  const stride = process.argv.includes("--all") ? 1 : RACES_OF_A_WORLD;
  for (let race = stride; race <= RACES; race += stride) {
    await start(race, largest.racer);
    await page.evaluate(() => window.visit.restart());
    await page.evaluate(() => window.visit.driveToResult());
    await takePeak(`race ${race}`);
  }
  await page.close();
  return most;
}

async function measureFlights(browser: Browser, address: string): Promise<Figure[]> {
  const page = await openGame(browser, address);
  await step(page, SPLASH);
  const untilMenu = await countFetchedBytes(page);
  await page.evaluate(() => window.visit.seeHangar());
  const hangar = await takeTexturePeak(page, "hangar");
  await page.evaluate(() => window.visit.fly("Story"));
  const untilFlight = await countFetchedBytes(page);
  await page.evaluate(() => window.visit.returnToHangar());
  const firstFlight = await takeTexturePeak(page, "first flight");
  await page.evaluate(() => window.visit.fly("Mercenary"));
  await page.evaluate(() => window.visit.returnToHangar());
  const toyStorm = await takeTexturePeak(page, "Toy Storm");
  await page.close();
  return [
    makeFigure("flight-download", untilFlight - untilMenu, 16),
    makeFigure("hangar-textures", hangar, 160),
    makeFigure("first-flight-textures", firstFlight, 160),
    makeFigure("toy-storm-textures", toyStorm, 160),
  ];
}

async function takeTexturePeak(page: Page, place: string): Promise<number> {
  const bytes = await page.evaluate(() => window.takeMostTextureBytes());
  if (Number.isNaN(bytes))
    throw new Error(`CountingCard.ts can't tell the size of a texture that was made here: ${place}.`);
  if (process.argv.includes("--where")) console.error(`${inMegabytes(bytes)}  ${place}`);
  return bytes;
}

async function openGame(browser: Browser, address: string): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  page.on("pageerror", (error) => console.error(error));
  page.on("console", (message) => message.type() === "error" && console.error(message.text()));
  await keepFetchedFiles(page);
  await page.addInitScript(replaceGraphicsCard);
  await page.addInitScript(() => {
    const gtag = (_kind: string, name: string) => {
      window.hasRaceBegun ||= name.startsWith("Level_Start");
    };
    Object.assign(window, { gtag });
  });
  await page.goto(`${address}?manual`);
  return page;
}

const step = (page: Page, frames: number) =>
  page.evaluate(async (count) => {
    for (let frame = 0; frame < count; frame++) await window.wimbrel?.step(1);
  }, frames);

async function countFetchedBytes(page: Page): Promise<number> {
  await page.waitForTimeout(SOUNDS_ARRIVE);
  return sumBytes(await listFetchedFiles(page));
}

/** Chooses the first race and the first racer with Enter. Stops in the step in which the race opens. */
async function startFirstRace(page: Page): Promise<void> {
  for (let screen = 0; screen < 3; screen++) {
    await page.keyboard.press("Enter");
    await step(page, CLICK);
  }
  await page.evaluate(async (frames) => {
    for (let frame = 0; frame < frames && !window.hasRaceBegun; frame++) await window.wimbrel?.step(1);
    if (!window.hasRaceBegun) throw new Error("The race didn't open.");
  }, LOADING);
}
