/*
 * Lists the applicant's name, email and two long answers read-only in a card, the answers across
 * the full width from the sm breakpoint up.
 */
import type { ReactNode } from "react";
import { withoutBlanks } from "~/provider/application/without-blanks";
import { Card } from "~/ui/card";
import type { ProviderApplication } from "./own-application";

export const ApplicationDetails = ({ application }: { application: ProviderApplication }) => (
  <Card className="p-4">
    <h2 className="text-sm font-semibold text-foreground">Application Details</h2>
    <dl className="mt-3 grid gap-x-4 gap-y-3 sm:grid-cols-2">
      <Detail name="Full Name">{application.applicant_name}</Detail>
      <Detail name="Email">{application.email}</Detail>
      <Detail name="Trading Experience" className="border-t pt-3 sm:col-span-2">
        {withoutBlanks(application.experience)}
      </Detail>
      <Detail name="Trading Strategy" className="sm:col-span-2">
        {application.strategy}
      </Detail>
    </dl>
  </Card>
);

/**
 * className lands on the div around the pair, which is the grid item, so a caller can set its span
 * there. The value keeps the applicant's own line breaks through pre-line, and wrap-anywhere
 * breaks a long unbroken word instead of letting it widen the card.
 */
const Detail = ({ name, className, children }: { name: string; className?: string; children: ReactNode }) => (
  <div className={className}>
    <dt className="text-xs text-muted-foreground">{name}</dt>
    <dd className="mt-1 max-w-200 text-xs leading-relaxed wrap-anywhere whitespace-pre-line text-foreground">
      {children}
    </dd>
  </div>
);
