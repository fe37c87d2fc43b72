/*
 * Checks which music `landMusic` chooses while the camera passes over lands, and what checkpoints
 * record of a boss's tune. The first test loads a map with four lands, steps the music by hand and
 * reads the path of the current track. All calls share one `landMusic`, so each expectation builds
 * on the steps before it.
 */
import { expect, test } from "vitest";
import { CameraController } from "../../../gamemanager/camera/CameraController.ts";
import { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { loadMap } from "../../../gamemanager/map/loadMap.ts";
import { writeMapRecords } from "../../../gamemanager/map/mapText.ts";
import { MapType, PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { AssetStore } from "../../../platform/files/AssetStore.ts";
import { STEPS_PER_SECOND } from "../../../platform/loop/StepClock.ts";
import { truce } from "../../bullets/truce.ts";
import { flight } from "../../flight/flight.ts";
import { Checkpoint } from "../../mapobjects/Checkpoint.ts";
import { MusicManager } from "../MusicManager.ts";
import { landMusic } from "./LandMusic.ts";
import { MusicNode } from "./MusicNode.ts";

const [TILE, HEIGHT] = [1080, 40_000];
const MINUTE = 60 * STEPS_PER_SECOND;

test("the music follows the land once a minute, and stops for a boss until he is beaten", () => {
  const info = {
    type: "MAPINFO",
    position: "(0,0,0)",
    vertices: `(0,0),(1280,0),(1280,${HEIGHT}),(0,${HEIGHT})`,
    attributes: "levelType=air;lands=sea,farm,sea,farm;landsAgain=2;",
  };
  AssetStore.put("maps/test/test.map", writeMapRecords([info]));
  const map = new PolygonMap();
  loadMap(map, MapType.LEVEL, ["/maps/test/test.map"]);
  const hearOver = (tile: number, steps = 1) => {
    // Tiles count from the bottom of the map: tile 0 puts the top of the camera at 40000 - 1080 =
    // 38920.
    CameraController.cameraRect.setBounds(0, HEIGHT - (tile + 1) * TILE, 1280, 720);
    for (let step = 0; step < steps; step++) landMusic.update();
    return MusicManager.currentTrack?.path.replace("audio/music/", "");
  };
  // The first step starts the theme with a full minute. MINUTE - 1 steps over the farm leave one
  // step, so the theme changes only at the next.
  expect([hearOver(0), hearOver(1, MINUTE - 1), hearOver(1)]).toEqual([
    "levels/sea",
    "levels/sea",
    "levels/farm",
  ]);
  truce.begin(10);
  expect(hearOver(2, MINUTE)).toBe("levels/sea");
  landMusic.makeWay();
  MusicManager.playMusic(1, "audio/music/boss", -1);
  expect(hearOver(3, MINUTE)).toBe("boss");
  // Three steps of cheers keep the boss's track. The fourth starts the land's theme without
  // waiting for the minute, because `resume` has cleared the land.
  landMusic.resume(3 / STEPS_PER_SECOND);
  expect([hearOver(4, 3), hearOver(4)]).toEqual(["boss", "levels/sea"]);
});

test("a boss's tune doesn't return at a checkpoint that was reached without it", () => {
  const reach = () => {
    new Checkpoint(new EntityMapInfo()).onCollision();
    return flight.checkpointInfo?.musicNode;
  };
  const node = new MusicNode(new EntityMapInfo());
  node.name = "tune";
  node.play();
  expect(reach()).toBe("tune");
  // `begin` calls `resume` whether or not the map has lands, so `isSilent` is false when the next
  // checkpoint is reached.
  landMusic.begin(new PolygonMap());
  expect(reach()).toBeNull();
});
