import { consoleMeta } from "~/admin/console-meta";
import { NotOpenYet } from "~/admin/not-open-yet";

export const meta = () => consoleMeta("Public API Keys");

export default NotOpenYet;
