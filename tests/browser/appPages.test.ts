/*
 * Tests two pages from the additional_game_assets folder, the offline notice and the consent page,
 * in a browser the test setup provides by address. Each test starts with openPage, which begins to
 * listen for errors and requests before it loads the page and judges what it heard after the test.
 * The notice is tested by its text for several queries and by its layout in both orientations. The
 * consent page is tested by its clicks, with and without a fake Android object that collects its
 * calls in window.answers.
 */
import { chromium, type Page } from "playwright-core";
import sharp from "sharp";
import { expect, inject, onTestFinished, test } from "vitest";

declare global {
  interface Window {
    Android?: object;
    /** What the app around the game was told in this test. */
    answers?: unknown[];
  }
}

/**
 * Opens a page that the app shows instead of the game. The test fails if the page has an error or loads a second file.
 */
async function openPage(address: string, prepare?: (page: Page) => Promise<unknown>): Promise<Page> {
  const browser = await chromium.connect(inject("browserAddress"));
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  // The listeners fill this list from before the first load until the browser closes, so an error
  // late in a test counts as well.
  const surprises: string[] = [];
  page.on("pageerror", (error) => surprises.push(String(error)));
  page.on("request", (request) => {
    // The page itself and later goto calls are navigations, so they are allowed. Content embedded
    // as a data address isn't a second file either.
    if (!request.isNavigationRequest() && !request.url().startsWith("data:")) surprises.push(request.url());
  });
  onTestFinished(async () => {
    await browser.close();
    expect(surprises).toEqual([]);
  });
  // This has to come before goto, because an init script runs only in documents loaded after it
  // was added.
  await prepare?.(page);
  await page.goto(`${inject("gameAddress")}additional_game_assets/${address}`);
  expect(await hasFonts(page), "Browsers need a font: install one, for instance fonts-dejavu-core.").toBe(
    true,
  );
  return page;
}

/** True if the browser has fonts. Without them texts take no room, so a test can't click them. */
const hasFonts = (page: Page) =>
  page.evaluate(() => {
    const pen = document.createElement("canvas").getContext("2d");
    return (pen?.measureText("A").width ?? 0) > 0;
  });

test("the offline notice is in the player's language, or in English if it has no translation", async () => {
  const page = await openPage("noconnection.html");
  const texts: Record<string, string | null> = {};
  // These are the awkward cases: "%61r" is an escaped "ar", a lone "%" can't be decoded, and
  // "constructor" exists on every plain object, so a careless lookup would find it.
  for (const query of [
    "",
    "?lang=de",
    "?x&lang=%61r&lang",
    "?lang=",
    "?lang=xx",
    "?lang=%",
    "?lang=constructor",
  ]) {
    await page.goto(`${inject("gameAddress")}additional_game_assets/noconnection.html${query}`);
    texts[query] = await page.locator("#mytext").textContent();
  }
  const english = "Cannot Load Page";
  expect(texts).toEqual({
    "": english,
    "?lang=de": "Nicht verfügbar",
    "?x&lang=%61r&lang": "لا يمكن تحميل الصفحة",
    "?lang=": english,
    "?lang=xx": english,
    "?lang=%": english,
    "?lang=constructor": english,
  });
});

/** Returns where the text is, and if the icon overlaps it. The text is hidden for a moment to find that out. */
async function measureText(page: Page) {
  const text = page.locator("#mytext");
  // The range gives the box of the text itself, which can be narrower than its element. toJSON
  // turns it into plain data that can leave the page.
  const { left, top, right, bottom } = await text.evaluate((element) => {
    const range = document.createRange();
    range.selectNodeContents(element);
    return range.getBoundingClientRect().toJSON();
  });
  // Hidden text keeps its room, so the clip still shows the same spot with only what lies behind
  // the text.
  await text.evaluate((element) => element.style.setProperty("visibility", "hidden"));
  const clip = { x: left, y: top, width: right - left, height: bottom - top };
  const { channels } = await sharp(await page.screenshot({ clip })).stats();
  await text.evaluate((element) => element.style.removeProperty("visibility"));
  // A purely white area has a minimum of 255 in each channel. One darker pixel lowers at least one
  // minimum, and the text counts as being on the icon.
  return { left, top, right, bottom, isOnIcon: channels.some(({ min }) => min < 255) };
}

test("the offline notice is below the icon, and beside it on a phone held sideways", async () => {
  const page = await openPage("noconnection.html?lang=es");
  const upright = await measureText(page);
  expect(upright.isOnIcon).toBe(false);
  expect(upright.top).toBeGreaterThan(200);
  expect(upright.bottom).toBeLessThan(844);
  await page.setViewportSize({ width: 844, height: 390 });
  const turned = await measureText(page);
  expect(turned.isOnIcon).toBe(false);
  expect(turned.left).toBeGreaterThan(200);
  expect(turned.right).toBeLessThan(844);
});

test("the app is told if the player agrees, refuses, or opens the privacy policy", async () => {
  // The query has a broken escape and markup in it. The page still has to load and show the
  // English labels that are pressed below.
  const page = await openPage("permission.html?lang=%&x=<script>", (page) =>
    page.addInitScript(() => {
      // The fake functions hold this array itself. It has to be emptied in place, as hear does,
      // because they would go on filling the old one if it were replaced.
      const answers: unknown[] = [];
      window.answers = answers;
      window.Android = {
        getConsentFromWebView: (isGiven: boolean) => answers.push(isGiven),
        openInBrowser: (address: string) => answers.push(address),
      };
    }),
  );
  const policy = "https://example.org/privacy";
  await page.locator("meta[name=privacy-policy]").evaluate((meta, address) => {
    meta.setAttribute("content", address);
  }, policy);
  // Without the exact match, "Privacy Policy" would also find the "Learn more" line, as texts are
  // otherwise compared by part and without case.
  const press = (name: string) => page.getByText(name, { exact: true }).click();
  const hear = () => page.evaluate(() => window.answers?.splice(0));

  await press("I ACCEPT");
  await press("Learn more at our privacy policy page.");
  expect(await hear()).toEqual([true, policy]);
  await press("I DO NOT ACCEPT");
  await press("BACK");
  // A refusal is told only after "OK". "BACK" takes the player out of the question, and the app
  // hears nothing.
  expect(await hear()).toEqual([]);
  await press("Privacy Policy");
  await press("I ACCEPT");
  await press("I DO NOT ACCEPT");
  await press("OK");
  expect(await hear()).toEqual([policy, true, false]);
});

test("the consent page works without an app around it", async () => {
  const page = await openPage("permission.html");
  // There is no window.Android here, so a call to it without a check would raise a page error and
  // fail the test through openPage.
  await page.getByText("I ACCEPT").click();
  await page.getByText("Learn more").click();
  await page.getByText("I DO NOT ACCEPT").click();
  await page.getByText("OK", { exact: true }).click();
  expect(await page.locator("#cont").innerText()).toContain("less relevant to you");
});
