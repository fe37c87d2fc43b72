/*
 * Checks how the HUD of a race answers fingers, items, blows and coins, using a real view and kart
 * with made-up figures. Before each test, the hooks store the figures and start a race. The test
 * then calls openRace, which fills the shared view and hud and ends the count-down. Results are
 * read from the shared race state, the kart or the figures. Afterwards the view is freed, so each
 * test has to open a race of its own.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { writeSkeleton } from "../../../tools/assets/skeleton/writeSkeleton.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import type { Screen } from "../../gamemanager/views/Screen.ts";
import { PlainScreen } from "../../gamemanager/views/screenFixture.ts";
import { AssetStore } from "../../platform/files/AssetStore.ts";
import { Storage } from "../../platform/files/Storage.ts";
import { GameApp } from "../../platform/GameApp.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { animation, bone, file, picture, region, slot } from "../../skeletal/skeletonFileFixture.ts";
import { PowerUpData } from "../gameobjects/PowerUpData.ts";
import { RACE_EVENT_HIT, RACE_EVENT_SKID } from "../gameobjects/RaceEvents.ts";
import type { PlayerCar } from "../karts/PlayerCar.ts";
import { race } from "../race.ts";
import { startRace } from "../raceFixture.ts";
import { ViewTarmacDashNew } from "../ViewTarmacDashNew.ts";
import type { HUDManagerWimbrel } from "./HUDManagerWimbrel.ts";

/**
 * Points on the 1280 by 720 canvas that openRace sets up. They place the bones and also serve as
 * points to touch, so a press lands on its button.
 */
const BUTTONS = { left: [100, 600], right: [1180, 600], item: [1180, 280] } as const;
/**
 * The last key of popUp_0 lies at this time, so a cheer that has been ended stands exactly here.
 */
const CHEER_SECONDS = 1;
const FOLDERS = [
  "Images/WimbrelHUD/skeleton",
  "Images/GUI/hud/levelStart",
  "Images/GUI/hud/tutorial",
  "Images/GameObjects/VFX",
];
/**
 * These bones all lie at the origin, because the tests need them to exist but not to be anywhere
 * special. BoostMeter, for one, looks up "fill" when it is made.
 */
const PLACES = [
  "speed",
  "lap",
  "start",
  "end",
  "fill",
  "shoot",
  "leftTutorialBone",
  "rightTutorialBone",
  "objective",
];
const IMAGES = [
  "left",
  "leftPressed",
  "right",
  "rightPressed",
  "jump",
  "jumpPressed",
  "opponent",
  "player",
  "coin",
];

/** Stores one figure that serves for every part of the HUD. Its origin is the middle of the screen. */
function storeFigures() {
  // Converts a screen point to an offset from the middle, with y pointing up: the left button at
  // (100, 600) becomes (-540, -240).
  const at = (name: string, [x, y]: readonly [number, number]) => bone(name, 0, { x: x - 640, y: 360 - y });
  // Both fills belong to slot 0, because BoostMeter swaps them in the slot "smallFill". Bones are
  // addressed by their order, so popUp_1 moves bone 1, the left button.
  const skeleton = writeSkeleton(
    file({
      bones: [
        bone("root", -1),
        at("left", BUTTONS.left),
        at("right", BUTTONS.right),
        at("powerup", BUTTONS.item),
        ...PLACES.map((name) => bone(name, 0)),
      ],
      slots: [slot("smallFill", 0), slot("TASK", 0, { attachment: null })],
      entries: [region(0, "smallFill"), region(0, "useFill"), region(1, "RACE")],
      animations: [
        ...["idle", "countDown", "finalLap"].map((name) => animation(name, {})),
        animation("popUp_1", { bones: [{ bone: 1, translate: [{ time: 0, values: [300, 0] }] }] }),
        animation("popUp_0", { bones: [{ bone: 0, rotate: [{ time: CHEER_SECONDS, values: [0] }] }] }),
      ],
    }),
  );
  const atlas = JSON.stringify({
    pages: [{ file: "page.png" }],
    regions: [{ name: "square", page: 0, x: 0, y: 0, w: 8, h: 8 }],
  });
  for (const folder of FOLDERS) {
    AssetStore.put(`${folder}/skeleton.atlas`, atlas);
    AssetStore.put(`${folder}/page.png`, picture(8, 8));
    AssetStore.put(`${folder}/skeleton.skel`, skeleton);
  }
  for (const name of IMAGES) AssetStore.put(`Images/GUI/hud/${name}.png`, picture(100, 100));
}

let player: PlayerCar;
let view: ViewTarmacDashNew;
let hud: HUDManagerWimbrel;

/** Opens a race after its count-down, by default on a phone. */
function openRace(isPhone = true) {
  GameManager.isAndroid = isPhone;
  Object.assign(GameApp, { instance: { launcher: { canvas: { width: 1280, height: 720 } } } });
  view = new ViewTarmacDashNew();
  hud = view.makeHud();
  race.playerCar = player;
  showScreen(null);
  // Reports the end of the count-down by hand instead of playing it.
  hud.onAnimationComplete(PlatformService.getAnimID("countDown"));
}

function showScreen(screen: Screen | null) {
  view.requestScreenChange(screen);
  view.update();
}

const press = (finger: number, [x, y]: readonly [number, number]) => hud.touchPressed(finger, x, y);
const lift = (finger: number, [x, y]: readonly [number, number]) => hud.touchReleased(finger, x, y);
const isSteering = () => [race.steerLeftHeld, race.steerRightHeld];

beforeEach(() => {
  // The font is missing, which is logged. The race does without it.
  vi.spyOn(console, "error").mockImplementation(() => {});
  storeFigures();
  player = startRace([0, 100, 0, 0, 0]);
});

afterEach(() => {
  vi.restoreAllMocks();
  view.deallocate();
  // The phone flag and the stored key outlive a test, so they would carry over into the next one.
  GameManager.isAndroid = false;
  Storage.remove("powerUpTutorial");
});

test("a finger that was lifted during a pause doesn't steer afterwards", () => {
  openRace();
  press(1, BUTTONS.left);
  expect(isSteering()).toEqual([true, false]);
  showScreen(new PlainScreen(401, view));
  expect(isSteering()).toEqual([false, false]);
  // This lift goes through the view, as it does in play, while the screen lies over the HUD.
  view.pointerReleased(1, ...BUTTONS.left);
  showScreen(null);
  press(1, BUTTONS.right);
  expect(isSteering()).toEqual([false, true]);
  // A lift is matched by finger, not by place: finger 1 holds the right button and lets go of it
  // even over the left one.
  lift(1, BUTTONS.left);
  expect(isSteering()).toEqual([false, false]);
});

test("a button is held until its last finger is lifted", () => {
  openRace();
  press(1, BUTTONS.left);
  press(2, BUTTONS.left);
  lift(1, BUTTONS.left);
  expect(isSteering()).toEqual([true, false]);
  lift(2, BUTTONS.left);
  expect(isSteering()).toEqual([false, false]);
});

test("fingers can't steer if the player has keys", () => {
  openRace(false);
  expect([press(1, BUTTONS.left), press(1, BUTTONS.right)]).toEqual([false, false]);
});

test("the item button works once an item is ready, and is explained only once", () => {
  openRace();
  // Gives the kart an item that isn't ready and checks that a press leaves it held. The event sent
  // to the figure's listener then makes it usable.
  const draw = (item: string) => {
    player.heldItem = PowerUpData.items.get(item);
    player.itemReady = false;
    press(1, BUTTONS.item);
    expect(player.heldItem).not.toBeNull();
    hud.itemSkeleton.listener?.onAnimationEvent?.({ int: 7, float: 7, text: "" });
  };
  draw("shield_1");
  expect(hud.itemHint).toBe(false);
  for (const isHintShown of [true, false]) {
    draw("dropable_0");
    expect(hud.itemHint).toBe(isHintShown);
    press(1, BUTTONS.item);
    expect(player.heldItem).toBeNull();
  }
});

test.each([RACE_EVENT_HIT, RACE_EVENT_SKID])(
  "the cheer for a landing ends when event %i hits the kart",
  (blow) => {
    openRace();
    hud.popUpSkeleton.setAnimationByName("popUp_0", 1);
    // This update comes before the blow, so the cheer is already running when it is cut short.
    hud.update();
    player.onExternalEvent(blow, player);
    hud.update();
    expect(hud.popUpSkeleton.getAnimationTime()).toBe(CHEER_SECONDS);
  },
);

test("the first frame of a cheer has its parts in the right places", () => {
  openRace();
  hud.popUpSkeleton.setAnimationByName("popUp_1", 1);
  hud.update();
  // The bone starts at 100 and the cheer adds 300, so 400 is right after a single update.
  expect(hud.popUpSkeleton.skeleton.findBone("left")?.worldX).toBeCloseTo(BUTTONS.left[0] + 300);
});

test("five coins start a boost, a sixth makes it longer, and then the meter is empty", () => {
  openRace();
  // Counts updates until the boost is on or off as asked. The limit ends the loop if that doesn't
  // happen, so 999 means no change.
  const countUpdates = (isBoosting: boolean) => {
    let updates = 0;
    for (; player.isBoosting !== isBoosting && updates < 999; updates++) {
      hud.update();
      player.update();
    }
    return updates;
  };
  for (let coin = 0; coin < 5; coin++) hud.addBoostCharge();
  // Five coins of 0.2 raise the charge to 1, and the shown fill follows by 0.01 per update, which
  // takes 100 updates.
  expect(countUpdates(true)).toBe(100);
  // Updates the kart without the HUD, so the boost is partly used up when the sixth coin arrives.
  for (let step = 0; step < 60; step++) player.update();
  hud.addBoostCharge();
  expect(countUpdates(false)).toBeGreaterThan(110);
  // A full charge left behind would start another boost within about 100 updates.
  expect(countUpdates(true)).toBe(999);
});
