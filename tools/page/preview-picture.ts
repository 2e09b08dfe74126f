import { siteOrigin } from "~/core/settings";
import { previewVersions } from "./preview-versions.gen";

/** The picture that other networks show beside a link to a page below `/tools`. `npm run previews` draws them all. */
export function previewPicture(path: string, name: string): { url: string; alt: string } | undefined {
  const version = previewVersions[path];
  return version
    ? { url: `${siteOrigin}/en${path}/opengraph-image?${version}`, alt: `${name} — a free tool by Vornacle` }
    : undefined;
}
