import { consoleMeta } from "~/admin/console-meta";
import { NotOpenYet } from "~/admin/not-open-yet";

export const meta = () => consoleMeta("Payment Settings");

export default NotOpenYet;
