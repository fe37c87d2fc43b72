import * as animationIds from "./animationIds.ts";
import * as menuMaps from "./menuMaps.ts";
import * as screenNames from "./screenNames.ts";
import * as typeSets from "./typeSets.ts";

/** Numbers and names that objects and menus look up. Each theme has its own file in this folder. */
export const GameIds = { ...animationIds, ...menuMaps, ...screenNames, ...typeSets };
