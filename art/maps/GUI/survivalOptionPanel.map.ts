/*
 * Lays out the screen before a survival flight: a painted hangar with a stand, a key to fly and a
 * key back to the menu.
 */
import { behind, stand } from "../../hangar/backdrop.ts";
import { guiPicture, keyPictures } from "../../hangar/keyPictures.ts";
import { wayKey } from "../../hangar/kit.ts";
import { sprite } from "../../paint/picture.ts";
import { act, button, image, menu, texture } from "../mapWorkshop.ts";

const hangar = texture(
  "hangar",
  sprite({ width: 1280, height: 720, anchor: [0, 0], finish: null }, (brush) => {
    // The stand is painted after the hangar, or the hangar would cover it.
    behind(brush);
    stand(brush, 428, 548, 236);
  }),
);
/**
 * One picture serves as both looks of the back key.
 */
const back = guiPicture("back", 84, 84, (brush) => wayKey(brush, 0, 0, 84, -1));

/**
 * The fly key names the game mode before it starts the game, so that the start finds the mode
 * already chosen.
 */
export const survivalOptionPanel = menu("maps/GUI/survivalOptionPanel/survivalOptionPanel", [
  image(hangar, [0, 0, -10]),
  button(...keyPictures("fly", "FLY!", 500, 106, { icon: "play", size: 76 }), [1000, 636], {
    name: "survivalOptionPanel_GUI_Button.001",
    actions: [act("custom", "gameMode|SURVIVE WAVE"), act("custom", "startGame")],
  }),
  button(back, back, [64, 662], { isBackKey: true, actions: [act("changeView", "menu")] }),
]);
