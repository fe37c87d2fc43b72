import { AssetStore } from "../files/AssetStore.ts";

/** Functions of the device that only the page can use. */
export class PlatformUtilitiesHtml {
  private hasPad = false;

  constructor() {
    window.addEventListener("gamepadconnected", () => {
      this.hasPad = true;
    });
  }

  /** Returns the first game pad, or null. */
  getGamePad(): Gamepad | null {
    // Asking the browser takes time, and most players have no pad.
    if (!this.hasPad) return null;
    for (const pad of navigator.getGamepads()) if (pad?.connected) return pad;
    return null;
  }

  /** Makes the pad vibrate, in place of any vibration that still runs. Many pads can't do this. */
  rumble(milliseconds: number): void {
    const effect = { duration: milliseconds, strongMagnitude: 1, weakMagnitude: 0.5 };
    this.getGamePad()
      ?.vibrationActuator?.playEffect("dual-rumble", effect)
      .catch(() => {});
  }

  /** Returns the device's memory in GB, or -1 if the page doesn't know it. */
  getDeviceMemory(): number {
    const memory = "deviceMemory" in navigator ? Number(navigator.deviceMemory) : Number.NaN;
    return Number.isFinite(memory) ? memory : -1;
  }

  /** Appends the paths of all pictures in the folder and below it. */
  listPngFiles(folder: string, list: string[]): boolean {
    list.push(...AssetStore.list(folder).filter((path) => path.endsWith(".png")));
    return false;
  }
}
