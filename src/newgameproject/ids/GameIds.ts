import * as animationIds from "./animationIds.ts";
import * as objectTypes from "./objectTypes.ts";
import * as viewTables from "./viewTables.ts";

/** Numbers and tables that the shooter's objects and menus share; each theme has its own file in this folder. */
export const GameIds = { ...animationIds, ...objectTypes, ...viewTables };
