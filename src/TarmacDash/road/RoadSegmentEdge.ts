/** One of the two crosswise edges of a road segment, with its last projection. */
export class RoadSegmentEdge {
  /** World position; the road's bends are laid out anew in every projection, so x stays 0. */
  worldX = 0;
  worldY: number;
  worldZ: number;
  cameraX = 0;
  cameraY = 0;
  cameraZ = 0;
  /** Not rounded: on whole pixels the road would tremble. */
  screenX = 0;
  screenY = 0;
  scale = 0;
  /** Half the road's width on the screen. */
  screenWidth = 0;

  /** Place in the road texture, which repeats every ten segments. */
  readonly textureV: number;

  constructor(worldY: number, worldZ: number, textureV = 0) {
    this.worldY = worldY;
    this.worldZ = worldZ;
    this.textureV = textureV;
  }
}
