import { Color } from "../Color.ts";
import { VertexAttachment } from "./VertexAttachment.ts";

/** A line of curves, along which a path constraint places bones. */
export class PathAttachment extends VertexAttachment {
  closed = false;
  constantSpeed = false;
  /** The length of the path up to the end of each curve. */
  lengths = new Float32Array(0);
  readonly color = new Color(1, 0.5, 0, 1);
}
