import { AssetStore } from "./AssetStore.ts";

/** What only the page can tell. */
export class PlatformUtilitiesHtml {
  /** Memory of the device in GB, -1 when the page doesn't say. */
  getDeviceMemory(): number {
    const memory = "deviceMemory" in navigator ? Number(navigator.deviceMemory) : Number.NaN;
    return Number.isFinite(memory) ? memory : -1;
  }

  /** Appends the path of every picture in the folder and below it. */
  listPngFiles(folder: string, list: string[]): boolean {
    for (const name of AssetStore.list(folder)) {
      const path = folder === "" ? name : `${folder}/${name}`;
      if (name.includes("png")) list.push(path);
      else this.listPngFiles(path, list);
    }
    return false;
  }
}
