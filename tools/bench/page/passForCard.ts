/**
 * Runs in the page before the game, and claims that there is a graphics card. Without one, the game draws differently
 * than for most players.
 */
export function passForCard(): void {
  const { getParameter, RENDERER } = WebGL2RenderingContext.prototype;
  Object.assign(WebGL2RenderingContext.prototype, {
    getParameter(this: WebGL2RenderingContext, name: number) {
      return name === RENDERER ? "A graphics card" : getParameter.call(this, name);
    },
  });
}
