import { menuPart } from "../mapWorkshop.ts";

export const topPanel = menuPart("maps/GUI/TopPanel/TopPanel", []);
