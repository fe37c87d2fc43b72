import { AnalyticsLogger } from "../../platform/page/AnalyticsLogger.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";

/** Releases what classes keep in static fields, when the player leaves a view with large resources. */
export class StaticDeallocator {
  static deallocateAllStatics(): void {
    AnalyticsLogger.logEvent("deallocate_static", null);
    deallocateStatics();
  }
}
