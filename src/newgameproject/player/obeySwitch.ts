import { isYes } from "../../gamemanager/entity/events.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { TimeScales } from "../../gamemanager/TimeScales.ts";
import { readNumber } from "../../platform/files/looseShapes.ts";
import { ViewId } from "../ids/ViewId.ts";
import { ViewBackStack } from "../ViewBackStack.ts";
import { readMovementType } from "./MovementType.ts";
import type { Player } from "./Player.ts";

type Orders<Value> = Readonly<Record<string, (player: Player, value: Value) => void>>;

const yesOrNo: Orders<boolean> = {
  autoMove: (player, isOn) => {
    player.movement.autoMoves = isOn;
  },
  lock: (player, isOn) => player.lockControls(isOn),
  visible: (player, isOn) => {
    player.look.isVisible = isOn;
  },
  blankRounds: (player, isOn) => {
    player.guns.hasBlankRounds = isOn;
  },
  levelClear: (player, isOn) => {
    if (!isOn) return;
    player.drones.rest();
    player.exitLevel();
  },
  goToRifleSelect: (_player, isOn) => {
    const isTryingGuns = GameManager.currentView?.id === ViewId.GUN_TRY;
    if (isOn && isTryingGuns) GameGlobals.requestViewChange(ViewBackStack.pop());
  },
};

const numbers: Orders<number> = {
  /** The land says how fast it runs. */
  autoMoveSpeed: (player, speed) => {
    player.movement.autoMoveSpeed = speed;
  },
  facingDirection: (player, direction) => {
    if (direction === 1 || direction === -1) player.facing = direction;
  },
  flyUpwardVelocity: (player, speed) => {
    player.flyUpwardVelocity = speed;
  },
};

const words: Orders<string> = {
  playerType: changeType,
  deltaTime: slowDown,
  defaultLook: (player, look) => {
    player.defaultLook = look;
  },
};

/** What the switches of a level can do to a player. Orders that he doesn't know change nothing. */
export function obeySwitch(player: Player, attribute: string, value: number | string): void {
  yesOrNo[attribute]?.(player, isYes(value));
  if (typeof value === "number") numbers[attribute]?.(player, value);
  else words[attribute]?.(player, value);
}

function changeType(player: Player, value: string): void {
  const type = readMovementType(player.name, value);
  if (type !== player.movementType) player.setMovementType(type);
}

/** "0.2-0.5-1": the player's time, the world's, and the seconds until they run like that. */
function slowDown(_player: Player, value: string): void {
  const [playerScale = 1, worldScale = 1, seconds = 0.2] = value.split("-").map(readNumber);
  TimeScales.setTimeScale(playerScale, worldScale, seconds);
}
