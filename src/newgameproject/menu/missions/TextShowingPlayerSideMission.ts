/*
 * Keeps a panel about the chosen side mission in step with the game. Each update decides whether
 * the panel and its children can be seen, and prepares the goal and both rewards again only when
 * another mission object has been chosen. The goal is kept as a text box that painting draws at
 * the panel's place, while the rewards go into separate texts found by name on the map.
 */
import { DecorationImage } from "../../../gamemanager/decorations/DecorationImage.ts";
import { DecorationText } from "../../../gamemanager/decorations/DecorationText.ts";
import { specialImages } from "../../../gamemanager/decorations/decorationKinds.ts";
import type { Point } from "../../../gamemanager/geometry/Point.ts";
import { GuiLook } from "../../../gamemanager/gui/GuiLook.ts";
import { TextBox } from "../../../gamemanager/text/TextBox.ts";
import type { Batch } from "../../../platform/graphics/Batch.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { findEntity } from "../findEntity.ts";
import { SideMission } from "./SideMission.ts";

const SCALE = 0.8;
/** The share of the picture's width that the text may take. */
const WIDTH = 0.9;
/** Names of the map's texts for the rewards. */
const [CASH_TEXT, GOLD_TEXT] = ["s_DecorationText.60489", "s_DecorationText.60492"];

/**
 * Says what the chosen side mission asks for, and what it pays. Its picture is never drawn, and only sets the width.
 */
export class TextShowingPlayerSideMission extends DecorationImage {
  private shown: SideMission | null = null;
  private goalBox: TextBox | null = null;

  override update(): void {
    const mission = GameMode.current?.sideMission ? SideMission.current : null;
    this.hidden = !mission;
    for (const child of this.children) child.hidden = this.hidden;
    // Missions are compared as objects. While the panel is hidden, the last one stays in `shown`,
    // so the same mission can come back without building its texts again.
    if (!mission || mission === this.shown) return;
    this.shown = mission;
    const { font } = GuiLook;
    // Cuts off the fraction: a picture 501 wide leaves 450 for the text.
    const width = Math.trunc(this.image.width * WIDTH);
    this.goalBox =
      font && new TextBox(font, width, `GOAL: ${mission.goal}`, SCALE, Math.trunc(font.lineHeight * 0.2));
    writeNumber(CASH_TEXT, mission.info.rules.cash);
    writeNumber(GOLD_TEXT, mission.info.rules.gold);
  }

  override paint(batch: Batch, camera: Point): void {
    if (this.hidden) return;
    this.goalBox?.paint(batch, this.position.x - camera.x, this.position.y - camera.y + 10, 1, 165, 0, 255);
  }

  override areObjectBoundsInsideRect(): boolean {
    return true;
  }
}

function writeNumber(name: string, value: number): void {
  // A map without this text is left as it is. Fractions are cut off, so 12.9 reads 12.
  findEntity(name, DecorationText)?.setText(String(Math.trunc(value)));
}

specialImages.register("TextShowingPlayerSideMission", (record) => new TextShowingPlayerSideMission(record));
