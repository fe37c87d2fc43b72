import { clamp } from "./maths.ts";

/** The dark colour of the outer contour of all sprites. */
export const INK = "#2b1238";

type Triple = [number, number, number];

function channels(colour: string): Triple {
  const hex = colour.slice(1);
  const long = hex.length === 3 ? [...hex].map((digit) => digit + digit).join("") : hex;
  const channel = (from: number) => Number.parseInt(long.slice(from, from + 2), 16) / 255;
  return [channel(0), channel(2), channel(4)];
}

const hexOf = (parts: Triple) =>
  `#${parts
    .map((v) =>
      Math.round(clamp(v) * 255)
        .toString(16)
        .padStart(2, "0"),
    )
    .join("")}`;

const linear = (c: number) => (c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4);
const gamma = (c: number) => (c <= 0.0031308 ? c * 12.92 : 1.055 * c ** (1 / 2.4) - 0.055);

/** Lightness and two colour axes that match the eye (Oklab). Colours that are mixed in them don't get muddy. */
export function toLab(colour: string): Triple {
  const [red, green, blue] = channels(colour);
  const [r, g, b] = [linear(red), linear(green), linear(blue)];
  const l = Math.cbrt(0.4122214708 * r + 0.5363325363 * g + 0.0514459929 * b);
  const m = Math.cbrt(0.2119034982 * r + 0.6806995451 * g + 0.1073969566 * b);
  const s = Math.cbrt(0.0883024619 * r + 0.2817188376 * g + 0.6299787005 * b);
  return [
    0.2104542553 * l + 0.793617785 * m - 0.0040720468 * s,
    1.9779984951 * l - 2.428592205 * m + 0.4505937099 * s,
    0.0259040371 * l + 0.7827717662 * m - 0.808675766 * s,
  ];
}

function fromLab([lightness, a, b]: Triple): string {
  const l = (lightness + 0.3963377774 * a + 0.2158037573 * b) ** 3;
  const m = (lightness - 0.1055613458 * a - 0.0638541728 * b) ** 3;
  const s = (lightness - 0.0894841775 * a - 1.291485548 * b) ** 3;
  return hexOf([
    gamma(Math.max(0, 4.0767416621 * l - 3.3077115913 * m + 0.2309699292 * s)),
    gamma(Math.max(0, -1.2684380046 * l + 2.6097574011 * m - 0.3413193965 * s)),
    gamma(Math.max(0, -0.0041960863 * l - 0.7034186147 * m + 1.707614701 * s)),
  ]);
}

/** How colourful a colour is: about 0 for grey, 0.25 for a pure red. */
export function chroma(colour: string): number {
  const [, a, b] = toLab(colour);
  return Math.hypot(a, b);
}

export function mix(from: string, to: string, t: number): string {
  const [l0, a0, b0] = toLab(from);
  const [l1, a1, b1] = toLab(to);
  return fromLab([l0 + (l1 - l0) * t, a0 + (a1 - a0) * t, b0 + (b1 - b0) * t]);
}

export function alpha(colour: string, opacity: number): string {
  const [r, g, b] = channels(colour).map((v) => Math.round(v * 255));
  return `rgba(${r},${g},${b},${opacity})`;
}

/** Returns the colour that turns `base` into `wanted` when both are multiplied. */
export function quotient(wanted: string, base: string): string {
  const [r, g, b] = channels(wanted);
  const [r0, g0, b0] = channels(base);
  return hexOf([r / Math.max(0.02, r0), g / Math.max(0.02, g0), b / Math.max(0.02, b0)]);
}

/** Turns a hue the short way towards another, by at most `by` degrees. */
function turnHue(hue: number, towards: number, by: number): number {
  const way = ((towards - hue + 540) % 360) - 180;
  return hue + Math.sign(way) * Math.min(Math.abs(way), by);
}

const hueOf = (a: number, b: number) => ((Math.atan2(b, a) * 180) / Math.PI + 360) % 360;

function fromHue(lightness: number, strength: number, hue: number): string {
  const angle = (hue * Math.PI) / 180;
  return fromLab([lightness, strength * Math.cos(angle), strength * Math.sin(angle)]);
}

/**
 * Returns the colour in shade, t from 0 to 1. It stays as strong and turns towards violet the short way: yellow over
 * orange to plum, green over teal to indigo. Mixing it with grey or with a fixed violet would make it muddy.
 */
export function darker(colour: string, t = 0.3): string {
  const [lightness, a, b] = toLab(colour);
  const strength = Math.hypot(a, b);
  const hue = hueOf(a, b);
  const warm = hue < 128 || hue > 330;
  const shaded = turnHue(hue, warm ? 350 : 288, 62 * t * (hue > 70 && hue < 128 ? 1.15 : 0.8));
  const kept = strength * (1 + 0.12 * t) * (1 - 0.3 * t * t) + (strength < 0.06 ? 0.05 * t : 0);
  return fromHue(lightness * (1 - 0.62 * t), kept, strength < 0.03 ? 295 : shaded);
}

/** Returns the colour in full light, t from 0 to 1. It turns towards warm yellow, blues turn towards cyan. */
export function lighter(colour: string, t = 0.3): string {
  const [lightness, a, b] = toLab(colour);
  const hue = hueOf(a, b);
  const lit = turnHue(hue, hue > 165 && hue < 300 ? 200 : 92, 40 * t);
  return fromHue(lightness + (0.985 - lightness) * t * 0.9, Math.hypot(a, b) * (1 - 0.55 * t * t), lit);
}

/** The colour of the line around a part: a dark tone of the part's own colour, never black. */
export const contour = (colour: string, t = 0.74) => mix(darker(colour, 0.9), INK, t * 0.62);
