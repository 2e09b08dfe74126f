/*
 * Shows the dialog in which staff write a new announcement or change a stored one, with one tab
 * for the fields and one for a preview. A single form, built from the schema, holds the texts; the
 * fields and the preview both read it by name, so what is typed shows in the preview before it is
 * saved. Submitting goes through useSaveAnnouncement and closes the dialog once that succeeds.
 * Leaving with unsaved texts hands them to useOfferBack, by which the parent can open the editor
 * again with the same draft.
 */
import { useIsMutating } from "@tanstack/react-query";
import { useRef } from "react";
import { z } from "zod";
import { filled } from "~/admin/filled";
import { useOpenedRow } from "~/admin/use-opened-row";
import { late, useLate } from "~/core/late";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from "~/ui/dialog";
import { longFieldStyle } from "~/ui/field-style";
import { FormControl, FormItem, FormLabel, FormMessage } from "~/ui/form/form-kit";
import { formOf } from "~/ui/form/form-of";
import { Skeleton } from "~/ui/skeleton";
import { Tabs, TabsContent, TabsList, TabsTrigger } from "~/ui/tabs";
import { Textarea } from "~/ui/textarea";
import { articleText } from "../article-text";
import { useOfferBack } from "../offer-back";
import { useAnnouncementCategories } from "./announcement-categories";
import { AnnouncementImageUpload, imageUpload } from "./announcement-image-upload";
import { AnnouncementPreview } from "./announcement-preview";
import { useSaveAnnouncement } from "./announcement-writes";
import type { Announcement } from "./announcements";
import { MarkdownToolbar } from "./markdown-toolbar";

/**
 * Holds values in the shape that the fields need: an empty text for no picture and a Date for the
 * day. The row has null and an ISO text there, so formOfAnnouncement translates on the way in and
 * onSubmit on the way out. A column added here needs both.
 */
const announcementForm = z.object({
  title: filled("Enter a title"),
  content: articleText("Write the announcement"),
  category: z.string(),
  image_url: z.string(),
  is_published: z.boolean(),
  scheduled_at: z.date().nullable(),
});

type AnnouncementForm = z.output<typeof announcementForm>;

/**
 * CategoryField, ScheduleField and Preview get no form as a prop. They use these parts instead, so
 * they have to stand inside this Form.
 */
const { useForm, useValue, Form, FormField, TextField, ChoiceField, SwitchField, SubmitButton } =
  formOf(announcementForm);

/**
 * Without a row it gives the start of a new announcement: category "general", not published, no
 * day. That slug is not checked against the stored categories. useOpenedRow gets this function
 * too, so it has to depend on nothing but the row.
 */
const formOfAnnouncement = (stored?: Announcement): AnnouncementForm => ({
  title: stored?.title ?? "",
  content: stored?.content ?? "",
  category: stored?.category ?? "general",
  image_url: stored?.image_url ?? "",
  is_published: stored?.is_published ?? false,
  scheduled_at: stored?.scheduled_at ? new Date(stored.scheduled_at) : null,
});

/**
 * With neither field the editor opens empty. With both it opens a stored announcement whose typed
 * texts differ from the row.
 */
export interface OpenedAnnouncement {
  /** Left out for a new announcement. */
  announcement?: Announcement;
  /** Unsaved texts from before. */
  draft?: AnnouncementForm;
}

interface AnnouncementEditorDialogProps extends OpenedAnnouncement {
  /**
   * Has to take the dialog off the page, since the dialog is rendered with `open` fixed to true
   * and can't close by itself.
   */
  onClose: () => void;
  /** Opens the editor again with these texts. */
  onBack: (opened: OpenedAnnouncement) => void;
}

export function AnnouncementEditorDialog({ announcement, draft, onClose, onBack }: AnnouncementEditorDialogProps) {
  // A draft wins over the stored row, so texts that were left come back as they were typed.
  const form = useForm(draft ?? formOfAnnouncement(announcement));
  const { isDirty } = form.formState;
  // From here on this row is used and not the prop: the save is given it, and so is an editor that
  // is opened again.
  const opened = useOpenedRow("announcements", announcement, form, formOfAnnouncement, draft !== undefined);
  const { isPending, mutate: save } = useSaveAnnouncement(opened);
  // Counts the running uploads by their key, since the mutation itself lives in
  // AnnouncementImageUpload. The submit button waits for them because the address reaches the form
  // only when the upload succeeds; a save before that would go out without the new picture.
  const isUploading = useIsMutating({ mutationKey: imageUpload }) > 0;
  const offerBack = useOfferBack();
  // Runs for Cancel and for every close that the dialog asks for itself. A successful save calls
  // onClose directly, so it offers nothing back.
  const leave = () => {
    const typed = form.getValues();
    onClose();
    // Nothing is offered while a save is running, as those texts are already on their way. A draft
    // counts as unsaved even if nobody touched it again, because a form that starts from it may
    // not be dirty.
    if (!isPending && (isDirty || draft)) offerBack(() => onBack({ announcement: opened, draft: typed }));
  };
  return (
    <Dialog open onOpenChange={leave}>
      <DialogContent className="max-h-[90dvh] max-w-2xl">
        <DialogHeader>
          <DialogTitle>{announcement ? "Edit Announcement" : "Create Announcement"}</DialogTitle>
          <DialogDescription className="sr-only">What it says, and from when on followers see it</DialogDescription>
        </DialogHeader>
        <Form
          form={form}
          onSubmit={({ image_url, scheduled_at, ...text }) =>
            save(
              { ...text, image_url: image_url || null, scheduled_at: scheduled_at?.toISOString() ?? null },
              { onSuccess: onClose },
            )
          }
          onRefused={() => {
            // The submit button stands outside the tabs, so the form can be refused while the
            // preview is open; this message doesn't depend on the edit tab being shown. A title of
            // spaces counts as empty.
            const { title, content } = form.getValues();
            if (!title.trim() || !content.trim()) say("error", "Title and content are required");
          }}
          isBusy={isPending}
        >
          <Tabs defaultValue="edit" inert={isPending}>
            <TabsList>
              <TabsTrigger value="edit">Edit</TabsTrigger>
              <TabsTrigger value="preview">Preview</TabsTrigger>
            </TabsList>
            <TabsContent value="edit" className="mt-4 flex flex-col gap-4">
              <TextField name="title" label="Title" placeholder="Announcement title" />
              <CategoryField />
              <ContentField />
              <FormField
                name="image_url"
                render={({ field }) => <AnnouncementImageUpload value={field.value} onChange={field.onChange} />}
              />
              <SwitchField
                name="is_published"
                label="Publish immediately"
                help="Make this announcement visible to all users"
              />
              <ScheduleField />
            </TabsContent>
            <TabsContent value="preview" className="mt-4">
              <Preview />
            </TabsContent>
          </Tabs>
          <DialogFooter stays>
            <Button type="button" variant="outline" onClick={leave}>
              Cancel
            </Button>
            <SubmitButton disabled={isUploading}>{announcement ? "Save Changes" : "Create"}</SubmitButton>
          </DialogFooter>
        </Form>
      </DialogContent>
    </Dialog>
  );
}

/**
 * Turns the categories into slug and name pairs: slug "news" with name "News" becomes { news:
 * "News" }. The form keeps the slug, so a renamed category stays chosen. Until the categories are
 * read there are no choices.
 */
const CategoryField = () => (
  <ChoiceField
    name="category"
    label="Category"
    choices={Object.fromEntries(useAnnouncementCategories().map(({ slug, name }) => [slug, name]))}
  />
);

function ContentField() {
  // Shared with the toolbar, which needs the element that it works on. In the textarea `ref`
  // stands after the spread of `field`, so this ref is the one that is used.
  const area = useRef<HTMLTextAreaElement>(null);
  return (
    <FormField
      name="content"
      render={({ field }) => (
        <FormItem>
          <FormLabel>Content (Markdown supported)</FormLabel>
          <MarkdownToolbar area={area} content={field.value} onChange={field.onChange} />
          <FormControl>
            <Textarea
              {...field}
              ref={area}
              rows={8}
              placeholder="Write your announcement content..."
              className={longFieldStyle}
            />
          </FormControl>
          <FormMessage />
        </FormItem>
      )}
    />
  );
}

/** Fetched by itself, since the calendar is as large as the rest of the dialog and few announcements wait for a day. */
const scheduleDay = late(() => import("./schedule-day").then((file) => file.ScheduleDay));

/**
 * The field is hidden for an announcement that is published at once, but a day that was chosen before is still saved.
 */
function ScheduleField() {
  // Stands before the early return, since React needs the same hooks on each render. While the
  // calendar is still being fetched, the skeleton keeps its place.
  const { data: ScheduleDay } = useLate(scheduleDay);
  if (useValue("is_published")) return null;
  return (
    <FormField
      name="scheduled_at"
      render={({ field }) => (
        // biome-ignore lint/a11y/useSemanticElements: a fieldset's legend can't stand in a column of fields
        <div role="group" aria-label="Schedule for later" className="flex flex-col items-start gap-1.5">
          <p className="text-xs leading-none font-medium text-muted-foreground">Schedule for later</p>
          {ScheduleDay ? (
            <ScheduleDay day={field.value} onChoose={field.onChange} />
          ) : (
            <Skeleton className="h-9 w-32" />
          )}
        </div>
      )}
    />
  );
}

/**
 * Passes on the values as typed, before the schema has judged them, so an announcement that would
 * be refused can be looked at too.
 */
const Preview = () => (
  <AnnouncementPreview
    title={useValue("title")}
    content={useValue("content")}
    category={useValue("category")}
    image={useValue("image_url")}
  />
);
