import { Debug } from "../../platform/Debug.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { GameHooks } from "../GameHooks.ts";
import { GameManager } from "../GameManager.ts";
import { TextBox } from "../text/TextBox.ts";
import { Utility } from "../Utility.ts";
import { GuiSubGameView } from "../views/GuiSubGameView.ts";
import { Transition } from "../views/Transition.ts";
import { Arrival } from "./Arrival.ts";
import { ButtonSelector } from "./ButtonSelector.ts";
import { DialogBoxButton } from "./DialogBoxButton.ts";
import { GUIObject } from "./GUIObject.ts";
import { GuiLook } from "./GuiLook.ts";
import { RunningChequers } from "./RunningChequers.ts";

const CLOSE_BUTTON_ID = 444;
const FADE = 15;
const GROWTH = 0.0855;

const BUTTON_WIDTH = 180;
const BUTTON_HEIGHT = 70;
const BUTTON_GAP = 50;
/** How far above or below a button a finger may press it, because on a phone the buttons are lower than a fingertip. */
const REACH = 7;
const LABEL_SCALE = 1.2;
/** Room on both sides of a long label, which is written smaller to keep it. */
const LABEL_MARGIN = 20;
/** Distances on the panel, from its top down: to the title, to the message, to the buttons, to the foot. */
const TITLE_TOP = 25;
const MESSAGE_GAP = 50;
const BUTTONS_GAP = 40;
const FOOT = 40;
/** Room for a title of two lines. */
const TITLE_HEIGHT = 130;
/** Distances from the panel's top and sides to the chequers that run under the title. */
const CHEQUERS_TOP = 91;
const CHEQUERS_SIDE = 25;

/** A message box over a view. The `userSelection` of that view gets the player's choice, with the dialog's id. */
export class DialogBoxView extends GuiSubGameView {
  readonly params: unknown;
  readonly boxWidth: number;
  readonly boxHeight: number;
  /** True once a button was chosen and fades. Nothing else can be chosen then. */
  isChosen = false;
  readonly arrival = new Arrival();

  protected readonly centerX = Math.trunc(GameManager.screenWidth / 2);
  protected readonly centerY = Math.trunc(GameManager.screenHeight / 2);
  protected readonly top: number;
  protected readonly titleBox: TextBox | null;
  protected readonly messageBox: TextBox | null;
  protected readonly buttons: readonly DialogBoxButton[];
  protected readonly closeButton: GUIObject | null;
  protected alpha = 0;
  private closeScale = 0;
  private readonly chequers = new RunningChequers();
  /** True once a finger has come down on the dialog. Before that, a release chooses nothing. */
  private wasPressed = false;

  constructor(
    id: number,
    title: string,
    message: string,
    labels: readonly string[],
    params: unknown = null,
    highlighted: readonly boolean[] | null = null,
  ) {
    super();
    this.id = id;
    this.params = params;
    const { screenWidth, screenHeight } = GameManager;
    const { font } = GuiLook;
    const messageWidth = font?.getStringWidth(message) ?? 0;
    this.boxWidth = Math.trunc(Utility.clamp(messageWidth, 0.8 * screenWidth, 0.9 * screenWidth));
    this.titleBox = font && TextBox.fit(font, this.boxWidth, TITLE_HEIGHT, title, 1.5, 5);
    const room = screenHeight - this.getMessageTop() - BUTTONS_GAP - BUTTON_HEIGHT - FOOT;
    this.messageBox = font && TextBox.fit(font, Math.trunc(this.boxWidth * 0.85), room, message, 1.2, 8);
    const buttonsTop = this.getMessageTop() + (this.messageBox?.height ?? 0) + BUTTONS_GAP;
    this.boxHeight = buttonsTop + BUTTON_HEIGHT + FOOT;
    this.top = this.centerY - Math.trunc(this.boxHeight / 2);
    const buttonY = this.top + buttonsTop + BUTTON_HEIGHT / 2;
    // Write all labels in one size, or the shortest would look like the best advice.
    const longest = Math.max(...labels.map((label) => font?.getDrawnWidth(label) ?? 0));
    const labelScale = Math.min(LABEL_SCALE, (BUTTON_WIDTH - 2 * LABEL_MARGIN) / longest);
    this.buttons = labels.map((label, index) =>
      this.makeButton(index, labels.length, label, labelScale, buttonY, highlighted),
    );
    this.closeButton = this.makeCloseButton();
  }

  /** Opens the dialog over the current view, unless there is none or it already shows a dialog with this id. */
  show(): void {
    if (!this.isAlreadyShown(this)) GameManager.currentView?.addSubView(this);
  }

  isAlreadyShown(dialog: DialogBoxView): boolean {
    const subViews = GameManager.currentView?.subViews;
    if (!subViews) return true;
    for (const subView of subViews) if (subView.id === dialog.id) return true;
    return false;
  }

  enableCloseButton(): void {
    if (this.closeButton) this.closeButton.enabled = true;
  }

  /** Closes the dialog without reporting a choice. */
  closeDialog(): void {
    GameManager.currentView?.removeSubView(this);
  }

  /**
   * Closes the dialog first, so that the menu below has its focus back when it hears of the choice. It may then open
   * the next dialog.
   */
  choose(index: number): void {
    this.closeDialog();
    GameManager.instance?.userSelection(this.id, index, this.params);
  }

  override onOpened(): void {
    ButtonSelector.saveState(this);
    ButtonSelector.addAllAndFocusFirst(this.buttons);
    if (this.closeButton?.enabled) ButtonSelector.addSelectable(this.closeButton);
  }

  override onClosed(): void {
    this.arrival.presence = 0;
    ButtonSelector.restoreState(this);
  }

  override update(): void {
    if (this.closeScale < 1) this.closeScale += GROWTH;
    this.closeButton?.setBaseScale(this.closeScale);
    if (this.alpha < 255) this.alpha += FADE;
    this.chequers.update();
    this.arrival.update();
  }

  override paintGUI(batch: Batch): void {
    this.arrival.dim(batch, 130);
    this.arrival.begin(batch);
    this.paintPanel(batch);
    this.messageBox?.paint(batch, this.centerX, this.getMessageCenter(), 1, 255, 255, this.opacity);
    for (const button of this.buttons) button.paint(batch);
    this.paintDebug(batch);
    this.closeButton?.paint(batch);
    // If a button has just closed the dialog, the focus is back on things that don't move with it.
    if (this.arrival.presence === 0) batch.setProjection(GameManager.camera.guiMatrix);
  }

  protected get opacity(): number {
    return Math.round(this.alpha * this.arrival.presence);
  }

  private get left(): number {
    return this.centerX - Math.trunc(this.boxWidth / 2);
  }

  protected paintDebug(batch: Batch): void {
    if (!Debug.isDebugActivated("Collisions And Paths (C)")) return;
    const { left, top, boxWidth, boxHeight } = this;
    Bitmap.fillRect(batch, left, top, boxWidth, boxHeight, 195, 0, 195, 150);
    Bitmap.drawStringRed(batch, "DialogBoxView", left, top);
  }

  /** Draws the panel with its title. */
  protected paintPanel(batch: Batch): void {
    const { left } = this;
    GuiLook.panel?.setColor(255, 255, 255, this.opacity);
    GuiLook.panel?.draw(batch, left, this.top, this.boxWidth, this.boxHeight);
    const right = left + this.boxWidth;
    this.chequers.paint(
      batch,
      left + CHEQUERS_SIDE,
      right - CHEQUERS_SIDE,
      this.top + CHEQUERS_TOP,
      this.opacity,
    );
    const titleCenter = this.top + TITLE_TOP + (this.titleBox?.height ?? 0) / 2;
    this.titleBox?.paint(batch, this.centerX, titleCenter, 1, 201, 14, this.opacity);
  }

  override subViewPointerPressed(_pointer: number, x: number, y: number): boolean {
    this.wasPressed = true;
    const button = this.findButton(x, y);
    if (!button) return false;
    button.isHeld = true;
    GameHooks.playClick();
    return true;
  }

  override subViewPointerReleased(_pointer: number, x: number, y: number): boolean {
    const button = this.findButton(x, y);
    const isClick = button?.isHeld ?? false;
    for (const other of this.buttons) other.isHeld = false;
    if (!this.wasPressed || this.isChosen) return false;
    if (this.closeButton?.contains(x, y)) {
      this.dismiss();
      return true;
    }
    if (isClick) button?.startClose();
    return button !== null;
  }

  override onBackKey(): void {
    if (!this.isChosen) this.dismiss();
  }

  private dismiss() {
    Transition.fade();
    this.closeDialog();
  }

  private findButton(x: number, y: number): DialogBoxButton | null {
    return (
      this.buttons.find(({ rectangle }) => {
        const towardsMiddle = Math.min(Math.max(rectangle.centerY - y, -REACH), REACH);
        return rectangle.contains(x, y + towardsMiddle);
      }) ?? null
    );
  }

  private getMessageTop(): number {
    return TITLE_TOP + (this.titleBox?.height ?? 0) + MESSAGE_GAP;
  }

  private getMessageCenter(): number {
    return this.top + this.getMessageTop() + (this.messageBox?.height ?? 0) / 2;
  }

  private makeButton(
    index: number,
    count: number,
    label: string,
    labelScale: number,
    y: number,
    highlighted: readonly boolean[] | null,
  ): DialogBoxButton {
    const step = BUTTON_WIDTH + BUTTON_GAP;
    const left = this.centerX - Math.trunc((count * step - BUTTON_GAP) / 2);
    const x = left + index * step + BUTTON_WIDTH / 2;
    const rectangle = GUIObject.createTextButton(index, label, x, y, BUTTON_WIDTH, BUTTON_HEIGHT, 1);
    const text = GuiLook.font && new TextBox(GuiLook.font, rectangle.width, label, labelScale, 5);
    const image = highlighted?.[index] ? GuiLook.highlightedButton : GuiLook.button;
    return new DialogBoxButton(index, rectangle, text, image, this);
  }

  /** The close button is on the upper right corner of the panel. Most dialogs keep it disabled. */
  private makeCloseButton(): GUIObject | null {
    const image = GuiLook.closeImage;
    if (!image) return null;
    const x = this.centerX + Math.trunc(this.boxWidth / 2) - Math.trunc(image.width) * 0.65;
    const y = this.top + Math.trunc(image.height) * 0.6;
    const button = GUIObject.createFromBitmap(CLOSE_BUTTON_ID, x, y, image);
    button.enabled = false;
    return button;
  }
}
