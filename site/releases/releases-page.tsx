import { ArrowLeft } from "lucide-react";
import { LocaleLink } from "~/core/locale/locale-link";
import { ContentHero, ContentPage } from "~/site/content/content-page";
import { ReleasesList } from "./releases-list";

export const ReleasesPage = () => (
  <ContentPage className="gap-8">
    <ContentHero
      title="Release History"
      lead="Every shipped build of Vornacle for Android, with the changelog and publish date."
    >
      <LocaleLink
        to="/download/"
        className="reach mt-4 inline-flex items-center gap-1.5 text-sm font-medium brand-link"
      >
        <ArrowLeft aria-hidden className="size-4" />
        Back to downloads
      </LocaleLink>
    </ContentHero>
    {/* Keeps the footer below the first screen until the list is there, so that it doesn't jump. */}
    <div className="min-h-[60dvh]">
      <ReleasesList />
    </div>
  </ContentPage>
);
