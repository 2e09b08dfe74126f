import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Public API keys");

export { PublicApiKeysPage as default } from "~/admin/governance/api-keys/public-api-keys-page";
