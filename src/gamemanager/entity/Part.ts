/**
 * A part of one object of a level, which has fields of its own. When the object is reset, its parts are reset, too: see
 * `FirstState`.
 */
export abstract class Part {
  /** Runs after the fields got back their first values. Override it to reset anything outside the fields. */
  comeBack(): void {}
}
