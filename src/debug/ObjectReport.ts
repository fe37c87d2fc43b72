/*
 * Collects the pairs of touching objects that the collision manager reports, and logs them
 * together with the objects inside the paint area. The key handler hooks the collector into the
 * manager and writes a first report at once. After that, each update closes one step's set of
 * contacts, and the timer decides whether a report is due.
 */
import { CollisionManager } from "../gamemanager/collisions/CollisionManager.ts";
import type { GameObject } from "../gamemanager/entity/GameObject.ts";
import { mapRects } from "../gamemanager/map/mapRects.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { Timer } from "../gamemanager/Timer.ts";
import { Debug, LogTag } from "../platform/Debug.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import { DebugView } from "./DebugView.ts";

const SECONDS = 5;

/**
 * Writes into the log, every few seconds, what can be touched on the screen and which objects touch each other. The key
 * I starts and stops it.
 */
export class ObjectReport extends DebugView {
  private isOn = false;
  private readonly timer = new Timer(SECONDS);
  /** The contacts of the current step, and those of the previous one. */
  private contacts = new Set<string>();
  private lastContacts = new Set<string>();

  /**
   * An arrow function keeps this bound when the manager calls it. The set drops a pair that is
   * reported twice in a step, but A with B and B with A remain two lines.
   */
  private readonly addCollisionPair = (a: GameObject, b: GameObject): void => {
    this.contacts.add(`GO_1: ${nameOf(a)} <-> GO_2: ${nameOf(b)}`);
  };

  override keyPressed(key: number): void {
    if (key !== GameKey.I) return;
    this.isOn = !this.isOn;
    CollisionManager.watchContact = this.isOn ? this.addCollisionPair : null;
    if (!this.isOn) return;
    this.timer.activate();
    this.write();
  }

  override update(): void {
    if (!this.isOn) return;
    // Swap before clearing, so that lastContacts holds a complete step for write() while the other
    // set is reused for the next one. Without the swap, a report would find an empty set.
    [this.lastContacts, this.contacts] = [this.contacts, this.lastContacts];
    this.contacts.clear();
    if (this.timer.update(1)) this.write();
  }

  private write(): void {
    for (const object of PolygonMap.currentMap?.gameObjects ?? [])
      if (object.areObjectBoundsInsideRect(mapRects.paint)) Debug.log(describe(object), LogTag.INFO);
    for (const contact of this.lastContacts) Debug.log(contact, LogTag.INFO);
  }
}

/**
 * Unnamed objects get their id as well, so that two of the same class don't merge into one
 * contact.
 */
const nameOf = (object: GameObject) => object.name || `${object.constructor.name}_${object.uniqueId}`;

function describe(object: GameObject): string {
  const [left, right, top, bottom] = [object.left, object.right, object.top, object.bottom].map(Math.round);
  const type = object.constructor.name;
  return `${type} : ${object.name || type} (L:${left}, R:${right}, T:${top}, B:${bottom})`;
}
