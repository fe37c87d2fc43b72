import { Color } from "../Color.ts";
import { VertexAttachment } from "./VertexAttachment.ts";

/** A line of curves that a path constraint strings bones along. */
export class PathAttachment extends VertexAttachment {
  closed = false;
  constantSpeed = false;
  /** Length of the path at the end of each curve. */
  lengths = new Float32Array(0);
  readonly color = new Color(1, 0.5, 0, 1);
}
