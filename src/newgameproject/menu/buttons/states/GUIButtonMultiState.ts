import type { EntityMapInfo } from "../../../../gamemanager/entity/EntityMapInfo.ts";
import type { Point } from "../../../../gamemanager/geometry/Point.ts";
import type { PolygonMap } from "../../../../gamemanager/map/PolygonMap.ts";
import { Utility } from "../../../../gamemanager/Utility.ts";
import type { Batch } from "../../../../platform/graphics/Batch.ts";
import { readButtonStates } from "../../../configuration.ts";
import { GuiEvent } from "../../../ids/GuiEvent.ts";
import { ShopOffer } from "../../ShopOffer.ts";
import { GUIButtonAbstract } from "../GUIButtonAbstract.ts";
import { chooseStateFromStatus, isSettled } from "./chooseStateFromStatus.ts";
import { GUIButtonState } from "./GUIButtonState.ts";
import { GUIButtonStateToggle } from "./GUIButtonStateToggle.ts";

/** Steps between two updates, because money arrives and builds end while the player watches. */
const PERIOD = 15;

/**
 * A button that offers what the player can do with an item at the moment. It hides when there is nothing to do. A plain
 * button without an item stays as it is.
 */
export class GUIButtonMultiState extends GUIButtonAbstract {
  offer: ShopOffer;
  /**
   * True for a button beside another one that sells the same item for the other currency. It hides when money can't
   * change anything, because the other button says that.
   */
  isTwin = false;
  /** True if the button has states of its own for things that take time to build. */
  protected readonly hasBuildStates: boolean = false;
  private readonly states: readonly GUIButtonState[];
  private current: GUIButtonState | null = null;

  constructor(map: PolygonMap, record: EntityMapInfo, typeId: number) {
    super(record, typeId);
    this.offer = new ShopOffer(this.dataText);
    this.states = readStates(map, record);
    this.delayedUpdatePeriod = PERIOD;
  }

  /** Path of the file with the actions of its states, or null if the button only shows something. */
  protected getStatesJsonPath(): string | null {
    return null;
  }

  protected chooseState(): string | null {
    const { item, index, currency, isValid } = this.offer;
    if (isValid && this.isTwin && isSettled(item, index, currency)) return null;
    if (isValid) return chooseStateFromStatus(item, index, currency, this.hasBuildStates);
    const isPlain = !this.mapInfo?.has("subType");
    return isPlain ? ((this.current ?? this.states[0])?.name ?? null) : null;
  }

  protected hasState(name: string): boolean {
    return this.states.some((state) => state.name === name);
  }

  override readOffer(): ShopOffer {
    return this.offer;
  }

  override initializeEntity(): void {
    super.initializeEntity();
    const path = this.mapInfo?.attributes.get("jsonPath") ?? this.getStatesJsonPath();
    const actions = new Map(path === null ? null : readButtonStates(path));
    for (const state of this.states) state.initialize(this, actions.get(state.name) ?? null);
    this.refresh();
  }

  refresh(): void {
    this.setButtonState(this.chooseState());
  }

  /** Shows the price. Some kinds of buttons begin with an invitation instead. */
  showPrice(): void {
    this.refresh();
  }

  /** Adds a second button for the other currency, if this kind of button can have one. */
  split(): void {}

  setButtonState(name: string | null): void {
    const state = this.states.find((candidate) => candidate.name === name) ?? null;
    if (state !== this.current) this.current?.deselectState();
    this.current = state;
    this.updateButtonState();
  }

  override onMapEvent(event: number): void {
    if (event === GuiEvent.REFRESH || event === GuiEvent.PLAYER_CHANGED) this.refresh();
  }

  override delayedUpdate(): void {
    this.refresh();
  }

  /** True while there is nothing to do, so the button can't be seen. */
  get isEmpty(): boolean {
    return this.current === null;
  }

  /** Updates the texts of the current state last, because several states may share a text. */
  protected override updateButtonState(): void {
    const { states, current } = this;
    for (const state of states) if (state !== current) state.updateStateTexts(this, false);
    current?.updateStateTexts(this, !this.hidden);
  }

  protected override isCovered(): boolean {
    return this.isEmpty || super.isCovered();
  }

  override onPointerPressed(): void {
    if (!this.hidden && !this.isClickStopped) this.current?.selectState();
  }

  override onPointerReleased(): void {
    const { current } = this;
    if (!current || this.hidden || this.isClickStopped) return;
    current.deselectState();
    this.playClick();
    current.clickState(this);
  }

  override onDeselect(): void {
    this.current?.deselectState();
  }

  override paintOverlayImage(batch: Batch, camera: Point): void {
    const image = this.current?.image;
    if (image) this.paintImage(batch, camera, image);
  }
}

/** Reads the looks of all states, as in "canBuild=pressedPicture,picture,pressedText,text;...". */
function readStates(map: PolygonMap, record: EntityMapInfo): readonly GUIButtonState[] {
  const find = (picture: string) => (picture ? map.resources.getTexture(picture, record.mapPath) : null);
  const entries = record.entry?.get("textureAndTextObjects")?.split(";").filter(Boolean) ?? [];
  return entries.map((entry) => {
    const [name = "", looks = ""] = entry.split("=");
    const [pressed = "", released = "", pressedText = "", text = ""] = looks.split(",");
    const State = Utility.containsIgnoreCase(name, "toggle") ? GUIButtonStateToggle : GUIButtonState;
    return new State(name, {
      pressedImage: find(pressed),
      image: find(released),
      pressedText,
      text,
    });
  });
}
