// Draws everything that a source makes on one sheet:
//   node tools/run.mjs tools/sheet.ts art/example/coin.skeleton.ts             all its pictures
//   node tools/run.mjs tools/sheet.ts art/example/coin.skeleton.ts idle        ten frames of an animation
// If a source makes several things, --only=<part of a path> picks some. --frames=5 shows fewer frames.
import { mkdirSync, writeFileSync } from "node:fs";
import { basename } from "node:path";
import { parseArgs } from "node:util";
import { explain, listNames, mistake } from "./assets/mistake.ts";
import { loadSource } from "./assets/orders/code.ts";
import { drawSheet } from "./assets/sheets/drawSheet.ts";
import { exhibitAnimation, exhibitPictures } from "./assets/sheets/exhibits.ts";

const { positionals, values } = parseArgs({
  args: process.argv.slice(3),
  allowPositionals: true,
  options: { only: { type: "string", default: "" }, frames: { type: "string", default: "10" } },
});

async function show(source: string, animation: string | undefined): Promise<string> {
  const products = await loadSource(source);
  const isChosen = (name: string) => name.includes(values.only);
  // A package also counts when only one of its images has the text in its name, even if its own
  // path doesn't match.
  const chosen = products.filter(
    (product) =>
      isChosen(product.path) ||
      (product.kind === "package" &&
        product.description.some(({ images }) => Object.keys(images).some(isChosen))),
  );
  if (chosen.length === 0)
    mistake(
      `Nothing in it has "${values.only}" in its path, only ${listNames(products.map(({ path }) => path))}.`,
    );
  // A package chosen only for its images hands the text on to exhibitPictures, while a product
  // whose own path matches does not. An animation is drawn without regard to the text.
  const exhibits = chosen.flatMap((product) =>
    animation === undefined
      ? exhibitPictures(product, isChosen(product.path) ? "" : values.only)
      : exhibitAnimation(product, animation, Number(values.frames)),
  );
  // For coin.skeleton.ts, --only=Images/new and idle give coin-Images_new-idle.png. Without the
  // underscores, the slash would point into a folder that mkdirSync below doesn't make. The number
  // of frames is not in the name, so a sheet with --frames=5 replaces the one with ten.
  const name = [basename(source).split(".")[0], values.only.replaceAll("/", "_"), animation]
    .filter(Boolean)
    .join("-");
  const file = `build/sheets/${name}.png`;
  mkdirSync("build/sheets", { recursive: true });
  writeFileSync(file, drawSheet(exhibits, 2).toBuffer("image/png"));
  return file;
}

const [source, animation] = positionals;
if (!source) {
  console.error("Usage: node tools/run.mjs tools/sheet.ts art/x.skeleton.ts [animation]");
  process.exit(1);
}
process.setSourceMapsEnabled(true);
try {
  console.log(await show(source, animation));
} catch (error) {
  console.error(`${source}: ${explain(error)}`);
  // Setting the code instead of calling process.exit lets the process end by itself, after its
  // output is written.
  process.exitCode = 1;
}
