import type { Product } from "../../../art/workshop.ts";
import { loadProducts } from "../loadProducts.ts";
import { explain } from "../mistake.ts";
import { answerJobs } from "../workers.ts";
import { type Bundle, bundleSource, FileHashes } from "./sources.ts";

/** A source that may have changed. */
export interface ScoutJob {
  readonly source: string;
  readonly before?: Bundle;
  /** Hash of the code whose files are all there. */
  readonly isMade?: string;
}

/** A thing that a source makes, and where its files will lie, as far as that is known before. */
export interface Outline {
  readonly path: string;
  readonly paths: readonly string[];
}

export type ScoutReport =
  { readonly bundle: Bundle; readonly outlines: readonly Outline[] } | { readonly failure: string };

function foreseePaths({ kind, path, description }: Product): string[] {
  if (kind === "skeleton") return [`${path}/skeleton.skel`];
  if (kind === "font" || kind === "frames") return [`${path}.sprites`];
  return kind === "package" ? [`${path}.atlas`, ...description.map((page) => page.path)] : [path];
}

/** Bundles a source and runs it, which takes up to a second. */
async function scout({ source, before, isMade }: ScoutJob): Promise<ScoutReport> {
  try {
    const bundle = await bundleSource(source, before, new FileHashes());
    const products = bundle.hash === isMade ? [] : await loadProducts(bundle.module);
    return {
      bundle,
      outlines: products.map((product) => ({ path: product.path, paths: foreseePaths(product) })),
    };
  } catch (error) {
    return { failure: explain(error) };
  }
}

process.setSourceMapsEnabled(true);
answerJobs(scout);
