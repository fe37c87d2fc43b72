/*
 * Checks how Storage loads the player's values, writes them in batches, takes back a failed batch
 * and follows other windows. Storage keeps its state in static fields, so each test opens its
 * pages through `openPage`, over a fake store or a refusing one. Reads see a change at once, but
 * the store only after `await written()`. A test with storage events has to call `openOtherWindow`
 * before the first access, because Storage adds its listener then.
 */
import { afterEach, expect, test, vi } from "vitest";

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** Opens a new page with this store. */
async function openPage(localStorage: object) {
  // Without this, the import would return the module already loaded, with the values of the page
  // before.
  vi.resetModules();
  vi.stubGlobal("localStorage", localStorage);
  return (await import("./Storage.ts")).Storage;
}

/** Values are written once the game has done all that it is doing. */
const written = () => Promise.resolve();

/** Stands in for a browser's store. */
class FakeStore {
  readonly items = new Map([["other", "1"]]);
  get length() {
    return this.items.size;
  }
  /**
   * These are arrow functions in fields, so a test can replace one and still call the old one
   * without its object.
   */
  key = (index: number) => [...this.items.keys()][index] ?? null;
  getItem = (name: string) => this.items.get(name) ?? null;
  setItem = (name: string, value: string) => void this.items.set(name, value);
  removeItem = (name: string) => void this.items.delete(name);
}

test("values are saved under the game's own names and are there on the next page", async () => {
  const store = new FakeStore();
  const before = await openPage(store);
  before.put("keyboardMap_JUMP", "62");
  before.put("gone", "1");
  // Both changes fall into the same microtask, so only the removal is left to write and the value
  // never reaches the store.
  before.remove("gone");
  await written();
  expect([...store.items.keys()]).toEqual(["other", "com.quillmarsh.WIM_BREL:keyboardMap_JUMPs"]);
  const after = await openPage(store);
  expect([after.get("keyboardMap_JUMP"), after.get("gone", "default"), after.get("other")]).toEqual([
    "62",
    "default",
    null,
  ]);
});

/** Returns a function that tells the next page what another window has saved. */
function openOtherWindow() {
  const window = new EventTarget();
  vi.stubGlobal("window", window);
  // Listeners run during `dispatchEvent`, so the effect can be checked without waiting.
  return (key: string, newValue: string | null) =>
    window.dispatchEvent(Object.assign(new Event("storage"), { key, newValue }));
}

test("a value saved by another window counts here, too", async () => {
  const save = openOtherWindow();
  const storage = await openPage(new FakeStore());
  storage.put("lastLevel", "3");
  save("com.quillmarsh.WIM_BREL:lastLevels", "7");
  save("lastLevels", "9");
  expect(storage.get("lastLevel")).toBe("7");
  save("com.quillmarsh.WIM_BREL:lastLevels", null);
  expect(storage.get("lastLevel")).toBeNull();
});

test("a full store takes no half of a purchase, and takes all of it as soon as there is room", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const store = new FakeStore();
  const storage = await openPage(store);
  storage.put("coins", "900");
  await written();
  const before = [...store.items];
  const { setItem } = store;
  let room = 1;
  store.setItem = (name, value) => {
    // Replacing a value always fits. With two names at first and room for 1, `racer` becomes the
    // third and `racersBought` is refused. Then `racer` is removed and `coins` goes back to 900,
    // while memory keeps 100. Room for 3 lets the next put write all four waiting values.
    if (!store.items.has(name) && store.items.size >= before.length + room)
      throw new DOMException("full", "QuotaExceededError");
    setItem(name, value);
  };
  storage.put("coins", "100");
  storage.put("racer", "true");
  storage.put("racersBought", "1");
  await written();
  expect([storage.get("coins"), [...store.items]]).toEqual(["100", before]);
  room = 3;
  storage.put("lastLevel", "3");
  await written();
  const saved = ["coins", "racer", "racersBought", "lastLevel"].map((key) =>
    store.getItem(`com.quillmarsh.WIM_BREL:${key}s`),
  );
  expect(saved).toEqual(["100", "true", "1", "3"]);
});

test("a change by another program, but not by another window of the game, starts a new try to save", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const save = openOtherWindow();
  const store = new FakeStore();
  const storage = await openPage(store);
  store.setItem = vi.fn(() => {
    throw new DOMException("full", "QuotaExceededError");
  });
  storage.put("coins", "900");
  await written();
  // The game's own prefix only updates memory, so the count stays at 1; a foreign name starts the
  // second try.
  save("com.quillmarsh.WIM_BREL:lastLevels", "7");
  expect(store.setItem).toHaveBeenCalledOnce();
  save("other", null);
  expect(store.setItem).toHaveBeenCalledTimes(2);
});

test("a store that can't be read at the start is never written", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  const store = new FakeStore();
  store.items.set("com.quillmarsh.WIM_BREL:coinss", "900");
  const { getItem } = store;
  store.getItem = () => {
    throw new DOMException("busy", "InvalidStateError");
  };
  const storage = await openPage(store);
  expect(storage.get("coins", "0")).toBe("0");
  // The store works again from here, so only the remembered failure keeps the 1 from replacing the
  // 900.
  store.getItem = getItem;
  storage.put("coins", "1");
  await written();
  expect(store.getItem("com.quillmarsh.WIM_BREL:coinss")).toBe("900");
});

test("a browser that refuses to store anything doesn't stop the game", async () => {
  const error = vi.spyOn(console, "error").mockImplementation(() => {});
  const refuse = () => {
    throw new DOMException("denied", "SecurityError");
  };
  // With length 0 the loading loop never runs, so the failure comes only with the writes.
  const storage = await openPage({ length: 0, setItem: refuse, removeItem: refuse });
  storage.put("coins", "100");
  await written();
  storage.put("coins", "200");
  expect(storage.get("coins")).toBe("200");
  storage.remove("coins");
  await written();
  expect(storage.get("coins", "0")).toBe("0");
  // Two tries to write have failed by now, but one message is expected.
  expect(error).toHaveBeenCalledOnce();
});
