import { GameManager } from "../../gamemanager/GameManager.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameMode } from "../levels/GameMode.ts";
import { Player } from "./Player.ts";
import { PlayerQuery } from "./PlayerQuery.ts";

const ENTRY = PlatformService.getAnimID("entry");
const LESSON = PlatformService.getAnimID("tutorial");

/** True for new players. Their plane shows how it leans to both sides before they can steer it. */
const isBeginner = () => GameManager.launchCount === 1 && GameMode.isStory;

MapEntityFactory.register({
  name: "PLAYER",
  orders: Player.orders,
  create(map, description) {
    // The map with the plane's guns has no player.
    if (map.mapPaths[0]?.includes("playerGuns")) return null;
    const player = new Player(description);
    PlayerQuery.current?.addPlayer(player);
    KeyboardController.assignListener(player, player.playerId);
    player.animation?.setAnimation(isBeginner() ? LESSON : ENTRY, true, 1);
    return player;
  },
});
