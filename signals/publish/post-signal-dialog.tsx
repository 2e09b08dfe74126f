import { ShieldAlert, Target } from "lucide-react";
import { late, useLate } from "~/core/late";
import { useAuth } from "~/core/session/use-auth";
import { useOwnProvider } from "~/provider/use-own-provider";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from "~/ui/dialog";
import { EmptyState } from "~/ui/empty-state";
import { QueryView } from "~/ui/query-view";
import { Spinner } from "~/ui/spinner";

/** Every page of the provider view can open the dialog, few do: the form and its catalogue come with the first opening. */
const publishForm = late(() => import("./publish-form").then(({ PublishForm }) => PublishForm));

const formFailed = {
  title: "Couldn't load the form",
  description: "Check your connection and try again.",
  className: "m-5",
};

interface PostSignalDialogProps {
  open: boolean;
  onOpenChange: (open: boolean) => void;
}

/** Where a provider publishes a signal. */
export function PostSignalDialog({ open, onOpenChange }: PostSignalDialogProps) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent className="max-h-[92dvh] max-w-xl grid-rows-[auto_minmax(0,1fr)] gap-0 overflow-hidden p-0">
        <DialogHeader className="border-b px-4 py-3.5 pr-12 text-left sm:px-5">
          <DialogTitle className="flex items-center gap-2">
            <Target className="size-4 text-primary" aria-hidden />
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

function DialogBody({ onClose }: { onClose: () => void }) {
  const { user } = useAuth();
  const provider = useOwnProvider();
  const form = useLate(publishForm);
  if (!user) return <ProfileRequired onClose={onClose} />;
  return (
    <QueryView
      query={provider}
      loading={<Waiting />}
      empty={<ProfileRequired onClose={onClose} />}
      failed={{ title: "Couldn't load your provider profile", className: "m-5" }}
    >
      {({ id }) => (
        <QueryView query={form} loading={<Waiting />} failed={formFailed}>
          {(PublishForm) => <PublishForm userId={user.id} providerId={id} onPublished={onClose} />}
        </QueryView>
      )}
    </QueryView>
  );
}

const Waiting = () => (
  <div role="status" aria-label="Loading provider profile" className="flex h-64 items-center justify-center">
    <Spinner />
  </div>
);

const ProfileRequired = ({ onClose }: { onClose: () => void }) => (
  <EmptyState
    icon={ShieldAlert}
    title="Provider profile required"
    text="You need to complete provider onboarding before posting signals."
    action={
      <Button size="sm" variant="outline" onClick={onClose}>
        Close
      </Button>
    }
    className="border-none py-14"
  />
);
