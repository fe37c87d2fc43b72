/** What a games portal offers to its pages. Any part of it may be missing. */
export interface Portico {
  locale?: string;
  isOrientationLockActive?(): boolean;
  getOrientation?(): string;
  getSetting?(name: string): string;
  hideOrientationLock?(): void;
  trackEvent?(name: string): void;
  trackScreen?(name: string): void;
  hubbar?: { create?(): void; hide?(): void; unhide?(): void };
  stageElements?(ready: () => void): void;
  goGame?(callbacks: GameCallbacks): void;
  game?: unknown;
  info?: PorticoInfo;
  lang?: string;
  gameReady?(): void;
}

export interface PorticoInfo {
  ios?: boolean;
  mobile?: boolean;
  browser?: { name?: string };
  countsLevelsOnce?: boolean;
}

/** The portal calls `init` once. It calls the others whenever it interrupts the game. */
export interface GameCallbacks {
  init(): void;
  pause(): void;
  resume(): void;
  dochidden(): void;
  docvisible(): void;
}

declare global {
  interface Window {
    initLibrary?(ready: () => void): void;
    getBaseObject?(): Portico;
    getGameObject?(): unknown;
    getInfoObject?(): PorticoInfo;
    stageElements?(ready: () => void): void;
    goGame?(callbacks: GameCallbacks): void;
    /** Shows a portal's own greeting. */
    gameStart?(): void;
    portico: Portico;
    _portico: { gamePrepping?(): void };
  }
}

/** Asks the portal's library for something. If the library fails, the game goes on without it. */
export function ask<Answer>(question: (portico: Portico) => Answer): Answer | undefined {
  try {
    return question(window.portico);
  } catch (failure) {
    console.warn("The portal's library failed:", failure);
    return undefined;
  }
}

/** Registers the game with the portal, if there is one. The portal may take some time to answer. */
export function connectPortal(callbacks: GameCallbacks): void {
  const gameReady = () => {
    ask((portico) => portico.goGame?.(callbacks));
    console.log(`inside [gameReady] -> ${window.portico.lang}`);
  };
  const gamePrepping = () => {
    ask(meetPortal);
    window.portico.gameReady = gameReady;
    ask((portico) => portico.stageElements?.(gameReady));
  };
  window.portico = {};
  window._portico = { gamePrepping };
  ask(() => window.initLibrary?.(gamePrepping));
}

function meetPortal(): void {
  const portico = window.getBaseObject?.() ?? {};
  portico.stageElements = window.stageElements;
  portico.goGame = window.goGame;
  portico.game = window.getGameObject?.();
  portico.info = window.getInfoObject?.();
  portico.lang = portico.locale;
  window.portico = portico;
  console.log(`inside [gamePrepping] -> ${portico.lang}`);
}
