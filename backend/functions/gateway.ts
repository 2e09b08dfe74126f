import type { Handler } from "../server/backend";
import { json } from "../server/http";

export const functions: Handler = async () => json({ error: "Unknown function" }, 404);
