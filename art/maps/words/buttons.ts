import { mistake } from "../../../tools/assets/mistake.ts";
import { type Figure, type Font, pictureOf, type Texture } from "./assets.ts";
import { collider } from "./ground.ts";
import { type Finished, type Looks, type Place, type Settings, type Thing, thing } from "./Thing.ts";

/** The actions that a button can start. */
type Deed =
  | "playCinematic"
  | "purchase"
  | "changeView"
  | "exitCurrentViewAndSetView"
  | "equip"
  | "unequip"
  | "changeButtonAction"
  | "askUser"
  | "toggleButtons"
  | "activateWhenOthersOff"
  | "setParent"
  | "breakFromParent"
  | "removeAllChildren"
  | "purchaseButtonClick"
  | "triggerGlobalAction"
  | "showMessage"
  | "playSound"
  | "spiltBuyButton"
  | "insufficientCredits"
  | "stopClick"
  | "mappingButton"
  | "allowClickDisableAction"
  | "hide"
  | "unhide"
  | "pausePlayerTutsSwitch"
  | "openCrate"
  | "custom"
  | "setCurrentControlMapping";

export interface Action {
  readonly deed: Deed;
  readonly words: readonly (string | number | Thing | readonly Action[])[];
}

/**
 * An action of a button: `act("changeView", "lastView")`, `act("playCinematic", curtain)`. Things are written as their
 * names.
 */
export const act = (deed: Deed, ...words: Action["words"]): Action => ({ deed, words });

type Actions = readonly Action[] | undefined;

const write = (actions: readonly Action[], finished: Finished, comma = ",", arrow = ">"): string =>
  actions
    .map(({ deed, words }) => {
      const written = words.map((word) => {
        if (typeof word !== "object") return String(word);
        // An action within another one is written with different signs.
        return "type" in word ? finished.nameOf(word) : write(word, finished, "@", "#");
      });
      return `${deed}${arrow}${written.join(deed === "askUser" ? "^" : "|")}`;
    })
    .join(comma);

const written = (actions: Actions) => actions && ((finished: Finished) => write(actions, finished));

type ButtonSettings = Looks & {
  readonly actions?: Actions;
  readonly cinematicEvent?: Actions;
  readonly cinematicEnd?: Actions;
  readonly priorityCinematicEnd?: Thing;
  /** Names of conditions, separated by "|". While one of them is true, the button is hidden. */
  readonly hideCondition?: string;
  readonly showLockCondition?: string;
  readonly reasonForLock?: string;
  readonly titleForLock?: string;
  /** The item, the level and the currency that the button is about, separated by "|". For a toggle, its condition. */
  readonly data?: string;
  readonly blackLayer?: boolean;
  readonly checkLock?: string;
  readonly checkCount?: string;
  readonly soundToPlay?: number;
  readonly isBackKey?: true;
  /** True if players tap the button fast and often, as an arrow, so that each tap counts. */
  readonly isHammered?: true;
  readonly onText?: Thing;
  readonly offText?: Thing;
  readonly attachedEntity?: Thing;
  /** The button that gets the focus after this one was pressed. */
  readonly leadsTo?: Thing | string;
  /** The button that gets the focus when this one vanishes. */
  readonly standIn?: string;
  /** The left and right keys reach this button only from its own row. Up and down reach it from anywhere. */
  readonly row?: string;
  /** Up and down reach this button only from its own column, or from a button without a column. */
  readonly column?: string;
  readonly lockImage?: Thing;
  readonly noClickLock?: Thing;
  readonly forceOnImage?: Thing;
  readonly forceOffImage?: Thing;
  readonly parent?: Thing;
};

interface Warning {
  /** A question, as "title|message", for a player whose guns are too weak for the flight that he has chosen. */
  readonly askUser?: string;
}

/** The area that can be pressed: the button's picture without the space at its edges. */
function area(picture: Texture): Thing {
  const { air = 0 } = picture;
  const { width, height } = pictureOf(picture);
  const [x, y] = [width / 2 - air, height / 2 - air];
  const box = [-x, -y, x, y] as const;
  return { ...collider([0, 0], box, { belongsTo: ({ owner }) => owner }), kind: "buttonCollider" };
}

const withActions = ({
  actions,
  cinematicEvent,
  cinematicEnd,
  ...settings
}: ButtonSettings): Settings & Looks => ({
  ...settings,
  actions: written(actions),
  cinematicEvent: written(cinematicEvent),
  cinematicEnd: written(cinematicEnd),
});

export const button = (
  pressed: Texture,
  released: Texture,
  place: Place,
  settings: ButtonSettings & Warning = {},
): Thing =>
  thing(
    {
      type: "GUI_BUTTON",
      kind: "button",
      place,
      textures: [pressed, released],
      companions: [area(released)],
    },
    withActions(settings),
  );

type ToggleSettings = Omit<ButtonSettings, "actions" | "titleForLock" | "reasonForLock"> & {
  readonly actionsOn?: Actions;
  readonly actionsOff?: Actions;
  /** The player can't switch it off by pressing it again. */
  readonly restrictOff?: true;
  /** The reason why the toggle is locked. Other buttons use `titleForLock` and `reasonForLock`. */
  readonly noClickMsg?: string;
  /** The name of a board. While the toggle is on, the player can choose only buttons on this board or above it. */
  readonly opensLayer?: string;
  readonly updateCheck?: true;
};

export const toggle = (
  on: Texture,
  off: Texture,
  place: Place,
  { actionsOn, actionsOff, ...settings }: ToggleSettings = {},
): Thing =>
  thing(
    { type: "GUI_TOGGLE_BUTTON", kind: "toggle", place, textures: [on, off], companions: [area(off)] },
    { ...withActions(settings), actionsOn: written(actionsOn), actionsOff: written(actionsOff) },
  );

/**
 * An animated button. Its figure needs "entry", "clicked", "idle" and "exit", and a "boundingbox" where it can be
 * pressed.
 */
export const animatedButton = (
  figure: Figure,
  place: Place,
  {
    onClickActions,
    ...settings
  }: ButtonSettings &
    Warning & {
      readonly onClickActions?: Actions;
      /** True for a stall of the shop. Its `data` is the number of the view with its shelf. */
      readonly shopCategory?: true;
    } = {},
): Thing =>
  thing(
    { type: "GUI_BUTTON_ANIMATED", kind: "animatedButton", place, figure },
    { ...withActions(settings), onClickActions: written(onClickActions) },
  );

interface StateLook {
  readonly look: readonly [pressed: Texture, released: Texture];
  /** A text over the picture while this state is shown. */
  readonly text?: Thing;
}

/** What a button with several states is for. Its file in `jsonFiles/` says what a press does in each state. */
type StatesKind = "upgrades" | "confirmationButton" | "purchaseAndUnlock" | "equip";

/** A button that shows what can be done with an item, and hides if that is nothing. `data` names the item. */
export function multiStateButton(
  subType: StatesKind,
  states: Readonly<Record<string, StateLook>>,
  place: Place,
  settings: ButtonSettings = {},
): Thing {
  const looks = Object.entries(states);
  const [, first] = looks[0] ?? mistake("A button needs at least one state.");
  const write = ({ nameOf }: Finished) =>
    looks
      .map(([name, { look, text }]) => {
        const words = text ? [nameOf(text), nameOf(text)] : [];
        return `${name}=${[...look.map((picture) => picture.name), ...words].join()}`;
      })
      .join(";");
  return thing(
    {
      type: "GUI_MULTISTATEBUTTON",
      kind: "multiStateButton",
      place,
      textures: [...new Set(looks.flatMap(([, { look }]) => look))],
      lines: { textureAndTextObjects: write },
      settings: { subType },
      companions: [area(first.look[1])],
    },
    withActions(settings),
  );
}

/** A row of cards that a finger can scroll. Its pictures are the frame of the chosen card, a locked card, ... */
export const itemRow = (
  pictures: readonly Texture[],
  font: Font,
  place: Place,
  settings: Looks & Pick<ButtonSettings, "blackLayer" | "parent" | "leadsTo"> = {},
): Thing =>
  thing(
    {
      type: "GAMEOBJECT",
      kind: "scrollObjectParent",
      place,
      box: [-10, -10, 10, 10],
      textures: pictures,
      font,
      settings: {},
    },
    { name: "scrollObjectParent", ...settings },
  );

/**
 * A bar that shows a value of the menus. Its pictures are the frame, the background and the filling. A fourth one shows
 * what an upgrade would add.
 */
export const bar = (
  pictures: readonly [frame: Texture, background: Texture, filling: Texture, upgrade?: Texture],
  place: Place,
  settings: Looks & { readonly data: string; readonly hideCondition?: string; readonly parent?: Thing },
): Thing =>
  thing(
    { type: "GUI_BAR", kind: "bar", place, textures: pictures.filter((picture) => picture !== undefined) },
    settings,
  );
