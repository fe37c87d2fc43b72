/** The near or far edge of a road segment, and its last projection to the screen. */
export class RoadSegmentEdge {
  /** The place in the world. x stays 0, because each projection works out the road's bends again. */
  worldX = 0;
  worldY: number;
  worldZ: number;
  cameraX = 0;
  cameraY = 0;
  cameraZ = 0;
  /** These aren't rounded, because the road would shake on whole pixels. */
  screenX = 0;
  screenY = 0;
  scale = 0;
  /** Half the road's width on the screen. */
  screenWidth = 0;

  /** The place in the road's texture, which repeats every ten segments. */
  readonly textureV: number;

  constructor(worldY: number, worldZ: number, textureV = 0) {
    this.worldY = worldY;
    this.worldZ = worldZ;
    this.textureV = textureV;
  }
}
