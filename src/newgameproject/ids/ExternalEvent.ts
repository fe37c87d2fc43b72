import { TAKE_DAMAGE } from "../../gamemanager/entity/GameObject.ts";

/** What the objects of a level tell each other with `onExternalEvent`. */
export const ExternalEvent = {
  /** The source has hit the receiver: its damage counts. */
  DAMAGE: TAKE_DAMAGE,
  /** The receiver has hurt the source. */
  HAS_HIT: 11,
  DIE: 12,
  /** The player, or what he rides, touches the receiver. */
  PLAYER_CONTACT: 603,
  /** A wave has set the receiver free, or a wave manager is done. Switches go on. */
  RELEASED_BY_WAVE: 604,
  /** The player uses what he stands at. */
  PLAYER_ACTION: 605,
  RELEASED: 606,
  GONE: 607,
  BUTTON: 608,
  OWNER_DIED: 611,
  /** The player leaves as the winner. */
  LEVEL_WON: 612,
  SHOW_HIT: 613,
  BOMB_DEFUSED: 614,
  /** The receiver has a gun, and it has just fired. */
  FIRED: 615,
  BOMB_PLANTED: 616,
  /** The player flies again, whatever he was busy with. */
  FLY_ON: 617,
  /** A spawner takes its enemies back. */
  KILL_SPAWNED: 618,
} as const;
