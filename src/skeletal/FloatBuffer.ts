/** The same array when it holds `length` floats, else a new, larger one: working memory that grows and then stays. */
export function withRoom(array: Float32Array<ArrayBuffer>, length: number): Float32Array<ArrayBuffer> {
  return array.length >= length ? array : new Float32Array(Math.max(length, array.length * 2));
}
