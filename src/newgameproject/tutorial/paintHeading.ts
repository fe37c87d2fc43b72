import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import type { Bone } from "../../skeletal/Bone.ts";

const SIZE = 1.5;

/** Paints a heading in the ice blue of the tutorials, centred on the bone of the panel's sign. */
export function paintHeading(
  batch: Batch,
  font: GameFont | null,
  text: string,
  { worldX, worldY }: Readonly<Pick<Bone, "worldX" | "worldY">>,
): void {
  if (!font) return;
  const x = worldX - (font.getDrawnWidth(text) * SIZE) / 2;
  font.drawStringTinted(text, batch, x, worldY - (font.lineHeight * SIZE) / 2, 0, 255, 255, 255, SIZE);
}
