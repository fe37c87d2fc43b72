/*
 * Applies the rules for finished files, and needs the files of all makers at once, because some
 * rules reach across them: a figure may only name a sound that was made, and no two sounds may
 * share a number. The sounds are therefore collected before any file is checked.
 */
import { type BuiltFile, readAsset, typeOf } from "../assetFile.ts";
import { idOf } from "../skeleton/checkSkeleton.ts";
import { checkFigure } from "./checkFigure.ts";
import { checkFont } from "./checkFont.ts";

/** The files with the rules. If one changes, all finished files are checked again. */
export const RULES = ["checkFinished", "checkFigure", "checkFont"].map(
  (name) => `tools/assets/checks/${name}.ts`,
);

const FONT = /^(fonts|donotdelete)\/.*\.sprites$/;
/**
 * Turns "audio/Aa.mp3" into "audio/Aa", the form in which checkFigure looks up the sounds that
 * animations name.
 */
const soundName = (path: string) => path.replace(/\.\w+$/, "");

/** Checks the finished skeletons, fonts and sounds. Returns one line for each mistake. */
export function checkFinished(
  makers: readonly (readonly [source: string, files: readonly BuiltFile[]])[],
): string[] {
  const files = makers.flatMap(([source, own]) => own.map((file) => ({ source, ...file })));
  const sounds = new Set(
    files.filter(({ path }) => typeOf(path).kind === "a").map(({ path }) => soundName(path)),
  );
  // Of two names with the same number the later one stays in the map. So only the earlier one is
  // reported, with the later as its rival.
  const soundOfId = new Map([...sounds].map((name) => [idOf(name), name]));

  const check = (file: BuiltFile): string[] => {
    const { path } = file;
    if (path.endsWith(".skel")) return checkFigure(path, readAsset(file), sounds);
    if (FONT.test(path)) return checkFont(path, readAsset(file).toString());
    if (typeOf(path).kind !== "a") return [];
    const name = soundName(path);
    const rival = soundOfId.get(idOf(name));
    if (name.includes(" ")) return ['Its name mustn\'t contain a space: write "_" instead.'];
    return rival === name
      ? []
      : [`The game gives it the same number as "${rival}": change one of the names.`];
  };
  return files.flatMap((file) =>
    check(file).map((sentence) => `${file.source}: "${file.path}": ${sentence}`),
  );
}
