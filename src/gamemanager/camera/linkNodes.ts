import { Debug, ReportKind } from "../../platform/Debug.ts";
import { SCREEN_WIDTH } from "../../platform/graphics/screen.ts";
import type { EntityMapInfo } from "../entity/EntityMapInfo.ts";
import { Point } from "../geometry/Point.ts";
import type { CameraRect } from "./CameraRect.ts";
import { CamNode, LevelSelectNode } from "./CamNode.ts";
import { TeleportNode } from "./TeleportNode.ts";

/** Makes a camera node. A word in its name decides which kind it is. */
export function createCamNode(record: EntityMapInfo): CamNode {
  const name = record.name.toUpperCase();
  if (name.includes("TELEPORTNODE")) return new TeleportNode(record);
  if (record.has("belongsTo")) {
    report(`Only teleport node can become exit node. ${record.name} is not a teleportnode`);
  }
  return name.includes("LEVELSELECTNODE") ? new LevelSelectNode(record) : new CamNode(record);
}

/**
 * Reports a first node with missing settings. Later nodes may leave out what they don't change, but the first has no
 * values to fall back on.
 */
export function checkFirstNode({ name, configuration }: CamNode): void {
  const { camPosition, offsetX, offsetY, lockScrollX, lockScrollY, scrollFunction, lerp } = configuration;
  const settings = [camPosition, offsetX, offsetY, lockScrollX, lockScrollY, scrollFunction, lerp];
  if (settings.includes(null)) report(`${name} should be primeNode!!!`);
}

/** Gives nodes the part of the level that the screen shows there. */
export function assignRects(rects: readonly CameraRect[], nodes: readonly CamNode[]): void {
  for (const { name, belongsTo, left, top, right } of rects) {
    for (const nodeName of belongsTo) {
      const node = nodes.find((node) => node.name === nodeName);
      if (!node) {
        report(`Unable to find parentNode for ${name}`);
        continue;
      }
      const { configuration } = node;
      if (configuration.camPosition)
        report(`${nodeName} already has it's Rect assigned. Cannot assign ${name}`);
      configuration.camPosition = new Point(left, top);
      configuration.zoom = SCREEN_WIDTH / (right - left);
    }
  }
}

/** Links nodes with their exits. Only teleport nodes can be exits. */
export function assignExits(nodes: readonly CamNode[]): void {
  for (const exit of nodes) {
    if (!(exit instanceof TeleportNode)) continue;
    const node = nodes.find((node) => node.name === exit.belongsTo);
    if (node) assignExitNode(node, exit);
  }
}

function assignExitNode(node: CamNode, exit: TeleportNode): void {
  if (node.exitNode && node.exitNode !== exit) {
    const { name } = node.exitNode;
    report(`${node.name} already has exit node (${name}) assigned. Cannot assign ${exit.name}`);
  }
  node.exitNode = exit;
}

function report(message: string): void {
  Debug.reportGameError(message, ReportKind.DIALOG);
}
