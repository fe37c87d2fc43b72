/** Collects bytes in a buffer that grows. Numbers are big-endian. */
export class ByteWriter {
  private bytes = new Uint8Array(4096);
  private view = new DataView(this.bytes.buffer);
  private length = 0;

  /**
   * Reserves the next bytes and returns where they start. It may replace both the buffer and the
   * view, so callers call it before they use either.
   */
  private room(count: number): number {
    const at = this.length;
    this.length += count;
    if (this.length > this.bytes.length) {
      // Doubling keeps copies rare, and the maximum covers one large append: 10000 bytes into an
      // empty writer grow it to 10000, not 8192.
      const grown = new Uint8Array(Math.max(this.length, this.bytes.length * 2));
      grown.set(this.bytes);
      this.bytes = grown;
      // The old view still points at the old buffer, so numbers written through it would be lost.
      this.view = new DataView(grown.buffer);
    }
    return at;
  }

  byte(value: number): void {
    const at = this.room(1);
    this.view.setUint8(at, value);
  }

  bool(value: boolean): void {
    this.byte(value ? 1 : 0);
  }

  short(value: number): void {
    const at = this.room(2);
    this.view.setUint16(at, value);
  }

  int(value: number): void {
    const at = this.room(4);
    this.view.setInt32(at, value);
  }

  float(value: number): void {
    const at = this.room(4);
    this.view.setFloat32(at, value);
  }

  floats(values: Iterable<number>): void {
    for (const value of values) this.float(value);
  }

  /** Writes a number in groups of seven bits, the lowest first. Negative numbers take five bytes. */
  varint(value: number): void {
    let rest = value >>> 0;
    while (rest > 127) {
      // The high bit says that more bytes follow: 300 becomes 172, then 2.
      this.byte((rest & 127) | 128);
      rest >>>= 7;
    }
    this.byte(rest);
  }

  varints(values: readonly number[]): void {
    for (const value of values) this.varint(value);
  }

  signedVarint(value: number): void {
    // Folds the sign into the lowest bit, so small negative numbers stay short: -1 becomes 1, 1
    // becomes 2 and -2 becomes 3.
    this.varint((value << 1) ^ (value >> 31));
  }

  string(value: string | null): void {
    if (value === null) {
      this.varint(0);
      return;
    }
    // One is added to the length because 0 stands for null, so an empty string is written as 1.
    const encoded = new TextEncoder().encode(value);
    this.varint(encoded.length + 1);
    this.append(encoded);
  }

  append(bytes: Uint8Array): void {
    const at = this.room(bytes.length);
    this.bytes.set(bytes, at);
  }

  finish(): Uint8Array {
    return this.bytes.slice(0, this.length);
  }
}
