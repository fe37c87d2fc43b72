/*
 * Runs the waves of a map in rounds. The activation order begins a round by fixing the order of
 * the waves, and the manager's steps then drive the current wave until its end is reported through
 * setNextWaveDelay. A timer fills the gap, and when it runs out, done moves on and picks the next
 * wave. Once no wave is left, the manager either tells its owner and leaves the map, or sets
 * everything back for another round, at once or after a new activation.
 */
import { CameraController } from "../../gamemanager/camera/CameraController.ts";
import { BoxObject } from "../../gamemanager/entity/BoxObject.ts";
import { ConfigrationAttributes } from "../../gamemanager/entity/ConfigrationAttributes.ts";
import type { EntityMapInfo } from "../../gamemanager/entity/EntityMapInfo.ts";
import { level } from "../../gamemanager/entity/EntityWorld.ts";
import { amount, flag, type Orders, request, strictFlag } from "../../gamemanager/entity/orders.ts";
import { NumberPool } from "../../gamemanager/NumberPool.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import { ExternalEvent } from "../ids/ExternalEvent.ts";
import { FlightObjectType } from "../ids/FlightObjectType.ts";
import { GameMode } from "../levels/GameMode.ts";
import { PlayerQuery } from "../player/PlayerQuery.ts";
import { ShellHooks } from "../ShellHooks.ts";
import type { Wave } from "./Wave.ts";
import type { WaveManagerSpawnPoint } from "./WaveManagerSpawnPoint.ts";
import { drawPause, waveManagerSettings } from "./waveSettings.ts";

const DRAWN_BY_MANAGER = -1;

const kind = new ConfigrationAttributes("Configs/GameObjects/WaveManager.csv");

/** Starts its waves one after the other, once a switch has activated it. */
export class WaveManager extends BoxObject {
  readonly waves: Wave[] = [];
  readonly spawnPoints: WaveManagerSpawnPoint[] = [];
  private readonly settings: ReturnType<typeof waveManagerSettings.read>;
  private readonly nextWaveTimer = new Timer(0);
  private isActive = false;
  private isPaused = false;
  private order: readonly Wave[] = [];
  /** How many waves of this round are over. */
  private done: number;
  private current: Wave | null = null;
  /** The hit points of all members are multiplied by this. */
  toughness = 1;

  constructor(record: EntityMapInfo) {
    super(FlightObjectType.WAVE_MANAGER, record);
    this.settings = record.read(waveManagerSettings, kind.texts);
    // Serves as an index into order, so startWaveAt=3 gives 2 and passes over the first two waves
    // in sorted order, whatever their numbers are. endRound sets it to 0, so later rounds begin
    // with the first wave.
    this.done = this.settings.isSequence ? this.settings.startWaveAt - 1 : 0;
  }

  get repeatsOneWave(): boolean {
    return this.settings.isLoop && this.waves.length === 1;
  }

  get comesAgain(): boolean {
    return this.settings.isLoop || this.settings.isActivatedFormWaveSwitch;
  }

  override update(): void {
    if (!this.isActive || this.isPaused) return;
    this.current?.setDeltaTime(this.timeScale);
    this.current?.update();
    if (!this.nextWaveTimer.update(1)) return;
    // Comes before startNextWave, so that it can't cancel a delay that is set while the next wave
    // starts.
    this.nextWaveTimer.deactivate();
    this.done++;
    this.startNextWave();
  }

  /** True if the settings allow this manager in the current mission. Otherwise, none of its members appear. */
  get isOfThisMission(): boolean {
    const { areas, steps, modes } = this.settings;
    // Outside side missions, area 1 and step 1 are assumed, so a manager with areas=2,3 stays out
    // there.
    const { area, step } = ShellHooks.getSideMissionRules() ?? { area: 1, step: 1 };
    const isAmong = (allowed: readonly number[], number = 0) =>
      allowed.length === 0 || allowed.includes(number);
    // Without a current mode the id is undefined and becomes 0, so a list of modes that lacks 0
    // rules the manager out.
    return isAmong(areas, area) && isAmong(steps, step) && isAmong(modes, GameMode.current?.id);
  }

  private begin(): void {
    // A second activation during a round is ignored, and so it doesn't lift a pause either.
    if (this.isActive || this.shouldRemove() || !this.isOfThisMission) return;
    this.isActive = true;
    this.isPaused = false;
    this.sortWaves();
    this.startNextWave();
  }

  private sortWaves(): void {
    const pool = new NumberPool(this.waves, false);
    this.order = this.settings.isSequence
      ? [...this.waves].sort((a, b) => a.settings.waveNumber - b.settings.waveNumber)
      : this.waves.map((wave) => pool.getNext() ?? wave);
  }

  private startNextWave(): void {
    const next = this.order[this.done];
    if (next) {
      this.current = next;
      next.start();
    } else this.endRound();
  }

  /** Called when the current wave has ended. Waits, then starts the next one. */
  setNextWaveDelay(): void {
    const { delayForNextWave } = this.current?.settings ?? { delayForNextWave: 0 };
    this.current = null;
    this.nextWaveTimer.setTime(
      delayForNextWave === DRAWN_BY_MANAGER
        ? drawPause(this.settings.intervalBetweenTwoWaves)
        : delayForNextWave,
    );
    this.nextWaveTimer.activate();
  }

  rest(): void {
    // done stays as it is, so a later activation goes on from the same index in a newly built
    // order.
    this.isActive = false;
  }

  private endRound(): void {
    const { isLoop, isActivatedFormWaveSwitch } = this.settings;
    if (!isLoop && !isActivatedFormWaveSwitch) {
      this.finish();
      return;
    }
    this.done = 0;
    // The growth compounds: with hpGrowth=0.2, the factor goes from 1 to 1.2 and then to 1.44.
    this.toughness *= 1 + this.settings.hpGrowth;
    for (const wave of this.waves) wave.resetForLoop();
    this.isActive = isLoop;
    // With no waves, startNextWave would come straight back here and recurse without end.
    if (!isLoop || this.waves.length === 0) return;
    this.sortWaves();
    this.startNextWave();
  }

  private finish(): void {
    // Switches can still reach a manager that was stopped.
    if (this.shouldRemove()) return;
    this.isActive = false;
    CameraController.cameraLocked = false;
    const owner = level.current?.entityByName(this.settings.belongsTo ?? "");
    owner?.onExternalEvent(ExternalEvent.RELEASED_BY_WAVE, this);
    this.setRemove(true);
  }

  /**
   * Turning activation off isn't a pause: it ends the manager for good and tells its owner, even
   * in the middle of a wave.
   */
  static override readonly orders = {
    activation: strictFlag((manager, isOn) => (isOn ? manager.begin() : manager.finish())),
    pause: request((manager) => {
      // update then returns early, which freezes the current wave as well as the wait for the next
      // one.
      manager.isPaused = true;
    }),
    resume: request((manager) => {
      manager.isPaused = false;
    }),
    scale: amount((manager, scale) => manager.setScale(scale)),
    rotation: amount((manager, rotation) => {
      manager.rotation = rotation;
    }),
    lockScreenAndPlayer: flag((_manager, isOn) => {
      CameraController.cameraLocked = isOn;
      PlayerQuery.current?.setClampToCameraX(isOn);
    }),
  } satisfies Orders<WaveManager>;

  /**
   * The waves must go on even if the manager's own place is far from the screen.
   */
  override shouldUpdateObject(): boolean {
    return true;
  }
  override shouldAddGameObjectToCell(): boolean {
    return false;
  }
  override shouldRemoveFromGrid(): boolean {
    return false;
  }
}
