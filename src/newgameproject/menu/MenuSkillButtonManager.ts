import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import type { Point } from "../../gamemanager/geometry/Point.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { loadImage } from "../assets/looseLoading.ts";

const FOLDER = "Images/GUI/Menu/";
const IN_ROW = 3;
const PICTURE = 0.8;
/** The second row is lower, and a little further to the right. */
const SECOND_ROW = { x: 50, heights: 1.3 } as const;
/** How far the count is below the middle of the picture, in lines of text. */
const COUNT = 1.8;

interface Skill {
  /** Name of its picture. */
  readonly image: string;
  getCount(): number;
}

interface MenuSkillButton {
  readonly skill: Skill;
  readonly image: Bitmap;
  readonly x: number;
  readonly y: number;
}

/** Shows the player's skills, and how many of each he has. Code that brings a skill into the game adds it here. */
export class MenuSkillButtonManager {
  private static readonly skills: Skill[] = [];
  private static buttons: readonly MenuSkillButton[] = [];

  static add(skill: Skill): void {
    MenuSkillButtonManager.skills.push(skill);
  }

  static build(x: number, y: number): void {
    const pictured = MenuSkillButtonManager.skills.map((skill) => ({
      skill,
      image: loadImage(FOLDER + skill.image),
    }));
    const { width = 0, height = 0 } = pictured[0]?.image ?? {};
    const [secondX, secondY] = [x + SECOND_ROW.x, y + height * SECOND_ROW.heights];
    MenuSkillButtonManager.buttons = pictured.map((button, index) =>
      index < IN_ROW
        ? { ...button, x: x + index * width, y }
        : { ...button, x: secondX + (index - IN_ROW) * width, y: secondY },
    );
  }

  static paint(batch: Batch, offset: Point): void {
    const font = GameGlobals.defaultFont;
    for (const { skill, image, x, y } of MenuSkillButtonManager.buttons) {
      const centerX = x - offset.x;
      const centerY = y - offset.y;
      Bitmap.drawBitmapCentered(batch, image, centerX, centerY, PICTURE);
      font?.drawStringCentered(
        batch,
        String(skill.getCount()),
        centerX,
        centerY + font.lineHeight * COUNT,
        1,
      );
    }
  }
}
