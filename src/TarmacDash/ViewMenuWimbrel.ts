/*
 * A menu view that sets nothing but its id, 508.
 */
import { MenuView } from "../newgameproject/views/MenuView.ts";

export class ViewMenuWimbrel extends MenuView {
  constructor() {
    super();
    this.id = 508;
  }
}
