/*
 * Draws the head of a provider's profile: portrait, name, badges and age, then the description
 * with its fields, then the buttons. The header takes what it shows from the record it is given,
 * while `Actions` looks up the session, the follow state and the subscription by itself. Those
 * lookups are made only for an active provider, since `Actions` isn't mounted for another.
 */
import { Check, MessageCircle, Plus } from "lucide-react";
import { useNavigate } from "react-router";
import { useIsSubscribed } from "~/account/subscription/provider-subscriptions";
import { say } from "~/core/say";
import { useAuth } from "~/core/session/use-auth";
import { Badge } from "~/ui/badge";
import { Button } from "~/ui/button";
import { cn } from "~/ui/cn";
import { timeAgo } from "~/ui/format/dates";
import { Portrait } from "~/ui/portrait";
import { VerifiedBadge } from "~/ui/verified-mark";
import { IdentityBadge } from "../identity-badge";
import type { ProviderRecord } from "../provider-record";
import { useProfileFollow } from "./use-profile-follow";

/** Who the provider is, and what a follower can do about it. */
export function ProfileIdentity({ provider }: { provider: ProviderRecord }) {
  const { name, description, specializations } = provider;
  // Only a missing list becomes "General"; an empty one stays empty. The block below also needs a
  // description or at least one stored field, so null with a description shows "General", while
  // null without one shows nothing.
  const fields = specializations ?? ["General"];
  return (
    <section className="flex flex-col gap-4 md:flex-row md:items-start md:justify-between">
      <div className="flex min-w-0 flex-col gap-3">
        <div className="flex items-center gap-3">
          <Portrait name={provider.name} picture={provider.avatar_url} className="size-16" />
          <div className="min-w-0">
            <div className="text-xl font-bold text-balance wrap-break-word text-foreground">
              <h1 className="mr-2 inline">{name}</h1>
              {provider.is_verified && <VerifiedBadge className="mr-2 align-middle" />}
              {provider.kyc_verified && <IdentityBadge />}
              {!provider.is_active && (
                <Badge variant="muted" className="align-middle">
                  Not active
                </Badge>
              )}
            </div>
            <p className="mt-0.5 text-xs text-muted-foreground">Joined {timeAgo(provider.created_at)}</p>
          </div>
        </div>
        {(description || Boolean(specializations?.length)) && (
          <div className="flex max-w-2xl flex-col gap-2.5">
            {description && <p className="line-clamp-2 text-sm leading-relaxed text-muted-foreground">{description}</p>}
            <ul className="flex flex-wrap gap-1.5">
              {fields.map((field) => (
                <li key={field} className="flex">
                  <Badge variant="outline">{field}</Badge>
                </li>
              ))}
            </ul>
          </div>
        )}
      </div>
      {provider.is_active && <Actions provider={provider} />}
    </section>
  );
}

/**
 * The buttons for subscribing, following and writing. Providers don't get them on their own
 * profile.
 */
function Actions({ provider }: { provider: ProviderRecord }) {
  const { user } = useAuth();
  const navigate = useNavigate();
  const { isFollowing, isBusy, toggle } = useProfileFollow(provider.id);
  const isSubscribed = useIsSubscribed(provider.id);
  // Stands below the hooks, because React needs the same hooks to run on each render, even if the
  // session changes in between. Signed-out readers have no `user`, so they pass this check and see
  // the buttons.
  if (user && user.id === provider.user_id) return null;
  // Signed-out readers are told why and sent to `/auth`. The others land on the providers tab of
  // the subscription page, with this provider's id in the address.
  const subscribe = () => {
    if (!user) say("error", "Please sign in to subscribe");
    void navigate(user ? `/subscription?tab=providers&provider=${provider.id}` : "/auth");
  };
  // A message needs an account at both ends, so that button is left out if the provider has no
  // `user_id` or the reader is signed out.
  return (
    <div className="flex shrink-0 gap-2 max-md:flex-wrap max-md:*:flex-1">
      <Button size="lg" variant={isSubscribed ? "outline" : "default"} disabled={isSubscribed} onClick={subscribe}>
        {isSubscribed ? "Subscribed" : "Subscribe"}
      </Button>
      <Button
        size="lg"
        variant={isFollowing ? "default" : "outline"}
        disabled={isBusy}
        onClick={toggle}
        // Tinted only, since the full colour is kept for "Subscribe".
        className={cn("md:min-w-24", isFollowing && "border border-primary/40 brand-tint hover:bg-primary/20")}
      >
        {isFollowing ? <Check aria-hidden /> : <Plus aria-hidden />}
        {isFollowing ? "Following" : "Follow"}
      </Button>
      {provider.user_id && user && (
        <Button size="lg" variant="outline" onClick={() => navigate(`/community/dm/${provider.user_id}`)}>
          <MessageCircle aria-hidden />
          Message
        </Button>
      )}
    </div>
  );
}
