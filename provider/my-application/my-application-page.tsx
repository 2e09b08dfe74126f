/*
 * Loads the user's own application and lays out the page around it. The query's result passes down
 * through props to the tiles, the verdict, the documents and the guide, so they all describe the
 * same state of the application. The one piece of local state is the wish to edit: the verdict
 * card sets it, the resubmit card clears it, and while it holds the form takes the place of the
 * read-only details.
 */
import type { User } from "@supabase/supabase-js";
import { useQuery } from "@tanstack/react-query";
import { FileText } from "lucide-react";
import { useState } from "react";
import { displayName } from "~/core/session/display-name";
import { useAuth } from "~/core/session/use-auth";
import { Page } from "~/ui/page";
import { PageSpinner } from "~/ui/page-spinner";
import { QueryView } from "~/ui/query-view";
import { ApplicationDetails } from "./application-details";
import { ApplicationDocuments } from "./application-documents";
import { ApplicationGuide } from "./application-guide";
import { ApplicationTiles } from "./application-tiles";
import { ApplicationVerdict } from "./application-verdict";
import { NoApplication } from "./no-application";
import { ownApplication, type ProviderApplication } from "./own-application";
import { ResubmitCard } from "./resubmit-card";

/** Where the review of the user's application as a provider stands, and what can be done about it. */
export function MyApplicationPage() {
  const { user } = useAuth();
  // The key starts afresh for another user, so an open form does not carry over to a different
  // account.
  return user && <OwnApplication key={user.id} user={user} />;
}

const OwnApplication = ({ user }: { user: User }) => (
  <QueryView
    query={useQuery(ownApplication(user.id))}
    loading={<PageSpinner label="Loading application" />}
    failed={{ title: "Couldn't load your application", className: "m-4" }}
    empty={<NoApplication />}
  >
    {(application) => <ApplicationStatus name={displayName(user)} application={application} />}
  </QueryView>
);

/**
 * Short lines for the page header. The verdict card keeps its own longer texts by the same
 * statuses, so a new status needs an entry in both; without one here the description is undefined.
 */
const news: Record<string, string> = {
  pending: "Your application is being reviewed. We'll update you soon.",
  approved: "Your provider application has been approved.",
  withdrawn: "You are no longer a provider.",
  rejected: "Your application needs updates. Please review and resubmit.",
  more_info: "We need additional information to process your application.",
};

function ApplicationStatus({ name, application }: { name: string; application: ProviderApplication }) {
  const { status } = application;
  const [wantsEdit, setEditing] = useState(false);
  // The wish counts only while the application is rejected. Once fresh data says "pending", the
  // form gives way to the details even if wantsEdit is still true.
  const isEditing = wantsEdit && status === "rejected";
  return (
    <Page
      title={status === "approved" ? `Congratulations, ${name}!` : `Hello, ${name}`}
      description={news[status]}
      icon={FileText}
    >
      <ApplicationTiles application={application} />
      <div className="grid grid-cols-1 items-start gap-4 lg:grid-cols-[minmax(0,1fr)_20rem]">
        <div className="flex min-w-0 flex-col gap-4">
          <ApplicationVerdict application={application} isEditing={isEditing} onEdit={() => setEditing(true)} />
          {isEditing && <ResubmitCard application={application} onClose={() => setEditing(false)} />}
          <ApplicationDocuments application={application} />
          {!isEditing && <ApplicationDetails application={application} />}
        </div>
        <ApplicationGuide application={application} />
      </div>
    </Page>
  );
}
