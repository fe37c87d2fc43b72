import { Color } from "../Color.ts";
import { VertexAttachment } from "./VertexAttachment.ts";

/** A polygon that can be hit, such as a button, a body, or the outline of the whole figure. */
export class BoundingBoxAttachment extends VertexAttachment {
  readonly color = new Color(0.38, 0.94, 0, 1);
}
