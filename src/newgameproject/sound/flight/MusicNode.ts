import { TeleportNode } from "../../../gamemanager/camera/TeleportNode.ts";
import type { EntityMapInfo } from "../../../gamemanager/entity/EntityMapInfo.ts";
import type { Cinematic } from "../../../gamemanager/entity/EntityWorld.ts";
import { flag, type Orders, request } from "../../../gamemanager/entity/orders.ts";
import { MapEntityFactory } from "../../../gamemanager/map/MapEntityFactory.ts";
import { GameMode } from "../../levels/GameMode.ts";
import { MusicManager } from "../MusicManager.ts";
import { landMusic } from "./LandMusic.ts";
import { SoundArea, soundAreaSettings } from "./SoundArea.ts";

/** An area of a level with music of its own. */
export class MusicNode extends SoundArea {
  /** The node that changed the music last. It plays again if the player restarts at a checkpoint. */
  static lastPlayedName = "";

  private readonly playsSuddenly: boolean;

  constructor(record: EntityMapInfo) {
    super(record);
    this.playsSuddenly = record.read(soundAreaSettings).playSuddenly || this.file.includes("bossFight");
  }

  override update(): void {
    if (!this.started && this.isEntered()) this.play();
  }

  play(): void {
    this.startMusic();
    this.started = true;
    MusicNode.lastPlayedName = this.name;
  }

  private startMusic(): void {
    const { volume, file, loopCount } = this;
    landMusic.makeWay();
    if (this.playsSuddenly) MusicManager.playMusic(volume, file, loopCount);
    else MusicManager.changeTo(volume, file, loopCount);
  }

  static override readonly orders = {
    pause: request(() => MusicManager.fadeOutAndPause()),
    resume: request(() => MusicManager.resumeWithFadeIn()),
    playMusic: flag((node, isOn) => {
      if (!isOn) MusicManager.fadeOutAndStop();
      else if (!node.started) node.play();
      node.started = isOn;
    }),
  } satisfies Orders<MusicNode>;

  /** Scenes start and stop their music themselves, even if this area has played it before. */
  override onScriptAction(action: string, params: readonly string[], cinematic: Cinematic | null): void {
    if (action === "playMusic") this.startMusic();
    else if (action === "stopMusic") MusicManager.currentTrack?.stop();
    else super.onScriptAction(action, params, cinematic);
  }
}

MapEntityFactory.register({
  type: "MUSICNODE",
  settings: [soundAreaSettings],
  orders: MusicNode.orders,
  create: (_map, description) => new MusicNode(description),
});

/** In Boss Rush, the music ends when a boss is beaten, because each boss has music of his own. */
TeleportNode.onLeave = () => {
  if (GameMode.current?.id === GameMode.BOSS_RUSH) MusicManager.fadeOutAndStop();
};
