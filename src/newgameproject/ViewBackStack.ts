import { ViewId } from "./ids/ViewId.ts";

/** Levels, what comes right before them, practice ranges and openings: the way back never leads into one. */
const PASSED_VIEWS: readonly number[] = [
  ViewId.PLAY,
  ViewId.LEVEL,
  ViewId.SKIN_SELECT,
  ViewId.GUN_TRY,
  ViewId.OPEN_CRATE,
  ViewId.SPLASH,
  ViewId.TITLE,
];

/** The views that the player came through. */
export class ViewBackStack {
  static lastPopped = 0;
  private static readonly views: number[] = [];

  /** Notes the view that is left. Who returns to a view takes back the way from there. */
  static push(current: number, next: number): void {
    const { views, lastPopped } = ViewBackStack;
    ViewBackStack.lastPopped = 0;
    if (PASSED_VIEWS.includes(current) || next === current || next === lastPopped) return;
    const place = views.indexOf(current);
    if (place === -1) views.push(current);
    else views.length = place + 1;
  }

  /** The view to go back to. */
  static pop(): number {
    const view = ViewBackStack.views.pop();
    if (view === undefined) return ViewId.MAIN_MENU;
    ViewBackStack.lastPopped = view;
    return view;
  }

  /** The way back passes these by. */
  static remove(passed: readonly number[]): void {
    const { views } = ViewBackStack;
    const rest = views.filter((view) => !passed.includes(view));
    views.splice(0, views.length, ...rest);
  }

  static clear(): void {
    ViewBackStack.views.length = 0;
  }
}
