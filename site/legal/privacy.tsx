/*
 * Holds the wording of the privacy policy: what is collected, why, who gets it, how long it stays
 * and what a reader can do about it. It is static markup built from the shared legal clauses and
 * bullet lists, without state or props. Details about device storage are left to the cookie
 * policy, which clause 7 links to, so that they are kept in one place. The contact address comes
 * from the settings.
 */
import { privacyEmail } from "~/core/settings";
import { Points, TextLink } from "~/site/content/text-blocks";
import { Clause, MailLink, SubHeading } from "./legal-page";

/**
 * The clause numbers are typed into the titles, so a clause put in between means renumbering those
 * after it. Many sentences promise something about the rest of the program: the switch under
 * Settings, Privacy, "Usage Analytics", the downloads, the deletion of an account, hashes for
 * passwords and API keys. Renaming that switch or changing what is stored calls for an edit here.
 * Clause 11 points to the date at the top, which the page component prints from its shared
 * constant. The age of 18 in clause 10 has to match clause 1 of the terms.
 */
export const Privacy = () => (
  <>
    <Clause title="1. Introduction">
      <p>
        This policy says what the operator of Vornacle learns about you, what it is used for and what you can do about
        it. It holds for the website, the app and the API.
      </p>
    </Clause>
    <Clause title="2. Information We Collect">
      <SubHeading>Personal Information</SubHeading>
      <Points
        items={[
          "Your account: e-mail address, name, handle, password (as a hash that can't be turned back), and a phone number if you sign in with one.",
          "Your profile: picture, description and links, as far as you add them.",
          "What you do with the service: providers you follow, signals you save or track, journal entries, messages, posts and support requests.",
          "Payments: plan, amount, coin and the transaction on the public blockchain. We never see cards or bank accounts.",
          "Providers also give us their trading history, and for payouts proof of their identity and address.",
          "If you connect a MetaTrader 5 terminal: its account number, server, balance and open positions. Your broker's password stays on your computer.",
        ]}
      />
      <SubHeading>Usage Information</SubHeading>
      <p>
        We count how features are used, for example that a signal was opened or a plan was looked at. Once you are
        signed in, such an event carries your account's number. You can switch this off under Settings, Privacy, “Usage
        Analytics”. Our servers also see the address and the kind of device a request comes from.
      </p>
    </Clause>
    <Clause title="3. How We Use Your Information">
      <Points
        items={[
          "To run your account and to show you what you asked for.",
          "To send the alerts, e-mails and notifications that you have switched on, and those that your account needs.",
          "To confirm payments, pay providers and keep the books.",
          "To answer your questions.",
          "To keep fraud, spam and stolen accounts out.",
          "To find out what works and what doesn't.",
        ]}
      />
      <p>
        The legal grounds are our contract with you, our legal duties, your consent where we ask for it, and our
        legitimate interest in a safe service.
      </p>
    </Clause>
    <Clause title="4. Data Sharing">
      <p>
        We don't sell your data. Other members see your public profile and what you post. Your privacy settings decide
        how much of it. Companies that work for us get what they need for their task: hosting, sending e-mails and text
        messages, and delivering push notifications. If you sign in with Google, Google learns of it. Authorities get
        data only where the law obliges us.
      </p>
    </Clause>
    <Clause title="5. Data Security">
      <p>
        The database itself checks with every request who may read or change a row. Passwords and API keys are stored as
        hashes, and identity documents lie in a closed store that only the staff who check them can open. No system is
        perfectly safe: if your data is ever affected by a breach, we tell you and the authorities as the law demands.
      </p>
    </Clause>
    <Clause title="6. Your Rights (GDPR)">
      <p>You can ask us to:</p>
      <Points
        items={[
          "tell you what we hold about you, and give you a copy;",
          "correct what is wrong;",
          "delete your data, or stop using it for a while;",
          "hand your data over in a form that other services can read;",
          "stop a use that you object to, or for which you take your consent back.",
        ]}
      />
      <p>
        Much of it you can do at once: Settings has a download of your trades, your journal and your account data, and
        deletes your account. You may also complain to the data protection authority of your country.
      </p>
    </Clause>
    <Clause title="7. Cookies">
      <p>
        What we store on your device, and how you choose, is in the <TextLink to="/cookies/">Cookie Policy</TextLink>.
      </p>
    </Clause>
    <Clause title="8. Data Retention">
      <p>
        We keep your data for as long as you have an account. When you delete it, your profile, your journal, your
        messages and your files go with it. Records of payments and decisions about provider applications stay for as
        long as the law and the protection against abuse require.
      </p>
    </Clause>
    <Clause title="9. International Transfers">
      <p>
        Some of the companies that work for us may process data outside your country. Where its protection there is
        weaker than in the European Union, we agree on the safeguards that the law provides for, such as standard
        contractual clauses.
      </p>
    </Clause>
    <Clause title="10. Children's Privacy">
      <p>
        Vornacle is for adults. We don't knowingly collect data of anybody under 18. If you think that a child has an
        account, write to us and we delete it.
      </p>
    </Clause>
    <Clause title="11. Changes to This Policy">
      <p>
        The date at the top tells when this policy last changed. We tell you beforehand of any change that matters to
        you.
      </p>
    </Clause>
    <Clause title="12. Contact Us">
      <p>
        Questions about your data: <MailLink to={privacyEmail} />
      </p>
    </Clause>
  </>
);
