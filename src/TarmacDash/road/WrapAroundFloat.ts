/** Remembers that a road position has passed the end of the track. Its owner resets it. */
export class WrapAroundFloat {
  wrapped = false;
}
