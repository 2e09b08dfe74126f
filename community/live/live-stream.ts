import { getBackendClient } from "~/core/backend/client";
import type { Tables } from "~/core/backend/database.gen";

/** One broadcast of one provider. Its pictures stay on the provider's device; viewers can watch the recording. */
export type LiveStream = Tables<"live_streams">;
export type LiveStreamStatus = LiveStream["status"];

const withProvider = "*, providers(id, user_id, name, avatar_url, is_verified)";

/** Streams with whoever is behind them. */
export const streamsWithProvider = () => getBackendClient().from("live_streams").select(withProvider);

export interface StreamWithProvider extends LiveStream {
  providers: Pick<Tables<"providers">, "id" | "user_id" | "name" | "avatar_url" | "is_verified">;
}
