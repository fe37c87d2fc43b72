import { MenuView } from "./MenuView.ts";

export class ViewCredits extends MenuView {
  constructor() {
    super();
    this.id = 502;
  }
}
