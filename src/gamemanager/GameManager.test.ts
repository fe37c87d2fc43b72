/*
 * Checks how GameManager hands steps, frames and input on to the current view and its dialogs, and
 * when it holds a press back. Input goes in through the manager's own methods, and what reaches
 * the view is read from the log of a PlainView. Steps come from update, the fading of dialogs from
 * repeated calls of paintGUI, and time from a mocked Clock.steady. The current view, the focus and
 * the volume factor are static and outlive a test, so the setup puts a new manager and view in
 * place and resets the focus.
 */
import { beforeEach, describe, expect, type MockInstance, test, vi } from "vitest";
import { FileFetcher } from "../platform/files/FileFetcher.ts";
import { Storage } from "../platform/files/Storage.ts";
import { NOWHERE } from "../platform/GameApp.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { Clock } from "../platform/loop/Clock.ts";
import { PlatformService } from "../platform/page/PlatformService.ts";
import { AudioLevels } from "../platform/sound/AudioLevels.ts";
import { GameGlobals } from "./GameGlobals.ts";
import { GameManager } from "./GameManager.ts";
import { Point } from "./geometry/Point.ts";
import { ButtonSelector } from "./gui/ButtonSelector.ts";
import { DialogBoxView } from "./gui/DialogBoxView.ts";
import { MemoryTracker } from "./MemoryTracker.ts";
import { PlainView } from "./views/viewFixture.ts";

/** The middle of a dialog's only button. */
const BUTTON = { x: 640, y: 360 + 25 };
/**
 * paintGUI sets the projection again after the view and its overlays have painted, so the batch
 * needs at least this method.
 */
const batch = { setProjection(_matrix) {} } as Batch;

let manager: GameManager;
let view: PlainView;

beforeEach(() => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  ButtonSelector.reset();
  GameManager.pointerMode = false;
  manager = new GameManager();
  view = open(1);
});

/**
 * Sets the current view directly, without a view change: the old view isn't deallocated and
 * previousViewId stays as it was.
 */
function open(id: number): PlainView {
  const opened = new PlainView(id);
  GameManager.currentView = opened;
  return opened;
}

/**
 * The id comes back as the code of the answer and "why" as its params. The only button is choice
 * 0, so an answer is logged as "selection 7 0 why".
 */
function ask(id = 7): DialogBoxView {
  const dialog = new DialogBoxView(id, "Title", "Message", ["Ok"], "why");
  dialog.show();
  return dialog;
}

/**
 * An answered dialog counts painted frames, not steps, so tests must paint to get its answer.
 */
const paint = (passes: number) => {
  for (let pass = 0; pass < passes; pass++) manager.paintGUI(batch);
};

function tap({ x, y }: { x: number; y: number }) {
  manager.pointerPressed(0, x, y);
  manager.pointerReleased(0, x, y);
}

/** Lets time pass, because a key that is pressed again at once chooses nothing that has just come to light. */
const pause = () => void vi.spyOn(Clock, "steady").mockReturnValue(Clock.steady() + 400);

test("a hidden page is silent, and later as loud as before", () => {
  AudioLevels.audioFactor = 0.5;
  // Nothing has been saved yet, so a resume without a pause before it must leave the factor alone.
  manager.resume();
  expect(AudioLevels.audioFactor).toBe(0.5);
  manager.pause();
  manager.pause();
  expect(AudioLevels.audioFactor).toBe(0);
  // The first resume puts 0.5 back and forgets the saved value. The second finds null and returns
  // before it could write that into the volume.
  manager.resume();
  manager.resume();
  expect(AudioLevels.audioFactor).toBe(0.5);
});

test.each([
  { stored: null, count: 1, returning: false },
  { stored: "1", count: 2, returning: true },
  { stored: "many", count: 1, returning: false },
])("a stored launch count of $stored becomes $count", ({ stored, count, returning }) => {
  Storage.remove("launchCount");
  if (stored !== null) Storage.put("launchCount", stored);
  // init only ever sets this to false, at a count of 1, so it has to be true beforehand for the
  // rows to differ. "many" parses to NaN, which counts as 0 and becomes 1.
  GameManager.returningPlayer = true;
  manager.init();
  expect([GameManager.launchCount, Storage.get("launchCount")]).toEqual([count, String(count)]);
  expect(GameManager.returningPlayer).toBe(returning);
});

test("a view stops under a dialog, and goes on in the step in which the dialog closes", () => {
  const dialog = ask();
  manager.update();
  tap({ x: 10, y: 10 });
  expect(view.log).toEqual([]);
  // The overlays are updated first, and their number is read again afterwards. A dialog that
  // closes in its own update therefore leaves none, and the view moves in the same step.
  dialog.update = () => dialog.closeDialog();
  manager.update();
  expect(view.log).toEqual(["update"]);
});

test("a dialog reports its answer once, ten frames after the choice", () => {
  ask();
  // A second dialog with the same id isn't added while the first is open.
  ask();
  expect(view.subViews.size).toBe(1);
  tap(BUTTON);
  paint(5);
  // Neither another tap nor the back key may restart the count or cancel the answer: 5 and 4
  // frames make nine, and the next one reports.
  tap(BUTTON);
  manager.onBackKey();
  paint(4);
  expect(view.log).toEqual([]);
  const { userSelection } = view;
  view.userSelection = (code, choice, params) => {
    userSelection.call(view, code, choice, params);
    // Asks again with the same id from within the answer. The closing dialog must neither keep the
    // new one out nor take it away, so one is left at the end.
    if (view.log.length === 1) ask();
  };
  paint(1);
  expect(view.log).toEqual(["selection 7 0 why"]);
  expect(view.subViews.size).toBe(1);
});

test("a press that began before a dialog opened presses nothing in it", () => {
  const button = new Point(BUTTON.x, BUTTON.y);
  // The button lies exactly where the dialog's button will be, so a release that got through would
  // choose something.
  ButtonSelector.addAllAndFocusFirst([button]);
  manager.pointerPressed(0, BUTTON.x, BUTTON.y);
  view.keyPressed = () => void ask();
  manager.keyPressed(GameKey.ENTER, 1);
  manager.pointerReleased(0, BUTTON.x, BUTTON.y);
  expect(view.log.at(-1), "the view lets go of what the finger held").toBe(`released ${NOWHERE} ${NOWHERE}`);
  manager.keyReleased(GameKey.ENTER, 1);
  // Twice the ten frames that an answer takes. If either release had chosen the button, the dialog
  // would be gone by now.
  paint(20);
  expect(view.subViews.size).toBe(1);

  view.keyPressed = () => {};
  pause();
  manager.keyPressed(GameKey.ENTER, 1);
  manager.keyReleased(GameKey.ENTER, 1);
  paint(10);
  expect(view.log).toContain("selection 7 0 why");
  // The dialog had the focus while it was open. Once it closes, the view's own element must have
  // it again.
  expect(ButtonSelector.getFocused()).toBe(button);
});

test.each([
  { name: "the back key of the page closes the upper dialog", close: () => manager.onBackKey(), left: 1 },
  { name: "the game's back key closes all", close: () => manager.keyPressed(GameKey.BACKSPACE, 1), left: 0 },
])("$name and reports nothing", ({ close, left }) => {
  ask(7);
  ask(8);
  close();
  paint(20);
  expect(view.subViews.size).toBe(left);
  expect(view.log).toEqual([]);
});

// A view that acts on presses needs both halves of the click. Others only get the release, at the
// place of the focused element.
test.each([
  { actsOnPress: false, log: ["released 50 60"] },
  { actsOnPress: true, log: ["pressed 50 60", "released 50 60"] },
])(
  "Enter clicks on the focused element (view that acts on presses: $actsOnPress)",
  ({ actsOnPress, log }) => {
    view.actsOnPress = actsOnPress;
    ButtonSelector.addAllAndFocusFirst([new Point(50, 60)]);
    manager.keyPressed(GameKey.ENTER, 1);
    manager.keyReleased(GameKey.ENTER, 1);
    expect(view.log).toEqual(log);
  },
);

test.each([
  { what: "another view", follow: () => open(2) },
  {
    what: "a screen over the same view",
    follow: () => {
      // The view and its log stay the same and only the owner of the input changes, so comparing
      // views wouldn't be enough to notice the new screen.
      vi.spyOn(view, "inputOwner", "get").mockReturnValue({});
      // Another key is pressed and released while Enter is still held.
      manager.keyPressed(GameKey.LEFT, 1);
      manager.keyReleased(GameKey.LEFT, 1);
      return view;
    },
  },
])("a key that is still held when $what appears doesn't click there", ({ follow }) => {
  manager.keyPressed(GameKey.ENTER, 1);
  const next = follow();
  ButtonSelector.addAllAndFocusFirst([new Point(50, 60)]);
  manager.keyReleased(GameKey.ENTER, 1);
  expect(next.log).toEqual([]);
});

test("the player can leave a view that fails in every step", () => {
  GameGlobals.registerView(2, (id) => new PlainView(id));
  view.update = () => {
    throw new Error("broken");
  };
  for (let step = 0; step < 12; step++) manager.update();
  expect(PlatformService.errorReports.size, "those that come in every step don't pile up").toBe(11);
  // A request is carried out in a later update, and that must work although the update of the
  // current view throws.
  GameGlobals.requestViewChange(2);
  manager.update();
  expect(GameManager.currentView?.id).toBe(2);
  expect(GameManager.previousViewId).toBe(1);
  expect(view.log).toEqual(["deallocate"]);
});

test("a failing input is logged, and the next one works", () => {
  // Only the first call throws. The second press uses another pointer and place, so the last call
  // can't be mistaken for the failed one.
  const pressed = vi.fn().mockImplementationOnce(() => {
    throw new Error("broken");
  });
  view.pointerPressed = pressed;
  manager.pointerPressed(0, 10, 10);
  manager.pointerPressed(1, 20, 20);
  expect(console.error).toHaveBeenLastCalledWith("GAME_MANAGER_POINTER_PRESSED:", expect.any(Error));
  expect(pressed).toHaveBeenLastCalledWith(1, 20, 20);
});

test("pictures are freed with their view", () => {
  const picture = { dispose: vi.fn() };
  GameGlobals.registerView(2, (id) => new PlainView(id));
  MemoryTracker.trackingEnabled = true;
  MemoryTracker.trackDisposable(picture);
  // Unlike requestViewChange, this changes the view at once, without an update.
  GameGlobals.changeView(2);
  expect(picture.dispose).toHaveBeenCalledOnce();
});

test("if a view can't be made, the previous one opens again", () => {
  // The first view was set by hand, so a maker has to be registered with which it can be opened
  // again.
  GameGlobals.registerView(1, (id) => new PlainView(id));
  GameGlobals.registerView(3, () => {
    throw new Error("broken");
  });
  GameGlobals.requestViewChange(3);
  manager.update();
  expect(GameManager.currentView?.id).toBe(1);
});

test("the old view stays while the code of a rarely used one loads, and if that fails", async () => {
  let loads = 0;
  // Without pauses there is no second try within a request. Otherwise the load that follows the
  // failed one would succeed, and view 4 would open too early.
  FileFetcher.retryPauses = [];
  const tell = vi.spyOn(PlatformService, "showDialogBox").mockReturnValue(null);
  GameGlobals.registerLazyView(4, async () => {
    if (loads++ === 0) throw new Error("offline");
    return PlainView;
  });
  const seen: unknown[] = [];
  for (let request = 0; request < 2; request++) {
    GameGlobals.requestViewChange(4);
    manager.update();
    seen.push(GameManager.currentView?.id);
    // Lets the promise of the load settle, so that the next update sees its result.
    await new Promise(setImmediate);
    manager.update();
    seen.push(GameManager.currentView?.id);
  }
  expect(seen).toEqual([1, 1, 1, 4]);
  expect(tell).toHaveBeenCalledOnce();
});

test("keys still work in a view if the next one never opens", () => {
  const button = new Point(100, 100);
  ButtonSelector.addSelectableIfAbsent(button, true);
  GameGlobals.requestViewChange(404);
  // The first request has already taken the focus away. If the second one remembered that empty
  // state, there would be no focus to give back.
  GameGlobals.requestViewChange(404);
  expect(ButtonSelector.getFocused()).toBeNull();
  manager.update();
  expect(ButtonSelector.getFocused()).toBe(button);
});

test.each([
  {
    input: "finger",
    down: () => manager.pointerPressed(0, 9, 9),
    up: () => manager.pointerReleased(0, 9, 9),
  },
  {
    input: "Enter",
    down: () => manager.keyPressed(GameKey.ENTER, 1),
    up: () => manager.keyReleased(GameKey.ENTER, 1),
  },
])("a second $input on a dialog that fades doesn't reach the view below", ({ down, up }) => {
  ButtonSelector.addSelectableIfAbsent(new Point(9, 9), true);
  ask();
  tap(BUTTON);
  down();
  // The dialog disappears between press and release, so the release arrives when only the view is
  // left. It must still be dropped.
  paint(10);
  up();
  expect(view.log).toEqual(["selection 7 0 why"]);
  pause();
  down();
  up();
  expect(view.log.at(-1)).toBe("released 9 9");
});

describe("a key that is pressed twice at once", () => {
  const FAST = [100, 300, 500, 700, 900, 1100];
  const [plane, price] = [new Point(50, 60), new Point(50, 200)];
  const lookAt = (element: Point) => () => ButtonSelector.addSelectableIfAbsent(element, true);
  const press = (key: number) => {
    manager.keyPressed(key, 1);
    manager.keyReleased(key, 1);
  };

  // Presses 200 ms apart are ignored on something new until the one at 1100, so fast pressing
  // can't lock the player out. After a pause of 325 ms the first press counts, and then the one at
  // 500 does too, only 175 ms later.
  test.each([
    { what: "what kept the focus", change: lookAt(plane), heard: FAST },
    { what: "a price that has got the focus", change: lookAt(price), heard: [1100] },
    {
      what: "another page at the same place",
      change: () => {
        open(2);
        lookAt(plane)();
      },
      heard: [1100],
    },
    { what: "a price after a pause", change: lookAt(price), presses: [325, 500], heard: [325, 500] },
    {
      what: "a price to which the player has moved the focus",
      // The price lies below the plane, so the down key moves the focus there. Since the player
      // has chosen it, no press has to wait.
      change: () => {
        ButtonSelector.addSelectable(price);
        press(GameKey.DOWN);
      },
      heard: FAST,
    },
    {
      what: "a price where players press fast",
      change: lookAt(price),
      isHammered: true,
      heard: FAST,
    },
  ])("chooses $what after $heard ms", ({ change, presses = FAST, isHammered = false, heard }) => {
    const now = vi.spyOn(Clock, "steady").mockReturnValue(0);
    view.isHammeredAt = () => isHammered;
    lookAt(plane)();
    manager.update();
    press(GameKey.ENTER);
    change();
    manager.update();
    // Reads the current view at every call, because a row may have opened another one. The times
    // must rise, as each press affects the next.
    const isHeardAt = (time: number) => {
      now.mockReturnValue(time);
      const page = GameManager.currentView as PlainView;
      page.log.length = 0;
      press(GameKey.ENTER);
      return page.log.length > 0;
    };
    expect(presses.filter(isHeardAt)).toEqual(heard);
  });
});

describe("an accidental double tap", () => {
  const aside = { x: 9, y: 9 };
  // 324 and 325 lie on both sides of the shortest time between two taps that count at one place.
  const TIMES = [0, 100, 324, 325, 650];
  let now: MockInstance<typeof Clock.steady>;
  // Because of the second parameter, this can't be passed to filter directly: the index would be
  // taken for the place.
  const isHeardAt = (time: number, place = BUTTON) => {
    now.mockReturnValue(time);
    const page = GameManager.currentView as PlainView;
    page.log.length = 0;
    tap(place);
    return page.log.length > 0;
  };
  beforeEach(() => {
    GameManager.pointerMode = true;
    // The page appears a second before the first tap at 0, so that tap isn't held back as one on a
    // new page.
    now = vi.spyOn(Clock, "steady").mockReturnValue(-1000);
    manager.update();
  });

  // The time runs from the last tap that counted, not from an ignored one: 325 counts although it
  // comes 1 ms after the tap at 324, and 650 is 325 later again.
  test.each([
    { input: "finger or mouse", heard: [0, 325, 650] },
    { input: "finger or mouse, each time at another place", isMoving: true, heard: TIMES },
    { input: "finger or mouse in a race", isHammered: true, heard: TIMES },
    { input: "keys", isByKeys: true, heard: TIMES },
  ])("counts once: $input count after $heard ms", (row) => {
    const { isMoving = false, isHammered = false, isByKeys = false, heard } = row;
    view.isHammeredAt = () => isHammered;
    if (isByKeys) GameManager.pointerMode = false;
    // Places alternate, so 324 hits the button again within 325 ms of the tap at 0. It counts,
    // because the tap in between went elsewhere.
    const places = TIMES.map((_, index) => (isMoving && index % 2 ? aside : BUTTON));
    expect(TIMES.filter((time, index) => isHeardAt(time, places[index]))).toEqual(heard);
    GameManager.pointerMode = true;
  });

  test.each([
    { actsOnPress: false, pressed: [`pressed ${BUTTON.x} ${BUTTON.y}`, `released ${NOWHERE} ${NOWHERE}`] },
    { actsOnPress: true, pressed: [] },
  ])("may push a list if the finger moves on, but clicks nothing there: $pressed", (row) => {
    const { x, y } = BUTTON;
    view.actsOnPress = row.actsOnPress;
    expect(isHeardAt(0)).toBe(true);
    now.mockReturnValue(100);
    view.log.length = 0;
    manager.pointerPressed(0, x, y);
    manager.pointerDragged(0, x + 20, y);
    // A movement of 20 is still part of the tap. Further on, the press is handed over late at its
    // first place, and the release goes nowhere so that it clicks nothing. A view that acts on
    // presses gets neither, as the late press itself would click.
    expect(view.log).toEqual([]);
    for (const way of [40, 60]) manager.pointerDragged(0, x + way, y);
    manager.pointerReleased(0, x + 60, y);
    expect(view.log).toEqual(row.pressed);
  });

  test("doesn't follow a swipe, so the next tap may stop a list at once", () => {
    now.mockReturnValue(0);
    manager.pointerPressed(0, BUTTON.x, BUTTON.y);
    // The release lies 60 away from the press, so this is no tap, and the one at 200 needn't wait
    // for 325 ms to pass.
    manager.pointerReleased(0, BUTTON.x + 60, BUTTON.y);
    expect(isHeardAt(200)).toBe(true);
  });

  test.each([
    { what: "a button", isWayBack: false, heard: [1074, 1399] },
    { what: "the way back", isWayBack: true, heard: [500, 1074, 1399] },
  ])("may be the start of many: $what on the page that they open hears those after $heard ms", (row) => {
    expect(isHeardAt(0)).toBe(true);
    Object.assign(open(2), { isWayBackAt: () => row.isWayBack });
    expect(isHeardAt(10), "the last page is still on the screen").toBe(false);
    manager.update();
    // 1074 comes only 324 ms after the ignored tap at 750 and still counts, so repeated tapping
    // doesn't extend the wait forever. On the way back 500 counts already, which makes 750 too
    // early and 1074 late enough.
    expect([250, 500, 750, 1074, 1399].filter((time) => isHeardAt(time))).toEqual(row.heard);
  });

  test("waits only where something has opened, not at another place of the new page", () => {
    expect(isHeardAt(0)).toBe(true);
    open(2);
    manager.update();
    // The second time is exactly 325 after the first, so the usual rule for one place doesn't hide
    // the result.
    expect([100, 425].filter((time) => isHeardAt(time, aside))).toEqual([100, 425]);
  });

  test("neither answers the question that it opens, nor presses what lies below one that it answers", () => {
    expect(isHeardAt(0)).toBe(true);
    const question = ask();
    now.mockReturnValue(50);
    manager.update();
    // The view's log can't tell whether the dialog took the tap, so isChosen is read instead. Even
    // 549, which is 499 ms after the step at 50, is too early.
    isHeardAt(100);
    expect(question.isChosen).toBe(false);
    isHeardAt(549);
    expect(question.isChosen).toBe(false);
    isHeardAt(900);
    expect(question.isChosen).toBe(true);
    paint(10);
    manager.update();
    // Each ignored tap renews the wait: 1400 is 500 ms after the dialog closed but 200 after the
    // last tap. 1725 is 325 after that one and counts.
    for (const time of [1000, 1200, 1400]) expect(isHeardAt(time)).toBe(false);
    expect(isHeardAt(1725), "the player knows what lies below").toBe(true);
  });
});
