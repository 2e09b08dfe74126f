import { consoleMeta } from "~/admin/console-meta";
import { PlatformSettingsPage } from "~/admin/governance/settings/platform-settings-page";

export const meta = () => consoleMeta("Platform Settings");

export default PlatformSettingsPage;
