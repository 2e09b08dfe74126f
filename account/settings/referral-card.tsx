/*
 * Shows the user's referral link and code with buttons to copy them, and what the invitations have
 * brought. Two queries, one for the code and one for the figures, run side by side, and skeletons
 * stand in until both have settled. The content then appears even if one of them failed: without a
 * code the copy buttons are disabled, and without figures the tiles get null.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { Check, Copy, Gift } from "lucide-react";
import { useId } from "react";
import { ownReferralCode } from "~/account/referrals/referral-reads";
import { referralLink } from "~/account/referrals/referral-rules";
import { getBackendClient } from "~/core/backend/client";
import { allRows } from "~/core/backend/rows";
import { copyToClipboard } from "~/core/copy-to-clipboard";
import { LocaleLink } from "~/core/locale/locale-link";
import { say } from "~/core/say";
import { useCopied } from "~/core/use-copied";
import { Badge } from "~/ui/badge";
import { Button, buttonVariants } from "~/ui/button";
import { Card } from "~/ui/card";
import { formFieldStyle } from "~/ui/field-style";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { shortPrice } from "~/ui/format/prices";
import { Input } from "~/ui/input";
import { Label } from "~/ui/label";
import { SettingsSection } from "~/ui/settings-section";
import { Skeleton } from "~/ui/skeleton";
import { referralStats } from "./referral-stats";

const ownStats = (userId: string) =>
  queryOptions({
    queryKey: ["referral-stats", userId],
    meta: { shows: ["referrals"] },
    queryFn: async () => {
      // A function, so that each page starts from a new query. The builders of supabase-js change
      // themselves when a filter or range is added, and a shared one would gather those of the
      // earlier pages.
      const referrals = () => getBackendClient().from("referrals").select("status, reward_amount");
      // The rows are read page by page, and the fixed order by id keeps a page from repeating or
      // skipping rows of another. All of them are needed, since the totals are added up here and
      // not in the database.
      return referralStats(
        await allRows((from, to) => referrals().eq("referrer_id", userId).order("id").range(from, to)),
      );
    },
  });

/** The user's link for friends, and what came of it. */
export function ReferralCard({ userId }: { userId: string }) {
  // A query that failed is no longer pending, so an error ends the skeletons too and leaves its
  // data undefined.
  const code = useQuery(ownReferralCode(userId));
  const stats = useQuery(ownStats(userId));
  return (
    <Card>
      <SettingsSection icon={Gift} title="Refer & Earn">
        {code.isPending || stats.isPending ? (
          <div className="mt-4 flex flex-col gap-3">
            <Skeleton className="h-30" />
            <Skeleton className="h-34" />
          </div>
        ) : (
          <Referrals code={code.data ?? ""} stats={stats.data} />
        )}
      </SettingsSection>
    </Card>
  );
}

/**
 * An empty code means that there is none to show, and undefined stats that they couldn't be read.
 * The tiles then get null and not 0, which would claim that nobody was invited.
 */
function Referrals({ code, stats }: { code: string; stats: ReturnType<typeof referralStats> | undefined }) {
  const field = useId();
  const [copied, markCopied] = useCopied();
  // An empty code stays an empty link, so the field never shows a link that leads to no one's
  // code.
  const link = code && referralLink(code);

  const copyLink = async () => {
    // The mark and the message of success come only once the copy has worked; after a failure the
    // icon stays as it was.
    if (!(await copyToClipboard(link))) return say("error", "Failed to copy link");
    markCopied();
    say("success", "Referral link copied!");
  };
  // Keeps no mark as the link does, so the message alone tells how it went.
  const copyCode = async () =>
    (await copyToClipboard(code)) ? say("success", "Referral code copied!") : say("error", "Failed to copy code");

  return (
    <div className="mt-4 flex flex-col gap-3">
      <div className="flex flex-col gap-1.5">
        <Label htmlFor={field}>Your referral link</Label>
        <div className="flex gap-2">
          <Input id={field} readOnly value={link} className={`${formFieldStyle} min-w-0 font-mono`} />
          <CopyButton name="Copy referral link" isDone={copied} disabled={!code} onClick={copyLink} />
        </div>
      </div>
      <div className="flex items-center justify-between gap-3 rounded-sm bg-secondary/50 py-2 pr-2 pl-3">
        <p className="min-w-0">
          <span className="block text-xs text-muted-foreground">Your code</span>
          <span className="font-mono text-sm font-bold wrap-anywhere text-foreground">{code || "—"}</span>
        </p>
        <CopyButton name="Copy referral code" disabled={!code} onClick={copyCode} />
      </div>
      <FigureRow className="grid-cols-3">
        <FigureTile label="Invited" value={stats?.total ?? null} />
        <FigureTile label="Converted" value={stats?.converted ?? null} />
        <FigureTile label="Earned" value={stats ? `$${shortPrice(stats.earnings)}` : null} />
      </FigureRow>
      <p className="flex items-center justify-between gap-3 text-xs text-muted-foreground">
        Commission rate
        <Badge variant="premium">10% lifetime</Badge>
      </p>
      <p className="text-xs text-muted-foreground">
        Not paid out yet: earn 10% of your referrals' subscription fees for as long as they remain subscribed.
      </p>
      <LocaleLink to="/referrals" className={buttonVariants({ variant: "link", className: "self-start px-0" })}>
        See your referrals
      </LocaleLink>
    </div>
  );
}

interface CopyButtonProps {
  name: string;
  isDone?: boolean;
  disabled: boolean;
  onClick: () => void;
}

/**
 * Takes isDone out before spreading the rest, so only disabled and onClick reach the button. Both
 * icons are hidden from screen readers, which leaves the name as the button's only label.
 */
const CopyButton = ({ name, isDone, ...button }: CopyButtonProps) => (
  <Button variant="outline" aria-label={name} title={name} className="size-9 shrink-0 p-0 max-sm:size-11" {...button}>
    {isDone ? <Check aria-hidden className="text-success" /> : <Copy aria-hidden />}
  </Button>
);
