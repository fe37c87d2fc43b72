/*
 * Drives the input path with a fake game, from browser codes or pad states to what the game
 * receives. The fake writes into `calls`, with + for a press and - for a release, and `type` and
 * `holdPad` empty that list first, so their result covers only their own input. The mapper is new
 * for each test, but `InputToGameMapper.isFlying` is static, so a test that sets it must clear it
 * again.
 */
import { beforeEach, expect, test } from "vitest";
import { Storage } from "../files/Storage.ts";
import type { PadState } from "./GamePad.ts";
import { InputToGameMapper } from "./InputToGameMapper.ts";
import { PlatformKey } from "./PlatformKey.ts";
import { TX4Action } from "./TX4Action.ts";
import { UserToInputMapper } from "./UserToInputMapper.ts";

let calls: string[];
let mapper: UserToInputMapper;
let isSteered: boolean;
const element = { toggle: () => calls.push("toggle") };

beforeEach(() => {
  // This must come before makeMapper, because a KeyboardMapping loads its saved texts while it is
  // constructed.
  for (const action of TX4Action.values)
    for (const device of ["keyboard", "xbox"]) Storage.remove(`${device}Map_${action}`);
  isSteered = true;
  makeMapper();
});

function makeMapper(): void {
  calls = [];
  mapper = new UserToInputMapper({
    keyPressed: (key, player) => calls.push(`+${key}${player === 1 ? "" : " by another player"}`),
    keyReleased: (key) => calls.push(`-${key}`),
    onBackKey: () => calls.push("back"),
    isSteered: () => isSteered,
  });
}

function type(...browserCodes: string[]): string {
  calls = [];
  for (const browserCode of browserCodes) {
    const key = PlatformKey.fromBrowser(browserCode);
    if (key === null) continue;
    mapper.keyDown(key);
    mapper.keyUp(key);
  }
  return calls.join(" ");
}

// A bound key sends its action's code, and other keys send their own: letters count up from 150,
// so B is 151 and L is 161. C and X send no release, and O and V have no code.
test.each([
  ["ArrowLeft", "+116 -116"],
  ["KeyA", "+116 -116"],
  ["KeyD", "+117 -117"],
  ["KeyW", "+114 -114"],
  ["Space", "+176 -176"],
  ["KeyQ", "+150 -150"],
  ["Enter", "+118 -118"],
  ["Digit1", "+104 -104"],
  ["Digit0", "+113 -113"],
  ["KeyB", "+151 -151"],
  ["KeyL", "+161 -161"],
  ["KeyC", "+152"],
  ["KeyX", "+173"],
  ["KeyO", ""],
  ["KeyV", ""],
  ["Escape", "back"],
  ["F5", ""],
])("%s sends the game %j", (browserCode, sent) => {
  expect(type(browserCode)).toBe(sent);
});

test("any key can be bound to an action, and the binding is saved", () => {
  for (const key of ["KeyW", "Digit9"]) {
    mapper.startRemap(TX4Action.SHOOT, element);
    expect(type(key)).toBe("toggle");
    expect(type(key)).toBe("+150 -150");
  }
  expect(mapper.getKeyboardKeysText(TX4Action.SHOOT)).toBe("W,Q,9");
  // The action that W lost stays bound to -999, which has no name, so the text shows only the
  // arrow.
  expect(mapper.getKeyboardKeysText(TX4Action.UP)).toBe("Up");

  mapper.mappers.get(1)?.keyboardMapping.save();
  // W is 29 + 22 = 51, and the digit 9 is 7 + 9 = 16.
  expect(Storage.get("keyboardMap_SHOOT")).toBe("51,45,16");
  expect(Storage.get("keyboardMap_SELECT_GUN_1")).toBe("null");
  makeMapper();
  expect(type("Digit9")).toBe("+150 -150");
});

test("arrows steer a kart and Space uses its item, whatever they do in a flight", () => {
  for (const key of ["ArrowLeft", "Space"]) {
    mapper.startRemap(TX4Action.SHOOT, element);
    type(key);
  }
  // Outside a steered flight the arrows and Space use the default bindings, so binding both to
  // SHOOT has no effect yet.
  expect(type("ArrowLeft", "Space")).toBe("+116 -116 +176 -176");
  InputToGameMapper.isFlying = true;
  expect(type("ArrowLeft", "Space")).toBe("+150 -150 +150 -150");
  // A flight that is paused shows a menu.
  isSteered = false;
  expect(type("ArrowLeft")).toBe("+116 -116");
  InputToGameMapper.isFlying = false;
});

test("an action lasts until the last of its keys is released", () => {
  calls = [];
  mapper.keyDown(PlatformKey.LEFT);
  mapper.keyDown(PlatformKey.A);
  mapper.keyUp(PlatformKey.LEFT);
  expect(calls).not.toContain("-116");
  // While the player is asked for a new key, releasing a held key only ends the action that it began.
  mapper.startRemap(TX4Action.JUMP, element);
  // No key was pressed since the choice began, so this release isn't taken as the new key. It
  // lowers the holders of LEFT from 1 to 0, which ends the action.
  mapper.keyUp(PlatformKey.A);
  expect(calls.at(-1)).toBe("-116");
});

test.each(["Enter", "Escape"])("%s cancels the choice of a new key and does nothing else", (browserCode) => {
  mapper.startRemap(TX4Action.JUMP, element);
  // The press ends the choice and marks the key as spent, so its release is ignored. Space then
  // jumps instead of being bound.
  expect(type(browserCode, "Space")).toBe("toggle +176 -176");
});

const pad = (held: readonly number[], x = 0, y = 0): PadState => ({
  buttons: Array.from({ length: 17 }, (_, place) => ({ pressed: held.includes(place) })),
  axes: [x, y],
});

/** Returns what the game receives while the pad stays in this state for some steps. */
function holdPad(state: PadState | null, steps = 1): string {
  calls = [];
  for (let step = 0; step < steps; step++) mapper.update(state);
  return calls.join(" ");
}

test.each([0, 1, 9])("button %d of a pad cancels it, too", (button) => {
  isSteered = false;
  mapper.startRemap(TX4Action.JUMP, element);
  expect(holdPad(pad([button], 0, 1), 40)).toContain("toggle");
  expect([holdPad(null), type("Space")]).toEqual(["", "+176 -176"]);
});

test("in menus a held stick keeps moving the focus", () => {
  isSteered = false;
  expect(holdPad(pad([], 0, -0.8), 31)).toBe("+114 -114");
  // The first step before sent a move and set the counter to 0, and the other 30 brought it to 30.
  // The next step reaches 31 and sends again.
  expect(holdPad(pad([], 0, -0.8), 31)).toBe("+114 -114");
  expect(holdPad(pad([], 0, 0.8))).toBe("+115 -115");
  expect(holdPad(pad([0]))).toBe("+118");
  expect(holdPad(pad([1]))).toBe("-118");
  expect(holdPad(null)).toBe("back");
});

test("in a race a stick acts like a held key", () => {
  expect(holdPad(pad([], -0.9, -0.6), 100), "a hard turn uses no item").toBe("+116");
  expect(holdPad(pad([0], -0.9), 100)).toBe("+176");
  expect(holdPad(pad([15]))).toBe("-116 +117 -176");
  expect(holdPad(null), "the pad was pulled out").toBe("-117");
});

// The ratio of the two pushes matters, not only their size: 0.3 beside 0.6 adds a second
// direction, but 0.3 beside 0.9 adds none.
test.each([
  [-0.7, -0.7, "+116 +114"],
  [-0.9, -0.3, "+116"],
  [0.3, 0.6, "+117 +115"],
  [0.08, -0.08, ""],
])("where a stick goes eight ways, %d, %d sends the game %j", (x, y, sent) => {
  InputToGameMapper.isFlying = true;
  expect(holdPad(pad([], x, y), 100)).toBe(sent);
  InputToGameMapper.isFlying = false;
});

test("in a flight the plane follows the stick smoothly, and the D-pad chooses", () => {
  InputToGameMapper.isFlying = true;
  const leanOf = (x: number, y: number) => {
    holdPad(pad([], x, y));
    return Object.values(InputToGameMapper.lean).map((part) => Math.round(part * 100) / 100);
  };
  expect([leanOf(0.1, 0.1), leanOf(1, 0), leanOf(0, -0.97)]).toEqual([
    [0, 0],
    [1, 0],
    [0, -1],
  ]);
  const [little = 0, much = 0] = [0.3, 0.6].map((x) => leanOf(x, 0)[0]);
  // The response must be curved: twice the push gives more than twice the lean, and a push of 0.6
  // leans by less than 0.6.
  expect([little > 0, much > 2 * little, much < 0.6]).toEqual([true, true, true]);
  // Centring the stick first keeps its releases out of the next recorded text.
  holdPad(pad([]));
  expect(holdPad(pad([15]), 50)).toBe("+178");
  expect(holdPad(pad([14]), 50)).toBe("+123 -178");
  expect(holdPad(null)).toBe("-123");
  InputToGameMapper.isFlying = false;
});

test("a trigger that is held when play begins fires at once", () => {
  isSteered = false;
  expect(holdPad(pad([2]), 5)).toBe("");
  isSteered = true;
  expect(holdPad(pad([2]), 5)).toBe("+150");
  expect(holdPad(pad([]))).toBe("-150");
});

test("in play the buttons of a pad do what they are bound to, and Start pauses", () => {
  Storage.put("xboxMap_SHOOT", "1");
  makeMapper();
  expect(mapper.getGamepadButtonsText(TX4Action.SHOOT)).toBe("B");
  expect(mapper.getGamepadButtonsText(TX4Action.PAUSE)).toBe("Start");
  expect(holdPad(pad([1, 3, 9]))).toBe("+150 +155");
  isSteered = false;
  // Both held actions still end after play has stopped. PAUSE has no game code, so its press sent
  // nothing and only its release shows, as back.
  expect(holdPad(pad([])), "the menu that opened changes nothing").toBe("-150 -155 back");
});
