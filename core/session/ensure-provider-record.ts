import { getBackendClient } from "~/core/backend/client";

async function addMissingRecord(userId: string): Promise<void> {
  const client = getBackendClient();
  const { data: record } = await client.from("providers").select("id").eq("user_id", userId).maybeSingle();
  if (record) return;
  const { data: profile } = await client
    .from("profiles")
    .select("full_name, avatar_url")
    .eq("user_id", userId)
    .maybeSingle();
  const { error } = await client.from("providers").upsert(
    {
      user_id: userId,
      name: profile?.full_name || "New Provider",
      description: "",
      avatar_url: profile?.avatar_url ?? null,
      specializations: [],
      win_rate: 0,
      total_signals: 0,
      followers_count: 0,
      is_verified: false,
      is_premium: false,
    },
    // Another tab may have been faster; its row stays.
    { onConflict: "user_id", ignoreDuplicates: true },
  );
  if (error) throw error;
}

/** Whoever enters the provider's workspace needs a `providers` row. The workspace opens even when none can be made. */
export async function ensureProviderRecord(userId: string): Promise<void> {
  try {
    await addMissingRecord(userId);
  } catch {
    await new Promise((resolve) => setTimeout(resolve, 1000));
    await addMissingRecord(userId).catch((error) => console.error("Failed to ensure provider record:", error));
  }
}
