import { consoleMeta } from "~/admin/console-meta";
import { ExperimentsPage } from "~/admin/growth/experiments/experiments-page";

export const meta = () => consoleMeta("Experiments");

export default ExperimentsPage;
