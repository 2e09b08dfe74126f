import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Platform Settings");

export { PlatformSettingsPage as default } from "~/admin/governance/settings/platform-settings-page";
