/*
 * Shows the user's appeals and, when the address names a decision in its "item" parameter, a form
 * to appeal against it. Two queries feed this: the list of appeals and the beginning of the
 * removed text. The form appears only once both have answered and agree that an appeal is
 * possible; the list below it loads, fails or stays empty independently.
 */
import { useQuery } from "@tanstack/react-query";
import { ArrowLeft, FileWarning } from "lucide-react";
import { useSearchParams } from "react-router";
import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { useWayBack } from "~/core/locale/use-way-back";
import { useAuth } from "~/core/session/use-auth";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { ErrorPanel } from "~/ui/error-panel";
import { PageHeader } from "~/ui/page-header";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { AppealCard } from "./appeal-card";
import { contentAppeals, takenDown } from "./content-appeals";

/**
 * Loads the form's code on demand, as many visits only look at the list. It stands outside the
 * components so that a render doesn't create it anew.
 */
const appealForm = late(() => import("./appeal-form").then((file) => file.AppealForm));

export function ContentAppealsPage() {
  const { user } = useAuth();
  // Nothing is drawn without a user. The key makes React start afresh when the account changes.
  return user && <Appeals key={user.id} userId={user.id} />;
}

/** What became of the user's appeals against moderators' decisions. */
function Appeals({ userId }: { userId: string }) {
  const goBack = useWayBack("/settings");
  const appeals = useQuery(contentAppeals(userId));
  // Null when the address has no such parameter; takenDown then skips its request.
  const itemId = useSearchParams()[0].get("item");
  const { data: contested } = useQuery(takenDown(itemId));
  // Undefined until the list has loaded. An approved appeal doesn't count, while a pending or
  // rejected one for the same decision does.
  const isAsked = appeals.data?.some(
    ({ moderation_item_id, status }) => moderation_item_id === itemId && status !== "approved",
  );
  // Comparing with false, not just negating, keeps the form away while the list is still unknown.
  // An empty list gives false, so a first appeal is possible, provided a notice was found: without
  // one, contested is null or undefined and not a string.
  const mayAppeal = isAsked === false && typeof contested === "string";
  return (
    <div className="mx-auto flex w-full max-w-3xl flex-col gap-4 p-3 sm:p-4 lg:p-6">
      <div className="flex items-start gap-1">
        {/* On narrow screens the frame's header has the same button. */}
        <Button variant="ghost" size="icon" aria-label="Go back" onClick={goBack} className="mt-0.5 max-md:hidden">
          <ArrowLeft aria-hidden />
        </Button>
        <PageHeader
          title="Content Appeals"
          description="Appeal rejected content or track your appeals"
          icon={FileWarning}
          className="min-w-0 flex-1"
        />
      </div>
      {mayAppeal && itemId && (
        <LateForm script={appealForm}>
          {(AppealForm) => <AppealForm userId={userId} itemId={itemId} text={contested} />}
        </LateForm>
      )}
      <QueryView
        query={appeals}
        loading={
          <div role="status" aria-label="Loading your appeals" className="flex flex-col gap-3">
            {["first", "second", "third"].map((name) => (
              <Skeleton key={name} className="h-28 rounded-lg" />
            ))}
          </div>
        }
        failed={<ErrorPanel title="Failed to load appeals" description="Please try again later" />}
        empty={
          !mayAppeal && (
            <EmptyState
              icon={FileWarning}
              title="No appeals"
              text="You haven't submitted any content appeals yet. If you believe content was incorrectly moderated, you can submit an appeal from the relevant content page. For now, the notice about the decision leads to it."
            />
          )
        }
      >
        {(appeals) => (
          <section aria-label="Your content appeals">
            <ul className="flex flex-col gap-3">
              {appeals.map((appeal) => (
                <li key={appeal.id}>
                  <AppealCard appeal={appeal} />
                </li>
              ))}
            </ul>
          </section>
        )}
      </QueryView>
    </div>
  );
}
