/*
 * Holds the wording of the terms of service as numbered clauses of static markup, without state or
 * props. Two other texts are drawn in by link: the risk disclosure, which becomes part of the
 * terms, and the code of conduct for providers. Keeping them on their own pages means that the
 * terms repeat only their gist, which then has to agree with the full text. The contact address is
 * the legal one from the settings, not the one for privacy.
 */
import { legalEmail } from "~/core/settings";
import { Points, TextLink } from "~/site/content/text-blocks";
import { Clause, MailLink } from "./legal-page";

/**
 * As in the privacy policy, the numbers belong to the titles and have to be kept in order by hand.
 * Clause 2 states rules that the payment code has to match: a plan lasts one month, doesn't renew
 * by itself, ends at once when cancelled, and can be refunded within seven days of a payment. The
 * explicit space in clause 4 is needed because JSX drops the line break before the link, and the
 * words would run together without it. Clause 11 relies on the date that the page component prints
 * under the title.
 */
export const Terms = () => (
  <>
    <Clause title="1. Acceptance of Terms">
      <p>
        These terms are the agreement between you and the operator of Vornacle. By creating an account or using the
        website, the app or the API you accept them. If you don't agree with them, please don't use Vornacle. You have
        to be at least 18 years old.
      </p>
    </Clause>
    <Clause title="2. Description of Service">
      <p>
        Vornacle is a marketplace for trading signals. Independent providers publish trade ideas with an entry, a stop
        loss and targets. You can follow providers, get alerts, keep a journal, talk to other members and pay for a
        membership that adds further tools. Vornacle is no broker, holds no money for trading and manages no portfolio.
      </p>
      <p>
        Paid plans last one month and don't renew by themselves. Cancelling a plan ends it at once. Within seven days of
        a payment you can ask for your money back on the Subscription page or by writing to us.
      </p>
    </Clause>
    <Clause title="3. No Financial Advice">
      <p>
        <strong className="text-foreground">IMPORTANT:</strong> nothing on Vornacle is financial, investment, legal or
        tax advice, and nothing is an offer to buy or sell anything. Signals are the ideas of their providers, who don't
        know your situation. Whether you act on one is your own decision. If you are unsure, ask a licensed adviser.
      </p>
    </Clause>
    <Clause title="4. Risk Disclosure">
      <p>
        Trading can cost you everything you put in, and with leverage more than that. Past results, whether of a
        provider, a signal or a calculator, say nothing certain about the next trade. The{" "}
        <TextLink to="/risk-disclosure/">Risk Disclosure</TextLink> is part of these terms.
      </p>
    </Clause>
    <Clause title="5. User Responsibilities">
      <p>You agree to:</p>
      <Points
        items={[
          "give true information about yourself, and keep it up to date;",
          "keep your password and your API keys to yourself, and tell us if somebody else may have them;",
          "use Vornacle only as the law of your country allows;",
          "treat other members fairly: no harassment, no spam, no pretending to be somebody else;",
          "leave the service as it is for others: no attacks, no copying of its data in bulk, no selling on of signals.",
        ]}
      />
    </Clause>
    <Clause title="6. Signal Providers">
      <p>
        Providers are independent and answer for what they publish. We review their applications and follow their
        signals against the market, but we don't approve single signals and don't vouch for results. Providers also
        agree to the <TextLink to="/provider-code-of-conduct/">Provider Code of Conduct</TextLink>. Whoever breaks it
        can lose reach, the right to publish or the account.
      </p>
    </Clause>
    <Clause title="7. Intellectual Property">
      <p>
        The software, the design and the name of Vornacle belong to its operator. What you write or upload stays yours.
        You allow us to store it and to show it to the people it is meant for, for as long as it is on Vornacle. Signals
        may be used for your own trading, and not be published or sold elsewhere without their provider's consent.
      </p>
    </Clause>
    <Clause title="8. Limitation of Liability">
      <p>
        As far as the law allows, the operator isn't liable for trading losses, for lost profit, or for damage caused by
        late or missing prices, alerts or messages. The service is offered as it is, and it can fail. Nothing here
        limits liability that can't be limited by law, such as for intent or gross negligence.
      </p>
    </Clause>
    <Clause title="9. Indemnification">
      <p>
        If somebody makes a claim against the operator because you broke these terms or the law, you bear the damage and
        the reasonable costs of the defence. Consumers do so only where they are at fault.
      </p>
    </Clause>
    <Clause title="10. Termination">
      <p>
        You can delete your account at any time in your settings. We can restrict or close an account that breaks these
        terms, puts others at risk or is used for fraud. If you think that a decision about your content was wrong, you
        can appeal against it from your account.
      </p>
    </Clause>
    <Clause title="11. Changes to Terms">
      <p>
        We may change these terms when the service or the law changes. The date at the top tells when that last
        happened. If a change weighs heavily on you, we tell you beforehand, and you can close your account before it
        takes effect.
      </p>
    </Clause>
    <Clause title="12. Governing Law">
      <p>
        The law of the country in which the operator is established governs these terms. If you are a consumer, you keep
        the protection that the binding rules of your own country give you, and can go to court there.
      </p>
    </Clause>
    <Clause title="13. Contact">
      <p>
        Questions about these terms: <MailLink to={legalEmail} />
      </p>
    </Clause>
  </>
);
