/*
 * Shows up to three member reviews as quotations, with a link to the rest. The choice is made
 * first, from the list that the caller hands over, and the markup is drawn only if something was
 * chosen.
 */
import { BadgeCheck } from "lucide-react";
import type { Review } from "~/site/built/reviews";
import { isByProvider } from "~/site/testimonials/review-figures";
import { initials } from "~/ui/initials";
import { ArrowLink } from "./arrow-link";
import { LandingSection, SectionHead } from "./section";

/** The newest good reviews, a provider's among them where there is one. */
function chosenVoices(reviews: Review[]): Review[] {
  // Nothing is sorted here: filter keeps the order of the list, so the reviews have to arrive
  // newest first.
  const good = reviews.filter(({ rating }) => rating >= 4);
  const provider = good.find(isByProvider);
  const traders = good.filter((review) => !isByProvider(review));
  // The provider takes the second place. From trader A, trader B, provider P and trader C, this
  // makes A, P, B. Without traders, P stands alone; a second provider is never added, even if a
  // place stays free.
  return (provider ? [...traders.slice(0, 1), provider, ...traders.slice(1)] : traders).slice(0, 3);
}

/** Real reviews by members. Without any, the section is left out. */
export function MemberVoices({ reviews }: { reviews: Review[] }) {
  const voices = chosenVoices(reviews);
  // This also holds when there are reviews but none has a rating of 4 or more.
  if (voices.length === 0) return null;
  // Spreading the initials splits them by whole characters, so that one made of two code units
  // isn't cut in half. If there are no initials, a V stands in the circle. The automatic margin
  // pushes each caption to the foot of its column, so that captions line up under quotations of
  // unequal length.
  return (
    <LandingSection headingId="voices-heading">
      <SectionHead
        id="voices-heading"
        badge="Testimonials"
        title="Trusted by Traders Worldwide"
        text="Taken from the reviews that members wrote."
      />
      <ul className="mt-10 grid gap-8 md:grid-cols-3 md:gap-10">
        {voices.map((review) => (
          <li key={review.id}>
            <figure className="flex h-full flex-col border-t-2 border-foreground/80 pt-5">
              <blockquote className="text-lg leading-relaxed font-medium text-pretty wrap-anywhere">
                “{review.content}”
              </blockquote>
              <figcaption className="mt-auto flex items-center gap-3 pt-6 text-sm">
                <span
                  aria-hidden
                  className="flex size-9 items-center justify-center rounded-full bg-secondary font-semibold"
                >
                  {[...initials(review.display_name ?? "")][0] ?? "V"}
                </span>
                <span>
                  {isByProvider(review) ? "Signal Provider" : "Trader"}
                  <span className="flex items-center gap-1 text-xs text-muted-foreground">
                    <BadgeCheck aria-hidden className="size-3.5 text-accent" />
                    Verified User
                  </span>
                </span>
              </figcaption>
            </figure>
          </li>
        ))}
      </ul>
      <ArrowLink to="/testimonials" className="mt-10">
        Read all reviews
      </ArrowLink>
    </LandingSection>
  );
}
