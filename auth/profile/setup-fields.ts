import { z } from "zod";
import { formOf } from "~/ui/form/form-of";

const setupSchema = z.object({
  /** Null until somebody types. Until then the field shows the stored handle. */
  username: z.string().nullable(),
  bio: z.string(),
  website_url: z.string(),
  twitter_url: z.string(),
  facebook_url: z.string(),
});

export const { useForm, Form, FormField, LongTextField, SubmitButton } = formOf(setupSchema);
