import type { Browser, Page } from "playwright-core";
import type { Measurement } from "./Measurement.ts";
import { keepFetchedFiles, listFetchedFiles, sumBytes, withRelease } from "./Release.ts";

const RACES = 40;
const RACES_OF_A_WORLD = 4;
/** Steps until the menu has replaced the splash, a button has done its work, and the race is in full swing. */
const SPLASH = 360;
const CLICK = 40;
const RACING = 600;
const LOADING_SCREEN_GONE = 2;
/** Sounds come by themselves, without holding the game up. */
const SOUNDS_ARRIVE = 1000;

declare global {
  interface Window {
    hasRaceBegun?: boolean;
    /** The most that the graphics card has held since the last call. */
    takeMostTextureBytes(): number;
  }
}

/**
 * What the release takes of the network and of the graphics card. The game stands still until all that it has asked
 * for is here, so the figures are those of the fastest network, which fetches the most ahead. Textures are
 * counted in the last race of each world, with `--all` in every race: while it runs, and before, when the card holds
 * the loading screen as well.
 */
export const measure: Measurement = (browser) =>
  withRelease(async (address) => {
    const newcomer = await openMenu(browser, address, 0);
    const untilMenu = await countFetchedBytes(newcomer);
    await startRace(newcomer);
    const untilRace = await countFetchedBytes(newcomer);
    await newcomer.close();

    let textures = 0;
    let beforeRace = 0;
    const stride = process.argv.includes("--all") ? 1 : RACES_OF_A_WORLD;
    for (let race = RACES; race > 0; race -= stride) {
      const page = await openMenu(browser, address, race - 1);
      await startRace(page);
      await step(page, LOADING_SCREEN_GONE);
      beforeRace = Math.max(beforeRace, await page.evaluate(() => window.takeMostTextureBytes()));
      await step(page, RACING);
      const bytes = await page.evaluate(() => window.takeMostTextureBytes());
      if (process.argv.includes("--where")) console.error(`${inMegabytes(bytes)}  race ${race}`);
      textures = Math.max(textures, bytes);
      await page.close();
    }
    return [
      { figure: "menu-download", value: inMegabytes(untilMenu), unit: "MB" },
      { figure: "race-download", value: inMegabytes(untilRace), unit: "MB" },
      { figure: "race-textures", value: inMegabytes(textures), unit: "MB" },
      { figure: "loading-textures", value: inMegabytes(beforeRace), unit: "MB" },
    ];
  });

const inMegabytes = (bytes: number) => (bytes / 1e6).toFixed(1);

/** Every frame counts as seen: only then do pictures go to the graphics card. */
const step = (page: Page, frames: number) =>
  page.evaluate(async (count) => {
    for (let frame = 0; frame < count; frame++) await window.wimbrel?.step(1);
  }, frames);

async function countFetchedBytes(page: Page): Promise<number> {
  await page.waitForTimeout(SOUNDS_ARRIVE);
  return sumBytes(await listFetchedFiles(page));
}

async function openMenu(browser: Browser, address: string, lastOpenRace: number): Promise<Page> {
  const page = await browser.newPage();
  page.on("pageerror", (error) => console.error(error));
  await keepFetchedFiles(page);
  await page.addInitScript(replaceGraphicsCard);
  await page.addInitScript((race) => {
    localStorage.setItem("com.quillmarsh.WIM_BREL:lastLevelUnlocked_NEWs", String(race));
    const gtag = (_kind: string, name: string) => {
      window.hasRaceBegun ||= name.startsWith("Level_Start");
    };
    Object.assign(window, { gtag });
  }, lastOpenRace);
  await page.goto(`${address}?manual`);
  await step(page, SPLASH);
  return page;
}

/** Enter chooses the last open race and the first racer. Stops in the step in which the race opens. */
async function startRace(page: Page): Promise<void> {
  for (let screen = 0; screen < 3; screen++) {
    await page.keyboard.press("Enter");
    await step(page, CLICK);
  }
  await page.evaluate(async (frames) => {
    for (let frame = 0; frame < frames && !window.hasRaceBegun; frame++) await window.wimbrel?.step(1);
    if (!window.hasRaceBegun) throw new Error("The race didn't open.");
  }, RACING);
}

/** Runs in the page. The card draws nothing, and adds up what it is given to keep. */
function replaceGraphicsCard(): void {
  const PIXEL_BYTES = 4;
  const WITH_MIP_MAPS = 4 / 3;
  const sizes = new Map<unknown, number>();
  let bound: unknown = null;
  let most = 0;
  const sum = () => [...sizes.values()].reduce((all, size) => all + size, 0);
  window.takeMostTextureBytes = () => {
    const taken = most;
    most = sum();
    return taken;
  };
  const keep = (bytes: number) => {
    sizes.set(bound, bytes);
    most = Math.max(most, sum());
  };
  Object.assign(WebGL2RenderingContext.prototype, {
    clear() {},
    drawElements() {},
    bufferData() {},
    texParameteri() {},
    texParameterf() {},
    bindTexture(_target: number, texture: unknown) {
      bound = texture;
    },
    texImage2D(...parameters: unknown[]) {
      const picture = parameters.at(-1);
      if (picture instanceof ImageBitmap) keep(picture.width * picture.height * PIXEL_BYTES);
    },
    generateMipmap: () => keep((sizes.get(bound) ?? 0) * WITH_MIP_MAPS),
    deleteTexture: (texture: unknown) => sizes.delete(texture),
  });
}
