import * as animationIds from "./animationIds.ts";
import * as menuMaps from "./menuMaps.ts";
import * as screenNames from "./screenNames.ts";
import * as typeSets from "./typeSets.ts";

/** What objects and menus look up by a number or a name; each theme has its own file in this folder. */
export const GameIds = { ...animationIds, ...menuMaps, ...screenNames, ...typeSets };
