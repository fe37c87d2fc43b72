/*
 * Tests how a menu answers keys, taps, the mouse and the camera when panels, layers and lists
 * share the screen. Each test writes a small map, opens it in a real view and manager, sends input
 * and lets a counted number of updates pass. The focus, the open layers and the commands are
 * shared by the whole program, so they are reset or counted anew before each test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import "./guiMapKinds.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { Point } from "../../gamemanager/geometry/Point.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { FocusFrame } from "../../gamemanager/gui/FocusFrame.ts";
import { MapResources } from "../../gamemanager/map/MapResources.ts";
import { writeMapRecords } from "../../gamemanager/map/mapText.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { Clock } from "../../platform/loop/Clock.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { GameIds } from "../ids/GameIds.ts";
import { gun, openShop } from "../shop/shopFixture.ts";
import { parseActions, runActions } from "./actions/ButtonAction.ts";
import { registerCommands } from "./actions/commands.ts";
import "./actions/menuCommands.ts";
import { GUIDecoImages } from "../shop/GUIDecoImages.ts";
import { GUIButtonNormal } from "./buttons/GUIButtonNormal.ts";
import { GUIButtonToggle } from "./buttons/GUIButtonToggle.ts";
import { findEntity } from "./findEntity.ts";
import { GUIGameView } from "./GUIGameView.ts";
import { layers } from "./layers.ts";
import { ScrollingButtonParent } from "./lists/ScrollingButtonParent.ts";
import { PanelScreen } from "./PanelScreen.ts";

const fly = vi.fn();
const mute = vi.fn();
// A button with the action `custom>fly` or `custom>mute` calls one of these spies, which shows
// whether its press got through.
registerCommands({ fly, mute });

/** A panel that closes some steps after its button was pressed. */
class Panel extends PanelScreen {
  /**
   * Infinity minus one is still infinity, so the panel stays open until a tap sets a real count.
   */
  private stepsLeft = Number.POSITIVE_INFINITY;

  override onEnter(): void {
    super.onEnter();
    ButtonSelector.addAllAndFocusFirst([new Point(640, 360)]);
  }

  protected override onTap(): void {
    this.stepsLeft = 5;
  }

  override update(): void {
    super.update();
    // The count is compared before it drops. From 5 it runs 5, 4, 3, 2, 1, 0, so the sixth update
    // after the tap closes the panel.
    if (this.stepsLeft-- === 0) this.view.showDefaultScreen();
  }
}

/** Where the top left corner of the screen is on the menu's map. */
const [LEFT, TOP] = [-2713, -737];

/** Opens a menu with these things on its map. */
function openMenu(...things: Record<string, string>[]) {
  const info = {
    type: "MAPINFO",
    position: `(${LEFT},${TOP},0)`,
    vertices: "(0,0,0),(1280,0,0),(1280,720,0),(0,720,0)",
  };
  // The map has to be in the store, and its path has to be the answer for the menu's files, before
  // the view is made.
  AssetStore.put("maps/test/menu.map", writeMapRecords([info, ...things]));
  vi.spyOn(GameIds, "getGuiMapFiles").mockReturnValue(["maps/test/menu.map|GUI"]);
  const manager = new GameManager();
  const view = new GUIGameView(1, 2);
  GameManager.currentView = view;
  const step = (count: number) => {
    for (let done = 0; done < count; done++) manager.update();
  };
  return { manager, view, step };
}

/**
 * Takes x from the left edge of the screen and puts the thing at half its height: x = 300 becomes
 * (-2413,-377) on the map.
 */
const thing = (type: string, name: string, x: number, attributes = "", depth = 0) => ({
  type,
  name,
  position: `(${LEFT + x},${TOP + 360},${depth})`,
  attributes,
});

/** A layer with one button, which runs `action`. */
const layer = (name: string, x: number, action: string, depth: number) => [
  thing("GUI_TOGGLE_BUTTON", name, x, `opensLayer=${name}_board;blackLayer=true;`, depth),
  thing("GUI_BUTTON", `${name}_board`, 640, "blackLayer=true;", depth),
  thing("GUI_BUTTON", `${name}_key`, x - 100, `blackLayer=true;actions=${action};`, depth),
];

/** Lets time pass, because a key that is pressed again at once chooses nothing that has just come to light. */
const pause = () => void vi.spyOn(Clock, "steady").mockReturnValue(Clock.steady() + 400);

beforeEach(() => {
  deallocateStatics();
  ButtonSelector.reset();
  ButtonSelector.pointerMode = true;
  fly.mockClear();
});

test("a press that closes a panel neither presses nor closes what lies below", () => {
  const { manager, view, step } = openMenu(...layer("missions", 300, "custom>fly", 1));
  // Keys are tested here, so the pointer mode that the setup switches on has to go off.
  ButtonSelector.pointerMode = false;
  view.showScreen(new Panel(3, view));
  findEntity("missions", GUIButtonToggle)?.flip();
  step(9);
  manager.onBackKey();
  // The back key has closed neither the panel nor the layer below it.
  expect([view.currentScreen === view.defaultScreen, layers.isOpen]).toEqual([false, true]);
  manager.keyPressed(GameKey.ENTER, 0);
  manager.keyReleased(GameKey.ENTER, 0);
  step(2);
  // The player presses Enter once more while the panel leaves.
  manager.keyPressed(GameKey.ENTER, 0);
  // Nine updates outlast the panel's count, so the key goes down over the panel and comes up over
  // the menu. Neither half may count as a press there.
  step(9);
  manager.keyReleased(GameKey.ENTER, 0);
  step(9);
  expect([view.currentScreen === view.defaultScreen, layers.isOpen, fly.mock.calls]).toEqual([
    true,
    true,
    [],
  ]);
  // The panel is gone, so the key works in the menu again.
  pause();
  manager.keyPressed(GameKey.ENTER, 0);
  manager.keyReleased(GameKey.ENTER, 0);
  step(9);
  expect(fly).toHaveBeenCalledOnce();
});

// The two layers call different commands, so the counts tell which of them got the key.
test("keys reach only the top layer, and the menu below once it has closed", () => {
  const { manager, step } = openMenu(
    ...layer("missions", 300, "custom>fly", 1),
    ...layer("settings", 900, "custom>mute", 2),
  );
  const press = (key: number) => {
    manager.keyPressed(key, 0);
    manager.keyReleased(key, 0);
    step(9);
  };
  ButtonSelector.pointerMode = false;
  // The order matters: settings opens last and lies on top.
  for (const name of ["missions", "settings"]) {
    findEntity(name, GUIButtonToggle)?.flip();
    step(9);
  }
  press(GameKey.LEFT);
  press(GameKey.ENTER);
  // Enter reached the settings layer alone.
  expect([fly.mock.calls.length, mute.mock.calls.length]).toEqual([0, 1]);
  manager.onBackKey();
  // Puts the board 900 above the top edge of the screen by hand, so the test needn't wait for it
  // to leave.
  findEntity("settings_board", GUIButtonNormal)?.position.setXY(LEFT + 640, TOP - 900);
  step(9);
  pause();
  press(GameKey.ENTER);
  // The counts add up over the test: `fly` is new, `mute` is still the one from before. The
  // missions layer has stayed open.
  expect([fly.mock.calls.length, mute.mock.calls.length, layers.isOpen]).toEqual([1, 1, true]);
});

test.each([0, 50])(
  "a double tap that opens a layer doesn't close it again, even if it slips by %i pixels",
  (way) => {
    const { manager } = openMenu(...layer("missions", 300, "custom>fly", 1));
    const tap = () => {
      manager.pointerPressed(0, 300, 360);
      manager.pointerDragged(0, 300 + way, 360);
      manager.pointerReleased(0, 300 + way, 360);
    };
    tap();
    // The layer opens between the two taps, so the second one meets it already open.
    findEntity("missions", GUIButtonToggle)?.flip();
    tap();
    expect(layers.isOpen).toBe(true);
  },
);

// From crates, gun is about 510 away and drone 620. Down still has to choose drone, which shares
// the column.
test("the up and down keys skip a nearer button of another column", () => {
  const place = (name: string, x: number, y: number, attributes = "") => ({
    ...thing("GUI_BUTTON", name, 0, `actions=custom>fly;${attributes}`),
    position: `(${LEFT + x},${TOP + y},0)`,
  });
  const { manager } = openMenu(
    place("crates", 510, 40, "column=middle;"),
    place("drone", 510, 660, "column=middle;"),
    place("gun", 84, 320, "column=weapons;"),
    place("back", 84, 660),
  );
  ButtonSelector.pointerMode = false;
  ButtonSelector.setFocus(ButtonSelector.findByName("crates"));
  // Renamed because `LEFT` already means the edge of the screen on the map.
  const { DOWN, LEFT: TO_LEFT, UP } = GameKey;
  const path = [DOWN, UP, DOWN, TO_LEFT, UP].map((key) => {
    // Letting go of an arrow key is enough to move the focus, so no press is sent.
    manager.keyReleased(key, 0);
    return ButtonSelector.getFocused()?.name;
  });
  // Sideways the focus may leave its column: left goes from drone to back. Back names no column,
  // and up from there reaches gun.
  expect(path).toEqual(["drone", "crates", "drone", "back", "gun"]);
});

test("the mouse hides the frame of the focus until the next arrow key", () => {
  const { manager } = openMenu(thing("GUI_BUTTON", "fly", 900, "actions=custom>fly;"));
  ButtonSelector.pointerMode = false;
  ButtonSelector.setFocus(ButtonSelector.findByName("fly"));
  manager.mouseMoved(300, 300);
  expect(ButtonSelector.getFocused()).toBe(null);
  manager.keyReleased(GameKey.RIGHT, 0);
  expect(ButtonSelector.getFocused()?.name).toBe("fly");
});

// The sight of each place is 1280 by 720, one full screen, so the camera's x settles exactly at
// the x of the place.
test("the camera of a menu glides from place to place and back", () => {
  const settings = "offsetX=0.5;offsetY=0.5;lockScrollX=false;lockScrollY=false;scrollFunction=scrollAlways;";
  const place = (name: string, x: number) => [
    { ...thing("CAMNODE", name, x, `${settings}lerp=0.1;`), bounds: "(0,-360,1280,360)" },
    { ...thing("CAMRECT", `${name}.sight`, x, `belongsTo=${name};`), bounds: "(0,-360,1280,360)" },
  ];
  const { step } = openMenu(...place("levelSelectNode1", 0), ...place("levelSelectNode2", 3000));
  const getX = () => Math.round((PolygonMap.currentMap?.cameraPoint.x ?? 0) - LEFT);
  step(200);
  expect(getX()).toBe(0);
  CameraController.setCameraNode("levelSelectNode2");
  step(25);
  // Caught on the way: after 25 updates the camera has covered 1440 of 3000, so it neither jumps
  // nor has arrived.
  expect(getX()).toBe(1440);
  step(200);
  expect(getX()).toBe(3000);
  // Goes through the same text form that buttons carry in their `actions`, and leads back to the
  // first place.
  runActions(parseActions("custom>resetLevelSelectNode", null), null);
  step(200);
  expect(getX()).toBe(0);
});

test("the Enter key goes on in a panel that has nothing to choose", () => {
  const { manager, view, step } = openMenu();
  ButtonSelector.pointerMode = false;
  view.showScreen(new Panel(3, view));
  // Takes away the point that the panel offered on entering, so Enter finds nothing in focus and
  // has to count as a tap on the panel itself.
  ButtonSelector.clear();
  manager.keyPressed(GameKey.ENTER, 0);
  manager.keyReleased(GameKey.ENTER, 0);
  step(9);
  expect(view.currentScreen).toBe(view.defaultScreen);
});

// Twelve rifles make the row longer than the screen.
test("a double click on a card of a long row chooses that card, even if the finger slips onto the next one", () => {
  openShop({ Rifles: Object.fromEntries(Array.from({ length: 12 }, (_, place) => [`gun${place}`, gun(1)])) });
  const { manager, step } = openMenu(thing("SCROLLOBJECTPARENT", "scrollObjectParent", 100));
  const row = findEntity("scrollObjectParent", ScrollingButtonParent);
  row?.showList("rifle", null);
  step(60);
  // One card in the middle, and one that is cut off at the edge.
  for (const x of [655, 1250]) {
    // Remembers the chosen item after each click. The 60 updates between them give the row time to
    // move, and the second click still has to mean the same card.
    const chosen = [1, 2].map(() => {
      manager.pointerPressed(0, x, 360);
      manager.pointerReleased(0, x + 15, 360);
      step(60);
      return GUIDecoImages.selectedItem;
    });
    expect(chosen[1], `at ${x}`).toBe(chosen[0]);
    // Two equal answers would prove little if both were just the first card of the row.
    expect(chosen[0]).not.toBe("gun0");
  }
});

// The picture is 140 wide. A lock of 140 covers it, so the frame has to come after the lock; a
// lock of 130 leaves a rim, and the frame goes between.
test.each([
  ["above a lock that hides its picture", 140, ["key", "lock", "frame"]],
  ["below a smaller lock", 130, ["key", "frame", "lock"]],
])("the frame round a locked button lies %s", (_, width, expected) => {
  const [key, lock] = [new Bitmap(), new Bitmap()];
  vi.spyOn(key, "width", "get").mockReturnValue(140);
  vi.spyOn(lock, "width", "get").mockReturnValue(width);
  vi.spyOn(MapResources.prototype, "getTexture").mockImplementation((name) => (name === "lock" ? lock : key));
  const order: string[] = [];
  // Nothing is really drawn. Each call only notes its name, so the list holds the order from back
  // to front.
  vi.spyOn(Bitmap, "drawBitmapAt").mockImplementation((_batch, image) =>
    order.push(image === lock ? "lock" : "key"),
  );
  vi.spyOn(FocusFrame.prototype, "paint").mockImplementation(() => order.push("frame"));
  const { manager, step } = openMenu(
    {
      ...thing("GUI_TOGGLE_BUTTON", "duel", 640, "lockImage=lock;showLockCondition=isAndroid;"),
      texture: "key,key",
    },
    {
      ...thing("COLLIDER", "area", 640, "belongsTo=duel;"),
      bounds: "(-50,-20,50,20)",
      vertices: "(-50,-20,0),(50,-20,0),(50,20,0),(-50,20,0)",
      edges: "(0,1),(1,2),(2,3),(3,0)",
    },
    { ...thing("DECORATIONIMAGE", "lock", 640, "", 1), texture: "lock" },
  );
  ButtonSelector.pointerMode = false;
  step(2);
  manager.paint({} as Batch);
  // With drawing replaced, this bare object is all that the paint calls need for a batch.
  manager.paintGUI({ setProjection: () => {} } as unknown as Batch);
  expect(order).toEqual(expected);
});
