import { Debug, LogTag } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";
import type { Entity } from "../entity/Entity.ts";
import { type CameraSettings, level } from "../entity/EntityWorld.ts";
import { GameManager } from "../GameManager.ts";
import type { Point } from "../geometry/Point.ts";
import { Rect } from "../geometry/Rect.ts";
import { players } from "../map/LevelPlayers.ts";
import { MapEntityFactory } from "../map/MapEntityFactory.ts";
import { mapCamera } from "../map/mapCamera.ts";
import { CameraRect, cameraRectSettings } from "./CameraRect.ts";
import { CameraRig } from "./CameraRig.ts";
import type { CamNode } from "./CamNode.ts";
import { cameraView } from "./cameraView.ts";
import { LiveConfiguration } from "./LiveConfiguration.ts";
import { assignExits, assignRects, checkFirstNode, createCamNode } from "./linkNodes.ts";
import type { MapView } from "./MapView.ts";
import { camNodeSettings } from "./NodeConfiguration.ts";
import { TeleportNode, teleportNodeSettings } from "./TeleportNode.ts";

/** The view of a camera object, kept while a teleport changes the camera behind it. */
const shownRect = new Rect();

/** On maps without camera nodes, the target is this far down the screen. */
const PLAIN_HEIGHT = 0.85;

/** Moves the camera over the current map, by the rules of the camera node that its target has reached last. */
export class CameraController {
  private static readonly rig = new CameraRig();
  /** The part of the world that is on the screen. */
  static readonly cameraRect = CameraController.rig.rect;
  static readonly screenRelativeObjects = CameraController.rig.screenRelativeObjects;
  /** True while the camera may not move. */
  static cameraLocked = false;
  /** True while a camera object moves the camera. */
  static cameraOverride = false;
  /** The object that moves the camera. It stays until its bars have disappeared, and the HUD is hidden until then. */
  static activeCameraObject: Entity | null = null;
  /** A developer's marker. As long as there is one, the camera follows it instead of its target. */
  static freeTarget: Entity | null = null;
  /** The part of the world to show again when the object releases the camera. */
  private static readonly savedRect = new Rect();
  private static map: MapView | null = null;
  static readonly camNodes: CamNode[] = [];
  private static readonly rects: CameraRect[] = [];
  /** Null on maps without camera nodes. The camera then simply follows its target. */
  static currentNode: CamNode | null = null;

  /** Adds a node of the map. */
  static addNode(node: CamNode): void {
    CameraController.camNodes.push(node);
  }

  static addRect(rect: CameraRect): void {
    CameraController.rects.push(rect);
  }

  /** Starts the camera on a loaded map, at its first node. */
  static initCamera(map: MapView): void {
    const { rig, camNodes } = CameraController;
    CameraController.map = map;
    mapCamera.current = CameraController;
    CameraController.cameraLocked = false;
    CameraController.cameraOverride = false;
    rig.menuMode = false;
    rig.objectsOnMap = map.entities;
    rig.target = null;
    rig.resetTargetToPlayer();
    rig.live = new LiveConfiguration();
    assignRects(CameraController.rects, camNodes);
    CameraController.rects.length = 0;
    assignExits(camNodes);
    const node = camNodes.find(canBegin) ?? null;
    if (node) checkFirstNode(node);
    CameraController.currentNode = node;
    node?.activate(rig, map.bounds);
    if (node) rig.cut(node.configuration.camPosition);
    CameraController.place(map);
    // From now on, these objects keep the places that they have in this first picture.
    rig.placeScreenRelativeObjects();
  }

  /** Moves the camera on to the node that contains the checkpoint, before the first step of the level. */
  static goToCheckpoint(checkpoint: Point): void {
    const { rig, camNodes, map, currentNode } = CameraController;
    if (!map) return;
    const reached = camNodes.find((node) => canBegin(node) && node.nodeRect.containsPoint(checkpoint));
    const node = reached ?? currentNode;
    if (node && node !== currentNode) {
      CameraController.currentNode = node;
      rig.live = new LiveConfiguration();
      node.activate(rig, map.bounds);
    }
    const corner = node?.configuration.camPosition ?? null;
    // If the checkpoint is far from what the node shows first, start at the checkpoint instead.
    const isFar = corner && !isOnScreen(checkpoint, corner);
    if (node) rig.cut(isFar ? null : corner, checkpoint);
    CameraController.place(map);
    rig.placeScreenRelativeObjects();
  }

  // These are used while a level runs.

  /** Sets the entity that the camera follows. */
  static setTarget(target: Entity): void {
    CameraController.rig.target = target;
  }

  static resetTargetToPlayer(): void {
    CameraController.rig.resetTargetToPlayer();
  }

  static getTarget(): Entity | null {
    return CameraController.rig.target;
  }

  /** Milliseconds that a player may stay beyond the screen's left edge, or null for no limit. */
  static getKillPlayerWhenOutOfScreen(): number | null {
    const { rig, currentNode } = CameraController;
    return currentNode && rig.live.killPlayerWhenOutOfScreen;
  }

  /** The settings that apply to the camera now. */
  static get settings(): LiveConfiguration {
    return CameraController.rig.live;
  }

  /** The edge of the screen that stays in place while the camera zooms out. */
  static get anchorSide(): CameraRig["anchorSide"] {
    return CameraController.rig.anchorSide;
  }

  /** Set this to true in menus, where the camera moves from node to node and takes its target along. */
  static set menuMode(isMenu: boolean) {
    CameraController.rig.menuMode = isMenu;
  }

  /** Moves the camera. Runs once a step, after all objects have moved. */
  static update(): void {
    const map = CameraController.map;
    if (!map) return;
    const { rig } = CameraController;
    map.previousCameraPoint.setPoint(map.cameraPoint);
    if (CameraController.cameraLocked) return;
    if (!rig.target) rig.resetTargetToPlayer();
    if (CameraController.cameraOverride) CameraController.moveDoor();
    else if (!CameraController.freeTarget) {
      CameraController.checkNodes();
      const next = CameraController.currentNode?.update(rig);
      if (next) CameraController.tryActivate(next);
    }
    CameraController.place(map);
  }

  /** Moves a door on while an object has the camera. The place behind the door is shown only afterwards. */
  private static moveDoor(): void {
    const { rig, currentNode, cameraRect, savedRect } = CameraController;
    if (!currentNode || currentNode.canTeleport()) return;
    shownRect.copyFrom(cameraRect);
    rig.jumpTo(savedRect);
    currentNode.update(rig);
    savedRect.copyFrom(cameraRect);
    rig.jumpTo(shownRect);
  }

  private static checkNodes(): void {
    const { rig, camNodes } = CameraController;
    const { rect, target } = rig;
    if (!target) return;
    if (!rig.menuMode && CameraController.currentNode?.isTouched(rect, target.position)) return;
    for (let index = 0; index < camNodes.length; index++)
      if (camNodes[index]!.isTouched(rect, target.position)) CameraController.tryActivate(camNodes[index]!);
  }

  private static tryActivate(node: CamNode): void {
    const { currentNode, map, rig } = CameraController;
    if (node === currentNode || !map || !currentNode?.canTeleport() || node.isUsedUp()) return;
    CameraController.currentNode = node;
    node.activate(rig, map.bounds);
  }

  /** Makes the map show the camera's rectangle. */
  private static place(map: MapView): void {
    const { rig, currentNode, cameraRect } = CameraController;
    const followed = CameraController.freeTarget ?? rig.target;
    const isRuled = currentNode || CameraController.cameraOverride;
    if (isRuled && !CameraController.freeTarget) {
      GameManager.camera.setScale(SCREEN_WIDTH / cameraRect.width);
    } else if (followed) {
      const { x, y } = followed.position;
      const top = y - SCREEN_HEIGHT * PLAIN_HEIGHT;
      cameraRect.setBounds(x - SCREEN_WIDTH / 2, top, SCREEN_WIDTH, SCREEN_HEIGHT);
    }
    const x = cameraRect.getCenterX() - SCREEN_WIDTH / 2;
    const y = cameraRect.getCenterY() - SCREEN_HEIGHT / 2;
    map.cameraPoint.setXY(x, y);
    cameraView.mapX = x;
    cameraView.mapY = y;
  }

  /** Draws what belongs to the camera: bars, a closing door, and the remaining time. */
  static paintOverlay(batch: Batch): void {
    CameraController.activeCameraObject?.paintOverlay(batch);
    CameraController.currentNode?.paintOverlay(batch);
  }

  // These are used while an object of the level moves the camera.

  /** From now on, only `setCameraRect` moves the camera. A second object may take over from the first. */
  static startOverride(): void {
    if (!CameraController.cameraOverride) CameraController.savedRect.copyFrom(CameraController.cameraRect);
    CameraController.cameraOverride = true;
  }

  static endOverride(): void {
    CameraController.setCameraRect(CameraController.savedRect);
    CameraController.cameraOverride = false;
  }

  static setCameraRect(rect: Rect): void {
    const { map, rig } = CameraController;
    rig.jumpTo(rect);
    if (map) CameraController.place(map);
  }

  /**
   * Makes a rectangle as wide as the camera's view before an object took over. Otherwise a zoom would put objects to
   * sleep.
   */
  static scaleToSavedRect(rect: Rect): void {
    if (!CameraController.cameraOverride) return;
    const scale = CameraController.savedRect.getWidth() / rect.getWidth();
    rect.setScale(scale, scale);
  }

  // Switches of the level call these.

  /** Returns the current settings of the camera and those of its current node. A switch changes both. */
  static getCameraSettings(): readonly CameraSettings[] {
    const { rig, currentNode } = CameraController;
    return currentNode ? [rig.live, currentNode.configuration] : [];
  }

  private static findNodeByName(name: string): CamNode | undefined {
    const wanted = name.toLowerCase();
    return CameraController.camNodes.find((node) => node.name.toLowerCase() === wanted);
  }

  static setCameraNode(name: string): void {
    const node = CameraController.findNodeByName(name);
    if (node) CameraController.tryActivate(node);
    else Debug.log(`There is no camera node "${name}".`, LogTag.WARNING);
  }

  static setCameraTarget(name: string): void {
    const isPlayer = name === "Player";
    const target = isPlayer ? players.current?.getMainPlayer() : level.current?.entityByName(name);
    if (target) CameraController.setTarget(target);
    else Debug.log(`There is no "${name}" for the camera to follow.`, LogTag.WARNING);
  }

  static _deallocateStatic(): void {
    const { rig, camNodes, rects, cameraRect, screenRelativeObjects } = CameraController;
    if (CameraController.map) {
      GameManager.camera.setScale(1);
      GameManager.camera.setRotation(0);
    }
    CameraController.map = null;
    mapCamera.current = null;
    CameraController.currentNode = null;
    CameraController.cameraLocked = false;
    CameraController.cameraOverride = false;
    CameraController.activeCameraObject = null;
    CameraController.freeTarget = null;
    rig.menuMode = false;
    rig.objectsOnMap = null;
    rig.target = null;
    camNodes.length = 0;
    rects.length = 0;
    screenRelativeObjects.clear();
    cameraRect.setBounds(0, 0, SCREEN_WIDTH, SCREEN_HEIGHT);
  }
}

registerStatics({
  name: "CameraController",
  phase: "level",
  _deallocateStatic: CameraController._deallocateStatic,
});

/** A level can't begin at a teleport. */
const canBegin = (node: CamNode) => !(node instanceof TeleportNode);

const isOnScreen = ({ x, y }: Point, corner: Point) =>
  x >= corner.x && x <= corner.x + SCREEN_WIDTH && y >= corner.y && y <= corner.y + SCREEN_HEIGHT;

MapEntityFactory.register({
  type: "CAMNODE",
  settings: [camNodeSettings, teleportNodeSettings],
  create(_map, description) {
    CameraController.addNode(createCamNode(description));
    return null;
  },
});

MapEntityFactory.register({
  type: "CAMRECT",
  settings: [cameraRectSettings],
  create(_map, description) {
    CameraController.addRect(new CameraRect(description));
    return null;
  },
});
