import { answerJobs } from "../../workers.ts";
import { type BuiltFile, writeAsset } from "../assetFile.ts";
import { makeProduct, type Painting } from "../makeProduct.ts";
import { explain } from "../mistake.ts";
import { KeptPictures } from "../pictures/KeptPictures.ts";
import { loadProducts } from "./loadProducts.ts";
import { type Outline, outline } from "./outline.ts";

export interface Job {
  /** The path of the bundled source. */
  readonly module: string;
  /** The index of the thing to make. Without it, the worker only lists what the source makes. */
  readonly index?: number;
  /** A painted picture of that thing, of which only the file has to be written. */
  readonly painting?: Painting;
  /** The hash of the code that encodes pictures. */
  readonly encoder: string;
}

export interface JobResult {
  /** The things that the source makes. */
  readonly outlines: readonly Outline[];
  /** Painted pictures whose files have to be written. */
  readonly paintings: readonly Painting[];
  readonly files: readonly BuiltFile[];
  /** The encoded pictures that are kept. */
  readonly pictures: readonly string[];
  readonly failure?: string;
}

const NOTHING: JobResult = { outlines: [], paintings: [], files: [], pictures: [] };

async function store({ path, pixels }: Painting, encoder: string): Promise<JobResult> {
  const pictures = new KeptPictures(encoder);
  // The pixels of a message may begin at any byte, but the encoder reads them four bytes at a time. So copy them.
  const aligned = { ...pixels, data: pixels.data.slice() };
  const file = writeAsset({ path, ...(await pictures.encode(aligned)) });
  return { ...NOTHING, files: [file], pictures: pictures.files };
}

async function work({ module, index, painting, encoder }: Job): Promise<JobResult> {
  try {
    if (painting) return await store(painting, encoder);
    const products = await loadProducts(module);
    if (index === undefined) return { ...NOTHING, outlines: products.map(outline) };
    const product = products[index];
    if (!product) throw new Error(`It makes no thing number ${index}.`);
    const parts = await makeProduct(product);
    return {
      ...NOTHING,
      paintings: parts.filter((part) => "pixels" in part),
      files: parts.filter((part) => "bytes" in part).map(writeAsset),
    };
  } catch (error) {
    return { ...NOTHING, failure: explain(error) };
  }
}

answerJobs(work);
