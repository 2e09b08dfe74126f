import { consoleMeta } from "~/admin/console-meta";
import { BanAppealsPage } from "~/admin/governance/appeals/ban-appeals-page";

export const meta = () => consoleMeta("Ban Appeals");

export default BanAppealsPage;
