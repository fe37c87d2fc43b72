import { VFXData } from "../../gamemanager/animation/VFXData.ts";
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PolygonMap } from "../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import { EffectKind } from "../../skeletal/SkeletonHost.ts";
import { flight } from "../flight/flight.ts";
import { Player } from "./Player.ts";
import { PlayerQuery } from "./PlayerQuery.ts";
import type { RideName } from "./rides/rideNames.ts";
import { type Place, TransferInfo, type TransferRequest } from "./TransferInfo.ts";

const SET_FREE = VFXData.getVFX("smallBlast", EffectKind.SKELETON_NORMAL);

/** Lets players board rides and leave them, between two steps of the level. */
export class PlayerManager {
  /** The manager of the running flight. */
  static current: PlayerManager | null = null;
  /** Makes a ride. The rides' own file fills this in. */
  static createRide: (name: RideName, record: EntityMapInfo) => Player | null = () => null;

  private request: TransferRequest | null = null;
  /** The player who sits in a ride, as he was when he boarded it. */
  private rider: Player | null = null;

  /**
   * Asks for a transfer at the end of this step. Leaving a ride goes before boarding one, and of several rides the
   * nearest takes the player in.
   */
  requestTransfer(request: TransferRequest): void {
    if (getDistance(request) <= getDistance(this.request)) this.request = request;
  }

  /** Turns a beaten machine of the army into a ride that waits for the player. */
  static setFree(machine: GameObject, ride: Player, facing: number): void {
    machine.setRemove(true);
    ride.facing = facing;
    ride.setPosition([machine.position.x, machine.position.y]);
    ride.drawOrder = machine.drawOrder;
    addToMap(ride);
    VFXData.createVFX(SET_FREE, ride.position, { caller: ride });
  }

  update(): void {
    const { request } = this;
    this.request = null;
    // The player may have been shot down in the same step. A winner stays in his plane, because his cheering there ends
    // the level.
    if (request?.kind === "enter" && !request.source.isDying() && !flight.levelExitStarted)
      this.enter(request);
    if (request?.kind === "leave") this.leave(request);
  }

  /** Removes the plane until its pilot is out of the ride again. */
  private enter({ source, ride }: TransferRequest & { kind: "enter" }): void {
    this.rider = source;
    source.setRemove(true);
    replace(source, ride, ride.position);
  }

  /** Brings the pilot and his plane back. The ride stays where it was left. */
  private leave(request: TransferRequest & { kind: "leave" }): void {
    const { source, exit } = request;
    const player = this.rider ?? makeRider(source);
    this.rider = null;
    player.setRemove(false);
    addToMap(player);
    replace(source, player, exit);
    player.afterTransfer(request);
  }
}

/** Makes another object the player, for controls, toys and the camera. */
function replace(source: Player, target: Player, place: Place | null): void {
  const isFollowed = CameraController.getTarget() === source;
  source.onTransfer();
  new TransferInfo(source).apply(target, place);
  PlayerQuery.current?.removePlayer(source);
  PlayerQuery.current?.addPlayer(target);
  target.takeControls(source);
  KeyboardController.assignListener(target, target.playerId);
  KeyboardController.locked = false;
  target.onTransfer();
  target.initVehicle();
  if (isFollowed) CameraController.setTarget(target);
}

/** Makes a pilot for a flight that began in a ride. */
function makeRider({ mapInfo, hp }: Player): Player {
  const player = new Player(mapInfo);
  // The drones were with the ride, so the pilot begins without any.
  player.drones.drop();
  player.hp = hp;
  return player;
}

function getDistance(request: TransferRequest | null): number {
  if (!request) return Number.POSITIVE_INFINITY;
  if (request.kind === "leave") return -1;
  return Utility.distanceBetweenPoints(request.source.position, request.ride.position);
}

function addToMap(player: Player): void {
  if (!PolygonMap.currentMap) return;
  MapEntityFactory.addGameObjectToMap(PolygonMap.currentMap, player, null);
  // The player's bubbles were removed when he left the map.
  player.addBubbleGenerator();
}

registerStatics({
  name: "PlayerManager",
  phase: "level",
  _deallocateStatic: () => {
    PlayerManager.current = null;
  },
});
