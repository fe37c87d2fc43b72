import type { GameObject } from "../../gamemanager/entity/GameObject.ts";
import { Part } from "../../gamemanager/entity/Part.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";

const FIRST_PULL = 0.3;
const MORE_PULL = 0.01;
/** The square of the distance at which the player catches the thing. */
const CAUGHT = 400;

/** Pulls a thing towards the main player, faster and faster. */
export class Attraction extends Part {
  private pull = FIRST_PULL;

  constructor(private readonly thing: GameObject) {
    super();
  }

  restart(): void {
    this.pull = FIRST_PULL;
  }

  /** Moves the thing, and returns true once it has reached the player. */
  update(): boolean {
    const player = PlayerQuery.current?.getMainPlayer();
    if (!player) return false;
    const { position } = this.thing;
    const dx = player.position.x - position.x;
    const dy = player.position.y - position.y;
    position.setXY(position.x + dx * this.pull, position.y + dy * this.pull);
    this.pull += MORE_PULL;
    return dx * dx + dy * dy < CAUGHT;
  }
}
