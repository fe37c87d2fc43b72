import type { Browser, Page } from "playwright-core";

export interface Figure {
  figure: string;
  value: string;
  unit: string;
  /** The most that the value may be. */
  goal?: number;
}

/** Gets a browser and the address at which the game is served. */
export type Measurement = (browser: Browser, address: string) => Promise<Figure[]>;

/** Opens an empty page of the server, with the finest clock that a browser gives, and runs a module of ours in it. */
export async function openEmptyPage(browser: Browser, address: string, script: string): Promise<Page> {
  const page = await browser.newPage({ viewport: { width: 1280, height: 720 } });
  page.on("pageerror", (error) => console.error(error));
  await page.route(`${address}empty`, (route) =>
    route.fulfill({
      contentType: "text/html",
      headers: {
        "Cross-Origin-Opener-Policy": "same-origin",
        "Cross-Origin-Embedder-Policy": "require-corp",
      },
      body: "<!doctype html><title>Measuring</title>",
    }),
  );
  await page.goto(`${address}empty`);
  await page.addScriptTag({ type: "module", url: `${address}@fs${script}` });
  return page;
}

export function median(values: readonly number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[sorted.length >> 1] ?? Number.NaN;
}
