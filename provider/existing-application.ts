import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";

/** An application with its present status: "withdrawn" if staff have approved it and taken the role back later. */
export async function standingToday<Application extends { status: string }>(
  userId: string,
  application: Application | null,
): Promise<Application | null> {
  if (application?.status !== "approved") return application;
  const own = getBackendClient().from("providers").select("is_active").eq("user_id", userId).maybeSingle();
  return (await oneOrNone(own))?.is_active === false ? { ...application, status: "withdrawn" } : application;
}

/** The user's newest application. */
export const existingApplication = (userId: string) =>
  queryOptions({
    queryKey: ["existing-provider-application", userId],
    meta: { shows: ["provider_applications", "providers"] },
    queryFn: async () => {
      const newest = getBackendClient()
        .from("provider_applications")
        .select("id, status, created_at, updated_at")
        .eq("user_id", userId)
        .order("created_at", { ascending: false })
        .limit(1);
      const application = await oneOrNone(newest.maybeSingle());
      return standingToday(userId, application);
    },
    // Read anew at each visit, since an application may have been sent or decided in the meantime.
    gcTime: 0,
  });
