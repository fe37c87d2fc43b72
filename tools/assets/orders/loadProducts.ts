/*
 * Imports a bundled module and picks the products out of its exports.
 */
import { pathToFileURL } from "node:url";
import type { Product } from "../../../art/workshop.ts";
import { mistake } from "../mistake.ts";

const isProduct = (value: unknown): value is Product =>
  typeof value === "object" && value !== null && "kind" in value && "path" in value && "description" in value;

/** Returns everything that a source exports, always in the same order. */
export async function loadProducts(module: string): Promise<Product[]> {
  const exported: Record<string, unknown> = await import(/* @vite-ignore */ pathToFileURL(module).href);
  // A job's `index` counts in this order, so the sorting must stay the same between the call that
  // lists products and the one that makes them. An exported array adds its items one by one.
  const products = Object.keys(exported)
    .sort()
    .flatMap((name) => exported[name])
    .filter(isProduct);
  return products.length > 0
    ? products
    : mistake("It exports nothing to build: export const x = skeleton(...), image(...) or the like.");
}
