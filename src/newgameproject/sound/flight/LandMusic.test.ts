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

test("the music follows the land, comes round with it, and gives way to a boss until he is beaten", () => {
  const info = {
    type: "MAPINFO",
    position: "(0,0,0)",
    vertices: `(0,0),(1280,0),(1280,${HEIGHT}),(0,${HEIGHT})`,
    attributes: "levelType=air;lands=sea,farm,sea,farm;landsAgain=2;",
  };
  AssetStore.put("maps/test/test.map", writeMapRecords([info]));
  const map = new PolygonMap();
  loadMap(map, MapType.LEVEL, ["/maps/test/test.map"]);
  const hearOver = (tile: number) => {
    CameraController.cameraRect.setBounds(0, HEIGHT - (tile + 1) * TILE, 1280, 720);
    landMusic.update();
    return MusicManager.currentTrack?.path.replace("audio/music/", "");
  };
  expect([0, 1, 2, 3, 4].map(hearOver)).toEqual(
    ["sea", "farm", "sea", "farm", "sea"].map((land) => `levels/${land}`),
  );
  truce.begin(10);
  expect(hearOver(5)).toBe("levels/farm");
  landMusic.makeWay();
  MusicManager.playMusic(1, "audio/music/boss", -1);
  expect([5, 6].map(hearOver)).toEqual(["boss", "boss"]);
  const cheers = [6, 6, 6];
  landMusic.resume(cheers.length / STEPS_PER_SECOND);
  expect([...cheers, 6].map(hearOver)).toEqual(["boss", "boss", "boss", "levels/sea"]);
});

test("a boss's tune doesn't come back at a checkpoint that was reached without it", () => {
  const reach = () => {
    new Checkpoint(new EntityMapInfo()).onCollision();
    return flight.checkpointInfo?.musicNode;
  };
  const node = new MusicNode(new EntityMapInfo());
  node.name = "tune";
  node.play();
  expect(reach()).toBe("tune");
  landMusic.begin(new PolygonMap());
  expect(reach()).toBeNull();
});
