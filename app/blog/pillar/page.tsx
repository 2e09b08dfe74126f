import { type LoaderFunctionArgs, useLoaderData, useLocation } from "react-router";
import { cleanPath } from "~/core/locale/routing";
import { pageMeta } from "~/core/page-meta";
import { breadcrumbData } from "~/core/structured-data";
import { pillarData } from "~/site/blog/blog-data";
import { builtPillarPosts } from "~/site/blog/built-posts";
import { PillarPage } from "~/site/blog/pillar-page";
import { type Pillar, pillarOf, pillars } from "~/site/blog/pillars";
import type { PostCardData } from "~/site/blog/post-reads";

/** The four pages share this file: the last part of the address is the topic. */
const pillarAt = (path: string): Pillar => pillarOf(cleanPath(path).split("/").pop()) ?? pillars[0];

export const loader = ({ request }: LoaderFunctionArgs) =>
  builtPillarPosts(pillarAt(new URL(request.url).pathname).value);
/** Whoever comes by a link gets the list from the backend. */
export const clientLoader = () => null;

interface Head {
  location: { pathname: string };
  loaderData?: PostCardData[] | null;
}

export function meta({ location, loaderData }: Head) {
  const { value, label, description } = pillarAt(location.pathname);
  const path = `/blog/pillar/${value}`;
  return pageMeta({
    title: `${label} — Blog`,
    description,
    path: `${path}/`,
    data: [
      breadcrumbData(["Blog", "/blog"], [label, path]),
      pillarData({ label, description, path, posts: loaderData ?? [] }),
    ],
  });
}

export default function BlogPillarPage() {
  const pillar = pillarAt(useLocation().pathname);
  const posts = useLoaderData<PostCardData[] | null>();
  return <PillarPage key={pillar.value} pillar={pillar} built={posts ?? undefined} />;
}
