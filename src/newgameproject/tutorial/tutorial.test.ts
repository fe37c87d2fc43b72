import { expect, test } from "vitest";
import { parseMessage } from "./TutorialMessage.ts";

test.each([
  ["Well done!", ["Well done!"]],
  ["Hold [SHOOT] to fire", ["Hold ", "<SHOOT>", " to fire"]],
  ["[UP]", ["", "<UP>", ""]],
  ["Press [JUMP and run", ["Press "]],
])("%s is written as %j", (message, expected) => {
  const parts = parseMessage(message, (action) => action);
  expect(parts.map(({ text, isKey }) => (isKey ? `<${text}>` : text))).toEqual(expected);
});
