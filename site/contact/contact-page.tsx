import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { mailTo } from "~/core/mail-to";
import { pageMeta } from "~/core/page-meta";
import { siteOrigin, supportEmail } from "~/core/settings";
import { breadcrumbData, organization, type Question, questionsData } from "~/core/structured-data";
import { ContentHero, ContentPage, ContentSection } from "~/site/content/content-page";
import { FoldedQuestions } from "~/site/content/questions";
import { Card } from "~/ui/card";

const questions: Question[] = [
  [
    "How fast will I get a reply?",
    "In under 24 hours. Urgent problems with payments or with access to an account come first.",
  ],
  ["Do I need an account to contact support?", "No. We answer to the e-mail address that you enter in the form."],
  [
    "Where do I report a bug or security issue?",
    "Here, with the form. For a security issue write the word “security” into the subject, so that we can look into it before it becomes known.",
  ],
  ["Can I request a feature?", "Yes. We go through all requests every week."],
  [
    "How do I cancel or refund a subscription?",
    "You can do both on the Subscription page of your account, or write to us here. Refunds are possible within seven days of the payment.",
  ],
];

/** Not part of the built page: a text that is typed before the script has come would be lost. */
const form = late(() => import("~/account/support/contact-support-form").then((file) => file.ContactSupportForm));

const responses = [
  ["Email support", "We respond to every message"],
  ["Under 24 hours", "Typical response time"],
  ["No account needed", "We'll reply to your email"],
];

export const contactMeta = () =>
  pageMeta({
    title: "Contact Us — Support & Sales",
    description:
      "Get in touch with the Vornacle team. Send us a message and we'll respond within 24 hours. No account required.",
    path: "/contact/",
    data: [
      breadcrumbData(["Contact", "/contact"]),
      {
        "@type": "ContactPage",
        name: "Contact Vornacle",
        description: "Contact form and support details for Vornacle. Responses within 24 hours.",
        url: `${siteOrigin}/contact`,
        mainEntity: {
          ...organization,
          contactPoint: {
            "@type": "ContactPoint",
            contactType: "customer support",
            availableLanguage: ["English"],
            areaServed: "Worldwide",
          },
        },
      },
      questionsData(questions),
    ],
  });

export const ContactPage = () => (
  <ContentPage summary="You reach the Vornacle team with the form on this page. We reply within 24 hours to the e-mail address that you give. You need no account. Please write the word security into the subject of security reports.">
    <ContentHero
      title="Contact Us"
      lead="Questions, problems or ideas: write to us, and somebody from our team answers."
    />
    <ContentSection title="How we respond">
      <dl className="grid gap-4 text-sm sm:grid-cols-3">
        {responses.map(([title, text]) => (
          <div key={title} className="border-l-3 border-primary/60 pl-3">
            <dt className="font-semibold text-foreground">{title}</dt>
            <dd>{text}</dd>
          </div>
        ))}
      </dl>
    </ContentSection>
    <ContentSection title="Send us a message">
      <Card className="min-h-115 max-w-xl p-5 text-sm sm:min-h-95 sm:p-6">
        <LateForm script={form}>{(ContactSupportForm) => <ContactSupportForm />}</LateForm>
        <noscript>
          The form needs JavaScript.
          {supportEmail && (
            <>
              {" "}
              You can also write to <a href={mailTo(supportEmail)}>{supportEmail}</a>.
            </>
          )}
        </noscript>
      </Card>
    </ContentSection>
    <ContentSection title="Frequently asked questions">
      <FoldedQuestions questions={questions} />
    </ContentSection>
  </ContentPage>
);
