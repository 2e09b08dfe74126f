/*
 * Draws a card with the latest referrals, each with its day and a badge for its state. It reads
 * nothing itself: the referrals and the set of activated users come in as props, and referralState
 * combines the two for each row. Undefined referrals give placeholders, an empty list gives
 * NoReferrals, and anything else gives the list.
 */
import { Share2, Users } from "lucide-react";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { Button } from "~/ui/button";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { EmptyState } from "~/ui/empty-state";
import { fullDay } from "~/ui/format/dates";
import { Skeleton } from "~/ui/skeleton";
import { type Referral, referralLink, referralState } from "./referral-rules";
import { HelpMark } from "./referral-stat-card";
import { shareReferralLink } from "./share-referral";

/**
 * The most rows that are drawn. With 12 referrals the list shows 10 and a line below names both
 * numbers; with exactly 10 that line is left out.
 */
const shown = 10;

/**
 * Keyed by the return type of referralState, so a new state doesn't compile until it has a badge
 * here.
 */
const looks: Record<ReturnType<typeof referralState>, BadgeVariant> = {
  Activated: "success",
  "Signed Up": "secondary",
  Pending: "warning",
};

/**
 * The rows are cut off but not sorted here, so the referrals have to come newest first, as
 * ownReferrals reads them.
 */
interface RecentReferralsProps {
  /** Undefined while they are read. */
  referrals: Referral[] | undefined;
  activated: ReadonlySet<string>;
  code: string | null;
}

export const RecentReferrals = ({ referrals, activated, code }: RecentReferralsProps) => (
  <Card>
    <CardHeader>
      <CardTitle>Recent Referrals</CardTitle>
    </CardHeader>
    <CardContent>
      {!referrals ? (
        <div role="status" aria-label="Loading referrals" className="flex flex-col gap-2">
          {["first", "second", "third"].map((name) => (
            <Skeleton key={name} className="h-10" />
          ))}
        </div>
      ) : referrals.length === 0 ? (
        <NoReferrals code={code} />
      ) : (
        <>
          <ul className="divide-y">
            {referrals.slice(0, shown).map((referral) => {
              // Serves as the badge's text and as the key into looks.
              const state = referralState(referral, activated);
              return (
                <li key={referral.id} className="flex min-h-10 items-center justify-between gap-3 py-2 text-sm">
                  <span className="text-foreground">{fullDay(referral.created_at)}</span>
                  <span className="flex items-center gap-1.5 text-muted-foreground">
                    <Badge variant={looks[state]}>{state}</Badge>
                    {state === "Activated" && (
                      <HelpMark
                        about={state}
                        text="This user signed up and posted real signals with stop loss & take profit."
                      />
                    )}
                  </span>
                </li>
              );
            })}
          </ul>
          {referrals.length > shown && (
            <p className="border-t pt-3 text-xs text-muted-foreground">
              Showing {shown} most recent of {referrals.length} total referrals.
            </p>
          )}
        </>
      )}
    </CardContent>
  </Card>
);

/**
 * Without a code there is no link to share, so the button is left out and only the text remains.
 */
const NoReferrals = ({ code }: { code: string | null }) => (
  <EmptyState
    icon={Users}
    title="No referrals yet"
    text="Share your link with traders who'd benefit from structured signals and verified providers."
    action={
      code && (
        <Button size="lg" onClick={() => shareReferralLink(referralLink(code))}>
          <Share2 aria-hidden />
          Share your link
        </Button>
      )
    }
  />
);
