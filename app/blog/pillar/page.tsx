import { type LoaderFunctionArgs, useLoaderData, useLocation } from "react-router";
import { cleanPath } from "~/core/locale/routing";
import { pageMeta } from "~/core/page-meta";
import { breadcrumbData } from "~/core/structured-data";
import { pillarData } from "~/site/blog/blog-data";
import { builtPillarPosts } from "~/site/blog/built-posts";
import { PillarPage } from "~/site/blog/pillar-page";
import { type Pillar, pillarOf } from "~/site/blog/pillars";
import type { PostCardData } from "~/site/blog/post-reads";

/** The four pages share this file: the last part of the address is the topic. */
function pillarAt({ pathname }: { pathname: string }): Pillar {
  const pillar = pillarOf(cleanPath(pathname).split("/").pop());
  if (!pillar) throw new Error(`The blog has no topic at ${pathname}`);
  return pillar;
}

export const loader = ({ url }: LoaderFunctionArgs) => builtPillarPosts(pillarAt(url).value);
/** After a link was followed inside the site, the list is read from the backend. */
export const clientLoader = () => null;

interface Head {
  location: { pathname: string };
  loaderData?: PostCardData[] | null;
}

export function meta({ location, loaderData }: Head) {
  const { value, label, description } = pillarAt(location);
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

function BlogPillarPage() {
  const pillar = pillarAt(useLocation());
  const posts = useLoaderData<PostCardData[] | null>();
  return <PillarPage key={pillar.value} pillar={pillar} built={posts ?? undefined} />;
}

export { BlogPillarPage as default };
