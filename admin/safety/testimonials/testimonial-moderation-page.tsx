/*
 * Lists the newest testimonials for staff and reads more of them on demand. The page's only own
 * state is `limit`, which is part of the query key, so raising it starts a new read of the whole
 * longer list instead of adding a page to the old one. The cards already shown stay in place
 * meanwhile.
 */
import { useQuery } from "@tanstack/react-query";
import { MessageSquareQuote } from "lucide-react";
import { useState } from "react";
import { AdminPage } from "~/admin/admin-page";
import { CardList } from "~/admin/card-list";
import { CountBadge } from "~/admin/count-badge";
import { EmptyState } from "~/ui/empty-state";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { SubmitButton } from "~/ui/submit-button";
import { TestimonialCard } from "./testimonial-card";
import { newestTestimonials } from "./testimonials";

const step = 20;

/** Which of the members' reviews the public site shows. */
export function TestimonialModerationPage() {
  const [limit, setLimit] = useState(step);
  const testimonials = useQuery(newestTestimonials(limit));
  // Counts only among the rows read so far, so the badge can grow with "Load More". It is 0 until
  // the first rows are there.
  const waiting = testimonials.data?.filter(({ is_approved }) => !is_approved).length ?? 0;
  // Keeps the button in place during a longer read: after a click `limit` is 40 while 20 old rows
  // are still shown, so the length test alone would hide it. If 33 rows then arrive, the button
  // goes.
  const isLoadingMore = testimonials.isPlaceholderData;
  return (
    <AdminPage
      title="Testimonial Moderation"
      subtitle="Review, approve, or reject user submissions"
      icon={MessageSquareQuote}
      actions={<CountBadge count={waiting} of="pending" variant="warning" />}
    >
      <QueryView query={testimonials} loading={<PageSpinner />}>
        {(rows) => (
          <>
            <CardList
              name="Testimonials"
              rows={rows}
              empty={<EmptyState icon={MessageSquareQuote} title="No testimonials to review." />}
            >
              {(testimonial) => <TestimonialCard testimonial={testimonial} />}
            </CardList>
            {(isLoadingMore || rows.length >= limit) && (
              <SubmitButton
                type="button"
                variant="outline"
                size="lg"
                className="self-center"
                isBusy={isLoadingMore}
                onClick={() => setLimit(limit + step)}
              >
                Load More
              </SubmitButton>
            )}
          </>
        )}
      </QueryView>
    </AdminPage>
  );
}
