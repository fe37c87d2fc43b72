/*
 * A racer is chosen in two stages. A tap goes to the panels, and the one that was hit plays its
 * click animation; when that ends, the panel calls `choose`, which starts the race, selects the
 * racer or offers him for sale. The panels hang on bones of an invisible frame, so moving its main
 * bone scrolls them together. Fonts, coins and prices are looked up here and in the panels, while
 * the profile and the coin store hold what outlasts the view.
 */
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { needBone } from "../../gamemanager/gui/figures.ts";
import type { GUIObject } from "../../gamemanager/gui/GUIObject.ts";
import { HELD_SCALE } from "../../gamemanager/gui/HeldKey.ts";
import { Tap } from "../../gamemanager/gui/Tap.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import { HTMLAssetsFilter } from "../../platform/files/HTMLAssetsFilter.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import type { Bone } from "../../skeletal/Bone.ts";
import type { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { loadFont, loadImage } from "../assets/looseLoading.ts";
import type { Character } from "../characters/Character.ts";
import { CharacterPriceTable } from "../characters/CharacterPriceTable.ts";
import { CharacterRoster } from "../characters/CharacterRoster.ts";
import { ViewId } from "../ids/ViewId.ts";
import { CoinsCollectedStore } from "../profile/CoinsCollectedStore.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { notify } from "../screens/dialogs.ts";
import { makeButton, showFigure } from "../screens/screenParts.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { CharacterPanel } from "./CharacterPanel.ts";
import { MenuView } from "./MenuView.ts";

const FOLDER = "Images/GUI/CharacterSelect/";

/** The number of racers on one page. With more than one page, the figures are smaller. */
const PAGE_SIZE = 6;
const FIGURE_SCALE = 0.38;
const SMALL_FIGURE_SCALE = 0.25;
/**
 * The most pixels that the main bone moves in one update.
 */
const SCROLL_SPEED = 60;
/** The advice is above the panels. */
const ADVICE = "All racers are equally fast: pick your favourite!";
const ADVICE_X = 760;
const ADVICE_Y = 34;
const ADVICE_SCALE = 0.6;

/** Here the player chooses his racer, or buys one. A second click on the chosen racer starts the race. */
export class ViewCharacterSelect extends MenuView {
  private readonly background: Bitmap;
  private readonly backButton: GUIObject;
  private readonly coin: Bitmap;
  private readonly font: GameFont | null;
  private readonly priceMeasure: GameFont | null;
  /** An invisible figure whose bones carry the panels. Moving the main bone turns the pages. */
  private readonly frame: GameSkeleton;
  private readonly mainBone: Bone;
  private readonly panels: readonly CharacterPanel[];
  /** The x of the main bone that shows the page of the chosen racer. */
  private readonly scrollTarget: number;
  private readonly tap = new Tap();
  /**
   * The text is kept, not read again for each frame, so whatever spends coins here must renew it,
   * as `offer` does.
   */
  private coins = String(CoinsCollectedStore.getTotalCoins());

  constructor() {
    super();
    this.id = ViewId.RACER_SELECT;
    this.actsOnPress = true;
    const { screenWidth, screenHeight } = GameManager;
    this.background = loadImage("Images/GUI/LevelSelectWB/bg.png");
    this.backButton = makeButton(
      1,
      "Images/GUI/LevelSelectWB/left.png",
      0.08 * screenWidth,
      0.23 * screenHeight,
      0.65,
    );
    this.coin = loadImage("Images/GUI/coin.png");
    this.font = loadFont("fonts/Wimbrel/whiteFont/fonts");
    // This font is never drawn. The panels use it only to measure the price, which they then draw
    // scaled down in the other font.
    this.priceMeasure = loadFont("fonts/characterSelect/fonts");
    const frame = new SkeletonResources(`${FOLDER}placement/`, 1);
    this.frame = showFigure(frame, null, "idle", screenWidth / 2, screenHeight / 2);
    this.mainBone = needBone(this.frame, "main");
    // The frame must exist by now, because each panel takes its anchor bone from it. `choose`
    // exists, too: fields with an initial value are set right after `super()`.
    this.panels = this.makePanels();
    const selected = this.panels.findIndex((panel) => panel.isSelected);
    // The bone hasn't moved yet, so its x still belongs to the first page. Each further page lies
    // one screen width to the right: the racer with index 7 is on page trunc(7 / 6) = 1, so the
    // target is one width to the left. If no racer is selected, the index is -1 and `Math.max`
    // makes it the first page.
    this.scrollTarget = this.mainBone.x - screenWidth * Math.trunc(Math.max(selected, 0) / PAGE_SIZE);
    this.registerFocus();
    this.startSound();
  }

  private makePanels(): CharacterPanel[] {
    const stands = new SkeletonResources(`${FOLDER}panel/`, 1);
    const { characters } = CharacterRoster;
    const figureScale = characters.size > PAGE_SIZE ? SMALL_FIGURE_SCALE : FIGURE_SCALE;
    return Array.from(characters, (racer, index) => {
      // The bones count from 1, while the index counts from 0: the first racer stands on
      // "panel_1". A new racer in the roster therefore needs a further bone in the placement
      // skeleton.
      const anchor = needBone(this.frame, `panel_${index + 1}`);
      return new CharacterPanel(racer, anchor, stands, figureScale, this.choose);
    });
  }

  /**
   * Clears the selector first, so this can run again when the view resumes without leaving buttons
   * of another screen or adding its own twice.
   */
  private registerFocus(): void {
    ButtonSelector.clear();
    ButtonSelector.addSelectable(this.backButton);
    for (const panel of this.panels) panel.registerFocus();
  }

  override resumeFromScreen(): void {
    this.registerFocus();
  }

  override update(): void {
    // The view opens on the first page and glides to the chosen racer. For a page 1280 pixels wide
    // this takes 22 steps of at most 60.
    this.mainBone.setX(Utility.moveTowards(this.mainBone.x, this.scrollTarget, SCROLL_SPEED));
    for (const panel of this.panels) panel.update();
    this.frame.update();
  }

  override paintGUI(batch: Batch): void {
    this.paintCentred(batch, this.background);
    for (const panel of this.panels) panel.paint(batch, this.font, this.priceMeasure);
    Bitmap.drawBitmapScaled(batch, this.coin, 100, 20, 0.16);
    this.font?.drawStringScaled(batch, this.coins, 165, 30, 1);
    this.font?.drawStringCentered(batch, ADVICE, ADVICE_X, ADVICE_Y, ADVICE_SCALE);
    this.backButton.paint(batch);
  }

  /**
   * The back button acts at once on the press, while a panel waits for the release.
   */
  override pointerPressed(pointer: number, x: number, y: number): void {
    this.tap.press(x, y, pointer);
    if (!this.backButton.contains(x, y)) return;
    this.backButton.setScale(HELD_SCALE);
    this.onBackKey();
  }

  override pointerDragged(pointer: number, x: number, y: number): void {
    this.tap.drag(x, y, pointer);
  }

  override pointerReleased(pointer: number, x: number, y: number): void {
    const { tap } = this;
    if (!tap.release(x, y, pointer)) return;
    // `click` is true only if it starts the animation, so taps on a panel that is already moving
    // make no further sound. They can still turn the click into one on the price.
    for (const panel of this.panels) if (panel.click(tap.x, tap.y)) SoundRegistry.playSound(guiSound.click);
  }

  override onBackKey(): void {
    SoundRegistry.playSound(guiSound.click);
    GameGlobals.requestViewChange(ViewId.LEVEL_SELECT);
  }

  /**
   * An arrow function, because the panels call it without the view and `this` must still be the
   * view. It runs when the click animation has ended, so the profile is read at that time, not at
   * the time of the tap.
   */
  private readonly choose = (racer: Character, isPriceClicked: boolean): void => {
    // Racers are compared by name. The chosen one starts the race, an owned one becomes the chosen
    // one, and the others are for sale. Going from a locked racer to the race thus takes three
    // clicks: buy, select, start.
    if (racer.name === PlayerProfile.selectedCharacter?.name) GameGlobals.requestViewChange(ViewId.PLAY);
    else if (racer.unlocked) select(racer);
    else this.offer(racer, isPriceClicked);
  };

  /** Tells a player who lacks the coins for a racer. Otherwise sells him the racer, but only if he clicked the price. */
  private offer(racer: Character, isPriceClicked: boolean): void {
    const price = CharacterPriceTable.getPrice(racer.name);
    // A racer without a price can't be bought here, so a click on him does nothing, although his
    // panel says "Buy".
    if (price === null) return;
    // This comes before the test for the price, so a click anywhere on the panel explains the lack
    // of coins. Having exactly the price is enough.
    if (CoinsCollectedStore.getTotalCoins() < price) {
      tell("You Don't have Enough Coins, Play More to Collect More Coins");
      return;
    }
    // The player has the coins but hit the figure and not the price. Nothing is sold, so that a
    // stray tap can't spend his coins.
    if (!isPriceClicked) return;
    racer.unlock();
    CoinsCollectedStore.spendCoins(price);
    this.coins = String(CoinsCollectedStore.getTotalCoins());
    SoundRegistry.playSound(guiSound.bought);
    // Makes the name readable: "SKIN2_WR" becomes "skin2_wr", then "SKIN 2_wr" and at last "SKIN
    // 2".
    const name = racer.name.toLowerCase().replace("skin", "SKIN ").replace("_wr", "");
    tell(`Congratulations You Unlocked ${name}`);
  }
}

/**
 * Besides storing the choice, this asks for the racer's files for the race ahead of time, as the
 * next click may start it.
 */
function select(racer: Character) {
  PlayerProfile.setSelectedCharacter(racer);
  HTMLAssetsFilter.prefetch(racer.gameplayFolder);
}

function tell(message: string) {
  notify("Wimbrel Rally ", message);
}
