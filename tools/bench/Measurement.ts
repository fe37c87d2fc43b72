import type { Browser, Page } from "playwright-core";

export interface Figure {
  figure: string;
  value: string;
  unit: string;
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

/** Bytes by which the page's heap grows while an expression runs, without what the asking itself costs. */
export async function measureHeapGrowth(page: Page, expression: string): Promise<number> {
  const session = await page.context().newCDPSession(page);
  const measure = async (run: string) => {
    await session.send("HeapProfiler.collectGarbage");
    const before = await session.send("Runtime.getHeapUsage");
    await session.send("Runtime.evaluate", { expression: run });
    const after = await session.send("Runtime.getHeapUsage");
    return after.usedSize - before.usedSize;
  };
  const asking = await measure("void 0");
  const growth = await measure(expression);
  await session.detach();
  return growth - asking;
}

export function median(values: readonly number[]): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[sorted.length >> 1] ?? Number.NaN;
}
