import { act, bar, button, image, menuPart, text, toggle } from "../../maps/mapWorkshop.ts";
import { keyCaption, keyPictures } from "../guiPictures.ts";
import { LAYER_DEPTHS } from "../layer.ts";
import { letters } from "../letters.font.ts";
import {
  cashPlate,
  cogPictures,
  fuelBlock,
  fuelCan,
  fuelPlate,
  goldPlate,
  refillKey,
} from "./topPanelPictures.ts";

const plus = keyPictures("more", "+", 38, 38, { kind: "go", size: 34 }, [66, 82]);
/** The "+" beside gold or cash. It lies in front of the armoury's board, so that a player who lacks either can use it. */
const more = (purse: "gold" | "cash", x: number, command: string) =>
  button(...plus, [x, 42, LAYER_DEPTHS.armoury + 1], {
    name: `more.${purse}`,
    blackLayer: true,
    actions: [act("custom", command)],
  });
const FUEL = 10;
const SMALL = { size: 0.44 } as const;
/** The height of the figures, below the captions. */
const LINE = 49;
const sign = (words: string, x: number) => image(keyCaption(words), [x, 16, 1], { size: 1.25 });
/** What the player has just spent or won. It is small enough for the gap between the plates and the boards. */
const justNow = (what: "PC" | "RC" | "energyDrink", x: number, y = 76) =>
  text("", letters, [x, y, 16], { size: 0.34, align: "right", data: `playerInfo>${what}Change` });

/** The player's energy, gold and cash, and the cog that opens the settings. */
export const topPanel = menuPart("maps/GUI/TopPanel/TopPanel", [
  image(fuelPlate, [190, 42]),
  Array.from({ length: FUEL }, (_, i) => bar(fuelBlock, [82 + i * 17.4, LINE], { data: `stamina|${i + 1}` })),
  text("", letters, [338, LINE], {
    ...SMALL,
    align: "right",
    data: "staminaBarCompletionTime",
    hideCondition: "isStaminaFull",
  }),
  text("FULL", letters, [338, LINE], { ...SMALL, align: "right", hideCondition: "isStaminaRising" }),
  image(fuelCan, [38, 39]),
  // The refill button lies below the gauge, so that a player who taps the gauge doesn't drink by mistake.
  button(...refillKey, [166, 76], {
    name: "upperPanel_GUI_Button.001",
    actions: [act("custom", "useEnergyDrink")],
  }),
  text("", letters, [127, 73, 2], { size: 0.4, data: "playerInfo>noOfEnergyDrink" }),
  justNow("energyDrink", 300, 80),
  sign("Energy", 190),
  image(goldPlate, [866, 42]),
  sign("Gold", 866),
  justNow("PC", 916),
  text("", letters, [916, LINE], { ...SMALL, align: "right", data: "playerInfo>PC" }),
  // The duels among the missions pay in gold.
  more("gold", 948, "showMissions"),
  image(cashPlate, [1084, 42]),
  sign("Cash", 1084),
  justNow("RC", 1142),
  text("", letters, [1142, LINE], { ...SMALL, align: "right", data: "playerInfo>RC" }),
  more("cash", 1176, "getCurrencyConvertor"),
  toggle(...cogPictures, [1234, 40, 16], {
    name: "upperPanel_GUI_ButtonToggle.012",
    blackLayer: true,
    opensLayer: "Settings_board",
    actionsOn: [act("playCinematic", "Settings_open")],
    actionsOff: [act("playCinematic", "Settings_close")],
  }),
]);
