import { Debug } from "../Debug.ts";
import { AssetPreloader } from "../files/AssetPreloader.ts";
import { AssetStore } from "../files/AssetStore.ts";
import { HTMLAssetsFilter } from "../files/HTMLAssetsFilter.ts";
import { type AppPage, GameApp } from "../GameApp.ts";
import { GraphicsDevice } from "../graphics/GraphicsDevice.ts";
import type { Texture } from "../graphics/Texture.ts";
import { NoWebGl, WebGlGraphics } from "../graphics/WebGlGraphics.ts";
import type { FrameSource } from "../loop/FrameSource.ts";
import type { GameLink } from "./GameLink.ts";
import { PageInput } from "./PageInput.ts";
import { PlatformUtilitiesHtml } from "./PlatformUtilitiesHtml.ts";

/** The width of the canvas divided by its height, and the factor by which the shape of the window may change that. */
const ASPECT = Math.fround(1.6666666);
const ASPECT_PLAY = Math.fround(1.2);
/** The request to turn the device takes at most this share of the canvas's height. */
const TURN_DEVICE_SHARE = 1 / 5;
/** Matches phones and tablets that are held upright and should be turned. */
const UPRIGHT = "(orientation: portrait) and (hover: none) and (pointer: coarse)";
/** Milliseconds in which a lost graphics card usually comes back. */
const PATIENCE_WITH_CARD = 5000;

declare global {
  interface Window {
    /** Returns the address of the folder that contains "assets/", or "" for the page's own folder. */
    getPreloaderBaseURL?: () => string;
  }
}

/** Builds the page around the game, shows the loading progress, and then runs the game. */
export class HtmlLauncher implements AppPage {
  readonly canvas = document.createElement("canvas");
  readonly preloader: AssetPreloader;

  private readonly graphics: WebGlGraphics;
  private readonly app: GameApp;
  private readonly panel = document.createElement("div");
  private readonly bar = document.createElement("div");
  private preloadDone = false;

  private constructor(
    private readonly root: HTMLElement,
    game: GameLink,
    private readonly frames: FrameSource,
  ) {
    const baseURL = `${window.getPreloaderBaseURL?.() ?? ""}assets/`;
    console.log(`assetsBaseURL:${baseURL}`);
    this.preloader = new AssetPreloader(baseURL);
    HTMLAssetsFilter.preloader = this.preloader;
    // Load the files while the graphics card gets ready.
    const files = new Promise<void>((arrived) => {
      this.preload("assets.txt", (share) => this.showProgress(share, arrived));
    });
    this.graphics = new WebGlGraphics(this.canvas);
    this.app = new GameApp(new PlatformUtilitiesHtml(), this, this.graphics.batch, game);
    void files.then(() => this.run());
  }

  /** Loads the game's files, then runs the game. */
  static launch(game: GameLink, frames: FrameSource): void {
    const root = document.createElement("div");
    root.className = "root";
    document.getElementById("embed-html")?.append(root);
    try {
      new HtmlLauncher(root, game, frames).start();
    } catch (failure) {
      Debug.printException("HtmlLauncher", failure);
      if (failure instanceof NoWebGl)
        showNotice(root, "This browser can't show the game. Please try another one, or switch on WebGL 2.");
      else offerNewStart(root);
    }
  }

  private start(): void {
    this.addResizeHandler();
    this.fitCanvas();
    this.createPreloaderPanel();
    this.root.append(this.panel);
    // Begin now, because the graphics card may be lost while the game still loads, if the player leaves the page.
    this.watchCard();
  }

  private addResizeHandler(): void {
    window.addEventListener("resize", () => {
      this.fitCanvas();
      if (!this.preloadDone) this.createPreloaderPanel();
    });
  }

  get isFullScreen(): boolean {
    // On phones without full screen, this isn't even null.
    return Boolean(document.fullscreenElement);
  }

  get canFillScreen(): boolean {
    return document.fullscreenEnabled;
  }

  toggleFullScreen(isFull = !this.isFullScreen): void {
    if (!this.canFillScreen || isFull === this.isFullScreen) return;
    const change = isFull ? document.documentElement.requestFullscreen() : document.exitFullscreen();
    change.catch(() => {
      // The browser allows this only right after an input, so the player has to press again.
    });
  }

  private createPreloaderPanel(): void {
    const { clientWidth, clientHeight } = document.documentElement;
    const { panel } = this;
    panel.className = "preloader";
    panel.style.top = "";
    const logo = document.createElement("img");
    logo.className = "logo";
    logo.alt = "Wimbrel Rally";
    if (clientHeight > clientWidth) {
      panel.classList.add("upright");
      // Leave the space above the canvas to the request to turn the device.
      panel.style.top = this.canvas.style.top;
      logo.style.width = `${clientWidth + 400}px`;
      logo.onload = () => {
        logo.style.height = `${(clientWidth * logo.naturalHeight) / logo.naturalWidth}px`;
      };
    } else {
      logo.style.width = `${clientWidth}px`;
      logo.style.height = `${clientHeight * 0.97}px`;
    }
    logo.src = "logo.webp";
    const meter = document.createElement("div");
    meter.className = "meter red";
    this.bar.style.width ||= "0.0%";
    meter.append(this.bar);
    panel.replaceChildren(logo, meter);
  }

  preload(listName: string, onProgress: (share: number) => void): void {
    this.preloader.preload(listName, {
      update: ({ loadedBytes, totalBytes }) => onProgress(totalBytes === 0 ? 1 : loadedBytes / totalBytes),
      error: (file) => this.offerRetry(file, () => this.preload(listName, onProgress)),
    });
  }

  private showProgress(share: number, onArrival: () => void): void {
    this.bar.style.width = `${share * 100}%`;
    if (share >= 0.99) this.preloadDone = true;
    if (share === 1) onArrival();
  }

  private offerRetry(file: string, retry: () => void): void {
    console.error(`Not loaded: ${file}`);
    const notice = showNotice(this.root, "Some parts of the game didn't load. Are you online?");
    addButton(notice, "Try again", () => {
      notice.remove();
      retry();
    });
  }

  private run(): void {
    this.canvas.style.visibility = "hidden";
    this.root.prepend(this.canvas);
    this.graphics.fitSurface();
    GameApp.initStage = 0;
    const { app } = this;
    let pictures: readonly Texture[] | null = null;
    app.resize(this.canvas.width, this.canvas.height);
    new PageInput(this.canvas, app).listen();
    document.addEventListener("visibilitychange", () => (document.hidden ? app.pause() : app.resume()));
    matchMedia(UPRIGHT).addEventListener("change", ({ matches }) => {
      if (!matches || document.hidden) return;
      // The player has to turn the device first. The game is paused, but still shown and heard.
      app.pause();
      app.resume();
    });
    this.frames.run((time, isSeen) => {
      if (isSeen && this.graphics.isIdle) app.repaint();
      this.graphics.isIdle = !isSeen;
      if (this.graphics.fitSurface()) app.resize(this.canvas.width, this.canvas.height);
      // Send the pictures to the graphics card while the game is still starting.
      if (isSeen && this.panel.isConnected) pictures ??= loadPictures();
      app.render(time);
      // The loading picture stays in front until the game has drawn its first frame.
      if (!this.panel.isConnected || app.batch.renderCalls === 0) return;
      this.panel.remove();
      this.canvas.style.visibility = "";
      for (const picture of pictures ?? []) picture.release();
    });
  }

  /**
   * Pauses the game while the graphics card is lost. The system may take the card away at any time, and usually returns
   * it soon.
   */
  private watchCard(): void {
    const { app, canvas, graphics, root } = this;
    let patience = 0;
    let notice: HTMLElement | null = null;
    canvas.addEventListener("webglcontextlost", () => {
      app.pause();
      patience = window.setTimeout(() => {
        notice = offerNewStart(root);
      }, PATIENCE_WITH_CARD);
    });
    canvas.addEventListener("webglcontextrestored", () => {
      clearTimeout(patience);
      notice?.remove();
      try {
        graphics.restore();
        app.repaint();
        if (!document.hidden) app.resume();
      } catch (failure) {
        Debug.printException("HtmlLauncher->restore", failure);
        offerNewStart(root);
      }
    });
  }

  /** Fits the canvas into the window, in a shape that suits the game. */
  private fitCanvas(): void {
    const windowWidth = window.innerWidth;
    const windowHeight = window.innerHeight;
    let width = windowWidth;
    let height = windowHeight;
    if (windowWidth / windowHeight > ASPECT) {
      width = Math.min(Math.trunc(windowHeight * ASPECT * ASPECT_PLAY), windowWidth);
    } else {
      height = Math.min(Math.trunc((windowWidth / ASPECT) * ASPECT_PLAY), windowHeight);
    }
    const top = Math.trunc((windowHeight - height) * 0.5);
    const { canvas } = this;
    canvas.style.width = `${width}px`;
    canvas.style.height = `${height}px`;
    canvas.style.top = `${top}px`;
    canvas.style.left = `${Math.trunc((windowWidth - width) * 0.5)}px`;

    const notice = document.getElementById("turn_device");
    if (!notice) return;
    const band = Math.min(Math.trunc(height * TURN_DEVICE_SHARE), Math.trunc((windowHeight - height) / 2));
    notice.style.visibility = "visible";
    notice.style.height = `${band}px`;
    notice.style.top = `${top - band}px`;
  }
}

/** Loads all pictures that are here before the first frame, because that frame needs them. */
const loadPictures = () =>
  AssetStore.list("")
    .filter((path) => AssetStore.getImage(path))
    .map(GraphicsDevice.loadTexture);

/** Tells the player that nothing can be drawn any more. Only a new page gets the graphics card back. */
function offerNewStart(root: HTMLElement): HTMLElement {
  const notice = showNotice(root, "The graphics have stopped working. Your progress is saved.");
  addButton(notice, "Reload the page", () => location.reload());
  return notice;
}

function addButton(notice: HTMLElement, label: string, onClick: () => void): void {
  const button = document.createElement("button");
  button.textContent = label;
  button.onclick = onClick;
  // Handle the keys here, because the page stops the browser from reacting to them.
  button.onkeydown = ({ key }) => {
    if (key === "Enter" || key === " ") button.click();
  };
  notice.append(button);
  button.focus();
}

function showNotice(root: HTMLElement, message: string): HTMLElement {
  const notice = document.createElement("div");
  notice.className = "notice";
  const text = document.createElement("p");
  text.textContent = message;
  notice.append(text);
  root.append(notice);
  return notice;
}
