/*
 * Defines a query for a single settings row, looked up by name, which components can share through
 * its cache key.
 */
import { queryOptions } from "@tanstack/react-query";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";

/** Whether applicants must have their trading account verified. */
export const myfxbookSetting = queryOptions({
  queryKey: ["workflow-settings-myfxbook"],
  meta: { shows: ["workflow_settings"] },
  // For maybeSingle, no matching row is an empty result and not an error, so readers must allow
  // for a missing setting.
  queryFn: () =>
    oneOrNone(
      getBackendClient()
        .from("workflow_settings")
        .select("workflow_name, is_enabled")
        .eq("workflow_name", "myfxbook_verification")
        .maybeSingle(),
    ),
});
