/*
 * Paints a panel of switches and applies what the user picks there. Each switch keeps its state in
 * its box as 0 or 1, and every change runs through one method that updates the box, tells the
 * owner and saves the option. The panel opens on a press but reacts to its buttons on a release.
 * Opening it first copies the real states into the boxes, which may be out of date while it is
 * closed.
 */
import { GUIObject } from "../gamemanager/gui/GUIObject.ts";
import { Debug } from "../platform/Debug.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { SCREEN_HEIGHT, SCREEN_WIDTH } from "../platform/graphics/screen.ts";
import { DebugView } from "./DebugView.ts";
import { BITMAPS, saveOption, TOP_LEVEL } from "./options.ts";

/**
 * These values, like the positions in the columns, are shares of the screen. The eleventh row lies
 * at 0.14 + 10 * 0.07 = 0.84, just above the lower line.
 */
const [FIRST_ROW, ROW] = [0.14, 0.07];
const [UPPER_LINE, LOWER_LINE] = [0.1, 0.89];

/** The switches, column by column. The code lists them in the same order. */
const COLUMNS: readonly { readonly x: number; readonly names: readonly string[] }[] = [
  {
    x: 0.2,
    names: [
      TOP_LEVEL,
      "Free Scroller",
      "Gestures",
      "Logger",
      "Relation Viewer (P)",
      "Ruler",
      "Infinite HP",
      "Entity names",
      "FPS",
      "Entity Selector",
      "Spawn Points",
    ],
  },
  {
    x: 0.5,
    names: [
      "Display Gameplay Attributes",
      "Display Performance Attributes",
      "Screen Recorder",
      "Collisions And Paths (C)",
      "Speed Controller",
      "Show Grid (G)",
      "Decoration Transparent",
      BITMAPS,
      "Infinite Jumps",
      "Infinite Ammo",
      "Sounds",
    ],
  },
  {
    x: 0.8,
    names: [
      "Infinite Lives",
      "High Damage",
      "Entity Editor",
      "Hide GameObjects",
      "Show Entity Properties",
      "Display Cinematic Attributes",
      "Decorator",
    ],
  },
];

/** The number of switches in the code. It leaves out the last one. */
const CODED = 28;

/** The panel of all switches. A switch acts at once and is saved for the next start. */
export class DebugConfigView extends DebugView {
  isOpen = false;
  private readonly openButton = makeBox("Debug (9)", 0.5, 0.1);
  private readonly closeButton = makeBox("Close", 0.8, 0.94);
  private readonly collectButton = makeBox("Run GC", 0.1, 0.94);
  private readonly clearButton = makeBox("Clear All", 0.4, 0.05);
  private readonly selectButton = makeBox("Select All", 0.6, 0.05);
  private readonly codeButton = makeBox("Enter Code", 0.8, 0.05);
  /**
   * Flattening the columns gives each switch its index: 0 to 10, 11 to 21, then 22 to 28. The code
   * depends on this order, so moving a name changes what existing codes mean.
   */
  private readonly toggles = COLUMNS.flatMap(({ x, names }) =>
    names.map((name, row) => makeBox(name, x, FIRST_ROW + row * ROW, 0.8)),
  );

  constructor(private readonly setOption: (name: string, isOn: boolean) => void) {
    super();
  }

  /** All switches as one number: a leading 1, then one bit for each. */
  get code(): number {
    // The leading 1 keeps zeros at the front from getting lost. For three switches that are off,
    // on and off, the value goes 1, 2, 5, 10, which is 1010 in binary. The first switch has the
    // highest bit.
    return this.toggles.slice(0, CODED).reduce((code, { stateIndex }) => code * 2 + stateIndex, 1);
  }

  private set code(code: number) {
    // Dropping the leading 1 must leave exactly one bit per coded switch, or nothing changes. A
    // cancelled prompt arrives as 0 and leaves no bits, so it is ignored. The last switch has no
    // bit and is therefore turned off by a valid code.
    const bits = code.toString(2).slice(1);
    if (bits.length === CODED) this.setAll((_name, index) => bits[index] === "1");
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    if (this.isOpen || !this.openButton.contains(x, y)) return;
    this.isOpen = true;
    // Keys may have changed some switches since the panel was last open.
    this.setAll((name) => Debug.isDebugActivated(name));
  }

  /**
   * The buttons are tested in order, and a release that hits none of them goes to the switches.
   * There, the comparison flips the switch under the pointer and gives the others their own state
   * again. "Clear All" leaves the top-level switch as it was.
   */
  override pointerReleased(_pointer: number, x: number, y: number): void {
    if (!this.isOpen) return;
    if (this.closeButton.contains(x, y)) this.isOpen = false;
    else if (this.selectButton.contains(x, y)) this.setAll(() => true);
    else if (this.clearButton.contains(x, y))
      this.setAll((name, index) => name === TOP_LEVEL && this.isOn(index));
    else if (this.codeButton.contains(x, y)) this.code = Number(window.prompt("Code", String(this.code)));
    else if (this.collectButton.contains(x, y)) collectGarbage();
    else this.setAll((_name, index) => this.isOn(index) !== this.toggles[index]?.contains(x, y));
  }

  private isOn(index: number): boolean {
    return this.toggles[index]?.stateIndex === 1;
  }

  /**
   * Calls the chooser before it changes the box, so the chooser can still read the old state of
   * that switch.
   */
  private setAll(choose: (name: string, index: number) => boolean): void {
    for (const [index, toggle] of this.toggles.entries()) {
      const isOn = choose(toggle.label, index);
      toggle.stateIndex = Number(isOn);
      this.setOption(toggle.label, isOn);
      saveOption(toggle.label, isOn);
    }
  }

  override paintGUI(batch: Batch): void {
    if (!this.isOpen) {
      this.openButton.paint(batch);
      return;
    }
    Bitmap.fillRect(batch, 0, 0, SCREEN_WIDTH, SCREEN_HEIGHT, 0, 0, 0, 100);
    for (const line of [UPPER_LINE, LOWER_LINE])
      Bitmap.fillRect(batch, 0, line * SCREEN_HEIGHT, SCREEN_WIDTH, 2, 255, 255, 0, 255);
    for (const toggle of this.toggles) toggle.paint(batch);
    for (const button of [
      this.closeButton,
      this.collectButton,
      this.clearButton,
      this.selectButton,
      this.codeButton,
    ])
      button.paint(batch);
    const text = `Code: ${this.code}`;
    // Half the width is subtracted to centre the text. Without a font the width counts as 0.
    const width = Bitmap.debugFont?.getStringWidth(text) ?? 0;
    Bitmap.drawStringRed(batch, text, 0.2 * SCREEN_WIDTH - width / 2, 0.05 * SCREEN_HEIGHT - 10);
  }
}

function makeBox(label: string, x: number, y: number, scale = 1): GUIObject {
  // The size is measured once, when the box is made. If the font is not there by then, the box is
  // only 10 wide and 10 high.
  const width = (Bitmap.debugFont?.getStringWidth(label) ?? 0) + 10;
  const height = (Bitmap.debugFont?.lineHeight ?? 0) + 10;
  return GUIObject.createTextButton(0, label, x * SCREEN_WIDTH, y * SCREEN_HEIGHT, width, height, scale);
}

/** Frees unused memory. Browsers offer this only if they are started for developers. */
function collectGarbage(): void {
  const { gc } = globalThis as { gc?: () => void };
  gc?.();
}
