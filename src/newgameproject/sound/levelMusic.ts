import { NumberPool } from "../../gamemanager/NumberPool.ts";
import { MusicManager } from "./MusicManager.ts";

const tracks = new NumberPool([1, 2, 3, 4, 5, 6, 7, 8]);

/** Plays the tune of a level. Without a path, it chooses one at random, and none repeats before all have played. */
export function playLevelMusic(path = `audio/music/levelMusic${tracks.getNext()}.ogg`): void {
  MusicManager.playWithFadeIn(1, path, -1);
}
