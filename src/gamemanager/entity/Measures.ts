/** The fractional numbers that all kinds of objects have. `Edges` explains why they are in a class of their own. */
export class Measures {
  /** In degrees. */
  rotation = 0;
  scaleX = 1;
  scaleY = 1;
  /** Objects with a low draw order are drawn first. If two are equal, the younger object covers the older one. */
  drawOrder = 0;
  /** The speed of the object's animation and timers. 1 is normal. */
  timeScale = 1;
  /** The volume of the object's sounds, and the highest value that it may have. */
  volumeScale = 1;
  maxVolume = 1;
}
