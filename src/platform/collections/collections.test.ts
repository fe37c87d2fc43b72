/*
 * Checks the order of keys in the dictionaries, and what the lists do when they change under a
 * lock, during a loop or at a wrong index.
 */
import { expect, test } from "vitest";
import { ArrayList } from "./ArrayList.ts";
import { DictionaryKeyValue } from "./DictionaryKeyValue.ts";
import { LinkedDictionaryKeyValue } from "./LinkedDictionaryKeyValue.ts";
import { LinkedList } from "./LinkedList.ts";

test("a dictionary lists its text keys first, a linked one keeps the order of all keys", () => {
  const dictionary = new DictionaryKeyValue<string | number, string | null>();
  const linked = new LinkedDictionaryKeyValue<string | number, string | null>();
  for (const map of [dictionary, linked]) {
    for (const key of [7, "b", "a"]) map.put(key, null);
    // Removing "b" gives up its place, so the second `put` lines it up behind "a".
    map.remove("b");
    map.put("b", "new");
  }
  expect([dictionary, linked].map(String)).toEqual(["{a=null, b=new, 7=null}", "{7=null, a=null, b=new}"]);
  expect([dictionary.getOrDefault("a", "default"), dictionary.get("c"), dictionary.size]).toEqual([
    "default",
    null,
    3,
  ]);
});

test("a locked list takes added elements only when it is unlocked", () => {
  const list = new LinkedList<string>();
  list.add("a");
  list.lock();
  list.add("b");
  list.add("c");
  // The entries are evaluated from left to right: a removal takes effect under the lock, while "b"
  // and "c" still wait.
  expect([list.size, list.removeAt(0), list.size]).toEqual([1, "a", 0]);
  list.unlock();
  expect(list.toString()).toBe("[b, c]");
});

test("a loop over a linked list skips none of the elements that stay", () => {
  const list = new LinkedList<string>();
  for (const element of "abcdef") list.add(element);
  const visited: string[] = [];
  for (const element of list) {
    visited.push(element);
    // Visiting "b" removes its neighbours on both sides, too.
    if (element === "b") for (const gone of "abc") list.remove(gone);
    // Both loops stand just behind "d", so its removal must move both back by one, or the outer
    // loop would miss "e".
    if (element === "d") for (const inner of list) if (inner === "d") list.remove(inner);
    // The insertion moves the loop from index 1 to 2; otherwise "e" would come twice.
    if (element === "e") list.addAt(0, "new");
  }
  expect(visited).toEqual([..."abdef"]);
  expect(list.toArray()).toEqual(["new", "e", "f"]);
});

test("an index outside a list is refused and changes nothing", () => {
  const list = ArrayList.of(1, 2);
  const mistakes = [
    () => list.get(2),
    () => list.get(-1),
    () => list.set(2, 9),
    () => list.removeAt(-1),
    () => list.addAt(3, 9),
    () => list.addAt(-1, 9),
  ];
  // The check must come before the change, as `splice` takes -1 for the last element.
  for (const mistake of mistakes) expect(mistake).toThrow(RangeError);
  list.addAt(2, 3);
  list.remove(9);
  expect(list.toArray()).toEqual([1, 2, 3]);
});
