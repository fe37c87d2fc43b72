import { BoxObject } from "./BoxObject.ts";

/** Only waits for orders, or to be asked: it takes no step and meets nobody. */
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
