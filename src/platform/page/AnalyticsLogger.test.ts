/*
 * Puts a mock in place of the page's `gtag` and checks which calls get through to it.
 */
import { expect, test, vi } from "vitest";
import { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import { AnalyticsLogger } from "./AnalyticsLogger.ts";

test("events reach the page, and a failure there doesn't reach the game", () => {
  const gtag = vi.fn();
  vi.stubGlobal("gtag", gtag);
  const parameters = new DictionaryKeyValue<string, unknown>();
  parameters.put("level", 3);
  AnalyticsLogger.logEvent(" Level_Start ", parameters);
  AnalyticsLogger.logEvent("qm_end", null);
  AnalyticsLogger.logEvent("", null);
  // Names are trimmed and get "_qm" unless they start with "qm_", values become text, and the
  // empty name leaves no call.
  expect(gtag.mock.calls).toEqual([
    ["event", "Level_Start_qm", { level: "3" }],
    ["event", "qm_end", {}],
  ]);
  gtag.mockImplementation(() => {
    throw new Error("blocked");
  });
  expect(() => AnalyticsLogger.logEvent("Level_Start", null)).not.toThrow();
});
