/*
 * Binds the resources page and its ready-made metadata to this route.
 */
import { ResourcesPage, resourcesMeta } from "~/site/resources/resources-page";

export const meta = resourcesMeta;
export { ResourcesPage as default };
