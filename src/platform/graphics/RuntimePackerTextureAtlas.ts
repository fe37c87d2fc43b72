import { attempt } from "../attempt.ts";
import { TextureAtlas } from "./TextureAtlas.ts";

/** Pages that were filled while the game runs. One that can't be given back keeps no other. */
export class RuntimePackerTextureAtlas extends TextureAtlas {
  override dispose(): void {
    for (const texture of this.textures.splice(0))
      attempt(`${texture.name}->release`, () => texture.release());
    super.dispose();
  }
}
