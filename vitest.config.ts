import { defineConfig } from "vitest/config";
import { LongFirst } from "./tests/LongFirst.ts";

const withoutPage = {
  setupFiles: "tests/memoryStore.ts",
  // Painting and playing take their time on a busy machine.
  testTimeout: 30_000,
};

export default defineConfig({
  test: {
    sequence: { sequencer: LongFirst },
    projects: [
      {
        test: {
          ...withoutPage,
          name: "unit",
          include: ["{src,web}/**/*.test.ts"],
          // Each file has the whole game for itself, but its code is read only once.
          pool: "vmThreads",
        },
      },
      {
        test: {
          ...withoutPage,
          name: "tools",
          include: ["{tools,art}/**/*.test.ts"],
          // Packages that encode pictures refuse what comes from a `vmThreads` context.
          pool: "threads",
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
