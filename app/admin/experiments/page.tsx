import { consoleMeta } from "~/admin/console-meta";

export const meta = () => consoleMeta("Experiments");

export { ExperimentsPage as default } from "~/admin/growth/experiments/experiments-page";
