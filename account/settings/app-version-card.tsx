/*
 * Shows the version of the installed app with a button that looks for a newer one, and on Android
 * a line about push registration. The button gives the installed version to a mutation, which
 * compares it with the update manifest and either says that it is current or starts the update.
 * The push line has its own query and doesn't depend on that check. The installed app is asked for
 * first, as nothing else is drawn without it.
 */
import { queryOptions, useMutation, useQuery } from "@tanstack/react-query";
import { BellRing, LoaderCircle, RefreshCw, Smartphone, TriangleAlert } from "lucide-react";
import { getBackendClient } from "~/core/backend/client";
import { rowsOf } from "~/core/backend/rows";
import { compareVersions } from "~/core/native/compare-versions";
import { packageAddress, requireUpdateManifest } from "~/core/native/update-manifest";
import { say } from "~/core/say";
import { Card } from "~/ui/card";
import { capitalized } from "~/ui/format/capitalized";
import { Soon } from "~/ui/soon";
import { SubmitButton } from "~/ui/submit-button";
import { useInstalledApp } from "./installed-app";

/**
 * An error in any step rejects the promise, so it reaches the mutation that runs this function.
 * Being up to date is no error and resolves with a notice.
 */
async function updateFrom(installed: string): Promise<void> {
  const manifest = await requireUpdateManifest();
  if (!compareVersions(manifest.version, installed)) return say("success", `You're up to date (v${installed})`);
  // Loaded only once there is something to install, so a check that ends above doesn't fetch this
  // code.
  const { runApkUpdate } = await import("~/core/native/run-apk-update");
  await runApkUpdate(packageAddress(manifest), manifest.version);
}

/** The version of the phone app, and whether there is a newer one. Draws nothing in a browser. */
export function AppVersionCard({ userId }: { userId: string }) {
  const app = useInstalledApp();
  const check = useMutation({
    mutationFn: updateFrom,
    meta: { changes: [], failed: "Update check failed" },
  });
  // Has to come after the hooks above, which React expects at each render, with or without an app.
  if (!app) return null;
  // The platform can be known while the version is not. The title then shows "…" and the button is
  // disabled, and the test in `onClick` also narrows the type to the string that `mutate` needs.
  const { platform, version } = app;
  return (
    <Card className="p-4">
      <div className="flex items-center gap-3">
        <Smartphone aria-hidden className="size-5 shrink-0 text-muted-foreground" />
        <div className="min-w-0 flex-1">
          <h2 className="text-sm font-semibold text-foreground">Vornacle v{version ?? "…"}</h2>
          <p className="mt-0.5 text-xs text-muted-foreground">{capitalized(platform)} · tap to check for updates</p>
        </div>
        <SubmitButton
          type="button"
          variant="outline"
          icon={RefreshCw}
          isBusy={check.isPending}
          busyLabel="Checking…"
          disabled={!version}
          onClick={() => version && check.mutate(version)}
        >
          Check
        </SubmitButton>
      </div>
      {platform === "android" && <PushLine userId={userId} />}
    </Card>
  );
}

/** Read again at each visit, since the phone registers for pushes by itself at any time. */
const devicePushes = (userId: string) =>
  queryOptions({
    queryKey: ["device-push-token", userId],
    meta: { shows: ["fcm_device_tokens"] },
    // Only the existence of a token matters, so one row is enough and the token itself is not kept
    // in the query's data.
    queryFn: async () => {
      const tokens = getBackendClient().from("fcm_device_tokens");
      return (await rowsOf(tokens.select("token").eq("user_id", userId).limit(1))).length > 0;
    },
    refetchOnMount: "always",
  });

function PushLine({ userId }: { userId: string }) {
  const { data: isRegistered, error, isPending } = useQuery(devicePushes(userId));
  if (isPending) return null;
  const line = "mt-3 flex items-center gap-2 border-t pt-3 text-xs";
  // Tested before the error on purpose: when a repeated read fails, TanStack Query keeps the
  // earlier answer beside the new error, and a known registration stays on show. The error line is
  // thus for a failure without a token on record, and the spinner for a read that found none.
  if (isRegistered) {
    return (
      <p className={`${line} text-buy`}>
        <BellRing aria-hidden className="size-3.5 shrink-0" />
        Push notifications registered <Soon />
      </p>
    );
  }
  return error ? (
    <p className={`${line} text-sell`}>
      <TriangleAlert aria-hidden className="size-3.5 shrink-0" />
      Push registration error: {error.message || "unknown"}
    </p>
  ) : (
    <p className={`${line} text-muted-foreground`}>
      <LoaderCircle aria-hidden className="size-3.5 shrink-0 animate-spin" />
      Registering for push…
    </p>
  );
}
