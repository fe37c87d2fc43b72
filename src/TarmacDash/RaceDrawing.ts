/*
 * Paints the race from back to front, so that nearer things cover farther ones. The sky comes
 * first, then the back parts of decorations, the whole road surface, and then each segment's front
 * decorations, coins, objects and effects, from the farthest to the nearest; projectile warnings
 * lie on top. Rivals close behind the player are held back from their own segment and painted with
 * his. The road must already be projected for the current position, since nothing here does that.
 */
import { VFX } from "../gamemanager/animation/VFX.ts";
import { GameManager } from "../gamemanager/GameManager.ts";
import { Point } from "../gamemanager/geometry/Point.ts";
import { SharedAssets } from "../newgameproject/assets/SharedAssets.ts";
import { Debug } from "../platform/Debug.ts";
import type { Batch } from "../platform/graphics/Batch.ts";
import { Bitmap } from "../platform/graphics/Bitmap.ts";
import { ImagePlace } from "../platform/graphics/ImageDrawing.ts";
import { AICar } from "./karts/AICar.ts";
import { ALONGSIDE, HELD_DOWN } from "./karts/sinking.ts";
import { race } from "./race.ts";
import type { Player } from "./racers.ts";
import { DecoSprite } from "./road/DecoSprite.ts";
import { RoadSegment } from "./road/RoadSegment.ts";
import { RoadSegmentManager } from "./road/RoadSegmentManager.ts";
import { paintRoadSurface } from "./road/RoadSurface.ts";
import { TarmacDashMap } from "./TarmacDashMap.ts";

/**
 * One object for all paintings, overwritten each time.
 */
const skyPlace = new ImagePlace();

/** Draws the race in its current state, from the sky to the nearest kart. */
export function paintMap(batch: Batch): void {
  const segmentCount = RoadSegmentManager.getInstance().segments.length;
  if (segmentCount === 0) return;
  const base = RoadSegmentManager.findSegment(TarmacDashMap.position);
  // On a road shorter than the draw distance this stops before the base segment comes round again.
  // The loops end at 1, so what stands on the base segment itself is not painted.
  const last = Math.min(TarmacDashMap.drawDistance, segmentCount) - 1;
  DecoSprite.drawnCount = 0;
  paintSky(batch);
  for (let ahead = last; ahead > 0; ahead--) {
    paintDecosBack(batch, RoadSegmentManager.segmentAhead(base, ahead));
  }
  paintRoadSurface(batch, base, race.playerCar?.segment ?? null);
  if (Debug.isDebugActive) paintRaceLines(batch, base, last);
  for (let ahead = last; ahead > 0; ahead--) {
    const segment = RoadSegmentManager.segmentAhead(base, ahead);
    paintDecosFront(batch, segment);
    paintCoins(batch, segment);
    paintObjects(batch, segment);
  }
  for (const projectile of race.projectiles) projectile.paintWarning(batch);
  GameManager.tools?.addGameplayAttribute("SpritesDrawn", DecoSprite.drawnCount);
}

function paintSky(batch: Batch) {
  const { sky } = SharedAssets;
  if (!sky) return;
  const { screenWidth, screenHeight } = GameManager;
  // Halves and rounds down. A sky wider than the screen gets a negative x and loses as much on
  // both sides: (1280 - 1400) >> 1 is -60.
  skyPlace.x = (screenWidth - sky.width) >> 1;
  skyPlace.y = (screenHeight - sky.height) >> 1;
  Bitmap.drawBitmapAt(batch, sky, skyPlace);
}

/** Draws the five lanes, for developers. */
function paintRaceLines(batch: Batch, base: RoadSegment, last: number) {
  for (let ahead = 1; ahead <= last; ahead++) {
    const { near, raceLine } = RoadSegmentManager.segmentAhead(base, ahead);
    for (const { x } of raceLine) Bitmap.drawPoint(batch, near.screenX + near.screenWidth * x, near.screenY);
  }
}

function paintDecosBack(batch: Batch, segment: RoadSegment) {
  const { decos } = segment;
  for (const deco of decos) deco.paintBack(batch, segment);
}

function paintDecosFront(batch: Batch, segment: RoadSegment) {
  const { decos } = segment;
  for (const deco of decos) deco.paintFront(batch, segment);
}

function paintCoins(batch: Batch, { coins }: RoadSegment) {
  for (const coin of coins) coin.paint(batch, Point.ZERO);
}

function paintObjects(batch: Batch, segment: RoadSegment) {
  const player = race.playerCar;
  const { objects } = segment;
  for (let index = 0; index < objects.length; index++) {
    const object = objects[index]!;
    // A rival skipped here must be painted by `paintPlayerAmongRivals`, so both have to use the
    // same test.
    if (!(object instanceof AICar) || !isDrawnWithPlayer(object)) object.paint(batch, Point.ZERO);
  }
  if (player?.segment === segment) paintPlayerAmongRivals(batch, player);
  VFX.paintEffects(segment, batch);
}

/**
 * True for rivals close behind the player. They are drawn together with him: they are only sometimes on his segment, so
 * they would flicker between before and behind him if they were drawn with their own.
 */
function isDrawnWithPlayer(rival: AICar): boolean {
  return wouldHidePlayer(rival) || (rival.behindPlayer > 0 && rival.behindPlayer < RoadSegment.segmentLength);
}

/**
 * Such a rival is nearer to the camera and would cover the player, so he is painted first. The
 * distance that counts depends on whether the rival is in the air. Rivals level with the player or
 * ahead give false.
 */
function wouldHidePlayer({ behindPlayer, height }: AICar): boolean {
  return behindPlayer > 0 && behindPlayer < (height > 0 ? HELD_DOWN : ALONGSIDE);
}

function paintPlayerAmongRivals(batch: Batch, player: Player) {
  for (let index = 0; index < race.aiRacers.length; index++) {
    const rival = race.aiRacers[index]!;
    if (wouldHidePlayer(rival)) rival.paintOnRoad(batch);
  }
  player.paintOnRoad(batch);
  // The other rivals close behind come after the player and may overlap him. The two conditions
  // exclude each other, so no rival is painted twice.
  for (let index = 0; index < race.aiRacers.length; index++) {
    const rival = race.aiRacers[index]!;
    if (isDrawnWithPlayer(rival) && !wouldHidePlayer(rival)) rival.paintOnRoad(batch);
  }
}
