import type { DictionaryKeyValue } from "../collections/DictionaryKeyValue.ts";
import type { Shape } from "./shapes.ts";

type Texts = Pick<DictionaryKeyValue<string, string>, "get" | "keys">;

/**
 * What may be set of one kind of object, in its own record on a map or in the file that all of its kind share:
 *
 *     const settings = new Settings({ speed: optional(float, 3), wave: optional(text, null) });
 *     const { speed, wave } = settings.read(record.name, record.attributes, kindFile);
 *
 * The same description finds the mistakes in those files when the game's data are built.
 */
export class Settings<T extends object> {
  constructor(readonly shapes: { readonly [K in keyof T]: Shape<T[K]> }) {}

  /** Takes each setting from the first source that has it. A mistake is thrown, with the owner's name in it. */
  read(owner: string, ...sources: readonly (Texts | null)[]): T {
    const result: Partial<T> = {};
    for (const name in this.shapes) {
      const source = sources.find((texts) => texts && texts.get(name) !== null);
      result[name] = this.shapes[name](source?.get(name), `${owner}.${name}`);
    }
    return result as T;
  }
}

/** All that is wrong in one source. What the object's base classes take from it has a description of its own. */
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
