import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { Player } from "./Player.ts";
import { PlayerQuery } from "./PlayerQuery.ts";

const ENTRY = PlatformService.getAnimID("entry");

MapEntityFactory.register({
  name: "PLAYER",
  create(_map, description) {
    const player = new Player(description);
    PlayerQuery.current?.addPlayer(player);
    KeyboardController.assignListener(player, player.playerId);
    player.animation?.setAnimation(ENTRY, true, 1);
    return player;
  },
});
