/*
 * Ties the parts of a form field together, so that label, control, help text and message need no
 * ids or names passed to them. `FormField` provides the field's name and `FormItem` a generated
 * id, both through context; `useFormField` joins them with the field's error for the other parts.
 * They therefore have to stand inside both.
 */
import { Slot } from "radix-ui";
import { type ComponentProps, createContext, type ReactElement, use, useId } from "react";
import { Controller, type ControllerProps, useFormContext, useFormState } from "react-hook-form";
import { cn } from "~/ui/cn";
import { Label } from "~/ui/label";
import type { SignalFormInput } from "./signal-form-schema";

type SignalField = keyof SignalFormInput;

/**
 * Null means that there is no `FormField` above, which `useFormField` turns into an error.
 */
const FieldName = createContext<SignalField | null>(null);
const ItemId = createContext("");

type FormFieldProps<Name extends SignalField> = Pick<ControllerProps<SignalFormInput, Name>, "name" | "render">;

/** Binds what it renders to one value of the form. */
export function FormField<Name extends SignalField>({ name, render }: FormFieldProps<Name>): ReactElement {
  const { trigger } = useFormContext<SignalFormInput>();
  // `errors` has to be read while rendering, since react-hook-form only reports changes to the
  // parts of the state that were read.
  const { errors } = useFormState<SignalFormInput>();

  // A message goes with what it complains of, also when another field has mended it.
  const checkMessages = () => {
    // Only fields that already show an error are checked again. If the stop loss has one and the
    // take profit is edited, the stop loss is checked, while untouched fields gain no early
    // messages.
    const shown = Object.keys(errors) as SignalField[];
    if (shown.length > 0) void trigger(shown);
  };

  return (
    <FieldName value={name}>
      <Controller<SignalFormInput, Name>
        name={name}
        render={({ field, ...state }) => {
          // The value has to be stored before the check, or the check would judge the old one.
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

/** One field with its label, control and message. */
export function FormItem({ className, ...props }: ComponentProps<"div">) {
  return (
    <ItemId value={useId()}>
      <div className={cn("flex min-w-0 flex-col gap-1.5", className)} {...props} />
    </ItemId>
  );
}

export function useFormField() {
  // These hooks run ahead of the check for a missing name, since hooks may not be called
  // conditionally.
  const name = use(FieldName);
  const id = use(ItemId);
  const { getFieldState } = useFormContext<SignalFormInput>();
  const formState = useFormState<SignalFormInput>({ name: name ?? undefined });
  if (!name) throw new Error("useFormField should be used within <FormField>");
  return {
    id,
    name,
    formItemId: `${id}-form-item`,
    formDescriptionId: `${id}-form-item-description`,
    formMessageId: `${id}-form-item-message`,
    ...getFieldState(name, formState),
  };
}

export function FormLabel({ className, ...props }: ComponentProps<typeof Label>) {
  const { error, formItemId } = useFormField();
  return <Label htmlFor={formItemId} className={cn("text-11", error && "text-destructive", className)} {...props} />;
}

/** Ties its one child to the field's label, help text and message. */
export function FormControl(props: ComponentProps<typeof Slot.Root>) {
  const { error, formItemId, formDescriptionId, formMessageId } = useFormField();
  // The message's id is listed only while there is an error. The caller's props come last, so they
  // can replace the attributes set here.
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
  return <p id={formDescriptionId} className={cn("text-11 text-muted-foreground", className)} {...props} />;
}

export function FormMessage({ className, children, ...props }: ComponentProps<"p">) {
  const { error, formMessageId } = useFormField();
  // The form's error wins over the children, which serve as a fallback. With neither, no paragraph
  // is rendered and no gap is left.
  const message = error?.message ?? children;
  return message ? (
    <p id={formMessageId} className={cn("text-11 leading-snug font-medium text-destructive", className)} {...props}>
      {message}
    </p>
  ) : null;
}
