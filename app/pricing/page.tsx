/*
 * Binds the pricing page and its metadata, both defined together elsewhere, to this route.
 */
import { PricingPage, pricingMeta } from "~/site/pricing/pricing-page";

export const meta = pricingMeta;
export { PricingPage as default };
