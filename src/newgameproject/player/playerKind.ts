import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { flight } from "../views/flight.ts";
import { Player } from "./Player.ts";

const ENTRY = PlatformService.getAnimID("entry");

MapEntityFactory.register({
  name: "PLAYER",
  create(_map, description) {
    const player = new Player(description);
    flight.playerQuery?.addPlayer(player);
    KeyboardController.assignListener(player, player.playerId);
    player.animation?.setAnimation(ENTRY, true, 1);
    return player;
  },
});
