/** Returns the same array if it holds `length` floats, otherwise a larger one. Use it for working memory that grows. */
export function withRoom(array: Float32Array<ArrayBuffer>, length: number): Float32Array<ArrayBuffer> {
  return array.length >= length ? array : new Float32Array(Math.max(length, array.length * 2));
}
