/*
 * A menu view that sets nothing but its id, 505.
 */
import { MenuView } from "../newgameproject/views/MenuView.ts";

export class ViewLevelSelectWimbrel extends MenuView {
  constructor() {
    super();
    this.id = 505;
  }
}
