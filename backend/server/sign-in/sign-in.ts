import type { Handler } from "../backend";
import { json } from "../http";

export const signIn: Handler = async () => json({ message: "Not found" }, 404);
