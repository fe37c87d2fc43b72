import { MenuView } from "./MenuView.ts";

export class ViewCharacterSelect extends MenuView {
  constructor() {
    super();
    this.id = 532;
  }
}
