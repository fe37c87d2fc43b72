import { Color } from "../Color.ts";
import { Attachment } from "./Attachment.ts";

/** A marked place. The game reads places from bones, so it keeps only the name. */
export class PointAttachment extends Attachment {
  readonly color = new Color(0.9451, 0.9451, 0, 1);
}
