/*
 * Binds the form parts to settingsSchema, so field names and values are typed by it.
 */
import { formOf } from "~/ui/form/form-of";
import { settingsSchema } from "./settings-schema";

export const {
  useForm,
  useValue,
  Form,
  FormField,
  TextField,
  LongTextField,
  NumberField,
  ChoiceField,
  SwitchField,
  SubmitButton,
} = formOf(settingsSchema);
