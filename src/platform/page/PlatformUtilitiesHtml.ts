import { AssetStore } from "../files/AssetStore.ts";

/** What only the page can tell. */
export class PlatformUtilitiesHtml {
  private hasPad = false;

  constructor() {
    window.addEventListener("gamepadconnected", () => {
      this.hasPad = true;
    });
  }

  /** The first game pad, or null. */
  getGamePad(): Gamepad | null {
    // Asking the browser costs something, and most players have none.
    if (!this.hasPad) return null;
    for (const pad of navigator.getGamepads()) if (pad?.connected) return pad;
    return null;
  }

  /** Replaces a rumble that is still running. Many pads can't. */
  rumble(milliseconds: number): void {
    const effect = { duration: milliseconds, strongMagnitude: 1, weakMagnitude: 0.5 };
    this.getGamePad()
      ?.vibrationActuator?.playEffect("dual-rumble", effect)
      .catch(() => {});
  }

  /** Memory of the device in GB, -1 when the page doesn't say. */
  getDeviceMemory(): number {
    const memory = "deviceMemory" in navigator ? Number(navigator.deviceMemory) : Number.NaN;
    return Number.isFinite(memory) ? memory : -1;
  }

  /** Appends the path of every picture in the folder and below it. */
  listPngFiles(folder: string, list: string[]): boolean {
    list.push(...AssetStore.list(folder).filter((path) => path.endsWith(".png")));
    return false;
  }
}
