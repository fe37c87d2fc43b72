/*
 * Describes the kinds of drones and supplies `PlayerDrones` with the functions that make them.
 * Loading the module installs these, so it has to be imported before a drone is given. Both
 * functions draw on `made`, which keeps the level's drones so that one that has left the map can
 * serve again. When the level's statics are released, the list is emptied.
 */
import { ConfigrationAttributes } from "../../../gamemanager/entity/ConfigrationAttributes.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { registerStatics } from "../../../platform/StaticLifecycle.ts";
import { homingBullets } from "../../bullets/playerbullets/HomingBullet.ts";
import { playerMachineGunBullets, rockets } from "../../bullets/playerbullets/straightShots.ts";
import { flightSounds } from "../../sound/flight/flightSounds.ts";
import { DroneKind, type DroneOwner, PlayerDrones } from "../PlayerDrones.ts";
import { ChaserDrone } from "./ChaserDrone.ts";
import type { Drone, DroneTraits } from "./Drone.ts";
import { GunDrone, type GunDroneTraits } from "./GunDrone.ts";

const file = (name: string) => new ConfigrationAttributes(`Configs/GameObjects/Player/Drone/${name}.csv`);

/**
 * Shared by both machine gun drones. `satisfies` checks the fields here but keeps their exact
 * types, so the list below still reports a trait that is missing after the spread.
 */
const machineGun = {
  fly: "machineGunDroneFly",
  shoot: "machineGunDroneShoot",
  guns: ["rightBone", "leftBone"],
  muzzles: { 9: "shoot1", 10: "shoot2" },
  item: "machineGunDrone",
  damage: 4,
  ammunition: 100,
  shots: playerMachineGunBullets,
  shotAnimation: "playerMgDrone",
  sound: flightSounds.pea,
} satisfies Partial<GunDroneTraits>;
const chaser = {
  config: file("ChaserDrone"),
  figure: "Chaser",
  fly: "healerDroneFly",
  muzzles: { 10: "bone13" },
  item: "chaserDrone",
  damage: 10,
  ammunition: 40,
  shots: homingBullets,
  shotScale: 0.7,
  sound: flightSounds.rocket,
} satisfies Partial<DroneTraits>;

/**
 * `makeDrone` searches by `typeId`, so each kind may appear once in the two lists; a second entry
 * would never be found.
 */
const gunDrones: readonly GunDroneTraits[] = [
  {
    ...machineGun,
    typeId: DroneKind.MACHINE_GUN,
    name: "MachineGunDrone",
    config: file("MachineGunDrone"),
    figure: "MG",
    droneImpactEffect: "energyBall_impact75",
  },
  // Comes with the body of a diver.
  {
    ...machineGun,
    typeId: DroneKind.UNLIMITED_MACHINE_GUN,
    name: "MachineGunDroneUnlimited",
    config: file("UnlimitedMGDrone"),
    figure: "MG/alternate",
    droneImpactEffect: "playerMachineGun_impact1",
    isUnlimited: true,
  },
  {
    typeId: DroneKind.HEAVY,
    name: "HeavyDrone",
    config: file("HeavyDrone"),
    figure: "Heavy",
    fly: "heavyDroneFly",
    shoot: "heavyDroneShoot",
    guns: ["heavyBone"],
    muzzles: { 10: "bone13" },
    item: "heavyDrone",
    damage: 20,
    ammunition: 30,
    shots: rockets,
    shotScale: 0.7,
    sound: flightSounds.rocket,
  },
];

const chaserDrones: readonly DroneTraits[] = [
  { ...chaser, typeId: DroneKind.CHASER, name: "ChaserDrone", shoot: "healerDroneShoot" },
  // Comes with the body of a pilot.
  {
    ...chaser,
    typeId: DroneKind.UNLIMITED_CHASER,
    name: "ChaserDroneUnlimited",
    shoot: "healerDroneShoot2",
    isUnlimited: true,
  },
];

/**
 * Returns null for a kind in neither list, and then nothing is stored or put on the map.
 */
function makeDrone(kind: number, owner: DroneOwner): Drone | null {
  const gunDrone = gunDrones.find(({ typeId }) => typeId === kind);
  if (gunDrone) return new GunDrone(owner, gunDrone);
  const chaserDrone = chaserDrones.find(({ typeId }) => typeId === kind);
  return chaserDrone ? new ChaserDrone(owner, chaserDrone) : null;
}

/** All drones of the level. Those that aren't on its map can be used again. */
const made: Drone[] = [];

function takeDrone(kind: number, owner: DroneOwner): Drone | null {
  const map = PolygonMap.currentMap;
  // Being on the map decides, not ammunition or the removal mark. While one heavy drone is on the
  // map, a request for another makes a second; once the first has left, it is taken again. Without
  // a map, a new one is made.
  const spare = map && made.find((drone) => drone.typeId === kind && !map.entities.has(drone));
  if (spare) return spare;
  const drone = makeDrone(kind, owner);
  if (drone) made.push(drone);
  return drone;
}

// A prepared drone is neither begun nor put on the map. It waits in `made`, and the next
// `createDrone` of its kind on a map takes it instead of building one.
PlayerDrones.prepareDrone = takeDrone;
PlayerDrones.createDrone = (kind, owner) => {
  const drone = takeDrone(kind, owner);
  // A spare still has the state of its last flight, so it is reset before it joins the map.
  drone?.begin(owner);
  const map = PolygonMap.currentMap;
  if (drone && map) MapEntityFactory.addGameObjectToMap(map, drone, drone.name);
  return drone;
};

registerStatics({
  name: "drones",
  phase: "level",
  _deallocateStatic: () => {
    // `splice(0)` empties the shared array and returns what was in it, so the next level can't
    // pick up a released drone.
    for (const drone of made.splice(0)) drone._deallocateClass();
  },
});
