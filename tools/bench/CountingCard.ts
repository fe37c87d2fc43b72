declare global {
  interface Window {
    /** Returns the most bytes that the graphics card has held since the last call. */
    takeMostTextureBytes(): number;
  }
}

/** Runs in the page before the game. The graphics card then draws nothing, but adds up the textures that it holds. */
export function replaceGraphicsCard(): void {
  const PIXEL_BYTES = 4;
  const textures = new Map<unknown, { width: number; height: number; hasMipMaps: boolean }>();
  let bound: unknown = null;
  let most = 0;

  const countPixels = (width: number, height: number, hasMipMaps: boolean): number => {
    if (!hasMipMaps || width * height === 1) return width * height;
    return width * height + countPixels(Math.max(1, width >> 1), Math.max(1, height >> 1), true);
  };
  const sum = () =>
    [...textures.values()].reduce(
      (bytes, { width, height, hasMipMaps }) => bytes + countPixels(width, height, hasMipMaps) * PIXEL_BYTES,
      0,
    );
  const keep = ({ width, height }: { width: number; height: number }, hasMipMaps: boolean) => {
    textures.set(bound, { width, height, hasMipMaps });
    most = Math.max(most, sum());
  };
  // The game would survive an error here, and its textures would seem very small. So make the figure useless instead.
  const giveUp = () => {
    most = Number.NaN;
  };
  window.takeMostTextureBytes = () => {
    const taken = most;
    most = sum();
    return taken;
  };

  const { RGBA, UNSIGNED_BYTE } = WebGL2RenderingContext;
  Object.assign(WebGL2RenderingContext.prototype, {
    clear() {},
    drawElements() {},
    bufferData() {},
    texParameteri() {},
    texParameterf() {},
    bindTexture(_target: number, texture: unknown) {
      bound = texture;
    },
    texImage2D(_target: number, level: number, format: number, ...rest: unknown[]) {
      const [width, height] = rest;
      const picture = rest.at(-1);
      if (level !== 0 || format !== RGBA || rest.at(-2) !== UNSIGNED_BYTE) giveUp();
      else if (picture instanceof ImageBitmap || picture instanceof HTMLCanvasElement) keep(picture, false);
      else if (picture instanceof Uint8Array) keep({ width: Number(width), height: Number(height) }, false);
      else giveUp();
    },
    generateMipmap() {
      const texture = textures.get(bound);
      if (texture) keep(texture, true);
    },
    deleteTexture: (texture: unknown) => textures.delete(texture),
    texStorage2D: giveUp,
    copyTexImage2D: giveUp,
    compressedTexImage2D: giveUp,
    renderbufferStorage: giveUp,
    renderbufferStorageMultisample: giveUp,
  });
}
