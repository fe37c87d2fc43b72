/*
 * Celebrates the pending ranks one after another, driven by animations: the end of one, reported
 * to onAnimationComplete, starts the next step. The bar fills, the badge changes, the news can be
 * read for a while, then the rewards and the claim key appear. A press pays the rewards and leads
 * to the remaining ones, to the next rank or to the end, where onClosed is called. The saved list
 * of pending ranks decides what is still to be paid, while the fields here just describe what is
 * on view.
 */
import { CollisionSkeleton } from "../../gamemanager/collisions/CollisionSkeleton.ts";
import { makeFigure, needBone, paintFigure } from "../../gamemanager/gui/figures.ts";
import { Timer } from "../../gamemanager/Timer.ts";
import type { Batch } from "../../platform/graphics/Batch.ts";
import { Bitmap } from "../../platform/graphics/Bitmap.ts";
import { PlatformService } from "../../platform/page/PlatformService.ts";
import type { AnimationEventListener } from "../../skeletal/AnimationEventListener.ts";
import type { Skeleton } from "../../skeletal/Skeleton.ts";
import { SkeletonResources } from "../../skeletal/SkeletonResources.ts";
import { loadFont } from "../assets/looseLoading.ts";
import { Area } from "../levels/Area.ts";
import { listOpenedModes } from "../levels/openingRanks.ts";
import { PlayerProfile } from "../profile/PlayerProfile.ts";
import { PlayerRankInfo } from "../profile/PlayerRankInfo.ts";
import { giveRewardByName } from "../profile/rewards.ts";
import { getStoreItemImage } from "../shop/hangar/goodPictures.ts";
import { InformationUnit } from "../shop/InformationUnit.ts";
import { guiSound } from "../sound/guiSounds.ts";
import { SoundRegistry } from "../sound/SoundRegistry.ts";
import { RankUpLights } from "./RankUpLights.ts";

const PLACE = { x: 620.8, y: 302.4 } as const;
/**
 * Share of the bar added per update, so a full bar takes 100 updates.
 */
const FILLING = 0.01;
const SECONDS_TO_READ = 1.5;
/** How many rewards the player sees and claims at a time. */
const SHOWN = 2;
const REWARD_SIZE = 0.64;
/** Pixels by which each line of news moves the text above it up, so that the whole text stays in the middle. */
const NEWS_LIFT = 13;
/** The light around the bar while it fills. */
const GLOW = "rankBarGlow";

/**
 * Called without its object from here on, so getAnimID must not need `this`. The numbers it
 * returns are what onAnimationComplete compares.
 */
const id = PlatformService.getAnimID;
const COME = id("pannal_in");
const CHEER = id("congratulation_in");
const IDLE = id("idle_rankUp");
const SHAKE = id("shake");
const KEY_COMES = id("claim_in");
const KEY_WAITS = id("claim_idle");
const KEY_PRESSED = id("claim_press");
const KEY_GOES = id("claim_out");
const LEAVE = id("pannal_out");

interface RewardAndAmount {
  readonly name: string;
  readonly amount: string;
  readonly image: Bitmap;
}

/**
 * Returns the new ranks that the player hasn't celebrated yet. Ranks without rewards are skipped, because there is
 * nothing to claim.
 */
export function takePendingRanks(): number[] {
  // Entries that aren't positive numbers are passed over, since NaN > 0 is false too. The result
  // is a new array, so removing ranks from the profile below doesn't disturb the loop.
  const ranks = PlayerProfile.pendingRankRewards.value.map(Number).filter((rank) => rank > 0);
  return ranks.filter((rank) => {
    const hasRewards = PlayerRankInfo.getRankRewards(rank).length > 0;
    if (!hasRewards) PlayerProfile.removePendingRankReward(rank);
    return hasRewards;
  });
}

/** Lists what a rank opens, besides its rewards. */
function listNews(rank: number): readonly string[] {
  const modes = listOpenedModes(rank).join(", ");
  const guns = InformationUnit.getNewAtRank(rank).map(InformationUnit.getDisplayName).join(", ");
  // An empty list joins to an empty text, which the filter drops. A rank that opens just one gun
  // thus gives a single line.
  return [
    modes && `Now open: ${modes}`,
    Area.getArea(rank) ? `New missions in area ${rank}!` : "",
    guns && `For sale: ${guns}`,
  ].filter(Boolean);
}

/** The panel that celebrates new ranks. Its bar fills, the number changes, and the player claims his rewards. */
export class RankUpObject implements AnimationEventListener {
  /**
   * Taken once, when the panel is made. The first entry is the rank being celebrated, and claim()
   * removes it when its last rewards are done.
   */
  private readonly ranks = takePendingRanks();
  /**
   * Has to come before the boxes and bones, which are taken from it.
   */
  private readonly figure = makeFigure(
    this,
    new SkeletonResources("Images/GUI/rankUpAssests", 1),
    PLACE.x,
    PLACE.y,
  );
  private readonly boxes = new CollisionSkeleton(this.figure.skeleton);
  private readonly font = loadFont("maps/GUI/TopPanel/gameData/letters");
  private readonly bones = {
    fill: needBone(this.figure, "fill"),
    right: needBone(this.figure, "vfx"),
    title: needBone(this.figure, "rank1"),
    badge: needBone(this.figure, "badge"),
    middle: needBone(this.figure, "claim"),
  };
  private readonly lights = new RankUpLights(SHOWN);
  private readonly readTimer = new Timer(SECONDS_TO_READ);
  private fill = 0;
  private isFilling = false;
  /**
   * The number on the badge: the old rank while the bar fills, the new one afterwards.
   */
  private shownRank = 0;
  private news: readonly string[] = [];
  /**
   * What is left to show for this rank, which may be more than fits. Empty until the time to read
   * is over, and paint() uses that to choose its texts.
   */
  private rewards: readonly RewardAndAmount[] = [];

  constructor(private readonly onClosed: () => void) {
    this.beginRank();
    this.figure.begin(COME, 1);
  }

  get skeleton(): Skeleton {
    return this.figure.skeleton;
  }

  /**
   * Starts one below the new rank: for rank 5 the badge says 4 until the bar is full. The news of
   * the rank before may stay, because paint() shows news only when shownRank equals the first
   * entry of ranks.
   */
  private beginRank(): void {
    this.fill = 0;
    this.rewards = [];
    this.shownRank = (this.ranks[0] ?? 1) - 1;
  }

  update(): void {
    if (this.isFilling) this.fillBar();
    if (this.readTimer.update(1)) {
      // Stops the timer, so that the rewards are fetched once per full bar. Otherwise a later
      // frame could bring back those already claimed.
      this.readTimer.deactivate();
      this.rewards = PlayerRankInfo.getRankRewards(this.shownRank).map(([name, amount]) => ({
        name,
        amount,
        image: getStoreItemImage(name),
      }));
      this.showRewards();
    }
    const { fill, right } = this.bones;
    // The scale is set before the figure is updated and the world positions are read after it, so
    // that the lights fit the pose of this frame.
    fill.setScaleX(this.fill);
    this.figure.update();
    this.boxes.update();
    // The tip lies between the two bones in proportion to the filling: with the bones at 100 and
    // 300 and a quarter filled, at 150.
    this.lights.followBar(fill.worldX + (right.worldX - fill.worldX) * this.fill, fill.worldY);
    // This may run over more rewards than there are places; the lights ignore the surplus.
    this.rewards.forEach((_, index) => {
      this.lights.followReward(index, this.getRewardX(index), this.bones.middle.worldY);
    });
    this.lights.update();
  }

  private showRewards(): void {
    this.figure.setAnimation(KEY_COMES, 1);
    this.rewards.forEach((_, index) => {
      this.lights.showReward(index);
    });
  }

  /**
   * Does its closing steps once, on the update that reaches 1, because isFilling is cleared there.
   * Taking over the new rank makes paint() show its name and news, and the timer then leads on to
   * the rewards.
   */
  private fillBar(): void {
    this.fill = Math.min(this.fill + FILLING, 1);
    if (this.fill < 1) return;
    this.isFilling = false;
    this.shownRank = this.ranks[0] ?? this.shownRank;
    this.news = listNews(this.shownRank);
    SoundRegistry.playSound(guiSound.bought);
    this.figure.showPart(GLOW, null);
    this.lights.showNumber(this.bones.badge.worldX, this.bones.badge.worldY);
    this.figure.setAnimation(SHAKE, 1);
    this.readTimer.activate();
  }

  paint(batch: Batch): void {
    paintFigure(batch, this.figure);
    const { badge, title, middle } = this.bones;
    const write = (text: string, x: number, y: number, size: number) =>
      this.font?.drawStringCentered(batch, text, x, y, size);
    write(String(this.shownRank), badge.worldX, badge.worldY, 1.3);
    const hasRewards = this.rewards.length > 0;
    write(hasRewards ? "YOUR REWARDS..." : "YOU HAVE MOVED TO", title.worldX, title.worldY - 10, 0.5);
    // The name of the new rank appears when the bar is full.
    if (!hasRewards && this.shownRank === this.ranks[0]) {
      // Three lines of news move the text 39 pixels up, so it begins 44 above the middle.
      const top = middle.worldY - 5 - NEWS_LIFT * this.news.length;
      write(`LEVEL ${this.shownRank}`, middle.worldX, top, 0.5);
      write(PlayerRankInfo.getRankName(this.shownRank), middle.worldX, top + 40, 0.8);
      for (const [line, news] of this.news.entries()) write(news, middle.worldX, top + 82 + line * 25, 0.42);
    }
    // The stars go first, then the picture, then the amount, each over the one before.
    this.rewards.slice(0, SHOWN).forEach(({ image, amount }, index) => {
      const x = this.getRewardX(index);
      this.lights.paintBehind(batch, index);
      Bitmap.drawBitmapCentered(batch, image, x, middle.worldY + 4, REWARD_SIZE);
      write(amount, x, middle.worldY + 80, 0.55);
    });
    this.lights.paint(batch);
  }

  /**
   * A single reward stands in the middle, two stand at the ends of the bar. When one of three is
   * left for the second round, it therefore moves to the middle.
   */
  private getRewardX(index: number): number {
    if (this.rewards.length === 1) return this.bones.middle.worldX;
    return (index === 0 ? this.bones.fill : this.bones.right).worldX;
  }

  pointerPressed(x: number, y: number): void {
    // The key works only while it waits. The first press changes the animation, so a quick second
    // one has no effect.
    if (this.figure.currentAnimation === KEY_WAITS && this.boxes.containsPoint(x, y))
      this.figure.setAnimation(KEY_PRESSED, 1);
  }

  onAnimationComplete(animation: number): void {
    // Both ways to a new bar meet here: the panel has arrived, or the key has gone after the rank
    // before.
    if (animation === COME || animation === KEY_GOES) {
      this.isFilling = true;
      this.figure.showPart(GLOW, GLOW);
      this.lights.beginBar();
      this.figure.setAnimation(CHEER, 1);
    } else if (animation === CHEER || animation === SHAKE) this.figure.setAnimation(IDLE, -1);
    else if (animation === KEY_COMES) this.figure.setAnimation(KEY_WAITS, -1);
    else if (animation === KEY_PRESSED) this.claim();
    else if (animation === LEAVE) this.onClosed();
  }

  /** The first press gives all rewards at once and notes that, because the player may close the page at any time. */
  private claim(): void {
    // With three rewards, the first press pays all three and removes the rank from the list. The
    // second press, for the third reward alone, no longer finds the rank and pays nothing twice.
    // The list holds texts, hence String().
    if (PlayerProfile.pendingRankRewards.value.includes(String(this.shownRank))) {
      for (const { name, amount } of this.rewards) giveRewardByName(name, amount);
      PlayerProfile.removePendingRankReward(this.shownRank);
    }
    const others = this.rewards.slice(SHOWN);
    if (others.length > 0) {
      this.rewards = others;
      this.showRewards();
      return;
    }
    // The last rewards disappear together with the panel.
    this.ranks.shift();
    if (this.ranks.length === 0) this.figure.setAnimation(LEAVE, 1);
    else {
      // Empties the bar and the rewards before the key goes; the end of that animation starts
      // filling for the next rank.
      this.beginRank();
      this.figure.setAnimation(KEY_GOES, 1);
    }
  }
}
