import { AnalyticsLogger } from "../../platform/page/AnalyticsLogger.ts";
import { deallocateStatics } from "../../platform/StaticLifecycle.ts";

/** Releases what classes keep in their statics, when a view with large resources is left. */
export class StaticDeallocator {
  static deallocateAllStatics(): void {
    AnalyticsLogger.logEvent("deallocate_static", null);
    deallocateStatics();
  }
}
