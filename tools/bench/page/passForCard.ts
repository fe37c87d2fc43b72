/**
 * Runs in the page, before the game, which otherwise finds no graphics card here and draws in another way than it does
 * for most players.
 */
export function passForCard(): void {
  const { getParameter, RENDERER } = WebGL2RenderingContext.prototype;
  Object.assign(WebGL2RenderingContext.prototype, {
    getParameter(this: WebGL2RenderingContext, name: number) {
      return name === RENDERER ? "A graphics card" : getParameter.call(this, name);
    },
  });
}
