import { useMutation } from "@tanstack/react-query";
import { Clock, Eye, Play, Trash2, Video } from "lucide-react";
import { Badge } from "~/ui/badge";
import { Card } from "~/ui/card";
import { grouped } from "~/ui/format/counts";
import { SubmitButton } from "~/ui/submit-button";
import { durationText } from "./tutorial-texts";
import { deleteTutorial, type ProviderTutorial, setTutorialPublished, tutorialCategories } from "./tutorials";

const categories = new Map(Object.entries(tutorialCategories));

export function TutorialCard({ tutorial }: { tutorial: ProviderTutorial }) {
  const { id, title, is_published: isPublished } = tutorial;
  const publish = useMutation({
    mutationFn: () => setTutorialPublished(id, !isPublished),
    meta: {
      changes: ["provider_tutorials"],
      failed: `Couldn't ${isPublished ? "unpublish" : "publish"} the tutorial`,
      reason: "below",
    },
  });
  const remove = useMutation({
    mutationFn: () => deleteTutorial(id),
    meta: { changes: ["provider_tutorials"], failed: "Couldn't delete the tutorial", reason: "below" },
  });
  const action = isPublished ? "Unpublish" : "Publish";
  return (
    <Card className="flex h-full flex-col overflow-hidden">
      <Picture tutorial={tutorial} />
      <div className="flex flex-1 flex-col p-3">
        <h2 className="truncate text-sm font-semibold text-foreground">{title}</h2>
        <p className="mt-0.5 line-clamp-2 text-xs text-muted-foreground">{tutorial.description || "No description"}</p>
        <div className="mt-auto flex items-center gap-2 pt-3">
          <SubmitButton
            type="button"
            variant="outline"
            className="flex-1 max-sm:h-9"
            aria-label={`${action} ${title}`}
            isBusy={publish.isPending}
            onClick={() => publish.mutate()}
          >
            {action}
          </SubmitButton>
          <SubmitButton
            type="button"
            icon={Trash2}
            variant="ghost"
            size="icon"
            className="hover:text-sell max-sm:size-9"
            aria-label={`Delete tutorial: ${title}`}
            isBusy={remove.isPending}
            onClick={() => remove.mutate()}
          />
        </div>
      </div>
      <div className="flex items-center gap-3 border-t px-3 py-2 text-xs text-muted-foreground">
        <span className="mr-auto truncate">{categories.get(tutorial.category) ?? tutorial.category}</span>
        <span className="flex items-center gap-1">
          <Eye role="img" aria-label="Views" className="size-3" />
          <span className="figure">{grouped(tutorial.view_count)}</span>
        </span>
        <span className="flex items-center gap-1">
          <Clock role="img" aria-label="Duration" className="size-3" />
          <span className="figure">{durationText(tutorial.duration)}</span>
        </span>
      </div>
    </Card>
  );
}

const Picture = ({ tutorial: { title, thumbnail_url, video_url, is_published } }: { tutorial: ProviderTutorial }) => (
  <div className="group relative flex aspect-video items-center justify-center bg-muted">
    {thumbnail_url ? (
      <img src={thumbnail_url} alt={title} loading="lazy" className="absolute inset-0 size-full object-cover" />
    ) : (
      <Video
        aria-hidden
        className="size-8 text-muted-foreground transition-opacity group-focus-within:opacity-0 group-hover:opacity-0 pointer-coarse:opacity-0"
      />
    )}
    {!is_published && (
      <Badge variant="secondary" className="absolute top-2 left-2">
        Draft
      </Badge>
    )}
    <a
      href={video_url}
      target="_blank"
      rel="noopener noreferrer"
      aria-label={`Play tutorial: ${title}`}
      className="absolute inset-0 flex items-center justify-center bg-black/50 text-white opacity-0 outline-hidden transition-opacity group-hover:opacity-100 focus-visible:opacity-100 focus-visible:ring-2 focus-visible:ring-ring focus-visible:ring-inset pointer-coarse:bg-transparent pointer-coarse:opacity-100"
    >
      <span className="flex size-11 items-center justify-center rounded-full bg-black/60">
        <Play aria-hidden className="size-5 fill-current" />
      </span>
    </a>
  </div>
);
