import { Color } from "../Color.ts";
import type { SlotData } from "../SlotData.ts";
import { VertexAttachment } from "./VertexAttachment.ts";

/** A polygon that cuts off whatever is drawn outside it, up to and including its end slot. */
export class ClippingAttachment extends VertexAttachment {
  endSlot: SlotData | null = null;
  readonly color = new Color(0.2275, 0.2275, 0.8078, 1);
}
