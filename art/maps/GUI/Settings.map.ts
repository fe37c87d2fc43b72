import { menuPart } from "../mapWorkshop.ts";

export const settings = menuPart("maps/GUI/Settings/Settings", []);
