import { formOf } from "~/ui/form/form-of";
import { signalFormSchema } from "./signal-form-schema";

/** The publish form's own fields: they know the names of its values. */
export const { ChoiceField, Form, FormField, NumberField, SubmitButton, resolver, useValue } = formOf(signalFormSchema);
