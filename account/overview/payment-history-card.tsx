/*
 * Lists a user's payments with a badge, an amount and, where there is something to say, a note.
 * Two reads feed it: the payments, which the list waits for, and the refund requests, which only
 * change the notes. From both it works out which payments still stand for a plan running now or
 * later, and `noteOn` turns that, the refund and the current tier into one sentence for each row.
 */
import { useQuery } from "@tanstack/react-query";
import { Bitcoin, CircleCheck, CircleX, Clock, type LucideIcon, RotateCcw } from "lucide-react";
import { type CryptoPayment, paymentHistory } from "~/account/crypto-payments";
import { paidTier } from "~/account/plan-term";
import { refundNotes, refundRequests, refundStatus } from "~/account/refund-requests";
import { Badge, type BadgeVariant } from "~/ui/badge";
import { rightNow } from "~/ui/clock";
import { cn } from "~/ui/cn";
import { dateText, fullDay } from "~/ui/format/dates";
import { ListCard } from "~/ui/list-card";
import { comingTerms, paymentAmount, paymentName, paymentStatusNote } from "./payment-words";

interface Look {
  word: string;
  variant: BadgeVariant;
  icon: LucideIcon;
  color: string;
}

/**
 * Keyed by the payment's status. `Partial` makes a lookup possibly undefined, which forces
 * `PaymentRow` to deal with a status that isn't listed.
 */
const looks: Partial<Record<string, Look>> = {
  confirmed: { word: "Confirmed", variant: "success", icon: CircleCheck, color: "text-success" },
  pending: { word: "Awaiting Review", variant: "warning", icon: Clock, color: "text-primary" },
  rejected: { word: "Rejected", variant: "destructive", icon: CircleX, color: "text-sell" },
  failed: { word: "Failed", variant: "destructive", icon: CircleX, color: "text-sell" },
  refunded: { word: "Refunded", variant: "muted", icon: RotateCcw, color: "text-muted-foreground" },
};

interface PaymentHistoryCardProps {
  userId: string;
  /** What the user's plan opens now; unknown while it is read. */
  currentTier: string | undefined;
}

export function PaymentHistoryCard({ userId, currentTier }: PaymentHistoryCardProps) {
  const query = useQuery(paymentHistory(userId));
  // Until the requests are read, or if that fails, the list counts as empty: the payments still
  // appear, with the notes they would have without a refund.
  const { data: requests = [] } = useQuery(refundRequests(userId));
  // Refunded payments must go before the terms are compared. A dearer plan until March 1 hides a
  // cheaper one until February 1; once the dearer one is paid back, the cheaper one counts again.
  const terms = comingTerms(
    (query.data ?? []).filter(({ id }) => refundStatus(requests, id) !== "paid"),
    rightNow(),
  );
  // `terms.includes` compares by identity. That works because filtering and `comingTerms` pass on
  // the very objects of `query.data`; copying them on the way would make it false for each row.
  return (
    <ListCard
      title="Payment History"
      query={query}
      height="max-h-[250px]"
      empty={{ title: "No payment history", text: "Your transactions will appear here" }}
    >
      {(payment) => (
        <PaymentRow
          payment={payment}
          note={noteOn(payment, refundStatus(requests, payment.id), terms.includes(payment), currentTier)}
        />
      )}
    </ListCard>
  );
}

/**
 * What is said below a payment. Of several confirmed ones, only the one that opened the running plan is called active.
 */
function noteOn(
  { kept_plan, status, rejection_reason, plan, paid_until }: CryptoPayment,
  refund: string | undefined,
  isComing: boolean,
  currentTier: string | undefined,
): string | null {
  // The user hasn't asked for this refund: the backend requested it together with the payment, which opened nothing.
  if (kept_plan && refund === "pending") return `Your ${kept_plan} plan went on, and support returns this payment.`;
  // No refund, or a refund status without a text of its own, falls through to the notes about the
  // payment itself.
  const refundNote = refund && refundNotes[refund];
  if (refundNote) return refundNote;
  // Pending and rejected payments get their sentence here; for other statuses, such as "failed",
  // the result is null and the badge has to do.
  if (status !== "confirmed") return paymentStatusNote(status, rejection_reason);
  // A confirmed payment stays without a note if its term is over or covered by a dearer plan that
  // lasts as long. The same goes while the current tier is unknown, since calling a plan active
  // would be a guess.
  if (!isComing || !paid_until || !currentTier) return null;
  // With Elite running until February 2 and an annual Pro paid until December 2, both are coming
  // terms. The Elite row is called active, and the Pro row says that it goes on until December 2.
  return paidTier(plan) === currentTier
    ? paymentStatusNote(status)
    : `Goes on when your other plan ends, until ${fullDay(paid_until)}.`;
}

function PaymentRow({ payment, note }: { payment: CryptoPayment; note: string | null }) {
  const { status, created_at } = payment;
  // A status that isn't in `looks` is shown by its raw word in muted colors, so a new one from the
  // backend doesn't break the row.
  const look = looks[status] ?? { word: status, variant: "muted", icon: Clock, color: "text-muted-foreground" };
  return (
    <div className="px-3 py-2.5">
      <div className="flex items-start gap-2.5">
        <Bitcoin aria-hidden className="mt-0.5 size-4 shrink-0 text-muted-foreground" />
        <div className="min-w-0 flex-1">
          <p className="flex flex-wrap items-center gap-x-2 gap-y-1 text-xs font-semibold text-foreground">
            {paymentName(payment)}
            <Badge variant={look.variant} className={cn(status === "pending" && "animate-pulse")}>
              {look.word}
            </Badge>
          </p>
          <p className="mt-0.5 text-xs text-muted-foreground">{dateText(created_at, "MMM d, yyyy 'at' h:mm a")}</p>
        </div>
        <p className="figure text-right text-xs font-semibold text-foreground">{paymentAmount(payment)}</p>
        <look.icon aria-hidden className={cn("mt-px size-3.5 shrink-0", look.color)} />
      </div>
      {note && <p className="mt-1.5 pl-6.5 text-xs text-muted-foreground">{note}</p>}
    </div>
  );
}
