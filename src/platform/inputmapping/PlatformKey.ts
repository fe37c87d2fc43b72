/** The platform's own key codes. They are lower than the game's codes. */
const NAMED_KEYS: readonly (readonly [code: number, browserCode: string, name: string])[] = [
  [4, "BrowserBack", "Back"],
  [19, "ArrowUp", "Up"],
  [20, "ArrowDown", "Down"],
  [21, "ArrowLeft", "Left"],
  [22, "ArrowRight", "Right"],
  [24, "AudioVolumeUp", "Volume Up"],
  [25, "AudioVolumeDown", "Volume Down"],
  [59, "ShiftLeft", "L-Shift"],
  [60, "ShiftRight", "R-Shift"],
  [61, "Tab", "Tab"],
  [62, "Space", "Space"],
  [66, "Enter", "Enter"],
  [66, "NumpadEnter", "Enter"],
  [67, "Backspace", "Backspace"],
  [92, "PageUp", "Page Up"],
  [93, "PageDown", "Page Down"],
  [111, "Escape", "Escape"],
  [129, "ControlLeft", "L-Ctrl"],
  [130, "ControlRight", "R-Ctrl"],
  [141, "F11", "F11"],
];

const FIRST_DIGIT = 7;
const FIRST_LETTER = 29;

const codes = new Map<string, number>();
const names = new Map<number, string>();

function add(code: number, browserCode: string, name: string): void {
  codes.set(browserCode, code);
  names.set(code, name);
}

for (const [code, browserCode, name] of NAMED_KEYS) add(code, browserCode, name);
for (let digit = 0; digit <= 9; digit++) add(FIRST_DIGIT + digit, `Digit${digit}`, String(digit));
for (let index = 0; index < 26; index++) {
  const letter = String.fromCharCode(65 + index);
  add(FIRST_LETTER + index, `Key${letter}`, letter);
}

export const PlatformKey = {
  BACK: 4,
  UP: 19,
  DOWN: 20,
  LEFT: 21,
  RIGHT: 22,
  VOLUME_UP: 24,
  VOLUME_DOWN: 25,
  A: 29,
  C: 31,
  D: 32,
  E: 33,
  F: 34,
  G: 35,
  L: 40,
  O: 43,
  Q: 45,
  S: 47,
  V: 50,
  W: 51,
  X: 52,
  Z: 54,
  L_SHIFT: 59,
  TAB: 61,
  SPACE: 62,
  ENTER: 66,
  BACKSPACE: 67,
  PAGE_UP: 92,
  PAGE_DOWN: 93,
  ESCAPE: 111,
  L_CTRL: 129,
  F11: 141,

  /** Returns the code of a key by its place on the keyboard, or null if the game doesn't use it. */
  fromBrowser(browserCode: string): number | null {
    return codes.get(browserCode) ?? null;
  },

  nameOf(code: number): string {
    return names.get(code) ?? "";
  },

  /** True for keys that don't show which device the player plays with. */
  isSystemKey(code: number): boolean {
    return code === PlatformKey.BACK || code === PlatformKey.VOLUME_UP || code === PlatformKey.VOLUME_DOWN;
  },
} as const;
