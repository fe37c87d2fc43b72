import { beforeEach, expect, test, vi } from "vitest";
import { GameManager } from "../../../gamemanager/GameManager.ts";
import { loadTestMap } from "../../../gamemanager/map/mapFixture.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { PlainView } from "../../../gamemanager/views/viewFixture.ts";
import { boxAt, makeResources, makeSkeletonData } from "../../../skeletal/skeletonFixture.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { SideMissionSpots } from "./SideMissionSpots.ts";

vi.mock("../../assets/looseLoading.ts", async (load) => ({
  ...(await load<typeof import("../../assets/looseLoading.ts")>()),
  loadSkeleton: () => makeResources(makeSkeletonData({ boss: boxAt(-9, -9, 9, 9) }, { Shield: 1, clock: 1 })),
}));

const { TIME_CHALLENGE, WAVE_CHALLENGE } = GameMode;

beforeEach(() => {
  GameManager.currentView = new PlainView(514);
});

test("missions are found by their mode, and only on the open menu", () => {
  const spot = (mode: number) => ({
    type: "GAMEOBJECT",
    name: `sideMissionSpot${mode}`,
    position: "(200,300,0)",
    attributes: `gameMode=${mode};`,
  });
  loadTestMap(spot(TIME_CHALLENGE), spot(WAVE_CHALLENGE));
  expect(SideMissionSpots.find(WAVE_CHALLENGE)?.name).toBe(`sideMissionSpot${WAVE_CHALLENGE}`);
  expect(SideMissionSpots.areShown).toBe(true);
  PolygonMap.currentMap = new PolygonMap();
  expect([SideMissionSpots.find(WAVE_CHALLENGE), SideMissionSpots.areShown]).toEqual([null, false]);
});
