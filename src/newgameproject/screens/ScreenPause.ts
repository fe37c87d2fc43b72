import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { GameGlobals } from "../../gamemanager/GameGlobals.ts";
import { GameManager } from "../../gamemanager/GameManager.ts";
import { Arrival } from "../../gamemanager/gui/Arrival.ts";
import { ButtonSelector } from "../../gamemanager/gui/ButtonSelector.ts";
import { needBone } from "../../gamemanager/gui/figures.ts";
import { HeldKey } from "../../gamemanager/gui/HeldKey.ts";
import { Zoom } from "../../gamemanager/gui/Zoom.ts";
import type { GameFont } from "../../gamemanager/text/GameFont.ts";
import { Utility } from "../../gamemanager/Utility.ts";
import type { GameView } from "../../gamemanager/views/GameView.ts";
import { Screen } from "../../gamemanager/views/Screen.ts";
import { Transition } from "../../gamemanager/views/Transition.ts";
import { attempt } from "../../platform/attempt.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { GameKey } from "../../platform/inputmapping/GameKey.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import { GameSkeleton } from "../../skeletal/GameSkeleton.ts";
import { loadFont, loadSkeleton } from "../assets/looseLoading.ts";
import { CASH, GOLD } from "../profile/CurrencyWallet.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { ShellHooks } from "../ShellHooks.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { MusicManager } from "../sound/MusicManager.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { CASH_DIALOG } from "./dialogs.ts";
import { leaveForShop } from "./leaveForShop.ts";
import { showFigure } from "./screenParts.ts";

const DIALOG_EXIT = 1;
const DIALOG_RESTART = 3;
const DIALOG_LIFE = 4;
const DIALOG_BULLETS = 5;
const YES = 0;
const STEPS_TO_EXIT = 3;
const DIMMED = 100;
/** The width of the caption. Longer names are drawn smaller. */
const CAPTION_WIDTH = 205;
/** The darkness over the game fades in this many steps, a moment before the count-down ends. */
const STEPS_TO_BRIGHTEN = 130;
/**
 * The step of the count-down in which the HUD begins to come back, so that thumbs find their buttons before the game
 * goes on.
 */
const RETURN_FROM = 92;
const STEPS_TO_RETURN = 24;
/** How much larger the HUD has to grow to disappear beyond the edges of the screen. */
const OUT_OF_SIGHT = 0.8;

const IDLE = PlatformService.getAnimID("pauseScreenIdle");
const COUNT_DOWN = PlatformService.getAnimID("countdown");
const RESUMING = [PlatformService.getAnimID("resumeClick"), COUNT_DOWN];

/** The game that is paused behind the panel. */
interface PausedGame {
  /** The name of the level or race. */
  readonly caption: string;
  readonly vibrates?: boolean;
  paint(batch: Batch): void;
  paintHud(batch: Batch): void;
  /** Releases every control that was held when the pause began. */
  releaseControls(): void;
  /** Starts the game's own count-down again if the game hasn't begun yet. Returns false if it has. */
  countDownAnew?(): boolean;
  /** Called if the player leaves before the end, by whichever way. He may lose what he has picked up. */
  giveUp?(): void;
  /** Starts the level again. */
  restart(): void;
  /** Leaves the level. */
  exit(): void;
}

/**
 * The pause panel: resume, restart, exit, and the switches for sound and music. One is created for each level. Every
 * button first plays an animation, and does its work when that has ended.
 */
export class ScreenPause extends Screen {
  private readonly panel: GameSkeleton | null;
  private readonly boxes: CollisionSkeleton | null;
  private readonly font: GameFont | null;
  private readonly held = new HeldKey();
  private readonly arrival = new Arrival();
  private readonly zoom = new Zoom();
  /** Steps until the view changes, after the panel has gone. */
  private exitDelay: number | null = null;
  private stepsCounted = 0;

  /** What each button does when it is clicked, by the name of its hit area. */
  private readonly buttons: Readonly<Record<string, () => void>> = {
    resume_box: () => this.play("resumeClick"),
    restart_box: () => ask(DIALOG_RESTART, "RESTART", "Do you wish to Restart? Your Progress will be lost"),
    exit_box: () => ask(DIALOG_EXIT, "EXIT", "Do you wish to Exit? Your Progress will be lost"),
    sound_box: () => this.play(PlayerProfile.soundVolume > 0 ? "sound_off" : "sound_on"),
    music_box: () => this.play(PlayerProfile.musicVolume > 0 ? "music_off" : "music_on"),
    vibration_box: () => this.play(PlayerProfile.vibration ? "vibration_off" : "vibration_on"),
    setting_box: () => this.play("settingClick"),
  };

  /** What happens when an animation has ended, by its name. */
  private readonly endings: Readonly<Record<string, () => void>> = {
    resumeClick: () => this.goOn(),
    countdown: () => this.resumeGame(),
    restartClick: () => this.leave(this.game.restart),
    exitClick: () => {
      this.exitDelay = STEPS_TO_EXIT;
    },
    pauseExit: () => this.leave(leaveForShop),
    sound_off: () => this.switchSound(),
    sound_on: () => this.switchSound(),
    music_off: () => this.switchMusic(),
    music_on: () => this.switchMusic(),
    vibration_off: () => this.switchVibration(),
    vibration_on: () => this.switchVibration(),
    settingClick: () => this.showIdle(),
  };

  constructor(
    view: GameView,
    private readonly game: PausedGame,
  ) {
    super(401, view, "ScreenPause");
    const { screenWidth, screenHeight } = GameManager;
    const resources = loadSkeleton("Images/GUI/PauseScreen/skeleton/", 0.67);
    this.panel =
      resources && showFigure(resources, this, "pauseScreenIdle", screenWidth / 2, screenHeight / 2);
    if (!game.vibrates) for (const slot of ["vibration", "vibration_box"]) this.panel?.showPart(slot, null);
    this.boxes = this.panel && new CollisionSkeleton(this.panel.skeleton);
    this.font = loadFont("fonts/levelSelect/fonts");
  }

  override onEnter(): void {
    GameGlobals.gamePaused = true;
    this.game.releaseControls();
    this.held.release();
    this.arrival.restart();
    this.stepsCounted = 0;
    this.showIdle();
    this.registerFocus();
    attempt("ScreenPause->onEnter", () => {
      MusicManager.hold();
      // Don't cut off the click of the button that opened the panel.
      SoundRegistry.stopAllBut(guiSound.click);
    });
  }

  override onExit(): void {
    ButtonSelector.clear();
    GameGlobals.gamePaused = false;
  }

  /** True while the numbers run before the game goes on. */
  get isCountingDown(): boolean {
    return GameGlobals.gamePaused && this.panel?.currentAnimation === COUNT_DOWN;
  }

  /** During the count-down there are no buttons to choose, so a pad controls the game again. */
  override get isSteered(): boolean {
    return this.isCountingDown;
  }

  override get hasButtons(): boolean {
    return !this.isCountingDown;
  }

  private registerFocus() {
    ButtonSelector.clear();
    if (!this.panel) return;
    ButtonSelector.addSelectables(this.panel.skeleton, false);
    ButtonSelector.setFocus(ButtonSelector.findByName("resume_box"));
  }

  override updateScreen(): void {
    if (this.exitDelay !== null) {
      if (--this.exitDelay === 0) this.leave(this.game.exit);
      return;
    }
    this.arrival.update();
    if (!this.panel) return;
    if (this.isCountingDown) this.stepsCounted++;
    this.panel.update();
    this.boxes?.update();
    this.showSwitches(this.panel);
  }

  private showSwitches(panel: GameSkeleton) {
    panel.showPart("sound", PlayerProfile.soundVolume > 0 ? "SOUND" : "SOUND_off");
    panel.showPart("music", PlayerProfile.musicVolume > 0 ? "MUSIC" : "MUSIC_off");
    if (this.game.vibrates)
      panel.showPart("vibration", PlayerProfile.vibration ? "VIBRATION" : "VIBRATION_off");
  }

  override paintScreen(batch: Batch): void {
    this.game.paint(batch);
  }

  override paintScreenGUI(batch: Batch): void {
    this.paintHud(batch);
    this.arrival.dim(batch, DIMMED * Math.max(0, 1 - this.stepsCounted / STEPS_TO_BRIGHTEN));
    if (!this.panel) return;
    this.arrival.begin(batch);
    GameSkeleton.drawSkeleton(batch, this.panel.skeleton);
    const bone = needBone(this.panel, "missionName");
    const { font, game } = this;
    if (!font) return;
    const size = Math.min(bone.getWorldScaleX(), CAPTION_WIDTH / font.getDrawnWidth(game.caption));
    font.drawStringCentered(batch, game.caption, bone.worldX, bone.worldY, size);
  }

  /** Draws the HUD, which moves off the screen while the panel is open. */
  private paintHud(batch: Batch) {
    const returned = Utility.clamp((this.stepsCounted - RETURN_FROM) / STEPS_TO_RETURN, 0, 1);
    const away = Math.min(this.arrival.cover, 1 - returned);
    if (away === 1) return;
    this.zoom.begin(batch, 1 + OUT_OF_SIGHT * away ** 2);
    this.game.paintHud(batch);
    this.zoom.end(batch);
  }

  override pointerPressed(_pointer: number, x: number, y: number): void {
    if (this.panel && this.boxes) this.held.hold(this.panel, this.boxes.getBoundingBoxNameAt(x, y));
  }

  /** No button can be clicked while another one plays its animation. */
  override pointerReleased(_pointer: number, x: number, y: number): void {
    const box = this.held.lift(this.boxes?.getBoundingBoxNameAt(x, y) ?? "");
    if (this.panel?.currentAnimation === IDLE) this.buttons[box]?.();
  }

  /** EXIT is further to the side, so the focus finds nothing above it. Lead it to the resume button. */
  override keyReleased(key: number): void {
    if (key === GameKey.UP) ButtonSelector.leadOn(ButtonSelector.findByName("resume_box"));
  }

  override userSelection(code: number, choice: number): void {
    if (choice !== YES) this.showIdle();
    else if (code === DIALOG_EXIT) this.play("exitClick");
    else if (code === DIALOG_RESTART) this.play("restartClick");
    else if (code === DIALOG_LIFE) ShellHooks.purchase("life", GOLD);
    else if (code === DIALOG_BULLETS) ShellHooks.purchase("bullets", CASH);
    else if (code === CASH_DIALOG) this.play("pauseExit");
  }

  override onBackKey(): void {
    if (!this.panel) this.resumeGame();
    else if (!RESUMING.includes(this.panel.currentAnimation)) this.play("resumeClick");
  }

  private showIdle(): void {
    this.panel?.begin(IDLE, -1);
  }

  private goOn(): void {
    if (this.game.countDownAnew?.()) {
      Transition.fade();
      this.resumeGame();
    } else this.countDown();
  }

  private countDown(): void {
    ButtonSelector.clear();
    this.play("countdown");
  }

  private play(animation: string): void {
    this.panel?.setAnimationByName(animation, 1);
  }

  override animationStateComplete(id: number): void {
    this.endings[PlatformService.getAnimName(id) ?? ""]?.();
  }

  private switchSound(): void {
    PlayerProfile.setSoundVolume(PlayerProfile.soundVolume > 0 ? 0 : 1);
    this.showIdle();
  }

  /** Switches the music. It only plays again when the game goes on. */
  private switchMusic(): void {
    PlayerProfile.setMusicVolume(PlayerProfile.musicVolume > 0 ? 0 : 1);
    MusicManager.currentTrack?.stop();
    this.showIdle();
  }

  private switchVibration(): void {
    PlayerProfile.vibration = !PlayerProfile.vibration;
    this.showIdle();
  }

  private leave(wayOut: () => void): void {
    this.game.giveUp?.();
    wayOut();
  }

  private resumeGame(): void {
    this.gameView?.requestScreenChange(null);
    MusicManager.letGo();
  }
}

function ask(id: number, title: string, question: string) {
  SoundRegistry.playSound(guiSound.click);
  PlatformService.showDialogBoxWithFlags(id, title, question, ["Yes", "No"], null, [false, true]);
}
