import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { barSettings } from "./GUIDataBarAbstract.ts";
import { GUIDataBarNonUpgradable } from "./GUIDataBarNonUpgradable.ts";

MapEntityFactory.register({
  type: "GUI_BAR",
  settings: [barSettings],
  create: (_map, record) => new GUIDataBarNonUpgradable(record),
});
