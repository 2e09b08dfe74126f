/*
 * Shows the blog's figures, the searchable table of posts and, between them, the editor for one
 * post. `useEditor` holds what is open: New Post and the Edit buttons in the table go through
 * `open`, which may bring back a stored draft. Saving and leaving both end in `close`, and `back`
 * opens the editor again with texts that were left. The table and the bulk bar share the selected
 * ids, which are emptied when the bulk bar is done.
 */
import { useQuery } from "@tanstack/react-query";
import { CircleCheck, Eye, FileText, Newspaper, PencilLine, Plus } from "lucide-react";
import { useCallback, useMemo, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { AdminPage } from "~/admin/admin-page";
import { FigureTiles, type Tile } from "~/admin/figure-tiles";
import { HeaderButton } from "~/admin/header-button";
import { QueryTable } from "~/admin/query-table";
import { usePages } from "~/core/query/use-pages";
import { grouped } from "~/ui/format/counts";
import { Pager } from "~/ui/pager";
import { SearchField } from "~/ui/search-field";
import { BlogPostEditor } from "./blog-post-editor";
import { postColumns } from "./post-columns";
import { dropDraft, type OpenedPost, openPost } from "./post-draft";
import type { BlogPost } from "./post-form";
import { type BlogStats, blogPosts, blogStats } from "./post-reads";
import { PostsBulkBar } from "./posts-bulk-bar";

/** The editor's state. When it closes, the focus goes back to the button that opened it. */
function useEditor() {
  const [opened, setOpened] = useState<OpenedPost>();
  const opener = useRef<Element>(null);
  // The editor reads its post only when it is mounted. Going through `undefined` unmounts the old
  // one, so the next post gets a fresh editor although no `key` is given.
  const show = useCallback((next: () => OpenedPost) => {
    opener.current = document.activeElement;
    // Closes the editor first: it then keeps its draft, which `next` may be about to read.
    flushSync(() => setOpened(undefined));
    setOpened(next());
  }, []);
  // Stays the same function between renders, so that `columns` below isn't built anew each time.
  const open = useCallback((post?: BlogPost) => show(() => openPost(post)), [show]);
  const back = (left: OpenedPost) => show(() => left);
  const close = () => {
    flushSync(() => setOpened(undefined));
    // The draft is dropped after the editor has closed, since closing keeps it once more. `opened`
    // is still the value from this render here, although the state is empty by now.
    dropDraft(opened?.post);
    if (opener.current instanceof HTMLElement) opener.current.focus();
  };
  return { opened, open, back, close };
}

/** Where the articles of the public blog are written and published. */
export function BlogEnginePage() {
  const [search, setSearch] = useState("");
  const [selected, select] = useState<ReadonlySet<string>>(new Set());
  const { opened, open, back, close } = useEditor();
  const columns = useMemo(() => postColumns(open), [open]);
  // Blanks around the search are left out, so typing only blanks lists the same posts as an empty
  // field.
  const { query, total, place, turnTo } = usePages(blogPosts(search.trim()), 20);
  return (
    <AdminPage
      title="Blog Engine"
      subtitle="Manage blog posts and content pipeline"
      icon={Newspaper}
      actions={
        <HeaderButton icon={Plus} onClick={() => open()}>
          New Post
        </HeaderButton>
      }
    >
      <FigureTiles query={useQuery(blogStats)} tiles={tiles} />
      {opened && <BlogPostEditor {...opened} onClose={close} onBack={back} />}
      <section aria-label="Posts" className="flex flex-col gap-3">
        <QueryTable
          title={total > 0 ? `Blog Posts (${grouped(total)})` : "Blog Posts"}
          name="Blog posts"
          query={query}
          columns={columns}
          selection={{ ids: selected, onChange: select, keepsOthers: true, all: "Select all posts on this page" }}
          empty={{ icon: FileText, title: search.trim() ? "No posts match your search" : "No blog posts found" }}
          actions={
            <SearchField
              name="Search posts"
              placeholder="Search by title..."
              className="w-full sm:w-64"
              value={search}
              onChange={setSearch}
            />
          }
        />
        <PostsBulkBar ids={[...selected]} onDone={() => select(new Set())} />
        {place.pages > 1 && (
          <Pager
            page={place.page}
            pages={place.pages}
            caption={`Page ${place.page} of ${place.pages}`}
            onPage={turnTo}
          />
        )}
      </section>
    </AdminPage>
  );
}

/**
 * Can stand below the page that uses it, because the page reads it only when it renders, after the
 * whole module has run.
 */
const tiles: Tile<BlogStats>[] = [
  { label: "Total Posts", icon: FileText, value: ({ total }) => grouped(total) },
  { label: "Published", icon: CircleCheck, value: ({ published }) => grouped(published) },
  { label: "Drafts", icon: PencilLine, value: ({ draft }) => grouped(draft) },
  { label: "Total Views", icon: Eye, value: ({ totalViews }) => grouped(totalViews) },
];
