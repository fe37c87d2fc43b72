import { expect, test, vi } from "vitest";
import { explain } from "./mistake.ts";

test("a source that brings the build along tells its mistake in the same words", async () => {
  vi.resetModules();
  const { Mistake } = await import("./mistake.ts");
  expect(explain(new Mistake("A wheel is missing."))).toBe("A wheel is missing.");
  expect(explain(new RangeError("too far"))).toContain("RangeError: too far");
});
