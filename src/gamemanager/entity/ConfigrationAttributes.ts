import type { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";

/**
 * What all objects of one kind have in common, in a file of their own. Each object's record comes first:
 *
 *     const kind = new ConfigrationAttributes("Configs/GameObjects/parachute.csv");
 *     const { gravity } = record.read(parachuteSettings, kind.texts);
 */
export class ConfigrationAttributes {
  private loaded: DictionaryKeyValue<string, string> | null = null;

  constructor(private readonly path: string) {
    registerStatics({ name: path, phase: "level", _deallocateStatic: () => this.deallocate() });
  }

  /** Read for the first object of a level. */
  get texts(): DictionaryKeyValue<string, string> {
    this.loaded ??= TextFileIO.readKeyValueFile(this.path);
    return this.loaded;
  }

  private deallocate(): void {
    this.loaded = null;
  }
}
