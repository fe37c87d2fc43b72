import { Color } from "../Color.ts";
import { Attachment } from "./Attachment.ts";

/** A marked place. Only its name is kept, because the game reads places from bones. */
export class PointAttachment extends Attachment {
  readonly color = new Color(0.9451, 0.9451, 0, 1);
}
