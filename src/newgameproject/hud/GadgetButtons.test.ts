/*
 * Finds each gadget's button by pressing down the column in steps of 10, then checks that the rest
 * stay put when one gadget runs out.
 */
import { afterEach, expect, test, vi } from "vitest";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { useGadget } from "../boosters/gadgets.ts";
import { PlayerInventory } from "../profile/PlayerInventory.ts";
import { GadgetButtons } from "./GadgetButtons.ts";

// Only the use of a gadget is replaced. The list of gadgets stays real, because the column is
// built from it.
vi.mock("../boosters/gadgets.ts", async (load) => ({
  ...(await load<object>()),
  useGadget: vi.fn(),
}));

afterEach(() => PlayerInventory.addGadget("airstrike", 1));

const COLUMN = 48;

vi.spyOn(SharedAssets, "getImage").mockReturnValue(null);

/** Returns for each gadget how far down the screen its button begins. */
function findKeys(): Record<string, number> {
  // Made anew for each search, because a button reads its gadget's count in update(), which the
  // constructor calls.
  const buttons = new GadgetButtons();
  const places: Record<string, number> = {};
  for (let y = 0; y < 720; y += 10) {
    vi.mocked(useGadget).mockClear();
    buttons.press(COLUMN, y);
    buttons.onRelease(COLUMN, y);
    const gadget = vi.mocked(useGadget).mock.calls[0]?.[0];
    // Keeps the topmost hit, since several steps land on the same button.
    if (gadget) places[gadget] ??= y;
  }
  return places;
}

test("a gadget that has run out doesn't move the others", () => {
  const { airstrike, ...others } = findKeys();
  expect([airstrike !== undefined, Object.keys(others).length]).toEqual([true, 4]);
  PlayerInventory.addGadget("airstrike", -1);
  expect(findKeys()).toEqual(others);
});
