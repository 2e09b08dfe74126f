import { useMutation } from "@tanstack/react-query";
import { z } from "zod";
import { say } from "~/core/say";
import { Button } from "~/ui/button";
import { Card } from "~/ui/card";
import { formOf } from "~/ui/form/form-of";
import { type NewTutorial, tutorialCategories, uploadTutorial } from "./tutorials";

const schema = z.object({
  title: z.string().min(1, "Give it a title"),
  description: z.string(),
  category: z.enum(Object.keys(tutorialCategories) as (keyof typeof tutorialCategories)[]),
  video: z.file().nullable().pipe(z.file("Choose a video")),
  thumbnail: z.file().nullable(),
});

const { useForm, useValue, Form, TextField, LongTextField, ChoiceField, FileField, SubmitButton } = formOf(schema);

const blank = { title: "", description: "", category: "general" as const, video: null, thumbnail: null };

interface TutorialFormProps {
  providerId: string;
  onClose: () => void;
}

export function TutorialForm({ providerId, onClose }: TutorialFormProps) {
  const form = useForm(blank);
  const upload = useMutation({
    mutationFn: (tutorial: NewTutorial) => uploadTutorial(providerId, tutorial),
    onSuccess: ({ hasLostThumbnail }) => {
      if (hasLostThumbnail) say("info", "The tutorial is stored, but its thumbnail couldn't be uploaded");
      form.reset(blank);
      onClose();
    },
    meta: { changes: ["provider_tutorials"], failed: "Couldn't upload the tutorial", reason: "below" },
  });
  return (
    <Card className="p-4 sm:p-5">
      <h2 className="mb-4 text-sm font-semibold text-foreground">Upload New Tutorial</h2>
      <Form form={form} onSubmit={(tutorial) => upload.mutate(tutorial)} isBusy={upload.isPending}>
        <div className="grid items-start gap-4 sm:grid-cols-[minmax(0,1fr)_14rem]">
          <TextField name="title" label="Title *" placeholder="e.g., Introduction to Support & Resistance" />
          <ChoiceField name="category" label="Category" choices={tutorialCategories} />
        </div>
        <LongTextField
          name="description"
          label="Description"
          placeholder="What will viewers learn from this tutorial?"
          rows={3}
        />
        <div className="grid items-start gap-4 sm:grid-cols-2">
          <FileField name="video" label="Video File *" prompt="Click to upload video" accept="video/*" />
          <FileField
            name="thumbnail"
            label="Thumbnail (optional)"
            prompt="Click to upload thumbnail"
            accept="image/*"
          />
        </div>
        <div className="flex flex-col-reverse gap-2 sm:flex-row sm:justify-end">
          <Button type="button" variant="outline" size="xl" onClick={onClose}>
            Cancel
          </Button>
          <SendButton />
        </div>
      </Form>
    </Card>
  );
}

function SendButton() {
  const title = useValue("title");
  const video = useValue("video");
  return (
    <SubmitButton busyLabel="Uploading..." size="xl" disabled={!title || !video}>
      Upload Tutorial
    </SubmitButton>
  );
}
