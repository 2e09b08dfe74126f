/*
 * Shows the account manager assigned to the signed-in user, with a mail link and, where there is
 * one, a link to book a call. The user's id keys the query; a row leads to AssignedManager, while
 * no row and a failed read both lead to SupportContact. Both views fill the same Contact card, and
 * the loading card shares its row style.
 */
import { queryOptions, skipToken, useQuery } from "@tanstack/react-query";
import { CalendarDays, LifeBuoy, Mail } from "lucide-react";
import { type ReactNode, useId } from "react";
import { getBackendClient } from "~/core/backend/client";
import { oneOrNone } from "~/core/backend/rows";
import { mailTo } from "~/core/mail-to";
import { useAuth } from "~/core/session/use-auth";
import { eliteSupportEmail } from "~/core/settings";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { Portrait } from "~/ui/portrait";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";

async function readManager(userId: string) {
  const assignments = getBackendClient().from("account_manager_assignments");
  const columns = assignments.select("id, manager_name, manager_email, manager_avatar_url, booking_url");
  // maybeSingle gives null instead of an error when no row matches, so a user without an
  // assignment is an ordinary result and not a failure.
  return oneOrNone(columns.eq("elite_user_id", userId).maybeSingle());
}

/**
 * Derived from readManager, so the type follows the selected columns. NonNullable takes out the
 * case without an assignment, which has its own view.
 */
type AccountManagerAssignment = NonNullable<Awaited<ReturnType<typeof readManager>>>;

/**
 * Without a user id, skipToken keeps the query from running, so it stays pending. A result counts
 * as fresh for 300,000 ms, which is 5 minutes; mounting the card again within that time uses the
 * cache.
 */
const accountManager = (userId: string | undefined) =>
  queryOptions({
    queryKey: ["account-manager", userId],
    meta: { shows: ["account_manager_assignments"] },
    queryFn: userId ? () => readManager(userId) : skipToken,
    staleTime: 300_000,
  });

/**
 * Shared by the loading card and the assigned one, so this line keeps its words when the manager
 * appears.
 */
const caption = "Your account manager";

/** Whom an Elite member can turn to. */
export function AccountManagerCard() {
  const manager = useQuery(accountManager(useAuth().user?.id));
  return (
    <QueryView query={manager} loading={<LoadingManager />} empty={<SupportContact />} failed={<SupportContact />}>
      {(assigned) => <AssignedManager manager={assigned} />}
    </QueryView>
  );
}

/**
 * Used by Contact and LoadingManager alike, so that the placeholder has the same minimum height
 * and spacing as the card that replaces it.
 */
const row = "flex min-h-20 flex-wrap items-center gap-x-3 gap-y-2 p-3";

interface ContactProps {
  picture: ReactNode;
  title: string;
  children: ReactNode;
  actions: ReactNode;
}

function Contact({ picture, title, children, actions }: ContactProps) {
  // Ties the region to its heading through aria-labelledby. useId keeps the id unique, even with
  // several contacts on one page.
  const heading = useId();
  return (
    <Card role="region" aria-labelledby={heading} className={row}>
      {picture}
      <div className="min-w-0 flex-1">
        <h2 id={heading} className="text-xs text-muted-foreground">
          {title}
        </h2>
        {children}
      </div>
      <div className="flex gap-2">{actions}</div>
    </Card>
  );
}

function AssignedManager({ manager }: { manager: AccountManagerAssignment }) {
  // The booking address may be null or empty, and its button is left out then. The mail link is
  // drawn in either case.
  const { manager_name: name, manager_email: email, manager_avatar_url: avatar, booking_url: booking } = manager;
  return (
    <Contact
      title={caption}
      picture={<Portrait name={name} picture={avatar} />}
      actions={
        <>
          <MailLink to={email}>Email</MailLink>
          {booking && (
            <Button asChild>
              <a href={booking} target="_blank" rel="noopener noreferrer">
                <CalendarDays aria-hidden />
                Book a call
              </a>
            </Button>
          )}
        </>
      }
    >
      <p className="truncate text-sm font-semibold text-foreground">{name}</p>
      <p className="truncate text-xs text-muted-foreground">{email}</p>
    </Contact>
  );
}

/**
 * Also shown when the read has failed, so the member still has somebody to write to.
 */
const SupportContact = () => (
  <Contact
    title="Elite priority support"
    picture={<LifeBuoy className="size-5 text-primary" aria-hidden />}
    actions={<MailLink to={eliteSupportEmail}>Email Elite support</MailLink>}
  >
    <p className="text-xs text-foreground">
      Your dedicated account manager is being assigned. In the meantime, reach the Elite team directly.
    </p>
  </Contact>
);

/**
 * With asChild the anchor takes on the button's look and stays a real link.
 */
const MailLink = ({ to, children }: { to: string; children: string }) => (
  <Button asChild variant="outline">
    <a href={mailTo(to)}>
      <Mail aria-hidden />
      {children}
    </a>
  </Button>
);

/**
 * Only the caption is real text, since it is known before the manager is.
 */
const LoadingManager = () => (
  <Card className={row} aria-busy>
    <Skeleton className="size-9 rounded-full" />
    <div className="space-y-1.5">
      <p className="text-xs text-muted-foreground">{caption}</p>
      <Skeleton className="h-4 w-32" />
      <Skeleton className="h-3 w-44" />
    </div>
  </Card>
);
