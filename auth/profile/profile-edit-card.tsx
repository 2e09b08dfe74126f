/*
 * Holds the form for the name, bio and website. Its parent owns the texts: they come in as
 * `start`, go back through `onType` at each change, and leave through `onSave` on submit. That way
 * they outlive this card when it is closed.
 */
import { Save } from "lucide-react";
import { z } from "zod";
import { isRefusedName } from "~/core/backend/rows";
import { Card } from "~/ui/card";
import { formOf } from "~/ui/form/form-of";
import { Soon } from "~/ui/soon";
import type { EditedTexts } from "./profile-texts";

/**
 * Plain strings without a minimum, so a text may be emptied on purpose.
 */
const texts = z.object({ full_name: z.string(), bio: z.string(), website_url: z.string() });
const { useForm, Form, TextField, LongTextField, SubmitButton } = formOf(texts);

interface ProfileEditCardProps {
  id: string;
  start: EditedTexts;
  isSaving: boolean;
  onType: (texts: EditedTexts) => void;
  /**
   * Has the shape of a mutation's `mutate`, so that the form can add its own error handler to a
   * single save.
   */
  onSave: (texts: EditedTexts, then: { onError: (error: Error) => void }) => void;
}

export function ProfileEditCard({ id, start, isSaving, onType, onSave }: ProfileEditCardProps) {
  const form = useForm(start);
  const onError = (error: Error) => {
    // A refused name is shown at its field, which also gets the focus. Other errors are left to
    // the mutation's own handling.
    if (isRefusedName(error)) form.setError("full_name", error, { shouldFocus: true });
  };
  return (
    <Card id={id} className="p-4 sm:p-5">
      <h2 className="mb-4 text-sm font-semibold text-foreground">Edit Profile</h2>
      <Form
        form={form}
        onSubmit={(texts) => onSave(texts, { onError })}
        isBusy={isSaving}
        onChange={() => onType(form.getValues())}
      >
        <TextField name="full_name" label="Full Name" placeholder="Your full name" autoComplete="name" />
        <LongTextField name="bio" label="Bio" placeholder="Tell others about yourself..." maxLength={300} />
        <TextField
          name="website_url"
          label={
            <>
              Website <Soon className="ml-1" />
            </>
          }
          placeholder="https://..."
          inputMode="url"
          autoCapitalize="none"
          spellCheck={false}
        />
        <SubmitButton icon={Save} busyLabel="Saving..." size="xl" className="sm:self-end">
          Save Changes
        </SubmitButton>
      </Form>
    </Card>
  );
}
