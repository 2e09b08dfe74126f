/*
 * Draws the top of a provider's home, with who they are on one side and what they can do on the
 * other. The heading, portrait and badge come from the provider's row, while the greeting takes
 * its name from the signed-in user. That name also fills in for the provider's own where the row
 * has an empty one.
 */
import { Megaphone, Plus, Settings } from "lucide-react";
import { Link } from "react-router";
import { useAuth } from "~/core/session/use-auth";
import { firstName } from "~/feed/dashboard/first-name";
import { Button } from "~/ui/button";
import { Portrait } from "~/ui/portrait";
import { VerifiedBadge } from "~/ui/verified-mark";
import { SendBroadcastDialog } from "./send-broadcast-dialog";

/**
 * Only what the header draws, plus the id that the broadcast dialog needs.
 */
interface HomeHeaderProps {
  provider: { id: string; name: string; avatar_url: string | null; is_verified: boolean };
}

/**
 * On narrow screens the words "Broadcast" and "Settings" are hidden with CSS, which hides them
 * from screen readers too. The aria-label on those two controls keeps them named; "Post Signal"
 * keeps its text and needs none.
 */
export function HomeHeader({ provider }: HomeHeaderProps) {
  const { user } = useAuth();
  // Without a user the greeting reads "Welcome back, Provider". If the name here is "Ana" and the
  // provider's is empty, the heading reads "Ana's Dashboard".
  const name = user ? firstName(user, "Provider") : "Provider";
  return (
    <header className="flex flex-wrap items-center gap-x-4 gap-y-3">
      <div className="flex min-w-0 flex-1 basis-60 items-center gap-3">
        <Portrait name={provider.name || name} picture={provider.avatar_url} className="size-12" />
        <div className="min-w-0">
          <div className="flex items-center gap-2">
            <h1 className="truncate text-lg font-semibold text-foreground">{provider.name || `${name}'s Dashboard`}</h1>
            {provider.is_verified && <VerifiedBadge />}
          </div>
          <p className="truncate text-sm text-muted-foreground">Welcome back, {name}</p>
        </div>
      </div>
      <div className="flex items-center gap-2 max-sm:w-full">
        <SendBroadcastDialog
          providerId={provider.id}
          trigger={
            <Button variant="outline" size="lg" aria-label="Broadcast to followers">
              <Megaphone aria-hidden />
              <span className="max-sm:hidden">Broadcast</span>
            </Button>
          }
        />
        <Button asChild variant="outline" size="lg">
          <Link to="/provider/settings" aria-label="Provider settings">
            <Settings aria-hidden />
            <span className="max-sm:hidden">Settings</span>
          </Link>
        </Button>
        <Button asChild size="lg" className="max-sm:flex-1">
          <Link to="/provider/signals">
            <Plus aria-hidden />
            Post Signal
          </Link>
        </Button>
      </div>
    </header>
  );
}
