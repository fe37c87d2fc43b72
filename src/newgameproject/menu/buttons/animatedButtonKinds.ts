/*
 * Registers the builder for animated buttons, which picks a class from the record, gives it its
 * skeleton and adds the result to the map's buttons.
 */
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { given } from "../../../platform/files/looseShapes.ts";
import { Settings } from "../../../platform/files/Settings.ts";
import { addButton } from "./addButton.ts";
import { buttonSettings } from "./buttonSettings.ts";
import { animatedButtonSettings, GUIButtonAnimated } from "./GUIButtonAnimated.ts";
import { ShopCategoriesButton } from "./ShopCategoriesButton.ts";

const kindSettings = new Settings({ shopCategory: given });

MapEntityFactory.register({
  type: "GUI_BUTTON_ANIMATED",
  form: "animated",
  settings: [buttonSettings, animatedButtonSettings, kindSettings],
  create(map, record) {
    const resources = map.resources.getSkeletonResources(record.animationPath, record.mapPath);
    const Button = record.read(kindSettings).shopCategory ? ShopCategoriesButton : GUIButtonAnimated;
    // Without skeleton resources no button is constructed or added to the map, and that empty
    // result is returned as it is.
    return resources && addButton(map, new Button(resources, record));
  },
});
