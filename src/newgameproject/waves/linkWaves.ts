/*
 * Registers wave managers, waves and spawn points with the map factory and joins them by name.
 * Waves and spawn points are first stored in two shared tables, because the entities that they
 * name may not exist yet. The link step then connects them to their managers and puts objects into
 * their waves, and after that the members are initialised. The begin step has to run before
 * anything is created, because it empties the tables of the previous map's entries.
 */
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { registerMapPart } from "../../gamemanager/map/mapParts.ts";
import type { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { attempt } from "../../platform/attempt.ts";
import { Debug } from "../../platform/Debug.ts";
import { beginWaves, setWavesOnMap } from "./countWave.ts";
import { clearGuests, updateGuests } from "./guests.ts";
import { Wave } from "./Wave.ts";
import { WaveManager } from "./WaveManager.ts";
import { WaveManagerSpawnPoint } from "./WaveManagerSpawnPoint.ts";
import { WaveMember } from "./WaveMember.ts";
import { spawnPointSettings, waveManagerSettings, waveMemberSettings, waveSettings } from "./waveSettings.ts";

const waveByName = new Map<string, Wave>();
const waveSpawnPointByName = new Map<string, WaveManagerSpawnPoint>();

/**
 * The managers have to be linked before attachMembers and tellCount, which ask each wave's manager
 * about the mission and about further rounds.
 */
function link(map: PolygonMap): void {
  linkWaves(map);
  linkSpawnPoints(map);
  attachMembers(map);
  if (map.isLevel) tellCount();
}

function linkWaves(map: PolygonMap): void {
  for (const wave of waveByName.values()) {
    const manager = map.entityByName.get(wave.settings.belongsTo ?? "");
    // A wave whose belongsTo names no manager stays without one, but can still receive members.
    if (!(manager instanceof WaveManager)) continue;
    wave.manager = manager;
    manager.waves.push(wave);
  }
}

function linkSpawnPoints(map: PolygonMap): void {
  for (const point of waveSpawnPointByName.values()) {
    for (const name of point.managers) {
      const manager = map.entityByName.get(name);
      if (manager instanceof WaveManager) manager.spawnPoints.push(point);
    }
  }
}

function attachMembers(map: PolygonMap): void {
  map.waveMemberByName.forEach((object) => {
    const { parentWave } = waveMemberSettings.read(object.name, object.mapInfo?.attributes ?? null);
    // If the wave isn't found, the optional chain skips the constructor too, so the object isn't
    // held back for a wave.
    waveByName.get(parentWave ?? "")?.members.push(new WaveMember(map, object));
  });
  for (const wave of waveByName.values()) {
    // A separate attempt for each wave keeps trouble with one, such as two members with the same
    // order_in_wave, from stopping the others.
    if (wave.settings.isSequence) attempt(wave.name, () => wave.orderMembers());
    // Compared with false, so that waves without a manager keep their members.
    if (wave.manager?.isOfThisMission !== false) continue;
    for (const { object } of wave.members) map.enemies.delete(object);
    wave.members.length = 0;
  }
}

function tellCount(): void {
  const all = [...waveByName.values()];
  const count = all.filter(({ settings }) => settings.countAsSurvivalWave).length;
  // One manager that comes again is enough to leave the number at null, even if other managers
  // stop after their last wave.
  if (count > 0 && !all.some(({ manager }) => manager?.comesAgain)) setWavesOnMap(count);
}

/** Initialises the members of waves, because the map only initialises what is on it from the start. */
function initialize(): void {
  const members = [...waveByName.values()].flatMap((wave) => wave.members);
  for (const member of members) member.initialize();
  // Remember the members only when all of them are ready, because switches among them can change others.
  for (const wave of waveByName.values())
    if (wave.manager?.comesAgain) for (const member of wave.members) member.remember();
}

registerMapPart({
  place: "waves",
  begin(map) {
    waveByName.clear();
    waveSpawnPointByName.clear();
    clearGuests();
    // Loading a map that isn't a level leaves the player's count alone.
    if (map.isLevel) beginWaves();
  },
  link,
  initialize,
  update: updateGuests,
  /** Spawn points get no steps of their own, so they are drawn from here. */
  paint(map, batch) {
    if (!Debug.isDebugActive) return;
    for (const point of waveSpawnPointByName.values()) point.paintDebug(batch, map.cameraPoint);
  },
});

MapEntityFactory.register({
  name: "WAVE_MANAGER",
  settings: [waveManagerSettings],
  orders: WaveManager.orders,
  create: (_map, description) => new WaveManager(description),
});
MapEntityFactory.register({
  name: "WAVE",
  settings: [waveSettings],
  orders: Wave.orders,
  create(map, description) {
    const wave = new Wave(description);
    waveByName.set(wave.name, wave);
    // The wave isn't added to the map, because its manager updates it.
    map.entityByName.put(wave.name, wave);
    return null;
  },
});
MapEntityFactory.register({
  name: "SPAWNPOINT",
  settings: [spawnPointSettings],
  orders: WaveManagerSpawnPoint.orders,
  create(_map, description) {
    const point = new WaveManagerSpawnPoint(description);
    waveSpawnPointByName.set(point.name, point);
    return point;
  },
});
