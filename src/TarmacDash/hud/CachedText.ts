/** Turns a value into a text, but only when it has changed. Making a text in every frame would allocate memory. */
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
