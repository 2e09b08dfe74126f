/*
 * Lets a signed-in member write one review, or tells them that theirs is already there. The outer
 * component supplies the session, which the hooks in the inner ones read, so those must stay
 * inside the provider. The lookup of the member's own row chooses between note and form, and the
 * form's checked input goes to the submit mutation.
 */
import { isRefusedName } from "~/core/backend/rows";
import { AuthProvider } from "~/core/session/auth-provider";
import { FormControl, FormItem, FormLabel, FormMessage } from "~/ui/form/form-kit";
import { formOf } from "~/ui/form/form-of";
import { FormCard } from "./form-card";
import { useMyTestimonial, useSubmitTestimonial } from "./my-testimonial";
import { PhotoZone } from "./photo-zone";
import { StarChoice } from "./star-choice";
import { testimonialSchema } from "./testimonial-schema";

/**
 * Made once, outside the components: React would take parts created during a render for new
 * component types and mount the fields again, which loses the focus.
 */
const { useForm, Form, FormField, TextField, LongTextField, SubmitButton } = formOf(testimonialSchema);

/** What a signed-in member sees: the form, or a note that they have written a review already. */
export const MemberTestimonial = () => (
  <AuthProvider>
    <OwnTestimonial />
  </AuthProvider>
);

function OwnTestimonial() {
  // There is no data while the lookup runs or after it failed, so the form is shown then too, not
  // just to members without a review.
  const { data: mine } = useMyTestimonial();
  if (!mine) return <TestimonialFields />;
  return (
    <FormCard title="Thank You!">
      <p>You've already submitted a testimonial.</p>
      {!mine.is_approved && <p className="mt-1">Your testimonial is pending approval.</p>}
    </FormCard>
  );
}

/**
 * Both the starting values and what the form returns to after a submit. A null rating leaves each
 * star unchecked, and the schema turns it down with the request to select one.
 */
const blank = { name: "", rating: null, content: "", photo: null };

function TestimonialFields() {
  const form = useForm(blank);
  // The fields are cleared only on success, so after a failure the member's text is still there to
  // send again.
  const submit = useSubmitTestimonial(() => form.reset(blank));
  const onError = (error: Error) => {
    // A refused name is shown at its own field, which also gets the focus. Other errors mark no
    // field.
    if (isRefusedName(error)) form.setError("name", error, { shouldFocus: true });
  };
  return (
    <FormCard title="Share Your Experience">
      <Form
        form={form}
        onSubmit={(input) => submit.mutate(input, { onError })}
        isBusy={submit.isPending}
        className="gap-5"
      >
        <TextField
          name="name"
          id="testimonial-name"
          label="Your Name"
          placeholder="Alex M."
          maxLength={100}
          autoComplete="name"
        />
        <FormField
          name="rating"
          render={({ field: { value, onChange } }) => (
            <FormItem>
              <FormLabel>Your Rating</FormLabel>
              <FormControl>
                <StarChoice value={value} onChange={onChange} />
              </FormControl>
              <FormMessage />
            </FormItem>
          )}
        />
        <LongTextField
          name="content"
          id="testimonial-content"
          label="Your Testimonial"
          placeholder="Tell us about your experience..."
          maxLength={500}
        />
        <FormField
          name="photo"
          render={({ field: { value, onChange } }) => (
            <FormItem>
              <FormLabel>Upload Your Photo (Optional)</FormLabel>
              <FormControl>
                <PhotoZone value={value} onChange={onChange} />
              </FormControl>
            </FormItem>
          )}
        />
        <SubmitButton size="xl" className="h-11 w-full">
          Submit Testimonial
        </SubmitButton>
      </Form>
    </FormCard>
  );
}
