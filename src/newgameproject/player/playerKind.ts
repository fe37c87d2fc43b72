import { GameManager } from "../../gamemanager/GameManager.ts";
import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameMode } from "../levels/GameMode.ts";
import { Player } from "./Player.ts";
import { PlayerQuery } from "./PlayerQuery.ts";

const ENTRY = PlatformService.getAnimID("entry");
const LESSON = PlatformService.getAnimID("tutorial");

/** Who plays for the first time sees how the plane leans to both sides before it is his. */
const isBeginner = () => GameManager.launchCount === 1 && GameMode.isStory;

MapEntityFactory.register({
  name: "PLAYER",
  orders: Player.orders,
  create(map, description) {
    // Where only guns lie, nobody flies.
    if (map.mapPaths[0]?.includes("playerGuns")) return null;
    const player = new Player(description);
    PlayerQuery.current?.addPlayer(player);
    KeyboardController.assignListener(player, player.playerId);
    player.animation?.setAnimation(isBeginner() ? LESSON : ENTRY, true, 1);
    return player;
  },
});
