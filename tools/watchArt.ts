import { resolve, sep } from "node:path";
import type { Plugin } from "vite";
import { ART } from "./assets/orders/sources.ts";

const PAUSE = 100;

/**
 * Calls `tell` when sources change, once for changes that come together. Node's own `watch` loses a file that is
 * replaced, which is how git and many editors write.
 */
export const watchArt = (tell: () => void, folder = resolve(ART)): Plugin => ({
  name: "watch-art",
  configureServer({ watcher }) {
    let pause: NodeJS.Timeout | undefined;
    watcher.add(folder).on("all", (_, file) => {
      if (!file.startsWith(folder + sep)) return;
      clearTimeout(pause);
      pause = setTimeout(tell, PAUSE);
    });
  },
});
