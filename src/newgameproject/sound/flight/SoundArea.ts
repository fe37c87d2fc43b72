import { Entity } from "../../../gamemanager/entity/Entity.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import { level } from "../../../gamemanager/entity/EntityWorld.ts";
import { Edges } from "../../../gamemanager/geometry/Edges.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import type { Rect } from "../../../gamemanager/geometry/Rect.ts";
import { players } from "../../../gamemanager/map/LevelPlayers.ts";
import { Debug } from "../../../platform/Debug.ts";
import { float, given, integer, joined } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { optional, text } from "../../../platform/files/shapes.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { Bitmap } from "../../../platform/graphics/Bitmap.ts";
import { PlatformService } from "../../../platform/page/PlatformService.ts";

/** Settings that a level can give to its areas of music and sound. */
export const soundAreaSettings = new Settings({
  /** The files. If there are several, one is chosen at random. */
  filePath: joined(",", text),
  volume: optional(float, 1),
  /** How many times the sound plays. -1 repeats it forever. */
  loopCount: optional(integer, -1),
  /**
   * Who starts the sound by entering the area: "player" or the name of an object. If it is empty, only switches and
   * scenes start it.
   */
  activateBy: optional(text, ""),
  /** Starts the music at once, instead of fading it in. */
  playSuddenly: given,
});

const WAITING = [128, 128, 128] as const;
const STARTED = [72, 61, 139] as const;

/** An invisible area of a level. Its sound starts when the player, or another object, enters it. */
export abstract class SoundArea extends Entity {
  protected readonly file: string;
  protected readonly volume: number;
  protected readonly loopCount: number;
  /** True once the sound has started, so that it starts only once. Switching music off resets this. */
  protected started = false;
  private readonly activateBy: string;
  /** How far the area reaches from its position, before it is scaled. */
  private readonly reach = new Edges();

  constructor(record: EntityMapInfo) {
    super(record);
    [this.reach.left, this.reach.top, this.reach.right, this.reach.bottom] = record.bounds ?? [0, 0, 0, 0];
    const { filePath, volume, loopCount, activateBy } = record.read(soundAreaSettings);
    this.file = filePath[PlatformService.getRandomInt(0, filePath.length)] ?? "";
    this.volume = volume;
    this.loopCount = loopCount;
    this.activateBy = activateBy;
    this.updateObjectBounds();
  }

  /** True if the player or object that starts the sound is inside. */
  protected isEntered(): boolean {
    const { activateBy } = this;
    if (activateBy === "") return false;
    const isPlayer = activateBy === "player";
    const visitor = isPlayer ? players.current?.getMainPlayer() : level.current?.entityByName(activateBy);
    if (!visitor) return false;
    const { x, y } = visitor.position;
    return this.left < x && x < this.right && this.top < y && y < this.bottom;
  }

  override updateObjectBounds(): void {
    const { edges, position, measures, reach } = this;
    edges.left = position.x + reach.left * measures.scaleX;
    edges.top = position.y + reach.top * measures.scaleY;
    edges.right = position.x + reach.right * measures.scaleX;
    edges.bottom = position.y + reach.bottom * measures.scaleY;
  }

  override shouldUpdateObject(rect: Rect): boolean {
    return rect.overlaps(this.edges);
  }

  /** An area that is carried by something can't rest, because it may be carried into view. */
  override canRest(): boolean {
    return !this.hasParent() && !this.cinematicManager;
  }

  override areObjectBoundsInsideRect(rect: Rect): boolean {
    return rect.overlaps(this.edges);
  }

  override paintDebug(batch: Batch, camera: Point): void {
    if (!Debug.isDebugActivated("Collisions And Paths (C)")) return;
    const x = this.left - camera.x;
    const y = this.top - camera.y;
    const [red, green, blue] = this.started ? STARTED : WAITING;
    Bitmap.fillRectF(batch, x, y, this.right - this.left, this.bottom - this.top, red, green, blue, 100);
    Bitmap.drawStringScaled(batch, `path:  ${this.file}`, x, y, 255, 255, 255, 255, 0.5);
  }

  override paint(): void {}
}
