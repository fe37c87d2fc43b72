// npm run assets: makes all game files from the sources in art/.
import { makeAssets } from "./assets/makeAssets.ts";

if (!(await makeAssets())) process.exitCode = 1;
