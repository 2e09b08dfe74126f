/*
 * Shows the user's referral link with ways to copy and share it. An undefined code gives
 * placeholders, a code gives OwnLink with the link built from it, and null or an empty code gives
 * NoCode, which sends the user to the profile setup. Copying and sharing are done by the helpers
 * in share-referral; only the copied mark is kept here.
 */
import { Check, Copy, Share2 } from "lucide-react";
import { useLocaleRouter } from "~/core/locale/navigation";
import { useCopied } from "~/core/use-copied";
import { Button } from "~/ui/button";
import { Card, CardContent, CardHeader, CardTitle } from "~/ui/card";
import { Input } from "~/ui/input";
import { Skeleton } from "~/ui/skeleton";
import { referralLink } from "./referral-rules";
import { ReferralShareButtons } from "./referral-share-buttons";
import { copyReferralLink, shareMessage, shareReferralLink } from "./share-referral";

/** Takes the user's code: null when there is none, undefined while it is read. */
export const ReferralLinkCard = ({ code }: { code: string | null | undefined }) => (
  <Card>
    <CardHeader>
      <CardTitle>Your Referral Link</CardTitle>
    </CardHeader>
    <CardContent className="flex flex-col gap-3">
      {code === undefined ? (
        <div role="status" aria-label="Loading referral link" className="flex flex-col gap-3">
          <Skeleton className="h-9" />
          <Skeleton className="h-8 w-60" />
          <Skeleton className="h-4 w-80 max-w-full" />
        </div>
      ) : code ? (
        <OwnLink link={referralLink(code)} />
      ) : (
        <NoCode />
      )}
    </CardContent>
  </Card>
);

/**
 * Mounted only once there is a code, so the link is complete from the first render.
 */
function OwnLink({ link }: { link: string }) {
  const [isCopied, markCopied] = useCopied();
  // Runs after copying and after sharing. Only a result of true sets the mark, so the check icon
  // doesn't appear when either resolves to false. As both share one mark, a share that resolves to
  // true also changes the icon of the copy button.
  const copied = (isDone: boolean) => isDone && markCopied();
  // The field selects its whole text on focus, which serves the keyboard, and again on click,
  // because a click in a focused field would otherwise just place the cursor.
  return (
    <>
      <div className="flex flex-wrap gap-2">
        <Input
          readOnly
          aria-label="Your referral link"
          value={link}
          onFocus={({ target }) => target.select()}
          onClick={({ currentTarget }) => currentTarget.select()}
          className="min-w-0 flex-1 basis-48 font-mono"
        />
        <Button
          variant="outline"
          className="size-9 shrink-0 p-0"
          aria-label="Copy referral link"
          onClick={() => copyReferralLink(link).then(copied)}
        >
          {isCopied ? <Check aria-hidden className="text-success" /> : <Copy aria-hidden />}
        </Button>
        <Button size="lg" className="max-sm:w-full" onClick={() => shareReferralLink(link).then(copied)}>
          <Share2 aria-hidden />
          Share
        </Button>
      </div>
      <ReferralShareButtons message={shareMessage} link={link} />
      <p className="text-xs text-muted-foreground">
        When someone signs up through your link, they're tracked as your referral.
      </p>
    </>
  );
}

/**
 * Stands in for the link, because without a code there is nothing to build one from.
 */
function NoCode() {
  const { push } = useLocaleRouter();
  return (
    <div className="rounded-md border border-dashed p-4 text-sm">
      <p className="font-semibold text-foreground">Your referral code isn't set yet.</p>
      <p className="mt-1 text-xs text-muted-foreground">
        Complete your{" "}
        <button type="button" className="reach brand-link" onClick={() => push("/profile-setup")}>
          profile setup
        </button>{" "}
        to generate your link.
      </p>
    </div>
  );
}
