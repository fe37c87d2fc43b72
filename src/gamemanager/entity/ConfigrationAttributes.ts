import type { DictionaryKeyValue } from "../../platform/collections/DictionaryKeyValue.ts";
import { TextFileIO } from "../../platform/files/TextFileIO.ts";
import { registerStatics } from "../../platform/StaticLifecycle.ts";

/**
 * The settings that all objects of one kind share, from a file. The settings in an object's own record come first:
 *
 *     const kind = new ConfigrationAttributes("Configs/GameObjects/parachute.csv");
 *     const { gravity } = record.read(parachuteSettings, kind.texts);
 */
export class ConfigrationAttributes {
  private loaded: DictionaryKeyValue<string, string> | null = null;

  constructor(private readonly path: string) {
    registerStatics({ name: path, phase: "level", _deallocateStatic: () => this.deallocate() });
  }

  /** The settings from the file, which is read when the first object of a level asks for them. */
  get texts(): DictionaryKeyValue<string, string> {
    this.loaded ??= TextFileIO.readKeyValueFile(this.path);
    return this.loaded;
  }

  private deallocate(): void {
    this.loaded = null;
  }
}
