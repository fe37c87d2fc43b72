import { type FontDescription, file, font, type Picture, type Product } from "../workshop.ts";

/**
 * A font that stays sharp on a large screen. It is stored `density` times as large as the game draws it, and a note in
 * its folder tells the game so.
 */
export function fineFont(path: string, density: number, description: FontDescription): Product[] {
  const { capitals, outline = 0, spacing = 0, signs = {}, paint } = description;
  const finer = ([name, sign]: [string, Picture]) => [name, { ...sign, density }] as const;
  return [
    font(path, {
      ...description,
      capitals: capitals * density,
      outline: outline * density,
      spacing: spacing * density,
      signs: Object.fromEntries(Object.entries(signs).map(finer)),
      paint(context, letter) {
        context.font = context.font.replace(/[\d.]+(?=px)/, (size) => String(Number(size) / density));
        context.scale(density, density);
        paint?.(context, letter);
      },
    }),
    file(`${path}.density`, () => String(density)),
  ];
}
