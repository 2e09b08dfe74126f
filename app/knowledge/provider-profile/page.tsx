import { ArticlePage, articleMeta } from "~/site/knowledge/article-page";
import { providerProfile } from "~/site/knowledge/provider-profile";

export const meta = () => articleMeta(providerProfile);

export default function ProviderProfilePage() {
  return <ArticlePage article={providerProfile} />;
}
