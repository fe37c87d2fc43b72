/*
 * Loads the products of a job's module, makes the one at the job's index and writes its files.
 * Errors on the way are turned into a result.
 */
import { type BuiltFile, writeAsset } from "./assetFile.ts";
import { loadProducts } from "./loadProducts.ts";
import { makeProduct } from "./makeProduct.ts";
import { explain } from "./mistake.ts";
import { answerJobs } from "./workers.ts";

/** One of the things that a source makes. */
export interface Job {
  readonly module: string;
  readonly index: number;
}

export type JobResult = { readonly files: readonly BuiltFile[] } | { readonly failure: string };

async function work({ module, index }: Job): Promise<JobResult> {
  try {
    const product = (await loadProducts(module))[index];
    if (!product) throw new Error(`It makes no thing number ${index}.`);
    const files = await makeProduct(product);
    return { files: files.map(writeAsset) };
  } catch (error) {
    // An exception that left this function would go unanswered, and `runJobs` waits for an answer
    // to each job.
    return { failure: explain(error) };
  }
}

process.setSourceMapsEnabled(true);
answerJobs(work);
