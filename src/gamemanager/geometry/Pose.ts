/** Where something stood, and how it was turned: numbers of one class for objects of all kinds, as in `Edges`. */
export class Pose {
  x = 0;
  y = 0;
  rotation = 0;
}
