/*
 * Shows a user's public card, then a card with trading figures if the user is also an active
 * provider, then an invitation to join and a way to share the page. The user comes in as a prop,
 * already read; only the provider is looked up here, by the user's id. `userLook` supplies the
 * name for the heading as well as for the shared title, so the two agree.
 */
import { useQuery } from "@tanstack/react-query";
import { CalendarDays, CircleCheck } from "lucide-react";
import { Link } from "react-router";
import { PublicPageBar } from "~/core/chrome/public-page-bar";
import { ShareWidget } from "~/core/chrome/share-widget";
import { toRegister } from "~/core/session/open-to-register";
import { siteOrigin } from "~/core/settings";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { ButtonRow } from "~/ui/button-row";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { initialColor } from "~/ui/initials";
import { Portrait } from "~/ui/portrait";
import { type PublicUser, providerOfUser, type UserProvider } from "./public-user";
import { userLook } from "./user-look";

/**
 * `identifier` is used for the shared link alone. The provider is looked up by `user.user_id`,
 * which stays the same whether the address held a handle or an id.
 */
interface PublicUserProfileProps {
  user: PublicUser;
  /** The user's handle or id as it stands in the page's address, so that a shared link looks the same. */
  identifier: string;
}

export function PublicUserProfile({ user, identifier }: PublicUserProfileProps) {
  // `provider` is undefined while the read runs and null when the user has no active provider. If
  // the read fails, `isPending` turns false and `provider` stays undefined, so the page goes on
  // without the provider card and still shows the invitation and the share box.
  const { data: provider, isPending } = useQuery(providerOfUser(user.user_id));
  // The user's own card doesn't wait for the provider read. What stands below it does, so the
  // order from top to bottom is settled before the invitation appears.
  return (
    <>
      <PublicPageBar label="Profile navigation" back={["/", "Go back"]} className="max-w-xl">
        <span className="text-sm font-semibold text-foreground">User Profile</span>
      </PublicPageBar>
      <main className="mx-auto w-full max-w-xl space-y-3 px-3 pt-4 pb-[calc(var(--mobile-nav-height)+1.5rem)] sm:px-4">
        <ProfileCard user={user} />
        {provider && <ProviderCard provider={provider} />}
        {/* Waits until it is known whether there is a provider card above, which would move this down. */}
        {!isPending && (
          <>
            <Card className="flex flex-col items-center gap-3 border-primary/30 px-4 py-5 text-center">
              <p className="text-sm font-medium text-balance text-foreground">
                Join Vornacle to connect with traders and access premium signals
              </p>
              <ButtonRow className="justify-center">
                <Button asChild size="lg">
                  <Link to="/auth" state={toRegister}>
                    Join Vornacle Free
                  </Link>
                </Button>
                <Button asChild size="lg" variant="outline">
                  <Link to="/marketplace">Browse Providers</Link>
                </Button>
              </ButtonRow>
            </Card>
            <ShareWidget
              url={`${siteOrigin}/u/${identifier}`}
              title={`${userLook(user).name} on Vornacle`}
              what="profile"
              invitesAll
            />
          </>
        )}
      </main>
    </>
  );
}

/**
 * Handle, premium mark and bio are left out when they are empty. Premium is shown twice: the check
 * on the portrait is hidden from screen readers, and the badge says it in words.
 */
function ProfileCard({ user }: { user: PublicUser }) {
  const { name, joinedYear } = userLook(user);
  // The bio is the user's own text: `whitespace-pre-line` keeps its line breaks, and
  // `wrap-anywhere` stops a long word from widening the card.
  return (
    <Card className="flex flex-col items-center gap-3 p-5 text-center">
      <div className="relative">
        <Portrait name={name} picture={user.avatar_url} color={initialColor(name)} className="size-24" />
        {user.is_premium && (
          <CircleCheck
            aria-hidden
            className="absolute right-0 bottom-0 size-7 rounded-full border-2 border-card bg-card text-primary"
          />
        )}
      </div>
      <div className="max-w-full">
        <h1 className="text-xl font-bold wrap-anywhere text-foreground">{name}</h1>
        {user.username && <p className="text-sm text-muted-foreground">@{user.username}</p>}
      </div>
      <div className="flex flex-wrap justify-center gap-1.5">
        {user.is_premium && (
          <Badge variant="outline" className="border-primary/40 text-primary">
            Premium
          </Badge>
        )}
        <Badge variant="outline" className="text-muted-foreground">
          <CalendarDays aria-hidden className="size-3" />
          Since {joinedYear}
        </Badge>
      </div>
      {user.bio && (
        <p className="w-full rounded-sm bg-secondary/50 p-3 text-sm leading-relaxed whitespace-pre-line wrap-anywhere text-foreground">
          {user.bio}
        </p>
      )}
    </Card>
  );
}

/**
 * Is rendered only for a provider that was found, and `readProviderOf` asks for active ones only,
 * so the link to `/p/` leads to a provider who has a public page.
 */
function ProviderCard({ provider }: { provider: UserProvider }) {
  // A win rate of null is passed on as null, since the template would otherwise print "null%". A
  // rate of 0 is a real figure and becomes "0%".
  return (
    <Card>
      <CardHeader>
        <CardTitle>Signal Provider</CardTitle>
      </CardHeader>
      <CardContent className="space-y-3">
        <FigureRow className="grid-cols-3">
          <FigureTile label="Win Rate" value={provider.win_rate === null ? null : `${provider.win_rate}%`} />
          <FigureTile label="Signals" value={provider.total_signals} />
          <FigureTile label="Followers" value={provider.followers_count} />
        </FigureRow>
        <Button asChild size="lg" variant="outline" className="w-full">
          <Link to={`/p/${provider.id}`}>View Provider Profile</Link>
        </Button>
      </CardContent>
    </Card>
  );
}
