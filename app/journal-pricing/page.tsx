/*
 * Serves the journal pricing page by passing on its component and metadata.
 */
import { JournalPricingPage, journalPricingMeta } from "~/site/pricing/journal-pricing-page";

export const meta = journalPricingMeta;
export { JournalPricingPage as default };
