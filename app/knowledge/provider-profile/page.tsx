/*
 * The providerProfile article is passed whole to the shared page, and its metadata comes from it
 * too.
 */
import { ArticlePage, articleMeta } from "~/site/knowledge/article-page";
import { providerProfile } from "~/site/knowledge/provider-profile";

export const meta = () => articleMeta(providerProfile);

function ProviderProfilePage() {
  return <ArticlePage article={providerProfile} />;
}

export { ProviderProfilePage as default };
