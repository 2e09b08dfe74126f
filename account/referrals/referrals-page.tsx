/*
 * Shows a signed-in user their referral link, three figures, the progress to the first milestone
 * and the list of referrals. The code and the referrals are read as a pair, and an error there
 * replaces the whole content with a panel that can retry. The activated users are read with those
 * referrals as input, and a failure of that read touches only its own figure. Sign-ups, percentage
 * and text come from a single `referralProgress` call, so they can't disagree.
 */
import { useQuery } from "@tanstack/react-query";
import { Gift } from "lucide-react";
import { together } from "~/core/query/together";
import { useAuth } from "~/core/session/use-auth";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { ErrorPanel } from "~/ui/error-panel";
import { FigureRow } from "~/ui/figure-tile";
import { Page } from "~/ui/page";
import { Progress } from "~/ui/progress";
import { Skeleton } from "~/ui/skeleton";
import { RecentReferrals } from "./recent-referrals";
import { ReferralLinkCard } from "./referral-link-card";
import { activatedReferrals, ownReferralCode, ownReferrals } from "./referral-reads";
import { milestone, type Referral, referralProgress } from "./referral-rules";
import { ReferralStatCard } from "./referral-stat-card";

export function ReferralsPage() {
  const { user } = useAuth();
  // The queries need a user id, so they live in a child component that is mounted only when there
  // is one. Calling them here after this return would break React's rule of a fixed order of
  // hooks.
  if (!user) return null;
  return (
    <Page title="My Referrals" description="Invite traders to Vornacle and track your impact." icon={Gift}>
      <Referrals userId={user.id} />
    </Page>
  );
}

/**
 * Kept outside the component so that the fallback is the same object at each render.
 */
const nobody: ReadonlySet<string> = new Set();

function Referrals({ userId }: { userId: string }) {
  const read = together<{ code: string | null; referrals: Referral[] }>({
    code: useQuery(ownReferralCode(userId)),
    referrals: useQuery(ownReferrals(userId)),
  });
  // The referrals are undefined until the pair above has arrived, and the query has to cope with
  // that.
  const activation = useQuery(activatedReferrals(userId, read.data?.referrals));
  // Without an answer nobody counts as activated, so the rest of the page can be drawn before this
  // read is done.
  const activated = activation.data ?? nobody;
  if (read.error) {
    return (
      <ErrorPanel
        title="Couldn't load your referrals"
        description="Something went wrong while fetching your referral data. Check your connection and try again."
        error={read.error}
        retryLabel="Retry"
        onRetry={read.refetch}
      />
    );
  }
  // Both names are undefined while the pair is loading. An empty list is something else: it is
  // truthy, so its progress is worked out and shows 0/10 instead of the skeleton.
  const { code, referrals } = read.data ?? {};
  // With the fallback set, `activated` is 0 even when the ids are merely unknown. The card below
  // therefore looks at the query first and passes null after an error and undefined during
  // loading, and so shows 0 only as a real count.
  const progress = referrals && referralProgress(referrals, activated);
  return (
    <>
      <ReferralLinkCard code={code} />
      <FigureRow className="grid-cols-3">
        <ReferralStatCard value={referrals?.length} label="Total Referrals" />
        <ReferralStatCard value={progress?.signedUp} label="Successful Signups" />
        <ReferralStatCard
          value={activation.isError ? null : activation.isLoading ? undefined : progress?.activated}
          label="Activated Users"
          hint="Referred users who have posted at least one signal with a stop loss and take profit — the sign of a real, active provider."
        />
      </FigureRow>
      <Card>
        <CardHeader>
          <CardTitle>Referral Progress</CardTitle>
        </CardHeader>
        <CardContent className="flex flex-col gap-2">
          {progress ? (
            <>
              <p className="flex justify-between text-sm font-semibold text-foreground">
                <span>
                  {progress.signedUp}/{milestone} signups
                </span>
                <span className="figure">{Math.round(progress.percent)}%</span>
              </p>
              <Progress value={progress.percent} aria-label="Referral progress" />
              <p className="text-xs text-muted-foreground">{progress.text}</p>
            </>
          ) : (
            <Skeleton className="h-14" />
          )}
        </CardContent>
      </Card>
      <RecentReferrals referrals={referrals} activated={activated} code={code ?? null} />
    </>
  );
}
