/*
 * Frames the list of awaiting entries in a page whose header button leads to the signals explorer.
 * It reads no data itself, so loading and errors are left to AwaitingEntry.
 */
import { LayoutDashboard } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { AwaitingEntry } from "~/signals/awaiting/awaiting-entry";
import { Button } from "~/ui/button";
import { Page } from "~/ui/page";

export function ProviderDashboard() {
  const browse = (
    <Button asChild size="sm">
      <LocaleLink to="/signals-explorer">Browse signals</LocaleLink>
    </Button>
  );
  return (
    <Page title="Dashboard" description="What waits for its price right now" icon={LayoutDashboard} actions={browse}>
      <AwaitingEntry />
    </Page>
  );
}
