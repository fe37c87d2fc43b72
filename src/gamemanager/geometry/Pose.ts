/** A place and a rotation. All kinds of objects use this one class, for the reason given in `Edges`. */
export class Pose {
  x = 0;
  y = 0;
  rotation = 0;
}
