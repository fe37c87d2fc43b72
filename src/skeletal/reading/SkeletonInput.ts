/**
 * Reads the bytes of a skeleton file in order. Throws a `RangeError` at the end of the file, and for a number that
 * refers to no entry.
 */
export class SkeletonInput {
  /** The names that the rest of the file refers to by their number. */
  strings: (string | null)[] = [];
  private at = 0;
  private readonly view: DataView;
  private static readonly decoder = new TextDecoder();

  constructor(private readonly bytes: Uint8Array) {
    this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  }

  readByte(): number {
    return this.view.getInt8(this.at++);
  }

  readBoolean(): boolean {
    return this.readByte() !== 0;
  }

  readInt(): number {
    this.at += 4;
    return this.view.getInt32(this.at - 4);
  }

  readFloat(): number {
    this.at += 4;
    return this.view.getFloat32(this.at - 4);
  }

  readFloats(count: number, scale: number): Float32Array<ArrayBuffer> {
    const floats = new Float32Array(count);
    for (let i = 0; i < count; i++) floats[i] = this.readFloat() * scale;
    return floats;
  }

  /** Reads a whole number. Small numbers take fewer bytes. */
  readVarint(): number {
    let value = 0;
    for (let shift = 0; shift < 35; shift += 7) {
      const byte = this.readByte();
      value |= (byte & 127) << shift;
      if (byte >= 0) break;
    }
    return value;
  }

  /** Like `readVarint`, but for numbers that may be negative. */
  readSignedVarint(): number {
    const value = this.readVarint();
    return (value >>> 1) ^ -(value & 1);
  }

  readShorts(): Uint16Array<ArrayBuffer> {
    const shorts = new Uint16Array(this.readVarint());
    for (let i = 0; i < shorts.length; i++) {
      shorts[i] = this.view.getUint16(this.at);
      this.at += 2;
    }
    return shorts;
  }

  readString(): string | null {
    const length = this.readVarint() - 1;
    if (length < 0) return null;
    this.at += length;
    if (this.at > this.bytes.length) throw new RangeError("A text goes on past the end of the file.");
    return SkeletonInput.decoder.decode(this.bytes.subarray(this.at - length, this.at));
  }

  /** Reads a number and returns the name that it refers to. */
  readStringRef(): string | null {
    const index = this.readVarint();
    return index === 0 ? null : this.entryOf(this.strings, index - 1);
  }

  /** Reads a number and returns the entry of `list` that it refers to. */
  readEntry<T>(list: readonly T[]): T {
    return this.entryOf(list, this.readVarint());
  }

  /** Reads the number of entries, then the entries. */
  readList<T>(readOne: () => T): T[] {
    const list: T[] = [];
    for (let rest = this.readVarint(); rest > 0; rest--) list.push(readOne());
    return list;
  }

  private entryOf<T>(list: readonly T[], index: number): T {
    const entry = list[index];
    if (entry === undefined) throw new RangeError(`There is no entry ${index} in a list of ${list.length}.`);
    return entry;
  }
}
