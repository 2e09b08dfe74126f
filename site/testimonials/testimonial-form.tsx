import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { MembersLink } from "~/core/session/members-link";
import { useVisitor } from "~/core/session/use-visitor";
import { FormCard } from "./form-card";

const memberTestimonial = late(() => import("./member-testimonial").then((file) => file.MemberTestimonial));

/** Where members write their review. Visitors, who are most, wait for none of its scripts. */
export function TestimonialForm() {
  const visitor = useVisitor();
  if (visitor) return <LateForm script={memberTestimonial}>{(MemberTestimonial) => <MemberTestimonial />}</LateForm>;
  return (
    <FormCard title="Share Your Experience">
      {/* Whether somebody is signed in is known a moment after the page stands. */}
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
