/*
 * Binds the pricing page for providers and its ready-made metadata to this route.
 */
import { ProviderPricingPage, providerPricingMeta } from "~/site/pricing/provider-pricing-page";

export const meta = providerPricingMeta;
export { ProviderPricingPage as default };
