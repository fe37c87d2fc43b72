/** How many seconds a boost lasts in a vehicle without upgrades. All other attributes have the value 1 there. */
export const PLAIN_BOOST = 5;
