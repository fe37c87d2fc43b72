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

/** What an object shows while a door is moved behind it. */
const shownRect = new Rect();

/** Without camera nodes the target stands this far down the screen. */
const PLAIN_HEIGHT = 0.85;

/** Moves the camera over the current map, by the rules of the camera node that its target has reached last. */
export class CameraController {
  private static readonly rig = new CameraRig();
  /** The part of the world that the screen shows. */
  static readonly cameraRect = CameraController.rig.rect;
  /** What it showed when the level began. */
  static readonly firstRect = new Rect();
  static readonly screenRelativeObjects = CameraController.rig.screenRelativeObjects;
  /** The camera stands still. */
  static cameraLocked = false;
  /** A camera object places the camera itself. */
  static cameraOverride = false;
  /** The one that has the camera, until its bars are gone again. The HUD makes way for it. */
  static activeCameraObject: Entity | null = null;
  /** A developer's mark, which the camera follows whatever the level wants. */
  static freeTarget: Entity | null = null;
  /** What the screen shows again when the object gives the camera back. */
  private static readonly savedRect = new Rect();
  private static map: MapView | null = null;
  static readonly camNodes: CamNode[] = [];
  private static readonly rects: CameraRect[] = [];
  /** Null on maps without camera nodes: there the camera simply follows. */
  static currentNode: CamNode | null = null;

  /** Takes the description of a node from the map. */
  static addNode(node: CamNode): void {
    CameraController.camNodes.push(node);
  }

  static addRect(rect: CameraRect): void {
    CameraController.rects.push(rect);
  }

  /** Starts the camera on a loaded map, at its first node or at the one that holds the checkpoint. */
  static initCamera(map: MapView, checkpoint: Point | null = null): void {
    const { rig, camNodes } = CameraController;
    CameraController.map = map;
    mapCamera.current = CameraController;
    CameraController.cameraLocked = false;
    CameraController.cameraOverride = false;
    rig.menuMode = false;
    rig.target = null;
    rig.resetTargetToPlayer();
    rig.live = new LiveConfiguration();
    assignRects(CameraController.rects, camNodes);
    CameraController.rects.length = 0;
    assignExits(camNodes);
    // A teleport can't be where a level begins.
    const starts = camNodes.filter((node) => !(node instanceof TeleportNode));
    if (starts[0]) checkFirstNode(starts[0]);
    const reached = checkpoint && starts.find(({ nodeRect }) => nodeRect.containsPoint(checkpoint));
    const node = reached ?? starts[0] ?? null;
    CameraController.currentNode = node;
    node?.activate(rig, map.bounds);
    const corner = node?.configuration.camPosition ?? null;
    // A long way may lead from where a node shows its first picture to the checkpoint.
    const isFar = checkpoint && corner && !isOnScreen(checkpoint, corner);
    if (node) rig.cut(isFar ? null : corner, checkpoint ?? undefined);
    CameraController.place(map);
    CameraController.firstRect.copyFrom(CameraController.cameraRect);
  }

  // In a running level.

  /** The entity that the camera follows from now on. */
  static setTarget(target: Entity): void {
    CameraController.rig.target = target;
  }

  static resetTargetToPlayer(): void {
    CameraController.rig.resetTargetToPlayer();
  }

  static getTarget(): Entity | null {
    return CameraController.rig.target;
  }

  /** Milliseconds that a player may stay behind the left edge of the screen; null for as long as he likes. */
  static getKillPlayerWhenOutOfScreen(): number | null {
    const { rig, currentNode } = CameraController;
    return currentNode && rig.live.killPlayerWhenOutOfScreen;
  }

  /** What the camera goes by now. */
  static get settings(): LiveConfiguration {
    return CameraController.rig.live;
  }

  /** The edge of the screen that stands still while the camera grows. */
  static get anchorSide(): CameraRig["anchorSide"] {
    return CameraController.rig.anchorSide;
  }

  /** Whether the camera goes from node to node of a menu, taking its target along. */
  static set menuMode(isMenu: boolean) {
    CameraController.rig.menuMode = isMenu;
  }

  /** Once a step, after all objects have moved. */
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

  /** A door goes on while an object has the camera. The place behind it is seen only afterwards. */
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

  /** Lets the map's picture show the camera rectangle. */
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

  /** What the camera itself shows on the screen: bars, a door that closes, the time that is left. */
  static paintOverlay(batch: Batch): void {
    CameraController.activeCameraObject?.paintOverlay(batch);
    CameraController.currentNode?.paintOverlay(batch);
  }

  // While an object of the level has the camera.

  /** From now on the camera stays where `setCameraRect` puts it. One object may take it over from another. */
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

  /** Keeps a rectangle as wide as the camera was before: what is alive stays so while the camera zooms in. */
  static scaleToSavedRect(rect: Rect): void {
    if (!CameraController.cameraOverride) return;
    const scale = CameraController.savedRect.getWidth() / rect.getWidth();
    rect.setScale(scale, scale);
  }

  // Orders of the level's switches.

  /** The settings that the camera goes by, and those of the node that it is at. */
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
