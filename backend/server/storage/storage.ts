import type { Handler } from "../backend";
import { json } from "../http";

export const storage: Handler = async () => json({ message: "Not found" }, 404);
