/*
 * Lists what an application contains as names and values, with words of its own where the price,
 * the submission date or the documents are missing. It only formats: the application comes in as a
 * prop, and nothing here changes it. Documents take one step more, since each stored entry must
 * first give an address that a link can open.
 */
import { ExternalLink } from "lucide-react";
import { Detail } from "~/admin/detail";
import { fileAddress } from "~/core/backend/file-address";
import { withoutBlanks } from "~/provider/application/without-blanks";
import { Button } from "~/ui/button";
import { longDate, timeAgo } from "~/ui/format/dates";
import { dollars } from "~/ui/format/money";
import type { ProviderApplication } from "./application-reads";

/**
 * Null means that no price was given and 0 that it is free, so a plain check for a falsy amount
 * would mix the two up.
 */
const price = (amount: number | null) => {
  if (amount === null) return "Not named";
  return amount === 0 ? "Free" : `${dollars(amount)} a month`;
};

/** What the applicant has sent in. */
export const ApplicationDetails = ({ application }: { application: ProviderApplication }) => (
  <dl className="grid gap-x-4 gap-y-4 sm:grid-cols-2">
    <Detail name="Name">{application.applicant_name}</Detail>
    <Detail name="Email">{application.email}</Detail>
    <Detail name="Submitted">
      {application.submitted_at ? (
        <>
          {timeAgo(application.submitted_at)}
          <span className="block text-muted-foreground">{longDate(application.submitted_at)}</span>
        </>
      ) : (
        "—"
      )}
    </Detail>
    <Detail name="Subscription Price">{price(application.subscription_price)}</Detail>
    <Detail name="Experience" className="sm:col-span-2">
      {withoutBlanks(application.experience)}
    </Detail>
    <Detail name="Trading Strategy" className="sm:col-span-2">
      {application.strategy}
    </Detail>
    <Detail name="Uploaded Documents" className="sm:col-span-2">
      <Documents urls={application.documents_url ?? []} />
    </Detail>
    {application.reviewed_at && <Detail name="Last reviewed on">{longDate(application.reviewed_at)}</Detail>}
  </dl>
);

/**
 * `urls` is empty also when the application's `documents_url` is null, so both cases end in the
 * same sentence.
 */
function Documents({ urls }: { urls: string[] }) {
  if (urls.length === 0) return "No documents uploaded";
  // Has the order and length of `urls`, so `addresses[at]` belongs to `urls[at]`. An entry without
  // an address keeps its number: if the second of three has none, documents 1 and 3 are links and
  // 2 is a disabled button.
  const addresses = urls.map((url) => fileAddress("provider-documents", url));
  return (
    <ul className="mt-1 flex flex-wrap gap-2">
      {urls.map((url, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an address can stand there twice
        <li key={`${at} ${url}`}>
          {addresses[at] ? (
            <Button asChild variant="outline" size="sm">
              <a href={addresses[at]} target="_blank" rel="noopener noreferrer">
                <ExternalLink aria-hidden />
                Document {at + 1}
              </a>
            </Button>
          ) : (
            <Button variant="outline" size="sm" disabled>
              Document {at + 1} wasn't uploaded here
            </Button>
          )}
        </li>
      ))}
    </ul>
  );
}
