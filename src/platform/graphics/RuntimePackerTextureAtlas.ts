import { attempt } from "../attempt.ts";
import { TextureAtlas } from "./TextureAtlas.ts";

/**
 * An atlas whose pages were packed while the game runs. If releasing one page fails, the others are released all the
 * same.
 */
export class RuntimePackerTextureAtlas extends TextureAtlas {
  override dispose(): void {
    for (const texture of this.textures.splice(0))
      attempt(`${texture.name}->release`, () => texture.release());
    super.dispose();
  }
}
