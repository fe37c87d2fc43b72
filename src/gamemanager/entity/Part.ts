/**
 * A part of one object of a level, with a state of its own. When the object comes again, its parts begin anew as well:
 * see `FirstState`.
 */
export abstract class Part {
  /** Its fields have their first values again. Whatever lies outside of them follows here. */
  comeBack(): void {}
}
