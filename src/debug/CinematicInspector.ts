/*
 * Lets a developer watch and start the scenes of the current map. The update step reports the
 * frames of running scenes to the debug display, while painting outlines every scene and links it
 * to its actors. A click and the E key share one selected scene, which painting marks by colour.
 * Only the painting depends on a debug switch, so selecting and playing also work while no
 * outlines are visible.
 */
import { Cinematic } from "../gamemanager/cinematic/Cinematic.ts";
import { Point } from "../gamemanager/geometry/Point.ts";
import { PolygonMap } from "../gamemanager/map/PolygonMap.ts";
import { Utility } from "../gamemanager/Utility.ts";
import { Debug } from "../platform/Debug.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { GameKey } from "../platform/inputmapping/GameKey.ts";
import type { DebugScreenDisplay } from "./DebugScreenDisplay.ts";
import { DebugView } from "./DebugView.ts";

const LINE_WIDTH = 3;

/** Shows the scenes of a map and their actors. A click selects a scene, and E plays or stops it. */
export class CinematicInspector extends DebugView {
  private selectedCinematic: Cinematic | null = null;

  constructor(private readonly display: DebugScreenDisplay) {
    super();
  }

  override update(): void {
    for (const cinematic of Cinematic.cinematicsById.values())
      if (cinematic.running) this.listFrames(cinematic);
  }

  /** Lists the current frame of each actor's timelines. */
  private listFrames(cinematic: Cinematic): void {
    for (const { name, cinematicManager: manager } of cinematic.actors) {
      // An actor's manager may be absent or hold a different scene. Without this check, the frame
      // of that other scene would be listed under this one's name.
      if (manager?.cinematic !== cinematic) continue;
      for (const timeline of manager.timelines) {
        // The label has three parts because one actor can have several timelines. They all show
        // the same frame, since the manager keeps a single frame number for them.
        const label = `${name} | ${cinematic.name} | ${timeline.constructor.name}`;
        this.display.addCinematicAttribute(label, Math.trunc(manager.currentFrame));
      }
    }
  }

  /** Selects the scene under the pointer. If several overlap, the map's last one counts. */
  override pointerPressed(_pointer: number, screenX: number, screenY: number): void {
    // Scene bounds are in world coordinates, so the pointer is converted before the test.
    const x = Utility.screenToWorldX(screenX);
    const y = Utility.screenToWorldY(screenY);
    const isHit = ({ left, right, top, bottom }: Cinematic) => left < x && x < right && top < y && y < bottom;
    // A click outside all scenes keeps the earlier selection, so E still works on it.
    this.selectedCinematic = [...Cinematic.cinematicsById.values()].findLast(isHit) ?? this.selectedCinematic;
  }

  override keyPressed(key: number): void {
    if (key !== GameKey.E || !this.selectedCinematic) return;
    if (this.selectedCinematic.running) this.selectedCinematic.stop();
    else this.selectedCinematic.play();
  }

  override paint(batch: Batch): void {
    if (!Debug.isDebugActivated("Collisions And Paths (C)")) return;
    const camera = PolygonMap.currentMap?.cameraPoint;
    if (!camera) return;
    for (const cinematic of Cinematic.cinematicsById.values()) this.paintCinematic(batch, cinematic, camera);
  }

  private paintCinematic(batch: Batch, cinematic: Cinematic, camera: Point): void {
    const { left, top, right, bottom, position, actors, name, running } = cinematic;
    const isSelected = cinematic === this.selectedCinematic;
    // World to screen: a left edge at 500 with the camera at 300 is drawn at 200. The width and
    // height need no shift.
    const x = left - camera.x;
    const y = top - camera.y;
    // This is the red part of the colour: without it the selected scene is green, and with it the
    // others are yellow.
    const others = isSelected ? 0 : 255;
    Bitmap.drawRectF(batch, x, y, right - left, bottom - top, others, 255, 0, LINE_WIDTH);
    Bitmap.drawString(batch, `${name} ${running ? "on" : "off"}`, x, y, others, 255, 0);
    for (const actor of actors) {
      const from = new Point(position.x - camera.x, position.y - camera.y);
      const to = new Point(actor.position.x - camera.x, actor.position.y - camera.y);
      Bitmap.drawLine(batch, from.x, from.y, to.x, to.y, LINE_WIDTH, 194, 66, 244, 255);
    }
  }
}
