import { defineConfig } from "vitest/config";
import { LongFirst } from "./tests/LongFirst.ts";

export default defineConfig({
  test: {
    sequence: { sequencer: LongFirst },
    projects: [
      {
        test: {
          name: "unit",
          include: ["{src,web,tools,art}/**/*.test.ts"],
          setupFiles: "tests/memoryStore.ts",
          // Far quicker to begin than processes, and there are many files.
          pool: "threads",
          // Painting and playing take their time on a busy machine.
          testTimeout: 30_000,
        },
      },
      {
        test: {
          name: "browser",
          include: ["tests/browser/**/*.test.ts"],
          globalSetup: "tests/browser/serve.ts",
          testTimeout: 120_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
});
