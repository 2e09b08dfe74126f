import { Slot } from "radix-ui";
import { type ComponentProps, createContext, type ReactElement, use, useId } from "react";
import {
  Controller,
  type ControllerProps,
  type FieldPath,
  type FieldValues,
  useFormContext,
  useFormState,
} from "react-hook-form";
import { cn } from "../cn";
import { wrongMessageStyle } from "../field-style";
import { Label } from "../label";

const FieldName = createContext("");
const Item = createContext({ id: "", formItemId: "" });

export type FormFieldProps<Input extends FieldValues, Name extends FieldPath<Input>> = Pick<
  ControllerProps<Input, Name>,
  "name" | "render"
>;

/** Binds what it renders to one value of the form. `formOf` gives it the names of a schema. */
export function FormField<Name extends string>({ name, render }: FormFieldProps<FieldValues, Name>): ReactElement {
  const { trigger } = useFormContext();
  const { errors } = useFormState();

  // Checks all shown messages again at each change, since a change in one field can mend what is wrong with another.
  const checkMessages = () => {
    const shown = Object.keys(errors);
    if (shown.length > 0) void trigger(shown);
  };

  return (
    <FieldName value={name}>
      <Controller
        name={name}
        render={({ field, ...state }) => {
          const onChange = (value: unknown) => {
            field.onChange(value);
            checkMessages();
          };
          return render({ ...state, field: { ...field, onChange } });
        }}
      />
    </FieldName>
  );
}

interface FormItemProps extends ComponentProps<"div"> {
  /** An id of the caller's own for the control, where something relies on it. */
  controlId?: string;
}

/** One field with its label, control and message. */
export function FormItem({ controlId, className, ...props }: FormItemProps) {
  const id = useId();
  return (
    <Item value={{ id, formItemId: controlId ?? `${id}-form-item` }}>
      <div className={cn("flex min-w-0 flex-col gap-1.5", className)} {...props} />
    </Item>
  );
}

export function useFormField() {
  const name = use(FieldName);
  if (!name) throw new Error("useFormField should be used within <FormField>");
  const item = use(Item);
  const { getFieldState } = useFormContext();
  const formState = useFormState({ name });
  return {
    ...item,
    name,
    formDescriptionId: `${item.id}-form-item-description`,
    formMessageId: `${item.id}-form-item-message`,
    ...getFieldState(name, formState),
  };
}

export function FormLabel({ className, ...props }: ComponentProps<typeof Label>) {
  const { error, formItemId } = useFormField();
  return <Label htmlFor={formItemId} className={cn(error && "text-destructive", className)} {...props} />;
}

/** Ties its one child to the field's label, help text and message. */
export function FormControl(props: ComponentProps<typeof Slot.Root>) {
  const { error, formItemId, formDescriptionId, formMessageId } = useFormField();
  return (
    <Slot.Root
      id={formItemId}
      aria-describedby={error ? `${formDescriptionId} ${formMessageId}` : formDescriptionId}
      aria-invalid={Boolean(error)}
      {...props}
    />
  );
}

export function FormDescription({ className, ...props }: ComponentProps<"p">) {
  const { formDescriptionId } = useFormField();
  return <p id={formDescriptionId} className={cn("text-xs text-muted-foreground", className)} {...props} />;
}

export function FormMessage({ className, children, ...props }: ComponentProps<"p">) {
  const { error, formMessageId } = useFormField();
  const message = error?.message ?? children;
  return message ? (
    <p id={formMessageId} className={cn(wrongMessageStyle, className)} {...props}>
      {message}
    </p>
  ) : null;
}
