/*
 * Lists the newest alerts in a card and lets the user mark them as read, one by one by opening
 * them or all at once. The list, the unread count and the marking functions come from
 * useSignalAlerts. The card shows a spinner, an error, a hint or the list, and AlertLink draws
 * each row and decides whether it leads anywhere.
 */
import { Bell } from "lucide-react";
import { Link } from "react-router";
import { alertName } from "~/core/alerts/alert-name";
import { type SignalAlert, useSignalAlerts } from "~/core/alerts/use-signal-alerts";
import { inAppPath } from "~/core/locale/in-app-path";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { ErrorPanel } from "~/ui/error-panel";
import { timeAgo } from "~/ui/format/dates";
import { Spinner } from "~/ui/spinner";

/** Marking is a convenience: when it fails, the alert simply stays unread. */
const unsaid = (marking: Promise<void>): void => void marking.catch(() => {});

/** The user's newest alerts, kept current: as many as the bell looks at. */
export function RecentAlerts() {
  const { alerts, unreadCount, isLoading, error, refetch, markRead, markAllRead } = useSignalAlerts();
  // The order of the cases matters: the error panel needs an empty list, so a failed refresh
  // leaves alerts that are already there on screen, and the hint comes after it so that a failure
  // isn't shown as "No alerts yet". The spinner's box is as tall as the list may grow on wide
  // screens, which limits how far things move.
  return (
    <Card className="overflow-hidden">
      <div className="flex min-h-12 flex-wrap items-center gap-2 border-b px-4 py-2">
        <h2 className="text-sm font-semibold text-foreground">Recent alerts</h2>
        {unreadCount > 0 && (
          <>
            <Badge>{unreadCount} new</Badge>
            <Button variant="ghost" size="sm" className="-mr-2 ml-auto" onClick={() => unsaid(markAllRead())}>
              Mark all as read
            </Button>
          </>
        )}
      </div>
      {isLoading ? (
        <div role="status" aria-label="Loading alerts" className="flex h-130 items-center justify-center">
          <Spinner />
        </div>
      ) : error && alerts.length === 0 ? (
        <ErrorPanel title="Couldn't load your alerts" error={error} onRetry={refetch} className="m-3" />
      ) : alerts.length === 0 ? (
        <div className="flex flex-col items-center gap-3 px-6 py-10 text-center">
          <Bell aria-hidden className="size-6 text-muted-foreground" />
          <p className="text-xs text-balance text-muted-foreground">
            No alerts yet. Follow some providers and you'll see signal triggers, SL/TP hits and more here in real time.
          </p>
        </div>
      ) : (
        <ul className="max-h-130 divide-y overflow-y-auto max-md:max-h-80">
          {alerts.map((alert) => (
            <li key={alert.id}>
              <AlertLink alert={alert} onFollow={() => alert.is_read || unsaid(markRead(alert.id))} />
            </li>
          ))}
        </ul>
      )}
    </Card>
  );
}

/**
 * Calls `onFollow` only from the link. An alert without a target can't be marked by a click, only
 * through "Mark all as read".
 */
function AlertLink({ alert, onFollow }: { alert: SignalAlert; onFollow: () => void }) {
  const { signal_id, alert_type, message, is_read, created_at } = alert;
  // A signal wins over a link: an alert with signal_id "42" leads to /signals/42 even if it has a
  // link, too. Otherwise inAppPath decides, and its result may be empty.
  const target = signal_id ? `/signals/${signal_id}` : inAppPath(alert.link);
  const className = cn("flex items-start gap-2.5 px-4 py-3 text-xs", !is_read && "bg-primary/8");
  // Shared by the linked and the plain row. The dot's space remains when the alert is read, so the
  // texts stay aligned, and the hidden "Unread: " says what the colour alone wouldn't tell a
  // screen reader. An empty message falls back to the name of the alert's type.
  const content = (
    <>
      <span className={cn("mt-1 size-2 shrink-0 rounded-full", !is_read && "bg-primary")}>
        {!is_read && <span className="sr-only">Unread: </span>}
      </span>
      <span className="min-w-0 flex-1">
        <span
          className={cn("block wrap-break-word", is_read ? "text-muted-foreground" : "font-medium text-foreground")}
        >
          {message || alertName(alert_type)}
        </span>
        <span className="mt-0.5 block text-xs text-muted-foreground">
          {alertName(alert_type)} · {timeAgo(created_at)}
        </span>
      </span>
    </>
  );
  // An alert about a deleted signal stays, but has no page to lead to.
  if (!target) return <div className={className}>{content}</div>;
  // Opening the page doesn't wait for the marking, which runs beside it and may fail unnoticed.
  return (
    <Link
      to={target}
      onClick={onFollow}
      className={cn(className, "transition-colors hover:bg-secondary/50 focus-visible:-outline-offset-2")}
    >
      {content}
    </Link>
  );
}
