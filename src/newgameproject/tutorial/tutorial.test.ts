/*
 * These tests follow a hint from its raw message to the words on the screen. The first checks how
 * `parseParts` splits a message into plain words and keys. The others switch on a
 * `TutorialMessage` with `onSwitchEvent` and then look at `flight.message`, which holds the hint
 * on show until the player has obeyed it.
 */
import { expect, test } from "vitest";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import { GameApp } from "../../platform/GameApp.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { TX4Action } from "../../platform/inputmapping/TX4Action.ts";
import { UserToInputMapper } from "../../platform/inputmapping/UserToInputMapper.ts";
import { flight } from "../flight/flight.ts";
import { startTestFlight } from "../player/playerFixture.ts";
import { parseParts } from "./HintText.ts";
import { TutorialMessage } from "./TutorialMessage.ts";

// Words and keys alternate, so "[UP]" has an empty text on both sides. A bracket that is never
// closed drops the rest of the message.
test.each([
  ["Well done!", ["Well done!"]],
  ["Hold [SHOOT] to fire", ["Hold ", "<SHOOT>", " to fire"]],
  ["[UP]", ["", "<UP>", ""]],
  ["Press [JUMP and run", ["Press "]],
])("%s is written as %j", (message, expected) => {
  const parts = parseParts(message, (action) => action);
  expect(parts.map(({ text, isKey }) => (isKey ? `<${text}>` : text))).toEqual(expected);
});

test("a forced hint stays until the player has done it, and never comes again", () => {
  const player = startTestFlight();
  const record = new EntityMapInfo();
  record.attributes.put("actionToForce", "LEFT,RIGHT");
  const hint = new TutorialMessage(record);
  const isShownAfter = (value: number) => {
    hint.onSwitchEvent(null, "activate", value);
    return flight.message === hint;
  };
  // The value 0 doesn't take a forced hint away. UP isn't in its list, so the hint stays after
  // that, too. RIGHT alone is enough, although the list also names LEFT.
  expect([isShownAfter(1), isShownAfter(0)]).toEqual([true, true]);
  player.actionPressed(TX4Action.UP);
  expect(flight.message).toBe(hint);
  player.actionPressed(TX4Action.RIGHT);
  expect([flight.message, isShownAfter(1)]).toEqual([null, false]);
});

test("a hint names the keys of the device in use, even if the player changes it", () => {
  const drawn: string[] = [];
  GameGlobals.defaultFont = {
    getStringWidth: () => 0,
    drawStringCentered: (_batch: Batch, words: string) => drawn.push(words),
  } as unknown as GameFont;
  GameApp.inputMapper = new UserToInputMapper({
    keyPressed() {},
    keyReleased() {},
    onBackKey() {},
    isSteered: () => true,
  });
  const record = new EntityMapInfo();
  record.attributes.put("message", "Hold [SHOOT]");
  record.attributes.put("pointerMessage", "Hold and drag");
  new TutorialMessage(record).onSwitchEvent(null, "activate", 1);
  // The hint is switched on once and painted three times, so the keys must be looked up while
  // painting.
  for (const device of ["pointer", "pad", "keyboard"] as const) {
    GameApp.device = device;
    flight.message?.paintWords({} as Batch);
  }
  expect(drawn).toEqual(["Hold and drag", "Hold ", "X", "", "Hold ", "Q", ""]);
});
