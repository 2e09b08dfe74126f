/*
 * Puts the testimonials page together from the reviews in the build, the form for a new one, and
 * links onward. List and form are independent: the list gets its reviews as a prop, and the form
 * hands nothing back to it. A review sent from here therefore doesn't join the list on the page.
 */
import { Suspense } from "react";
import { latePart } from "~/core/late-part";
import { builtReviews } from "~/site/built/reviews";
import { CallToAction, ContentHero, ContentPage, ContentSection, RelatedTopics } from "~/site/content/content-page";
import { TestimonialForm } from "./testimonial-form";

/** The reviews are part of the built page. The script that sorts them comes after it. */
const TestimonialsClient = latePart(() => import("./testimonials-client").then((file) => file.TestimonialsClient));

/**
 * While the list suspends, the fallback holds at least a full screen of height, so that the
 * sections below don't start near the top and then get pushed down. The form stands outside that
 * boundary and doesn't wait for the list.
 */
export const TestimonialsPage = () => (
  <ContentPage
    summary="Reviews of Vornacle by verified members, followers and signal providers alike. Each one is approved before it is published."
    className="max-w-5xl"
  >
    <ContentHero
      label="Community Reviews"
      title="What traders say about Vornacle"
      lead="Real reviews from real users. Every testimonial is written by a verified Vornacle member — followers and providers alike — and approved before it appears here."
    />
    <section aria-label="All testimonials">
      <Suspense fallback={<div className="min-h-dvh" />}>
        <TestimonialsClient testimonials={builtReviews} />
      </Suspense>
    </section>
    <ContentSection
      title="Share your experience"
      className="text-sm leading-relaxed"
      lead="Logged-in members can submit a review. Testimonials are moderator-approved before they appear."
    >
      <TestimonialForm />
    </ContentSection>
    <CallToAction
      title="Join a community that values honest reviews"
      text="Create an account to follow verified providers, track signals, and share your own experience."
      links={[
        ["Create an account", "/auth/"],
        ["Browse the marketplace", "/marketplace/"],
      ]}
    />
    <RelatedTopics
      links={[
        ["platform features", "/features/"],
        ["how providers are verified", "/provider-verification/"],
        ["pricing plans", "/pricing/"],
        ["is Vornacle legit", "/is-vornacle-legit/"],
      ]}
    />
  </ContentPage>
);
