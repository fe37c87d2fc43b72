/** Remembers that a road position has passed the end of the track; whoever owns it clears it. */
export class WrapAroundFloat {
  wrapped = false;
}
