// Each of these functions tells if an object's type belongs to a group of enemies or vehicles, and is named after the
// first type in it. Of these objects, this game has only three tanks.
const isOneOf = (types: readonly number[]) => (type: number) => types.includes(type);
const isBetween = (first: number, last: number) => (type: number) => type >= first && type <= last;

/** Enemies whose blows draw blood. */
export const isTypeSet15 = isOneOf([15, 17, 18, 71, 323]);
export const isTypeSet19 = isOneOf([
  19, 20, 21, 22, 23, 34, 49, 316, 317, 318, 319, 344, 2001, 2002, 2003, 4004,
]);
export const isTypeSet36 = isOneOf([36, 37, 38, 39, 316]);
export const isTypeSet45 = isBetween(45, 49);
/** Lesser bosses. */
export const isTypeSet53 = isOneOf([53, 54, 61, 62, 84, 318, 346]);
/** Vehicles that carry what lands on them. */
export const isTypeSet300 = isBetween(300, 308);
/** Bosses. */
export const isTypeSet4001 = isOneOf([4001, 4002, 4003, 4004, 7000]);
export const isTypeSet5001 = isBetween(5001, 5004);
