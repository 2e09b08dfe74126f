/*
 * Shows the configured integrations as cards and lets an admin switch each one between connected
 * and disconnected. The page reads the list and gives `QueryView` a spinner and an empty notice
 * for the times when there are no cards to draw. Each card owns the mutation for its source, which
 * writes the flag and the connection time together and names `integration_configs` as changed.
 */
import { useQuery } from "@tanstack/react-query";
import { Plug } from "lucide-react";
import { AdminPage } from "~/admin/admin-page";
import { decide } from "~/admin/decide";
import { type IntegrationConfig, integrationConfigs } from "~/admin/governance/integrations/integration-configs";
import { useSingleMutation } from "~/core/query/use-single-mutation";
import { say } from "~/core/say";
import { Card } from "~/ui/card";
import { rightNow } from "~/ui/clock";
import { cn } from "~/ui/cn";
import { EmptyState } from "~/ui/empty-state";
import { capitalized } from "~/ui/format/capitalized";
import { fullDay } from "~/ui/format/dates";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { SubmitButton } from "~/ui/submit-button";
import { ConnectionBadge } from "../connection-badge";

/**
 * `useQuery` is called inside the JSX but still in the component's own body, once per render.
 * Moving it into the callback below or behind a condition would break React's rule that hooks run
 * in the same order each time.
 */
export const ApiSourcesPage = () => (
  <AdminPage
    title="API Sources & Integrations"
    subtitle="Manage external API integrations and data sources"
    note="What you connect is only noted: nothing uses it yet."
    icon={Plug}
  >
    <QueryView
      query={useQuery(integrationConfigs)}
      loading={<PageSpinner />}
      empty={
        <EmptyState
          icon={Plug}
          title="No Integrations Configured"
          text="External API integrations (market data feeds, notification services, analytics providers) will appear here once configured."
        />
      }
    >
      {(sources) => (
        <ul className="grid gap-3 lg:grid-cols-2">
          {sources.map((source) => (
            <li key={source.id}>
              <SourceCard source={source} />
            </li>
          ))}
        </ul>
      )}
    </QueryView>
  </AdminPage>
);

/**
 * Icon colour, badge and button label all come from the row's `is_connected`. The card keeps no
 * copy of it, so it changes its look only when it is given a new `source`.
 */
function SourceCard({ source }: { source: IntegrationConfig }) {
  // `connected_at` is empty for a source that was switched off here, and the line with the date is
  // then left out.
  const { id, integration_name: name, integration_type: type, is_connected: isOn, connected_at } = source;
  // Only switches the source on or off. Its fields stay as they are, and so does who filled them in.
  const toggle = useSingleMutation({
    mutationKey: ["integration_configs", id],
    // The mutation takes no variables, so the first parameter is skipped and the query client
    // comes from the context in the second. A source that is on is sent `false` with a null time;
    // one that is off is sent `true` with the current time as an ISO string. The time is taken
    // when the mutation runs, not when the card is drawn.
    mutationFn: (_, { client }) =>
      decide(
        "integration_configs",
        { id, is_connected: isOn },
        { is_connected: !isOn, connected_at: isOn ? null : rightNow().toISOString() },
        client,
      ),
    // The wording follows the row that `decide` returned. `isOn` describes the state before the
    // click, so using it here would need the two words swapped.
    onSuccess: ({ is_connected }) => say("success", `${name} ${is_connected ? "connected" : "disconnected"}`),
    meta: { changes: ["integration_configs"], failed: "Update failed", reason: "after" },
  });
  return (
    <Card className="flex h-full flex-wrap items-center gap-3 p-3 sm:p-4">
      <span
        aria-hidden
        className={cn(
          "flex size-10 shrink-0 items-center justify-center rounded-lg",
          isOn ? "bg-success/15 text-success" : "bg-muted text-muted-foreground",
        )}
      >
        <Plug className="size-5" />
      </span>
      <div className="min-w-0 flex-1 basis-32">
        <h2 className="truncate text-sm font-semibold text-foreground">{name}</h2>
        <p className="mt-0.5 text-xs text-muted-foreground">Type: {capitalized(type)}</p>
        {connected_at && <p className="text-xs text-muted-foreground">Connected: {fullDay(connected_at)}</p>}
      </div>
      <div className="flex items-center gap-3 max-sm:w-full max-sm:justify-between">
        <ConnectionBadge isConnected={isOn} otherwise="Disconnected" />
        <SubmitButton
          type="button"
          variant="outline"
          className="w-28"
          isBusy={toggle.isPending}
          onClick={() => toggle.mutate()}
        >
          {isOn ? "Disconnect" : "Connect"}
        </SubmitButton>
      </div>
    </Card>
  );
}
