/*
 * Serves the features page by passing on its component together with its metadata.
 */
import { FeaturesPage, featuresMeta } from "~/site/features/features-page";

export const meta = featuresMeta;
export { FeaturesPage as default };
