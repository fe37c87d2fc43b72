import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { barSettings } from "./GUIDataBarAbstract.ts";
import { GUIDataBarNonUpgradable } from "./GUIDataBarNonUpgradable.ts";
import { GUIDataBarUpgradable } from "./GUIDataBarUpgradable.ts";

/** How many pictures a plain bar has. A fourth one shows what an upgrade adds. */
const PLAIN_PICTURES = 3;

MapEntityFactory.register({
  type: "GUI_BAR",
  settings: [barSettings],
  create: (_map, record) =>
    record.textures.length > PLAIN_PICTURES
      ? new GUIDataBarUpgradable(record)
      : new GUIDataBarNonUpgradable(record),
});
