/** Writes a value out only when it has changed: texts that are drawn in every frame must not be made in every frame. */
export class CachedText<T> {
  private value: T | null = null;
  private text = "";

  constructor(private readonly write: (value: T) => string) {}

  get(value: T): string {
    if (value !== this.value) {
      this.value = value;
      this.text = this.write(value);
    }
    return this.text;
  }
}
