import { ConfigrationAttributes } from "../../../gamemanager/entity/ConfigrationAttributes.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../../gamemanager/map/PolygonMap.ts";
import { registerStatics } from "../../../platform/StaticLifecycle.ts";
import { homingBullets } from "../../bullets/playerbullets/HomingBullet.ts";
import { playerMachineGunBullets, rockets } from "../../bullets/playerbullets/straightShots.ts";
import { flightSounds } from "../../sound/flightSounds.ts";
import { DroneKind, type DroneOwner, PlayerDrones } from "../PlayerDrones.ts";
import { ChaserDrone } from "./ChaserDrone.ts";
import type { Drone } from "./Drone.ts";
import { GunDrone } from "./GunDrone.ts";

const file = (name: string) => new ConfigrationAttributes(`Configs/GameObjects/Player/Drone/${name}.csv`);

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
};
const heavy = {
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
};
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
};

const machineGunTraits = {
  ...machineGun,
  name: "MachineGunDrone",
  config: file("MachineGunDrone"),
  figure: "MG",
  impact: "energyBall_impact75",
};
/** Comes with the body of a diver. */
const diversTraits = {
  ...machineGun,
  name: "MachineGunDroneUnlimited",
  config: file("UnlimitedMGDrone"),
  figure: "MG/alternate",
  impact: "playerMachineGun_impact1",
  isUnlimited: true,
};
const heavyTraits = { ...heavy, name: "HeavyDrone", config: file("HeavyDrone"), figure: "Heavy" };
const chaserTraits = { ...chaser, name: "ChaserDrone", shoot: "healerDroneShoot" };
/** Comes with the body of a flier. */
const fliersTraits = {
  ...chaser,
  name: "ChaserDroneUnlimited",
  shoot: "healerDroneShoot2",
  isUnlimited: true,
};

const makers: Readonly<Record<number, (owner: DroneOwner, typeId: number) => Drone>> = {
  [DroneKind.MACHINE_GUN]: (owner, typeId) => new GunDrone(owner, { ...machineGunTraits, typeId }),
  [DroneKind.UNLIMITED_MACHINE_GUN]: (owner, typeId) => new GunDrone(owner, { ...diversTraits, typeId }),
  [DroneKind.HEAVY]: (owner, typeId) => new GunDrone(owner, { ...heavyTraits, typeId }),
  [DroneKind.CHASER]: (owner, typeId) => new ChaserDrone(owner, { ...chaserTraits, typeId }),
  [DroneKind.UNLIMITED_CHASER]: (owner, typeId) => new ChaserDrone(owner, { ...fliersTraits, typeId }),
};

/** All drones of the level. Those that aren't on its map wait for their next turn. */
const made: Drone[] = [];

function takeDrone(kind: number, owner: DroneOwner): Drone | null {
  const map = PolygonMap.currentMap;
  const spare = map && made.find((drone) => drone.typeId === kind && !map.entities.has(drone));
  if (spare) return spare;
  const drone = makers[kind]?.(owner, kind) ?? null;
  if (drone) made.push(drone);
  return drone;
}

PlayerDrones.prepareDrone = takeDrone;
PlayerDrones.createDrone = (kind, owner) => {
  const drone = takeDrone(kind, owner);
  drone?.begin(owner);
  const map = PolygonMap.currentMap;
  if (drone && map) MapEntityFactory.addGameObjectToMap(map, drone, drone.name);
  return drone;
};

registerStatics({
  name: "drones",
  phase: "level",
  place: 0,
  _deallocateStatic: () => {
    for (const drone of made.splice(0)) drone._deallocateClass();
  },
});
