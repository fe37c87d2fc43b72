import { menuPart } from "../mapWorkshop.ts";

export const loadOutPanel = menuPart("maps/GUI/loadOutPanel/loadOutPanel", []);
