/*
 * The form in which one post is written, either a new one or a stored one. Its values start from a
 * restored draft if there is one, otherwise from the post. They then go one of two ways: a valid
 * form is saved and the editor closes, or the user leaves, and unsaved texts are offered back
 * through `onBack`. While typing goes on, a draft is kept on the device, and a new post's slug is
 * made from its title.
 */
import { useIsMutating } from "@tanstack/react-query";
import { Eye, EyeOff, X } from "lucide-react";
import { useEffect, useRef, useState } from "react";
import { filled } from "~/admin/filled";
import { useOpenedRow } from "~/admin/use-opened-row";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { cn } from "~/ui/cn";
import { formOf } from "~/ui/form/form-of";
import { clockTime } from "~/ui/format/dates";
import { Soon } from "~/ui/soon";
import { articleText } from "../article-text";
import { useOfferBack } from "../offer-back";
import { refuseHalfDates } from "../typed-dates";
import { FeaturedImage, imageUpload } from "./featured-image";
import type { OpenedPost } from "./post-draft";
import {
  blogPostForm,
  formOfPost,
  pillarNames,
  postTypeNames,
  slugifyTitle,
  statusNames,
  withStored,
} from "./post-form";
import { PostPreview } from "./post-preview";
import { useSavePost } from "./post-writes";
import { useKeptDraft } from "./use-kept-draft";

/**
 * What saving demands is added here and not in `blogPostForm`, because drafts are read back with
 * that schema: a draft without a title or with too long a text must still be restorable.
 */
const { useForm, useValue, Form, TextField, LongTextField, ChoiceField, SubmitButton } = formOf(
  blogPostForm.extend({
    title: filled("Enter a title"),
    slug: filled("Enter a slug"),
    content: articleText("Write the article"),
  }),
);

interface BlogPostEditorProps extends OpenedPost {
  onClose: () => void;
  /** Opens the editor again with these texts. */
  onBack: (opened: OpenedPost) => void;
}

/** Needs a `key` for each post, since it reads the post only when it is mounted. */
export function BlogPostEditor({ post, draft, onClose, onBack }: BlogPostEditorProps) {
  // The draft goes before the post. With neither, `formOfPost` gives the blank post, whose status
  // is "draft".
  const form = useForm(draft ?? formOfPost(post));
  const { isDirty } = form.formState;
  // From here on `opened` stands for the post: saving, the kept draft, the stored choices and the
  // offer to come back all use it instead of `post`. The last argument tells whether the form
  // started from a draft.
  const opened = useOpenedRow("blog_posts", post, form, formOfPost, draft !== undefined);
  const { isPending: isSaving, mutate: save } = useSavePost(opened);
  // Saving waits for a running upload, because the picture's address gets into the form only when
  // the upload has succeeded. A post saved before that would go without it. The count covers each
  // mutation with this key, not just those begun in this form.
  const isUploading = useIsMutating({ mutationKey: imageUpload }) > 0;
  const [hasPreview, setPreview] = useState(false);
  const keptAt = useKeptDraft(opened, form);
  const panel = useRef<HTMLDivElement>(null);
  const title = post ? "Edit Post" : "Create New Post";
  useSlugOfTitle(form, post === undefined);

  // Brings the editor into view, since the button that opened it can be far below.
  useEffect(() => panel.current?.focus(), []);

  const offerBack = useOfferBack();
  // Reads the values before `onClose`, which unmounts the form and drops the stored draft. The
  // copy in `typed` is what `onBack` gets if the user wants the texts again.
  const leave = () => {
    const typed = form.getValues();
    onClose();
    // A restored draft counts as unsaved even when nothing was typed since, as it was never stored
    // in the post. An untouched post closes without an offer.
    if (isDirty || draft) offerBack(() => onBack({ post: opened, draft: typed }));
  };
  return (
    <Card ref={panel} tabIndex={-1} role="region" aria-label={title} className="scroll-mt-3 p-4 outline-hidden">
      <Form
        form={form}
        onSubmitCapture={refuseHalfDates(form)}
        onSubmit={(typed) => save(typed, { onSuccess: onClose })}
        onRefused={() => {
          // The toast is only for the three required texts, and blanks count as empty. A form
          // refused for another reason, such as an article that is too long, gets no toast here.
          const { title, slug, content } = form.getValues();
          if ([title, slug, content].some((text) => !text.trim()))
            say("error", "Title, slug, and content are required");
        }}
        isBusy={isSaving}
      >
        <div className="flex flex-wrap items-center gap-2">
          <div className="mr-auto flex flex-wrap items-center gap-x-2 max-sm:flex-col max-sm:items-start">
            <h2 className="text-sm font-semibold text-foreground">{title}</h2>
            <p role="status" className="text-xs text-muted-foreground tabular-nums">
              {keptAt && `Draft saved ${clockTime(keptAt)}`}
            </p>
          </div>
          <Button type="button" variant="outline" size="sm" onClick={() => setPreview(!hasPreview)}>
            {hasPreview ? <EyeOff aria-hidden /> : <Eye aria-hidden />}
            {hasPreview ? "Hide preview" : "Preview"}
          </Button>
          <Button
            type="button"
            variant="ghost"
            size="icon-sm"
            title="Close form"
            aria-label="Close form"
            disabled={isSaving}
            onClick={leave}
          >
            <X aria-hidden />
          </Button>
        </div>
        <div inert={isSaving} className="flex flex-col gap-4">
          <div className="grid items-start gap-4 sm:grid-cols-2">
            <TextField name="title" label={<Required>Title</Required>} placeholder="Post title" required />
            <TextField name="slug" label={<Required>Slug</Required>} placeholder="post-slug" required />
          </div>
          <LongTextField name="excerpt" label="Excerpt" placeholder="Brief summary of the post..." rows={2} />
          <div className="grid items-start gap-4 sm:grid-cols-3">
            <ChoiceField name="pillar" label="Pillar" choices={withStored(pillarNames, opened?.pillar)} />
            <ChoiceField name="post_type" label="Post Type" choices={withStored(postTypeNames, opened?.post_type)} />
            <ChoiceField name="status" label="Status" choices={statusNames} />
          </div>
          <div className={cn("grid gap-4", hasPreview && "lg:grid-cols-2")}>
            <LongTextField
              name="content"
              label={<Required>Content (HTML)</Required>}
              placeholder="<p>Write your post content here...</p>"
              rows={hasPreview ? 20 : 10}
              required
              spellCheck
              className={cn("[&_textarea]:font-mono", hasPreview && "[&_textarea]:min-h-120")}
            />
            {hasPreview && <ContentPreview />}
          </div>
          <div className="grid items-start gap-4 sm:grid-cols-2">
            <TextField name="meta_title" label="Meta Title (SEO)" placeholder="SEO title override" />
            <TextField name="meta_description" label="Meta Description (SEO)" placeholder="SEO description override" />
            <FeaturedImage />
            <TextField
              name="target_keywords"
              label="Target Keywords (comma-separated)"
              placeholder="trading signals, forex, ..."
            />
            <TextField
              name="scheduled_publish_at"
              label={
                <>
                  Scheduled Publish At <Soon className="ml-1" />
                </>
              }
              type="datetime-local"
            />
          </div>
        </div>
        <div className="flex flex-col-reverse gap-2 sm:flex-row sm:justify-end">
          <Button type="button" variant="outline" size="lg" disabled={isSaving} onClick={leave}>
            Cancel
          </Button>
          <SubmitButton size="lg" disabled={isUploading}>
            {post ? "Save Changes" : "Create Post"}
          </SubmitButton>
        </div>
      </Form>
    </Card>
  );
}

/**
 * The star is for the eye alone. Screen readers skip it, and the fields with this label are marked
 * `required` themselves.
 */
const Required = ({ children }: { children: string }) => (
  <>
    {children}
    <span aria-hidden className="text-destructive">
      {" *"}
    </span>
  </>
);

/**
 * A component of its own, so that the hook that follows the content runs only while the preview is
 * shown. In the editor it would have to run all the time, since hooks can't be called
 * conditionally.
 */
const ContentPreview = () => (
  <div className="flex min-w-0 flex-col gap-1.5">
    <p className="text-xs leading-none font-medium text-muted-foreground">Preview</p>
    <PostPreview content={useValue("content")} />
  </div>
);

/** A new post's address follows its title until somebody types one. */
function useSlugOfTitle({ watch, setValue }: ReturnType<typeof useForm>, isNew: boolean) {
  // Starts as true for a stored post, so that a new title doesn't change the address it already
  // has. As a ref it can change without another render.
  const isTyped = useRef(!isNew);
  useEffect(() => {
    // The watcher hears of every change in the form, including the slug that it sets itself. React
    // Hook Form gives the type "change" only to input from a field, not to `setValue`, so a slug
    // made here isn't taken for a typed one.
    const { unsubscribe } = watch(({ title = "" }, { name, type }) => {
      if (type !== "change") return;
      // Emptying the slug by hand counts as typing too, and it won't follow the title again. Until
      // then the title "Risk & Reward" sets the slug "risk-reward".
      if (name === "slug") isTyped.current = true;
      else if (name === "title" && !isTyped.current) setValue("slug", slugifyTitle(title));
    });
    return unsubscribe;
  }, [watch, setValue]);
}
