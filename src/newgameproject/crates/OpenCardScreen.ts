import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { SCREEN_CENTER_X, SCREEN_CENTER_Y } from "../../platform/graphics/screen.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import type { GUIGameView } from "../menu/GUIGameView.ts";
import { loadStars } from "../shop/hangar/twinklingStars.ts";
import { CrateScreen, LAST_HINT_Y } from "./CrateScreen.ts";
import { LootCard } from "./LootCard.ts";
import type { Loot } from "./LootCrate.ts";

const SCREEN = 2025;
const STEP = 300;
/** The cards are a little above the middle, which leaves room for the hint. */
const CARDS_Y = SCREEN_CENTER_Y - 16;
/** Steps from one card to the next, and after the last one until the player may go on, so that he sees each of them. */
const PAUSE = 36;

/** Shows three cards. After the player has turned one, the others follow by themselves unless he is quicker. */
export class OpenCardScreen extends CrateScreen {
  private readonly cards: readonly LootCard[];
  private pause = 0;

  constructor(
    view: GUIGameView,
    loot: readonly Loot[],
    private readonly goOn: () => void,
  ) {
    super(SCREEN, view, LAST_HINT_Y);
    const resources = new SkeletonResources("Images/GUI/Menu/GUIPallate", 0.7);
    const stars = loadStars();
    this.cards = loot.map(
      (item, index) => new LootCard(SCREEN_CENTER_X + (index - 1) * STEP, CARDS_Y, item, resources, stars),
    );
  }

  private get isDone(): boolean {
    return this.pause === 0 && this.cards.every((card) => card.isRevealed);
  }

  override onEnter(): void {
    super.onEnter();
    for (const card of this.cards) this.registerBoxes(card.figure.skeleton, "lootCard_box");
  }

  override update(): void {
    super.update();
    for (const card of this.cards) card.update();
    if (this.pause === 0 || --this.pause > 0) return;
    const next = this.cards.find(({ isWaiting }) => isWaiting);
    if (next) this.turn(next);
  }

  private turn(card: LootCard): void {
    card.turn();
    this.pause = PAUSE;
    this.moveOn();
  }

  protected override paintContent(batch: Batch): void {
    for (const card of this.cards) card.paint(batch, this.font);
  }

  protected override getHint(): string {
    return this.isDone ? "Press To Continue" : "Press To Open";
  }

  protected override onTap(x: number, y: number): void {
    const card = this.cards.find((candidate) => candidate.isWaiting && candidate.isUnder(x, y));
    if (card) this.turn(card);
    else if (this.isDone) this.goOn();
  }

  /** Moves the focus to the next card, so that the player can turn all of them with the Enter key alone. */
  private moveOn(): void {
    const focused = this.cards.find(({ button }) => button === ButtonSelector.getFocused());
    const next = this.cards.find(({ isWaiting }) => isWaiting);
    if (next && focused && !focused.isWaiting) ButtonSelector.setFocus(next.button);
  }
}
