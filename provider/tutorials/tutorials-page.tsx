import { useQuery } from "@tanstack/react-query";
import { Upload, Video } from "lucide-react";
import { useId, useState } from "react";
import { late } from "~/core/late";
import { LateForm } from "~/core/late-form";
import { Button } from "~/ui/button";
import { EmptyState } from "~/ui/empty-state";
import { FigureRow, FigureTile } from "~/ui/figure-tile";
import { Page } from "~/ui/page";
import { QueryView } from "~/ui/query-view";
import { Skeleton } from "~/ui/skeleton";
import { useListFocus } from "~/ui/use-list-focus";
import { useLostFocus } from "~/ui/use-lost-focus";
import { ProviderPageGate } from "../provider-page-gate";
import { useOwnProvider } from "../use-own-provider";
import { TutorialCard } from "./tutorial-card";
import { type ProviderTutorial, providerTutorials } from "./tutorials";

const tutorialForm = late(() => import("./tutorial-form").then((file) => file.TutorialForm));

/** What a provider teaches besides signals. */
export const ProviderTutorialsPage = () => (
  <ProviderPageGate
    query={useOwnProvider()}
    waiting="Loading tutorials"
    reason="You need to be a registered signal provider to manage tutorials."
  >
    {({ id }) => <Tutorials key={id} providerId={id} />}
  </ProviderPageGate>
);

function Tutorials({ providerId }: { providerId: string }) {
  const tutorials = useQuery(providerTutorials(providerId));
  const panel = useId();
  const [isUploading, setUploading] = useState(false);
  // Once opened, the form stays in the page while it is closed, with whatever was typed into it.
  const [hasForm, setHasForm] = useState(false);
  const opener = useLostFocus<HTMLButtonElement>(isUploading);
  const list = useListFocus<HTMLDivElement>(tutorials.data?.length ?? 0);
  const toggle = (isOpen: boolean) => {
    setUploading(isOpen);
    if (isOpen) setHasForm(true);
  };
  return (
    <Page
      title="Trading Tutorials"
      description="Share your trading knowledge with your followers. They don't see tutorials yet."
      icon={Video}
      actions={
        <Button
          ref={opener}
          // An open form has a main button of its own.
          variant={isUploading ? "outline" : "default"}
          aria-expanded={isUploading}
          aria-controls={hasForm ? panel : undefined}
          onClick={() => toggle(!isUploading)}
        >
          <Upload aria-hidden />
          Upload Tutorial
        </Button>
      }
    >
      {hasForm && (
        <div id={panel} hidden={!isUploading}>
          <LateForm script={tutorialForm}>
            {(TutorialForm) => <TutorialForm providerId={providerId} onClose={() => toggle(false)} />}
          </LateForm>
        </div>
      )}
      {!tutorials.isLoadingError && <Figures tutorials={tutorials.data} />}
      <div ref={list} tabIndex={-1} className="outline-hidden">
        <QueryView
          query={tutorials}
          loading={<Loading />}
          failed={{ title: "Couldn't load your tutorials" }}
          empty={
            <EmptyState
              icon={Video}
              title="No tutorials yet"
              action={
                <Button
                  variant="link"
                  onClick={() => {
                    toggle(true);
                    opener.current?.focus(); // the form follows this button, so the next press of Tab leads into it
                  }}
                >
                  Upload your first tutorial
                </Button>
              }
            />
          }
        >
          {(rows) => (
            <ul aria-label="Tutorials" className={grid}>
              {rows.map((tutorial) => (
                <li key={tutorial.id} className="min-w-0">
                  <TutorialCard tutorial={tutorial} />
                </li>
              ))}
            </ul>
          )}
        </QueryView>
      </div>
    </Page>
  );
}

const grid = "grid gap-4 sm:grid-cols-2 lg:grid-cols-3";

const Loading = () => (
  <div role="status" aria-label="Loading tutorials" className={grid}>
    {[1, 2, 3].map((card) => (
      <Skeleton key={card} className="h-72 rounded-lg" />
    ))}
  </div>
);

const Figures = ({ tutorials }: { tutorials: ProviderTutorial[] | undefined }) => (
  <FigureRow className="grid-cols-3">
    <FigureTile label="Total Tutorials" value={tutorials?.length} />
    <FigureTile label="Published" value={tutorials?.filter(({ is_published }) => is_published).length} />
    <FigureTile label="Total Views" value={tutorials?.reduce((sum, { view_count }) => sum + view_count, 0)} />
  </FigureRow>
);
