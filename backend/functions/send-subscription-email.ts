/*
 * Sends the letter that belongs to a staff decision, on request of somebody who may edit the
 * module concerned. The letter's name selects a permission, a query, a required status and the
 * wording. The row found by that query supplies the recipient and most facts, and its id becomes
 * part of the key that prevents a second mail. Once the mail has been handed over, the alert's
 * letter about the same decision is removed.
 */
import { z } from "zod";
import type { Handler } from "../server/backend";
import type { Row } from "../server/database";
import { json, Refusal } from "../server/http";
import { jsonBody } from "../server/json-body";
import { asSentence } from "../server/mail/letter";
import { sendMail } from "../server/mail/send-mail";
import { signedInUser } from "../server/signed-in-user";

/**
 * Ties a permission to the query it opens, so that a letter can't be checked against one module
 * and read from another.
 */
interface Subject {
  /** The module that staff must be allowed to edit to send the mail. */
  module: string;
  /**
   * Reads the row `$1` if its status is `$2`, with its person, its table and the time that tells it from an earlier
   * decision.
   */
  row: string;
}

/**
 * Looked up by user and not by application, so the latest decision with the wanted status counts.
 * The query returns no reason, which is why a rejection takes it from the request.
 */
const application: Subject = {
  module: "applications",
  row: `select a.id, a.applicant_name as name, u.email, a.reviewed_at as decided_at, 'provider_applications' as decided
    from provider_applications a join auth.users u on u.id = a.user_id
    where a.user_id = ($1::text)::uuid and a.status = $2 order by a.reviewed_at desc nulls last limit 1`,
};
/** Payments to a provider as well as those to the platform. */
const payment: Subject = {
  module: "payments",
  row: `select s.id, p.full_name as name, u.email, trim_scale(s.amount) as amount, s.thing, s.reason, s.kept, s.to_provider,
      s.decided_at, is_left_over(s.id) as is_left_over, case when s.to_provider then 'provider_subscription_payments' else 'crypto_payments' end as decided
    from (
      select id, user_id, status, updated_at as decided_at, amount, rejection_reason as reason, null as kept,
        'your subscription to ' || coalesce((select name from providers where id = provider_id), 'a provider') as thing,
        true as to_provider
      from provider_subscription_payments
      union all
      select id, user_id, 'payment_' || status, updated_at, coalesce(amount_usd, in_dollars(plan, amount, crypto_type)), null, kept_plan,
        case when plan like 'stream\\_tip\\_%' then 'your tip' else format('your %s plan', plan) end, false
      from crypto_payments
    ) s join auth.users u on u.id = s.user_id join profiles p on p.user_id = u.id
    where s.id = ($1::text)::uuid and s.status = $2`,
};
/**
 * Returns no decided_at, so a payout gets each kind of letter once, however often its row changes.
 */
const payout: Subject = {
  module: "payouts",
  row: `select r.id, p.full_name as name, u.email, trim_scale(r.amount) as amount, r.crypto_type as coin,
      'payout_requests' as decided
    from payout_requests r join auth.users u on u.id = r.user_id join profiles p on p.user_id = u.id
    where r.id = ($1::text)::uuid and r.status = $2`,
};

interface Action {
  label: string;
  path: string;
}

/**
 * What one letter needs from the lookup to the finished text. The facts passed to text are the
 * row's columns, so a name used there must be returned by the query in about.
 */
interface Letter {
  about: Subject;
  /** The status that the row must have: nobody is told of what hasn't happened. */
  status: string;
  subject: string;
  text: (facts: Row) => string;
  /**
   * A function where the page depends on the row, as with payments.
   */
  action: Action | ((facts: Row) => Action);
}

/** This page also opens a new provider's dashboard: at /dashboard they would still be a follower. */
const ownApplication = { label: "See your application", path: "/my-application" };
const earnings = { label: "See your earnings", path: "/provider/earnings" };
/**
 * The two payment tables share their letters, so the row decides which page shows the payment.
 */
const whatWasPaid = ({ to_provider }: Row): Action =>
  to_provider ? { label: "My providers", path: "/my-providers" } : { label: "My subscription", path: "/subscription" };

/**
 * The keys are the names that a request may use, and each also serves as template name and start
 * of the idempotency key. The payment query puts "payment_" before the status of a platform
 * payment, so "confirmed" there matches payment_confirmed here, and one letter covers both tables.
 */
const letters = {
  provider_approved: {
    about: application,
    status: "approved",
    subject: "You are a provider on Vornacle",
    text: () => "Your application was approved. You can post your first signal now.",
    action: ownApplication,
  },
  provider_rejected: {
    about: application,
    status: "rejected",
    subject: "Your provider application",
    // An empty reason falls back to the standard sentence just as a missing one does.
    text: ({ reason }) =>
      `Your application was not approved. ${asSentence(reason || "Your application did not meet our current requirements.")}`,
    action: ownApplication,
  },
  payment_confirmed: {
    about: payment,
    status: "payment_confirmed",
    subject: "Your payment is confirmed",
    // With kept "Pro" the sentence ends "has arrived, and changes nothing while Pro runs. Support
    // returns it." Payments to a provider have null there and get the thanks.
    text: ({ amount, thing, kept }) =>
      `Your payment of $${amount} for ${thing} has arrived${kept ? `, and changes nothing while ${kept} runs. Support returns it.` : ". Thank you!"}`,
    action: whatWasPaid,
  },
  payment_rejected: {
    about: payment,
    status: "payment_rejected",
    subject: "Your payment could not be confirmed",
    // The payment query returns a reason column even when it is null, and that overrides the one
    // in the request. Platform payments therefore get the standard sentence.
    text: ({ amount, thing, reason }) =>
      `Your payment of $${amount} for ${thing} could not be confirmed. ${asSentence(reason || "Check it and try again, or write to us.")}`,
    action: whatWasPaid,
  },
  provider_payout_initiated: {
    about: payout,
    status: "approved",
    subject: "Your payout is on its way",
    // The amount is in dollars and the coin says how it is paid: 12.50 in BTC reads "$12.5 was
    // approved and is being sent in BTC".
    text: ({ amount, coin }) => `Your payout of $${amount} was approved and is being sent in ${coin}.`,
    action: earnings,
  },
  provider_payout_completed: {
    about: payout,
    status: "completed",
    subject: "Your payout is complete",
    text: ({ amount, coin }) => `Your payout of $${amount} was sent in ${coin} and should be in your wallet.`,
    action: earnings,
  },
  provider_payout_failed: {
    about: payout,
    status: "rejected",
    subject: "Your payout was not approved",
    text: ({ amount }) => `Your payout request for $${amount} was not approved. Please contact support for details.`,
    action: earnings,
  },
} satisfies Record<string, Letter>;

/** Deletes the alert's own mail about the same decision. Without this letter, that one is sent. */
const otherLetter = `
  delete from alerts_to_send a using alert_events e, auth.users u
  where a.way = 'letter' and e.id = a.event_id and u.id = a.user_id and u.email = $1 and $2 = any (e.about)`;

/**
 * The ids are optional because each letter needs just one of them. Leaving out the right one is no
 * malformed request; it ends in the 404 for a missing decision.
 */
const order = z.object({
  emailType: z.enum(Object.keys(letters) as (keyof typeof letters)[], "There is no such mail"),
  userId: z.uuid().optional(),
  paymentId: z.uuid().optional(),
  payoutId: z.uuid().optional(),
  rejectionReason: z.string().optional(),
});

/**
 * Mails people what staff have decided about them, once for each decision. Address and facts come from the database,
 * not from the request.
 */
export const sendSubscriptionEmail: Handler = async (request, backend) => {
  const user = await signedInUser(request, backend);
  const { emailType, userId, paymentId, payoutId, rejectionReason } = await jsonBody(request, order);
  // The annotation widens the chosen entry to Letter, so that text takes facts and action may be
  // either form, whichever letter it is.
  const { about, status, subject, text, action }: Letter = letters[emailType];
  const facts = await backend.db.as(user, async (sql) => {
    // Asked as the caller and before the row is read, so that somebody without the permission gets
    // the 403 whether or not the decision exists.
    const [caller] = await sql("select may($1, 'edit') as may", [about.module]);
    if (!caller?.may) throw new Refusal(403, `Only staff who may edit ${about.module} can do this`);
    // The first id present is used. With none, null equals no row and the result is undefined.
    return (await sql(about.row, [userId ?? paymentId ?? payoutId ?? null, status]))[0];
  });
  if (!facts?.email) throw new Refusal(404, "There is no such decision to tell of");
  // Somebody who has paid for the same meanwhile would think that this was in vain, too.
  if (status === "payment_rejected" && facts.is_left_over) return json({ success: true, sent: false });
  const { label, path } = typeof action === "function" ? action(facts) : action;
  // The facts are spread after the request's reason, so a column of the same name wins. The key
  // joins letter, row id and decision time: a repeated request gives the same key, while a later
  // decision on an application gives a new one. A missing time is left out.
  await sendMail(backend, {
    to: facts.email,
    template: emailType,
    subject,
    paragraphs: [facts.name ? `Hi ${facts.name},` : "Hi,", text({ reason: rejectionReason, ...facts })],
    action: { label, href: `${backend.settings.siteOrigin}${path}` },
    idempotencyKey: [emailType, facts.id, facts.decided_at?.toISOString()].filter(Boolean).join("-"),
  });
  // Comes after the mail on purpose: if sending throws, this line is not reached and the alert's
  // letter stays in place to tell the person.
  await backend.db.service((sql) => sql(otherLetter, [facts.email, facts.decided]));
  return json({ success: true });
};
