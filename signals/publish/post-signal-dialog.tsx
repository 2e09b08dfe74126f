/*
 * Frames the publishing form in a dialog and decides what its body shows. The body needs a
 * signed-in user, the user's provider profile and the form's script, which loads on demand.
 * Without a profile it points to the application instead. Publishing, leaving for the application
 * and the Close button end the same way, through `onOpenChange(false)`.
 */
import { ShieldAlert, Target } from "lucide-react";
import { useEffect } from "react";
import { late } from "~/core/late";
import { LateForm, LoadingForm } from "~/core/late-form";
import { useAuth } from "~/core/session/use-auth";
import { ApplicationLink } from "~/provider/application-link";
import { useOwnProvider } from "~/provider/use-own-provider";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";

/** Every page of the provider view can open the dialog, few do: the form and its catalogue come with the first opening. */
const publishForm = late(() => import("./publish-form").then((file) => file.PublishForm));

/**
 * The caller holds the open state; the dialog only asks for changes to it.
 */
interface PostSignalDialogProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/** Where a provider publishes a signal. */
export function PostSignalDialog({ open, onOpenChange }: PostSignalDialogProps) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-h-[92dvh] max-w-xl grid-rows-[auto_minmax(0,1fr)] gap-0 overflow-hidden p-0">
        <DialogHeader className="border-b px-10 py-3.5 sm:px-5">
          <DialogTitle>
            <Target className="text-primary" aria-hidden />
            Post New Signal
          </DialogTitle>
          <DialogDescription>
            Share your trade setup with followers — all fields validated before publish.
          </DialogDescription>
        </DialogHeader>
        <DialogBody onClose={() => onOpenChange(false)} />
      </DialogContent>
    </Dialog>
  );
}

/**
 * Lets the profile query choose between the loading view, the call to apply, the failure notice
 * and the form. The form gets the profile's id as well as the user's, since these are two
 * different ids.
 */
function DialogBody({ onClose }: { onClose: () => void }) {
  const { user } = useAuth();
  const provider = useOwnProvider();
  // Asks for the form's script on mounting, so that it loads alongside the profile rather than
  // after it. React takes whatever an effect returns as its cleanup, so `fetch` must return
  // nothing or a function.
  useEffect(publishForm.fetch, []);
  // Stands below the hooks, which must run on every render, and above the uses of `user.id`.
  if (!user) return null;
  return (
    <QueryView
      query={provider}
      loading={<LoadingForm label="Loading provider profile" />}
      empty={<ProfileRequired userId={user.id} onClose={onClose} />}
      failed={{ title: "Couldn't load your provider profile", className: "m-5" }}
    >
      {({ id }) => (
        <LateForm script={publishForm}>
          {(PublishForm) => <PublishForm userId={user.id} providerId={id} onPublished={onClose} />}
        </LateForm>
      )}
    </QueryView>
  );
}

/**
 * Both ways out close the dialog, so it does not stay open over the page that the link leads to.
 */
const ProfileRequired = ({ userId, onClose }: { userId: string; onClose: () => void }) => (
  <EmptyState
    icon={ShieldAlert}
    title="Provider profile required"
    text="You need to complete provider onboarding before posting signals."
    action={
      <>
        <ApplicationLink userId={userId} onLeave={onClose} />
        <Button size="sm" variant="ghost" onClick={onClose}>
          Close
        </Button>
      </>
    }
    className="border-none py-14"
  />
);
