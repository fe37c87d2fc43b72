/** The names of programs that draw in place of a graphics card. */
const PROCESSOR = /llvmpipe|softpipe|swrast|swiftshader|basic render|software/i;
/** Some browsers give every page this same answer instead of the renderer's name. */
const HIDDEN = /^(WebKit|Mozilla)/;

/** True if the processor does the work of a graphics card, as on many office computers and virtual machines. */
export function drawsOnProcessor(gl: WebGL2RenderingContext): boolean {
  const told = String(gl.getParameter(gl.RENDERER));
  // Ask the second way only if needed: Firefox answers the first question truthfully, and warns about the second.
  const names = HIDDEN.test(told) ? gl.getExtension("WEBGL_debug_renderer_info") : null;
  return PROCESSOR.test(names ? String(gl.getParameter(names.UNMASKED_RENDERER_WEBGL)) : told);
}
