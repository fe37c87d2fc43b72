import type { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import type { Shape } from "./shapes.ts";

type Texts = Pick<DictionaryKeyValue<string, string>, "get" | "keys">;

/**
 * Describes the settings of one kind of object. They come from the object's own record on a map, or from the file that
 * all objects of its kind share:
 *
 *     const settings = new Settings({ speed: optional(float, 3), wave: optional(text, null) });
 *     const { speed, wave } = settings.read(record.name, record.attributes, kindFile);
 *
 * The asset build uses the same description to find mistakes in those files.
 */
export class Settings<T extends object> {
  constructor(readonly shapes: { readonly [K in keyof T]: Shape<T[K]> }) {}

  /** Takes each setting from the first source that has it. Throws if a value is wrong; the message names the owner. */
  read(owner: string, ...sources: readonly (Texts | null)[]): T {
    const result: Partial<T> = {};
    for (const name in this.shapes) {
      const source = sources.find((texts) => texts && texts.get(name) !== null);
      result[name] = this.shapes[name](source?.get(name), `${owner}.${name}`);
    }
    return result as T;
  }
}

/**
 * Returns all mistakes in one source. Pass the settings of all the object's classes, because each class describes only
 * its own.
 */
export function findMistakes(owner: string, source: Texts, ...kinds: readonly Settings<object>[]): string[] {
  const shapes: Record<string, Shape<unknown>> = Object.assign({}, ...kinds.map((kind) => kind.shapes));
  return source.keys().flatMap((name) => {
    const shape = shapes[name];
    if (!shape) return [`${owner}.${name}: This setting has no meaning.`];
    try {
      shape(source.get(name), `${owner}.${name}`);
      return [];
    } catch (failure) {
      return [failure instanceof Error ? failure.message : String(failure)];
    }
  });
}
