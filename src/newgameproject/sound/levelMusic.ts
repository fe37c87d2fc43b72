import { NumberPool } from "../../gamemanager/NumberPool.ts";
import { MusicManager } from "./MusicManager.ts";

const tracks = new NumberPool([1, 2, 3, 4, 5, 6, 7, 8]);

/** Another tune for each level, until all have been heard; a level may also name its own. */
export function playLevelMusic(path = `audio/music/levelMusic${tracks.getNext()}.ogg`): void {
  MusicManager.playWithFadeIn(1, path, -1);
}
