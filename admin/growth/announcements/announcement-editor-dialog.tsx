import { useIsMutating } from "@tanstack/react-query";
import { useRef } from "react";
import { z } from "zod";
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
import { filled } from "../filled";
import { growthKeys } from "../keys";
import { useAnnouncementCategories } from "./announcement-categories";
import { AnnouncementImageUpload } from "./announcement-image-upload";
import { AnnouncementPreview } from "./announcement-preview";
import { useSaveAnnouncement } from "./announcement-writes";
import type { Announcement } from "./announcements";
import { MarkdownToolbar } from "./markdown-toolbar";

const { useForm, useValue, Form, FormField, TextField, ChoiceField, SwitchField, SubmitButton } = formOf(
  z.object({
    title: filled("Enter a title"),
    content: filled("Write the announcement"),
    category: z.string(),
    image_url: z.string(),
    is_published: z.boolean(),
    scheduled_at: z.date().nullable(),
  }),
);

interface AnnouncementEditorDialogProps {
  /** None writes a new one. */
  announcement: Announcement | undefined;
  onClose: () => void;
}

export function AnnouncementEditorDialog({ announcement, onClose }: AnnouncementEditorDialogProps) {
  const form = useForm({
    title: announcement?.title ?? "",
    content: announcement?.content ?? "",
    category: announcement?.category ?? "general",
    image_url: announcement?.image_url ?? "",
    is_published: announcement?.is_published ?? false,
    scheduled_at: announcement?.scheduled_at ? new Date(announcement.scheduled_at) : null,
  });
  const { isPending, mutate: save } = useSaveAnnouncement(announcement);
  const isUploading = useIsMutating({ mutationKey: growthKeys.imageUpload }) > 0;
  return (
    <Dialog open onOpenChange={onClose}>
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
          onRefused={() => say("error", "Title and content are required")}
          isBusy={isPending}
        >
          <Tabs defaultValue="edit">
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
            <Button type="button" variant="outline" onClick={onClose}>
              Cancel
            </Button>
            <SubmitButton disabled={isUploading}>{announcement ? "Save Changes" : "Create"}</SubmitButton>
          </DialogFooter>
        </Form>
      </DialogContent>
    </Dialog>
  );
}

const CategoryField = () => (
  <ChoiceField
    name="category"
    label="Category"
    choices={Object.fromEntries(useAnnouncementCategories().map(({ slug, name }) => [slug, name]))}
  />
);

function ContentField() {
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

/** The calendar is as heavy as the rest of the dialog, and few announcements wait for a day. */
const scheduleDay = late(() => import("./schedule-day").then((file) => file.ScheduleDay));

/** A day that was chosen before somebody switched to publishing at once is saved with the rest. */
function ScheduleField() {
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

const Preview = () => (
  <AnnouncementPreview
    title={useValue("title")}
    content={useValue("content")}
    category={useValue("category")}
    image={useValue("image_url")}
  />
);
