import { nameSounds } from "./nameSounds.ts";

/** The sounds of menus and panels, in all games. */
export const { ids: guiSound, register: registerGuiSounds } = nameSounds({
  insufficient: [152, "audio/gui/insufficient"],
  bought: [153, "audio/gui/itemBought"],
  back: [156, "audio/gui/buttonBackward"],
  click: [157, "audio/gui/buttonForward"],
  incrementing: [367, "audio/gui/incrementing"],
  popUp: [380, "audio/gui/popUp"],
  gift: [10550, "audio/gui/rankUp"],
});
