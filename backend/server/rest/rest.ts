import type { Handler } from "../backend";
import { json } from "../http";

export const rest: Handler = async () => json({ message: "Not found" }, 404);
