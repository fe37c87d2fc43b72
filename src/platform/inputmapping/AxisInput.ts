const FIRST_CODE = 8000;

/**
 * Inputs that exclude each other. The first of each row is related to all others of the row: a direction to its
 * opposite, a centre to the directions away from it.
 */
const RELATED = [
  ["D-Left", "D-Right"],
  ["D-Up", "D-Down"],
  ["LS-Left", "LS-Right"],
  ["LS-Up", "LS-Down"],
  ["RS-Left", "RS-Right"],
  ["RS-Up", "RS-Down"],
  ["LT", "LT-Release"],
  ["RT", "RT-Release"],
  ["D-Center", "D-Left", "D-Right", "D-Up", "D-Down"],
  ["LS-Center1", "LS-Left", "LS-Right"],
  ["LS-Center2", "LS-Up", "LS-Down"],
  ["RS-Center1", "RS-Left", "RS-Right"],
  ["RS-Center2", "RS-Up", "RS-Down"],
];

/** An input of a pad that isn't a button: a direction of a stick or of the D-pad, or a trigger. */
export class AxisInput {
  static readonly values: readonly AxisInput[] = [
    ["LEFT_STICK_LEFT", "LS-Left"],
    ["LEFT_STICK_RIGHT", "LS-Right"],
    ["LEFT_STICK_UP", "LS-Up"],
    ["LEFT_STICK_DOWN", "LS-Down"],
    ["LEFT_STICK_HORIZ_CENTER", "LS-Center1"],
    ["LEFT_STICK_VERT_CENTER", "LS-Center2"],
    ["RIGHT_STICK_LEFT", "RS-Left"],
    ["RIGHT_STICK_RIGHT", "RS-Right"],
    ["RIGHT_STICK_UP", "RS-Up"],
    ["RIGHT_STICK_DOWN", "RS-Down"],
    ["RIGHT_STICK_HORIZ_CENTER", "RS-Center1"],
    ["RIGHT_STICK_VERT_CENTER", "RS-Center2"],
    ["DPAD_RIGHT", "D-Right"],
    ["DPAD_LEFT", "D-Left"],
    ["DPAD_UP", "D-Up"],
    ["DPAD_DOWN", "D-Down"],
    ["DPAD_CENTER", "D-Center"],
    ["LEFT_TRIGGER_PRESSED", "LT"],
    ["RIGHT_TRIGGER_PRESSED", "RT"],
    ["RIGHT_TRIGGER_RELEASED", "RT-Release"],
    ["LEFT_TRIGGER_RELEASED", "LT-Release"],
  ].map(([name = "", text = ""], index) => new AxisInput(name, FIRST_CODE + index, text));

  readonly related: AxisInput[] = [];

  private constructor(
    readonly name: string,
    readonly code: number,
    private readonly text: string,
  ) {}

  static codeForText(text: string): number {
    return AxisInput.values.find((input) => input.text === text)?.code ?? -1;
  }

  static textForCode(code: number): string {
    return AxisInput.values.find((input) => input.code === code)?.text ?? "";
  }

  toString(): string {
    return this.text;
  }
}

for (const [first, ...others] of RELATED) {
  const member = AxisInput.values.find((input) => String(input) === first);
  for (const other of AxisInput.values) {
    if (!member || !others.includes(String(other))) continue;
    member.related.push(other);
    other.related.push(member);
  }
}
