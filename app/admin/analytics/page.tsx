import { consoleMeta } from "~/admin/console-meta";
import { NotOpenYet } from "~/admin/not-open-yet";

export const meta = () => consoleMeta("Analytics");

export default NotOpenYet;
