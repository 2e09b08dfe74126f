import { LogIn, UserPlus } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";

export const FollowProviderCta = ({ provider }: { provider: { name: string } }) => (
  <Card className="space-y-3 border-primary/30 p-3 text-center">
    <div className="space-y-1">
      <h3 className="text-sm font-bold wrap-anywhere text-foreground">Follow {provider.name}'s Ideas</h3>
      <p className="text-xs text-balance text-muted-foreground">
        Join Vornacle to receive trading ideas and make your own informed decisions.
      </p>
    </div>
    <div className="space-y-2">
      <Button asChild size="sm" className="w-full max-sm:h-9">
        <LocaleLink to="/auth">
          <UserPlus aria-hidden />
          Create Free Account
        </LocaleLink>
      </Button>
      <Button asChild size="sm" variant="outline" className="w-full max-sm:h-9">
        <LocaleLink to="/auth">
          <LogIn aria-hidden />
          Sign In
        </LocaleLink>
      </Button>
    </div>
    <p className="text-xs text-muted-foreground">Free to join · No credit card required</p>
  </Card>
);
