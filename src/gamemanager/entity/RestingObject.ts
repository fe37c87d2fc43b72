import { BoxObject } from "./BoxObject.ts";

/** An object that only waits for orders or questions. It is never updated and touches nothing. */
export abstract class RestingObject extends BoxObject {
  override shouldUpdateObject(): boolean {
    return false;
  }
  override canRest(): boolean {
    return true;
  }
  override shouldAddGameObjectToCell(): boolean {
    return false;
  }
}
