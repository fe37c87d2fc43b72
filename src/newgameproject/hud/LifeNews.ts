import { tellNews } from "../flight/flightNews.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";

/** Who falls and flies on at once is told what that has cost him. */
export class LifeNews {
  private lives = PlayerProfile.lives;

  update(): void {
    const { lives } = PlayerProfile;
    if (lives < this.lives) tellNews(lives > 0 ? `A new plane! ${lives} left` : "Your last plane!");
    this.lives = lives;
  }
}
