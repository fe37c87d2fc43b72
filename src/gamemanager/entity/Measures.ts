/** The fractions that objects of all kinds have, in one class for the reason that `Edges` tells. */
export class Measures {
  /** Degrees. */
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  /** The depth at which it is drawn, the lowest first. Of equal ones, the younger object covers the older. */
  drawOrder = 0;
  /** Speed of the object's animation and timers. */
  timeScale = 1;
  /** Factor on the sounds that belong to the object, and how much that may be at the most. */
  volumeScale = 1;
  maxVolume = 1;
}
