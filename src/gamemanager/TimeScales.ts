import { registerStatics } from "../platform/StaticLifecycle.ts";

/** How fast time runs, for slow motion. The player may keep a speed of its own. */
export class TimeScales {
  static worldTimeScale = 1;
  static playerTimeScale = 1;
}

registerStatics({
  name: "TimeScales",
  phase: "level",
  place: 0,
  _initStatic: () => {
    TimeScales.worldTimeScale = 1;
    TimeScales.playerTimeScale = 1;
  },
});
