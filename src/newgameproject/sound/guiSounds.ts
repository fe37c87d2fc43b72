import { nameSounds } from "./nameSounds.ts";

/** What menus and panels sound like, in every game. */
export const { ids: guiSound, register: registerGuiSounds } = nameSounds({
  insufficient: [152, "audio/gui/insufficient"],
  bought: [153, "audio/gui/itemBought"],
  back: [156, "audio/gui/buttonBackward"],
  click: [157, "audio/gui/buttonForward"],
  incrementing: [367, "audio/gui/incrementing"],
  popUp: [380, "audio/gui/popUp"],
  gift: [10550, "audio/gui/rankUp"],
});
