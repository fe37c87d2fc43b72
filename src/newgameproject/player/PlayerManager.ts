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
import { Player } from "./Player.ts";
import { PlayerQuery } from "./PlayerQuery.ts";
import type { RideName } from "./rides/rideNames.ts";
import { type Place, TransferInfo, type TransferRequest } from "./TransferInfo.ts";

const SET_FREE = VFXData.getVFX("smallBlast", EffectKind.SKELETON_NORMAL);

/** Lets players change into rides and out of them, between two steps of the level. */
export class PlayerManager {
  /** That of the running flight. */
  static current: PlayerManager | null = null;
  /** Filled in by the rides. */
  static createRide: (name: RideName, record: EntityMapInfo) => Player | null = () => null;

  private request: TransferRequest | null = null;
  /** Who sits in a ride, as he was when he got in. */
  private rider: Player | null = null;

  /** Of two rides below him, the nearer one takes him in; but first of all he gets out of the one that he is in. */
  requestTransfer(request: TransferRequest): void {
    if (getDistance(request) <= getDistance(this.request)) this.request = request;
  }

  /** Beaten, a machine is the ride that it was before it belonged to the army, and waits for the player. */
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
    // A last hit may have come in the same step.
    if (request?.kind === "enter" && !request.source.isDying()) this.enter(request);
    if (request?.kind === "leave") this.leave(request);
  }

  /** Who gets in is gone until he gets out. */
  private enter({ source, ride }: TransferRequest & { kind: "enter" }): void {
    this.rider = source;
    source.setRemove(true);
    replace(source, ride, ride.position);
  }

  /** The ride stays where it was left. */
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

/** From now on the keys, the toys and the camera know another one as the player. */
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

/** Some flights begin in a ride. */
function makeRider({ mapInfo, hp }: Player): Player {
  const player = new Player(mapInfo);
  // His helpers have been with the ride.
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
  // Those that rose from him went when he left.
  player.addBubbleGenerator();
}

registerStatics({
  name: "PlayerManager",
  phase: "level",
  _deallocateStatic: () => {
    PlayerManager.current = null;
  },
});
