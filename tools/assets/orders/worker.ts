import { answerJobs } from "../../workers.ts";
import { type BuiltFile, writeAsset } from "../assetFile.ts";
import { makeProduct } from "../makeProduct.ts";
import { explain } from "../mistake.ts";
import { KeptPictures } from "../pictures/KeptPictures.ts";
import { loadProducts } from "./loadProducts.ts";
import { type Outline, outline } from "./outline.ts";

export interface Job {
  /** A source. */
  readonly module: string;
  /** Which of its things to make. Without it, the worker looks what there is. */
  readonly index?: number;
  /** Stands for the code that encodes pictures. */
  readonly encoder: string;
}

export interface JobResult {
  /** What there is to make. */
  readonly outlines: readonly Outline[];
  readonly files: readonly BuiltFile[];
  /** The encoded pictures that are kept. */
  readonly pictures: readonly string[];
  readonly failure?: string;
}

const NOTHING: JobResult = { outlines: [], files: [], pictures: [] };

async function work({ module, index, encoder }: Job): Promise<JobResult> {
  try {
    const products = await loadProducts(module);
    if (index === undefined) return { ...NOTHING, outlines: products.map(outline) };
    const product = products[index];
    if (!product) throw new Error(`It makes no thing number ${index}.`);
    const pictures = new KeptPictures(encoder);
    const files = await makeProduct(product, pictures.encode);
    return { ...NOTHING, files: files.map(writeAsset), pictures: pictures.files };
  } catch (error) {
    return { ...NOTHING, failure: explain(error) };
  }
}

answerJobs(work);
