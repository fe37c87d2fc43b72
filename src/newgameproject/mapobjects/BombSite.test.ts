import { afterEach, expect, test, vi } from "vitest";
import { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../skeletal/skeletonFixture.ts";
import { SharedAssets } from "../assets/SharedAssets.ts";
import { openRange, setPlayer, Target } from "../bullets/shotFixture.ts";
import { flight } from "../flight/flight.ts";
import { flightNews, silenceNews, updateNews } from "../flight/flightNews.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ScoreManager } from "../score/ScoreManager.ts";
import { countWave } from "../waves/countWave.ts";
import { BombSite } from "./BombSite.ts";

const STEPS_PER_MOVE = 60;

/**
 * Returns a nest whose bomb ticks already. The figure must be mocked before the nest is built,
 * because the constructor fetches it and the clock takes its seconds from the animations: two
 * blinks and the last second make 3.
 */
function plantBomb(blinkLoop: string, outlook = "") {
  PolygonMap.currentMap = openRange();
  const moves = ["idle", "blink_loop", "blink", "destroyed", "bombDefused"].map((name) => [name, 1]);
  const figure = makeSkeletonData({ boundingbox: boxAt(-30, -30, 30, 30) }, Object.fromEntries(moves));
  vi.spyOn(SharedAssets, "getSkeleton").mockReturnValue(makeResources(figure));
  const record = new EntityMapInfo();
  record.attributes.put("blinkLoop", blinkLoop);
  record.attributes.put("outlook", outlook);
  const site = new BombSite(record);
  site.onExternalEvent(ExternalEvent.BOMB_PLANTED);
  const wait = (moves: number) => {
    for (let step = 0; step < moves * STEPS_PER_MOVE; step++) site.update();
  };
  return { site, wait };
}

// A loss or message that stayed in the shared state would show up in the next test.
afterEach(() => {
  vi.restoreAllMocks();
  deallocateStatics();
  flight.lostBecause = "";
  silenceNews();
});

// The checks fall at 2.5, 3.5, 4.5, 5 and 6 moves. At 4.5 the farewell is running, so defusing is
// ignored, and the screen is requested only at about 5.6.
test("a bomb that nobody defuses ends the flight, once the player has seen why", () => {
  const screens = vi.spyOn(flight.screens, "setPendingScreen");
  const { site, wait } = plantBomb("2");
  wait(2.5);
  updateNews();
  expect(flightNews.text).toBe("");
  wait(1);
  updateNews();
  expect(flightNews.text).toBe("A nest is lost: the flight is over!");
  countWave();
  expect(PlayerProfile.survivedWaves, "no wave counts after the flight is lost").toBe(0);
  wait(1);
  // The plane arrives a moment too late.
  site.onExternalEvent(ExternalEvent.BOMB_DEFUSED);
  wait(0.5);
  expect(screens).not.toHaveBeenCalled();
  wait(1);
  expect([site.shouldRemove(), flight.lostBecause]).toEqual([true, "A nest was lost"]);
  expect(screens).toHaveBeenCalledOnce();
});

// After 3.5 moves the nest is lost but its farewell hasn't begun, so the loss can still be taken
// back. The first call stops the clock, and the second finds none running and counts nothing.
test.each([
  ["in its last second", 2.5],
  ["while its nest falls apart", 3.5],
])("a bomb that is defused %s does no harm, and its nest counts once", (_, moves) => {
  ScoreManager.reset();
  const { site, wait } = plantBomb("2");
  wait(moves);
  site.onExternalEvent(ExternalEvent.BOMB_DEFUSED);
  site.onExternalEvent(ExternalEvent.BOMB_DEFUSED);
  wait(10);
  expect([site.shouldRemove(), flight.lostBecause, ScoreManager.nestsSaved]).toEqual([false, "", 1]);
  expect(flightNews.waiting.map(({ text }) => text)).toEqual(["Nest saved!"]);
});

// The other nest bursts after 2 moves and this one after 3. Taking back a loss searches the map's
// objects for further lost nests, so the other one must be added there for the reason to remain.
test("a player who saves one of two lost nests still loses the flight", () => {
  const { site, wait } = plantBomb("2");
  const record = new EntityMapInfo();
  record.attributes.put("blinkLoop", "1");
  const other = new BombSite(record);
  PolygonMap.currentMap?.gameObjects.add(other);
  other.onExternalEvent(ExternalEvent.BOMB_PLANTED);
  for (let step = 0; step < 2.5 * STEPS_PER_MOVE; step++) other.update();
  wait(3.5);
  site.onExternalEvent(ExternalEvent.BOMB_DEFUSED);
  countWave();
  expect([flight.lostBecause, PlayerProfile.survivedWaves]).toEqual(["A nest was lost", 0]);
});

test.each([
  ["From now on, save them all!", "Too late! From now on, save them all!", ""],
  ["", "A nest is lost: the flight is over!", "A nest was lost"],
])("a nest that is left behind with the outlook '%s' tells: %s", (outlook, news, lostBecause) => {
  // Nine blinks leave the bomb far from its end after one move, so the result comes only from the
  // nest's place below the screen.
  const { site, wait } = plantBomb("9", outlook);
  site.setPosition([1640, 900]);
  site.updateObjectBounds();
  wait(1);
  updateNews();
  expect([flightNews.text, flight.lostBecause]).toEqual([news, lostBecause]);
});

// While the player is dying the clock stands still, so a bomb of 3 seconds still ticks after 9.
// That also excuses the nest for good: once it lies below the screen, it is spared although it has
// no outlook.
test("a nest isn't lost if the screen leaves it behind while the plane is down", () => {
  const { site, wait } = plantBomb("2");
  let isFallen = true;
  setPlayer(Object.assign(new Target(1640, 600, "playerLayer"), { isDying: () => isFallen }));
  wait(9);
  expect([site.isTicking, flight.lostBecause]).toEqual([true, ""]);
  isFallen = false;
  site.setPosition([1640, 900]);
  site.updateObjectBounds();
  wait(9);
  expect([site.isTicking, flight.lostBecause]).toEqual([false, ""]);
});
