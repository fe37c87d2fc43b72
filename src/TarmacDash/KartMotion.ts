/** How a kart jumps, flies and comes down again. */
export class KartMotion {
  /** Above the road; 0 on the ground. */
  height = 0;
  /** Rises to the top of a flight, from where it glides. */
  flying = false;
  gliding = false;
}
