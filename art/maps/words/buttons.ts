import { mistake } from "../../../tools/assets/mistake.ts";
import { type Figure, type Font, pictureOf, type Texture } from "./assets.ts";
import { collider } from "./ground.ts";
import { type Finished, type Looks, type Place, type Settings, type Thing, thing } from "./Thing.ts";

/** What a button can set in motion. */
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

/** `act("changeView", "lastView")`, `act("playCinematic", curtain)`. Things stand for their names. */
export const act = (deed: Deed, ...words: Action["words"]): Action => ({ deed, words });

type Actions = readonly Action[] | undefined;

const write = (actions: readonly Action[], finished: Finished, comma = ",", arrow = ">"): string =>
  actions
    .map(({ deed, words }) => {
      const written = words.map((word) => {
        if (typeof word !== "object") return String(word);
        // What lies within another action has signs of its own.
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
  /** Conditions of the menus, with "|" between them. */
  readonly hideCondition?: string;
  readonly showLockCondition?: string;
  readonly reasonForLock?: string;
  readonly titleForLock?: string;
  /** What it is about: item, level and currency, with "|" between them; for a toggle, its condition. */
  readonly data?: string;
  readonly blackLayer?: boolean;
  readonly checkLock?: string;
  readonly checkCount?: string;
  readonly soundToPlay?: number;
  readonly isBackKey?: true;
  readonly onText?: Thing;
  readonly offText?: Thing;
  readonly attachedEntity?: Thing;
  /** Where the keys go on to when it was chosen. */
  readonly leadsTo?: Thing | string;
  /** Where they go when it vanishes under them. */
  readonly standIn?: string;
  /** Keys walk sideways only within a row, and come into it from above and below. */
  readonly row?: string;
  /** Keys walk up and down in a column, or to what stands in none, but into no other column. */
  readonly column?: string;
  readonly lockImage?: Thing;
  readonly noClickLock?: Thing;
  readonly forceOnImage?: Thing;
  readonly forceOffImage?: Thing;
  readonly parent?: Thing;
};

interface Warning {
  /** "title|message": told first to whoever has too weak guns for the flight that he has chosen. */
  readonly askUser?: string;
}

interface Sale {
  /** A click takes money without a question. A finger or mouse can't do that before the player has seen the price. */
  readonly sells?: true;
}

/** A button can be pressed where its picture is. */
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
  settings: ButtonSettings & Warning & Sale = {},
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
  /** A click can't switch it off. */
  readonly restrictOff?: true;
  /** Why it is locked. Other buttons say that with `titleForLock` and `reasonForLock`. */
  readonly noClickMsg?: string;
  /** While it is on, only buttons on the board of this name can be chosen, and what lies higher. */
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

/** Its figure has "entry", "clicked", "idle" and "exit", and a "boundingbox" where it can be pressed. */
export const animatedButton = (
  figure: Figure,
  place: Place,
  {
    onClickActions,
    ...settings
  }: ButtonSettings &
    Warning & {
      readonly onClickActions?: Actions;
      /** A stall of the shop; its `data` is the number of the view with its shelf. */
      readonly shopCategory?: true;
    } = {},
): Thing =>
  thing(
    { type: "GUI_BUTTON_ANIMATED", kind: "animatedButton", place, figure },
    { ...withActions(settings), onClickActions: written(onClickActions) },
  );

interface StateLook {
  readonly look: readonly [pressed: Texture, released: Texture];
  /** Lies over the picture while the state is shown. */
  readonly text?: Thing;
}

/** What a button with several states is for; its file in `jsonFiles/` says what a click does in each of them. */
type StatesKind = "upgrades" | "confirmationButton" | "purchaseAndUnlock" | "equip";

/** Shows the state that fits what can be done with an item, and hides while there is none. `data` names the item. */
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

/** A row of cards that a finger pushes along. Its pictures: the frame of the chosen card, a locked card, ... */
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

/** Shows a value of the menus: frame, background and filling; a fourth picture is for what an upgrade would add. */
export const bar = (
  pictures: readonly [frame: Texture, background: Texture, filling: Texture, upgrade?: Texture],
  place: Place,
  settings: Looks & { readonly data: string; readonly hideCondition?: string; readonly parent?: Thing },
): Thing =>
  thing(
    { type: "GUI_BAR", kind: "bar", place, textures: pictures.filter((picture) => picture !== undefined) },
    settings,
  );
