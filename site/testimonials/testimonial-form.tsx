import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { MembersLink } from "~/core/session/members-link";
import { useVisitor } from "~/core/session/use-visitor";
import { FormCard } from "./form-card";

const memberTestimonial = late(() => import("./member-testimonial").then((file) => file.MemberTestimonial));

/** The form for a review. Most people here are visitors, and don't wait for its scripts. */
export function TestimonialForm() {
  const visitor = useVisitor();
  if (visitor) return <LateForm script={memberTestimonial}>{(MemberTestimonial) => <MemberTestimonial />}</LateForm>;
  return (
    <FormCard title="Share Your Experience">
      {/* Keeps its room, since it is known only a moment after the page is drawn whether somebody is signed in. */}
      <p className={visitor === undefined ? "wait-unseen" : undefined}>
        Please{" "}
        <MembersLink wanted="/testimonials/" className="reach brand-link font-medium">
          sign in
        </MembersLink>{" "}
        to submit a testimonial.
      </p>
    </FormCard>
  );
}
