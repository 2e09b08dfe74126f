/*
 * Lists the payout requests it is given, in the order given, with amount, coin, day and status.
 * Status texts and icons come from `payoutStatus`.
 */
import { Badge } from "~/ui/badge";
import { fullDay } from "~/ui/format/dates";
import { scrollStop } from "~/ui/scroll-stop";
import type { PayoutRequest } from "./earnings";
import { payoutStatus } from "./payout-status";

/**
 * Has no text for an empty list; the payout form draws it only when there is at least one request.
 * The height is limited, so longer lists scroll inside the box.
 */
export const PreviousRequests = ({ requests }: { requests: PayoutRequest[] }) => (
  <section className="flex flex-col gap-2">
    <h3 className="text-xs font-semibold text-foreground">Previous Requests</h3>
    <ul ref={scrollStop} className="max-h-44 divide-y overflow-y-auto rounded-md border bg-card -outline-offset-2">
      {requests.map((request) => (
        <Request key={request.id} {...request} />
      ))}
    </ul>
  </section>
);

function Request({ amount, crypto_type, status, created_at }: PayoutRequest) {
  // Undefined for a status without an entry. The badge then shows the raw status text without icon
  // or colour, and the message below is left out.
  const known = payoutStatus(status);
  return (
    <li className="flex flex-col gap-1.5 px-3 py-2.5">
      <div className="flex items-center gap-2 text-xs">
        <span className="figure font-semibold text-foreground">
          ${amount} → {crypto_type}
        </span>
        <time dateTime={created_at} className="ml-auto text-xs text-muted-foreground">
          {fullDay(created_at)}
        </time>
        <Badge variant="outline" className={known?.className}>
          {known && <known.icon aria-hidden className="size-2.5" />}
          {known?.label ?? status}
        </Badge>
      </div>
      {known && <p className="border-t pt-1.5 text-xs text-muted-foreground">{known.message}</p>}
    </li>
  );
}
