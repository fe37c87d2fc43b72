/*
 * Lays out the strip with the player's fuel, gold and cash. The plates are plain pictures, and the
 * bars and texts on them name the data they show. The cog has no settings of its own: it plays the
 * cinematics that Settings.map.ts defines, one for on and one for off.
 */
import { letters } from "../../hangar/gui.font.ts";
import {
  cashPlate,
  cogPictures,
  fuelBlock,
  fuelCan,
  fuelPlate,
  goldPlate,
} from "../../hangar/topPanelPictures.ts";
import { act, bar, button, image, menuPart, text, toggle } from "../mapWorkshop.ts";

/**
 * One block for each unit, numbered from 1 in the data. The blocks stand 17.4 apart, from 82 to
 * 238.6, so another number needs another plate.
 */
const FUEL = 10;
const SMALL = { size: 0.44 } as const;

/** What the player has: fuel, gold and cash; and the cog that opens the settings. */
export const topPanel = menuPart("maps/GUI/TopPanel/TopPanel", [
  image(fuelPlate, [190, 42]),
  Array.from({ length: FUEL }, (_, i) => bar(fuelBlock, [82 + i * 17.4, 42], { data: `stamina|${i + 1}` })),
  text("", letters, [338, 42], {
    ...SMALL,
    align: "right",
    data: "staminaBarCompletionTime",
    hideCondition: "isStaminaFull",
  }),
  button(...fuelCan, [38, 41], {
    name: "upperPanel_GUI_Button.001",
    actions: [act("custom", "useEnergyDrink")],
  }),
  image(goldPlate, [866, 42]),
  text("", letters, [936, 42], { ...SMALL, align: "right", data: "playerInfo>PC" }),
  image(cashPlate, [1084, 42]),
  text("", letters, [1168, 42], { ...SMALL, align: "right", data: "playerInfo>RC" }),
  toggle(...cogPictures, [1234, 40, 16], {
    name: "upperPanel_GUI_ButtonToggle.012",
    blackLayer: true,
    opensLayer: true,
    actionsOn: [act("playCinematic", "Settings_open")],
    actionsOff: [act("playCinematic", "Settings_close")],
  }),
]);
