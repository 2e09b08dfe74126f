/*
 * Invites a visitor to create an account or sign in so as to follow a provider. Both links want
 * the same address, the provider's profile; they differ in that the first also carries
 * `toRegister` as its state.
 */
import { LogIn, UserPlus } from "lucide-react";
import { MembersLink } from "~/core/session/members-link";
import { toRegister } from "~/core/session/open-to-register";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";

/**
 * Needs no more than an id and a name, so a full provider record fits as well. With `asChild` the
 * button lends its looks to the link inside it, which avoids nesting one interactive element in
 * another.
 */
export const FollowProviderCta = ({ provider }: { provider: { id: string; name: string } }) => (
  <Card className="space-y-3 border-primary/30 p-3 text-center">
    <div className="space-y-1">
      <h3 className="text-sm font-bold wrap-anywhere text-foreground">Follow {provider.name}'s Ideas</h3>
      <p className="text-xs text-balance text-muted-foreground">
        Join Vornacle to receive trading ideas and make your own informed decisions.
      </p>
    </div>
    <div className="space-y-2">
      <Button asChild size="sm" className="w-full max-sm:h-9">
        <MembersLink wanted={`/provider/${provider.id}`} state={toRegister}>
          <UserPlus aria-hidden />
          Create Free Account
        </MembersLink>
      </Button>
      <Button asChild size="sm" variant="outline" className="w-full max-sm:h-9">
        <MembersLink wanted={`/provider/${provider.id}`}>
          <LogIn aria-hidden />
          Sign In
        </MembersLink>
      </Button>
    </div>
    <p className="text-xs text-muted-foreground">Free to join · No credit card required</p>
  </Card>
);
