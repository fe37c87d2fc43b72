import { ViewId } from "./ids/ViewId.ts";

/** Views that the way back skips: levels, the views right before them, gun tries and openings. */
const PASSED_VIEWS: readonly number[] = [
  ViewId.PLAY,
  ViewId.LEVEL,
  ViewId.SKIN_SELECT,
  ViewId.GUN_TRY,
  ViewId.OPEN_CRATE,
  ViewId.SPLASH,
  ViewId.TITLE,
];

/** The views through which the player came here. */
export class ViewBackStack {
  static lastPopped = 0;
  private static readonly views: number[] = [];

  /** Remembers the view that the player leaves. When he returns to an earlier view, the views after it are dropped. */
  static push(current: number, next: number): void {
    const { views, lastPopped } = ViewBackStack;
    ViewBackStack.lastPopped = 0;
    if (PASSED_VIEWS.includes(current) || next === current || next === lastPopped) return;
    const place = views.indexOf(current);
    if (place === -1) views.push(current);
    else views.length = place + 1;
  }

  /** Returns the view to go back to, and removes it from the list. */
  static pop(): number {
    const view = ViewBackStack.views.pop();
    if (view === undefined) return ViewId.MAIN_MENU;
    ViewBackStack.lastPopped = view;
    return view;
  }

  /** Drops these views, so that the way back skips them. */
  static remove(passed: readonly number[]): void {
    const { views } = ViewBackStack;
    const rest = views.filter((view) => !passed.includes(view));
    views.splice(0, views.length, ...rest);
  }

  static clear(): void {
    ViewBackStack.views.length = 0;
  }
}
