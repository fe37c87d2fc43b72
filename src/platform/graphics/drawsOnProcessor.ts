/** How browsers call the programs that draw where there is no graphics card. */
const PROCESSOR = /llvmpipe|softpipe|swrast|swiftshader|basic render|software/i;
/** What a browser says that tells every page the same. */
const HIDDEN = /^(WebKit|Mozilla)/;

/** True if the processor does the work of a graphics card, as on many office computers and virtual machines. */
export function drawsOnProcessor(gl: WebGL2RenderingContext): boolean {
  const told = String(gl.getParameter(gl.RENDERER));
  // Firefox tells the true name, and warns whoever asks for it in the other way.
  const names = HIDDEN.test(told) ? gl.getExtension("WEBGL_debug_renderer_info") : null;
  return PROCESSOR.test(names ? String(gl.getParameter(names.UNMASKED_RENDERER_WEBGL)) : told);
}
