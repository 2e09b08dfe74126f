import { consoleMeta } from "~/admin/console-meta";
import { PublicApiKeysPage } from "~/admin/governance/api-keys/public-api-keys-page";

export const meta = () => consoleMeta("Public API keys");

export default PublicApiKeysPage;
