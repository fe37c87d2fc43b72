/*
 * Checks when areas of music and sound start, stop and start again. A plain object plays the part
 * of the main player: each test begins with him at (0, 0), outside the area, then moves him and
 * calls `update` by hand, since no level runs here. Music is judged by the current track of
 * `MusicManager`, sounds by a set of ids that replaces the real playback.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { PlainObject } from "../../../gamemanager/entity/objectFixture.ts";
import { type LevelPlayers, players } from "../../../gamemanager/map/LevelPlayers.ts";
import { MusicManager } from "../MusicManager.ts";
import { SoundRegistry } from "../SoundRegistry.ts";
import { MusicNode } from "./MusicNode.ts";
import { SoundNode } from "./SoundNode.ts";

const player = new PlainObject();
players.current = { getMainPlayer: () => player } as Partial<LevelPlayers> as LevelPlayers;

beforeEach(() => {
  MusicManager.reset();
  player.position.setXY(0, 0);
});
afterEach(() => vi.restoreAllMocks());

/** Describes an area from 100 to 300 in both directions. */
function describeArea(attributes: Record<string, string>): EntityMapInfo {
  const record = new EntityMapInfo();
  record.name = "area";
  record.position.setXY(200, 200);
  // The bounds count from the position and are scaled: 200 - 50 * 2 = 100 and 200 + 50 * 2 = 300.
  record.bounds = [-50, -50, 50, 50];
  record.scale.setXYZ(2, 2, 1);
  for (const [key, value] of Object.entries(attributes)) record.attributes.put(key, value);
  return record;
}

test("a player who enters an area changes the music once, until it is switched off", () => {
  const node = new MusicNode(describeArea({ filePath: "storm.ogg", activateBy: "player" }));
  const enter = () => {
    player.position.setXY(120, 280);
    node.update();
    return MusicManager.currentTrack?.path;
  };
  node.update();
  expect(MusicManager.currentTrack).toBeNull();
  expect(enter()).toBe("storm.ogg");
  // Other music takes over while the player stays inside. The node has already started, so its
  // next update must leave "calm.ogg" alone.
  MusicManager.playMusic(1, "calm.ogg", -1);
  expect(enter()).toBe("calm.ogg");
  // The value 0 switches the music off, which also resets `started`. The next update finds the
  // player still inside and plays again.
  node.handleSwitchEventFloat(null, "playMusic", 0);
  expect(enter()).toBe("storm.ogg");
  expect(MusicNode.lastPlayedName).toBe("area");
});

test("an endless sound returns after a silence, one that ends doesn't", () => {
  const playing = new Set<number>();
  vi.spyOn(SoundRegistry, "playSoundVolume").mockImplementation((id) => {
    playing.add(id);
    return 7;
  });
  vi.spyOn(SoundRegistry, "isPlaying").mockImplementation((id) => playing.has(id));
  vi.spyOn(SoundRegistry, "stopSound").mockImplementation((id) => playing.delete(id));
  const nodes = ["-1", "1"].map(
    (loopCount) =>
      new SoundNode(describeArea({ filePath: `wind${loopCount}`, activateBy: "player", loopCount })),
  );
  const hear = (volumeScale: number) => {
    for (const node of nodes) {
      node.volumeScale = volumeScale;
      node.update();
    }
    return playing.size;
  };
  expect(hear(1)).toBe(0);
  player.position.setXY(200, 200);
  // Both sounds start on entering and fall silent at volume 0. At 0.5 only the endless one comes
  // back.
  expect([hear(1), hear(0), hear(0), hear(0.5)]).toEqual([2, 0, 0, 1]);
  playing.clear();
  expect(hear(0.5)).toBe(1);
  // `started` stays true here, so the player's presence doesn't bring the sounds back.
  for (const node of nodes) node.handleSwitchEventFloat(null, "playSound", 0);
  expect(hear(1)).toBe(0);
});
