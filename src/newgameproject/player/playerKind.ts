import { KeyboardController } from "../../gamemanager/KeyboardController.ts";
import { MapEntityFactory } from "../../gamemanager/map/MapEntityFactory.ts";
import { flight } from "../views/flight.ts";
import { Player } from "./Player.ts";

MapEntityFactory.register({
  name: "PLAYER",
  create(_map, description) {
    const player = new Player(description);
    flight.playerQuery?.addPlayer(player);
    KeyboardController.assignListener(player, player.playerId);
    return player;
  },
});
