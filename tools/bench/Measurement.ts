import type { Browser, Page } from "playwright-core";
import { servedPath } from "../withBrowser.ts";
import { passForCard } from "./page/passForCard.ts";

export interface Figure {
  figure: string;
  value: string;
  unit: string;
  /** The highest value that is still good enough. */
  goal?: number;
}

/** Measures the game in a browser. It gets the address at which the game is served. */
export type Measurement = (browser: Browser, address: string) => Promise<Figure[]>;

/** Opens an empty page with the most precise clock that a browser offers, and runs one of our modules in it. */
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
  await page.addInitScript(passForCard);
  await page.goto(`${address}empty`);
  await page.addScriptTag({ type: "module", url: servedPath(script) });
  return page;
}

/** Returns the value below which this share of the values lies. */
export function quantile(values: readonly number[], share: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.floor(sorted.length * share)] ?? Number.NaN;
}

export const median = (values: readonly number[]) => quantile(values, 0.5);

/**
 * The cost of a frame: milliseconds of the page's own thread, draw calls, allocated bytes, and bytes by which the heap
 * has grown.
 */
interface FrameCosts {
  readonly median: number;
  readonly p99: number;
  readonly drawCalls: number;
  readonly allocated: number;
  readonly heap: number;
}

export const tellFrames = (name: string, costs: FrameCosts, goals: Partial<FrameCosts>): Figure[] => [
  { figure: `${name}-median`, value: costs.median.toFixed(2), unit: "ms", goal: goals.median },
  { figure: `${name}-p99`, value: costs.p99.toFixed(2), unit: "ms", goal: goals.p99 },
  { figure: `${name}-draw-calls`, value: String(costs.drawCalls), unit: "calls", goal: goals.drawCalls },
  { figure: `${name}-allocated`, value: costs.allocated.toFixed(0), unit: "bytes", goal: goals.allocated },
  { figure: `${name}-heap`, value: String(Math.round(costs.heap)), unit: "bytes", goal: goals.heap },
];
