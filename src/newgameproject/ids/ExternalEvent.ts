import { TAKE_DAMAGE } from "../../gamemanager/entity/GameObject.ts";

/** Numbers of the events that the objects of a level send each other with `onExternalEvent`. */
export const ExternalEvent = {
  /** The source has hit the receiver, and its damage counts. */
  DAMAGE: TAKE_DAMAGE,
  /** The receiver has hurt the source. */
  HAS_HIT: 11,
  DIE: 12,
  /** The player, or the ride that he is in, touches the receiver. */
  PLAYER_CONTACT: 603,
  /** A wave releases the receiver, or a wave manager has finished. Switches then turn on. */
  RELEASED_BY_WAVE: 604,
  /** The player uses the thing that he stands at. */
  PLAYER_ACTION: 605,
  RELEASED: 606,
  GONE: 607,
  BUTTON: 608,
  OWNER_DIED: 611,
  /** The player leaves as the winner. */
  LEVEL_WON: 612,
  SHOW_HIT: 613,
  BOMB_DEFUSED: 614,
  /** The receiver's gun has just fired. */
  FIRED: 615,
  BOMB_PLANTED: 616,
  /** The player continues his flight, whatever he was doing. */
  FLY_ON: 617,
  /** A spawner removes its enemies. */
  KILL_SPAWNED: 618,
} as const;
