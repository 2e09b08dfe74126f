/*
 * Renders the closing card of the public page, which invites visitors to sign up or to browse the
 * marketplace.
 */
import { Target } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { MembersLink } from "~/core/session/members-link";
import { toRegister } from "~/core/session/open-to-register";
import { Button } from "~/ui/button";
import { ButtonRow } from "~/ui/button-row";
import { Card } from "~/ui/card";

/**
 * The id is needed only for the sign-up link. It names the members' page of the same signal as the
 * wanted one, not the public page the visitor is on, since the levels are missing here. The second
 * button needs no account and leads away from the signal.
 */
export const SignUpInvitation = ({ signalId }: { signalId: string }) => (
  <Card className="flex flex-col items-center gap-1 border-primary/30 px-4 py-6 text-center">
    <Target aria-hidden className="mb-1 size-7 text-primary" />
    <h2 className="text-base font-bold text-foreground">Unlock Full Signal Data</h2>
    <p className="text-xs text-balance text-muted-foreground">
      Sign up to see entry prices, stop losses, and take profit levels
    </p>
    <ButtonRow className="mt-3 justify-center">
      <Button asChild size="lg">
        <MembersLink wanted={`/signals/${signalId}`} state={toRegister}>
          Sign Up Free
        </MembersLink>
      </Button>
      <Button asChild size="lg" variant="outline">
        <LocaleLink to="/marketplace">Browse Marketplace</LocaleLink>
      </Button>
    </ButtonRow>
  </Card>
);
