/*
 * Route for the Android release history, with its own metadata and a re-exported page.
 */
import { pageMeta } from "~/core/page-meta";
import { breadcrumbData } from "~/core/structured-data";

/**
 * The breadcrumb trail is ordered from the outside in: Download, then Releases.
 */
export const meta = () =>
  pageMeta({
    title: "Release History — Vornacle for Android",
    description: "All Vornacle Android releases with version numbers, dates, and changelog notes.",
    path: "/releases/",
    data: breadcrumbData(["Download", "/download"], ["Releases", "/releases"]),
  });

export { ReleasesPage as default } from "~/site/releases/releases-page";
