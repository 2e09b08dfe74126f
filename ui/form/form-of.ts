import { zodResolver } from "@hookform/resolvers/zod";
import type { ComponentProps, ReactElement } from "react";
import {
  type FieldPath,
  type FieldPathByValue,
  type FieldPathValue,
  type FieldValues,
  type Resolver,
  type UseFormReturn,
  useForm,
  useWatch,
} from "react-hook-form";
import type { z } from "zod";
import { SubmitButton } from "../submit-button";
import { ChoiceField } from "./choice-field";
import { FileField } from "./file-field";
import { Form } from "./form";
import { FormField, type FormFieldProps } from "./form-kit";
import { LongTextField } from "./long-text-field";
import { NumberField } from "./number-field";
import { CheckboxField, SwitchField } from "./on-off-fields";
import { TextField } from "./text-field";
import { unclearNumber } from "./typed-number";

type Schema = z.ZodType<FieldValues, FieldValues>;

/**
 * The values of a form while it is filled in: an empty number field holds null. The values that have passed the schema
 * are its `z.output`.
 */
export type FormInput<S extends Schema> = {
  [Name in keyof z.input<S>]: z.input<S>[Name] | (number extends z.input<S>[Name] ? null : never);
};

/** The values with which a form starts: a choice may still be open, and a box that must be ticked begins unticked. */
type Start<Input> = { [Name in keyof Input]: Input[Name] | Untouched<Input[Name]> };
type Untouched<Value> = Value extends true
  ? false
  : Value extends string
    ? string extends Value
      ? never
      : null
    : never;

/** A field that takes only the names of values it can show. */
type Named<Props, Input extends FieldValues, Value> = (
  props: Omit<Props, "name"> & { name: FieldPathByValue<Input, Value | null | undefined> },
) => ReactElement;

interface FormParts<Input extends FieldValues, Output> {
  /**
   * Starts a form with these values. It doesn't follow them later, so that nothing that somebody has typed is lost. It
   * gives all that react-hook-form does, such as `form.reset()`.
   */
  useForm: (start: Start<Input>) => UseFormReturn<Input, unknown, Output>;
  /** Follows a value while it is typed, for what depends on it. */
  useValue: <Name extends FieldPath<Input>>(name: Name) => FieldPathValue<Input, Name>;
  Form: typeof Form<Input, Output>;
  TextField: Named<ComponentProps<typeof TextField>, Input, string>;
  LongTextField: Named<ComponentProps<typeof LongTextField>, Input, string>;
  NumberField: Named<ComponentProps<typeof NumberField>, Input, number>;
  ChoiceField: <Name extends FieldPathByValue<Input, string | null | undefined>>(
    props: Omit<ComponentProps<typeof ChoiceField>, "name" | "choices"> & {
      name: Name;
      choices: Record<NonNullable<FieldPathValue<Input, Name>>, string>;
    },
  ) => ReactElement;
  SwitchField: Named<ComponentProps<typeof SwitchField>, Input, boolean>;
  CheckboxField: Named<ComponentProps<typeof CheckboxField>, Input, boolean>;
  FileField: Named<ComponentProps<typeof FileField>, Input, File>;
  /** For a control of one's own, inside the parts of `form-kit.tsx`. */
  FormField: <Name extends FieldPath<Input>>(props: FormFieldProps<Input, Name>) => ReactElement;
  SubmitButton: typeof SubmitButton;
  /** For a form that is kept after its page closes. Such a form is made with react-hook-form's own `useForm`. */
  resolver: Resolver<Input, unknown, Output>;
}

/**
 * Everything that a form of this schema is made of; a name that the schema doesn't have is a type error. Messages, focus
 * and the busy button come by themselves:
 *
 *     const { useForm, Form, TextField, NumberField, SubmitButton } = formOf(goal);
 *
 *     const form = useForm({ title: "", target: null });
 *     <Form form={form} onSubmit={(goal) => save.mutate(goal)} isBusy={save.isPending}>
 *       <TextField name="title" label="Title" />
 *       <NumberField name="target" label="Target" help="In dollars" />
 *       <SubmitButton busyLabel="Saving...">Save goal</SubmitButton>
 *     </Form>
 *
 * A page fetches its form late, see `LateForm`. Every field stands in the gallery.
 */
export function formOf<S extends Schema>(schema: S) {
  const bySchema = zodResolver<FieldValues, unknown, FieldValues, Schema>(schema);
  const resolver: Resolver<FieldValues, unknown, FieldValues> = async (values, ...rest) => {
    const result = await bySchema(values, ...rest);
    // A number that can't be read is always a mistake, whatever the schema says: it is neither missing nor zero.
    const unclear = Object.keys(values).filter((name) => Number.isNaN(values[name]));
    if (unclear.length === 0) return result;
    const faults = unclear.map((name) => [name, { type: "unclear", message: unclearNumber }]);
    return { values: {}, errors: { ...result.errors, ...Object.fromEntries(faults) } };
  };
  const parts: FormParts<FieldValues, FieldValues> = {
    useForm: (start) => useForm({ defaultValues: start, resolver, shouldFocusError: false }),
    useValue: (name) => useWatch({ name }),
    Form,
    TextField,
    LongTextField,
    NumberField,
    ChoiceField,
    SwitchField,
    CheckboxField,
    FileField,
    FormField,
    SubmitButton,
    resolver,
  };
  return parts as unknown as FormParts<FormInput<S>, z.output<S>>;
}
