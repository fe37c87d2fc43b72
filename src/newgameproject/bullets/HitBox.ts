import { CollisionAABB } from "../../gamemanager/collisions/CollisionAABB.ts";
import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import type { Edges } from "../../gamemanager/geometry/Edges.ts";
import type { HitArea } from "./hitArea.ts";
import { Side } from "./Side.ts";

/** Shots of enemies hit in a smaller box than they seem to have: this part of the common size. */
const HONEST = 0.35;

/** The upright box in which a shot hits. It grows and turns with the shot. */
export class HitBox extends CollisionAABB {
  area: Readonly<HitArea> = { width: 0, height: 0, isCommon: true };

  /** `hitPart` is the part of the common size that the shot's kind chooses, or null. */
  constructor(
    private readonly shot: GameObject,
    private readonly hitPart: number | null,
  ) {
    super(shot);
  }

  override update(): void {
    const { measures, side } = this.shot;
    const { scaleX, scaleY, rotation } = measures;
    const { width, height, isCommon } = this.area;
    const part = isCommon ? (this.hitPart ?? (side === Side.ENEMY ? HONEST : 1)) : 1;
    const length = width * part * Math.abs(scaleX);
    const breadth = height * part * Math.abs(scaleY);
    const angle = (rotation * Math.PI) / 180;
    const cosine = Math.abs(Math.cos(angle));
    const sine = Math.abs(Math.sin(angle));
    this.width = length * cosine + breadth * sine;
    this.height = length * sine + breadth * cosine;
    this.surroundOwner();
  }

  /** Sets `edges` to the bounds of everything that is drawn of the shot. */
  surround(edges: Edges): void {
    const { position, measures } = this.shot;
    const { scaleX, scaleY } = measures;
    const { width, height } = this.area;
    const reach = (Math.max(width, height) * Math.max(Math.abs(scaleX), Math.abs(scaleY))) / 2;
    edges.left = Math.min(position.x - reach, this.left);
    edges.right = Math.max(position.x + reach, this.right);
    edges.top = Math.min(position.y - reach, this.top);
    edges.bottom = Math.max(position.y + reach, this.bottom);
  }
}
