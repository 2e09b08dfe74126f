/*
 * Holds the wording of the cookie policy, which covers local storage as well as cookies. It is
 * static markup without state or props: titled clauses from the shared legal building blocks, with
 * bullet lists for the enumerations. The one value from outside is the privacy address in the last
 * clause, which comes from the settings so that it needn't be edited here.
 */
import { privacyEmail } from "~/core/settings";
import { Points } from "~/site/content/text-blocks";
import { Clause, MailLink, SubHeading } from "./legal-page";

/**
 * Three kinds are told apart by consent: essential ones are always on, while analytics and
 * marketing ones wait for a yes. Code that stores something new on the device has to fit one of
 * these groups, or the text must change with it, as the clause on updates promises. The clauses
 * carry no numbers here, so one can be added or moved without renumbering. The mail link has no
 * words of its own and therefore shows the address.
 */
export const Cookies = () => (
  <>
    <Clause title="What Are Cookies?">
      <p>
        Cookies are small pieces of text that a website keeps on your device. Vornacle mostly uses your browser's local
        storage, which serves the same purpose. This policy covers both.
      </p>
    </Clause>
    <Clause title="How We Use Cookies">
      <SubHeading>Essential Cookies</SubHeading>
      <p>Vornacle doesn't work without them, so they are always on:</p>
      <Points
        items={[
          "authentication and your session, so that you stay signed in;",
          "security and fraud prevention;",
          "load balancing, where our host uses it;",
          "preferences such as your theme and language, and what you have answered or closed already.",
        ]}
      />
      <SubHeading>Analytics Cookies</SubHeading>
      <p>They help us understand how Vornacle is used, and are set only with your consent:</p>
      <Points items={["page views and navigation;", "feature usage;", "error and performance monitoring."]} />
      <SubHeading>Marketing Cookies</SubHeading>
      <p>They would serve to show you advertisements that suit you. They, too, need your consent.</p>
    </Clause>
    <Clause title="Third-Party Cookies">
      <p>Others may set cookies of their own when you use what they offer on Vornacle:</p>
      <Points
        items={[
          "Google, if you sign in with your Google account;",
          "payment processors, if you pay by way of one;",
          "providers of analytics, if you have agreed to analytics cookies.",
        ]}
      />
    </Clause>
    <Clause title="Managing Cookies">
      <Points
        items={[
          "The cookie banner asks you on your first visit. It comes again once you have cleared the site's data.",
          "Your browser's settings show, block and delete what websites store.",
          "On a phone, the device's settings clear what the app has stored.",
        ]}
      />
      <p>If you block essential cookies, parts of the site stop working: you can't stay signed in, for example.</p>
    </Clause>
    <Clause title="Cookie Retention">
      <p>
        Session cookies end when you close your browser. Persistent cookies typically stay for one year, or until you
        delete them.
      </p>
    </Clause>
    <Clause title="Updates to This Policy">
      <p>When we begin to store something else, we change this page, and ask you again where your consent is needed.</p>
    </Clause>
    <Clause title="Contact Us">
      <p>
        Questions about cookies: <MailLink to={privacyEmail} />
      </p>
    </Clause>
  </>
);
