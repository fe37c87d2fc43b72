/*
 * Sends words and values to lamps through their switch event methods and compares what the
 * handlers pushed into one shared list. The order kinds are thus tested together with the lookup
 * of the word, including capitals, partial words and inheritance. Numbers and texts enter by
 * separate methods.
 */
import { expect, test, vi } from "vitest";
import { Debug } from "../../platform/Debug.ts";
import { PlainObject } from "./objectFixture.ts";
import {
  amount,
  anything,
  flag,
  inside,
  looseFlag,
  type Orders,
  phrase,
  request,
  strictFlag,
} from "./orders.ts";

const done: unknown[] = [];
const note = (_lamp: PlainObject, value: unknown) => done.push(value);

class Lamp extends PlainObject {
  static override readonly orders = {
    shine: flag(note),
    hum: looseFlag(note),
    swing: strictFlag(note),
    burst: request(() => done.push("burst")),
    height: amount(note),
    color: phrase(note),
    blink: inside(anything((_lamp, _value, _source, word) => done.push(word))),
    changeDirection: amount(note),
  } satisfies Orders<Lamp>;
}

class Lantern extends Lamp {
  /**
   * The spread must come first, so that the new `shine` replaces the inherited one while `height`
   * and the rest remain.
   */
  static override readonly orders = { ...super.orders, shine: request(() => done.push("candle")) };
}

const YES = [1, "1", "true", "TRUE"];
const NO = [0, "0", "0.0", "false"];
const NEITHER = [2, "maybe"];

// The expected list is shorter than the told values where an order ignores some. `swing` gets 1,
// 0, 2 and "maybe" but records only true and false, while `flag` turns the last two into false.
test.each<[word: string, told: readonly (number | string)[], done: readonly unknown[]]>([
  ["shine", YES, [true, true, true, true]],
  ["shine", [...NO, ...NEITHER], [false, false, false, false, false, false]],
  ["hum", [...YES, ...NEITHER], [true, true, true, true, true, true]],
  ["hum", NO, [false, false, false, false]],
  ["swing", [1, 0, ...NEITHER], [true, false]],
  ["burst", [...YES, ...NO, ...NEITHER], ["burst", "burst", "burst", "burst"]],
  ["height", [2.5, "-3", "high"], [2.5, -3]],
  ["color", ["red", 5], ["red"]],
  ["SHINE", [1], [true]],
  ["blinkTwice", [0], ["blinkTwice"]],
  ["shineTwice", [1], []],
  ["constructor", [1], []],
  // As a text, this order names the direction of a path, and every object knows it.
  ["changeDirection", [1, "left"], [1]],
])("%s, told %j, does %j", (word, told, expected) => {
  // Empties the array in place, because the handlers in the static tables hold on to this same
  // one.
  done.length = 0;
  const lamp = new Lamp();
  for (const value of told) {
    if (typeof value === "number") lamp.handleSwitchEventFloat(null, word, value);
    else lamp.handleSwitchEventString(null, word, value);
  }
  expect(done).toEqual(expected);
});

test("a class inherits the orders of its base class, and can override them", () => {
  done.length = 0;
  const lantern = new Lantern();
  for (const word of ["shine", "height"]) lantern.handleSwitchEventFloat(null, word, 1);
  expect(done).toEqual(["candle", 1]);
});

test("an order that no object understands is logged once", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  Debug.tellsMissing = true;
  const lamp = new Lamp();
  // `sing` comes twice to show that the repeat stays silent. `positionX` isn't in the lamp's
  // table, yet must not be reported.
  for (const word of ["sing", "sing", "shine", "positionX"]) lamp.handleSwitchEventFloat(null, word, 1);
  Debug.tellsMissing = false;
  expect(warn).toHaveBeenCalledExactlyOnceWith(expect.stringContaining("Attribute: sing, value: 1"));
});
