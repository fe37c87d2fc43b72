import { ArrayList } from "../collections/ArrayList.ts";
import { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import { Debug, LogTag } from "../Debug.ts";
import { GameApp } from "../GameApp.ts";

/** A dialog box, as the platform knows it. Its answer comes back under its id. */
interface DialogBox {
  readonly id: number;
}

export interface DialogRequest {
  readonly id: number;
  readonly title: string;
  readonly message: string;
  readonly buttons: readonly string[];
  /** Passed on together with the chosen button. */
  readonly params: unknown;
  /** True for each button that is highlighted. */
  readonly highlights?: readonly boolean[];
  readonly hasCloseButton?: boolean;
}

/** Makes dialogs and shows them over the current view, unless one with the same id is open. */
interface DialogMaker<Image = unknown> {
  show(request: DialogRequest): DialogBox;
  showWithImage(title: string, message: string, buttons: readonly string[], image: Image): void;
}

/** A failure that the game has survived. */
interface ErrorReport {
  /** The place where the failure was caught. */
  readonly tag: string;
  readonly failure: unknown;
}

const MESSAGE_DIALOG = 2;
const MOST_REPORTS = 11;

/** Ids of names, random numbers, dialogs, and links to other web pages. */
export class PlatformService {
  static dialogs: DialogMaker | null = null;
  /** Only the first failures of a visit are kept, because the later ones mostly follow from them. */
  static readonly errorReports = new ArrayList<ErrorReport>();
  private static readonly idNames = new DictionaryKeyValue<number, string>();
  private static random: () => number = () => Math.random();

  static hashString(name: string): number {
    let hash = 0;
    for (let index = 0; index < name.length; index++)
      hash = (Math.imul(hash, 31) + name.charCodeAt(index)) | 0;
    return hash;
  }

  /** Turns a name into a number, which is the same on every run. The game uses these numbers in place of names. */
  static getAnimID(name: string): number {
    const id = Math.abs(PlatformService.hashString(name));
    PlatformService.idNames.put(id, name);
    return id;
  }

  static getAnimName(id: number): string | null {
    return PlatformService.idNames.get(id);
  }

  static getUniqueIDString(seed: string): string {
    const digits = [0, 0, 0].map(() => PlatformService.getRandom(100)).join("");
    return String(PlatformService.getAnimID(seed + digits));
  }

  /** Replaces the source of random numbers in [0, 1), so that a run can be repeated. */
  static replaceRandom(source: () => number): void {
    PlatformService.random = source;
  }

  /** Returns a random whole number in [0, n). */
  static getRandom(n: number): number {
    return Math.trunc(PlatformService.random() * n);
  }

  /** Returns a random whole number in [min, max). */
  static getRandomInt(min: number, max: number): number {
    return min === max ? min : min + PlatformService.getRandom(max - min);
  }

  static getRandomFloat(min: number, max: number): number {
    return min + PlatformService.random() * (max - min);
  }

  /** Shows the player a message that has only one button. */
  static notify(title: string, message: string, button = "Ok"): void {
    PlatformService.showDialogBox(MESSAGE_DIALOG, title, message, [button], null);
  }

  static showDialogBox(
    id: number,
    title: string,
    message: string,
    buttons: readonly string[],
    params: unknown,
  ): DialogBox | null {
    return PlatformService.show({ id, title, message, buttons, params });
  }

  static showDialogBoxWithFlags(
    id: number,
    title: string,
    message: string,
    buttons: readonly string[],
    params: unknown,
    highlights: readonly boolean[],
  ): DialogBox | null {
    return PlatformService.show({ id, title, message, buttons, params, highlights });
  }

  static showDialogBoxWithCloseButton(
    id: number,
    title: string,
    message: string,
    buttons: readonly string[],
    params: unknown,
  ): DialogBox | null {
    return PlatformService.show({ id, title, message, buttons, params, hasCloseButton: true });
  }

  static showDialogBoxWithImage(
    message: string,
    title: string,
    buttons: readonly string[],
    image: unknown,
  ): void {
    PlatformService.dialogs?.showWithImage(title, message, buttons, image);
  }

  static reportError(tag: string, failure: unknown): void {
    const { errorReports } = PlatformService;
    if (errorReports.size < MOST_REPORTS) errorReports.add({ tag, failure });
  }

  static vibrateGamePad(milliseconds: number): void {
    try {
      GameApp.vibrationQueue.add(milliseconds);
    } catch (failure) {
      Debug.log(`exception in PlatformService.vibrateGamePad:${failure}`, LogTag.WARNING);
    }
  }

  /** Opens the makers' videos, if the page has their address. */
  static openURL(): void {
    PlatformService.open(readAddress("video-channel"));
  }

  /** Opens a new mail to the makers, if the page has their address. */
  static writeToMakers(): void {
    const address = readAddress("support-mail");
    const subject = encodeURIComponent(`${document.title} HTML5 feedback`);
    if (address) PlatformService.open(`mailto:${address}?subject=${subject}`);
  }

  private static open(address: string): void {
    try {
      if (address) window.open(address, "_blank", "noopener");
    } catch (failure) {
      Debug.printException("PlatformService->open", failure);
    }
  }

  private static show(request: DialogRequest): DialogBox | null {
    return PlatformService.dialogs?.show(request) ?? null;
  }
}

/** Reads an address from the page. It is empty until the owner of the page fills it in. */
function readAddress(name: string): string {
  return document.querySelector<HTMLMetaElement>(`meta[name="${name}"]`)?.content ?? "";
}
